import { useEffect, useState } from 'react';

/** A tap's click follows its release at once, a swipe has none. */
const longestWait = 300;

let press: Promise<void> | undefined;

addEventListener(
  'pointerdown',
  () => {
    const listeners = new AbortController();
    const options = { capture: true, signal: listeners.signal };
    const begun = new Promise<void>(resolve => {
      for (const end of ['click', 'pointercancel']) addEventListener(end, () => setTimeout(resolve), options);
      addEventListener('pointerup', () => setTimeout(resolve, longestWait), options);
    }).then(() => {
      listeners.abort();
      if (press === begun) press = undefined;
    });
    press = begun;
  },
  true,
);

/**
 * A browser gives the release of a press to whatever lies on top by then, and the press would be lost. So a view that
 * rises meanwhile lets it through, as on phones.
 */
export function useTakesTouches() {
  const [takesTouches, setTakesTouches] = useState(() => !press);
  useEffect(() => void Promise.resolve(press).then(() => setTakesTouches(true)), []);
  return takesTouches;
}
