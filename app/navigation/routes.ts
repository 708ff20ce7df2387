import type { ComponentType, FunctionComponent } from 'react';

/** One page on the stack. */
export interface Route {
  /** Unique per page instance. */
  key: string;
  routeName: string;
  params?: RouteParams;
}

export type RouteParams = Record<string, unknown>;

export interface RoutesState {
  index: number;
  /** From bottom to top; pages below the top stay mounted. */
  routes: Route[];
}

export interface RouteEntry {
  screen: ComponentType<RouteParams>;
  /** Label of the record made when the page is first seen. */
  desc?: string;
  navigationOptions?: NavigationOptions;
}

export interface NavigationOptions {
  /** False: a swipe from the edge doesn't close the page. */
  gesturesEnabled: boolean;
}

/** A page without a description may stand alone. */
export type RouteTable = Record<string, RouteEntry | FunctionComponent>;

let registered: RouteTable | undefined;
let describe: ((routeName: string) => string) | undefined;

/** Tells the description of each route, and the empty text for any other name. */
export function initRouteDescInfo(table: RouteTable) {
  const descriptions = new Map(Object.entries(table).map(([name, entry]) => [name, 'desc' in entry ? entry.desc : '']));
  return (routeName: string) => descriptions.get(routeName) ?? '';
}

/** The one table of pages, set before the first page renders. */
export const routeRegistry = {
  setRoutes(table: RouteTable) {
    registered = table;
    describe = undefined;
  },
  getRoutes: () => registered,
  getRouteDesc: (routeName: string, otherwise: RouteTable = {}) =>
    (describe ??= initRouteDescInfo(registered ?? otherwise))(routeName),
};

export const { getRouteDesc } = routeRegistry;

export const getTopRoute = (routes: Route[]) => routes.at(-1);
export const isTopRoute = (name: string, routes: Route[]) => getTopRoute(routes)?.routeName === name;
/** @public */
export const isBottomRoute = (name: string, routes?: Route[]) => routes?.[0]?.routeName === name;
/** @public */
export const isBackRoute = (name: string, routes: Route[]) => routes.at(-2)?.routeName === name;
/** @public */
export const hasRoute = (name: string, routes: Route[]) => routes.some(route => route.routeName === name);
/** @public */
export const findRouteIndex = (name: string, routes?: Route[]) =>
  routes?.findIndex(route => route.routeName === name) ?? -1;
/** The instance nearest to the top. */
export const findTopmost = (name: string, routes: Route[]) => routes.findLast(route => route.routeName === name);
