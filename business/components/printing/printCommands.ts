import { retry } from 'es-toolkit/function';
import { formatArray } from '@/app/format/json';
import { gotNoReply } from '@/app/hooks/failures';
import type { ChosenPrinter } from '@/app/store/printerRecord';
import type { RkSettingData } from '@/app/store/settingRecords';
import type { ApiEnvelope } from '@/app/request/types';
import { Toast } from '@/common/base/toast';
import type { Id } from '@/business/domain/types/ids';
import { isCloudPrinter } from './chosenPrinter';
import {
  notePrintApi,
  orderInfoPrintApi,
  ShelfNumberPrintApi,
  stickerPrintApi,
  type LabelRequest,
  type StickerRequest,
  type TargetPrinter,
  type WaybillRequest,
} from './printApi';
import type { PrintJob } from './printerConnection';
import { tellAfterReason, tellFailure, tellReason } from './reasons';

const noCommands = '指令获取失败';
const sentToCloud = ({ qprintFlag = '0' }: Partial<TargetPrinter>) => qprintFlag === '1';

/** Asks for commands and tells the user whatever stands in the way of printing; the job is then empty. */
async function getCommands<Reply>(
  ask: Promise<ApiEnvelope<Reply>>,
  read: (reply: ApiEnvelope<Reply>) => PrintJob,
): Promise<PrintJob> {
  try {
    const reply = await ask;
    if (reply.e === '200') return read(reply);
    tellReason(reply.msg);
  } catch (failure) {
    tellReason(`${noCommands}:${(failure as Error).message}`);
  }
  return [];
}

function sent<Job>(job: Job) {
  tellAfterReason('打印任务发送成功');
  return job;
}

function usable(entries: { cmd?: string }[], all: unknown[]) {
  const commands = entries.flatMap(({ cmd }) => cmd || []);
  if (all.length && !commands.length) tellReason(noCommands);
  return commands;
}

/** Commands whose answer was lost have printed nothing yet. A cloud box may have its label out by then. */
const askForLabels = (request: LabelRequest) =>
  retry(() => notePrintApi(request), { retries: sentToCloud(request) ? 0 : 1, shouldRetry: gotNoReply });

export const getCmdNotePrintApi = (request: LabelRequest) =>
  getCommands(askForLabels(request), reply =>
    sentToCloud(request) ? sent(reply) : usable(formatArray(reply.data), formatArray(reply.data)),
  );

export const getCmdPrintApi = (request: WaybillRequest) =>
  getCommands(orderInfoPrintApi(request), reply => {
    if (sentToCloud(request)) return sent([reply.data]);
    const entries = formatArray(reply.data?.data);
    return usable(
      entries.filter(({ status }) => status === 'success'),
      entries,
    );
  });

/** One sticker, with which a customer sends a parcel. */
export const getPrintJjApi = (request: StickerRequest) =>
  getCommands(stickerPrintApi(request), reply => {
    if (sentToCloud(request)) return sent([reply.data]);
    if (reply.data?.cmd) return [reply.data.cmd];
    tellReason(noCommands, Toast.showShortCenter);
    return [];
  });

/** True for a list or record without content. */
export const isEmpty = (value: object) => Object.keys(value).length === 0;

function checked(job: PrintJob) {
  if (!isEmpty(job)) return job;
  tellFailure('获取打印指令失败');
  return [];
}

const target = (printer: ChosenPrinter = {}): TargetPrinter => ({
  codetype: printer.commandType || 'TSPL',
  model: printer.name,
  deviceId: printer.udid,
  qprintFlag: isCloudPrinter(printer) ? '1' : '0',
});

interface Customer {
  userId: Id;
  stationName?: string;
  lastPrinterInfo?: ChosenPrinter;
}

export interface LabelParams extends Customer {
  rkSettingData: RkSettingData;
  /** Pick-up codes, joined by ",". */
  printCodeValue?: string;
  /** Their waybills, joined by ",". */
  barcode?: string;
  /** "1": the waybills are printed too. */
  printBarcode?: string;
  papersize?: string;
  printnumber?: string;
  tailNeedLarge?: string;
}

/** Pick-up labels. */
export async function getLabelCmdPrintList({
  userId,
  stationName,
  rkSettingData,
  lastPrinterInfo,
  ...label
}: LabelParams) {
  const { printCodeValue, barcode = '', printBarcode, papersize, printnumber = '1', tailNeedLarge } = label;
  const { codetype, model, deviceId, qprintFlag } = target(lastPrinterInfo);
  const job = await getCmdNotePrintApi({
    stationId: userId,
    codetype,
    model,
    deviceId,
    printtype: '3',
    bigFontPrint: rkSettingData.bigFontPrint || '0',
    papersize,
    stationName,
    userNewApi: rkSettingData.useNewApi === '1',
    qprintFlag,
    barcode: printBarcode === '1' ? barcode.replace(' ', '') : '',
    notecontent: printCodeValue,
    printnumber,
    tailNeedLarge,
  });
  return checked(job);
}

/** The waybill of the send order with this id. */
export async function getCopyCmdPrintList({ userId, stationName, id, lastPrinterInfo }: Customer & { id?: Id }) {
  return checked(
    await getCmdPrintApi({ stationId: userId, id, stationName, ...target(lastPrinterInfo), printtype: '1' }),
  );
}

export const getCmdPrintList = ({ orderDetail, ...customer }: Customer & { orderDetail: { id?: Id } }) =>
  getCopyCmdPrintList({ ...customer, id: orderDetail.id });

/** Shelf labels. Also empty for a cloud box, which has printed them by then. */
export async function getShelfCmdPrintList({
  userId,
  lastPrinterInfo,
  ...labels
}: Customer & { papersize?: string; shelfnumber: string }): Promise<PrintJob> {
  try {
    const commands = (await ShelfNumberPrintApi({ stationId: userId, ...labels, ...target(lastPrinterInfo) })) ?? [];
    return isCloudPrinter(lastPrinterInfo) && !isEmpty(commands) ? sent([]) : checked(formatArray(commands));
  } catch {
    return []; // the request layer has shown a toast
  }
}
