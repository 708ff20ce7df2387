/*
 * Names the server's coupon paths, types their requests and replies, and builds from them the send
 * actions that pages pass to ask. The path constants are also the keys of the operations
 * interface, so each action is checked against the types of its own path.
 */
import { createGateway } from '@/app/request/gateway';
import type { CouponActivity, CouponCounts, NewCouponActivity } from '@/business/domain/types/coupon';
import type { Id } from '@/business/domain/types/ids';

/** Coupon activities. The server spells its names so. */
export const queryConponActityListApi = 'station/coupon/queryConponActityList';
export const createConponActityApi = 'station/coupon/createConponActity';
export const getOptimalConponApi = 'station/coupon/getOptimalConpon';
export const queryConponActityDetailApi = 'station/coupon/queryConponActityDetail';
export const stopConponActityApi = 'station/coupon/stopConponActity';
export const queryConponActityCountApi = 'station/coupon/queryConponActityCount';

/**
 * A reply typed with undefined may come back empty, so callers have to provide for that, as
 * CouponPage does with its ?? defaults.
 */
interface ConponOperations {
  /** 1 not begun, 2 under way, 3 over. Fewer than ten in a reply are the last. */
  [queryConponActityListApi]: {
    request: { activityStatus: Id; pageIndex: Id };
    reply: { data?: CouponActivity[] } | undefined;
  };
  [createConponActityApi]: { request: NewCouponActivity; reply: unknown };
  [getOptimalConponApi]: { request: object; reply: unknown };
  /**
   * The id may be null because a listed activity can lack its couponActivityId, and CouponPage
   * then passes null.
   */
  [queryConponActityDetailApi]: { request: { activityId: Id | null }; reply: CouponActivity | undefined };
  [stopConponActityApi]: { request: { activityId: Id | null }; reply: unknown };
  [queryConponActityCountApi]: { request: object; reply: CouponCounts | undefined };
}

/** @public */
export const { tvSendAppApi, tvSendAppAction, createSendAction } =
  createGateway<ConponOperations>('tvSendAppApi/tvkfAppWeb');

/**
 * Only the path is given, and the request and reply types follow from it. A new action therefore
 * needs its path and its entry in ConponOperations first.
 */
export const queryActivitiesAction = createSendAction(queryConponActityListApi);
export const queryCountsAction = createSendAction(queryConponActityCountApi);
export const queryActivityAction = createSendAction(queryConponActityDetailApi);
export const createActivityAction = createSendAction(createConponActityApi);
export const stopActivityAction = createSendAction(stopConponActityApi);
