/*
 * Builds report pages as HTML for the station that signed their address. `signedPage` wraps a
 * report: it lets `signedStation` check the address, runs the report with the station found, or
 * shows a notice instead, and puts the result into the common layout. Reports can shape their rows
 * with the helpers for totals, tables and days.
 */
import { createHash } from 'node:crypto';
import { signRequest } from '@/app/request/signature';
import { loginsOf, mayWork } from '@/station/topics/accounts/logins';
import { editionOf, escapeHtml, layout } from './layout';
import type { Platform } from './platform';
import { sameText } from './secrets';
import { dayOf, daysAgo } from './time';
import type { Page } from './topic';

/** The station for which an address was signed, in either of the two ways in which the app signs pages. */
export function signedStation(platform: Platform, { searchParams }: URL, { ownerOnly = false } = {}) {
  // A missing userId becomes 0, which `signedPage` treats like an unsigned address.
  const stationId = Number(searchParams.get('userId'));
  const time = searchParams.get('appTimeStamp') ?? '';
  const sign = searchParams.get('sign') ?? '';
  // The app adds the Base64 text unescaped, so that its plus signs arrive as blanks.
  const appSign = searchParams.get('appSign')?.replaceAll(' ', '+') ?? '';
  // The owner's login is the one without a subName. Otherwise a login counts if it may work and
  // the signed time isn't before its `signsFrom`.
  const digests = loginsOf(platform, stationId)
    .filter(login => (ownerOnly ? !login.subName : mayWork(login) && Number(time) >= login.signsFrom))
    .map(login => platform.seal.open(login.sealedDigest));
  // The address doesn't tell which login signed it, so each digest is tried, and one match in
  // either form is enough.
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
  // The headings are the keys of the first row, so all rows need the same keys in the same order,
  // or values end up under the wrong heading.
  const body = rows[0]
    ? `<table>${cells(Object.keys(rows[0]), 'th')}${rows.map(row => cells(Object.values(row), 'td')).join('')}</table>`
    : '<p class="faint">还没有记录</p>';
  return `<article><h1>${escapeHtml(title)}</h1>${body}</article>`;
}

/**
 * "20261226" becomes "12-26".
 */
export const shortDay = (day: string) => `${day.slice(4, 6)}-${day.slice(6)}`;
/**
 * 29 days back, so that the span including today has 30 days.
 */
export const monthAgo = () => dayOf(daysAgo(29));
/**
 * The date goes in first and so becomes the first column, the one that `reportStyle` aligns to the
 * left.
 */
export const byDay = (rows: ({ day: string } & Row)[]) =>
  rows.map(({ day, ...row }) => ({ 日期: shortDay(day), ...row }));

export type SignedReport = (platform: Platform, stationId: number, address: URL) => string;

/** In place of a page whose address isn't signed by a station. */
export const unsigned = '<article><p>登录已失效，请返回后重新打开</p></article>';

/** Only for the station that signed the address. */
export const signedPage =
  (title: string, report: SignedReport): Page =>
  (platform, address) => {
    const stationId = signedStation(platform, address);
    const body = stationId ? report(platform, stationId, address) : unsigned;
    return layout(title, `<main>${body}</main>`, { colour: editionOf(address).colour, extraStyle: reportStyle });
  };
