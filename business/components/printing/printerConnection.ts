import { withTimeout } from 'es-toolkit/promise';
import type { ChosenPrinter } from '../../../app/store/printerRecord';
import { Toast } from '../../../common/base/toast';
import { PrinterUtils } from '../../../native/modules';
import type { PrinterAnswer, PrinterRecord } from '../../../native/moduleTypes';
import { isAndroid } from '../../../native/platform';
import { BLUETOOTH, isCloudPrinter } from './chosenPrinter';

const connectTime = 15_000;
const printTimePerLabel = 5_000;

/** A printer that is switched off or out of reach may never answer; nobody waits for it longer than `limit`. */
async function ask(request: () => Promise<PrinterAnswer>, limit: number, silence: PrinterAnswer): Promise<PrinterAnswer> {
  try {
    return (await withTimeout(request, limit)) ?? {};
  } catch {
    return silence;
  }
}

const isConnected = ({ status }: PrinterAnswer) => status !== 'false';
const noConnection = { status: 'false' };

/** Android connects by itself when it prints. */
export const getConnectStatus = async () => isAndroid() || isConnected(await ask(() => PrinterUtils.connectStatus({}), connectTime, noConnection));

/** The native module's own answer. */
export const askToConnect = (printer: ChosenPrinter) =>
  ask(() => PrinterUtils.connectPrinter({ ...printer } as PrinterRecord), connectTime, noConnection);

export const connectPrinter = async (printer: ChosenPrinter) => printer.printerType !== BLUETOOTH || isConnected(await askToConnect(printer));

export function disconnectPrinter(printer?: ChosenPrinter) {
  if (printer?.printerType === BLUETOOTH) void ask(() => PrinterUtils.disconnectPrinter() as Promise<PrinterAnswer>, connectTime, {});
}

/** Commands for the printer, or what the server answered when it has printed on a cloud box itself. */
export type PrintJob = readonly unknown[] | object;

/** Prints what the server has made for the chosen printer, and tells the user how it went. */
export async function printOrderUtils({ cmd, lastPrinterInfo = {} }: { cmd: PrintJob; lastPrinterInfo?: ChosenPrinter }): Promise<PrinterAnswer> {
  if (isCloudPrinter(lastPrinterInfo)) return { type: 'success' };
  const job = isAndroid() ? { cmd, printInfo: lastPrinterInfo } : cmd;
  const limit = connectTime + printTimePerLabel * Object.keys(cmd).length;
  const answer = await ask(() => PrinterUtils.printData(job), limit, { type: 'fail' });
  Toast.showShortCenter(answer.type === 'success' ? '打印成功' : '打印失败，请检查打印机');
  return answer;
}
