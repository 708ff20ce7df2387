/*
 * Seeds one demo account with 17 activities and the claims that belong to them. The activities are
 * inserted first, since claims refer to their ids; then come unused claims by random numbers, and
 * last the claims for seeded orders that carry a reduction.
 */
import type { Seed } from '@/station/plumbing/scenarios';
import { mobileNumber } from '@/station/topics/contacts/people';
import { dayFromNow, getWay } from './activities';

type Offer = [conponMoney: number, limitMoney: number | null];

const offers: Offer[] = [
  [200, 1200],
  [100, null],
  [500, 3000],
  [300, 2000],
  [150, null],
  [800, 5000],
];

/** Activities in every state. Their coupons lie on the seeded orders, or are held by people who haven't sent anything yet. */
export function addActivities({ db, account, stationId, size, random }: Seed) {
  if (!size || account.userName !== 'station1') return;
  // Gives -12 to -1. With 20 days added these still run, whereas the three earlier ones, the
  // latest ending ten days ago, have lapsed.
  const running = Array.from({ length: 12 }, (_, index) => index - 12);
  // The days on which they begin; each lasts three weeks.
  [-60, -45, -30, ...running, 3, 10].forEach((begin, index) => {
    // The six offers repeat in turn, so index 6 gets the first one again.
    const [conponMoney, limitMoney] = offers[index % offers.length]!;
    const activityId = db.insert('couponActivity', {
      stationId,
      conponMoney,
      limitMoney,
      limitUserType: index % 5 === 2 ? 2 : 1,
      getWay: { 1: getWay.afterPayment, 12: getWay.onFollowing, 15: getWay.afterPayment }[index] ?? getWay.claimed,
      totalCount: random.pick([50, 100, 200]),
      activityBeginTime: dayFromNow(begin),
      activityEndTime: dayFromNow(begin + 20),
      couponBeginTime: dayFromNow(begin),
      couponEndTime: dayFromNow(begin + 27),
    });
    // Activities yet to begin get no claims. The others get at most 30, below the smallest
    // totalCount of 50.
    for (let left = begin > 0 ? 0 : random.between(3, 30); left > 0; left--)
      db.insert('couponClaim', { activityId, mobile: mobileNumber(random) });
  });
  // Each such order is given to the oldest activity with exactly its reduction, so 200 goes to the
  // first. An amount missing from offers would yield a null activityId, which the table refuses.
  db.run(
    `INSERT INTO couponClaim (activityId, mobile, orderId)
     SELECT (SELECT min(id) FROM couponActivity WHERE stationId = ?1 AND conponMoney = couponMoney), sendPhone, id
     FROM sendOrder WHERE stationId = ?1 AND couponMoney > 0 AND orderState <> 3`,
    stationId,
  );
}
