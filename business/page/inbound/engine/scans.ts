import { formatObject, safeParseJSON } from '@/app/format/json';
import { checkSimpleMobilePhone } from '@/app/format/phones';

/** One code that a scanner read, with the phone that stood beside it. */
export interface Scan {
  /** The event as it came: equal ones are one scan. */
  text: string;
  /** "barcode" or, for a shelf, "hj". */
  type: string;
  code: string;
  /** As the label shows it: whole, masked or empty. */
  labelPhone: string;
  /** The camera could read the label beside its code. */
  hasLabelText: boolean;
  /** Spoken, or read on another page: the operator waits for an answer. */
  isEntered?: true;
}

type Fields = Record<string, unknown>;

const readFields = (text: unknown): Fields => formatObject(safeParseJSON<Fields>(text));

const textOf = (value: unknown) => (typeof value === 'string' ? value.trim() : '');

export function readCameraScan(text: string): Scan {
  const { data, type, baiduResult } = readFields(text);
  const label = readFields(baiduResult);
  return {
    text,
    type: textOf(type),
    code: textOf(data),
    labelPhone: textOf(label.reciverOne),
    hasLabelText: Object.keys(label).length > 0,
  };
}

/** Scanner terminals name their fields otherwise. */
export function readTerminalScan(text: string): Scan {
  const { barcode, type, phone } = readFields(text);
  return { text, type: textOf(type), code: textOf(barcode), labelPhone: textOf(phone), hasLabelText: true };
}

/** Shelf and layer of a shelf's code, such as "3-2"; undefined for other codes. */
export function readShelfCode(text: string): [string, string] | undefined {
  const { type, code } = readFields(text);
  return type === 'hj' ? splitShelfCode(textOf(code)) : undefined;
}

export function splitShelfCode(code: string): [string, string] {
  const [shelf = '', layer = ''] = code.split('-');
  return [shelf, layer];
}

export const mobileOf = (phone: string) => (checkSimpleMobilePhone(phone) ? phone : '');

/** The code of a light on a shelf. */
export const isLightDeviceCode = (code: string) => code.length === 12 && code.endsWith('C284');
