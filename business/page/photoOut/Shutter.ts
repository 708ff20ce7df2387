const patience = 10_000;

/** Gives each photo to whoever asked for it: the camera answers in order, and doesn't say to which request. */
export class Shutter {
  private readonly waiting: ((path: string) => void)[] = [];
  /** Photos that nobody waits for any longer. They would come first, and prove the wrong parcel. */
  private overdue = 0;
  private dropped = 0;
  private shoot = () => {};

  connect(shoot: () => void) {
    this.shoot = shoot;
  }

  /** The photo's file; the empty text when it failed or never came. */
  take = () =>
    new Promise<string>(resolve => {
      const answer = (path: string) => {
        clearTimeout(timer);
        this.waiting.splice(this.waiting.indexOf(answer), 1);
        resolve(path);
      };
      const { dropped } = this;
      const timer = setTimeout(() => {
        // A photo that was dropped meanwhile may have been this one; counting on would drop every later one too.
        if (dropped === this.dropped) this.overdue++;
        answer('');
      }, patience);
      this.waiting.push(answer);
      this.shoot();
    });

  hear = (path: string) => {
    if (!this.overdue) return this.waiting[0]?.(path);
    this.overdue--;
    this.dropped++;
  };
}
