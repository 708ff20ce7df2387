import { shownCodeOf } from '../scanList';
import type { InboundEngine } from './InboundEngine';
import { hasDialog, noWarning, type InboundState } from './state';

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

  isOpen(kind: Question['kind'], mailNo: string) {
    return this.current?.kind === kind && this.current.mailNo === mailNo;
  }

  /** It is open, or waits behind others. */
  isAsked(kind: Question['kind'], mailNo: string) {
    return [this.current, ...this.waiting].some(asked => asked?.kind === kind && asked.mailNo === mailNo);
  }

  /** Takes back the open question when its parcel is gone. One about bills stays: it is about the courier. */
  dropStale() {
    const { current, engine } = this;
    if (current && current.kind !== 'bills' && !engine.placeOf(current.mailNo))
      this.answer({ ...noWarning, repeatModalShow: false });
  }

  ask(question: Question) {
    if (this.isAsked(question.kind, question.mailNo)) return;
    this.waiting.push(question);
    this.openNext();
    this.engine.showWork();
  }

  /** Opens a dialog by the fields that show it. */
  show(kind: Question['kind'], mailNo: string, fields: Partial<InboundState>) {
    this.ask({ kind, mailNo, open: () => this.engine.set(fields) });
  }

  openNext() {
    const { engine } = this;
    if (this.current) return this.nameRow(this.current);
    if (!this.waiting.length || !engine.presence.isShown || hasDialog(engine.state)) return;
    const next = (this.current = this.waiting.shift()!);
    if (!engine.placeOf(next.mailNo)) return this.answer({});
    engine.set({ askedRow: '' });
    this.nameRow(next);
    next.open();
  }

  /** Scanning goes on under a dialog: it names its parcel as soon as another one is on the form. */
  private nameRow({ mailNo }: Question) {
    const row = this.engine.placeOf(mailNo) === 'row' && this.engine.batch.find(mailNo);
    if (row) this.engine.set({ askedRow: `${shownCodeOf(row)}  ${mailNo}` });
  }

  /** Acts on the parcel that the open question was about, then closes the dialog. */
  answer(closed: Partial<InboundState>, act?: (mailNo: string) => void) {
    if (this.current) act?.(this.current.mailNo);
    this.current = undefined;
    this.engine.setNow(closed);
    this.openNext();
    this.engine.showWork();
    if (!this.areOpen) this.whenAnswered.splice(0).forEach(tell => tell());
  }

  answered() {
    return this.areOpen ? new Promise<void>(resolve => this.whenAnswered.push(resolve)) : Promise.resolve();
  }
}
