import { safeParseJSON } from '@/app/format/json';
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

/** Every batch page reads and writes the one list of a user, so that all their writes go one after the other. */
let lastWrite: Promise<unknown> = Promise.resolve();

/** The last write, while it waits for its turn. A newer list takes the place of its rows, so that a slow device keeps up. */
let waiting: { userId: Id; rows: ScanResultItem[]; written: Promise<void> } | undefined;

/** Settles when the device holds the list, or a newer one. */
export function writeScanList(userId: Id, rows: ScanResultItem[]): Promise<void> {
  if (waiting?.userId === userId) {
    waiting.rows = rows;
    return waiting.written;
  }
  const written = lastWrite.then(() => {
    if (waiting === write) waiting = undefined;
    return setSerializer({ ...keyOf(userId), value: JSON.stringify(write.rows) });
  });
  const write: NonNullable<typeof waiting> = { userId, rows, written };
  waiting = write;
  lastWrite = written.catch(() => {});
  return written;
}

/** The scans that weren't submitted yet, newest first. */
export async function readScanList(userId: Id): Promise<ScanResultItem[]> {
  await lastWrite;
  const stored = safeParseJSON<ScanResultItem[] | null>(await getDeSerializer(keyOf(userId)));
  return Array.isArray(stored) ? stored : [];
}
