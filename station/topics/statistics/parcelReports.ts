/*
 * Builds two HTML reports for one station straight from SQL: parcels by day and company, and
 * parcels received against orders sent. The Chinese aliases in the queries become the keys of the
 * rows that totals and table are given.
 */
import { byDay, monthAgo, table, totals, type Row, type SignedReport } from '@/station/plumbing/reports';
import { dayOf, now } from '@/station/plumbing/time';
import { companyName } from '@/station/topics/brands/catalogue';

/** Parcels by day and company; with a courier's id those that he brought. */
export const parcelReport: SignedReport = ({ db }, stationId, { searchParams }) => {
  const expId = Number(searchParams.get('expid') ?? 0);
  // The bound courier id is compared with 0 and with the column: 0 lets through every parcel of
  // the station, 17 only those whose expId is 17. These placeholders follow any in the select
  // list, so the sums bind the day first.
  const from = 'FROM parcel WHERE stationId = ? AND ? IN (0, expId)';
  const sums = db.get<Row>(
    `SELECT count(*) FILTER (WHERE arriveDay = ?) AS 今日入库, count(*) FILTER (WHERE parcelStatus IN (0, 2, 5)) AS 待出库,
            count(*) FILTER (WHERE parcelStatus IN (3, 4)) AS 问题件 ${from}`,
    dayOf(now()),
    stationId,
    expId,
  )!;
  const days = db.all<{ day: string } & Row>(
    `SELECT arriveDay AS day, count(*) AS 入库, sum(parcelStatus = 1) AS 已出库, sum(parcelStatus IN (3, 4, 6, 7)) AS 问题件 ${from}
     AND arriveDay >= ? GROUP BY day ORDER BY day DESC`,
    stationId,
    expId,
    monthAgo(),
  );
  const companies = db.all<{ companyId: number; 入库: number }>(
    `SELECT companyId, count(*) AS 入库 ${from} AND arriveDay >= ? GROUP BY companyId ORDER BY 入库 DESC`,
    stationId,
    expId,
    monthAgo(),
  );
  const named = companies.map(({ companyId, ...row }) => ({ 快递公司: companyName(companyId) || '其他', ...row }));
  return totals(sums) + table('近30天包裹（按入库日）', byDay(days)) + table('近30天快递公司', named);
};

/**
 * Each parcel adds 1 and 0, each order outside state 3 adds 0 and 1: three parcels and two orders
 * on one day sum to 3 and 2. Both halves must write the day alike, or one day would split into two
 * rows.
 */
export const receivedAndSentReport: SignedReport = ({ db }, stationId) => {
  const days = db.all<{ day: string } & Row>(
    `SELECT day, sum(received) AS 收件, sum(sent) AS 寄件 FROM (
       SELECT arriveDay AS day, 1 AS received, 0 AS sent FROM parcel WHERE stationId = ?
       UNION ALL SELECT strftime('%Y%m%d', time, 'unixepoch', 'localtime'), 0, 1 FROM sendOrder WHERE stationId = ? AND orderState <> 3
     ) WHERE day >= ? GROUP BY day ORDER BY day DESC`,
    stationId,
    stationId,
    monthAgo(),
  );
  return table('近30天收发统计', byDay(days));
};
