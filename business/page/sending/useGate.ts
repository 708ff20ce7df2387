import { useState } from 'react';
import { normalPress } from '@/common/base/press';

/** Takes a press, and then none for three seconds. */
export function useGate<Args extends unknown[]>(press: (...args: Args) => void) {
  const [pass] = useState(() => normalPress((run: () => void) => run(), 3000));
  return (...args: Args) => void pass(() => press(...args));
}
