import dayjs from 'dayjs';
import type { Call } from '@/station/plumbing/call';
import { retainedSql, usualRetentionDay } from './dayCounts';
import { isRedListedSql, listedParcel, shownColumns } from '@/station/topics/parcels/parcelRecord';
import {
  byAny,
  byAnything,
  byMailNoOrCode,
  byNumber,
  byPhone,
  byPhoneTail,
  byWholeCode,
  type Condition,
} from '@/station/topics/parcels/parcelSearch';
import { parcelStatus, waitingSql, type Parcel } from '@/station/topics/parcels/parcels';
import { now } from '@/station/plumbing/time';

const byCode = byAny(byNumber, byWholeCode);

/** How a typed text is looked for, by the kind that the app guessed; without one it may be any of them. */
const searches: Record<number, (text: string) => Condition> = {
  1: byMailNoOrCode,
  2: byCode,
  3: byPhone,
  5: byAny(byPhoneTail, byPhone), // the menu of kinds has only this one for phones
};

/** What the filter panels send. No station here has lockers: every parcel is one of the others. */
const filters: Record<string, (value: string) => Condition> = {
  companyId: value => ({ sql: 'companyId = ?', values: [Number(value)] }),
  frameCode: value => ({ sql: 'layer = ?', values: [value] }),
  noticeStatus: value => ({ sql: 'noticeStatus = ?', values: [Number(value)] }),
  sendMode: value => ({ sql: value === '1' ? 'sendType = 4' : 'sendType <> 4' }),
  sendType: value => ({ sql: 'sendType = ?', values: [Number(value)] }),
  recipientType: value => ({ sql: value === '1' ? isRedListedSql : `NOT ${isRedListedSql}` }),
  voiceStatus: value => ({ sql: 'voiceNoticeStatus = ?', values: [Number(value)] }),
  expressBox: value => ({ sql: value === 'fresh' ? '1' : '0' }),
  parcelType: value => ({ sql: 'type = ?', values: [Number(value)] }),
};

const firstDay = '20000101';
const lastDay = '99991231';

/** Days of arrival, or of the hand-out. */
function isBetween(call: Call, byHandOut: boolean): Condition {
  const start = call.text('startDate') || firstDay;
  const end = call.text('endDate') || lastDay;
  if (!byHandOut) return { sql: 'arriveDay BETWEEN ? AND ?', values: [start, end] };
  return { sql: 'outTimestamp BETWEEN ? AND ?', values: [dayjs(start).unix(), dayjs(end).endOf('day').unix()] };
}

interface Kind {
  /** Lists of parcels that were handed out go by that day. */
  goesByHandOut?: boolean;
  /** Filters to leave out. */
  without?: string;
}

function conditionsOf(call: Call, { goesByHandOut = false, without }: Kind): Condition[] {
  const statuses = call.texts('parcelStatus');
  const text = call.text('combinedNo').trim();
  const search = searches[call.number('combinedNoType')] ?? byAnything;
  return [
    { sql: 'parcel.stationId = ?', values: [call.stationId] },
    isBetween(call, goesByHandOut && statuses.join() === String(parcelStatus.pickup)),
    ...(statuses.length
      ? [{ sql: 'parcelStatus IN (SELECT value FROM json_each(?))', values: [JSON.stringify(statuses.map(Number))] }]
      : []),
    ...(text ? [search(text)] : []),
    ...(call.text('retentionType') === '1' ? [{ sql: retainedSql, values: [now(), usualRetentionDay] }] : []),
    ...Object.entries(filters).flatMap(([name, filter]) =>
      name !== without && call.has(name) ? filter(call.text(name)) : [],
    ),
  ];
}

/** The WHERE part and its values. */
function whereOf(call: Call, kind: Kind) {
  const conditions = conditionsOf(call, kind);
  return {
    sql: conditions.map(({ sql }) => sql).join(' AND '),
    values: conditions.flatMap(({ values = [] }) => values),
  };
}

/** When a parcel came, once it has left or makes trouble when that was: the time that rows show. */
const shownTimeSql = `CASE WHEN ${waitingSql} THEN arriveTimestamp ELSE lastTimestamp END`;

/** One page of the parcels that a list asks for, newest first, and how many there are. */
export function listParcels(call: Call, kind: Kind = {}) {
  const { db } = call;
  const where = whereOf(call, kind);
  const { size, start } = call.page(20);
  const rows = db.all<Parcel>(
    `SELECT ${shownColumns} FROM parcel WHERE ${where.sql} ORDER BY ${shownTimeSql} DESC, id DESC LIMIT ? OFFSET ?`,
    ...where.values,
    size,
    start,
  );
  return {
    resultList: rows.map(dataRecord),
    count: db.one<number>(`SELECT count(*) FROM parcel WHERE ${where.sql}`, ...where.values) ?? 0,
  };
}

/** The parcels of the same list whose notice is on its way, and whose notice failed. */
export function countNotices(call: Call, kind: Kind) {
  const where = whereOf(call, { ...kind, without: 'noticeStatus' });
  return call.db.get<{ noticeIng: number; noticeFail: number }>(
    `SELECT count(*) FILTER (WHERE noticeStatus = 2) AS noticeIng, count(*) FILTER (WHERE noticeStatus = 5) AS noticeFail FROM parcel WHERE ${where.sql}`,
    ...where.values,
  )!;
}

export function countByCompany(call: Call) {
  const where = whereOf(call, { goesByHandOut: true });
  return call.db.all<{ companyId: number; count: number }>(
    `SELECT companyId, count(*) AS count FROM parcel WHERE ${where.sql} GROUP BY companyId ORDER BY count DESC`,
    ...where.values,
  );
}

/** A parcel as the data centre shows it. A plain code comes whole in its first part: "A5". */
export const dataRecord = (parcel: Parcel) => ({
  ...listedParcel(parcel),
  ...(!parcel.layer && { frameCode: parcel.takeCode }),
});
