import { useRef } from 'react';
import { taps } from '@/common/base/taps';
import { passOnFault } from './failures';

/**
 * One save at a time: a press while it runs does nothing. The overlay is no lock, since it doesn't always show.
 * A failed request ends the save quietly. A save that returns "done" stays locked, for a page that is about to close.
 */
export function useSubmit<Args extends unknown[]>(save: (...args: Args) => unknown) {
  const isLocked = useRef(false);
  return (...args: Args) => {
    if (isLocked.current) return;
    isLocked.current = true;
    taps.shieldLast(); // the reply can come between the two taps of a double tap
    void new Promise(resolve => resolve(save(...args))).then(
      outcome => (isLocked.current = outcome === 'done'),
      (failure: unknown) => {
        isLocked.current = false;
        passOnFault(failure);
      },
    );
  };
}
