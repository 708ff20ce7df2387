import { clamp } from 'es-toolkit/math';
import { Toast } from '@/common/base/toast';

const readingTime = 3_300;
let lastReason = 0;
let waiting: ReturnType<typeof setTimeout> | undefined;

/** Why something didn't work. What still waits to be told of an earlier print is out of date by then. */
export function tellReason(text: unknown, show = Toast.showLongCenter) {
  if (typeof text !== 'string' || !text) return;
  lastReason = Date.now();
  clearTimeout(waiting);
  show(text);
}

/** Of any toast: an outcome without a reason comes after what was told just before it. */
const usualDelay = 100;

/** A toast takes the place of the one before, so this outcome waits until the last reason has been read. */
export function tellAfterReason(text: string) {
  clearTimeout(waiting);
  const timeToRead = lastReason + readingTime - Date.now();
  // Never longer than that, also when the phone's clock was set back.
  waiting = setTimeout(() => Toast.showShortCenter(text, 0), clamp(timeToRead, usualDelay, readingTime));
}

/** That something didn't work: after its reason, if one was told in the same moment. Else there is no more to read. */
export function tellFailure(text: string) {
  if (Date.now() - lastReason < usualDelay) tellAfterReason(text);
  else tellReason(text, Toast.showShortCenter);
}
