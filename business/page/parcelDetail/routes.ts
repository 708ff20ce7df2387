import type { FeatureRoutes } from '@/app/navigation/targets';

export const parcelDetail = {
  Edit: () => import('./EditPage'),
  ExpModifyMemberPage: () => import('./ExpModifyMemberPage'),
  ParcelDetailPage: () => import('./ParcelDetailPage'),
  TakeGoodsTypePage: () => import('./TakeGoodsTypePage'),
} satisfies FeatureRoutes;
