import { Suspense, useEffect, useReducer, type ReactNode } from 'react';

/**
 * Shows what loads when it is first used. React holds back for 300 ms whatever it had to wait for; code that is part of
 * the bundle is there at once, so this renders again right away.
 */
export function WhenLoaded({ children }: { children: ReactNode }) {
  'use no memo'; // the second render must not be skipped
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  return <Suspense fallback={<Waiting onOver={rerender} />}>{children}</Suspense>;
}

function Waiting({ onOver }: { onOver: () => void }) {
  useEffect(() => {
    const timer = setTimeout(onOver, 0);
    return () => clearTimeout(timer);
  }, [onOver]);
  return null;
}
