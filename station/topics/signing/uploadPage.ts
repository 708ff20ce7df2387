/*
 * Builds the HTML of the upload report for one station. The last search value decides the way: 1
 * answers at once with a hint, 2 looks for the last mailNo, and anything else lists the parcels
 * that have a sign state. Parcels found become linked rows; an empty result becomes a note whose
 * text depends on whether there was a search.
 */
import { shortTime } from '@/station/plumbing/console/parts';
import { escapeHtml } from '@/station/plumbing/layout';
import type { SignedReport } from '@/station/plumbing/reports';
import { companyName } from '@/station/topics/brands/catalogue';
import type { Parcel } from '@/station/topics/parcels/parcels';
import { signState, signStateNames } from './signStates';

const mostShown = 200;

const style = `<style>
.rows{padding:0 15px}
.rows a{display:grid;grid-template-columns:1fr auto;gap:0 10px;padding:10px 0;color:inherit;text-decoration:none;border-bottom:1px solid #e6e6e6;font-variant-numeric:tabular-nums}
.rows a:last-child{border:0}
.rows a>:nth-child(even){text-align:right}
.rows span{font-size:13px;line-height:24px;color:#666}
.rows .state1{color:#0A7A1A}.rows .state2{color:#C81E1E;font-weight:700}.rows .state3{color:#0062CC}
.note{padding:40px 20px;text-align:center;color:#666}
</style>`;

const note = (text: string) => `${style}<article class="note">${text}</article>`;

/**
 * The link carries the id and the first six digits of arriveDay, its year and month. The
 * signStatus picks both the name and the colour class from the style above.
 */
const row = (origin: string, { id, mailNo, companyId, takeCode, signStatus, arriveDay, arriveTimestamp }: Parcel) =>
  `<a href="${escapeHtml(origin)}/parceldetail?id=${id},${arriveDay.slice(0, 6)}">
    <b>${escapeHtml(mailNo)}</b><span class="state${signStatus}">${signStateNames[signStatus]}</span>
    <small>${escapeHtml(`${companyName(companyId) ?? ''} ${takeCode}`)}</small><small>${shortTime(arriveTimestamp)}入</small></a>`;

/** The app adds each search to the address, so the last one counts. */
export const uploadReport: SignedReport = ({ db }, stationId, { origin, searchParams }) => {
  const last = (name: string) => searchParams.getAll(name).at(-1)?.trim() ?? '';
  if (last('search') === '1') return note('请输入运单号');
  const isSearch = last('search') === '2';
  // A search ignores the sign state, so an unsigned parcel is found as well. The comparison in
  // ORDER BY gives 1 for failed, which puts failures on top and so cuts them last at the 200 rows.
  const parcels = db.all<Parcel>(
    `SELECT * FROM parcel WHERE stationId = ? AND ${isSearch ? 'mailNo = ?' : 'signStatus != ?'}
     ORDER BY signStatus = ${signState.failed} DESC, arriveTimestamp DESC, id DESC LIMIT ${mostShown}`,
    stationId,
    isSearch ? last('mailNo') : signState.none,
  );
  if (!parcels.length) return note(isSearch ? '没有找到此运单号的包裹' : '还没有签收上传记录');
  return `${style}<article class="rows">${parcels.map(parcel => row(origin, parcel)).join('')}</article>`;
};
