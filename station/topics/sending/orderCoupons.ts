import type { Database } from '@/station/plumbing/database';
import { Refusal } from '@/station/plumbing/refusal';
import { activityStatus, findActivities, getWay, newCustomersOnly } from '@/station/topics/coupons/activities';
import { claim, redeemBestCoupon } from '@/station/topics/coupons/claims';
import { change, type Order } from './orders';
import { firstNumber } from './values';

export const takeOff = (db: Database, order: Order, couponMoney: number) =>
  change(db, order, { couponMoney, money: order.money - couponMoney });

/** A new order takes the sender's coupon that saves most, if there is one. */
export const withBestCoupon = (db: Database, order: Order) =>
  takeOff(db, order, redeemBestCoupon(db, { ...order, mobile: firstNumber(order.sendPhone) }));

/** For the console: a sender who holds no fitting coupon claims one first. */
export function withClaimedCoupon(db: Database, order: Order) {
  if (withBestCoupon(db, order).couponMoney) return;
  const [activity] = findActivities(
    db,
    'stationId = ? AND status = ? AND getWay = ? AND limitUserType <> ? AND ifnull(limitMoney, 0) <= ? AND getCount < totalCount',
    order.stationId,
    activityStatus.running,
    getWay.claimed,
    newCustomersOnly,
    order.money,
  );
  if (!activity) throw new Refusal('门店没有可领取的优惠券');
  claim(db, activity, firstNumber(order.sendPhone));
  withBestCoupon(db, order);
}
