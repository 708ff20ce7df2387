import { checkSimpleMobilePhone } from '@/app/format/phones';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { StateHolder } from '@/common/base/StateHolder';
import { Batch } from './batch';
import { CourierBills } from './courierBills';
import { Companies, couriersOf } from './companies';
import { Contacts } from './contacts';
import { Form } from './form';
import { LabelPhoto } from './labelPhoto';
import { Labels } from './labels';
import { Numbers } from './numbers';
import { PageLife } from './pageLife';
import { PhoneLookUp } from './phoneLookUp';
import { Presence } from './presence';
import { Questions } from './questions';
import { Renders } from './renders';
import { Saving } from './saving';
import { ScanIntake } from './scanIntake';
import type { InboundServices } from './services';
import { startState, type InboundState } from './state';
import type { InboundSwitches } from './switches';
import { Turns } from './turns';
import { VoiceInput } from './voiceInput';
import { WaybillCheck } from './waybillCheck';

export interface InboundParams {
  /** "one": single parcels, each saved at once. */
  type?: string;
  /** A waybill to begin with. */
  barcode?: string;
}

/**
 * Takes parcels in: from a scan to a row of the batch or a saved parcel. Every inbound page runs on it and differs by its
 * switches. It knows no view: pages show `state` and call its operations.
 */
export class InboundEngine extends StateHolder<InboundState> {
  readonly isSingle: boolean;

  /** While true no scan counts: a single parcel is complete, or a question about it is open. */
  stopScan = false;
  /** Scans, hand-overs to the batch and what they rely on follow one another. */
  readonly turns = new Turns();

  readonly renders = new Renders();
  readonly presence = new Presence(() => this.services.now().getTime());
  readonly questions = new Questions(this);
  readonly form = new Form(this);
  readonly numbers = new Numbers(this);
  readonly batch = new Batch(this);
  readonly companies = new Companies(this);
  readonly phones = new PhoneLookUp(this);
  readonly waybills = new WaybillCheck(this);
  readonly contacts = new Contacts(this);
  readonly bills = new CourierBills(this);
  readonly photo = new LabelPhoto(this);
  readonly saving = new Saving(this);
  readonly labels = new Labels(this);
  readonly intake = new ScanIntake(this);
  readonly voiceInput = new VoiceInput(this);
  readonly life = new PageLife(this);

  private hasOverlay = false;

  /** What runs, and what it belongs to: mostly a parcel, by its waybill. */
  private readonly checks = new Map<Promise<unknown>, string>();

  constructor(
    readonly switches: InboundSwitches,
    readonly services: InboundServices,
    { type, barcode = '' }: InboundParams = {},
  ) {
    super({ ...startState, barcode, showRealnameModal: !services.station().userInfo.userCradNo });
    this.isSingle = Boolean(switches.isAlwaysSingle) || type === 'one';
  }

  get station() {
    return this.services.station();
  }

  override set(changes: Partial<InboundState>) {
    if (Object.entries(changes).every(([name, value]) => Object.is(this.state[name as keyof InboundState], value)))
      return;
    const { barcode, scannedMailNo } = this.state;
    if ('barcode' in changes && changes.barcode !== barcode) this.labels.leaveBehind(barcode, scannedMailNo);
    super.set({ ...this.contacts.forgottenWith(changes), ...changes });
    if ('barcode' in changes || 'inputPhone' in changes) this.pauseWhenComplete();
    this.questions.openNext();
    this.showWork();
    this.renders.request();
  }

  /** While a save or a hand-over runs, the overlay answers the press; questions lie over it and need it gone. */
  showWork() {
    const isAwaited = (this.state.isSubmitting || this.life.isLeaving) && this.presence.isShown;
    const isWorking = isAwaited && !this.questions.areOpen;
    if (isWorking === this.hasOverlay) return;
    this.hasOverlay = isWorking;
    this.services.overlay(isWorking);
  }

  /** For what the operator types or answers, which must show at once, also among scans. */
  setNow(changes: Partial<InboundState>) {
    this.set(changes);
    this.renders.now();
  }

  /** Where a waybill stands now: what was started for it may end long after. */
  placeOf(mailNo: string): 'form' | 'row' | undefined {
    if (this.presence.isClosed) return undefined;
    if (mailNo === this.state.barcode) return 'form';
    return this.batch.find(mailNo) && 'row';
  }

  /** The parcel with this waybill, on the form or in the batch. */
  parcelOf(mailNo: string) {
    const place = this.placeOf(mailNo);
    return place && (place === 'form' ? this.state : this.batch.find(mailNo));
  }

  /** Work that nobody waits for now. A failure has shown its toast. */
  start(work: Promise<unknown>, owner = this.state.barcode) {
    const check: Promise<unknown> = work.catch(() => {}).finally(() => this.checks.delete(check));
    this.checks.set(check, owner);
    return check;
  }

  /**
   * A whole single parcel waits for its save, however it got its phone; one that has lost it may be read again. While the
   * phone is being typed, no label may overwrite it.
   */
  private pauseWhenComplete() {
    const { barcode, inputPhone } = this.state;
    if (this.isSingle && this.switches.pausesScans)
      this.stopScan =
        (checkSimpleMobilePhone(inputPhone) || this.form.isPhoneUnfinished) && simpleCheckWayBillNo(barcode);
  }

  /** After a question. */
  resumeScans() {
    this.stopScan = false;
    this.pauseWhenComplete();
  }

  get isChecking() {
    return this.checks.size > 0;
  }

  private running(owner?: string) {
    const owners = [owner, couriersOf(this.state.selectCompany)];
    return [...this.checks]
      .filter(([, other]) => owner === undefined || owners.includes(other))
      .map(([check]) => check);
  }

  /** Settles when every look-up has answered or failed; with an owner, such as a waybill, every one of that. */
  async checksEnded(owner?: string) {
    while (this.running(owner).length) await Promise.all(this.running(owner));
  }

  /** The same, and every question about parcels has its answer. */
  async checksAnswered(mailNo?: string) {
    while (this.running(mailNo).length || this.questions.areOpen) {
      await this.checksEnded(mailNo);
      await this.questions.answered();
    }
  }

  /** The same, before a parcel goes on. What got no answer is asked for once more. */
  async checksComplete(mailNo?: string) {
    await this.checksAnswered(mailNo);
    this.waybills.askAgain();
    this.companies.askAgain();
    await this.checksAnswered(mailNo);
  }
}
