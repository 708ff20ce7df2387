import type { CooperatingCompany, ExpressCompany } from '@/app/store/companyRecords';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { isSameId, type Id } from '@/business/domain/types/ids';
import type { InboundEngine } from './InboundEngine';
import { noCompany, noCouriers, type InboundState } from './state';

/** Stations that look at the courier's bills before a parcel joins the batch. */
const stationsWithBills = [2, 4];

/** Couriers belong to whatever parcel the company has on the form by the time they come. */
export const couriersOf = ({ companyId }: Partial<ExpressCompany>) => `couriers of ${companyId}`;

const spokenName = ({ companyName = '' }: Partial<ExpressCompany>) => companyName.replace('快递', '');

interface Recognised {
  company: Partial<ExpressCompany>;
  /** Empty when none came with it. */
  found: string;
}

/** The express company that a parcel came with, and its courier. */
export class Companies {
  /** The last recognition for the form; a parcel joins the batch only after its own. */
  private recognition: { mailNo: string; ended: Promise<unknown> } = { mailNo: '', ended: Promise.resolve() };

  /** What the operator chose last, and for which waybill. */
  private picked?: { mailNo: string; company: Partial<ExpressCompany>; courier: Promise<unknown> };

  /** The parcel that the picker was opened for; empty where the form had none. */
  private pickingFor = '';

  private isAskingForBrands = false;

  /** The company whose couriers were asked for last, when no answer came. */
  private unanswered?: Partial<ExpressCompany>;

  constructor(private readonly engine: InboundEngine) {}

  private get needsCourier() {
    return stationsWithBills.includes(Number(this.engine.station.userInfo.stationType));
  }

  /** What was chosen by hand for this very parcel: recognition leaves it. */
  private pickedFor(mailNo: string) {
    const { picked } = this;
    const isKept = picked?.mailNo === mailNo && this.engine.parcelOf(mailNo)?.selectCompany === picked.company;
    return isKept && picked.company.companyId !== undefined ? picked : undefined;
  }

  /** The label was read anew: what was chosen for it before is over. */
  forgetPicked(mailNo: string) {
    if (this.picked?.mailNo === mailNo) this.picked = undefined;
  }

  /** Another company's courier never stays beside this one. */
  private withOwnCourier(selectCompany: Partial<ExpressCompany>): Partial<InboundState> {
    const isSame = isSameId(this.engine.state.selectCompany.companyId, selectCompany.companyId);
    return { selectCompany, ...(!isSame && noCouriers) };
  }

  /** Settles when recognition has told all it can about the parcel on the form, and with it the company's couriers where they count. */
  async recognised() {
    const { engine } = this;
    let awaited: typeof this.recognition | undefined;
    while (this.recognition.mailNo === engine.state.barcode && this.recognition !== awaited) {
      awaited = this.recognition;
      await awaited.ended;
      if (this.needsCourier) await engine.checksEnded(couriersOf(engine.state.selectCompany));
    }
  }

  /**
   * Recognises the company and starts what depends on it. Settles when the company is known or can't be found out; the
   * checks after it go on by themselves. `phone`: came with the scan.
   */
  async recogniseAndFollow(mailNo: string, phone = '') {
    const recognition = this.recognise(mailNo, phone);
    const ended = recognition.then(found => found && this.follow(mailNo, found));
    this.recognition = { mailNo, ended: this.engine.start(ended, mailNo) };
    await recognition.catch(() => {}); // a toast has shown why
  }

  /** Returns the company when the checks for it are due, and a phone that was found with it. */
  private async recognise(mailNo: string, phone: string): Promise<Recognised | undefined> {
    const { engine } = this;
    const { services, switches, station } = engine;
    const numberWith = (shownPhone: string) => ({
      autoNumber: engine.numbers.numberOf(mailNo, shownPhone, switches.numberWithCompany),
    });
    if (station.rkSettingData.autoObtainCompany !== '1') {
      engine.set(numberWith(engine.state.inputPhone));
      if (engine.state.selectCompany.companyId === undefined) services.voice.say('请选择快递');
      return this.checkPhoneAlone(mailNo);
    }
    if (switches.recognisesValidOnly && !simpleCheckWayBillNo(mailNo)) return;
    // What can't be found out is left to the operator: the company before must not stay by mistake.
    const recognised: Partial<ExpressCompany> = await services.server.getCompanyByMail(mailNo).catch(() => ({}));
    if (engine.placeOf(mailNo) !== 'form') return;
    const picked = this.pickedFor(mailNo);
    const company = picked?.company ?? recognised;
    if (company.companyId === undefined) {
      this.say('请选择快递');
      engine.set({ ...numberWith(engine.state.inputPhone), ...noCompany });
      return this.checkPhoneAlone(mailNo);
    }
    if (this.lacksBrands && switches.asksForBrands)
      void services.need('brands').then(isKnown => {
        if (isKnown && this.lacksBrands && engine.placeOf(mailNo)) this.askForBrands();
      });
    if (!picked && (phone || switches.speaksCompany !== 'withPhone')) this.say(spokenName(company));
    const found = await engine.phones.findWithCompany(mailNo, company.companyId).catch(() => '');
    if (engine.placeOf(mailNo) !== 'form') return;
    engine.set({
      ...(found && found !== engine.state.inputPhone && { ...engine.contacts.forgotten, inputPhone: found }),
      ...numberWith(found || engine.state.inputPhone),
      ...(!this.pickedFor(mailNo) && this.withOwnCourier(company)),
    });
    return { company, found };
  }

  /** Where nothing was recognised that would lead to it. */
  private checkPhoneAlone(mailNo: string): undefined {
    const { contacts, state, switches } = this.engine;
    if (switches.checksPhoneWithoutCompany && checkSimpleMobilePhone(state.inputPhone))
      void this.engine.start(contacts.checkPhoneUser(mailNo));
  }

