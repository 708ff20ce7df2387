import dayjs from 'dayjs';
import { chunk, range } from 'es-toolkit';
import { getNowFormatDate } from '@/app/format/dates';
import { formatObject, safeParseJSON } from '@/app/format/json';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import type { RkSettingData } from '@/app/store/settingRecords';
import type { Run } from '@/business/components/printing/useLabelRun';
import { modeOf } from '@/business/domain/pickupCode/modes';
import { getFormatSelectPickerTitle, type PickerValue } from '@/business/domain/pickupCode/numbering';
import type { Id } from '@/business/domain/types/ids';

/** The pick-up codes that a run prints. */
export interface LabelRange {
  selectPickerValue: PickerValue;
  startNumber: string;
  endNumber: string;
}

type LastPrintCode = Partial<Record<keyof LabelRange | 'lastTime', string>>;

const chunkSize = 50;
const keyOf = (userId: Id, encodeType = '') => ({ userId, key: `lastPrintCode${encodeType}` });

/** Counted numbers with the day in front of them. */
function countsAfterDay(encodeType?: string) {
  const mode = modeOf(encodeType);
  return Boolean(mode?.hasDay && !mode.tailOf);
}

export function firstRange(encodeType?: string): LabelRange {
  const first = countsAfterDay(encodeType) ? 1 : dayjs().date() * 1000 + 1;
  return {
    selectPickerValue: encodeType === '1' ? ['A'] : ['A普通', '1', '1'],
    startNumber: String(first),
    endNumber: String(first + 1),
  };
}

/** Where today's last run has ended, else the day's first numbers. */
export async function restoreRange(userId: Id, encodeType?: string): Promise<LabelRange> {
  const stored: LastPrintCode = formatObject(
    safeParseJSON<LastPrintCode>(await getDeSerializer(keyOf(userId, encodeType))),
  );
  const { lastTime, selectPickerValue = 'A', startNumber = '', endNumber = '' } = stored;
  return lastTime === getNowFormatDate()
    ? { selectPickerValue: selectPickerValue.split(','), startNumber, endNumber }
    : firstRange(encodeType);
}

/** Follows the first `count` labels of a range, or all of them. */
export function rangeAfter({ selectPickerValue, startNumber, endNumber }: LabelRange, count?: number): LabelRange {
  const next = count === undefined ? Number(endNumber) + 1 : Number(startNumber) + count;
  return { selectPickerValue, startNumber: String(next), endNumber: String(next + 1) };
}

export function storeRange(userId: Id, encodeType: string | undefined, next: LabelRange) {
  const record: LastPrintCode = {
    lastTime: getNowFormatDate(),
    ...next,
    selectPickerValue: next.selectPickerValue.join(','),
  };
  return setSerializer({ ...keyOf(userId, encodeType), value: JSON.stringify(record) });
}

/** For a run that is about to begin: how to take back what it stores. */
export async function keepStored(userId: Id, encodeType?: string) {
  const value = await getDeSerializer<string>(keyOf(userId, encodeType));
  return () => setSerializer({ ...keyOf(userId, encodeType), value: value ?? '' });
}

/** Why a range can't be printed. */
export function faultOf({ startNumber, endNumber }: LabelRange) {
  if (!startNumber) return '起始编号不能为空';
  if (!endNumber) return '结束编号不能为空';
  if (!/^\d+$/.test(startNumber + endNumber)) return '编号格式错误';
  return Number(startNumber) > Number(endNumber) ? '结束编号必须大于起始编号' : undefined;
}

export function codesOf({ selectPickerValue, startNumber, endNumber }: LabelRange, rkSettingData: RkSettingData) {
  const title = getFormatSelectPickerTitle({ selectPickerValue, rkSettingData });
  const head = (title && `${title}-`) + (countsAfterDay(rkSettingData.parcelEncodeType) ? dayjs().format('DD') : '');
  return range(Number(startNumber), Number(endNumber) + 1).map(number => head + number);
}

interface Printer<Job> {
  /** So many labels will have been sent after the chunk that comes now. */
  onChunk(count: number): Promise<unknown>;
  /** Undefined when the commands didn't come. */
  getCommands(codes: string[]): Promise<Job | undefined>;
  print(job: Job): Promise<boolean>;
}

/** Prints chunk after chunk until one fails or the page is left. Tells how many labels were sent to the printer, and came out. */
export async function printInChunks<Job>(codes: string[], printer: Printer<Job>, { say, left }: Run) {
  let [sent, printed] = [0, 0];
  for (const part of chunk(codes, chunkSize)) {
    if (left.aborted) break;
    const end = sent + part.length;
    const places = `${sent + 1}-${end}`;
    await printer.onChunk(end);
    say(`开始获取${places}打印指令`);
    const job = await printer.getCommands(part);
    if (job === undefined) break;
    sent = end;
    say(`开始打印标签${places}`);
    if (!(await printer.print(job))) break;
    printed = end;
  }
  return { sent, printed };
}
