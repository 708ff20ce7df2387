/*
 * Keeps couriers' daily bills in step with their parcels and settles them. billParcel adds an item
 * to the running bill, and correctBill moves or reclassifies it while that bill still runs. Each
 * change of an item goes with a call of count, so the totals on the bill match its items. Bills go
 * from running to closed to settled, and settlement relies on those totals.
 */
import type { CooperationBill } from '@/business/domain/types/cooperation';
import type { Database } from '@/station/plumbing/database';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { now, today } from '@/station/plumbing/time';
import { book } from '@/station/topics/money/ledger';
import type { Parcel } from '@/station/topics/parcels/parcels';
import { branchState, findCourier, holdDuePrices, subsidyOf, type Courier } from './terms';

/**
 * The SQL below writes 1 and 2 out as numbers, so these values can't change alone.
 */
export const billStatus = { running: 1, closed: 2, settled: 3 } as const;
const payType = { balance: 1, offline: 4 } as const;

export interface Bill extends CooperationBill {
  id: number;
  stationId: number;
  expId: number;
  day: string;
}

interface Item {
  billId: number;
  isLarge: number;
  fee: number;
}

/**
 * Yields 1 or 0 rather than a boolean, because count multiplies by it.
 */
const isLarge = ({ frameCode }: Parcel) => Number(frameCode.startsWith('D'));

/** Counts a parcel into its bill's figures (1), or out of them (-1). */
const count = (db: Database, { billId, isLarge: large, fee }: Item, step: 1 | -1) =>
  db.run(
    `UPDATE bill SET largeParcelInputNum = largeParcelInputNum + ?, parcelInputNum = parcelInputNum + ?,
                     frozenAmount = frozenAmount + ? WHERE id = ?`,
    step * large,
    step * (1 - large),
    step * fee,
    billId,
  );

function runningBill(db: Database, { stationId, expId, arriveDay: day, arriveTimestamp: payTime }: Parcel) {
  const ofDay = db.all<Bill>('SELECT id, status FROM bill WHERE expId = ? AND day = ?', expId, day);
  // The day, the courier and a two-digit number: with one bill already there for that day, the
  // next ends in 02. A second one arises when the first was closed before the day was over.
  const accountId = `${day}${expId}${String(ofDay.length + 1).padStart(2, '0')}`;
  const running = ofDay.find(({ status }) => status === billStatus.running);
  return running?.id ?? db.insert('bill', { accountId, stationId, expId, day, payTime });
}

/** A cooperating courier's parcel joins his running bill, at the price of the moment. */
export function billParcel(db: Database, parcel: Parcel, at: number) {
  const courier = findCourier(db, parcel.expId);
  // Also stops here when no courier is found.
  if (courier?.branchState !== branchState.working) return;
  const { largeSinglePrice, singlePrice } = holdDuePrices(db, courier, at);
  const item = { parcelId: parcel.id, billId: runningBill(db, parcel), isLarge: isLarge(parcel) };
  // No fee is passed in, so count takes it from the row that insertRow returns.
  count(db, db.insertRow('billItem', { ...item, largeSinglePrice, singlePrice }), 1);
}

/** Another courier or class counts only while the parcel's bill runs; without a bill, on the day it came. */
export function correctBill(db: Database, parcel: Parcel, before: Parcel) {
  // A move within the same class changes nothing: D1 to D2 stays large.
  if (parcel.expId === before.expId && isLarge(parcel) === isLarge(before)) return;
  // A bill from yesterday may still be marked running. Closing it first keeps the status check
  // below from altering a finished day.
  passMidnight(db);
  const item = db.get<Item & { status: number }>(
    'SELECT billId, isLarge, fee, status FROM billItem JOIN bill ON bill.id = billId WHERE parcelId = ?',
    parcel.id,
  );
  if (item ? item.status !== billStatus.running : parcel.arriveDay !== today()) return;
  // Must come before the item changes, since the old class and fee are what the bill has counted.
  if (item) count(db, item, -1);
  if (parcel.expId === before.expId) {
    const changed = db.get<Item>(
      'UPDATE billItem SET isLarge = ? WHERE parcelId = ? RETURNING *',
      isLarge(parcel),
      parcel.id,
    );
    // RETURNING gives the class and fee as they stand after the update, so the bill takes up the
    // new figures. Without an item there is nothing to count.
    if (changed) count(db, changed, 1);
    return;
  }
  db.run('DELETE FROM billItem WHERE parcelId = ?', parcel.id);
  // Drops the former courier's bill if this parcel was the last on it.
  db.run('DELETE FROM bill WHERE id = ? AND largeParcelInputNum + parcelInputNum = 0', item?.billId);
  // Uses the new courier's price of now, not of arrival. If he isn't cooperating, the parcel ends
  // up on no bill.
  billParcel(db, parcel, now());
}

/** Closes the bills of finished days, and lets approved prices hold. */
export function passMidnight(db: Database) {
  db.run('UPDATE bill SET status = 2 WHERE status = 1 AND day < ?', today());
  for (const courier of db.all<Courier>('SELECT * FROM courier WHERE modifiedTime > 0 OR largeModifiedTime > 0'))
    holdDuePrices(db, courier, now());
}

/**
 * A parcel billed later the same day finds no running bill and opens the next one.
 */
export const closeRunningBills = (db: Database, expId: number) =>
  db.run('UPDATE bill SET status = 2 WHERE status = 1 AND expId = ?', expId);

export const unsettledBills = (db: Database, expId: number) =>
  db.all<Bill>('SELECT * FROM bill WHERE expId = ? AND status = 2 ORDER BY day DESC, id DESC', expId);

export const settleOffline = (db: Database, { id }: Bill) =>
  db.update('bill', id, { status: billStatus.settled, payType: payType.offline });

/** The courier pays what the subsidy leaves; the station gets the whole fee. */
export function settleFromBalance(platform: Platform, bill: Bill, at = now()) {
  const { db } = platform;
  const courier = findCourier(db, bill.expId)!;
  // The subsidy is taken off parcel by parcel and never goes below zero. With a subsidy of 20,
  // fees of 50 and 15 leave 30 + 0 = 30 due, while the station is booked the full 65.
  const due = db.one<number>(
    'SELECT sum(max(0, fee - ?)) FROM billItem WHERE billId = ?',
    subsidyOf(db, courier),
    bill.id,
  )!;
  // Checked before the first write, so a refusal leaves balance and bill as they were. A balance
  // equal to the amount due is enough.
  if (courier.expMoney < due) throw new Refusal('快递员余额不足');
  db.update('courier', courier.id, { expMoney: courier.expMoney - due });
  db.update('bill', bill.id, { status: billStatus.settled, payType: payType.balance });
  book(platform, bill.stationId, 'balance', bill.frozenAmount, `${courier.expName}的代收费，账单${bill.accountId}`, at);
}
