/*
 * Finds the parcels of a stock check and keeps its two groups, scanned and missing. A save copies
 * both groups into checkParcel, where the row ids hold their order. From there keptParcels shows
 * the copies as they were at the save, while stillScanned and stillMissing join them with the live
 * parcels and drop those that no longer fit the scope. The place comes from liesIn throughout, and
 * for the missing group the time of the opening is added.
 */
import type { CheckParcel } from '@/business/domain/types/stockCheck';
import type { Call } from '@/station/plumbing/call';
import type { Database } from '@/station/plumbing/database';
import { Refusal } from '@/station/plumbing/refusal';
import { timeText } from '@/station/plumbing/time';
import { companyName } from '@/station/topics/brands/catalogue';
import { isRedListedSql } from '@/station/topics/parcels/parcelRecord';
import {
  byAny,
  byAnything,
  byMailNo,
  byPhone,
  byWholeCode,
  type Condition,
} from '@/station/topics/parcels/parcelSearch';
import { inStockSql, inStockStatuses, type Parcel } from '@/station/topics/parcels/parcels';
import { liesIn, scopeOf, type Scope } from './scopes';

/**
 * Serves live parcels and kept copies alike, so a column read here must also be in keptColumns.
 */
const recordOf = (parcel: Parcel) => ({
  f_parcel_id: parcel.id,
  f_mail_no: parcel.mailNo,
  f_num: parcel.num,
  f_frame_code: parcel.takeCode,
  f_take_code: parcel.takeCode,
  f_recipient_name: parcel.recipientName,
  f_recipient_mobile: parcel.recipientMobile,
  f_company_id: parcel.companyId,
  f_company_name: companyName(parcel.companyId),
  f_arrive_time: timeText(parcel.arriveTimestamp),
  f_arrive_timestamp: parcel.arriveTimestamp,
});

const byCodeOrPhone = byAny(byWholeCode, byPhone);

export const scannedRecord = (parcel: Parcel): CheckParcel => ({ ...recordOf(parcel), f_comment: parcel.comment });

/** A terminal also sends what was typed: a pick-up code or a phone. */
export function lookUp(call: Call): CheckParcel {
  // These values are bound before the station because their SQL stands in the select list.
  const { sql, values } = liesIn(scopeOf(call));
  const text = call.needed('mailNo', '运单号');
  // Parcels of the scope sort first, then those in stock. Two rows are enough to tell a single
  // match from several.
  const find = (search: Condition) =>
    call.db.all<Parcel & { isHere: number }>(
      `SELECT *, (${sql}) AS isHere FROM parcel WHERE stationId = ? AND ${search.sql} ORDER BY isHere DESC, ${inStockSql} DESC LIMIT 2`,
      ...values,
      call.stationId,
      ...(search.values ?? []),
    );
  const [byWaybill] = find(byMailNo(text));
  // A waybill number goes before codes and phones, and its match is taken alone, so it is never
  // refused as ambiguous.
  const [parcel, next] = byWaybill ? [byWaybill] : find(byCodeOrPhone(text));
  // Given the sorting, a second row within the scope means that the first is there too. A second
  // match elsewhere doesn't matter.
  if (next?.isHere) throw new Refusal('该范围有多件包裹符合，请输入运单号');
  if (!parcel) throw new Refusal('该包裹未入库');
  // Asked before the place, so a parcel handed out is reported as gone and not as lying elsewhere.
  if (!inStockStatuses.includes(parcel.parcelStatus)) throw new Refusal('该包裹已出库');
  if (!parcel.isHere) throw new Refusal(`该包裹登记在${parcel.takeCode}，不在本次盘点范围`);
  return scannedRecord(parcel);
}

/**
 * Names both the target and the source columns of the copy, which keeps them in step.
 */
const keptColumns =
  'mailNo, companyId, frameCode, num, takeCode, recipientName, recipientMobile, recipientTail, type, comment, arriveTimestamp';

