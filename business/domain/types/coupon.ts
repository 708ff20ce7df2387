import type { Id } from './ids';

/** Days are "2026-12-26", amounts are in yuan. */
export interface NewCouponActivity {
  /** First and last day on which customers can claim. */
  activityBeginTime: string;
  activityEndTime: string;
  /** First and last day on which a coupon can be used. */
  couponBeginTime: string;
  couponEndTime: string;
  conponMoney: number;
  /** The order amount from which it applies; null where it applies to every order. */
  limitMoney: number | null;
  couponType: number;
  getWay: number;
  limitUserType: number;
  totalCount: number;
}

export interface CouponActivity extends Partial<NewCouponActivity> {
  /** The id, in list rows. */
  couponActivityId?: Id;
  /** The id, in the detail. */
  id?: Id;
  getCount?: number;
  useCount?: number;
}

/** Absent counts are 0. */
export type CouponCounts = Partial<Record<'noStartCount' | 'startingCount' | 'lapsedCount', number>>;
