import { checkSecretNotGsPhone, checkSimpleMobilePhone } from '@/app/format/phones';
import { RunningWork } from '@/common/base/RunningWork';
import type { Added } from './batch';
import type { InboundEngine } from './InboundEngine';
import { isLightDeviceCode, mobileOf, readShelfCode, splitShelfCode, type Scan } from './scans';
import { isOtherWaybill, isPhoneFirst, isUnsaved, judge, waitsForPress, type Refusal } from './scanRules';
import { noContacts, noParcel, type InboundState } from './state';
import { nameOf } from './typed';

/** Takes what the scanners read: a new waybill, the phone of the one on the form, a shelf, a shelf's light. */
export class ScanIntake {
  private lastShelfEvent = '';
  /** Settles when the parcel scanned last has its company, and its phone as far as the device knows it. */
  private identified: Promise<unknown> = Promise.resolve();

  /** Labels whose turn is yet to come, or to end. */
  private readonly waiting = new RunningWork();

  constructor(private readonly engine: InboundEngine) {}

  get isIdle() {
    return this.waiting.isOver;
  }

  /** Whatever a terminal reads reaches the apps behind, too. */
  private get isForOtherApp() {
    const { switches, services } = this.engine;
    return Boolean(switches.needsActiveApp) && !services.isAppActive();
  }

  scanCodeCallback = (text: string) => {
    const { engine } = this;
    const { switches } = engine;
    const scan = switches.readScan(text);
    if (this.isForOtherApp) return;
    if (switches.camera) engine.labels.see(scan);
    if (!scan.code) return this.takeBarePhone(scan);
    if (
      switches.lightDeviceCodes &&
      (engine.isSingle || switches.lightDeviceCodes === 'always') &&
      isLightDeviceCode(scan.code)
    )
      return engine.saving.isAutomatic
        ? void engine.turns.take(() => this.takeLightDevice(scan))
        : this.takeLightDevice(scan);
    // A label that is still at hand while its parcel is submitted would come back afterwards.
    if (engine.state.isSubmitting && engine.placeOf(scan.code)) return engine.labels.leaveBehind(scan.code);
    // All labels that are read while the way of numbering is asked for share the answer.
    const isTold = engine.stopScan || engine.labels.isRepeated(scan) ? undefined : engine.services.need('numbering');
    this.lineUp(scan, isTold);
  };

  /** A waybill without a label, behind a parcel that keeps its phone. */
  takeEntered(code: string) {
    this.lineUp({ text: code, type: 'barcode', code, labelPhone: '', hasLabelText: false, isEntered: true });
  }

  private lineUp(scan: Scan, isTold?: Promise<boolean>) {
    const { engine } = this;
    const taken = this.waiting.track(engine.turns.take(() => this.takeScan(scan, isTold))).catch(() => {
      engine.labels.readAgain(scan.code); // nothing was heard of the courier's bills
      if (this.isAwaited(scan)) this.refuse({ voice: '错误' });
    });
    void engine.renders.during(() => taken.then(() => engine.checksEnded()));
  }

  /** A camera reports what passes it; elsewhere the operator waits to hear of each waybill. */
  private isAwaited({ isEntered }: Scan) {
    return isEntered || !this.engine.switches.camera;
  }

  /** A shot without a code changes nothing, but may have come out of order: before its parcel, not after that was saved. */
  private takeBarePhone(scan: Scan) {
    if (!this.engine.switches.scanRules.includes(isPhoneFirst) || this.engine.labels.isRepeated(scan)) return;
    this.turnAway(scan, isPhoneFirst(scan, this.desk) ?? {});
  }

  private takeLightDevice(scan: Scan) {
    const { saving, labels } = this.engine;
    const isRepeated = labels.isLightRepeated(scan);
    if (!isRepeated && (saving.isSaving || (saving.isAutomatic && this.isTurnedAway(isUnsaved)))) return;
    labels.rememberLight(scan);
    if (isRepeated) return;
    this.engine.set({ qjcode: scan.code });
    this.engine.services.voice.tone();
  }

  /** A code behind a parcel that wasn't stored is meant for the next one. */
  private isTurnedAway(...reasons: (typeof waitsForPress)[]) {
    const refusal = judge(reasons, undefined, this.desk);
    if (refusal) this.refuse(refusal);
    return Boolean(refusal);
  }

  private get desk() {
    const { state, isSingle, form, saving } = this.engine;
    const { isWaybillUnfinished, isPhoneUnfinished } = form;
    return { ...state, isSingle, isWaybillUnfinished, isPhoneUnfinished, keepsForm: saving.keepsForm };
  }

