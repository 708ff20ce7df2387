import { safeParseJSON } from '@/app/format/json';
import { checkSimpleMobilePhone } from '@/app/format/phones';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import type { InboundEngine } from './InboundEngine';

const quietScale = 0.66;
const loudest = 15;
/** The recogniser may still correct what it understood last. */
const afterthought = 1000;

const fieldOf = (text: string, name: string) => (Object(safeParseJSON(text)) as Record<string, unknown>)[name];

/** Fills the waybill or the phone by what the operator says. */
export class VoiceInput {
  private voiceType: 'barcode' | 'phone' = 'barcode';
  private listeners: (() => void)[] = [];
  private speechTimer?: ReturnType<typeof setTimeout>;

  constructor(private readonly engine: InboundEngine) {}

  startSpeechRecognition = async (voiceType: 'barcode' | 'phone') => {
    const { services } = this.engine;
    if (voiceType === 'phone' && !(await services.speech.isAllowed())) return;
    this.release();
    this.voiceType = voiceType;
    this.engine.set({ showSpeechRecogModal: true, volumeScale: quietScale });
    await services.speech.start();
    if (!this.engine.state.showSpeechRecogModal) return this.stopSpeechRecognition(); // cancelled meanwhile
    this.release();
    this.listeners = [
      services.listen('onSpeechRecognitionText', this.hear),
      services.listen('SpeechRecognition_volume', this.callbackVoice),
    ];
  };

  stopSpeechRecognition = () => {
    this.engine.set({ showSpeechRecogModal: false });
    clearTimeout(this.speechTimer);
    this.speechTimer = setTimeout(() => {
      void this.engine.services.speech.stop();
      this.release();
    }, afterthought);
  };

  /** A stop that is still due belongs to the speech before. */
  private release() {
    clearTimeout(this.speechTimer);
    this.listeners.splice(0).forEach(remove => remove());
  }

  private callbackVoice = (text: string) => {
    const volume = Number(fieldOf(text, 'volume')) || 0;
    this.engine.set({ volumeScale: quietScale + (volume / loudest) * (1 - quietScale) });
  };

  private hear = (text: string) => {
    const value = String(fieldOf(text, 'value') ?? '');
    const { engine } = this;
    if (engine.saving.isSaving) return;
    if (this.voiceType === 'phone' && checkSimpleMobilePhone(value)) {
      engine.set({ inputPhone: value, recipientLabel: '', sevenPhone: value.slice(0, 7), lastPhone: value.slice(7) });
      this.stopSpeechRecognition();
      void engine.start(engine.contacts.checkPhoneUser());
    } else if (this.voiceType === 'barcode' && simpleCheckWayBillNo(value)) {
      engine.form.typeWaybill(value);
      this.stopSpeechRecognition();
      engine.form.leaveWaybill();
    }
  };
}
