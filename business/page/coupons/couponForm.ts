/*
 * Holds the rules of the coupon form apart from its screen: first values, cleaning of typed
 * amounts, checks, and the step from form to request. The checks return an objection, or undefined
 * when nothing stands in the way. activityOf converts without checking, so formObjection has to
 * come before it.
 */
import { getDateSub, getNowFormatDate } from '@/app/format/dates';
import { isNumberStrToFix } from '@/app/format/validators';
import type { CouponActivity, NewCouponActivity } from '@/business/domain/types/coupon';
import type { DateRange } from '@/common/components/pickers/Days';
import { hasThreshold, offerText, rangeText, validityText } from './couponTexts';

/** Amounts and count as typed. */
export interface CouponForm {
  couponType: number;
  limitMoney: string;
  conponMoney: string;
  totalCount: string;
  activity: DateRange;
  coupon: DateRange;
  limitUserType: number;
  getWay: number;
}

/**
 * Today counts as the first day, hence 6 and not 7. Both ranges share one object, so a change has
 * to replace a range rather than write into it.
 */
export function firstForm(): CouponForm {
  const week = { startDate: getNowFormatDate(), endDate: getDateSub({ num: 6, format: 'YYYY-MM-DD' }) };
  return {
    couponType: 1,
    limitMoney: '',
    conponMoney: '',
    totalCount: '100',
    activity: week,
    coupon: week,
    limitUserType: 1,
    getWay: 1,
  };
}

/**
 * Keeps digits and one dot, with decimals cut off after two, not rounded. 'a..5元.' becomes '..5.',
 * then '5.' without its leading dots, and stays so: a trailing dot must survive, or no decimals
 * could be typed after it.
 */
export function cleanAmount(typed: string) {
  const [whole = '', ...decimals] = typed
    .replace(/[^\d.]/g, '')
    .replace(/^\.+/, '')
    .split('.');
  return decimals.length ? `${whole}.${decimals.join('').slice(0, 2)}` : whole;
}

/** Why the form can't take these days for one of its ranges. */
export function rangeObjection(form: CouponForm, which: 'activity' | 'coupon', days: DateRange) {
  const isActivity = which === 'activity';
  // The new days go into a copy, so the ends are compared as they would stand after the change.
  // Dates are compared as texts, which works as long as they are written like YYYY-MM-DD, with
  // padded months and days.
  const { activity, coupon }: CouponForm = { ...form, [which]: days };
  if (days.startDate < getNowFormatDate())
    return isActivity ? '活动开始日期不能小于今天~' : '优惠券开始日期不能小于今天~';
  if (activity.endDate > coupon.endDate)
    return isActivity ? '活动结束日期不能大于券结束日期~' : '券结束日期不能小于活动结束日期~';
}

/** Why the form can't be sent. */
export function formObjection(form: CouponForm) {
  // Without a threshold the limit box is left out, so whatever it still holds can't raise an
  // objection.
  const amounts = hasThreshold(form) ? [form.conponMoney, form.limitMoney] : [form.conponMoney];
  const reduction = Number(form.conponMoney);
  const count = Number(form.totalCount);
  if (amounts.includes('')) return '请输入优惠券价格';
  if (hasThreshold(form) && reduction > Number(form.limitMoney)) return '减金额不能大于满金额';
  // An empty count is caught here, as Number('') is 0.
  if (count < 1) return '发券数量必须大于0';
  if (count > 10_000) return '发券数量不能大于10000';
  // '5.' gets this far because Number reads it as 5. A limit of 0 needs no test of its own, since
  // a reduction above 0 has already been refused as larger than the limit.
  if (!amounts.every(amount => isNumberStrToFix(amount)) || reduction <= 0)
    return '仅支持输入大于0的数字，支持两位小数';
}

/**
 * The ranges are taken out before the spread, as the request has four separate times instead.
 * Without a threshold the limit is null, because Number would turn an empty box into 0.
 */
export const activityOf = ({ activity, coupon, ...form }: CouponForm): NewCouponActivity => ({
  ...form,
  activityBeginTime: activity.startDate,
  activityEndTime: activity.endDate,
  couponBeginTime: coupon.startDate,
  couponEndTime: coupon.endDate,
  conponMoney: Number(form.conponMoney),
  limitMoney: hasThreshold(form) ? Number(form.limitMoney) : null,
  totalCount: Number(form.totalCount),
});

/**
 * Compares what the texts say, since days may be date texts on one side and milliseconds on the
 * other, and rangeText brings both to YYYY/MM/DD. Type and amounts enter through offerText.
 */
const essenceOf = (activity: CouponActivity) =>
  [
    offerText(activity),
    activity.totalCount,
    activity.limitUserType,
    activity.getWay,
    rangeText(activity.activityBeginTime, activity.activityEndTime),
    validityText(activity),
  ].join();

/** Whether a listed activity is just like the one that was sent. */
export const isSameActivity = (sent: NewCouponActivity, listed: CouponActivity) =>
  essenceOf(sent) === essenceOf(listed);
