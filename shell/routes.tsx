import { lazy, type ComponentType } from 'react';
import { View } from 'react-native';
import type { RouteParams, RouteTable } from '@/app/navigation/routes';
import type { PageLoader, RouteName } from '@/app/navigation/targets';
import { pages } from './pages';
import { routeDescriptions } from './routeDescriptions';

/** Pages that a swipe from the edge doesn't close. */
const withoutSwipeBack = new Set<RouteName>([
  'ArriveStationPage',
  'HoldupGoodsPage',
  'PhotographOutGoodsSettingPage',
  'CooperateExpressBrandPage',
  'OrderPrintPreviewPage',
]);

const names = Object.keys(routeDescriptions) as RouteName[];

export const businessRoutes: RouteTable = Object.fromEntries(
  names.map(name => {
    // Its params were checked where it is opened.
    const load = pages[name] as PageLoader as () => Promise<{ default: ComponentType<RouteParams> }>;
    const navigationOptions = withoutSwipeBack.has(name) ? { gesturesEnabled: false } : undefined;
    return [name, { desc: routeDescriptions[name], screen: lazy(load), navigationOptions }];
  }),
);

/** An empty page that stands ahead of the table. */
function Preloading({ isLoading = true }: { isLoading?: boolean }) {
  return isLoading ? <View style={{ flex: 1, overflow: 'hidden' }} /> : null;
}

export const routes: RouteTable = { Preloading, ...businessRoutes };