  /** What the company makes possible: its courier, the recipient of a phone that came with it, the waybill's warnings. */
  private follow(mailNo: string, { company, found }: Recognised) {
    const { engine } = this;
    const courier =
      this.pickedFor(mailNo)?.courier ?? engine.start(this.loadCouriers(mailNo, company), couriersOf(company));
    const rest = async () => {
      if (engine.switches.waitsForCouriers) await courier;
      // Another phone may have taken its place.
      if (checkSimpleMobilePhone(found) && engine.parcelOf(mailNo)?.inputPhone === found)
        await engine.contacts.checkPhoneUser(mailNo);
      const picked = this.pickedFor(mailNo);
      if (!picked || !engine.switches.checksPickedCompany)
        await engine.waybills.check(mailNo, picked?.company ?? company);
    };
    const checks = rest().catch((failure: Error) => engine.saving.giveUp(mailNo, failure));
    void engine.start(checks, mailNo);
  }

  private say(phrase: string) {
    const { voice } = this.engine.services;
    if (this.engine.switches.speaksCompany === 'atOnce') voice.sayAtOnce(phrase);
    else voice.say(phrase);
  }

  private get lacksBrands() {
    return !this.engine.station.selectCompanyList.length;
  }

  /** One alert for all the parcels that are scanned before it is answered. */
  private askForBrands(cancel = () => {}) {
    if (this.isAskingForBrands) return;
    this.isAskingForBrands = true;
    const answer = (act: () => void) => () => {
      this.isAskingForBrands = false;
      act();
    };
    this.engine.services.alert('', '请添加合作快递类型后入库', [
      { text: '取消', onPress: answer(cancel) },
      { text: '去添加', onPress: answer(() => this.engine.services.pushTo('AddExpressBrandPage')) },
    ]);
  }

  /** The company's couriers at the station, with the usual one chosen. */
  async loadCouriers(mailNo: string, company: Partial<ExpressCompany>) {
    const { engine } = this;
    if (company.companyId === undefined) return engine.set(noCouriers);
    const couriers = await engine.services.server.getCooperationCourierList(company.companyId).catch(() => undefined);
    this.unanswered = couriers ? undefined : company;
    if (engine.presence.isClosed) return; // the device's batch may be another page's by now
    if (!couriers?.cooperationCourierList.length) return; // what another parcel has found out stays
    engine.batch.addCourier(company, couriers.selectCourier);
    // The next parcel on the form may have kept the company, and needs its couriers too.
    if (!isSameId(engine.state.selectCompany.companyId, company.companyId)) return;
    engine.set(couriers);
    if (engine.switches.checksBillsOfCourier && engine.placeOf(mailNo) !== 'row') await engine.bills.mayComeIn();
  }

  /** Once more where no answer came: without its courier nobody would be billed for a single parcel. */
  askAgain() {
    const { barcode, selectCompany, selectCourier } = this.engine.state;
    const isDue = this.unanswered && isSameId(this.unanswered.companyId, selectCompany.companyId);
    if (!isDue || !barcode || selectCourier.expId !== undefined) return;
    const asked = this.loadCouriers(barcode, selectCompany).finally(() => (this.unanswered = undefined));
    void this.engine.start(asked, couriersOf(selectCompany));
  }

  // Chosen by hand

  openPicker = () => {
    this.pickingFor = this.engine.state.barcode;
    const open = () => this.engine.setNow({ pickerCompanyModal: true });
    void this.engine.services.need('companies'); // among which the picked one is found
    if (!this.lacksBrands) return open();
    const asked = this.engine.services.need('brands');
    if (!this.engine.switches.asksForBrands) return open(); // it shows them as soon as they come
    void asked.then(isKnown => {
      if (isKnown && this.lacksBrands && !this.engine.presence.isClosed) this.askForBrands(open);
      else open();
    });
  };

  closePicker = () => this.engine.setNow({ pickerCompanyModal: false });

  pick = ({ expressId }: Pick<CooperatingCompany, 'expressId'>) => {
    const { engine } = this;
    const { barcode } = engine.state;
    if (this.pickingFor && this.pickingFor !== barcode) return engine.services.voice.say('错误'); // that parcel has left the form
    const company = engine.station.expressCompanyList.find(({ companyId }) => isSameId(companyId, expressId)) ?? {};
    this.say(spokenName(company));
    engine.set(this.withOwnCourier(company));
    const courier = engine.start(this.loadCouriers(barcode, company), couriersOf(company));
    this.picked = { mailNo: barcode, company, courier };
    if (engine.switches.checksPickedCompany) void engine.start(engine.waybills.check(barcode, company));
  };

  openCouriers = () => this.engine.setNow({ pickerCourierModal: true });

  closeCouriers = () => this.engine.setNow({ pickerCourierModal: false });

  /** The same courier comes first with this company's next parcel. */
  pickCourier = async (expId: Id) => {
    const { state, services } = this.engine;
    const selectCourier = state.cooperationCourierList.find(courier => isSameId(courier.expId, expId));
    if (!selectCourier) return this.closeCouriers(); // another company is on the form by now
    this.engine.setNow({ selectCourier, pickerCourierModal: false });
    await services.storage.write(String(state.selectCompany.companyId), String(expId)).catch(() => {}); // chosen again next time
  };

  /** Recognises companies by themselves, or leaves them to the operator. */
  setAutoObtain = (isOn: boolean) => {
    const autoObtainCompany = isOn ? '1' : '2';
    void this.engine.services.storage.write('autoObtainCompany', autoObtainCompany).catch(() => {});
    this.engine.services.setSettings({ autoObtainCompany });
  };
}
