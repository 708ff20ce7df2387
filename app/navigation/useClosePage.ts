import { use, useEffect, useState } from 'react';
import { useAppDispatch } from '../store/hooks';
import { PageContext } from './hooks';
import { stackActions } from './routesReducer';

/**
 * Closes the page that asks, some time after its work is done, and never another: one that the user has left by then
 * stays closed, a covered one closes when it is on top again.
 */
export function useClosePage() {
  const { route, isTop } = use(PageContext);
  const [isDone, setIsDone] = useState(false);
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (isDone && isTop && route) dispatch({ type: stackActions.back, key: route.key });
  }, [isDone, isTop, route, dispatch]);
  return () => setIsDone(true);
}
