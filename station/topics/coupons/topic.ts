import type { Topic } from '@/station/plumbing/topic';

/** A station's coupon activities, and the claims of its customers. */
export const coupons: Topic = {
  console: { title: '优惠券' },
};
