import { Mutex, withTimeout } from 'es-toolkit/promise';
import { safeParseJSON } from '@/app/format/json';
import type { ChosenPrinter } from '@/app/store/printerRecord';
import { RunningWork } from '@/common/base/RunningWork';
import { Toast } from '@/common/base/toast';
import { onDeviceEvent } from '@/native/events';
import { PrinterUtils } from '@/native/modules';
import type { PrinterAnswer, PrinterRecord } from '@/native/moduleTypes';
import { isAndroid } from '@/native/platform';
import { BLUETOOTH, isCloudPrinter, isReplaced, latestPrinter, onReplaced } from './chosenPrinter';
import { tellAfterReason, tellReason } from './reasons';

const connectTime = 15_000;
const printTimePerLabel = 5_000;

const turn = new Mutex();

/** Commands of two jobs must not mix on their way to the printer. */
export async function inTurn<Result>(work: () => Promise<Result>) {
  await turn.acquire();
  try {
    return await work();
  } finally {
    turn.release();
  }
}

/** A printer that is switched off or out of reach may never answer; nobody waits for it longer than `limit`. */
async function ask(
  request: () => Promise<PrinterAnswer>,
  limit: number,
  silence: PrinterAnswer,
): Promise<PrinterAnswer> {
  try {
    return (await withTimeout(request, limit)) ?? {};
  } catch {
    return silence;
  }
}

const isConnected = ({ status }: PrinterAnswer) => status !== 'false';
const noConnection = { status: 'false' };

/** Android connects by itself when it prints. */
export const getConnectStatus = async () =>
  isAndroid() || isConnected(await ask(() => PrinterUtils.connectStatus({}), connectTime, noConnection));

/** The native module's own answer. */
export const askToConnect = (printer: ChosenPrinter) =>
  ask(() => PrinterUtils.connectPrinter({ ...printer } as PrinterRecord), connectTime, noConnection);

export const connectPrinter = async (printer: ChosenPrinter) =>
  printer.printerType !== BLUETOOTH || isConnected(await askToConnect(printer));

/** What is being printed, from the request for its commands until its last label is out. */
const jobs = new RunningWork();

/** The printer is kept until this has ended. */
export const keepPrinter = jobs.track;

/** Pages let the printer go when they close. What they have begun to print comes out first. */
export function disconnectPrinter(printer?: ChosenPrinter) {
  if (printer?.printerType === BLUETOOTH) void letGo(printer);
}

async function letGo(printer: ChosenPrinter) {
  await jobs.ended();
  const disconnect = () => PrinterUtils.disconnectPrinter() as Promise<PrinterAnswer>;
  await inTurn(() => whileChosen(latestPrinter(printer), ask(disconnect, connectTime, {})));
}

/** A printer that the search found. */
export interface FoundPrinter {
  name: string;
  udid: string;
}

/** Looks for printers nearby until the returned function is called. */
export function searchPrinters(onFound: (device: Partial<FoundPrinter>) => void) {
  const stopListening = onDeviceEvent('scanResult', report =>
    onFound(Object(safeParseJSON(report)) as Partial<FoundPrinter>),
  );
  void ask(() => PrinterUtils.startScan({}) as Promise<PrinterAnswer>, connectTime, {});
  return () => {
    stopListening();
    void ask(() => PrinterUtils.stopScan({}) as Promise<PrinterAnswer>, connectTime, {});
  };
}

/** Commands for the printer, or what the server answered when it has printed on a cloud box itself. */
export type PrintJob = readonly unknown[] | object;

export const printFailure = '打印失败，请检查打印机';
const notPrinted: PrinterAnswer = { type: 'fail' };
const noAnswer: PrinterAnswer = { type: 'silent' };

/** A longer run ends there: each further job would keep the overlay up as long again. */
export const isSilent = ({ type }: PrinterAnswer) => type === noAnswer.type;

/** What each printer was given last: it may still be printing when nobody waits for it any more. */
const lastJobs = new Map<string | undefined, Promise<PrinterAnswer>>();

async function hand(cmd: PrintJob, printInfo: ChosenPrinter, chosen: ChosenPrinter) {
  await lastJobs.get(printInfo.udid);
  if (isReplaced(chosen)) return notPrinted;
  const limit = connectTime + printTimePerLabel * Object.keys(cmd).length;
  const print = () => PrinterUtils.printData(isAndroid() ? { cmd, printInfo } : cmd).catch(() => notPrinted);
  return ask(print, limit, noAnswer);
}

/** Nobody waits for a printer once another one is chosen. */
function whileChosen(printer: ChosenPrinter, job: Promise<PrinterAnswer>) {
  return new Promise<PrinterAnswer>(resolve => {
    const stop = onReplaced(printer, () => resolve(notPrinted));
    void job.then(resolve).finally(stop);
  });
}

export interface PrintRequest {
  cmd: PrintJob;
  lastPrinterInfo?: ChosenPrinter;
}

/** For who holds the printer's turn. `chosen` was the chosen printer when the job was begun. */
export async function printNow(
  { cmd, lastPrinterInfo = {} }: PrintRequest,
  chosen = latestPrinter(lastPrinterInfo),
): Promise<PrinterAnswer> {
  if (isCloudPrinter(lastPrinterInfo)) return { type: 'success' };
  const job = keepPrinter(hand(cmd, lastPrinterInfo, chosen));
  lastJobs.set(lastPrinterInfo.udid, job);
  const answer = await whileChosen(chosen, job);
  if (answer.type === 'success') tellAfterReason('打印成功');
  else tellReason(printFailure, Toast.showShortCenter);
  return answer;
}

/** Prints what the server has made for the chosen printer, and tells the user how it went. */
export function printOrderUtils(request: PrintRequest) {
  if (isCloudPrinter(request.lastPrinterInfo)) return printNow(request);
  const chosen = latestPrinter(request.lastPrinterInfo ?? {});
  return inTurn(() => printNow(request, chosen));
}
