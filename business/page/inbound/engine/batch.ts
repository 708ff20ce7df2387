import { isEqual } from 'es-toolkit';
import { pick } from 'es-toolkit/object';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import { isNumberStr, simpleCheckWayBillNo } from '@/app/format/validators';
import type { ExpressCompany } from '@/app/store/companyRecords';
import type { Courier } from '@/business/domain/types/cooperation';
import { isSameId } from '@/business/domain/types/ids';
import { allowGoodsRepeat } from '@/business/domain/codes';
import { withoutLetter } from '@/business/domain/pickupCode/storedCode';
import { isStored, type ScanResultItem } from '../scanList';
import type { InboundEngine } from './InboundEngine';
import { batchLimit } from './scanRules';
import { noCompany, noParcel, type InboundState } from './state';

/**
 * What became of the parcel on the form when it was to join the batch. "nothing": the form holds none. "incomplete" and
 * "refused": it stays there, and the operator has been told why, or asked. "waiting": it is complete, and stays because
 * of its courier's bills. "corrected": the operator has changed its waybill meanwhile, or is typing or choosing.
 */
export type Added = 'added' | 'nothing' | 'full' | 'incomplete' | 'refused' | 'waiting' | 'corrected';

export const isUsablePhone = (phone: string) => checkSimpleMobilePhone(phone) || phone.includes('****');

/** The rows that are collected on the device until the operator submits them. */
export class Batch {
  /** The row in the editor, as it was, and what has been typed there. */
  private edited: Partial<ScanResultItem> = {};
  private corrections: Partial<ScanResultItem> = {};

  constructor(private readonly engine: InboundEngine) {}

  find(mailNo: string) {
    return this.engine.state.scanResultList.find(({ barcode }) => barcode === mailNo);
  }

  /** Rows that weren't submitted come back, also those of another inbound page. */
  async restore() {
    if (this.engine.isSingle) return;
    const scanResultList = await this.engine.services.storage.readScanList();
    if (scanResultList.length) this.engine.set({ scanResultList });
  }

  private replace(scanResultList: ScanResultItem[], changes: Partial<InboundState> = {}) {
    this.engine.set({ ...changes, scanResultList });
    const { storage, tell } = this.engine.services;
    return isStored(storage.writeScanList(scanResultList), tell.long);
  }

  /** Tries once more where the phone had no room for the rows, before the page is left. */
  async isKept() {
    const { storage, tell } = this.engine.services;
    this.engine.set({ isSubmitting: true });
    const isKept = await isStored(storage.storeScanList(), tell.long);
    this.engine.set({ isSubmitting: false });
    return isKept;
  }

  /** What a check finds out after its parcel has joined the batch. */
  change(mailNo: string, changes: Partial<ScanResultItem>) {
    const row = this.find(mailNo);
    if (!row || isEqual(row, { ...row, ...changes })) return;
    void this.replace(
      this.engine.state.scanResultList.map(row => (row.barcode === mailNo ? { ...row, ...changes } : row)),
    );
  }

  /** Late couriers reach all rows of their company. One that the form had shown for a row stays: it may have been chosen by hand. */
  addCourier({ companyId }: Partial<ExpressCompany>, selectCourier: Partial<Courier>) {
    const { scanResultList } = this.engine.state;
    if (selectCourier.expId === undefined) return; // none is the usual one
    const lacksIt = (row: ScanResultItem) =>
      isSameId(row.selectCompany?.companyId, companyId) && row.selectCourier?.expId === undefined;
    if (scanResultList.some(lacksIt))
      void this.replace(scanResultList.map(row => (lacksIt(row) ? { ...row, selectCourier } : row)));
  }

  remove(mailNo: string) {
    if (this.find(mailNo))
      void this.replace(this.engine.state.scanResultList.filter(({ barcode }) => barcode !== mailNo));
  }

