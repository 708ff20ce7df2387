import { use, useEffect, useEffectEvent } from 'react';
import { onBackKey } from '@/native/backKey';
import { PageContext } from './hooks';

/** Hears the back key while the page is the top of the stack. Unless `press` returns true, the page closes. */
export function usePageBackKey(press: () => boolean) {
  const { isTop } = use(PageContext);
  const hear = useEffectEvent(press);
  useEffect(() => (isTop ? onBackKey(() => hear()) : undefined), [isTop]);
}
