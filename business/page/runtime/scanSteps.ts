import { simpleCheckWayBillNo } from '@/app/format/validators';
import type { ParamsOf } from '@/app/navigation/targets';
import { settings } from '@/settings';

/** What the camera reports. */
export interface Scan {
  code?: string;
  /** "barcode", or "hj" for a shelf code. */
  type?: string;
  /** "QR-Code" for a QR code. */
  typeName?: string;
}

/** What callers of the scanner receive: a waybill number, a login or cloud printer code, a customer's send order. */
export type ScanResult = string | { code: string; needGoPage: true } | { code: string; isScanSend: true };

export type ScanStep =
  | { hand: ScanResult; closes: boolean }
  | { open: 'HomePickupGoodsPage'; params: ParamsOf<'HomePickupGoodsPage'> }
  | { open: 'AuthorizationLoginHigh'; params: ParamsOf<'AuthorizationLoginHigh'> }
  | { openSendOrder: string }
  | { printSendOrder: string }
  | { askForPrinter: true };

export interface ScanSituation {
  /** The page that opened the scanner. */
  originFrom: string;
  isPrinting?: boolean;
  hasPrinter?: boolean;
}

const sendOrderAddress = /\/mailcode(mrvs)?\?idCode/;
const cloudPrinterPrefixes = ['zvk_cloudprint_', 'zvkcloud'];

function readResults({ type, typeName, ...scan }: Scan): ScanResult[] {
  const code = String(scan.code ?? '');
  const isCode = typeName === 'QR-Code' || type === 'barcode';
  const hasPrefix =
    isCode && [settings.authLoginCodePrefix, ...cloudPrinterPrefixes].some(prefix => code.startsWith(prefix));
  const results: ScanResult[] = hasPrefix ? [{ code, needGoPage: true }] : [];
  if (isCode && !hasPrefix && sendOrderAddress.test(code))
    results.push({ code: code.split('=')[1] ?? '', isScanSend: true });
  else if (simpleCheckWayBillNo(code)) results.push(code);
  return results;
}

/** The home screen has no use for a result itself: the scanner goes on to the page that does. */
function actForHome(result: ScanResult): ScanStep[] {
  if (typeof result === 'string') return [{ open: 'HomePickupGoodsPage', params: { combinedNo: result } }];
  if ('isScanSend' in result) return [{ openSendOrder: result.code }];
  return result.code.startsWith(settings.authLoginCodePrefix)
    ? [{ open: 'AuthorizationLoginHigh', params: { code: result.code } }]
    : [];
}

const isForHome = ({ originFrom }: ScanSituation) => originFrom === 'TovikView';

const handOver = (result: ScanResult, situation: ScanSituation): ScanStep[] =>
  isForHome(situation)
    ? actForHome(result)
    : [{ hand: result, closes: !(typeof result === 'object' && 'isScanSend' in result) }];

/** What follows from one scan. */
export function getScanSteps(scan: Scan, situation: ScanSituation): ScanStep[] {
  const results = readResults(scan);
  if (!situation.isPrinting) return results.flatMap(result => handOver(result, situation));
  return results.flatMap<ScanStep>(result => {
    if (typeof result === 'string' || !('isScanSend' in result)) return [];
    return situation.hasPrinter ? { printSendOrder: result.code } : { askForPrinter: true };
  });
}

/** What follows from a number typed by hand; undefined when it is no waybill number. */
export const getEntrySteps = (number: string, situation: ScanSituation) =>
  simpleCheckWayBillNo(number) ? handOver(number, situation) : [];
