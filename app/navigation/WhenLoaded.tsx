import { Suspense, useEffect, useReducer, type ReactNode } from 'react';

/**
 * Shows what loads when it is first used. React holds back for 300 ms whatever it had to wait for; code that is part of
 * the bundle is there at once, so this draws again right away.
 */
export function WhenLoaded({ children }: { children: ReactNode }) {
  'use no memo'; // drawing again must not be skipped
  const [, drawAgain] = useReducer((count: number) => count + 1, 0);
  return <Suspense fallback={<Waiting onOver={drawAgain} />}>{children}</Suspense>;
}

function Waiting({ onOver }: { onOver: () => void }) {
  useEffect(() => {
    const timer = setTimeout(onOver, 0);
    return () => clearTimeout(timer);
  }, [onOver]);
  return null;
}
