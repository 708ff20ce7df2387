import type { InboundEngine } from './InboundEngine';
import { hasDialog, type InboundState } from './state';

interface Question {
  kind: 'repeat' | 'warning' | 'bills' | 'redList';
  /** The parcel that it is about, wherever that stands by the time of the answer. */
  mailNo: string;
  open(): void;
}

/** The dialogs that checks raise. A second one waits until the first is answered, and falls away with its parcel. */
export class Questions {
  private current?: Question;
  private waiting: Question[] = [];
  private whenAnswered: (() => void)[] = [];

  constructor(private readonly engine: InboundEngine) {}

  get areOpen() {
    return Boolean(this.current) || this.waiting.length > 0;
  }

  ask(question: Question) {
    const isAsked = [this.current, ...this.waiting].some(asked => asked?.kind === question.kind && asked.mailNo === question.mailNo);
    if (isAsked) return;
    this.waiting.push(question);
    this.openNext();
  }

  /** Opens a dialog by the fields that show it. */
  show(kind: Question['kind'], mailNo: string, fields: Partial<InboundState>) {
    this.ask({ kind, mailNo, open: () => this.engine.set(fields) });
  }

  openNext() {
    const { engine } = this;
    if (this.current || !this.waiting.length || !engine.presence.isShown || hasDialog(engine.state)) return;
    const next = (this.current = this.waiting.shift()!);
    const place = engine.placeOf(next.mailNo);
    if (!place) return this.answer({});
    engine.set({ askedRow: place === 'row' ? `${engine.batch.find(next.mailNo)?.autoNumber}  ${next.mailNo}` : '' });
    next.open();
  }

  /** Acts on the parcel that the open question was about, then closes the dialog. */
  answer(closed: Partial<InboundState>, act?: (mailNo: string) => void) {
    if (this.current) act?.(this.current.mailNo);
    this.current = undefined;
    this.engine.set(closed); // opens the next
    if (!this.areOpen) this.whenAnswered.splice(0).forEach(tell => tell());
  }

  answered() {
    return this.areOpen ? new Promise<void>(resolve => this.whenAnswered.push(resolve)) : Promise.resolve();
  }
}
