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
export interface ConponActity {
  activityBeginTime: string;
  activityEndTime: string;
  couponBeginTime: string;
  couponEndTime: string;
  conponMoney: number;
  limitMoney: number;
  couponType: Id;
  getWay: Id;
  limitUserType: Id;
  totalCount: Id;
}

interface ConponOperations {
  /** 1 not begun, 2 under way, 3 over. Fewer than ten in a reply are the last. */
  [queryConponActityListApi]: { request: { activityStatus: Id; pageIndex: Id }; reply: { data?: ConponActity[] } };
  [createConponActityApi]: { request: ConponActity; reply: unknown };
  [getOptimalConponApi]: { request: object; reply: unknown };
  [queryConponActityDetailApi]: { request: { activityId: Id }; reply: ConponActity };
  [stopConponActityApi]: { request: { activityId: Id }; reply: unknown };
  /** Absent counts are 0. */
  [queryConponActityCountApi]: { request: object; reply: { noStartCount?: Id; startingCount?: Id; lapsedCount?: Id } };
}

export const { tvSendAppApi, tvSendAppAction, createSendApi } =
  createGateway<ConponOperations>('tvSendAppApi/tvkfAppWeb');
