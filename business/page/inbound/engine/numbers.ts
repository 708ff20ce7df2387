import dayjs from 'dayjs';
import { isDataNumberStr } from '@/app/format/validators';
import type { ShelvesMax } from '@/app/store/shelfRecords';
import { modeOf, serialNumberMapKey } from '@/business/domain/pickupCode/modes';
import {
  getCounterKey,
  getDatePickerNumber,
  getFormatSelectPickerTitle,
  getFrameCode,
  selectPickerNumber,
  type DayCounters,
  type PickerValue,
} from '@/business/domain/pickupCode/numbering';
import type { ScanResultItem } from '../scanList';
import type { InboundEngine } from './InboundEngine';
import { waitBriefly } from './patience';
import type { InboundState } from './state';
import type { PhoneEnd } from './switches';
import { isTyped } from './typed';

const endOf = (phone: string, way: PhoneEnd) => (way === 'lastFour' ? phone.slice(-4) : phone.slice(7));

/** The pick-up code that the next parcel gets. */
export class Numbers {
  private allSelectPicker: DayCounters = {};
  /** The way of numbering that the counters belong to. */
  private lastInputNumberType = '';
  /** When the numbers on the form began: the page may stay open overnight. */
  private begun?: Date;
  /** While the highest numbers given out are asked for. */
  private loading?: Promise<unknown>;
  /** Settles when they were asked for once more: their answer was lost, or a further batch begins. */
  private askedAgain?: Promise<unknown>;
  /** The last batch was handed over: other phones may have gone on behind it. */
  private isBatchOver = false;
  /** Somebody has typed a number, as for labels that were printed ahead: the day's batches go on from it. */
  private isOwnSeries = false;
  /** The number that a save without an answer may have used, where and for which waybill, and the one after it. */
  private claimed?: { number: string; shelf: string; mailNo: string; next: string };
  /** The shelf that was chosen before the day's numbers were there. */
  private pickedEarly?: PickerValue;

  constructor(private readonly engine: InboundEngine) {}

  private get mode() {
    return modeOf(this.engine.station.rkSettingData.parcelEncodeType);
  }

  private get isNewDay() {
    return !dayjs(this.begun).isSame(this.engine.services.now(), 'day');
  }

  private get shelvesMax() {
    return this.engine.switches.usesServerNumbers ? this.engine.station.shelvesMax : {};
  }

  /** Settles when parcels can get their codes. False when the station's way of numbering can't be had: the user has been told. */
  async known(isTold = this.engine.services.need('numbering')) {
    if (await isTold) await this.initAutoNumber().catch(() => {}); // an empty number holds the parcel up
    return isTold;
  }

  /** Goes on with the day's numbers; a page does so when it opens and whenever the way of numbering has come or changed. */
  async initAutoNumber() {
    const wayNow = () => this.engine.station.rkSettingData.parcelEncodeType ?? '';
    const parcelEncodeType = wayNow();
    if (parcelEncodeType === this.lastInputNumberType) return;
    const now = this.engine.services.now();
    this.begun ??= now; // the highest numbers were loaded right before the page opened
    if (this.isNewDay || this.askedAgain || !this.areHighestKnown) {
      if (this.isNewDay) await this.loadHighest();
      if (!this.areHighestKnown) this.askedAgain ??= this.askAgain();
      await this.askedAgain;
      await this.engine.form.typing.ended(); // a field that was just emptied is for another number
    }
    const start = await this.engine.services.numbering.getInitAutoNumber(this.shelvesMax);
    // Asked twice, the first answer may have been used by now.
    if (!start || parcelEncodeType === this.lastInputNumberType || parcelEncodeType !== wayNow()) return;
    this.lastInputNumberType = parcelEncodeType;
    this.begun = now;
    this.allSelectPicker = start.allSelectPicker ?? {};
    const { pickedEarly: picked } = this;
    this.pickedEarly = undefined;
    const autoNumber = this.ownOr(picked ? this.nextOn(picked) : start.autoNumber);
    this.engine.set({ selectPickerValue: picked ?? start.selectPickerValue, autoNumber });
  }

  endBatch() {
    this.isBatchOver = true;
  }

  private get isFurtherBatch() {
    return this.isBatchOver && Boolean(this.maxima) && !this.isOwnSeries;
  }

