import type { Database } from '@/station/plumbing/database';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { dayOf, now } from '@/station/plumbing/time';
import { parcelMoved, parcelTakenIn } from './events';

export const parcelStatus = {
  arrive: 0,
  pickup: 1,
  noticeing: 2,
  reject: 3,
  unusual: 4,
  noticefail: 5,
  rejectPickup: 6,
  unusualPickup: 7,
} as const;

/** The operation codes of the handling log. */
export const handleType = {
  takeIn: 0,
  handOut: 1,
  reject: 3,
  unusual: 4,
  rejectPickup: 6,
  unusualPickup: 7,
  takeInBatch: 8,
  handOutByPhoto: 9,
  signOnly: 10,
  takePhoto: 16,
  takeInAgain: 17,
} as const;

/** Waiting for the recipient. */
export const waitingStatuses: readonly number[] = [
  parcelStatus.arrive,
  parcelStatus.noticeing,
  parcelStatus.noticefail,
];
export const inStockStatuses: readonly number[] = [...waitingStatuses, parcelStatus.reject, parcelStatus.unusual];
export const waitingSql = 'parcelStatus IN (0, 2, 5)';
export const inStockSql = 'parcelStatus IN (0, 2, 3, 4, 5)';

export interface Parcel {
  id: number;
  stationId: number;
  mailNo: string;
  companyId: number;
  expId: number;
  /** Label letter, shelf and layer, such as "A3-2", or the letter alone. */
  frameCode: string;
  num: string;
  layer: string;
  /** The whole code: "A3-2-15", or "A5" without a shelf. */
  takeCode: string;
  /** Six digits that the recipient gets in notices. */
  extractCode: string;
  extractSerial: number | null;
  encodeType: string;
  recipientName: string;
  recipientMobile: string;
  parcelStatus: number;
  type: number;
  isPrivacy: number;
  sendType: number;
  smsNoticeStatus: number;
  weixinNoticeStatus: number;
  voiceNoticeStatus: number;
  noticeStatus: number;
  parcelNoticeType: string;
  delayTime: string;
  smsErrorMsg: string;
  weixinErrorMsg: string;
  arriveTimestamp: number;
  arriveDay: string;
  placedAtMs: number;
  outTimestamp: number | null;
  lastTimestamp: number;
  inAccount: string;
  /** Who handed the parcel out or set it aside. */
  outAccount: string;
  outWay: number | null;
  outSource: string;
  comment: string;
  signStatus: number;
  lightDeviceCode: string;
  lightDeviceColor: string;
  /** 1 while the recipient may take it from under its light. */
  isSelfPick: number;
  putPicUrl: string;
  picUrlAll: string;
  errorPicUrl: string;
}

export type NewParcel = Pick<Parcel, 'stationId' | 'mailNo' | 'companyId' | 'frameCode' | 'num' | 'recipientMobile'> &
  Partial<
    Pick<
      Parcel,
      | 'expId'
      | 'recipientName'
      | 'encodeType'
      | 'type'
      | 'isPrivacy'
      | 'sendType'
      | 'comment'
      | 'lightDeviceCode'
      | 'lightDeviceColor'
    >
  >;

/** Who does something, and when. */
export interface Deed {
  account: string;
  at?: number;
  comment?: string;
}

/** A code sent without its letter is one of type A. */
export const withLetter = (code: string, letter = 'A') => (/^[A-Z]/.test(code) ? code : letter + code);

export const stockedMailNo = (db: Database, stationId: number, mailNo: string) =>
  db.one<number>(`SELECT id FROM parcel WHERE stationId = ? AND mailNo = ? AND ${inStockSql}`, stationId, mailNo);

/** Whether a parcel that came on that day has the code, even one that was handed out. */
export const isCodeTaken = (db: Database, stationId: number, frameCode: string, num: string, at = now()) =>
  db.one(
    'SELECT 1 FROM parcel WHERE stationId = ? AND arriveDay = ? AND frameCode = ? AND num = ?',
    stationId,
    dayOf(at),
    withLetter(frameCode),
    num,
  ) === 1;

/** Registers a parcel; its notice is the caller's to start. */
export function takeIn(
  platform: Platform,
  parcel: NewParcel,
  { account, at = now() }: Deed,
  how: number = handleType.takeIn,
) {
  const { db } = platform;
  const taken = db.insertRow<Parcel>('parcel', {
    ...parcel,
    frameCode: withLetter(parcel.frameCode),
    arriveTimestamp: at,
    arriveDay: dayOf(at),
    placedAtMs: Date.now(),
    lastTimestamp: at,
    inAccount: account,
  });
  log(db, taken.id, how, { account, at });
  parcelTakenIn.emit(platform, { parcel: taken, at });
  return taken;
}

