import type { AutoSignEntry } from '@/business/domain/setting/configApi';
import type { Id, Switch } from '@/business/domain/types/ids';

export interface AutoSignServer {
  query: () => Promise<AutoSignEntry[] | undefined>;
  /** False when the change was refused; fails when no answer came, so that nobody knows what holds. */
  send: (companyId: Id, status: Switch) => Promise<boolean>;
}

/**
 * One switch for each company. A switch follows the finger at once; its changes go out one after another, and of those
 * made while one is under way only the last. What the server didn't take falls back to what it confirmed last.
 */
export class AutoSignSwitches {
  private confirmed: AutoSignEntry[] = [];
  /** The newest change of each company that has one under way. */
  private readonly wanted = new Map<Id, { status: Switch }>();
  private changeCount = 0;
  private isStale = false;

  constructor(
    private readonly server: AutoSignServer,
    private readonly show: (entries: AutoSignEntry[]) => void,
  ) {}

  async load() {
    const { changeCount } = this;
    this.isStale = false;
    const entries = await this.server.query().catch(() => this.confirmed);
    // A list that was asked for before a change may not know of it.
    if (changeCount === this.changeCount) this.confirmed = Array.isArray(entries) ? entries : [];
    else this.isStale = true;
    await this.settle();
  }

  async change(companyId: Id, status: Switch) {
    const isUnderWay = this.wanted.has(companyId);
    this.changeCount += 1;
    this.wanted.set(companyId, { status });
    this.draw();
    if (isUnderWay) return;
    let sent;
    do {
      sent = this.wanted.get(companyId);
      await this.send(companyId, sent?.status ?? status);
    } while (sent !== this.wanted.get(companyId));
    this.wanted.delete(companyId);
    await this.settle();
  }

  private async send(companyId: Id, status: Switch) {
    try {
      const isTaken = await this.server.send(companyId, status);
      if (isTaken)
        this.confirmed = this.confirmed.map(entry =>
          entry.companyId === companyId ? { ...entry, openAutoSign: status } : entry,
        );
    } catch {
      this.isStale = true;
    }
  }

  private async settle() {
    this.draw();
    if (this.isStale && !this.wanted.size) await this.load();
  }

  private draw() {
    this.show(
      this.confirmed.map(entry => ({
        ...entry,
        openAutoSign: this.wanted.get(entry.companyId)?.status ?? entry.openAutoSign,
      })),
    );
  }
}