  /**
   * Other phones may have used these numbers: with its first parcel, shelf or typed number a new day, or a further batch,
   * begins as on a page that has just opened. The chosen shelf stays.
   */
  beginAnew() {
    const { state } = this.engine;
    if (!this.areKnown || this.mode?.tailOf || !(this.isNewDay || this.isFurtherBatch)) return;
    this.lastInputNumberType = '';
    this.isBatchOver = this.isOwnSeries = false;
    this.askedAgain = this.isNewDay ? undefined : this.askAgain();
    this.claimed = undefined;
    this.pickedEarly = state.selectPickerValue;
    this.engine.set({ autoNumber: '', typed: { ...state.typed, autoNumber: undefined } });
    void this.initAutoNumber().catch(() => {}); // asked again before the parcel goes on
  }

  /** Where the highest numbers of this way of numbering stand; undefined where the server gives none out. */
  private get maxima() {
    const { station, switches } = this.engine;
    return switches.usesServerNumbers && serialNumberMapKey[String(station.rkSettingData.parcelEncodeType)];
  }

  private get areHighestKnown() {
    return !this.maxima || this.shelvesMax[this.maxima] !== undefined;
  }

  private askAgain() {
    return waitBriefly(() => this.loadHighest(this.shelvesMax));
  }

  private async loadHighest(known?: ShelvesMax) {
    const { services } = this.engine;
    if (!this.maxima) return;
    this.loading ??= services.server.refreshShelvesMax(known).finally(() => (this.loading = undefined));
    await this.loading;
  }

  private get areKnown() {
    return this.mode !== undefined && this.lastInputNumberType === this.engine.station.rkSettingData.parcelEncodeType;
  }

  /** Numbers that begin with their day stay that day's also past midnight. */
  private get day() {
    return this.mode?.hasDay || this.mode?.tailOf ? this.engine.services.now() : this.begun;
  }

  /** Empty as long as the day's numbers aren't known. */
  private nextOn(selectPickerValue: PickerValue) {
    const { station, state } = this.engine;
    if (!this.areKnown) return '';
    const { autoNumber } = selectPickerNumber({
      allSelectPicker: this.allSelectPicker,
      shelvesMax: this.shelvesMax,
      selectPickerValue,
      autoNumber: state.autoNumber,
      rkSettingData: station.rkSettingData,
      now: this.day,
    });
    return autoNumber;
  }

  /** Another letter, shelf or layer. */
  selectPicker = (selectPickerValue: PickerValue) => {
    this.beginAnew();
    if (!this.areKnown) this.pickedEarly = selectPickerValue;
    const isCounted = this.mode && !this.mode.tailOf;
    const autoNumber = this.nextOn(selectPickerValue);
    this.engine.set({
      selectPickerValue,
      autoNumber: isCounted ? autoNumber : this.ownOr(autoNumber),
      pickerNumberModal: false,
    });
  };

  type = (text: string) => {
    if (text) this.beginAnew();
    this.isOwnSeries ||= text !== '';
    this.engine.form.awaitMore();
    this.claimed = undefined; // the counters have moved on
    const autoNumber = isDataNumberStr(text) || this.engine.switches.takesAnyNumber ? text : '';
    this.engine.setNow({ autoNumber, typed: { ...this.engine.state.typed, autoNumber } });
  };

  /** The number that the parcel on the form brings along: typed, or its last digits. Else the one given. */
  private ownOr(counted: string) {
    const { state, switches } = this.engine;
    if (!isTyped(state, 'autoNumber') && !this.mode?.tailOf) return counted;
    return this.numberOf(state.barcode, state.inputPhone, switches.numberWithPhone);
  }

  /** The number of a parcel with this waybill and phone: typed, their last digits, or the counted one. */
  numberOf(mailNo: string, phone: string, way: PhoneEnd = 'fromEighth') {
    const { state } = this.engine;
    if (isTyped(state, 'autoNumber')) return state.autoNumber;
    const tailOf = this.mode?.tailOf;
    if (tailOf === '手机号') return endOf(phone, way);
    return tailOf === '运单号' ? mailNo.slice(-4) : this.countedFor(mailNo);
  }

  /** The number on the form, unless a parcel with another waybill may have it. */
  countedFor(mailNo = '') {
    return this.claimedBefore(mailNo)?.next ?? this.engine.state.autoNumber;
  }

