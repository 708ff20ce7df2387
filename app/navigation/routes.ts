import type { ComponentType } from 'react';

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
  /** Absent while the page isn't built yet: opening it leaves the stack as it is. */
  screen?: ComponentType<RouteParams>;
  /** Label of the record made when the page is first seen. */
  desc: string;
  navigationOptions?: { gesturesEnabled: boolean };
}

export type RouteTable = Record<string, RouteEntry>;

let registered: RouteTable = {};

/** The one table of pages, set before the first page is drawn. */
export const routeRegistry = {
  setRoutes: (table: RouteTable) => void (registered = table),
  getRoutes: () => registered,
  getRouteDesc: (routeName: string) => registered[routeName]?.desc ?? '',
};

export const { getRouteDesc } = routeRegistry;

export const getTopRoute = (routes: Route[]) => routes.at(-1);
export const isTopRoute = (name: string, routes: Route[]) => getTopRoute(routes)?.routeName === name;
export const isBottomRoute = (name: string, routes?: Route[]) => routes?.[0]?.routeName === name;
export const isBackRoute = (name: string, routes: Route[]) => routes.at(-2)?.routeName === name;
export const hasRoute = (name: string, routes: Route[]) => routes.some(route => route.routeName === name);
export const findRouteIndex = (name: string, routes?: Route[]) => routes?.findIndex(route => route.routeName === name) ?? -1;
/** The instance nearest to the top. */
export const findTopmost = (name: string, routes: Route[]) => routes.findLast(route => route.routeName === name);
