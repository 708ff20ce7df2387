import type { GestureResponderEvent } from 'react-native';
import { StateHolder } from './StateHolder';

interface Tap {
  left: number;
  top: number;
  time: number;
}

const doubleTapTime = 400;
/** What happens later than this after a tap wasn't set off by it. */
const effectTime = 1000;

class Taps extends StateHolder<{ shielded?: Tap }> {
  private last?: Tap;
  /** When the newest tap began. */
  startedAt = -Infinity;
  private timer?: ReturnType<typeof setTimeout>;

  /** For the outermost view of the app and of each dialog. */
  readonly watchProps = {
    onStartShouldSetResponderCapture: ({ nativeEvent }: GestureResponderEvent) => {
      this.startedAt = Date.now();
      this.last = { left: nativeEvent.pageX, top: nativeEvent.pageY, time: this.startedAt };
      return false;
    },
  };

  /** The last tap has done what must happen once: `TapShield` takes a second one on its spot. */
  shieldLast = () => {
    const { last } = this;
    this.last = undefined;
    if (!last || Date.now() - last.time > effectTime) return;
    clearTimeout(this.timer);
    this.set({ shielded: last });
    this.timer = setTimeout(() => this.set({ shielded: undefined }), doubleTapTime);
  };
}

export const taps = new Taps({});
