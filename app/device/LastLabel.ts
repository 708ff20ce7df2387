/** So long out of its sight, a label comes before the camera anew. */
const absence = 1000;

/** The labels that were taken. Each counts once, though a camera reports it again and again while it lies there. */
export class LastLabel {
  /** Several may lie in view side by side. */
  private readonly seenAt = new Map<string, number>();
  /** It stays away until another is taken. */
  private done?: string;

  constructor(private readonly now = () => Date.now()) {}

  /** Wants to be asked at each report, also at one that can't count just now. */
  isRepeated(text: string) {
    const isBack = text !== this.done && this.now() - (this.seenAt.get(text) ?? -Infinity) >= absence;
    if (isBack) this.seenAt.delete(text);
    else this.seenAt.set(text, this.now());
    return !isBack;
  }

  /** It counts once more when it comes back. */
  take(text: string) {
    this.seenAt.set(text, this.now());
    this.done = undefined;
  }

  /** Coming back isn't enough: another label must be taken first. */
  takeOnce(text: string) {
    this.take(text);
    this.done = text;
  }

  /** What came of a label that was taken once may end otherwise the next time. */
  letComeBack(text: string) {
    if (text === this.done) this.done = undefined;
  }

  /** It counts at once. */
  forget(text: string) {
    this.letComeBack(text);
    this.seenAt.delete(text);
  }

  forgetAll() {
    this.done = undefined;
    this.seenAt.clear();
  }
}
