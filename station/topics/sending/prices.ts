/*
 * Builds a report page with the number of orders, the lowest and the average freight for each
 * courier company. The station comes from the address, the figures from one grouped query over
 * sendOrder, and layout wraps the resulting table.
 */
import { companyName } from '@/station/topics/brands/catalogue';
import type { Platform } from '@/station/plumbing/platform';
import { now } from '@/station/plumbing/time';
import { editionOf, layout } from '@/station/plumbing/layout';
import { reportStyle, signedStation, table, unsigned } from '@/station/plumbing/reports';

/**
 * An average can be a fraction of a fen: 1033.33 becomes 10.33.
 */
const yuan = (fen: number) => (fen / 100).toFixed(2);

/** What customers paid the station for sending, by company. */
export function pricesPage(platform: Platform, address: URL) {
  const stationId = signedStation(platform, address);
  // The window is a rolling 30 days back from this second, not from midnight, and orders in state
  // 3 are left out. The busiest company comes first.
  const companies = platform.db.all<{ expressId: number; orders: number; lowest: number; average: number }>(
    `SELECT expressId, count(*) AS orders, min(money) AS lowest, avg(money) AS average FROM sendOrder
     WHERE stationId = ? AND orderState <> 3 AND time >= ? GROUP BY expressId ORDER BY orders DESC`,
    stationId,
    now() - 30 * 86400,
  );
  const rows = companies.map(({ expressId, orders, lowest, average }) => ({
    快递公司: companyName(expressId) || '其他',
    寄件: orders,
    最低: yuan(lowest),
    平均: yuan(average),
  }));
  // Without a station the notice replaces the table, whatever the query returned.
  const body = stationId ? table('近30天寄件价格（元）', rows) : unsigned;
  return layout('寄件价格', `<main>${body}</main>`, { colour: editionOf(address).colour, extraStyle: reportStyle });
}
