import dayjs from 'dayjs';
import type { Database } from '@/station/plumbing/database';
import { inStockSql, waitingSql } from '@/station/topics/parcels/parcels';
import { dayOf, now, daysAgo, today } from '@/station/plumbing/time';

/** The days that a parcel may wait before it counts as retained, until the station chooses others for its company. */
export const usualRetentionDay = '3';

/** What came, what left and what was set aside today, and what lies in the station now. */
export function todayCounts(db: Database, stationId: number) {
  const midnight = dayjs().startOf('day').unix();
  const count = (sql: string, ...values: (string | number)[]) =>
    db.one<number>(`SELECT count(*) FROM parcel WHERE stationId = ? AND ${sql}`, stationId, ...values)!;
  return {
    parcelInputNum: count('arriveDay >= ?', today()),
    parcelOutputNum: count('outTimestamp >= ?', midnight),
    parcelUnusualNum: count('parcelStatus IN (3, 4) AND lastTimestamp >= ?', midnight),
    parcelStockNum: count(inStockSql),
  };
}

/** Waits longer than the station's days for its company. Takes the time and the usual days. */
export const retainedSql = `${waitingSql} AND arriveTimestamp < ? - 86400 * CAST(ifnull(
  (SELECT value FROM setting WHERE setting.stationId = parcel.stationId AND name = 'retentionDay:' || companyId), ?) AS INTEGER)`;

/** The notices of the last three days' parcels by their state, as the lists behind the counts show them, and what needs a look. */
export function noticeCounts(db: Database, stationId: number) {
  const firstDay = dayOf(daysAgo(2));
  return db.get<Record<string, number>>(
    `SELECT count(*) FILTER (WHERE arriveDay >= ? AND noticeStatus = 6) AS parcelDelayNoticeCount,
            count(*) FILTER (WHERE arriveDay >= ? AND noticeStatus = 2) AS noticeSendingCount,
            count(*) FILTER (WHERE arriveDay >= ? AND noticeStatus = 5) AS noticeFailCount,
            count(*) FILTER (WHERE ${retainedSql}) AS parcelRetentionCount,
            count(*) FILTER (WHERE signStatus = 2) AS abnormalCount
     FROM parcel WHERE stationId = ? AND ${waitingSql}`,
    firstDay,
    firstDay,
    firstDay,
    now(),
    usualRetentionDay,
    stationId,
  )!;
}
