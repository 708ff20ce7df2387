import { safeParseJSON } from '@/app/format/json';
import { succeeds } from '@/app/hooks/failures';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import type { ExpressCompany } from '@/app/store/companyRecords';
import type { Courier } from '@/business/domain/types/cooperation';
import type { Id } from '@/business/domain/types/ids';
import type { Typed } from './engine/typed';

/** A scanned parcel that waits to be submitted with its batch. */
export interface ScanResultItem {
  /** The waybill number. */
  barcode: string;
  inputPhone: string;
  /** The phone in two parts; used when `inputPhone` is empty. */
  sevenPhone?: string;
  lastPhone?: string;
  inputName: string;
  selectCompany: Partial<ExpressCompany>;
  selectCourier?: Partial<Courier>;
  recipientLabel?: string;
  /** The pick-up code's part before the number, as it is sent. */
  pickerValue: string;
  /** Its number, with the day in front where codes have one. */
  number: string;
  /** The whole pick-up code as the station shows it. */
  autoNumber: string;
  /** The waybill's tag, "0" for none. */
  type?: string;
  /** How pick-up codes were numbered when the parcel was scanned. */
  encodeType?: string;
  /** Late replies leave it as it is. */
  typed?: Typed;
  /** "2": the recipient is on the red list. */
  status?: string;
  /** What was sent by the first save that got no answer: the station may hold the parcel so. */
  unanswered?: string;
  /** Why the station refused it: "1" the waybill is in stock already, else its code is taken. */
  repeatType?: string | number;
}

/** The pick-up code as labels show it. Where the letter is hidden and there is no shelf, the number stands alone. */
export const shownCodeOf = ({ autoNumber = '' }: Partial<ScanResultItem>) => autoNumber.replace(/^-/, '');

const keyOf = (userId: Id) => ({ userId, key: 'localScanResultList' });

/** Each user's newest list, until the device holds it: that may have no room. */
const unstored = new Map<string, ScanResultItem[]>();

/** Every batch page reads and writes the one list of a user, so that all their writes go one after the other. */
let lastWrite: Promise<unknown> = Promise.resolve();

/** Each user's next write, until it begins. Whoever comes before that shares it, so that a slow device keeps up. */
const waiting = new Map<string, Promise<void>>();

/** Settles when the device holds the newest list, and fails while it has no room for it. */
export function storeScanList(userId: Id): Promise<void> {
  const user = String(userId);
  const shared = waiting.get(user);
  if (shared) return shared;
  const stored = lastWrite.then(async () => {
    waiting.delete(user);
    const rows = unstored.get(user);
    if (!rows) return;
    await setSerializer({ ...keyOf(userId), value: JSON.stringify(rows) });
    if (unstored.get(user) === rows) unstored.delete(user);
  });
  waiting.set(user, stored);
  lastWrite = stored.catch(() => {});
  return stored;
}

export function writeScanList(userId: Id, rows: ScanResultItem[]) {
  unstored.set(String(userId), rows);
  return storeScanList(userId);
}

/** False when the device had no room for the list, which would be lost with the app: the operator is told. */
export async function isStored(stored: Promise<void>, tell: (text: string) => void) {
  const hasRoom = await succeeds(stored);
  if (!hasRoom) tell('手机存储空间不足，请清理后再操作');
  return hasRoom;
}

/** The scans that weren't submitted yet, newest first. */
export async function readScanList(userId: Id): Promise<ScanResultItem[]> {
  await storeScanList(userId).catch(() => {}); // there may be room by now
  const stored = safeParseJSON<ScanResultItem[] | null>(await getDeSerializer(keyOf(userId)));
  return unstored.get(String(userId)) ?? (Array.isArray(stored) ? stored : []);
}
