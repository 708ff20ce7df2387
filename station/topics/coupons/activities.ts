/*
 * Reads coupon activities and words their offers. An activity's status and its counts are not
 * stored but worked out on each read by findActivities, so they follow the current day and the
 * claims.
 */
import dayjs from 'dayjs';
import type { Database, Value } from '@/station/plumbing/database';

/**
 * These numbers are repeated in the CASE of findActivities, so both must change together.
 */
export const activityStatus = { notStarted: 1, running: 2, lapsed: 3 };
export const getWay = { claimed: 1, afterPayment: 2, onFollowing: 3 };
export const newCustomersOnly = 2;

/** Amounts in fen. */
export interface Activity {
  id: number;
  stationId: number;
  status: number;
  conponMoney: number;
  /**
   * Null means there is no minimum amount.
   */
  limitMoney: number | null;
  limitUserType: number;
  getWay: number;
  totalCount: number;
  getCount: number;
  /**
   * Counts claims that lie on an order, since count(orderId) passes over nulls.
   */
  useCount: number;
  activityBeginTime: string;
  activityEndTime: string;
  couponBeginTime: string;
  couponEndTime: string;
}

/**
 * This fixed-width form lets days be compared as plain text, in SQL as well as here.
 */
export const dayFromNow = (days = 0) => dayjs().add(days, 'day').format('YYYY-MM-DD');

/** Newest first. `where` comes from our own code, never from a request. */
export const findActivities = (db: Database, where: string, ...values: Value[]) =>
  db.all<Activity>(
    `SELECT *, CASE WHEN isStopped OR activityEndTime < ? THEN 3 WHEN activityBeginTime > ? THEN 1 ELSE 2 END AS status,
       (SELECT count(*) FROM couponClaim WHERE activityId = couponActivity.id) AS getCount,
       (SELECT count(orderId) FROM couponClaim WHERE activityId = couponActivity.id) AS useCount
     FROM couponActivity WHERE ${where} ORDER BY id DESC`,
    dayFromNow(),
    dayFromNow(),
    ...values,
  );

/**
 * A limit of 1200 and a reduction of 200 read 满12元减2元; a null limit with 100 reads 立减1元.
 */
export const offerOf = ({ limitMoney, conponMoney }: Activity) =>
  `${limitMoney === null ? '立' : `满${limitMoney / 100}元`}减${conponMoney / 100}元`;
