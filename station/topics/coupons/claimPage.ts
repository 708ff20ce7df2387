/*
 * Shows one activity's offer and conditions, and lets a visitor claim its coupon with a mobile
 * number.
 */
import { mobileFormPage } from '@/station/plumbing/mobileForm';
import { findActivities, newCustomersOnly, offerOf } from './activities';
import { claim } from './claims';

/** Where the code on a poster leads. */
export const claimPage = mobileFormPage(({ db }, query) => {
  // A missing parameter becomes Number(null), which is 0, and text that is no number becomes NaN.
  const [activity] = findActivities(db, 'id = ?', Number(query.get('couponActivityId')));
  if (!activity) return undefined;
  return {
    title: `寄件${offerOf(activity)}`,
    lines: [
      `限用门店：${db.one('SELECT stationName FROM station WHERE id = ?', activity.stationId)}`,
      `限用人群：${activity.limitUserType === newCustomersOnly ? '新客户专享' : '不限'}`,
      `券有效期：${activity.couponBeginTime} 至 ${activity.couponEndTime}`,
    ],
    button: '立即领取',
    // claim throws a Refusal when the coupon can't be had, so the success text is reached only
    // after the insert.
    submit(mobile) {
      claim(db, activity, mobile);
      return '领取成功，寄件下单时自动抵扣';
    },
  };
});