/** The place that a check covers, and since when. */
export interface OpenedScope extends Scope {
  id: number;
  openedAtMs: number;
}

/** What may be missing: it has lain there since before the check. What came later was in somebody's hands since. */
function layIn(check: OpenedScope): Required<Condition> {
  const { sql, values } = liesIn(check);
  // The moment of the opening still counts: with an opening at 1000, a parcel placed at 1000 may
  // be missing and one placed at 1001 may not.
  return { sql: `${sql} AND parcel.placedAtMs <= ?`, values: [...values, check.openedAtMs] };
}

/** Keeps both groups of a check as they are now, in place of what was kept before. */
export function keepParcels(db: Database, check: OpenedScope, scanned: Parcel[]) {
  const keep = (isScanned: boolean, { sql, values = [] }: Condition) =>
    db.run(
      `INSERT INTO checkParcel (checkId, isScanned, parcelId, recipientType, ${keptColumns})
       SELECT ?, ?, parcel.id, ${isRedListedSql}, ${keptColumns} FROM parcel WHERE ${sql} ORDER BY layer, num`,
      check.id,
      isScanned,
      ...values,
    );
  // The old rows must go first, since the missing group is found by what the table holds after the
  // scanned ones are in.
  db.run('DELETE FROM checkParcel WHERE checkId = ?', check.id);
  // One insert for each parcel, so the row ids follow the order of scanning. The scope isn't asked
  // here: a scanned parcel is kept wherever it is registered.
  for (const { id } of scanned) keep(true, { sql: 'id = ?', values: [id] });
  const { sql, values } = layIn(check);
  // Whatever lay in the scope at the opening and wasn't just kept as scanned, ordered by layer and
  // number.
  keep(false, {
    sql: `${sql} AND id NOT IN (SELECT parcelId FROM checkParcel WHERE checkId = ?)`,
    values: [...values, check.id],
  });
}

/** One group of a saved check as its parcels are now, without those that lie elsewhere. */
const stillThere = (db: Database, checkId: number, isScanned: boolean, { sql, values }: Required<Condition>) =>
  db.all<Parcel>(
    `SELECT parcel.* FROM checkParcel JOIN parcel ON parcel.id = parcelId
     WHERE checkId = ? AND isScanned = ? AND ${sql} ORDER BY checkParcel.id`,
    checkId,
    isScanned,
    ...values,
  );

/**
 * Without the time limit, because a parcel that came during the check and was scanned has been
 * found all the same.
 */
export const stillScanned = (db: Database, check: OpenedScope) => stillThere(db, check.id, true, liesIn(check));
/**
 * The limit is applied anew, so a parcel that was put down again after the opening is no longer
 * missing, even if the save kept it as such.
 */
export const stillMissing = (db: Database, check: OpenedScope) => stillThere(db, check.id, false, layIn(check));

/** The stock check names a waybill's tag by codes of its own. */
const typeOfTag: Record<number, number> = { 1: 5, 2: 2, 3: 3, 7: 4 };

export function keptParcels(db: Database, checkId: number, isScanned: boolean, text: string): CheckParcel[] {
  // Without a search text the condition is the constant 1, which is true for each row.
  const { sql, values = [] }: Condition = text ? byAnything(text) : { sql: '1' };
  // Reads the copies alone, so a parcel handed out since is still listed. A tag without an entry
  // in typeOfTag gives type 0.
  return db
    .all<Parcel & { recipientType: number }>(
      `SELECT parcelId AS id, recipientType, ${keptColumns} FROM checkParcel
       WHERE checkId = ? AND isScanned = ? AND ${sql} ORDER BY checkParcel.id`,
      checkId,
      isScanned,
      ...values,
    )
    .map(parcel => ({
      ...recordOf(parcel),
      remark: parcel.comment,
      recipientType: parcel.recipientType,
      type: typeOfTag[parcel.type] ?? 0,
    }));
}
