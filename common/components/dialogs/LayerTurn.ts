import { StateHolder } from '@/common/base/StateHolder';
import { unsettledLayers } from '@/common/base/unsettledLayers';

/** A layer has faded by then, where nothing tells so: one that was unmounted, or hasn't appeared. */
const fadeTime = 600;
/** No layer waits longer for one that was closed. */
const longestFade = 1000;
/** A layer that hasn't appeared by then was refused: a sheet of the system's own was open. */
const longestWait = 2000;

/**
 * iOS shows one layer at a time, and drops whatever is asked of it while a layer comes or goes. So layers beside each
 * other take turns. One in the content of another opens over it, and goes before it.
 */
export class LayerTurn extends StateHolder<{ stage: 'away' | 'coming' | 'there' | 'going' }> {
  private isWanted = false;
  private timer?: ReturnType<typeof setTimeout>;
  /** Of the layers in this one's content: the one that isn't away, and those that wait for it. */
  private above?: LayerTurn;
  private waiting: LayerTurn[] = [];
  /** What opens the system's own sheets that wait for all of these to go. */
  private readonly sheets = new Set<() => void>();

  /** Without a layer below it, it is the window itself. */
  constructor(private readonly below?: LayerTurn) {
    super({ stage: below ? 'away' : 'there' });
  }

  isUp = () => ['coming', 'there'].includes(this.state.stage);

  want(isWanted: boolean) {
    const { stage } = this.state;
    this.isWanted = isWanted;
    this.leaveLine();
    if (stage === 'coming') this.awaitShow();
    else if (isWanted && stage !== 'there') this.below!.waiting.push(this);
    this.below!.step();
  }

  /** The layer has appeared. */
  shown = () => {
    if (this.state.stage !== 'coming') return;
    clearTimeout(this.timer);
    this.enter('there');
    this.step();
  };

  /** The layer has faded. */
  dismissed = () => {
    if (this.state.stage === 'going') this.end();
  };

  unmounted = () => {
    this.isWanted = false;
    this.leaveLine();
    if (this.state.stage !== 'away') this.go(fadeTime);
  };

  /**
   * Opens a sheet of the system's own when no layer is left: iOS drops it while one comes or goes, and closes it unanswered
   * with one that it lies over. Returns what takes it back while it waits.
   */
  afterFade(open: () => void) {
    this.sheets.add(open);
    this.step();
    return () => void this.sheets.delete(open);
  }

  private staysOpen(): boolean {
    return !this.below || (this.isWanted && this.below.staysOpen());
  }

  /** What is due: the layer above goes, or this one, or the next one comes; after the last, a sheet. */
  private step() {
    if (this.state.stage !== 'there') return;
    if (this.above) this.above.step();
    else if (!this.staysOpen()) this.go(longestFade);
    else if (this.waiting.length) this.waiting.shift()!.come();
    else this.sheets.forEach(open => this.sheets.delete(open) && open());
  }

  private come() {
    this.below!.above = this;
    this.enter('coming');
    this.awaitShow();
  }

  /** One that is closed before it has appeared stays until then: iOS would drop its dismissal. */
  private awaitShow() {
    if (this.isWanted) this.after(longestWait, () => this.go(fadeTime));
    else this.after(longestFade, this.end);
  }

  private go(limit: number) {
    if (this.isWanted) this.below!.waiting.unshift(this); // it was refused, or goes before the one below it: it comes again
    this.enter('going');
    this.after(limit, this.end);
  }

  private end = () => {
    clearTimeout(this.timer);
    this.enter('away');
    this.below!.above = undefined;
    this.below!.step();
  };

  private enter(stage: 'away' | 'coming' | 'there' | 'going') {
    const liesOverAnother = !!this.below!.below;
    unsettledLayers.mark(this, stage === 'coming' || (stage !== 'away' && liesOverAnother));
    this.set({ stage });
  }

  private leaveLine() {
    this.below!.waiting = this.below!.waiting.filter(turn => turn !== this);
  }

  private after(time: number, act: () => void) {
    clearTimeout(this.timer);
    this.timer = setTimeout(act, time);
  }
}
