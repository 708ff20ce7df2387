import { useEffect, useEffectEvent } from 'react';

/** Runs once, so long after `cause` has come or changed. The wait ends when the cause is falsy or the component gone. */
export function useTimeout(run: () => unknown, milliseconds: number, cause: unknown) {
  const runLatest = useEffectEvent(run);
  useEffect(() => {
    if (!cause) return;
    const timer = setTimeout(() => runLatest(), milliseconds);
    return () => clearTimeout(timer);
  }, [cause, milliseconds]);
}

/** The same, so long after mounting. */
export function useAfterMount(run: () => unknown, milliseconds: number) {
  useTimeout(run, milliseconds, true);
}
