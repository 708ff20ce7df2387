/*
 * Lets a station create, list, inspect and stop its coupon activities. Requests carry amounts in
 * yuan while the table holds fen: readFen converts on the way in, inYuan on the way out.
 * Activities are looked up together with the caller's stationId, so one station can't reach
 * another's.
 */
import dayjs from 'dayjs';
import type { CouponActivity, CouponCounts } from '@/business/domain/types/coupon';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { activityStatus, dayFromNow, findActivities, type Activity } from './activities';

const pageSize = 10;

/**
 * Leaves out the station and status and repeats the id under the name clients use. The && keeps a
 * null limit null, where a bare division would turn it into 0.
 */
const inYuan = ({ stationId: _, status: _status, ...activity }: Activity): CouponActivity => ({
  ...activity,
  couponActivityId: activity.id,
  couponType: activity.limitMoney === null ? 2 : 1,
  conponMoney: activity.conponMoney / 100,
  limitMoney: activity.limitMoney && activity.limitMoney / 100,
});

/**
 * The status compared here is the alias computed in findActivities, not a column; SQLite lets
 * WHERE refer to it.
 */
const withStatus = ({ db, stationId }: Call, status: number) =>
  findActivities(db, 'stationId = ? AND status = ?', stationId, status);

/**
 * Another station's activity is refused in the same words as one that doesn't exist.
 */
function ownActivity(call: Call) {
  const [activity] = findActivities(call.db, 'stationId = ? AND id = ?', call.stationId, call.number('activityId'));
  if (!activity) throw new Refusal('优惠券活动不存在');
  return activity;
}

function readFen(call: Call, name: string) {
  const yuan = call.needed(name, '优惠券价格');
  // Rounding is needed because 2.3 * 100 gives 229.99999999999997 in floating point.
  const fen = Math.round(Number(yuan) * 100);
  // The pattern looks at the text, since 1.234 would otherwise quietly round to 123 fen. A plain 0
  // fits the pattern and is stopped by !fen.
  if (!/^\d+(\.\d\d?)?$/.test(yuan) || !fen || !Number.isSafeInteger(fen))
    throw new Refusal('仅支持输入大于0的数字，支持两位小数');
  return fen;
}

function readRange(call: Call, name: 'activity' | 'coupon', what: string) {
  const days = [call.text(`${name}BeginTime`), call.text(`${name}EndTime`)] as const;
  // Formatting back exposes days that don't exist: 2999-02-31 rolls over into March and no longer
  // equals its text. isValid is still needed for the text "Invalid Date", which formats to itself.
  if (days.some(day => dayjs(day).format('YYYY-MM-DD') !== day || !dayjs(day).isValid()))
    throw new Refusal(`${what}日期不正确`);
  if (days[0] < dayFromNow()) throw new Refusal(`${what}开始日期不能小于今天`);
  if (days[1] < days[0]) throw new Refusal(`${what}结束日期不能小于开始日期`);
  return days;
}

export const couponActions = {
  'station/coupon/queryConponActityList'(call: Call): { data: CouponActivity[] } {
    const { size, start } = call.page(pageSize, 'pageIndex');
    const activities = withStatus(call, Number(call.choice('activityStatus', '1', '2', '3')));
    return { data: activities.slice(start, start + size).map(inYuan) };
  },

  'station/coupon/queryConponActityCount': (call: Call): CouponCounts => ({
    noStartCount: withStatus(call, activityStatus.notStarted).length,
    startingCount: withStatus(call, activityStatus.running).length,
    lapsedCount: withStatus(call, activityStatus.lapsed).length,
  }),

  'station/coupon/queryConponActityDetail': (call: Call) => inYuan(ownActivity(call)),

  'station/coupon/createConponActity'(call: Call) {
    const conponMoney = readFen(call, 'conponMoney');
    const limitMoney = call.choice('couponType', '1', '2') === '1' ? readFen(call, 'limitMoney') : null;
    // Equal amounts pass, such as 10 off 10; redeemBestCoupon still leaves one fen to pay.
    if (limitMoney !== null && conponMoney > limitMoney) throw new Refusal('减金额不能大于满金额');
    const totalCount = call.number('totalCount');
    if (!Number.isInteger(totalCount) || totalCount < 1 || totalCount > 10_000)
      throw new Refusal('发券数量须在1到10000之间');
    const [activityBeginTime, activityEndTime] = readRange(call, 'activity', '活动');
    const [couponBeginTime, couponEndTime] = readRange(call, 'coupon', '优惠券');
    // So a coupon claimed on the activity's last day can still be used that day.
    if (couponEndTime < activityEndTime) throw new Refusal('券结束日期不能小于活动结束日期');
    call.db.insert('couponActivity', {
      stationId: call.stationId,
      conponMoney,
      limitMoney,
      limitUserType: Number(call.choice('limitUserType', '1', '2')),
      getWay: Number(call.choice('getWay', '1', '2', '3')),
      totalCount,
      activityBeginTime,
      activityEndTime,
      couponBeginTime,
      couponEndTime,
    });
  },

  'station/coupon/stopConponActity'(call: Call) {
    const { id, status } = ownActivity(call);
    if (status === activityStatus.lapsed) throw new Refusal('活动已失效');
    // Claimed coupons stay usable, because redeemBestCoupon looks at the coupon's own dates and
    // not at isStopped.
    call.db.update('couponActivity', id, { isStopped: 1 });
  },
};
