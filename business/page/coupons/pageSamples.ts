/*
 * Supplies sample params for the coupon detail page and adds their type to Sampled.
 */
import type { PageSamples } from '@/phones/samples';

export const samples = {
  CouponDetailPage: () => ({ params: { activityId: 4 }, shows: '满 ￥20' }),
} satisfies PageSamples;

declare module '@/phones/samples' {
  interface Sampled {
    coupons: typeof samples;
  }
}
