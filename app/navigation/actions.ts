import { Keyboard } from 'react-native';
import { logForDeveloper } from '@/native/developerLog';
import { disableLoadingAction } from '../store/loading';
import type { RootState } from '../store/slices';
import { findTopmost, type RouteParams } from './routes';
import { hasPage, stackActions, type StackAction } from './routesReducer';
import type { RouteName, Target } from './targets';

export interface NavigationRequest {
  /** Route name of the target page. */
  page?: RouteName;
  /** The same; wins over `page`. */
  routeName?: RouteName;
  params?: RouteParams;
  /** One page instance on the stack. */
  key?: string;
  /** `pop` only: how many pages to remove from the top. */
  goBackCount?: number;
}

/** What opens a page. Its name may also be given as `routeName`, which wins. */
type OpenRequest = Target & Pick<NavigationRequest, 'routeName' | 'key'>;

const pushGuardTime = 2000;
const backGuardTime = 700;
let lastPush = Date.now();
let isBackGuarded = false;

export const takesBackStep = () => !isBackGuarded;

const complete = (request: NavigationRequest | OpenRequest) => ({
  ...(request as NavigationRequest),
  routeName: request.routeName || request.page || '',
});

/** An unknown name in a link leaves the stack as it is; whoever tries the app out should see why. */
function canOpen(routeName: string) {
  if (!hasPage(routeName)) logForDeveloper(`没有页面：${routeName}`);
  return hasPage(routeName);
}

export const navigate = (request: OpenRequest) => ({ type: stackActions.navigate, ...complete(request) });

/** `isAcceptDuplicate` pushes even when the double-tap guard would drop it. */
export const pushRoute =
  (request: OpenRequest & { isAcceptDuplicate?: boolean }) =>
  ({ routes }: RootState) => {
    const target = complete(request);
    const isDoubleTap = findTopmost(target.routeName, routes.routes) && Date.now() - lastPush <= pushGuardTime;
    if ((isDoubleTap && !request.isAcceptDuplicate) || !canOpen(target.routeName)) return [];
    lastPush = Date.now();
    return { type: stackActions.push, ...target };
  };

export const replaceRoute = (request: OpenRequest) => {
  const target = complete(request);
  return canOpen(target.routeName) ? { type: stackActions.replace, ...target } : [];
};

/** The stack becomes one page per navigate action, showing the one at `index`. */
export const reset = (request: { index: number; actions: StackAction[]; key?: string }) => ({
  type: stackActions.reset,
  ...request,
});
/** @public */
export const resetRoute = reset;

const setParamsOf = (key: string, params?: RouteParams) => ({ type: stackActions.setParams, key, params });

export const setParams = (request: NavigationRequest) =>
  request.key
    ? setParamsOf(request.key, request.params)
    : ({ routes }: RootState) => {
        const target = findTopmost(complete(request).routeName, routes.routes);
        return target ? setParamsOf(target.key, request.params) : [];
      };

/** The page above which everything goes, or undefined when there is nothing to go back from. */
function pageToLeave(request: NavigationRequest, { routes }: RootState['routes']) {
  const { key, goBackCount = 0 } = request;
  const { routeName } = complete(request);
  if (goBackCount > 0) return routes.length > goBackCount ? routes.at(-goBackCount) : undefined;
  if (!key && !routeName) return routes.at(-1);
  const target = key ? routes.find(route => route.key === key) : findTopmost(routeName, routes);
  return target && routes[routes.indexOf(target) + 1];
}

/** The back step without the overlay handling. */
export const originPop =
  (request: NavigationRequest = {}) =>
  () => {
    if (isBackGuarded) return [];
    isBackGuarded = true;
    setTimeout(() => (isBackGuarded = false), backGuardTime);
    Keyboard.dismiss();
    return ({ routes }: RootState) => {
      const left = pageToLeave(request, routes);
      if (!left) return [];
      const hasParams = Object.keys(request.params ?? {}).length > 0;
      return [hasParams && setParams(request), { type: stackActions.back, key: left.key }];
    };
  };

/** The stack changes only after the current handler has returned. */
export const pop = (request?: NavigationRequest) => disableLoadingAction(originPop(request));

/** Resets to what lies below the topmost instance of the page, with the given pages on top. */
export const resetRouteFor =
  (request: NavigationRequest & { actions: StackAction[] }) =>
  ({ routes: { routes } }: RootState) => {
    const target = findTopmost(complete(request).routeName, routes);
    const kept = target
      ? routes
          .slice(0, routes.indexOf(target))
          .map(({ routeName, params }) => ({ type: stackActions.navigate, routeName, params }))
      : [];
    const actions = [...kept, ...request.actions];
    return reset({ index: actions.length - 1, actions });
  };

export const popToRoute =
  (request?: NavigationRequest) =>
  ({ routes }: RootState) => {
    const left = pageToLeave({ page: request?.routeName || request?.page }, routes);
    return left ? { type: stackActions.back, key: left.key } : [];
  };

export const popToTopRoute =
  () =>
  ({ routes: { routes } }: RootState) =>
    routes[1] ? { type: stackActions.back, key: routes[1].key } : [];

/** A promise that settles like the given one, the given time later. */
export const delay =
  (ms: number) =>
  async <Value>(promise: PromiseLike<Value> | Value): Promise<Value> => {
    try {
      return await promise;
    } finally {
      await new Promise<void>(resolve => setTimeout(resolve, ms));
    }
  };

/** Fails when the given promise hasn't settled in time; the promise itself goes on. */
export const timeout =
  (ms: number) =>
  <Value>(promise: PromiseLike<Value>): Promise<Value> => {
    let timer: ReturnType<typeof setTimeout>;
    const tooLate = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error('请求超时，请稍后重试')), ms);
    });
    return Promise.race([promise, tooLate]).finally(() => clearTimeout(timer));
  };
