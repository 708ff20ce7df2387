/*
 * Renders the data tab as one HTML page: today's totals, links to pages of the app, a bar chart of
 * the last seven days and a table by company. The station comes from the signed address, and
 * without one the page ends early with a notice. Otherwise the counts are read afresh from the
 * database on each request and joined into a single main element. The script behind that element
 * fetches the same address again and swaps main for the new one, so whatever must change on a
 * refresh has to stand inside it.
 */
import { settings } from '@/settings';
import { companyName } from '@/station/topics/brands/catalogue';
import { todayCounts } from './dayCounts';
import type { Platform } from '@/station/plumbing/platform';
import { waitingSql } from '@/station/topics/parcels/parcels';
import { dayOf, daysAgo, timeText, today } from '@/station/plumbing/time';
import { editionOf, escapeHtml, layout } from '@/station/plumbing/layout';
import { reportStyle, shortDay, signedStation, table, totals, unsigned } from '@/station/plumbing/reports';

/**
 * A bar keeps a width of at least 2px, so a count of 0 still shows as a stub. The padding at the
 * right leaves space for the figure behind a bar of 100%, which flex:none keeps from shrinking.
 */
const style = `${reportStyle}
header{display:flex;justify-content:space-between;align-items:center;padding:0 10px 5px}
button{min-height:44px;border:0;background:none;font:inherit;color:#333}
.chart{display:grid;grid-template-columns:auto 1fr;gap:10px;align-items:center;font-variant-numeric:tabular-nums}
.bars{display:grid;gap:2px;padding-right:40px}
.bars span{display:flex;align-items:center;gap:5px;font-size:12px;line-height:14px}
.bars i{flex:none;height:10px;min-width:2px;border-radius:0 2px 2px 0;background:#c8c8c8}
.bars span:first-child i,.key:before{background:var(--theme)}
.chart-head{display:flex;justify-content:space-between;align-items:baseline;margin-bottom:10px}
.key:before,.key+.key:before{content:"";display:inline-block;width:8px;height:8px;margin:0 5px 0 10px;border-radius:2px}
.key+.key:before{background:#c8c8c8}
.links{padding:0 20px}
.links a{display:flex;justify-content:space-between;padding:13px 0;color:#333;text-decoration:none;border-bottom:1px solid #e6e6e6}
.links a:last-child{border:0}
.links a:after{content:"";width:8px;height:8px;margin:8px 3px 0;border:solid #404040;border-width:1.5px 1.5px 0 0;transform:rotate(45deg)}`;

interface Day {
  /**
   * Year, month and day as eight digits, the form that strftime gives in week; the counts are
   * looked up by this text.
   */
  day: string;
  came: number;
  left: number;
}

/** The last seven days from today backwards, those without a parcel too. */
function week({ db }: Platform, stationId: number): Day[] {
  // Index 0 is today and index 6 the oldest day. This list, not the query, decides which days
  // appear and in what order.
  const days = Array.from({ length: 7 }, (_, index) => dayOf(daysAgo(index)));
  // The column name becomes part of the SQL text, since a placeholder can stand only for a value;
  // the two literal types keep other text out. The query starts one step before the oldest listed
  // day, and a surplus day is dropped when the list is looked up.
  const count = (column: 'arriveTimestamp' | 'outTimestamp') =>
    Object.fromEntries(
      db
        .all<{ day: string; parcels: number }>(
          `SELECT strftime('%Y%m%d', ${column}, 'unixepoch', 'localtime') AS day, count(*) AS parcels FROM parcel WHERE stationId = ? AND ${column} >= ? GROUP BY day`,
          stationId,
          daysAgo(7),
        )
        .map(({ day, parcels }) => [day, parcels]),
    );
  // Arrivals and departures are counted apart, each by its own time: a parcel that came on Monday
  // and left on Wednesday counts once on both days.
  const [came, left] = [count('arriveTimestamp'), count('outTimestamp')];
  return days.map(day => ({ day, came: came[day] ?? 0, left: left[day] ?? 0 }));
}

