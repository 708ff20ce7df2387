import type { Database } from '@/station/plumbing/database';
import { isMobile } from '@/station/plumbing/mobile';
import { Refusal } from '@/station/plumbing/refusal';
import { activityStatus, dayFromNow, findActivities, getWay, newCustomersOnly, type Activity } from './activities';

interface Customer {
  mobile: string;
  /** The order for whose payment the coupon is given: only those before it count as earlier. */
  orderId?: number;
}

/** Why this customer gets no coupon of the activity; undefined when nothing speaks against it. */
function objection(db: Database, activity: Activity, { mobile, orderId = Number.MAX_SAFE_INTEGER }: Customer) {
  const held = db.all<{ orderId: number | null }>(
    'SELECT orderId FROM couponClaim WHERE activityId = ? AND mobile = ?',
    activity.id,
    mobile,
  );
  const hasOrdered = () =>
    db.one(
      'SELECT 1 FROM sendOrder WHERE stationId = ? AND substr(sendPhone, 1, 11) = ? AND orderState <> 3 AND id < ? LIMIT 1',
      activity.stationId,
      mobile,
      orderId,
    );
  if (!isMobile(mobile)) return '手机号格式不正确';
  if (activity.status === activityStatus.notStarted) return '活动还没有开始';
  if (activity.status === activityStatus.lapsed) return '活动已结束';
  if (activity.getCount >= activity.totalCount) return '优惠券已领完';
  if (held.some(claim => claim.orderId === null)) return '您已领取，使用后可再次领取';
  if (held.length && activity.getWay === getWay.onFollowing) return '每人限领一张';
  if (activity.limitUserType === newCustomersOnly && hasOrdered()) return '此券仅限新客户领取';
}

/** A customer asks for a coupon. */
export function claim(db: Database, activity: Activity, mobile: string) {
  if (activity.getWay === getWay.afterPayment) throw new Refusal('此券在寄件支付成功后发放');
  if (activity.getWay === getWay.onFollowing) throw new Refusal('此券在关注店铺后领取');
  const reason = objection(db, activity, { mobile });
  if (reason) throw new Refusal(reason);
  db.insert('couponClaim', { activityId: activity.id, mobile });
}

/** Gives a customer a coupon of each activity that hands them out in this way, and returns those activities. */
export function grantCoupons(db: Database, stationId: number, way: number, customer: Customer) {
  const granted = findActivities(db, 'stationId = ? AND getWay = ?', stationId, way).filter(
    activity => !objection(db, activity, customer),
  );
  for (const { id } of granted) db.insert('couponClaim', { activityId: id, mobile: customer.mobile });
  return granted;
}

/** Puts the sender's coupon that saves most on a new order, and returns the fen saved. One fen is always left to pay. */
export function redeemBestCoupon(
  db: Database,
  order: { id: number; stationId: number; mobile: string; money: number },
) {
  const best = db.get<{ id: number; saved: number }>(
    `SELECT couponClaim.id, min(conponMoney, ? - 1) AS saved FROM couponClaim JOIN couponActivity ON couponActivity.id = activityId
     WHERE stationId = ? AND mobile = ? AND orderId IS NULL AND ? BETWEEN couponBeginTime AND couponEndTime
       AND ifnull(limitMoney, 0) <= ? AND saved > 0
     ORDER BY saved DESC, conponMoney, couponEndTime LIMIT 1`,
    order.money,
    order.stationId,
    order.mobile,
    dayFromNow(),
    order.money,
  );
  if (best) db.update('couponClaim', best.id, { orderId: order.id });
  return best?.saved ?? 0;
}

export const giveBackCoupon = (db: Database, orderId: number) =>
  void db.run('UPDATE couponClaim SET orderId = NULL WHERE orderId = ?', orderId);
