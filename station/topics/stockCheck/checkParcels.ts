import type { CheckParcel } from '@/business/domain/types/stockCheck';
import type { Call } from '@/station/plumbing/call';
import type { Database } from '@/station/plumbing/database';
import { Refusal } from '@/station/plumbing/refusal';
import { timeText } from '@/station/plumbing/time';
import { companyName } from '@/station/topics/brands/catalogue';
import { isRedListedSql } from '@/station/topics/parcels/parcelRecord';
import { byAnything, type Condition } from '@/station/topics/parcels/parcelSearch';
import { inStockSql, inStockStatuses, type Parcel } from '@/station/topics/parcels/parcels';
import { liesIn, scopeOf, type Scope } from './scopes';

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

export const scannedRecord = (parcel: Parcel): CheckParcel => ({ ...recordOf(parcel), f_comment: parcel.comment });

export function lookUp(call: Call): CheckParcel {
  const { sql, values } = liesIn(scopeOf(call));
  const parcel = call.db.get<Parcel & { isHere: number }>(
    `SELECT *, (${sql}) AS isHere FROM parcel WHERE stationId = ? AND mailNo = ? ORDER BY ${inStockSql} DESC LIMIT 1`,
    ...values,
    call.stationId,
    call.needed('mailNo', '运单号'),
  );
  if (!parcel) throw new Refusal('该包裹未入库');
  if (!inStockStatuses.includes(parcel.parcelStatus)) throw new Refusal('该包裹已出库');
  if (!parcel.isHere) throw new Refusal(`该包裹登记在${parcel.takeCode}，不在本次盘点范围`);
  return scannedRecord(parcel);
}

const keptColumns =
  'mailNo, companyId, frameCode, num, takeCode, recipientName, recipientMobile, recipientTail, type, comment, arriveTimestamp';

/** Keeps both groups of a check as they are now, in place of what was kept before. */
export function keepParcels(db: Database, check: Scope & { id: number }, scanned: Parcel[]) {
  const keep = (isScanned: boolean, { sql, values = [] }: Condition) =>
    db.run(
      `INSERT INTO checkParcel (checkId, isScanned, parcelId, recipientType, ${keptColumns})
       SELECT ?, ?, parcel.id, ${isRedListedSql}, ${keptColumns} FROM parcel WHERE ${sql} ORDER BY layer, num`,
      check.id,
      isScanned,
      ...values,
    );
  db.run('DELETE FROM checkParcel WHERE checkId = ?', check.id);
  for (const { id } of scanned) keep(true, { sql: 'id = ?', values: [id] });
  const here = liesIn(check);
  keep(false, {
    sql: `${here.sql} AND id NOT IN (SELECT parcelId FROM checkParcel WHERE checkId = ?)`,
    values: [...here.values, check.id],
  });
}

/** One group of a saved check as its parcels are now, without those that have left its scope. */
export function stillThere(db: Database, check: Scope & { id: number }, isScanned: boolean) {
  const { sql, values } = liesIn(check);
  return db.all<Parcel>(
    `SELECT parcel.* FROM checkParcel JOIN parcel ON parcel.id = parcelId
     WHERE checkId = ? AND isScanned = ? AND ${sql} ORDER BY checkParcel.id`,
    check.id,
    isScanned,
    ...values,
  );
}

/** The stock check names a waybill's tag by codes of its own. */
const typeOfTag: Record<number, number> = { 1: 5, 2: 2, 3: 3, 7: 4 };

export function keptParcels(db: Database, checkId: number, isScanned: boolean, text: string): CheckParcel[] {
  const { sql, values = [] }: Condition = text ? byAnything(text) : { sql: '1' };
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
