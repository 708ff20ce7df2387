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

  private hear = (value: string) => {
    const { engine } = this;
    if (engine.saving.isSaving) return;
    if (this.voiceType === 'phone' && checkSimpleMobilePhone(value)) {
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
