/*
 * Maps page names to functions that import the page's module when called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const arrived = {
  ArriveStationPage: () => import('./ArriveStationPage'),
  HomeNoticeListPage: () => import('./HomeNoticeListPage'),
  MultiPackagePage: () => import('./MultiPackagePage'),
} satisfies FeatureRoutes;
