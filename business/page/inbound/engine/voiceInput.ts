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
    const { switches, services, state } = this.engine;
    this.mailNo = state.barcode;
    if (voiceType === 'phone' && switches.asksForMicrophone && !(await services.speech.isAllowed())) return;
    this.voiceType = voiceType;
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

  /** Another label has taken the place of the parcel. The recogniser's afterthoughts don't matter. */
  private tellTooLate() {
    if (this.engine.state.showSpeechRecogModal) this.engine.services.voice.say('错误');
    this.stopSpeechRecognition();
  }

  private hear = (value: string) => {
    const { engine } = this;
    if (engine.saving.isSaving) return;
    if (this.voiceType === 'phone' && checkSimpleMobilePhone(value)) {
      if (this.mailNo && this.mailNo !== engine.state.barcode) return this.tellTooLate();
      engine.set({
        inputPhone: value,
        typed: { ...engine.state.typed, inputPhone: value },
        recipientLabel: '',
        sevenPhone: value.slice(0, 7),
        lastPhone: value.slice(7),
      });
      this.stopSpeechRecognition();
      void engine.start(engine.contacts.checkPhoneUser());
    } else if (this.voiceType === 'barcode' && simpleCheckWayBillNo(value)) this.enterWaybill(value);
  };
}
