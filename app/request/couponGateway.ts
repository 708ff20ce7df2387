import { createGateway } from './gateway';

/** Coupon activities. The server spells its names so. */
export const queryConponActityListApi = 'station/coupon/queryConponActityList';
export const createConponActityApi = 'station/coupon/createConponActity';
export const getOptimalConponApi = 'station/coupon/getOptimalConpon';
export const queryConponActityDetailApi = 'station/coupon/queryConponActityDetail';
export const stopConponActityApi = 'station/coupon/stopConponActity';
export const queryConponActityCountApi = 'station/coupon/queryConponActityCount';

type Id = string | number;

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

interface ConponOperations {
  /** 1 not begun, 2 under way, 3 over. Fewer than ten in a reply are the last. */
  [queryConponActityListApi]: {
    request: { activityStatus: Id; pageIndex: Id };
    reply: { data?: CouponActivity[] } | undefined;
  };
  [createConponActityApi]: { request: NewCouponActivity; reply: unknown };
  [getOptimalConponApi]: { request: object; reply: unknown };
  [queryConponActityDetailApi]: { request: { activityId: Id | null }; reply: CouponActivity | undefined };
  [stopConponActityApi]: { request: { activityId: Id | null }; reply: unknown };
  [queryConponActityCountApi]: { request: object; reply: CouponCounts | undefined };
}

/** @public */
export const { tvSendAppApi, tvSendAppAction, createSendAction } =
  createGateway<ConponOperations>('tvSendAppApi/tvkfAppWeb');
