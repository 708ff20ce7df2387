import { mapValues } from 'es-toolkit/object';
import { formatObject } from '@/app/format/json';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import type { PhoneOfMailNo } from '@/app/request/commonApi';
import { isIos } from '@/native/platform';
import type { Id } from '@/business/domain/types/ids';
import { isUsablePhone } from './batch';
import type { InboundEngine } from './InboundEngine';
import { patience } from './patience';
import { settlePhone } from './phoneAnswer';
import { isTyped, nameOf, type TypedParcel } from './typed';

type Settled = ReturnType<typeof settlePhone>;

const isMasked = (phone: string) => phone.length === 11 && phone.includes('****');

/** Express companies send their codes as numbers too. */
const asTexts = (reply: PhoneOfMailNo = {}): PhoneOfMailNo => mapValues(formatObject(reply), String);

/** The recipient's phone: read from the label, completed or corrected by what the express company knows of the waybill. */
export class PhoneLookUp {
  /** Each waybill is asked for once as long as the page lives. */
  private readonly lastCheckPhone = new Map<string, Promise<PhoneOfMailNo>>();

  /** Ends each wait for a reply, as if that were lost. */
  private readonly giveUp = new Set<() => void>();
  private isTimeUp = false;

  constructor(private readonly engine: InboundEngine) {}

  /** For a save that was pressed: once the form has a whole phone, another one is worth a short wait. Returns how to end this. */
  hurry() {
    const { engine } = this;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const endWaits = () => {
      this.isTimeUp = true;
      this.giveUp.forEach(end => end());
    };
    const watch = () => {
      if (checkSimpleMobilePhone(engine.state.inputPhone)) timer ??= setTimeout(endWaits, patience);
    };
    const unsubscribe = engine.subscribe(watch);
    watch();
    return () => {
      unsubscribe();
      clearTimeout(timer);
      this.isTimeUp = false;
    };
  }

  private awaited(asked: Promise<PhoneOfMailNo>) {
    return new Promise<PhoneOfMailNo>((resolve, reject) => {
      const end = () => reject(new Error('The phone is no longer waited for'));
      this.giveUp.add(end);
      void asked.then(resolve, reject).finally(() => this.giveUp.delete(end));
      if (this.isTimeUp) queueMicrotask(end); // a reply that is there counts
    });
  }

  private get rules() {
    const { station, switches } = this.engine;
    const { knowsVirtualNumbers, keepsContradictedPhone = false } = switches;
    return { takesMasked: station.rkSettingData.substituteSms === '1', knowsVirtualNumbers, keepsContradictedPhone };
  }

  private async ask(
    mailNo: string,
    companyId: Id,
    { alwaysOpen, phone }: { alwaysOpen?: true; phone?: string },
    isKept: boolean,
  ): Promise<PhoneOfMailNo> {
    const { server, voice, tell } = this.engine.services;
    const known = isKept ? this.lastCheckPhone.get(mailNo) : undefined;
    if (known) {
      const reply = await this.awaited(known);
      if (reply.virtualNumber === '1' && this.engine.placeOf(mailNo)) {
        voice.say('隐私号面单');
        tell.center('隐私号面单，可提交入库');
      }
      return reply;
    }
    const asked = server
      .getPhoneByMailNo({
        mailNo,
        companyId: String(companyId),
        ...(alwaysOpen && { alwaysOpen }),
        ...(phone !== undefined && { phone }),
      })
      .then(asTexts);
    if (isKept) {
      this.lastCheckPhone.set(mailNo, asked);
      asked.catch(() => this.lastCheckPhone.delete(mailNo));
    }
    return this.awaited(asked);
  }

  /** Whether the express company's answer holds the whole phone. */
  async isGivenWhole(mailNo: string) {
    const asked = this.lastCheckPhone.get(mailNo);
    const reply = asked && (await this.awaited(asked).catch(() => undefined));
    return checkSimpleMobilePhone(reply?.mobile ?? '');
  }

  /** A phone that the operator typed, or is typing: whatever the express company holds, it stays. */
  private isFixed(parcel: TypedParcel & { inputPhone: string }) {
    return (
      isTyped(parcel, 'inputPhone') && (checkSimpleMobilePhone(parcel.inputPhone) || this.engine.form.isTypingPhone)
    );
  }

  /** Asks together with the recognised company, when the label gave no whole phone. Empty when nothing was found. */
  async findWithCompany(mailNo: string, companyId: Id): Promise<string> {
    const { switches, state } = this.engine;
    const { phoneWithCompany, phoneWithCompanyFields: fields, keepsPhoneReplies } = switches;
    const hasPhone = checkSimpleMobilePhone(state.inputPhone) || (switches.hidesPieceOfWaybill && state.newScanPhone);
    if (!phoneWithCompany || hasPhone || this.isFixed(state) || !this.rules.takesMasked) return '';
    const isKept = phoneWithCompany === 'usable' && keepsPhoneReplies;
    const reply = await this.ask(mailNo, companyId, { ...fields, phone: fields.phone && '' }, isKept);
    if (this.engine.state.inputPhone !== state.inputPhone) return ''; // the operator was faster
    return phoneWithCompany === 'any' ? (reply.mobile ?? '') : settlePhone('', reply, this.rules).phone;
  }

