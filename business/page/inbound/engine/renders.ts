const pause = 50;
/** While scans queue up, the processor is needed for them. */
const pauseWhenBehind = 600;

/**
 * Tells the views of changes. A scan changes the state many times, and a slow terminal can't render each: while scans
 * are being worked on, their changes are shown together a moment later.
 */
export class Renders {
  private readonly views = new Set<() => void>();
  private scans = 0;
  private timer?: ReturnType<typeof setTimeout>;

  subscribe = (view: () => void) => {
    this.views.add(view);
    return () => void this.views.delete(view);
  };

  request() {
    if (!this.scans) this.now();
    else this.timer ??= setTimeout(this.now, this.scans > 1 ? pauseWhenBehind : pause);
  }

  now = () => {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.views.forEach(view => view());
  };

  async during(scan: () => Promise<unknown>) {
    this.scans++;
    await scan().finally(() => {
      if (!--this.scans && this.timer !== undefined) this.now();
    });
  }
}
