import type { AppAction } from '../store/reducerFactories';
import { routeRegistry, type Route, type RouteParams, type RoutesState } from './routes';

export interface StackAction extends AppAction {
  routeName?: string;
  params?: RouteParams;
  /** The page instance that the action is about. */
  key?: string;
}

export const stackActions = {
  navigate: 'Navigation/NAVIGATE',
  push: 'Navigation/PUSH',
  back: 'Navigation/BACK',
  replace: 'Navigation/REPLACE',
  reset: 'Navigation/RESET',
  setParams: 'Navigation/SET_PARAMS',
} as const;

let pagesMade = 0;
const makeRoute = (routeName: string, params?: RouteParams): Route => ({
  key: `page-${++pagesMade}`,
  routeName,
  params,
});

const stackOf = (routes: Route[]): RoutesState => ({ index: routes.length - 1, routes });

let startState = stackOf([makeRoute('LoginPage')]);

/** Chooses the page that the stack starts with; called before the store is made. */
export function initRouteState({ page }: { page?: string }) {
  if (page) startState = stackOf([makeRoute(page)]);
}

/** Names also come from links of the server, so "constructor" must not count as a page. */
export const hasPage = (routeName = '') => Object.hasOwn(routeRegistry.getRoutes() ?? {}, routeName);

/** Returns undefined when the action doesn't concern the stack or can't be followed. */
type Navigator = (routes: Route[], action: StackAction) => Route[] | undefined;

const navigator: Navigator = (routes, action) => {
  const { type, routeName = '', params, key } = action;
  const position = routes.findIndex(route => route.key === key);
  switch (type) {
    case stackActions.navigate: {
      const open = routes.findLastIndex(route => route.routeName === routeName);
      if (open >= 0) return withParams(routes.slice(0, open + 1), open, params);
      return hasPage(routeName) ? [...routes, makeRoute(routeName, params)] : undefined;
    }
    case stackActions.push:
      return hasPage(routeName) ? [...routes, makeRoute(routeName, params)] : undefined;
    case stackActions.back: {
      const length = key ? position : routes.length - 1;
      return length > 0 ? routes.slice(0, length) : undefined;
    }
    case stackActions.replace: {
      const replaced = key ? position : routes.length - 1;
      return replaced >= 0 && hasPage(routeName)
        ? routes.map((route, index) => (index === replaced ? makeRoute(routeName, params) : route))
        : undefined;
    }
    case stackActions.reset: {
      const actions = (action.actions ?? []) as StackAction[];
      if (!actions.length || !actions.every(page => hasPage(page.routeName))) return undefined;
      const shown = Math.min(Number(action.index ?? actions.length - 1), actions.length - 1);
      return actions.slice(0, shown + 1).map(page => makeRoute(page.routeName ?? '', page.params));
    }
    case stackActions.setParams:
      return position >= 0 ? withParams(routes, position, params) : undefined;
  }
};

const withParams = (routes: Route[], position: number, params?: RouteParams) =>
  params
    ? routes.map((route, index) => (index === position ? { ...route, params: { ...route.params, ...params } } : route))
    : routes;

/** A page opened with the flag `replaceRoute` takes the place of the one that it was opened from; the flag never reaches it. */
export const withReplaceRoute =
  (next: Navigator): Navigator =>
  (routes, action) => {
    const { replaceRoute, ...params } = action.params ?? {};
    if (action.type !== stackActions.navigate || !replaceRoute) return next(routes, action);
    const opened = next(routes, { ...action, params });
    return opened && opened.length > 1 ? opened.filter((_, index) => index !== opened.length - 2) : opened;
  };

const nextStack = withReplaceRoute(navigator);

export function routesReducer(state: RoutesState = startState, action: StackAction): RoutesState {
  const routes = action.replace === 'ReplaceCurrentScreen' ? state.routes.slice(0, -1) : state.routes;
  const next = nextStack(routes, action) ?? routes;
  return next === state.routes || !next.length ? state : stackOf(next);
}
