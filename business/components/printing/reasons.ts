import { Toast } from '@/common/base/toast';

const readingTime = 3_300;
let lastReason = 0;

/** Why something didn't work. */
export function tellReason(text: unknown, show = Toast.showLongCenter) {
  if (typeof text !== 'string' || !text) return;
  lastReason = Date.now();
  show(text);
}

/** A toast takes the place of the one before, so this one waits until the last reason has been read. */
export const tellAfterReason = (text: string) =>
  Toast.showShortCenter(text, Math.max(0, lastReason + readingTime - Date.now()));
