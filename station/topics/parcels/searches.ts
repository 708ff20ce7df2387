import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { listedParcel, shownColumns, withShownColumns } from './parcelRecord';
import { parcelStatus, readParcel, stockedMailNo, waitingStatuses, type Parcel } from './parcels';
import { byAny, byExtractCode, byMailNoOrCode, byNumber, byPhone, byPhoneTail, byWholeCode } from './parcelSearch';
import { parcelsOf } from './chosen';

/** What a search shows at most. */
const mostFound = 300;

/** How the counter looks for a text. */
const searchOf = {
  0: byAny(byExtractCode, byWholeCode),
  1: byAny(byNumber, byWholeCode),
  2: byAny(byPhone, byPhoneTail),
  3: byMailNoOrCode,
};

/** The tabs ask for a group by its first state. */
const groupOf: Record<number, number[]> = {
  0: [...waitingStatuses],
  1: [parcelStatus.pickup],
  3: [parcelStatus.reject, parcelStatus.unusual, parcelStatus.rejectPickup, parcelStatus.unusualPickup],
};

/** The ids of a queued customer's parcels, as a JSON list. */
function parcelsOfTask(call: Call) {
  const ids = call.db.one<string>(
    'SELECT parcelIds FROM pickTask WHERE id = ? AND stationId = ?',
    call.number('taskId'),
    call.stationId,
  );
  if (ids === undefined) throw new Refusal('取件任务不存在');
  return `[${ids}]`;
}

function findParcels(call: Call): ParcelRecord[] {
  const text = call.needed('combinedNo', '查询条件').trim();
  const { sql, values = [] } = call.has('taskId')
    ? { sql: 'id IN (SELECT value FROM json_each(?))', values: [parcelsOfTask(call)] }
    : searchOf[call.choice('type', '0', '1', '2', '3')](text);
  const statuses = call.ids('parcelStatus').flatMap(status => groupOf[status] ?? status);
  // The + keeps SQLite from walking through the whole history in the order of the phones.
  return call.db
    .all<Parcel>(
      `SELECT ${shownColumns} FROM parcel WHERE stationId = ? AND ${sql} AND parcelStatus IN (SELECT value FROM json_each(?))
       ORDER BY +recipientMobile, arriveTimestamp DESC, id LIMIT ${mostFound}`,
      call.stationId,
      ...values,
      JSON.stringify(statuses.length ? statuses : Object.values(parcelStatus)),
    )
    .map(listedParcel);
}

export const searches = {
  'parcelApi/queryParcelByType.do': findParcels,

  'parcelApi/queryParcelByIds.do': (call: Call): ParcelRecord[] =>
    call.has('parcelIds')
      ? parcelsOf(call, 'parcelIds').map(parcel => listedParcel(withShownColumns(call.db, parcel)))
      : [],

  'parcelApi/queryAllParcelByMailNo': (call: Call): ParcelRecord[] =>
    call.db
      .all<Parcel>(
        `SELECT ${shownColumns} FROM parcel WHERE stationId = ? AND mailNo = ? ORDER BY arriveTimestamp DESC, id DESC`,
        call.stationId,
        call.text('combinedNo').trim(),
      )
      .map(listedParcel),

  /** Returns the code's first part as it was saved, ready for the shelf picker. */
  'parcelApi/getParcelInfoByMailNo.do'(call: Call): Partial<ParcelRecord> {
    const id = stockedMailNo(call.db, call.stationId, call.text('mailNo').trim());
    const parcel = id && readParcel(call.db, id);
    return parcel ? { ...listedParcel(parcel), frameCode: parcel.frameCode } : {};
  },
};
