import { createHash } from 'node:crypto';
import { signRequest } from '@/app/request/signature';
import { companyName } from '@/station/topics/brands/catalogue';
import type { Platform } from './platform';
import { sameText } from './secrets';
import { dayOf, now, timeText } from './time';
import { editionOf, escapeHtml, layout } from './layout';

/** The station for which an address was signed, in either of the two ways in which the app signs pages. */
export function signedStation({ db, seal }: Platform, { searchParams }: URL) {
  const stationId = Number(searchParams.get('userId'));
  const time = searchParams.get('appTimeStamp') ?? '';
  const sign = searchParams.get('sign') ?? '';
  // The app adds the Base64 text unescaped, so that its plus signs arrive as blanks.
  const appSign = searchParams.get('appSign')?.replaceAll(' ', '+') ?? '';
  const digests = db
    .all<{ sealedDigest: string }>('SELECT sealedDigest FROM login WHERE stationId = ?', stationId)
    .map(login => seal.open(login.sealedDigest));
  const isSigned = digests.some(
    digest =>
      sameText(sign, signRequest(digest, time, '{}')) ||
      sameText(appSign, createHash('md5').update(`${stationId}${time}${digest}`).digest('base64')),
  );
  return isSigned ? stationId : undefined;
}

export type Row = Record<string, string | number>;

export const reportStyle = `
table{width:100%;border-collapse:collapse;font-variant-numeric:tabular-nums}
th{font-weight:400;color:#666;font-size:13px}
th,td{padding:10px 5px;text-align:right;border-bottom:1px solid #e6e6e6}
th:first-child,td:first-child{text-align:left}
tr:last-child td{border-bottom:0}
.totals{display:grid;grid-auto-flow:column;grid-auto-columns:1fr;padding:20px 5px;white-space:nowrap;text-align:center}
.totals b{display:block;font-size:24px;line-height:30px}`;

export const totals = (values: Row) =>
  `<article class="totals">${Object.entries(values)
    .map(([name, value]) => `<div><b>${value}</b><small>${name}</small></div>`)
    .join('')}</article>`;

export function table(title: string, rows: Row[]) {
  const cells = (values: (string | number)[], tag: string) =>
    `<tr>${values.map(value => `<${tag}>${escapeHtml(String(value))}</${tag}>`).join('')}</tr>`;
  const body = rows[0]
    ? `<table>${cells(Object.keys(rows[0]), 'th')}${rows.map(row => cells(Object.values(row), 'td')).join('')}</table>`
    : '<p class="faint">还没有记录</p>';
  return `<article><h1>${escapeHtml(title)}</h1>${body}</article>`;
}

export const shortDay = (day: string) => `${day.slice(4, 6)}-${day.slice(6)}`;
const monthAgo = () => dayOf(now() - 29 * 86400);
const byDay = (rows: ({ day: string } & Row)[]) => rows.map(({ day, ...row }) => ({ 日期: shortDay(day), ...row }));

type Report = (platform: Platform, stationId: number, address: URL) => string;

/** Parcels by day and company; with a courier's id those that he brought. */
const parcels: Report = ({ db }, stationId, { searchParams }) => {
  const expId = Number(searchParams.get('expid') ?? 0);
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
  return totals(sums) + table('近30天每日包裹', byDay(days)) + table('近30天快递公司', named);
};

const receivedAndSent: Report = ({ db }, stationId) => {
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

const notices: Report = ({ db }, stationId) => {
  const days = db.all<{ day: string } & Row>(
    `SELECT strftime('%Y%m%d', sentAt, 'unixepoch', 'localtime') AS day, sum(type = 1 AND noticeStatus = 1) AS 微信, sum(type = 2 AND noticeStatus = 1) AS 短信,
            sum(type = 3 AND noticeStatus = 1) AS 语音, sum(type = 2 AND noticeStatus = 2) AS 短信失败
     FROM message WHERE stationId = ? GROUP BY day HAVING day >= ? ORDER BY day DESC`,
    stationId,
    monthAgo(),
  );
  return table('近30天通知统计', byDay(days));
};

const steps = {
  time: '客户下单',
  payTime: '运费已支付',
  printTime: '面单已打印',
  sendTime: '快递员已揽收',
  cancelTime: '订单已取消',
} as const;

const logistics: Report = ({ db }, stationId, { searchParams }) => {
  const expressNum = searchParams.get('expressNum') ?? '';
  const order =
    expressNum &&
    db.get<Record<string, number | null>>(
      'SELECT * FROM sendOrder WHERE stationId = ? AND expressNum = ?',
      stationId,
      expressNum,
    );
  const events = Object.entries(steps).flatMap(([field, what]) =>
    order && order[field] ? [{ 时间: timeText(order[field]), 状态: what }] : [],
  );
  return table(`${searchParams.get('expressCompany') ?? ''} ${expressNum}`.trim() || '物流详情', events.reverse());
};

const reports: Record<string, { title: string; report: Report }> = {
  statinallBag: { title: '包裹统计', report: parcels },
  sendExpressCount: { title: '快递收发统计', report: receivedAndSent },
  noticeCount: { title: '通知统计', report: notices },
  sendLogistics: { title: '物流详情', report: logistics },
};

/** In place of a page whose address isn't signed by a station. */
export const unsigned = '<article><p>登录已失效，请返回后重新打开</p></article>';

/** Only for the station that signed the address. */
export function reportPage(platform: Platform, name: string, address: URL) {
  const known = Object.hasOwn(reports, name) ? reports[name] : undefined;
  if (!known) return undefined;
  const stationId = signedStation(platform, address);
  const body = stationId ? known.report(platform, stationId, address) : unsigned;
  return layout(known.title, `<main>${body}</main>`, { colour: editionOf(address).colour, extraStyle: reportStyle });
}
