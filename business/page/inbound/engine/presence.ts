/** Whether the page is in front. Scans that wait while it isn't are judged when it is back and has its data again. */
export class Presence {
  isShown = false;
  /** It has left the stack: the device's batch may be another page's by now. */
  isClosed = false;
  ready!: Promise<void>;
  private open = () => {};

  constructor() {
    this.shut();
  }

  private shut() {
    this.ready = new Promise(resolve => (this.open = resolve));
  }

  leave() {
    if (this.isShown) this.shut();
    this.isShown = false;
  }

  close() {
    this.leave();
    this.isClosed = true;
  }

  async arrive(load: () => Promise<unknown>) {
    this.isClosed = false;
    this.isShown = true;
    const { open } = this;
    await load();
    open();
  }
}
