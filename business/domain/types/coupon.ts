export type { CouponActivity, CouponCounts, NewCouponActivity } from '@/app/request/couponGateway';
