import { createContext, use, useEffect, useEffectEvent } from 'react';
import { useActions } from '../store/hooks';
import { pop, pushRoute, replaceRoute, reset, setParams } from './actions';
import type { Route } from './routes';

/** The page instance that a component belongs to, and whether it is the visible top of the stack. */
export const PageContext = createContext<{ route?: Route; isTop: boolean }>({ isTop: true });

interface FocusHooks {
  /** Each time the page becomes the top of the stack, its first showing included. */
  componentWillAppear?: () => void;
  /** Each time it stops being the top: covered by a new page, or removed. */
  componentWillDisappear?: () => void;
}

export function usePageFocus({ componentWillAppear, componentWillDisappear }: FocusHooks) {
  const { isTop } = use(PageContext);
  const appear = useEffectEvent(() => componentWillAppear?.());
  const disappear = useEffectEvent(() => componentWillDisappear?.());
  useEffect(() => {
    if (!isTop) return;
    appear();
    return () => disappear();
  }, [isTop]);
}

const navigationActions = {
  pushTo: pushRoute,
  popTo: pop,
  resetTo: reset,
  replaceRouteTo: replaceRoute,
  setRouteParams: setParams,
};

export const useNavigation = () => useActions(navigationActions);
