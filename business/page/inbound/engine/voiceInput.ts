import { debounce } from 'es-toolkit/function';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { SpeechListener } from '@/app/voice/SpeechListener';
import type { InboundEngine } from './InboundEngine';

/** In milliseconds. */
const pauseAfterWaybill = 1000;

/** Fills the waybill or the phone by what the operator says. */
export class VoiceInput {
  private voiceType: 'barcode' | 'phone' = 'barcode';
  /** The parcel that the phone is spoken for; empty where the form had none. */
  private mailNo = '';
  private readonly listener: SpeechListener;

  constructor(private readonly engine: InboundEngine) {
    this.listener = new SpeechListener(
      {
        start: () => engine.services.speech.start(),
        stop: () => engine.services.speech.stop(),
        listen: (event, handler) => engine.services.listen(event, handler),
      },
      change => engine.set(change),
    );
  }

  startSpeechRecognition = async (voiceType: 'barcode' | 'phone') => {
    const { switches, services } = this.engine;
    if (voiceType === 'phone' && switches.asksForMicrophone && !(await services.speech.isAllowed())) return;
    this.voiceType = voiceType;
    this.mailNo = this.engine.state.barcode;
    await this.listener.start(this.hear);
  };

  stopSpeechRecognition = () => {
    this.enterWaybill.cancel();
    this.listener.stop();
  };

  abort = () => {
    this.enterWaybill.cancel();
    this.listener.abort();
  };

  /** It is understood piece by piece, and each of them looks like a waybill. */
  private readonly enterWaybill = debounce((waybill: string) => {
    this.abort();
    this.engine.form.enterWaybill(waybill);
  }, pauseAfterWaybill);

  /** The next label may have been read meanwhile. */
  private enterPhone(inputPhone: string) {
    const { engine } = this;
    const mailNo = this.mailNo || engine.state.barcode;
    const parcel = engine.parcelOf(mailNo);
    if (!parcel) return engine.state.showSpeechRecogModal && engine.services.voice.say('错误');
    const typed = { ...parcel.typed, inputPhone };
    if (engine.placeOf(mailNo) === 'row') engine.batch.changePhone(mailNo, inputPhone, { typed });
    else
      engine.set({
        inputPhone,
        typed,
        recipientLabel: '',
        sevenPhone: inputPhone.slice(0, 7),
        lastPhone: inputPhone.slice(7),
      });
    void engine.start(engine.contacts.checkPhoneUser(mailNo), mailNo);
  }

  private hear = (value: string) => {
    const { engine } = this;
    if (engine.saving.isSaving) return;
    if (this.voiceType === 'phone' && checkSimpleMobilePhone(value)) {
      this.enterPhone(value);
      this.stopSpeechRecognition();
    } else if (this.voiceType === 'barcode' && simpleCheckWayBillNo(value)) this.enterWaybill(value);
  };
}
