/** So long out of its sight, a label comes before the camera anew. */
const absence = 1000;

/** The label that was taken last. It counts once, though a camera reports it again and again while it lies there. */
export class LastLabel {
  private text?: string;
  private seenAt = 0;
  private mayComeBack = false;

  /** Wants to be asked at each report, also at one that can't count just now. */
  isRepeated(text: string) {
    if (text !== this.text) return false;
    const isBack = this.mayComeBack && Date.now() - this.seenAt >= absence;
    this.seenAt = Date.now();
    return !isBack;
  }

  take(text: string) {
    this.text = text;
    this.seenAt = Date.now();
    this.mayComeBack = false;
  }

  /** What came of this label may end otherwise the next time: it counts once more when it comes back. */
  letComeBack(text: string) {
    if (text === this.text) this.mayComeBack = true;
  }

  forget() {
    this.text = undefined;
  }
}
