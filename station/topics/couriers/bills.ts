import type { Database } from '@/station/plumbing/database';
import { dayOf, now, today } from '@/station/plumbing/time';

/** One bill for each courier and finished day, made from the parcels taken in: label letter D marks a large one. */
export function makeBills(db: Database, stationId: number) {
  db.run(
    `INSERT OR IGNORE INTO bill (accountId, stationId, expId, day, payTime, largeParcelInputNum, parcelInputNum, frozenAmount)
     SELECT arriveDay || printf('%05d', expId), stationId, expId, arriveDay, max(arriveTimestamp), large, count(*) - large,
            large * largeSinglePrice + (count(*) - large) * singlePrice
     FROM (SELECT arriveDay, parcel.expId, parcel.stationId, arriveTimestamp, largeSinglePrice, singlePrice,
                  sum(frameCode LIKE 'D%') OVER (PARTITION BY arriveDay, parcel.expId) AS large
           FROM parcel JOIN courier ON courier.expId = parcel.expId AND courier.stationId = parcel.stationId
           WHERE parcel.stationId = ? AND arriveDay < ? AND arriveDay > (SELECT ifnull(max(day), '0') FROM bill WHERE stationId = ?))
     GROUP BY arriveDay, expId`,
    stationId,
    today(),
    stationId,
  );
}

/** Leaves a courier with bills of this many of the last days to settle, and with no others. */
export function setOpenBills(db: Database, stationId: number, expId: number, count: number) {
  db.run('UPDATE bill SET status = 3 WHERE stationId = ? AND expId = ? AND status = 2', stationId, expId);
  for (let daysAgo = 1; daysAgo <= count; daysAgo++) {
    const at = now() - daysAgo * 86400;
    db.run(
      `INSERT INTO bill (accountId, stationId, expId, day, payTime, largeParcelInputNum, parcelInputNum, frozenAmount) VALUES (? || printf('%05d', ?), ?, ?, ?, ?, 0, 12, 480)
       ON CONFLICT (stationId, expId, day) DO UPDATE SET status = 2`,
      dayOf(at),
      expId,
      stationId,
      expId,
      dayOf(at),
      at,
    );
  }
}
