import dayjs from 'dayjs';
import type { Database } from '@/station/plumbing/database';
import { waitingSql } from '@/station/topics/parcels/parcels';
import { byPhone } from '@/station/topics/parcels/parcelSearch';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';

export interface PickTask {
  id: number;
  /** The customer's number in today's queue. */
  code: number;
  customerMobile: string;
  /** Joined by ",". */
  parcelIds: string;
  createTime: number;
  startTime: number | null;
  endTime: number | null;
}

export const tasksSql =
  'SELECT id, code, customerMobile, parcelIds, createTime, startTime, endTime FROM pickTask WHERE stationId = ?';

const midnight = () => dayjs().startOf('day').unix();

/** Today's queue. Numbers begin anew each day, so a task left over from an earlier one would pass for another customer's. */
export const openTasks = (db: Database, stationId: number) =>
  db.all<PickTask>(
    `${tasksSql} AND endTime IS NULL AND createTime >= ? ORDER BY createTime, id`,
    stationId,
    midnight(),
  );

const countWaiting = (db: Database, stationId: number) =>
  openTasks(db, stationId).filter(({ startTime }) => startTime === null).length;

/**
 * A customer queues for all parcels that wait under the number. Who asks again keeps the place, unless it is an earlier
 * day's, its turn has come or some of its parcels are gone: then the same task starts anew.
 */
export function askForParcels({ db, queue }: Platform, stationId: number, customerMobile: string) {
  if (!queue.isAtWork(stationId)) throw new Refusal('驿站暂未开工，请直接到店出示取件码');
  const { sql, values = [] } = byPhone(customerMobile);
  const waiting = db
    .all<{ id: number }>(`SELECT id FROM parcel WHERE stationId = ? AND ${sql} AND ${waitingSql}`, stationId, ...values)
    .map(({ id }) => String(id));
  if (!waiting.length) throw new Refusal('没有查到待取的包裹，请核对手机号');
  const parcelIds = waiting.join(',');
  const known = db.get<PickTask>(
    'SELECT * FROM pickTask WHERE stationId = ? AND customerMobile = ? AND endTime IS NULL',
    stationId,
    customerMobile,
  );
  const today = midnight();
  const keepsPlace =
    known?.startTime === null &&
    known.createTime >= today &&
    known.parcelIds.split(',').every(id => waiting.includes(id));
  if (keepsPlace) {
    db.update('pickTask', known.id, { parcelIds });
    return { ...known, parcelIds };
  }
  const last =
    db.one<number>('SELECT max(code) FROM pickTask WHERE stationId = ? AND createTime >= ?', stationId, today) ?? 0;
  const place = { code: last + 1, parcelIds, createTime: now(), startTime: null };
  if (known) db.update('pickTask', known.id, place);
  else db.insert('pickTask', { stationId, customerMobile, ...place });
  queue.tell(stationId, 'createTask', { waitNum: countWaiting(db, stationId) });
  return place;
}

/** What the station reports of a task: "2" taken in hand, "3" done. */
export function reportTask({ db, queue }: Platform, stationId: number, id: number, status: string) {
  if (status !== '2' && status !== '3') return;
  db.run(
    'UPDATE pickTask SET startTime = coalesce(startTime, ?), endTime = ? WHERE id = ? AND stationId = ? AND endTime IS NULL',
    now(),
    status === '3' ? now() : null,
    id,
    stationId,
  );
  queue.tell(stationId, 'updateTaskStatus', { waitNum: countWaiting(db, stationId) });
}