  private async takeScan(scan: Scan, isTold?: Promise<boolean>): Promise<void> {
    const { engine } = this;
    const { labels } = engine;
    const isBehindParcel = () => this.isBehindParcel(scan);
    await engine.presence.ready;
    const halt = judge(engine.switches.typingRules, scan, this.desk);
    if (halt) return engine.switches.camera && labels.isRepeated(scan) ? undefined : this.turnAway(scan, halt);
    const { barcode } = engine.state;
    const isBehindSave = engine.saving.holdsScans && scan.code !== barcode;
    if (this.takesPlace(scan)) await engine.form.atRest();
    if ((isBehindParcel() || isBehindSave) && !labels.isRepeated(scan)) engine.form.finishTyping();
    if (isBehindParcel()) await this.recognised();
    if (isBehindSave) {
      await engine.saving.ended();
      await engine.presence.ready;
    }
    const isInUse = this.takesPlace(scan) && !engine.form.isAtRest; // again, since it had to wait for other things
    if (isInUse || this.isCorrectedSince(barcode) || (isBehindSave && engine.saving.isSaving))
      return this.takeScan(scan);
    // A save clears the form when it is done: what is scanned meanwhile must not be cleared with it.
    if ((engine.stopScan && !this.isAwaited(scan)) || engine.saving.isSaving || labels.isRepeated(scan)) return;
    labels.remember(scan);
    if (scan.type === 'hj' && engine.switches.shelfCodes === 'inScans')
      return void (
        (isBehindSave && this.isTurnedAway(isUnsaved, waitsForPress)) ||
        this.selectShelf(splitShelfCode(scan.code))
      );
    const refusal = judge(engine.switches.scanRules, scan, this.desk);
    if (refusal) return this.refuse(refusal, scan);
    if (isBehindParcel() && engine.batch.isAddressed) {
      const mayFollow = await engine.numbers.known(isTold);
      await engine.presence.ready;
      if (!mayFollow) return this.refuse({ voice: engine.switches.incompleteVoice, isHeldUp: true }, scan);
    }
    if (!this.isCorrectedSince(barcode) && (await this.takeWaybill(scan)) !== 'corrected') return;
    labels.readAgain(scan.code); // it is no repeat of itself
    await this.takeScan(scan);
  }

  /** The parcel on the form makes room for it. A shelf code is meant for that parcel. */
  private takesPlace(scan: Scan) {
    const { state, saving } = this.engine;
    return scan.type !== 'hj' && isOtherWaybill(scan, state) && !saving.keepsForm;
  }

  /** The one on the form joins the batch first. */
  private isBehindParcel(scan: Scan) {
    return !this.engine.isSingle && isOtherWaybill(scan, this.engine.state);
  }

  /** The operator went to the waybill while a label waited, which meets another parcel now. */
  private isCorrectedSince(before: string) {
    const { barcode } = this.engine.state;
    return barcode !== '' && barcode !== before;
  }

  /** Settles when the parcel on the form is known as far as another may follow it. */
  async recognised() {
    const { companies, presence } = this.engine;
    await this.identified;
    await companies.recognised();
    await presence.ready;
  }

  private turnAway(scan: Scan, refusal: Refusal) {
    this.engine.labels.remember(scan);
    this.refuse(refusal, scan);
  }

  private refuse({ voice, toast, place, isHeldUp, isDone }: Refusal, scan?: Scan) {
    const { services } = this.engine;
    if (voice) services.voice.say(voice);
    if (toast) services.tell[place ?? 'center'](toast);
    if (scan && (isHeldUp || isDone)) this.engine.labels.remember(scan, { isHeldUp, isDone });
  }

  /** A waybill that may be taken: the parcel before it joins the batch. */
  private async takeWaybill(scan: Scan): Promise<'corrected' | undefined> {
    const { engine } = this;
    const { state } = engine;
    if (scan.code === state.barcode && engine.labels.isRescan(scan)) return void this.lookUpAgain(scan);
    const next = this.newParcel(scan);
    const added = this.isBehindParcel(scan) ? await engine.batch.addScanResult(next) : 'nothing';
    if (added === 'corrected') return added;
    if (added !== 'added') {
      if (added !== 'nothing') return void this.refuse(this.heldUp(added), scan);
      engine.set(next);
      if (engine.switches.dropsStaleWarnings && scan.code !== state.barcode) {
        engine.saving.mayGoOn();
        engine.questions.dropStale();
      }
    }
    if (engine.switches.hasTone) engine.services.voice.tone();
    engine.photo.forgetOther(scan.code);
    if (scan.code !== state.barcode) {
      engine.companies.forgetPicked(scan.code);
      engine.numbers.beginAnew();
    }
    this.identified = engine.start(this.identify(scan));
  }