  /**
   * Makes the parcel on the form a row, and puts `next` on the form in the same moment: whatever is still being looked up
   * for the parcel finds it in one place. `isLast`: no scan follows that could bring what it lacks.
   */
  async addScanResult(next: Partial<InboundState> = noParcel, { isLast = false } = {}): Promise<Added> {
    const { state, services, switches } = this.engine;
    const { barcode, inputPhone } = state;
    if (!barcode && !inputPhone) return 'nothing';
    if (state.scanResultList.length >= batchLimit) {
      services.tell.center(`最多一次入库${batchLimit}个包裹`);
      return 'full';
    }
    const missing = this.missing();
    if (missing !== undefined) {
      if (switches.incompleteVoice && (missing || switches.speaksEveryIncomplete))
        services.voice.say(switches.incompleteVoice);
      if (missing) services.tell.center(missing);
      return missing || barcode ? 'incomplete' : 'nothing';
    }
    const isAllowed = await this.engine.bills.mayComeIn();
    if (this.isCodeTaken) await services.need('repeats');
    // While the server was asked, a check or the operator may have taken the parcel out, or changed it.
    if (this.engine.placeOf(barcode) !== 'form') return this.engine.state.barcode ? 'corrected' : 'nothing';
    if (!isLast && !this.engine.form.isAtRest) return 'corrected';
    if (!isAllowed) return 'waiting';
    return this.missing() === undefined ? this.add(next, isLast) : this.addScanResult(next, { isLast });
  }

  /** The parcel on the form could join, but for its number. */
  get isAddressed() {
    const { barcode, inputPhone, selectCompany } = this.engine.state;
    return barcode !== '' && isUsablePhone(inputPhone) && selectCompany.companyId !== undefined;
  }

  private get isCodeTaken() {
    const { state, numbers, switches } = this.engine;
    const { frameCode, shown } = numbers;
    const comparable = switches.ignoresLetters ? withoutLetter : String;
    return state.scanResultList.some(
      row => row.number === shown && comparable(row.pickerValue) === comparable(frameCode),
    );
  }

  /** What the parcel lacks, in words where the operator must hear of it; undefined when it is complete. */
  private missing(): string | undefined {
    const { inputPhone, autoNumber, selectCompany } = this.engine.state;
    const hasNumber = autoNumber !== '' && this.engine.numbers.shown !== '';
    const isDigits = !this.engine.switches.needsDigits || isNumberStr(autoNumber);
    if (this.isAddressed && hasNumber && isDigits) return undefined;
    if (!isUsablePhone(inputPhone)) return '请输入正确的手机号';
    if (!hasNumber) return '取件码不能为空';
    if (!isDigits) return '取件码为纯数字';
    return selectCompany.companyId === undefined ? '快递品牌不能为空' : '';
  }

  private async add(next: Partial<InboundState>, isLast: boolean): Promise<Added> {
    const { state, station, services, switches, numbers } = this.engine;
    const refuse = (text: string): Added => {
      services.tell.center(text);
      return 'refused';
    };
    if (switches.refusesBlackList && state.userStatus === '-1')
      return refuse(`黑名单用户[${state.inputPhone}]禁止入库`);
    const { frameCode, shown: number } = numbers;
    if (this.isCodeTaken && station.rkSettingData.packetnumRepeat !== allowGoodsRepeat.allow)
      return refuse('包裹编号重复');

    const row: ScanResultItem = {
      barcode: state.barcode,
      inputName: state.inputName,
      inputPhone: state.inputPhone,
      selectCompany: state.selectCompany,
      recipientLabel: state.recipientLabel,
      typed: state.typed,
      pickerValue: frameCode,
      type: state.wayBillType,
      ...(switches.keepsEncodeType && { encodeType: station.rkSettingData.parcelEncodeType }),
      number,
      selectCourier: state.selectCourier,
      autoNumber: `${numbers.getSelectPickerTitle()}-${number}`,
      ...(state.userStatus === '2' && { status: state.userStatus }),
    };
    services.voice.interrupt();
    // The number is stored before the row: after a kill in between, one is skipped and none given twice.
    const autoNumber = numbers.use();
    const stored = this.replace([row, ...state.scanResultList], { ...next, autoNumber });
    if (isLast) await stored; // the next scan needn't wait for the device, but the submit must
    return 'added';
  }

