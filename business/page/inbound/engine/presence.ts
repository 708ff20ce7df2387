/** Whether the page is in front. Scans that wait while it isn't are judged when it is back and has its data again. */
export class Presence {
  isShown = false;
  /** It has left the stack: the device's batch may be another page's by now. */
  isClosed = false;
  ready!: Promise<void>;
  private open = () => {};
  private coveredAt = 0;
  private coveredFor = 0;

  constructor(private readonly now: () => number) {
    this.shut();
  }

  /** In milliseconds. It stands still while the page is covered, and a camera's reports reach nobody. */
  get time() {
    return (this.isShown ? this.now() : this.coveredAt) - this.coveredFor;
  }

  private shut() {
    this.ready = new Promise(resolve => (this.open = resolve));
  }

  leave() {
    if (!this.isShown) return;
    this.shut();
    this.coveredAt = this.now();
    this.isShown = false;
  }

  close() {
    this.leave();
    this.isClosed = true;
  }

  async arrive(load: () => Promise<unknown>) {
    this.isClosed = false;
    if (!this.isShown) this.coveredFor += this.now() - this.coveredAt;
    this.isShown = true;
    const { open, ready } = this;
    await load();
    if (this.ready !== ready) await this.ready; // covered again meanwhile
    open();
  }
}
