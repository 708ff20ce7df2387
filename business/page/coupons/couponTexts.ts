/*
 * Turns a coupon's codes, amounts and dates into the texts shown for it. hasThreshold decides both
 * the type's label and the wording of the offer, so the two agree.
 */
import dayjs from 'dayjs';
import type { CouponActivity } from '@/business/domain/types/coupon';

export type CodeTable = Record<number, string>;

export const couponType: CodeTable = { 1: '满减券', 2: '立减券' };
export const limitUserType: CodeTable = { 1: '不限', 2: '新客户专享', 3: '老用户' };
export const getWay: CodeTable = { 1: '不限', 2: '支付成功后发放', 3: '关注店铺后领取' };

/**
 * Only type 1 has a threshold. A missing or unknown type counts as having none, and typeLabel
 * names it like type 2.
 */
export const hasThreshold = (coupon: Pick<CouponActivity, 'couponType'>) => coupon.couponType === 1;

export const typeLabel = (coupon: Pick<CouponActivity, 'couponType'>) => couponType[hasThreshold(coupon) ? 1 : 2];

/**
 * A limit of 20 and a reduction of 5 read 满20元减5元 with a threshold and 立减5元 without.
 */
export function offerText(activity: CouponActivity) {
  const reduction = `减${activity.conponMoney ?? ''}元`;
  return hasThreshold(activity) ? `满${activity.limitMoney ?? ''}元${reduction}` : `立${reduction}`;
}

/** Of date texts, or of times in milliseconds. */
export const rangeText = (...days: (string | number | undefined)[]) =>
  days
    .filter(Boolean)
    .map(day => dayjs(day).format('YYYY/MM/DD'))
    .join('-');

export const validityText = (activity: CouponActivity) => rangeText(activity.couponBeginTime, activity.couponEndTime);
