/*
 * Maps the page's name to a dynamic import, so its module is loaded only when the function is
 * called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const pickUp = {
  HomePickupGoodsPage: () => import('./HomePickupGoodsPage'),
} satisfies FeatureRoutes;
