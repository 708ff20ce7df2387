import { safeParseJSON } from '../format/json';

export const quietScale = 0.66;
const loudest = 15;
/** The recogniser may still correct what it understood last. */
const afterthought = 1000;

export interface Recogniser {
  start(): Promise<void>;
  /** May answer a JSON text whose `sentence` was understood. */
  stop(): Promise<unknown>;
  listen(event: 'onSpeechRecognitionText' | 'SpeechRecognition_volume', handler: (payload: string) => void): () => void;
}

/** What the voice dialog shows. */
export interface SpeechState {
  showSpeechRecogModal: boolean;
  volumeScale: number;
}

const fieldOf = (payload: unknown, name: string) =>
  (Object(typeof payload === 'string' ? safeParseJSON(payload) : payload) as Record<string, unknown>)[name];

/** The listening behind the voice dialog. */
export class SpeechListener {
  /** The phone has one recogniser: who begins to listen takes it over. */
  private static holder?: SpeechListener;
  private phase: 'idle' | 'listening' | 'ending' = 'idle';
  private listeners: (() => void)[] = [];
  private stopTimer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly recogniser: Recogniser,
    private readonly show: (change: Partial<SpeechState>) => void,
  ) {}

  /** Opens the dialog. `onText` gets all that is understood so far, each time that changes. */
  start = async (onText: (text: string) => void) => {
    SpeechListener.holder?.letGo();
    SpeechListener.holder = this;
    this.phase = 'listening';
    this.show({ showSpeechRecogModal: true, volumeScale: quietScale });
    await this.recogniser.start();
    if (SpeechListener.holder !== this) return;
    if (this.phase !== 'listening') return this.stop(); // cancelled meanwhile
    this.release();
    this.listeners = [
      this.recogniser.listen('onSpeechRecognitionText', payload => onText(String(fieldOf(payload, 'value') ?? ''))),
      this.recogniser.listen('SpeechRecognition_volume', payload => {
        const volume = Number(fieldOf(payload, 'volume')) || 0;
        this.show({ volumeScale: quietScale + (volume / loudest) * (1 - quietScale) });
      }),
    ];
  };

  /** Closes the dialog and ends a moment later. `onSentence` then gets the final text, if there is one. */
  finish = (onSentence?: (sentence: string) => void) => {
    this.phase = 'ending';
    this.show({ showSpeechRecogModal: false });
    clearTimeout(this.stopTimer);
    this.stopTimer = setTimeout(async () => {
      const sentence = fieldOf(await this.end(), 'sentence');
      if (sentence) onSentence?.(String(sentence));
    }, afterthought);
  };

  /** The same without a result. */
  stop = () => this.finish();

  /** Closes the dialog and ends at once. */
  abort = () => {
    if (this.phase === 'idle') return;
    this.show({ showSpeechRecogModal: false });
    void this.end();
  };

  private end() {
    this.letGo();
    return this.recogniser.stop();
  }

  private letGo() {
    this.phase = 'idle';
    this.release();
  }

  /** A stop that is still due belongs to the speech before. */
  private release() {
    clearTimeout(this.stopTimer);
    this.listeners.splice(0).forEach(remove => remove());
  }
}
