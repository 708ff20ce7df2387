import { useState } from 'react';
import { normalPress } from '@/common/base/press';

/** Takes a press, and then none for `interval` milliseconds. */
export function useGate<Args extends unknown[]>(press: (...args: Args) => void, interval?: number) {
  const [pass] = useState(() => normalPress((run: () => void) => run(), interval));
  return (...args: Args) => void pass(() => press(...args));
}
