import type { Platform } from '@/station/plumbing/platform';
import { dayOf, now } from '@/station/plumbing/time';
import { signOnly, waitingSql, type Parcel } from '@/station/topics/parcels/parcels';

/** Stations may leave it to the platform, company by company, for what lies there since yesterday or longer. */
export function signOvernight({ db }: Platform) {
  const due = db.all<Parcel>(
    `SELECT parcel.* FROM setting CROSS JOIN parcel ON parcel.stationId = setting.stationId AND name = 'openAutoSign:' || companyId
     WHERE value = '1' AND name LIKE 'openAutoSign:%' AND ${waitingSql} AND signStatus = 0 AND arriveDay < ?`,
    dayOf(now()),
  );
  for (const parcel of due) signOnly(db, parcel, { account: parcel.inAccount });
}