  /** Settles the phone of a parcel, starting from the one given or else the one on the form. */
  async lookUp(mailNo: string, given: string) {
    const { engine } = this;
    const { switches } = engine;
    const place = engine.placeOf(mailNo);
    const before = engine.parcelOf(mailNo);
    if (!before) return;
    const isFixed = this.isFixed(before);
    const shown = (!isFixed && given) || before.inputPhone;
    if (place === 'form' && shown)
      engine.set({ inputPhone: shown, autoNumber: engine.numbers.numberOf(mailNo, shown, switches.numberWithPhone) });
    // A masked number on the form came from the express company, which has to say again whether it can be notified.
    const phone = !given && shown.includes('*') ? '' : shown;
    const parcel = engine.parcelOf(mailNo) ?? before;
    const { companyId } = parcel.selectCompany;
    const fields = { ...switches.phoneFields, phone: switches.phoneFields.phone && phone };
    // Without an answer the phone stays as it came, and the contact book is still asked about it.
    const reply =
      companyId !== undefined &&
      (await this.ask(mailNo, companyId, fields, switches.keepsPhoneReplies).catch(() => undefined));
    const now = engine.parcelOf(mailNo);
    if (now?.inputPhone !== parcel.inputPhone) return; // typed, picked or corrected meanwhile
    const rules = { ...this.rules, ignoresOddPhones: switches.ignoresOddPhones };
    const settled =
      reply && !isFixed && !this.isFixed(now)
        ? settlePhone(phone, reply, rules)
        : { phone: shown, isContradicted: false };
    if (engine.placeOf(mailNo) === 'form') await this.fillForm(mailNo, settled);
    else await this.fillRow(mailNo, settled);
  }

  private async fillForm(mailNo: string, { phone, isContradicted }: Settled) {
    const { engine } = this;
    const { switches, services } = engine;
    const isOther = isContradicted || (phone && phone !== engine.state.inputPhone);
    if (isContradicted) services.camera.forgetPhone();
    if (phone || !switches.keepsUnsettledPhone || isContradicted) {
      engine.set({
        ...(isOther && engine.contacts.forgotten),
        inputPhone: phone,
        oldUser: {},
        autoNumber: engine.numbers.numberOf(mailNo, phone, switches.numberWithPhone),
      });
    }
    if (isMasked(phone) && services.terminal.isReady()) engine.saving.saveByItself();
    if (!checkSimpleMobilePhone(phone)) return;
    if (switches.hasTone) services.voice.tone();
    await engine.contacts.checkPhoneUser(mailNo);
  }

  /** A row's phone goes only when it is contradicted or another takes its place, and then with what was known of its recipient. */
  private async fillRow(mailNo: string, { phone, isContradicted }: Settled) {
    const { batch, contacts, numbers, services } = this.engine;
    const row = batch.find(mailNo);
    if (!row) return;
    const inputPhone = isUsablePhone(phone) ? phone : isContradicted ? '' : row.inputPhone;
    if (inputPhone !== row.inputPhone)
      batch.change(mailNo, {
        ...(inputPhone && numbers.codeWith(inputPhone, row)),
        inputPhone,
        inputName: nameOf(row),
        recipientLabel: '',
        status: undefined,
      });
    if (!inputPhone) {
      services.voice.say('警告');
      services.tell.center(`单号：${mailNo},请输入正确的手机号`);
    }
    if (checkSimpleMobilePhone(inputPhone)) await contacts.checkPhoneUser(mailNo);
  }

  /** For single parcels at a terminal, once the waybill may come in: the phone and, where it is missing, the name. */
  async findAfterCheck(mailNo: string, companyId: Id) {
    const { engine } = this;
    const { switches, services } = engine;
    const { inputPhone: inHand } = engine.state;
    const reply = await this.ask(
      mailNo,
      companyId,
      { ...switches.phoneWithCompanyFields, phone: inHand },
      switches.keepsPhoneReplies,
    );
    if (engine.placeOf(mailNo) !== 'form' || engine.state.inputPhone !== inHand) return;
    const settled = this.isFixed(engine.state)
      ? { phone: inHand, isContradicted: false }
      : settlePhone(inHand, reply, { ...this.rules, keepsContradictedPhone: false });
    const phone = settled.isContradicted && isIos() ? inHand : settled.phone;
    if (phone || settled.isContradicted) engine.labels.forget(); // the same label may be read again
    if (!phone) return services.voice.say('错误');
    if (phone !== inHand) engine.set({ ...engine.contacts.forgotten, inputPhone: phone });
    const inputName = engine.state.inputName || reply.recName || '';
    engine.set({ inputName, autoNumber: engine.numbers.numberOf(mailNo, phone) });
    if (checkSimpleMobilePhone(phone)) await engine.contacts.checkPhoneUser(mailNo);
    else if (isMasked(phone)) engine.saving.saveByItself();
  }
}
