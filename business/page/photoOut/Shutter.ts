const patience = 10_000;

/** Gives each photo to whoever asked for it: the camera answers in order, and doesn't say to which request. */
export class Shutter {
  private readonly waiting: ((path: string) => void)[] = [];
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
      const timer = setTimeout(answer, patience, '');
      this.waiting.push(answer);
      this.shoot();
    });

  hear = (path: string) => this.waiting[0]?.(path);
}
