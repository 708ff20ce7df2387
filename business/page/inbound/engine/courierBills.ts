import dayjs from 'dayjs';
import { formatObject, safeParseJSON } from '@/app/format/json';
import { fullYuan } from '@/app/format/money';
import type { Courier, UnsettledBillCount } from '@/business/domain/types/cooperation';
import { isSameId } from '@/business/domain/types/ids';
import type { InboundEngine } from './InboundEngine';

/** In milliseconds. */
const pauseBetweenAsks = 1000;

const storageKey = 'localSaveTodayUnSettled';
const closed = { checkCanUploadModal: false, checkCanUploadContent: '' };
const isSame = (one: Partial<Courier>, other: Partial<Courier>) => isSameId(one.expId, other.expId);

/** Stations settle with the couriers who bring parcels. Those that owe too much are asked about, or turned away. */
export class CourierBills {
  private debts: UnsettledBillCount[] = [];
  /** When the last answer about them came, or was given up. */
  private debtsAskedAt = 0;
  /** How many open bills a courier may have; undefined when the server doesn't tell. */
  private mostBills: number | undefined = 0;
  /** Couriers let in despite open bills, by day. */
  private letIn: Partial<Record<string, Partial<Courier>[]>> = {};
  /** Why the last parcel may not come in. */
  refusal = '';
  /** Whom the open question is about. */
  private asked: Partial<Courier> = {};
  /** The parcel whose courier was found to owe nothing: it isn't asked about again on its way into the batch. */
  private cleared = '';

  constructor(private readonly engine: InboundEngine) {}

  async load() {
    const { server, storage } = this.engine.services;
    const counts = this.loadDebts();
    const term = server.queryAccountTerm().then(({ e, accountTerm }) => {
      this.mostBills = e === '200' ? (accountTerm as number | undefined) : 0;
    });
    const allowed = storage.read<string>(storageKey).then(stored => {
      this.letIn = formatObject(safeParseJSON<typeof this.letIn>(stored));
    });
    await Promise.allSettled([counts, term, allowed]);
  }

  private async loadDebts() {
    const { e, data } = await this.engine.services.server.getUnsettledParcelAccountNum();
    if (e === '200') this.debts = Array.isArray(data) ? data : [];
  }

  private get today() {
    return dayjs(this.engine.services.now()).format('YYYY-MM-DD');
  }

  /** Whether the parcel on the form may come in. When not, the operator has been told or is being asked. */
  async mayComeIn(): Promise<boolean> {
    const { state, station } = this.engine;
    const { selectCourier: courier } = state;
    if (courier.expId === undefined) return true;
    const stationType = Number(station.userInfo.stationType);
    if (stationType === 2) return this.hasNoOpenBills(courier);
    if (stationType === 4) return this.checkDebts(courier);
    return true;
  }

  /** Whether the courier wasn't let in yet today. */
  private isYetToBeLetIn(courier: Partial<Courier>) {
    return !this.letIn[this.today]?.some(allowed => isSame(allowed, courier));
  }

  private async hasNoOpenBills(courier: Partial<Courier>) {
    if (!this.isYetToBeLetIn(courier)) return true;
    const { state, services, questions } = this.engine;
    const parcel = `${state.barcode} ${courier.expId}`;
    if (this.cleared === parcel) return true;
    const { e, d: bills } = await services.server.getUnsettledParcelAccount(
      state.selectCompany.companyId,
      courier.expId ?? '',
    );
    if (!this.isYetToBeLetIn(courier)) return true; // the question before has had its answer meanwhile
    if (e !== '200' || !Array.isArray(bills) || !bills.length) {
      this.cleared = parcel;
      return true;
    }
    const checkCanUploadContent = (this.refusal = `该快递员有${bills.length}个未结算的账单，是否允许继续入库？`);
    questions.ask({
      kind: 'bills',
      mailNo: state.barcode,
      open: () => {
        if (!this.isYetToBeLetIn(courier)) return questions.answer({}); // let in while this question waited
        this.asked = courier;
        this.engine.set({ checkCanUploadModal: true, checkCanUploadContent });
      },
    });
    return false;
  }

  private hasTooMany({ unsettledParcelAccountNum }: UnsettledBillCount) {
    return unsettledParcelAccountNum > (this.mostBills ?? Infinity);
  }

  /** Too many open bills, or an account that is used up. */
  private debtOf(courier: Partial<Courier>) {
    const owed = this.debts.find(entry => isSame(entry, courier));
    return owed && (this.hasTooMany(owed) || Number(owed.expMoney) === 0) ? owed : undefined;
  }

  /** He may have paid since, as he was told to. Labels that waited for the answer share it. */
  private async loadDebtsAgain() {
    const { now } = this.engine.services;
    if (now().getTime() - this.debtsAskedAt < pauseBetweenAsks) return;
    await this.loadDebts().catch(() => {});
    this.debtsAskedAt = now().getTime();
  }

  private async checkDebts(courier: Partial<Courier>) {
    if (this.debtOf(courier)) await this.loadDebtsAgain();
    const owed = this.debtOf(courier);
    if (!owed) return true;
    const { tell } = this.engine.services;
    if (this.hasTooMany(owed)) {
      this.refusal = `该快递员有${owed.unsettledParcelAccountNum}个未结算账单，合计金额¥${fullYuan(owed.totalPrice)}，快递员结算后可继续入库`;
      tell.long(this.refusal);
    } else tell.center((this.refusal = '该快递员账户余额不足,快递员充值后可继续入库'));
    return false;
  }

  // The answers

  refuse = () => this.engine.questions.answer(closed, mailNo => this.engine.form.takeOut(mailNo));

  letInToday = () => {
    const { questions, services, labels, saving, state } = this.engine;
    if (this.isYetToBeLetIn(this.asked)) {
      const allowed = this.letIn[this.today] ?? [];
      this.letIn = { ...this.letIn, [this.today]: [...allowed, this.asked] };
      void services.storage.write(storageKey, JSON.stringify(this.letIn)).catch(() => {}); // asked again after a restart
    }
    labels.forget(); // the scan that was turned away counts now
    questions.answer(closed);
    if (state.unsaved === this.refusal) void saving.savePacket(); // the save that asked goes on
  };
}