  /** Lets a complete parcel join before the page closes. False when it can't, and the operator has been told why. */
  async takeAlong() {
    const { intake, numbers, turns } = this.engine;
    return turns.take(async () => {
      await intake.recognised();
      if (this.isAddressed && !(await numbers.known())) return false;
      if (this.missing() !== undefined) return true;
      return ['added', 'nothing'].includes(await this.addScanResult(noParcel, { isLast: true }));
    });
  }

  /** Hands the rows over to the page that submits them. */
  complete = async () => {
    if (this.engine.state.isSubmitting) return;
    this.engine.form.endTyping();
    this.engine.set({ isSubmitting: true, noSaveListModal: false });
    await this.engine.turns.take(() => this.handOver()).catch(() => this.engine.set({ isSubmitting: false }));
  };

  private async handOver() {
    const { engine } = this;
    engine.form.finishTyping();
    await engine.checksComplete();
    const isNumbered = !this.isAddressed || (await engine.numbers.known());
    await engine.presence.ready;
    const added = isNumbered ? await this.addScanResult(noParcel, { isLast: true }) : 'waiting';
    const hasRows = engine.state.scanResultList.length > 0;
    const leavesForm = added === 'full' || (added === 'incomplete' && engine.switches.leavesIncomplete && hasRows);
    if (added !== 'added' && added !== 'nothing' && !leavesForm) return engine.set({ isSubmitting: false });
    await engine.presence.ready; // another page may have come on top
    const { scanResultList } = engine.state;
    if (!leavesForm) engine.form.resetData();
    engine.numbers.endBatch();
    engine.set({ scanResultList: [], isSubmitting: false });
    engine.presence.leave();
    const callback = () => engine.set({ scanResultList: [] });
    engine.services.pushTo('BatchLocalNoUploadPage', { localScanResultList: scanResultList, callback });
  }

  /** Empties the form for another try, its company included. */
  startAfresh = () => {
    this.engine.form.startAfresh();
    this.engine.set(noCompany);
  };

  /** `how` "left": by the button under the row. */
  deleteItemPress = ({ barcode }: ScanResultItem, how: '' | 'left' = '') => {
    if (how === 'left' && !this.engine.switches.asksBeforeDelete) return this.remove(barcode);
    this.engine.services.alert('温馨提示', '确定要删除该条入库吗?', [
      { text: '否' },
      { text: '是', onPress: () => this.remove(barcode) },
    ]);
  };

  // Editing a row

  edit = (row: ScanResultItem) => {
    this.edited = row;
    this.corrections = {};
    this.engine.stopScan = true;
    this.engine.set({ inputShelfModal: true, updateInfo: row });
  };

  type = (changes: Partial<ScanResultItem>) => {
    this.corrections = { ...this.corrections, ...changes };
    this.engine.setNow({ updateInfo: { ...this.engine.state.updateInfo, ...changes } });
  };

  closeEditor = () => {
    this.engine.stopScan = false;
    this.engine.set({ inputShelfModal: false, updateInfo: {} });
  };

  saveEdit = () => {
    const { updateInfo, scanResultList } = this.engine.state;
    const { tell } = this.engine.services;
    if (!simpleCheckWayBillNo(updateInfo.barcode)) return tell.center('请检查单号');
    // A correction may give two rows one waybill: the code tells them apart, unless a late reply has changed it.
    const twins = scanResultList.filter(({ barcode }) => barcode === this.edited.barcode);
    const edited = twins.find(({ autoNumber }) => autoNumber === this.edited.autoNumber) ?? twins[0];
    this.closeEditor();
    if (!edited) return; // a late reply has taken the parcel out
    const { corrections } = this; // the other fields may hold a late reply by now
    const hasOtherPhone = corrections.inputPhone !== undefined && corrections.inputPhone !== edited.inputPhone;
    // The editor showed name and code beside the phone, but not what else is known of the recipient.
    const recipient = hasOtherPhone && {
      ...pick(this.edited, ['inputName', 'number', 'autoNumber']),
      recipientLabel: '',
      status: undefined,
    };
    const corrected = { ...edited, ...recipient, ...corrections, typed: { ...edited.typed, ...corrections } };
    void this.replace(scanResultList.map(row => (row === edited ? corrected : row)));
    tell.center('修改成功');
  };
}
