import type { OrderSetData } from '../store/settingRecords';
import type * as names from './sendGateway';

/** What the send service's operations are given and answer. Money is in yuan, switches are "1" and "0". */
type Id = string | number;
type Switch = '1' | '0';

/** An order as it's written. */
export interface SendOrderForm {
  expressId: Id;
  orderType: Id;
  /** Kilograms. */
  weight: number;
  money: Id;
  note: string;
  /** Of the sender. */
  realName: string;
  idCard: string;
  /** 1: the station's name stands for the sender's. */
  isUseStationName: 1 | 0;
  sendName: string;
  sendPhone: string;
  sendProvinceName: string;
  sendCityName: string;
  sendAreaName: string;
  sendDetailPlace: string;
  receiveName: string;
  receivePhone: string;
  receiveProvinceName: string;
  receiveCityName: string;
  receiveAreaName: string;
  receiveDetailPlace: string;
}

/** An order as it's read. */
export interface SendOrder extends Partial<Omit<SendOrderForm, 'weight'>> {
  id: Id;
  weight?: Id;
  couponMoney?: Id;
  expressNum?: string | null;
  /** "5": it has no waybill number yet. */
  expressNumStatus?: Id;
}

/** What was understood of an address. */
export interface ParsedContact {
  name?: string;
  phone?: string;
  provinceName?: string;
  cityName?: string;
  areaName?: string;
  address?: string;
  note?: string;
}

/** 2 the sender, 1 the receiver. */
type Party = { type: 1 | 2 };

export interface SendPrintSettings {
  faceSheetShowPrice?: Switch;
  isShowWeight?: Switch;
  userCanSelfPrint?: Switch;
  printedNoticeSmsReceiver?: Switch;
  printedNoticeSmsSender?: Switch;
}

interface PrinterFields {
  /** "1": a cloud printer. */
  qprintFlag: Switch;
  codetype?: string;
  model?: string;
  deviceId?: string;
}

/** Days are "20261226". */
interface OrderQuery {
  pageSize: 10;
  /** From "1". */
  pageIndex: string;
  startDate: string;
  endDate: string;
  expressId?: Id;
  orderState?: Id;
  searchName?: string;
  [filter: string]: unknown;
}

type Answers<Reply, Request extends object = object> = { request: Request; reply: Reply };
type Records = Record<string, unknown>[];

export interface SendOperations {
  [names.companyListActionName]: Answers<{ companyId: Id; companyName: string }[]>;
  [names.queryAllOpenedExpressUsedSort]: Answers<unknown>;

  [names.simpleSendActionName]: Answers<{ sendId: Id }, SendOrderForm>;
  [names.modifySendActionName]: Answers<unknown, SendOrderForm & { sendId: Id }>;
  /** `copyNum` further orders like the one given; answers their ids. */
  [names.copyOrder]: Answers<Id[], { sendId: Id; copyNum: number }>;
  /** Fewer than ten records are the last. */
  [names.querySendPageListActionName]: Answers<{ records?: SendOrder[] }, OrderQuery>;
  [names.queryAppSendDetailActionName]: Answers<SendOrder, { id: Id }>;
  [names.appSupplyExpressNumActionName]: Answers<unknown, { expressId: string; sendId: Id; expressNum: string }>;
  [names.updateCustomerActionName]: Answers<{ recipientName?: string }, { sendId: Id }>;

  /** The photo as Base64. */
  [names.photoDistinguishActionName]: Answers<ParsedContact, Party & { base64PcData: string }>;
  [names.generalInputActionName]: Answers<ParsedContact, Party & { word: string }>;
  /** `isPass` 0: not verified. */
  [names.verifyRealNameByPhoneActionName]: Answers<{ isPass?: Id }, { mobile: string }>;

  [names.calculationMoneyActionName]: Answers<
    { money: Id },
    { expressId: Id; receiveCityName: string; sendPhone: string; weight: Id }
  >;
  [names.appCheckIsPaidActionName]: Answers<{ paid?: Switch }, { sendId: Id }>;
  [names.appConfirmSendPriceAndWeightActionName]: Answers<
    Record<string, unknown>,
    { sendId: Id; weight: Id; money: Id; paymentWay: 'pushCustomer' | 'wechatScan' | 'aliScan' | 'cash' }
  >;
  [names.selectSettlementLogActionName]: Answers<
    Records,
    { startDate: string; endDate: string; expressNumNamePhone: string }
  >;
  [names.getStatisticsActionName]: Answers<{ notPay?: Id; notVerifyPay?: Id; payNotPrint?: Id }>;

  /** Days are "2026-12-26". */
  [names.createMailBillActionName]: Answers<unknown, { startTime: string; endTime: string }>;
  [names.queryMailBillActionName]: Answers<Records>;
  [names.removeMailBillActionName]: Answers<unknown, { mailBillId: Id }>;

  [names.queryOrderSettingActionName]: Answers<OrderSetData>;
  [names.modifyOrderSettingActionName]: Answers<unknown, OrderSetData>;
  [names.queryPrintSettingActionName]: Answers<SendPrintSettings>;
  [names.modifyPrintSettingActionName]: Answers<unknown, SendPrintSettings>;

  [names.printActionName]: Answers<{ cmd?: string }, PrinterFields>;
  /** The order that a customer's QR code names, and its id. */
  [names.scanAndPrintActionName]: Answers<SendOrder | undefined, { mailCode: string }>;
  [names.appScanActionName]: Answers<Id | undefined, { mailCode: string }>;

  /** At most 100 at a time. */
  [names.batchImportCustomerActionName]: Answers<unknown, { customerList: { name: string; mobile: string }[] }>;
}
