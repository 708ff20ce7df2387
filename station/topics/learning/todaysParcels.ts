/*
 * Builds the body of a report on the parcels that arrived at one station today, newest first, with
 * a count above and a table row for each. A row links the waybill number and shows the company and
 * the shelf code.
 */
import { escapeHtml } from '@/station/plumbing/layout';
import type { SignedReport } from '@/station/plumbing/reports';
import { today } from '@/station/plumbing/time';
import { companyName } from '@/station/topics/brands/catalogue';
import type { Parcel } from '@/station/topics/parcels/parcels';

/** Each waybill number asks the app for the parcel's detail page. */
export const todaysParcels: SignedReport = ({ db }, stationId, { origin }) => {
  // buildSettings may be absent or lack the prefix; either way the link falls back to the origin
  // of the request.
  const { parcelDetailLinkPrefix = `${origin}/parceldetail` } = (globalThis.buildSettings ?? {}) as {
    parcelDetailLinkPrefix?: string;
  };
  // Read once, so that the query and the links agree on the day even if midnight passes between
  // them.
  const day = today();
  const rows = db
    .all<Parcel>('SELECT * FROM parcel WHERE stationId = ? AND arriveDay = ? ORDER BY id DESC', stationId, day)
    .map(({ id, mailNo, companyId, frameCode, num }) => {
      const link = escapeHtml(`${parcelDetailLinkPrefix}?id=${id},${day.slice(0, 6)}`);
      return `<tr><td><a href="${link}">${escapeHtml(mailNo)}</a><br><small>${companyName(companyId)}</small></td>
        <td><b>${escapeHtml(`${frameCode}-${num}`)}</b></td></tr>`;
    });
  return `<article><h1>今日到件${rows.length}件</h1><table>${rows.join('')}</table></article>`;
};
