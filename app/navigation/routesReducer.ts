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
const makeRoute = (routeName: string, params?: RouteParams): Route => ({ key: `page-${++pagesMade}`, routeName, params });

const stackOf = (routes: Route[]): RoutesState => ({ index: routes.length - 1, routes });

let startState = stackOf([makeRoute('LoginPage')]);

/** Chooses the page that the stack starts with; called before the store is made. */
export function initRouteState({ page }: { page?: string }) {
  if (page) startState = stackOf([makeRoute(page)]);
}

export const hasPage = (routeName?: string) => Boolean(routeName && routeRegistry.getRoutes()[routeName]?.screen);

/** Gives nothing when the action doesn't concern the stack or can't be followed. */
function nextStack({ routes }: RoutesState, action: StackAction): Route[] | undefined {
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
}

const withParams = (routes: Route[], position: number, params?: RouteParams) =>
  params ? routes.map((route, index) => (index === position ? { ...route, params: { ...route.params, ...params } } : route)) : routes;

export function routesReducer(state: RoutesState = startState, action: StackAction): RoutesState {
  if (action.replace === 'ReplaceCurrentScreen') {
    const shortened = stackOf(state.routes.slice(0, -1));
    return follow(shortened, action) ?? shortened;
  }
  return follow(state, action) ?? state;
}

function follow(state: RoutesState, action: StackAction): RoutesState | undefined {
  // A page opened with this flag takes the place of the page that it was opened from; the flag itself never reaches it.
  const { replaceRoute, ...params } = action.params ?? {};
  const replacesOpener = action.type === stackActions.navigate && Boolean(replaceRoute);
  const routes = nextStack(state, replacesOpener ? { ...action, params } : action);
  if (!routes) return undefined;
  return stackOf(replacesOpener && routes.length > 1 ? routes.filter((_, index) => index !== routes.length - 2) : routes);
}
