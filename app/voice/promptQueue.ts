import { onDeviceEvent } from '@/native/events';
import { speakPhrase } from './playSound';

interface PromptQueueOptions {
  /** Whether a phrase is spoken as often as it was said. Else it is spoken once for all that wait. */
  keepsRepeats?: (phrase: string) => boolean;
  speak?: (phrase: string) => Promise<boolean>;
}

/** In milliseconds. No phrase takes so long: an iPhone tells of no end when a call has broken it off. */
const longestPhrase = 5000;

/** One page's spoken prompts, one after the other. */
export class PromptQueue {
  private waiting: string[] = [];
  private isPlaying = false;
  private turn = 0;
  private startedAt = 0;

  constructor(private readonly options: PromptQueueOptions = {}) {}

  playVoiceUtil = (phrase: string) => {
    if (!this.isPlaying) return void this.play(phrase);
    if (this.options.keepsRepeats?.(phrase) || !this.waiting.includes(phrase)) this.waiting.push(phrase);
    if (performance.now() - this.startedAt > longestPhrase) this.playNext();
  };

  /** Goes on with each end of a sound until the returned function is called. What waited before is dropped. */
  listen = () => {
    this.waiting = [];
    this.isPlaying = false;
    return onDeviceEvent('FinishedPlaying', this.playNext);
  };

  /** The next phrase is spoken at once, over the one before. */
  interrupt = () => void (this.isPlaying = false);

  private playNext = () => {
    const next = this.waiting.shift();
    if (next === undefined) this.isPlaying = false;
    else void this.play(next.replace(' ', ''));
  };

  private async play(phrase: string) {
    this.isPlaying = true;
    this.startedAt = performance.now();
    const turn = ++this.turn;
    const { speak = speakPhrase } = this.options;
    // No end is told of a sound that never began.
    if (!(await speak(phrase)) && turn === this.turn) this.playNext();
  }
}
