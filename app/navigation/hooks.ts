import { createContext, use, useEffect, useEffectEvent } from 'react';
import { bindActions, useActions, useAppDispatch, useAppStore, type ActionCreators } from '../store/hooks';
import { pop, pushRoute, replaceRoute, reset, setParams } from './actions';
import type { Route } from './routes';
import { whileOpen } from './whileOpen';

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

/** Tells, also after a wait, whether the page is still on the stack. */
export function useIsOpen() {
  const { route } = use(PageContext);
  const store = useAppStore();
  return () => !route || store.getState().routes.routes.some(({ key }) => key === route.key);
}

/** As `useActions`, for actions that open or close pages: for a page that was left they do so no longer. */
export function usePageActions<Creators extends ActionCreators>(creators: Creators) {
  const isOpen = useIsOpen();
  const dispatch = useAppDispatch();
  return bindActions(form => (isOpen() ? dispatch(whileOpen(isOpen, form)) : undefined), creators);
}

const ownMoves = { pushTo: pushRoute, popTo: pop, replaceRouteTo: replaceRoute, setRouteParams: setParams };

/** A page that was left opens, replaces and closes nothing; `resetTo` starts the app anew, whoever asks. */
export const useNavigation = () => ({ ...usePageActions(ownMoves), ...useActions({ resetTo: reset }) });
