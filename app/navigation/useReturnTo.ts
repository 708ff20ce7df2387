import { use, useEffect, useState } from 'react';
import { useAppDispatch } from '../store/hooks';
import type { RootState } from '../store/slices';
import { PageContext } from './hooks';
import { findTopmost } from './routes';
import { stackActions } from './routesReducer';
import type { RouteName } from './targets';

/**
 * As `useClosePage`, but back to a page further down. Where that one isn't on the stack, the way ends under
 * `firstOfWay`, or else under the page that asks.
 */
export function useReturnTo(firstOfWay?: RouteName) {
  const { route, isTop } = use(PageContext);
  const [page, setPage] = useState<RouteName>();
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!page || !isTop || !route) return;
    dispatch(({ routes: { routes } }: RootState) => {
      const target = findTopmost(page, routes);
      const left = target ? routes[routes.indexOf(target) + 1] : firstOfWay && findTopmost(firstOfWay, routes);
      return { type: stackActions.back, key: (left ?? route).key };
    });
  }, [page, firstOfWay, isTop, route, dispatch]);
  return (name: RouteName) => setPage(name);
}
