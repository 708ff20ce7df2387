/*
 * Maps coupon page names to functions that import each page's module when called.
 */
import type { FeatureRoutes } from '@/app/navigation/targets';

export const coupons = {
  CouponCreatePage: () => import('./CouponCreatePage'),
  CouponDetailPage: () => import('./CouponDetailPage'),
  CouponPage: () => import('./CouponPage'),
} satisfies FeatureRoutes;
