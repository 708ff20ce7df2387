import type { Database } from '@/station/plumbing/database';
import { now } from '@/station/plumbing/time';
import { waitingSql, type Parcel } from '@/station/topics/parcels/parcels';

/** The parcels that wait at the station count as so many hours further on, for their notices only. */
export const addPassedHours = (db: Database, stationId: number, hours: number) =>
  db.run(
    `INSERT INTO noticeClock (parcelId, passedHours) SELECT id, ? FROM parcel WHERE stationId = ? AND ${waitingSql}
     ON CONFLICT (parcelId) DO UPDATE SET passedHours = passedHours + excluded.passedHours`,
    hours,
    stationId,
  );

export function daysWaited(db: Database, { id, arriveTimestamp }: Parcel) {
  const passedHours = db.one<number>('SELECT passedHours FROM noticeClock WHERE parcelId = ?', id) ?? 0;
  return Math.floor((now() - arriveTimestamp + passedHours * 3600) / 86400);
}