  /** Whoever scans at a terminal may not see why the parcel can't join. Of what it lacks the batch has spoken. */
  private heldUp(added: Added): Refusal {
    const { camera, incompleteVoice } = this.engine.switches;
    return { voice: added === 'incomplete' || camera ? undefined : incompleteVoice, isHeldUp: true };
  }

  private newParcel(scan: Scan): Partial<InboundState> {
    const { code, labelPhone } = scan;
    const { state, numbers } = this.engine;
    const { barcode, typed } = state;
    const isOther = isOtherWaybill(scan, state);
    const phone = mobileOf(labelPhone);
    const isPiece =
      this.engine.switches.hidesPieceOfWaybill && phone && (code.includes(phone) || code.includes(phone.slice(1, 7)));
    return {
      ...noParcel,
      ...noContacts,
      ...(!isOther && !numbers.claimedBefore(code) && { typed: { autoNumber: typed.autoNumber } }), // ahead, for this label
      ...(barcode === code && { typed, inputName: nameOf(state) }),
      ...(barcode !== code && !state.autoNumber && { autoNumber: numbers.unused }),
      ...(!isOther && { qjcode: state.qjcode }), // read ahead, or before its label was read again
      barcode: code,
      scannedMailNo: code,
      newScanPhone: phone,
      inputPhone: isPiece ? '' : phone,
    };
  }

  /** What the waybill tells: its company, then its phone. Settles without waiting for what the server knows of the phone. */
  private async identify({ code, labelPhone }: Scan) {
    const { engine } = this;
    const { phoneStep } = engine.switches;
    await engine.companies.recogniseAndFollow(code, mobileOf(labelPhone));
    if (this.isMatched(labelPhone)) return void (await engine.contacts.completeMasked(code, labelPhone));
    if (engine.placeOf(code) !== 'form') return;
    const { inputPhone, newScanPhone } = engine.state;
    if (phoneStep === 'checkOrSettle' && checkSimpleMobilePhone(inputPhone))
      void engine.start(engine.contacts.checkPhoneUser(code));
    else if (phoneStep === 'settle' || phoneStep === 'checkOrSettle')
      void engine.start(engine.phones.lookUp(code, newScanPhone));
  }

  /** The label hides a part of the phone that the station's contacts may complete. */
  private isMatched(labelPhone: string) {
    const { switches, station } = this.engine;
    return (
      switches.matchesMaskedPhones &&
      checkSecretNotGsPhone(labelPhone) &&
      station.rkSettingData.matchLocalMobile === '1'
    );
  }

  /** The waybill on the form was read again, perhaps now with its phone. */
  private lookUpAgain({ code, labelPhone }: Scan) {
    const { engine } = this;
    const { switches, state } = engine;
    const phone = mobileOf(labelPhone);
    engine.set({ scannedMailNo: code, newScanPhone: phone });
    const mayMatch =
      switches.matchesMaskedRescan && this.isMatched(labelPhone) && (!state.inputPhone || switches.matchesOverPhone);
    void engine.start(
      (async () => {
        if (!mayMatch || !(await engine.contacts.completeMasked(code, labelPhone)))
          await engine.phones.lookUp(code, phone);
        if (!switches.camera && engine.placeOf(code) === 'form' && !engine.state.inputPhone)
          this.refuse({ voice: '错误' });
      })(),
    );
  }

  // Shelves

  scanHjCallback = (text: string) => {
    const { turns, saving, services, switches } = this.engine;
    if (this.isForOtherApp || text === this.lastShelfEvent || (saving.isSaving && switches.camera)) return;
    this.lastShelfEvent = text;
    const shelf = readShelfCode(text);
    // It belongs to the label read before it, which may still wait for its turn, unless that is saved by itself.
    if (!shelf) return;
    void turns.take(async () => {
      const isBehindSave = saving.holdsScans;
      if (isBehindSave) await saving.ended();
      if (isBehindSave && this.isTurnedAway(isUnsaved, waitsForPress)) this.lastShelfEvent = '';
      else if (this.selectShelf(shelf)) services.voice.tone();
    });
  };

  /** False where codes have no shelf. */
  private selectShelf(shelf: [string, string]) {
    const { station, numbers } = this.engine;
    if (station.rkSettingData.parcelEncodeType === '1') return false;
    numbers.selectPicker(['A', ...shelf]);
    return true;
  }
}
