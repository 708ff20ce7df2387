import { createApi } from '@/app/request/createApi';
import { copyOrder, createSendApi, printActionName } from '@/business/domain/sendOrder/sendApi';
import { wholeReply } from '@/app/request/wholeReply';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { Id, StationRequest, Switch } from '@/business/domain/types/ids';

/** The printer that commands are made for. With `qprintFlag` "1" it's a cloud box, and the server prints itself. */
export interface TargetPrinter {
  codetype?: string;
  model?: string;
  deviceId?: string;
  qprintFlag: Switch;
}

export interface LabelRequest extends StationRequest, TargetPrinter {
  stationName?: string;
  printtype: '3';
  /** "1": smaller letters, for printers that print too large. */
  bigFontPrint: string;
  papersize?: string;
  /** The new layout, which has a path of its own. */
  userNewApi: boolean;
  /** Waybills to be printed as barcodes, joined by ",". */
  barcode: string;
  /** Pick-up codes, joined by ",". */
  notecontent?: string;
  /** Copies of each label. */
  printnumber: string;
  tailNeedLarge?: string;
}

const labelApis = {
  old: wholeReply(createApi<LabelRequest, { cmd?: string }[]>('NotePrintApi/noteprint.do')),
  new: wholeReply(createApi<LabelRequest, { cmd?: string }[]>('NotePrintNewApi/noteprint.do')),
};
export const notePrintApi = (request: LabelRequest) => labelApis[request.userNewApi ? 'new' : 'old'](request);

export interface WaybillRequest extends StationRequest, TargetPrinter {
  stationName?: string;
  /** The send order. */
  id?: Id;
  printtype: '1';
}

export const orderInfoPrintApi = wholeReply(
  createApi<WaybillRequest, { data?: { status?: string; cmd?: string }[] }>('OrderInfoPrintApi/orderinfoprint.do'),
);

export interface ShelfLabelRequest extends StationRequest, TargetPrinter {
  stationName?: string;
  papersize?: string;
  /** Shelf and layer, such as "3-2", joined by ",". */
  shelfnumber: string;
}

export const ShelfNumberPrintApi = createApi<ShelfLabelRequest, string[] | undefined>(
  'ShelfNumberPrintApi/shelfnumberprint.do',
);

export type StickerRequest = StationRequest & TargetPrinter;

export const stickerPrintApi = wholeReply(createSendApi(printActionName));

/** `copyNum` further orders like the one given. */
export interface CopyRequest extends StationRequest {
  copyNum: number;
  sendId: Id;
}

export const copyOrderApi = wholeReply(createSendApi(copyOrder));

// Cloud boxes

interface BoxOwner {
  uid: Id;
  ext5: Id;
}

export interface BoundBox {
  deviceName?: string;
  deviceId: string;
  /** The binding. */
  id: Id;
}

export const addCloudPrinterApi = createApi<BoxOwner & { deviceId: string }>('qprint/bindQprintDevice.do');
export const addCloudPrinterAction = callWithLoading(addCloudPrinterApi);

export const deleteCloudPrinterApi = createApi<{ id?: Id }>('qprint/unBindQprintDevice.do');
export const deleteCloudPrinterAction = callWithLoading(deleteCloudPrinterApi);

export const getBindCloudPrinterApi = createApi<BoxOwner, { records?: BoundBox[] }>('qprint/getBindDevices.do');
export const getBindCloudPrinterAction = callWithoutLoading(getBindCloudPrinterApi);

export const setDefaultBindDeviceApi = createApi<StationRequest & { deviceId?: string }>(
  'qprint/setDefaultBindDevice.do',
);
export const setDefaultBindDeviceAction = callWithoutLoading(setDefaultBindDeviceApi);

/** A message for the box itself; `datas` is a JSON text. */
export interface BoxMessage {
  data: { datas: string; ext5: string };
  info: { deviceId?: string; userId: Id; bizInfo1: string; status: number };
}

export const sendPrintCustMsgApi = createApi<BoxMessage>('qprint/sendPrintCustMsg');
export const sendPrintCustMsgAction = callWithLoading(sendPrintCustMsgApi);
