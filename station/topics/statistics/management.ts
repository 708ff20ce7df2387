/*
 * Serves the management page in two steps. The page itself is a fixed frame whose script takes the
 * query behind the # and fetches the report with it. The report finds the station by the signed
 * address, runs the query of the chosen tab over the last 30 days and answers with links and a
 * table. A link changes only the hash, which makes the script fetch again.
 */
import type { Platform } from '@/station/plumbing/platform';
import { daysAgo } from '@/station/plumbing/time';
import { editionOf, escapeHtml, layout } from '@/station/plumbing/layout';
import { reportStyle, signedStation, table, unsigned, type Row } from '@/station/plumbing/reports';

const monthAgo = () => daysAgo(30);

/**
 * Each half has its own time limit: a parcel that came 40 days ago and left yesterday counts for
 * whoever handed it out, not for whoever took it in.
 */
const staff = ({ db }: Platform, stationId: number) =>
  db.all<Row>(
    `SELECT account AS 账号, sum(came) AS 入库, sum(handedOut) AS 出库 FROM (
       SELECT inAccount AS account, 1 AS came, 0 AS handedOut FROM parcel WHERE stationId = ? AND arriveTimestamp >= ?
       UNION ALL SELECT outAccount, 0, 1 FROM parcel WHERE stationId = ? AND outTimestamp >= ?
     ) GROUP BY account ORDER BY 入库 + 出库 DESC`,
    stationId,
    monthAgo(),
    stationId,
    monthAgo(),
  );

/**
 * IN gives 1 or 0, so sum counts the matches. The inner join leaves out parcels whose expId has no
 * courier in the station.
 */
const couriers = ({ db }: Platform, stationId: number) =>
  db.all<Row>(
    `SELECT expName AS 快递员, count(*) AS 送来, sum(parcelStatus IN (0, 2, 5)) AS 待出库, sum(parcelStatus IN (3, 4, 6, 7)) AS 问题件
     FROM parcel JOIN courier USING (stationId, expId) WHERE stationId = ? AND arriveTimestamp >= ? GROUP BY expId ORDER BY 送来 DESC`,
    stationId,
    monthAgo(),
  );

const tabs = { 1: { name: '员工业绩', rows: staff }, 2: { name: '快递员派件', rows: couriers } };

const style = `${reportStyle}
nav{display:flex;background:#fff;margin:-10px -10px 10px}
nav a{flex:1;padding:11px 0;text-align:center;color:#333;text-decoration:none}
nav a[aria-current]{font-weight:700;box-shadow:inset 0 -2px var(--theme)}`;

/** The page knows its station only from the part of its address that the browser keeps to itself. */
export const managementPage = layout(
  '经营管理',
  `<main></main><script>
async function show() {
  const reply = await fetch('/Management/report?' + (location.hash.split('?')[1] || ''));
  document.querySelector('main').innerHTML = await reply.text();
}
addEventListener('hashchange', show);
show();
</script>`,
  { extraStyle: style },
);

/** What the page shows for the station that signed its address. */
export function managementReport(platform: Platform, address: URL) {
  const stationId = signedStation(platform, address);
  if (!stationId) return unsigned;
  // Anything but 2, also a missing tab, shows the first one.
  const chosen = address.searchParams.get('tab') === '2' ? 2 : 1;
  const links = Object.entries(tabs).map(([tab, { name }]) => {
    // A copy with all parameters: the links need those that sign the address, or the next report
    // would be refused, and the address itself stays as it was.
    const query = new URLSearchParams(address.searchParams);
    query.set('tab', tab);
    return `<a href="#/?${escapeHtml(query.toString())}"${Number(tab) === chosen ? ' aria-current="page"' : ''}>${name}</a>`;
  });
  const { name, rows } = tabs[chosen];
  return `<style>:root{--theme:${editionOf(address).colour}}</style><nav>${links.join('')}</nav>${table(`近30天${name}`, rows(platform, stationId))}`;
}
