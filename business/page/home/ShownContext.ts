import { createContext, use } from 'react';
import type { RootState } from '@/app/store/slices';
import { useAppSelector } from '@/app/store/hooks';

/** Whether the home tab can be seen: it is chosen, and no page covers the home screen. */
export const ShownContext = createContext(true);

/** As `useAppSelector`, but changes wait until the home tab can be seen: what nobody sees isn't rendered. */
export function useShownSelector<Value>(select: (state: RootState) => Value) {
  const isShown = use(ShownContext);
  return useAppSelector(select, (drawn, next) => !isShown || Object.is(drawn, next));
}
