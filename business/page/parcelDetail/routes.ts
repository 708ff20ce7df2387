/*
 * Maps page names to functions that import the page's module, so a page is loaded only once its
 * function is called. `satisfies` checks the map and keeps its exact keys.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const parcelDetail = {
  ArriveStationDetailPage: () => import('./ArriveStationDetailPage'),
  Edit: () => import('./EditPage'),
  ExpModifyMemberPage: () => import('./ExpModifyMemberPage'),
  NoticeDetailPage: () => import('./NoticeDetailPage'),
  ParcelDetailPage: () => import('./ParcelDetailPage'),
  TakeGoodsTypePage: () => import('./TakeGoodsTypePage'),
} satisfies FeatureRoutes;
