/*
 * Derives each sign state from the parcel's place in a fixed order, so the same parcels get the
 * same states.
 */
import type { Seed } from '@/station/plumbing/scenarios';
import { dayOf, now, daysAgo } from '@/station/plumbing/time';
import { change, signOnly, waitingSql, type Parcel } from '@/station/topics/parcels/parcels';
import { signState } from './signStates';

/** A few of the last days' waiting parcels were signed for, with every outcome. */
export function addSignUploads({ db, stationId }: Seed) {
  const recent = db.all<Parcel>(
    `SELECT * FROM parcel WHERE stationId = ? AND ${waitingSql} AND arriveDay >= ? ORDER BY companyId DESC, id`,
    stationId,
    dayOf(daysAgo(2)),
  );
  recent.forEach((parcel, place) => {
    // Of each twelve, places 1, 2 and 3 become done, failed and under way; place 0 and places 4 to
    // 11 stay unsigned. Place 14 gives 2, failed.
    const signStatus = place % 12;
    if (signStatus === signState.none || signStatus > signState.underWay) return;
    // Signed ten minutes after arrival, or now if those have not passed yet.
    signOnly(db, parcel, { account: parcel.inAccount, at: Math.min(now(), parcel.arriveTimestamp + 600) });
    change(db, parcel, { signStatus });
  });
}
