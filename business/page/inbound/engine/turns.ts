/** Work that must not overlap, in the order in which it was asked for. */
export class Turns {
  private last: Promise<unknown> = Promise.resolve();
  private waiting = 0;

  get areOver() {
    return this.waiting === 0;
  }

  take<Result>(work: () => Result | Promise<Result>): Promise<Result> {
    this.waiting++;
    const done = this.last.then(work).finally(() => this.waiting--);
    this.last = done.catch(() => {});
    return done;
  }
}
