import dayjs from 'dayjs';
import type { Database } from './database';
import { inStockSql } from './parcels';

/** What came, what left and what was set aside today, and what lies in the station now. */
export function todayCounts(db: Database, stationId: number) {
  const midnight = dayjs().startOf('day').unix();
  return db.get<{ parcelInputNum: number; parcelOutputNum: number; parcelUnusualNum: number; parcelStockNum: number }>(
    `SELECT count(*) FILTER (WHERE arriveTimestamp >= ?) AS parcelInputNum, count(*) FILTER (WHERE outTimestamp >= ?) AS parcelOutputNum,
            count(*) FILTER (WHERE parcelStatus IN (3, 4) AND lastTimestamp >= ?) AS parcelUnusualNum, count(*) FILTER (WHERE ${inStockSql}) AS parcelStockNum
     FROM parcel WHERE stationId = ?`,
    midnight,
    midnight,
    midnight,
    stationId,
  )!;
}
