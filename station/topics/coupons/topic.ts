/*
 * Registers the coupon tables, gateway actions, claim page, seeds and console card, and ties
 * coupons to the shop: when a customer follows it, the reaction grants what is on offer for that
 * and reports it through the event.
 */
import type { Topic } from '@/station/plumbing/topic';
import { shopFollowed } from '@/station/topics/shop/events';
import { activityStatus, findActivities, getWay, offerOf } from './activities';
import { claimPage } from './claimPage';
import { grantCoupons } from './claims';
import { couponActions } from './couponActions';
import { addActivities } from './seeds';
import { tables } from './tables';

/** A station's coupon activities, and the claims of its customers. */
export const coupons: Topic = {
  tables,
  gatewayActions: { 'tvSendAppApi/tvkfAppWeb': [couponActions] },
  routes: { '/coupon': claimPage },
  seeds: { station: addActivities },
  reactions: [
    shopFollowed.on(({ db }, { stationId, mobile, gifts }) => {
      // Customers who may not have an activity's coupon are passed over silently here;
      // grantCoupons returns what was really given.
      const granted = grantCoupons(db, stationId, getWay.onFollowing, { mobile });
      // The array came with the event, so appending to it is how the gifts get back to the code
      // that raised it.
      gifts.push(...granted.map(activity => `${offerOf(activity)}寄件券`));
    }),
  ],
  console: {
    title: '优惠券',
    cards: [
      {
        title: '领取优惠券',
        // Covers all stations, but just the activities that claim accepts by their status and
        // getWay, since each row links to the claim page.
        rows: ({ db }) =>
          findActivities(db, 'status = ? AND getWay = ?', activityStatus.running, getWay.claimed).map(activity => ({
            left: db.one<string>('SELECT stationName FROM station WHERE id = ?', activity.stationId),
            right: `已领 ${activity.getCount}/${activity.totalCount}，已用 ${activity.useCount}`,
            text: offerOf(activity),
            link: `/coupon?couponActivityId=${activity.id}`,
          })),
      },
    ],
  },
};
