import { use, useEffect, useState } from 'react';
import { PageContext } from '@/app/navigation/hooks';

const countdown = 60;

/**
 * The wait between two SMS codes. It goes by the clock, so a page that was covered comes back to the true rest.
 * Returns the seconds left, 0 at rest.
 */
export function useSmsCountdown() {
  const [endsAt, setEndsAt] = useState(0);
  const [secondsLeft, setSecondsLeft] = useState(0);
  const { isTop } = use(PageContext);

  useEffect(() => {
    if (!isTop || !endsAt) return;
    const tick = () => {
      const left = Math.max(0, Math.ceil((endsAt - Date.now()) / 1000));
      setSecondsLeft(left);
      if (!left) setEndsAt(0);
    };
    tick();
    const interval = setInterval(tick, 1000);
    return () => clearInterval(interval);
  }, [isTop, endsAt]);

  return { secondsLeft, isCounting: endsAt > 0, startCountdown: () => setEndsAt(Date.now() + countdown * 1000) };
}