/** Changes the stored parcel and the record in hand together. */
export function change(db: Database, parcel: Parcel, changes: Partial<Parcel>) {
  db.update('parcel', parcel.id, changes);
  Object.assign(parcel, changes);
}

/** Serials count down from the last of the 900,000 codes while ids count up, so that no code is given twice. */
export function renewExtractCode(db: Database, parcel: Parcel) {
  const lowest = db.one<number>('SELECT coalesce(min(extractSerial), 900000) FROM parcel')!;
  change(db, parcel, { extractSerial: lowest - 1 });
  parcel.extractCode = readParcel(db, parcel.id).extractCode;
}

interface HandOut extends Deed {
  outWay?: number;
  outSource?: string;
  how?: number;
  /** It was missed at a stock check: the comment goes only to the log, and nobody has fetched it. */
  isWrittenOff?: boolean;
}

/** What may follow on what. */
const nextStatuses: Record<number, number[]> = {
  [parcelStatus.arrive]: [parcelStatus.pickup, parcelStatus.reject, parcelStatus.unusual],
  [parcelStatus.reject]: [parcelStatus.rejectPickup],
  [parcelStatus.unusual]: [parcelStatus.unusualPickup],
  [parcelStatus.pickup]: [parcelStatus.arrive],
};

const deeds: Record<number, { how: number; refusal: string }> = {
  [parcelStatus.arrive]: { how: handleType.takeInAgain, refusal: '只有已出库的包裹才能重新入库' },
  [parcelStatus.pickup]: { how: handleType.handOut, refusal: '包裹不在待出库状态，不能出库' },
  [parcelStatus.reject]: { how: handleType.reject, refusal: '只有待出库的包裹才能设为拒收件' },
  [parcelStatus.unusual]: { how: handleType.unusual, refusal: '只有待出库的包裹才能设为异常件' },
  [parcelStatus.rejectPickup]: { how: handleType.rejectPickup, refusal: '只有拒收件才能拒收出库' },
  [parcelStatus.unusualPickup]: { how: handleType.unusualPickup, refusal: '只有异常件才能异常出库' },
};

/** The one way by which a parcel changes its state. */
export function move(
  platform: Platform,
  parcel: Parcel,
  status: number,
  { account, at = now(), comment = '', outWay, outSource = '', how, isWrittenOff }: HandOut,
) {
  const deed = deeds[status];
  const current = waitingStatuses.includes(parcel.parcelStatus) ? parcelStatus.arrive : parcel.parcelStatus;
  if (!deed || !nextStatuses[current]?.includes(status))
    throw new Refusal(`${parcel.mailNo}：${deed?.refusal ?? '状态不正确'}`);
  const from = parcel.parcelStatus;
  const leaves = !inStockStatuses.includes(status);
  change(platform.db, parcel, {
    parcelStatus: status,
    lastTimestamp: at,
    ...(status === parcelStatus.arrive && { placedAtMs: Date.now() }),
    ...(comment && !isWrittenOff && { comment }),
    outTimestamp: leaves ? at : null,
    outAccount: status === parcelStatus.arrive ? '' : account,
    outWay: leaves ? (outWay ?? null) : null,
    outSource: leaves ? outSource : '',
    isSelfPick: 0,
  });
  log(platform.db, parcel.id, how ?? deed.how, { account, at, comment });
  parcelMoved.emit(platform, { parcel, from, at, isWrittenOff });
}

export function log(db: Database, parcelId: number, type: number, { account, at = now(), comment = '' }: Deed) {
  db.insert('parcelLog', { parcelId, handleType: type, handleTime: at, account, comment });
}

/** Tells the express company that a parcel is signed for, while it stays on the shelf. */
export function signOnly(db: Database, parcel: Parcel, deed: Deed) {
  change(db, parcel, { signStatus: 1 });
  log(db, parcel.id, handleType.signOnly, deed);
}

export function readParcel(db: Database, id: number) {
  const parcel = db.get<Parcel>('SELECT * FROM parcel WHERE id = ?', id);
  if (!parcel) throw new Refusal('包裹不存在');
  return parcel;
}

/** A station's parcels by their ids, refused when one is missing or another station's. */
export function ownParcels(db: Database, stationId: number, ids: number[]) {
  if (!ids.length) throw new Refusal('请选择包裹');
  return [...new Set(ids)].map(id => {
    const parcel = readParcel(db, id);
    if (parcel.stationId !== stationId) throw new Refusal('包裹不存在');
    return parcel;
  });
}