function chart(days: Day[]) {
  // At least 1, because in a week without parcels 0 / 0 would give a width of NaN%. With a highest
  // count of 40, a count of 30 gets 75% and one of 12 gets 30%.
  const highest = Math.max(1, ...days.flatMap(({ came, left }) => [came, left]));
  // Lying bars leave room for each figure right behind its own, however many digits it has.
  const bar = (parcels: number) =>
    `<span><i style="width:${Math.round((parcels / highest) * 100)}%"></i>${parcels}</span>`;
  const rows = days.map(
    ({ day, came, left }) => `<small>${shortDay(day)}</small><div class="bars">${bar(came)}${bar(left)}</div>`,
  );
  // The style colours the first key and the first bar of a day with the theme and the second ones
  // grey, so both must keep the order came, left.
  const keys = '<span><small class="key">入库</small><small class="key">出库</small></span>';
  return `<article><div class="chart-head"><h1>近7天</h1>${keys}</div><div class="chart">${rows.join('')}</div></article>`;
}

/** These addresses never load: the app opens pages of its own instead. The signature goes on to the management page. */
function links({ searchParams }: URL, stationId: number) {
  const { smsRecord, management, otherManagement, sendStatistics } = settings.statisticsLinks;
  // The values were decoded when the address was parsed and must be encoded again; a missing one
  // goes on as an empty value.
  const signature = ['userId', 'appTimeStamp', 'appType']
    .map(name => `${name}=${encodeURIComponent(searchParams.get(name) ?? '')}`)
    .join('&');
  // Parsing a query turns a bare plus into a space. A signature sent as a+b is read as "a b", gets
  // its plus back here and goes on as a%2Bb.
  const appSign = encodeURIComponent(searchParams.get('appSign')?.replaceAll(' ', '+') ?? '');
  const ofStation = (tab: number) => `/?stationId=${stationId}&tab=${tab}&${signature}&appSign=${appSign}`;
  const rows = {
    短信记录: `https://${smsRecord}/`,
    寄件统计: `https://${sendStatistics}/`,
    员工业绩: `https://${otherManagement}${ofStation(1)}`,
    快递员派件: `https://${management}${ofStation(2)}`,
  };
  // The addresses join their parameters with &, which has to be escaped inside an attribute.
  return `<article class="links">${Object.entries(rows)
    .map(([name, address]) => `<a href="${escapeHtml(address)}">${name}</a>`)
    .join('')}</article>`;
}

/** Takes the new numbers without leaving the page, on a press and once a minute. */
const refreshing = `<script>
async function refresh() {
  const text = await fetch(location.href).then(reply => reply.text());
  document.querySelector('main').replaceWith(new DOMParser().parseFromString(text, 'text/html').querySelector('main'));
}
addEventListener('click', event => event.target.id === 'refresh' && refresh().catch(() => {}));
setInterval(() => document.hidden || refresh().catch(() => {}), 60000);
</script>`;

/** What the data tab shows. */
export function statisticsPage(platform: Platform, address: URL) {
  const { colour } = editionOf(address);
  const stationId = signedStation(platform, address);
  // Leaves before any count is read, and without the script, so this notice doesn't refresh
  // itself.
  if (!stationId) return layout('数据', `<main>${unsigned}</main>`, { colour });
  const { parcelInputNum, parcelOutputNum, parcelUnusualNum, parcelStockNum } = todayCounts(platform.db, stationId);
  // Each half has its index, where an OR would lead through the whole history.
  const companies = platform.db.all<{ companyId: number; 今日入库: number; 待出库: number }>(
    `SELECT companyId, sum(came) AS 今日入库, sum(waits) AS 待出库 FROM (
       SELECT companyId, 1 AS came, 0 AS waits FROM parcel WHERE stationId = ? AND arriveDay = ?
       UNION ALL SELECT companyId, 0, 1 FROM parcel WHERE stationId = ? AND ${waitingSql}
     ) GROUP BY companyId ORDER BY 待出库 DESC`,
    stationId,
    today(),
    stationId,
  );
  // The time of the update, cut to hours and minutes, stands within main and is therefore renewed
  // together with the figures.
  const body = [
    `<header><h1>数据</h1><button id="refresh"><small>${timeText().slice(11, 16)} 更新</small> 刷新</button></header>`,
    totals({
      今日入库: parcelInputNum,
      今日出库: parcelOutputNum,
      今日问题件: parcelUnusualNum,
      库存量: parcelStockNum,
    }),
    links(address, stationId),
    chart(week(platform, stationId)),
    table(
      '各公司包裹',
      companies.map(({ companyId, ...row }) => ({ 快递公司: companyName(companyId) || '其他', ...row })),
    ),
  ];
  // The script follows main instead of lying in it, so replacing main leaves the button's listener
  // and the timer in place.
  return layout('数据', `<main>${body.join('')}</main>${refreshing}`, { colour, extraStyle: style });
}
