import { use, useEffect, useEffectEvent } from 'react';
import { onBack } from './backSwipe';
import { PageContext } from './hooks';

/** Hears the back key, and a swipe from the edge, while the page is the top of the stack. Unless `press` returns true, the page closes. */
export function usePageBackKey(press: () => boolean) {
  const { isTop } = use(PageContext);
  const hear = useEffectEvent(press);
  useEffect(() => (isTop ? onBack(() => hear()) : undefined), [isTop]);
}
