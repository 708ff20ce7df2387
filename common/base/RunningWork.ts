/** Work that others may have to wait for. */
export class RunningWork {
  private readonly running = new Set<Promise<unknown>>();

  track = async <Result>(work: Promise<Result>) => {
    this.running.add(work);
    try {
      return await work;
    } finally {
      this.running.delete(work);
    }
  };

  get isOver() {
    return this.running.size === 0;
  }

  /** Settles when all has ended, also what joined meanwhile. */
  async ended() {
    while (this.running.size) await Promise.allSettled(this.running);
  }
}
