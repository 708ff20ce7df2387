/*
 * Maps five page names to functions that import a page's module when called, so this map loads
 * none itself.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const batches = {
  HoldUpSettingPage: () => import('./HoldUpSettingPage'),
  HoldupGoodsPage: () => import('./HoldupGoodsPage'),
  OutBoundHandle: () => import('./OutBoundHandle'),
  ProblemHandlePage: () => import('./ProblemHandlePage'),
  UnusualDeliveryPage: () => import('./UnusualDeliveryPage'),
} satisfies FeatureRoutes;
