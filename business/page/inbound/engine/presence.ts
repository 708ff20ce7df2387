/** Whether the page is in front. Scans that wait while it isn't are judged when it is back and has its data again. */
export class Presence {
  isShown = false;
  ready!: Promise<void>;
  private open = () => {};

  constructor() {
    this.close();
  }

  private close() {
    this.ready = new Promise(resolve => (this.open = resolve));
  }

  leave() {
    if (this.isShown) this.close();
    this.isShown = false;
  }

  async arrive(load: () => Promise<unknown>) {
    this.isShown = true;
    const { open } = this;
    await load();
    open();
  }
}
