import { lazy, type ComponentType } from 'react';
import { View } from 'react-native';
import type { RouteParams, RouteTable } from '@/app/navigation/routes';
import type { FeatureRoutes } from '@/app/navigation/targets';
import { pages } from './pages';
import { routeDescriptions } from './routeDescriptions';

/** Pages that a swipe from the edge doesn't close. */
const withoutSwipeBack = new Set([
  'ArriveStationPage',
  'HoldupGoodsPage',
  'PhotographOutGoodsSettingPage',
  'CooperateExpressBrandPage',
  'OrderPrintPreviewPage',
]);

const names = Object.keys(routeDescriptions) as (keyof typeof routeDescriptions)[];

export const businessRoutes: RouteTable = Object.fromEntries(
  names.map(name => {
    // Its params were checked where it is opened.
    const load = (pages as FeatureRoutes)[name] as (() => Promise<{ default: ComponentType<RouteParams> }>) | undefined;
    const navigationOptions = withoutSwipeBack.has(name) ? { gesturesEnabled: false } : undefined;
    return [name, { desc: routeDescriptions[name], screen: load && lazy(load), navigationOptions }];
  }),
);

/** An empty page that stands ahead of the table. */
function Preloading({ isLoading = true }: { isLoading?: boolean }) {
  return isLoading ? <View style={{ flex: 1, overflow: 'hidden' }} /> : null;
}

export const routes: RouteTable = { Preloading, ...businessRoutes };
