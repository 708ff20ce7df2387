/*
 * Builds a queue history from parcels already fetched, so the parcels must be seeded before. What
 * one number fetched on one local day becomes one finished task.
 */
import dayjs from 'dayjs';
import type { Seed } from '@/station/plumbing/scenarios';
import { dayOf } from '@/station/plumbing/time';
import { parcelStatus } from '@/station/topics/parcels/parcels';

/** Of those who fetched their parcels on earlier days, the latest had queued for them. */
export function addFinishedTasks({ db, stationId, random }: Seed) {
  const visits = db.all<{ customerMobile: string; parcelIds: string; endTime: number }>(
    `SELECT recipientMobile AS customerMobile, group_concat(id ORDER BY id) AS parcelIds, max(outTimestamp) AS endTime FROM parcel
     WHERE stationId = ? AND parcelStatus = ? AND outTimestamp < ? AND recipientMobile NOT LIKE '%*%'
     GROUP BY recipientMobile, date(outTimestamp, 'unixepoch', 'localtime') ORDER BY endTime DESC LIMIT 14`,
    stationId,
    parcelStatus.pickup,
    dayjs().startOf('day').unix(),
  );
  const lastCodes = new Map<string, number>();
  // The query gives the latest visit first. Reversed, codes rise with time within each day: two
  // visits on one day and one on the next get 1, 2, 1.
  for (const visit of visits.reverse()) {
    const code = (lastCodes.get(dayOf(visit.endTime)) ?? 0) + 1;
    lastCodes.set(dayOf(visit.endTime), code);
    // Counting back from endTime keeps createTime before startTime and startTime before endTime.
    const startTime = visit.endTime - random.between(20, 150);
    db.insert('pickTask', { stationId, code, ...visit, startTime, createTime: startTime - random.between(5, 300) });
  }
}
