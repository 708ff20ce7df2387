import { checkSimpleMobilePhone } from '@/app/format/phones';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { isIos } from '@/native/platform';
import { mobileOf, type Scan } from './scans';
import type { InboundState } from './state';

/** What a scan meets: the form and the batch as they stand. */
export type Desk = Pick<InboundState, 'barcode' | 'inputPhone' | 'scanModel' | 'scanResultList' | 'unsaved'> & {
  isSingle: boolean;
  /** The waybill as its label has it. */
  scannedMailNo?: string;
  /** The operator is typing it. */
  isWaybillUnfinished?: boolean;
  isPhoneUnfinished?: boolean;
  /** The parcel on the form makes no room for another. */
  keepsForm?: boolean;
};

export interface Refusal {
  /** Undefined: the scan is dropped without a word. */
  voice?: string;
  toast?: string;
  place?: 'bottom' | 'long';
  /** The parcel on the form or the batch is in the way; once that has changed, the same scan counts again. */
  isHeldUp?: true;
  /** The waybill is a repeat, whatever else its label brings. */
  isDone?: true;
}

/** Why a scan goes no further; undefined when it does. */
export type ScanRule = Rule<Scan>;
type Rule<Judged> = (judged: Judged, desk: Desk) => Refusal | undefined;

const dropped: Refusal = {};
export const batchLimit = 100;

/** Another parcel is on the form. A stray digit, or a piece of a waybill that was left there, makes none. */
export const isOtherWaybill = (scan: Scan, { barcode }: Pick<Desk, 'barcode'>) =>
  simpleCheckWayBillNo(barcode) && barcode !== scan.code;
/** What the parcel on the form is waiting for. */
const ask = (barcode: string, step: '请扫描手机号' | '请提交入库'): Refusal => ({
  voice: '错误',
  toast: `单号：${barcode},${step}`,
  isHeldUp: true,
});
const askForPhone = (barcode: string) => ask(barcode, '请扫描手机号');

export const isFull: ScanRule = (_, { scanResultList }) =>
  scanResultList.length >= batchLimit ? { toast: `一次最多只能批量入库${batchLimit}条`, isHeldUp: true } : undefined;
export const isFullAloud: ScanRule = (scan, desk) => {
  const refusal = isFull(scan, desk);
  return refusal && { ...refusal, voice: '错误' };
};

export const isNoWaybill: ScanRule = ({ type, code }) =>
  type === 'barcode' && simpleCheckWayBillNo(code) ? undefined : dropped;

export const isInBatch: ScanRule = ({ code }, { scanResultList }) =>
  scanResultList.some(({ barcode }) => barcode === code)
    ? { voice: '运单号重复', toast: '运单号重复', place: 'bottom', isDone: true }
    : undefined;

/** Whatever a label did now, the rest of the typing would land in its waybill. */
export const isWaybillUnfinished: ScanRule = ({ type, code }, desk) =>
  desk.isWaybillUnfinished && type === 'barcode' && simpleCheckWayBillNo(code)
    ? { voice: '错误', toast: '请检查单号', isHeldUp: true }
    : undefined;

/** The parcel on the form is read again after its waybill was corrected, or while it is. */
const isOwnLabel = (scan: Scan, desk: Desk) =>
  !scan.isEntered && desk.scannedMailNo === scan.code && (isOtherWaybill(scan, desk) || desk.isWaybillUnfinished);
export const isCorrected: ScanRule = (scan, desk) => (isOwnLabel(scan, desk) ? dropped : undefined);
export const isCorrectedAloud: ScanRule = (scan, desk) =>
  isOwnLabel(scan, desk) ? { voice: '错误', toast: '单号重复', isHeldUp: true } : undefined;

/** The parcel on the form is read again although nothing is missing. */
export const isComplete: ScanRule = ({ code }, { barcode, inputPhone }) =>
  code === barcode && checkSimpleMobilePhone(inputPhone) ? dropped : undefined;
export const hasPhone: ScanRule = ({ code }, { barcode, inputPhone }) =>
  code === barcode && inputPhone ? dropped : undefined;
export const hasPhoneAloud: ScanRule = ({ code }, { barcode, inputPhone }) =>
  code === barcode && inputPhone ? { voice: '错误', toast: '单号重复' } : undefined;

/** iOS reads waybill and phone in separate shots, in this order. */
export const isPhoneFirst: ScanRule = ({ labelPhone }, { scanModel, barcode }) =>
  isIos() && scanModel === 'single' && !simpleCheckWayBillNo(barcode) && checkSimpleMobilePhone(labelPhone)
    ? { voice: '错误', toast: '请先扫描单号' }
    : undefined;

/** The reader took a piece of the waybill on the form for a phone. */
export const isPieceOfWaybill: ScanRule = ({ code, labelPhone }, { barcode }) => {
  if (!code) return dropped;
  const phone = mobileOf(labelPhone);
  const isPiece =
    phone && simpleCheckWayBillNo(barcode) && (barcode.includes(phone) || barcode.includes(phone.slice(2, 7)));
  return isPiece ? dropped : undefined;
};

/** A label that is still before the camera mustn't overwrite the phone that is being typed for it. */
export const bringsNothingNew: ScanRule = ({ code, labelPhone }, { barcode, isPhoneUnfinished }) =>
  code === barcode && (!labelPhone || isPhoneUnfinished) ? dropped : undefined;

/** Where a batch has rows already, its own rules say what the parcel lacks. */
export const isPhoneUnfinished: ScanRule = (scan, desk) =>
  desk.isPhoneUnfinished && !desk.scanResultList.length && isOtherWaybill(scan, desk)
    ? askForPhone(desk.barcode)
    : undefined;

/** Likewise behind one that has no phone at all. */
export const lacksPhone: ScanRule = (scan, desk) =>
  !desk.inputPhone && !desk.scanResultList.length && isOtherWaybill(scan, desk) ? askForPhone(desk.barcode) : undefined;

/** A parcel without its phone blocks the next one. For a single parcel a masked phone isn't enough either. */
export const lacksWholePhone: ScanRule = (scan, desk) =>
  isOtherWaybill(scan, desk) && (!desk.inputPhone || (desk.isSingle && desk.inputPhone.includes('***')))
    ? askForPhone(desk.barcode)
    : undefined;

export const lacksPhoneAtTerminal: ScanRule = (scan, desk) =>
  !desk.inputPhone && isOtherWaybill(scan, desk) ? { ...askForPhone(desk.barcode), place: 'long' } : undefined;

// Nothing takes the place of a parcel whose save failed, nor of one that is still to be saved by a press.

export const isUnsaved = (_: unknown, { unsaved }: Desk): Refusal | undefined =>
  unsaved ? { voice: '错误', toast: unsaved, place: 'long', isHeldUp: true } : undefined;

export const waitsForPress = (_: unknown, { barcode, inputPhone, keepsForm }: Desk): Refusal | undefined =>
  keepsForm ? { ...ask(barcode, inputPhone ? '请提交入库' : '请扫描手机号'), place: 'long' } : undefined;

/** The parcel's own label may still be before the camera, or bring the phone that it lacks. */
export const forOthers =
  (rule: ScanRule): ScanRule =>
  (scan, desk) =>
    isOtherWaybill(scan, desk) ? rule(scan, desk) : undefined;

export function judge<Judged>(rules: readonly Rule<Judged>[], judged: Judged, desk: Desk): Refusal | undefined {
  for (const rule of rules) {
    const refusal = rule(judged, desk);
    if (refusal) return refusal;
  }
}
