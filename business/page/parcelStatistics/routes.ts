/*
 * Maps the names of the statistics pages to functions that import them, so each module is loaded
 * on demand. The keys are the names other pages pass to `pushTo`, as with `PicInfoPage`-style
 * targets, and have to match them.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const parcelStatistics = {
  GoodsStatisticsDetailPage: () => import('./GoodsStatisticsDetailPage'),
  GoodsStatisticsPage: () => import('./GoodsStatisticsPage'),
  PickUpStatisticsDetailPage: () => import('./PickUpStatisticsDetailPage'),
  PickupGoodsPage: () => import('./PickupGoodsPage'),
  PickupGoodsStatisticsPage: () => import('./PickupGoodsStatisticsPage'),
  SearchDeliveryPage: () => import('./SearchDeliveryPage'),
  SendExpressStatisticsPage: () => import('./SendExpressStatisticsPage'),
} satisfies FeatureRoutes;
