import { LastLabel } from '@/app/device/LastLabel';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import type { InboundEngine } from './InboundEngine';
import type { Refusal } from './scanRules';
import type { Scan } from './scans';

/** In milliseconds. */
const pauseBetweenAsks = 5000;

/** Shots without a code are told apart by their text. */
const labelOf = ({ code, text }: Scan) => code || text;

/** What came of a label when one of its reports had its turn. */
interface Outcome {
  /** The report: another one may bring what that lacked. */
  text: string;
  /** What stood in the way. */
  heldUpBy?: string;
  /** Its parcel has left the form, or it is a repeat: it counts when it comes back, whatever its further reports bring. */
  isDone?: true;
}

/** Which reports of a label still count: a camera makes them as long as it sees one. */
export class Labels {
  /** Of labels and lights that the camera still sees; at a terminal, of the last label. */
  private readonly outcomes = new Map<string, Outcome>();
  private readonly inView: LastLabel;

  constructor(private readonly engine: InboundEngine) {
    this.inView = new LastLabel(() => engine.presence.time);
  }

  /** After a second out of the camera's sight a label counts anew. */
  see(scan: Scan) {
    const label = labelOf(scan);
    if (!this.inView.isRepeated(label)) this.outcomes.delete(label);
    this.inView.take(label);
  }

  /** What was turned away counts again at once, and at a terminal every label. */
  forget() {
    const { camera } = this.engine.switches;
    this.outcomes.forEach(({ heldUpBy }, label) => (heldUpBy || !camera) && this.outcomes.delete(label));
  }

  /** A label counts at once, although it has had its turn and is still in view. */
  readAgain(label: string) {
    this.outcomes.delete(label);
  }

  /** Their parcel is dealt with. A press may have moved the phone: they are yet to go out of sight. */
  leaveBehind(...labels: string[]) {
    for (const label of labels) {
      this.inView.take(label);
      this.outcomes.set(label, { text: this.outcomes.get(label)?.text ?? '', isDone: true });
    }
  }

  remember(scan: Scan, { isHeldUp, isDone }: Pick<Refusal, 'isHeldUp' | 'isDone'> = {}) {
    if (!this.engine.switches.camera) this.outcomes.clear();
    this.outcomes.set(labelOf(scan), { text: scan.text, isDone, heldUpBy: isHeldUp && this.obstacle });
  }

  /** A shelf's light is read beside a label, which stays the last one. */
  rememberLight({ code, text }: Scan) {
    this.outcomes.set(code, { text });
  }

  isLightRepeated({ code }: Scan) {
    const { state, switches } = this.engine;
    return code === state.qjcode || (Boolean(switches.camera) && this.outcomes.has(code));
  }

  /** One that was held up counts again when the way is free. */
  isRepeated(scan: Scan) {
    const { switches, state, isChecking } = this.engine;
    const { code, text, isEntered } = scan;
    const last = this.outcomes.get(labelOf(scan));
    if (!switches.dropsRepeatedEvents || isEntered || !last) return false;
    const isSame = text === last.text;
    // At a terminal each report is an operator's, who may still want the phone.
    if (!switches.camera)
      return isSame && code === state.barcode && !state.unsaved && (isChecking || state.inputPhone !== '');
    if (last.heldUpBy) return this.isTyping || last.heldUpBy === this.obstacle;
    return isSame || (code === state.barcode ? !this.isRescan(scan) : Boolean(last.isDone) && !this.isOnForm(scan));
  }

  /** A report of the parcel on the form that may bring the phone. */
  isRescan({ labelPhone, hasLabelText }: Scan) {
    const { inputPhone } = this.engine.state;
    switch (this.engine.switches.rescan) {
      case 'lacksPhone':
        return !inputPhone;
      case 'lacksWholePhone':
        return hasLabelText && (!inputPhone || inputPhone.includes('***'));
      case 'bringsNoPhone':
        return !checkSimpleMobilePhone(labelPhone);
    }
  }

  /** Also when its waybill was corrected by hand. */
  private isOnForm({ code }: Scan) {
    const { barcode, scannedMailNo } = this.engine.state;
    return [barcode, scannedMailNo].includes(code);
  }

  /** A waybill or a phone that isn't whole yet: nothing is tried again with every digit. */
  private get isTyping() {
    const { form } = this.engine;
    return form.mayWaybillGrow || form.isPhoneUnfinished;
  }

  /** The parcel on the form and the batch, as far as they can hold up the next. */
  private get obstacle() {
    const { barcode, inputPhone, autoNumber, selectCompany, selectCourier, selectPickerValue, scanResultList } =
      this.engine.state;
    const { services, station } = this.engine;
    return JSON.stringify([
      // A label that stays before the camera asks for the way of numbering now and then, not with each report.
      station.rkSettingData.parcelEncodeType ?? Math.floor(services.now().getTime() / pauseBetweenAsks),
      barcode,
      inputPhone,
      autoNumber,
      selectCompany.companyId,
      selectCourier.expId,
      selectPickerValue,
      scanResultList.length,
    ]);
  }
}