  /** What a parcel with another waybill has done with the number on the form. */
  claimedBefore(mailNo: string) {
    const { claimed, shelf } = this;
    const isOnForm = claimed?.number === this.engine.state.autoNumber && claimed.shelf === shelf;
    return isOnForm && claimed.mailNo !== mailNo ? claimed : undefined;
  }

  /** After a save without an answer: no other parcel gets its number, also one typed meanwhile, or after a restart. */
  claim({ barcode: mailNo, autoNumber: number }: Pick<InboundState, 'barcode' | 'autoNumber'>) {
    if (!mailNo) return; // no station takes that
    const next = this.mode?.tailOf ? '' : this.use();
    this.claimed = { number, shelf: this.shelf, mailNo, next };
    const { barcode, inputPhone } = this.engine.state;
    if (barcode && barcode !== mailNo) this.engine.set({ autoNumber: this.numberOf(barcode, inputPhone) });
  }

  /** Whose counter is on the form. */
  private get shelf() {
    return getCounterKey(this.choice);
  }

  /** The code of a row whose phone turned out to be another: where its number is the phone's end, it follows. */
  codeWith(phone: string, { inputPhone, number, autoNumber, typed = {}, encodeType }: ScanResultItem) {
    const mode = modeOf(encodeType ?? this.engine.station.rkSettingData.parcelEncodeType);
    const end = inputPhone.slice(7);
    const isOwn = typed.autoNumber && number.endsWith(typed.autoNumber);
    if (mode?.tailOf !== '手机号' || isOwn || !number.endsWith(end)) return {};
    const follow = (code: string) => code.slice(0, code.length - end.length) + phone.slice(7);
    return { number: follow(number), autoNumber: follow(autoNumber) };
  }

  /** What the form keeps when its parcel leaves without having used the number: one that was emptied comes back. */
  get unused() {
    return this.mode?.tailOf ? '' : this.countedFor() || this.nextOn(this.engine.state.selectPickerValue);
  }

  /**
   * Counts the number on the form as used, for now and for the next start, and returns the one after it: behind the highest
   * numbers, which may have come meanwhile.
   */
  use() {
    const { autoNumber, selectPickerValue } = this.engine.state;
    if (this.engine.presence.isClosed) return autoNumber; // the next page counts on
    const next = this.store(autoNumber);
    this.allSelectPicker = next.allSelectPicker;
    return this.isOwnSeries || !this.areKnown ? next.autoNumber : this.nextOn(selectPickerValue);
  }

  private store(autoNumber: string) {
    const { services, state } = this.engine;
    return services.numbering.saveAcceptedNumber({
      selectPickerValue: state.selectPickerValue,
      allSelectPicker: this.allSelectPicker,
      autoNumber,
      now: this.day,
    });
  }

  /** While a save runs, the device counts its number as used: neither the next page nor a restart gives it again. */
  reserve() {
    if (!this.mode?.tailOf) this.store(this.engine.state.autoNumber);
  }

  /** The save has stored nothing: its number is free again, unless it was claimed. */
  giveBack() {
    if (!this.areKnown || this.mode?.tailOf || this.engine.presence.isClosed) return;
    this.store(String(Number(this.nextOn(this.engine.state.selectPickerValue)) - 1));
  }

  /** The station has given the number on the form to another parcel: offers a free one, unless the number is the parcel's own. */
  async replaceTaken() {
    if (isTyped(this.engine.state, 'autoNumber') || this.mode?.tailOf) return;
    const autoNumber = this.use();
    this.engine.set({ autoNumber });
    await this.loadHighest(this.shelvesMax);
    // Another number may have been typed meanwhile, or another shelf chosen.
    if (this.engine.state.autoNumber === autoNumber)
      this.engine.set({ autoNumber: this.nextOn(this.engine.state.selectPickerValue) });
  }

  /** The code's part before the number, as the station shows it. */
  getSelectPickerTitle() {
    return getFormatSelectPickerTitle(this.choice);
  }

  /** The same as it is sent. */
  get frameCode() {
    return getFrameCode(this.choice);
  }

  private get choice() {
    const { station, state } = this.engine;
    return { selectPickerValue: state.selectPickerValue, rkSettingData: station.rkSettingData };
  }

  /** The number as it is shown, printed and sent. */
  get shown() {
    const { services, station, state } = this.engine;
    return getDatePickerNumber({
      autoNumber: state.autoNumber,
      rkSettingData: station.rkSettingData,
      now: services.now(),
    });
  }
}
