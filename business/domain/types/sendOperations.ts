import type { OrderSetData } from '@/app/store/settingRecords';
import type * as names from '../sendOrder/sendApi';
import type { Id, Switch } from './ids';

// What the send service's operations are given and answer. Money is in yuan.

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

/** An order as it's read. Times are Unix seconds; the codes have their labels in `business/domain/sendOrder/codes`. */
export interface SendOrder {
  id: Id;
  orderNum?: string;
  orderState?: number;
  paymentState?: Id;
  /** The channel of the payment, once a way is confirmed. */
  online?: Id;
  refundStatus?: string;
  /** 1: the sender's real name is known. */
  status?: number;
  orderSource?: Id;
  isUsedStationName?: number;
  orderType?: Id;
  weight?: Id;
  note?: string;
  /** After the coupon. */
  money?: Id;
  couponMoney?: Id;
  useCoupon?: Id;
  expressSort?: string;
  sendName?: string;
  sendPhone?: string;
  sendProvince?: string;
  sendCity?: string;
  sendArea?: string;
  sendAddress?: string;
  isAgreementCustomer?: Id;
  receiveName?: string;
  receivePhone?: string;
  receiveProvince?: string;
  /** The city. */
  receivePlace?: string;
  receiveArea?: string;
  receiveDetailPlace?: string;
  stationProvince?: string;
  stationPlace?: string;
  stationArea?: string;
  stationDetailPlace?: string;
  expressId?: Id;
  expressName?: string;
  expressNum?: string;
  /** 1 electronic, 2 on paper, 3 filled in afterwards. */
  expressNumType?: Id;
  expressNumSource?: Id;
  expressTel?: string;
  /** The parcel at the station. */
  takePhotos?: string;
  /** The waybill's bottom copy. */
  expressPhotos?: string;
  time?: Id;
  sendTime?: Id;
  printTime?: Id;
  payTime?: Id;
  cancelTime?: Id;
  confirmPriceTime?: Id;
  updateTime?: Id;
}

/** An order in the list. */
export interface SendOrderRow extends SendOrder {
  /** The sender's city. */
  sendPlace?: string;
  /** The courier's id as a text. */
  comId?: string;
}

/** An order on the print page. */
export interface SendOrderPrintForm extends SendOrder {
  send_province?: string;
  send_city?: string;
  send_area?: string;
  send_address?: string;
}

export interface SendCourier {
  companyId: Id;
  companyName: string;
}

/** The sender of an order as the station's contact. */
export interface SendCustomer {
  id?: Id;
  recipientName?: string;
  recipientMobile?: string;
  provinceName?: string;
  cityName?: string;
  areaName?: string;
  address?: string;
}

export type PaymentWay = 'pushCustomer' | 'wechatScan' | 'aliScan' | 'cash';

export interface PaymentRequest {
  /** What the customer is asked to pay. */
  money?: Id;
  weChatCodeUrl?: string;
  aliCodeUrl?: string;
}

export interface SettlementLogDetail {
  /** The order. */
  id?: Id;
  /** -1: the order has been deleted. */
  flag?: Id;
  /** 0 a payment, 23 a refund. */
  settlementTypeInt?: Id;
  payType?: Id;
  expressName?: string;
  expressNum?: string;
  placeDate?: string;
  amount?: Id;
}

export interface SettlementLogDay {
  payDate: string;
  /** How many entries. */
  orderNum?: Id;
  totalAmount?: Id;
  settlementLogDetailVOList?: SettlementLogDetail[];
}

export interface SendStatement {
  id: Id;
  createTime?: Id;
  startTime?: string;
  endTime?: string;
  /** 1: the file is ready. */
  status?: number;
  url?: string;
}

/** What was understood of an address. */
export interface ParsedContact {
  name?: string;
  mobile?: string;
  /** A fixed line. */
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
export interface OrderQuery extends OrderFilters {
  pageSize: 10;
  /** From "1". */
  pageIndex: string;
  startDate: string;
  endDate: string;
  expressId?: Id;
  /** The print tab: "0" not printed, "1" printed. */
  orderState?: Id;
  searchName?: string;
}

/** The empty text asks for all. */
export interface OrderFilters {
  authentication?: string;
  paymentState?: string;
  orderStateUsedScreen?: string;
  orderSource?: string;
}

type Answers<Reply, Request extends object = object> = { request: Request; reply: Reply };

export interface SendOperations {
  [names.companyListActionName]: Answers<SendCourier[] | undefined>;
  [names.queryAllOpenedExpressUsedSort]: Answers<unknown>;

  [names.simpleSendActionName]: Answers<{ sendId: Id }, SendOrderForm>;
  [names.modifySendActionName]: Answers<unknown, SendOrderForm & { sendId: Id }>;
  /** `copyNum` further orders like the one given; answers their ids. */
  [names.copyOrder]: Answers<Id[], { sendId: Id; copyNum: number }>;
  /** Fewer than ten records are the last. */
  [names.querySendPageListActionName]: Answers<{ records?: SendOrderRow[] }, OrderQuery>;
  [names.queryAppSendDetailActionName]: Answers<SendOrder | undefined, { id: Id }>;
  [names.appSupplyExpressNumActionName]: Answers<unknown, { expressId: string; sendId: Id; expressNum: string }>;
  [names.updateCustomerActionName]: Answers<SendCustomer | undefined, { sendId: Id }>;

  /** The photo as Base64. */
  [names.photoDistinguishActionName]: Answers<ParsedContact, Party & { base64PcData: string }>;
  [names.generalInputActionName]: Answers<ParsedContact, Party & { word: string }>;
  /** `isPass` 0: not verified. */
  [names.verifyRealNameByPhoneActionName]: Answers<{ isPass?: Id }, { mobile: string }>;

  /** For the order `sendId` its own coupon is taken off. */
  [names.calculationMoneyActionName]: Answers<
    { money?: Id } | undefined,
    { expressId: Id; receiveCityName: string; sendPhone: string; weight: Id; sendId?: Id }
  >;
  [names.appCheckIsPaidActionName]: Answers<{ paid?: Id }, { sendId: Id }>;
  [names.appConfirmSendPriceAndWeightActionName]: Answers<
    PaymentRequest,
    { sendId: Id; weight: Id; money: Id; paymentWay: PaymentWay }
  >;
  [names.selectSettlementLogActionName]: Answers<
    SettlementLogDay[] | undefined,
    { startDate: string; endDate: string; expressNumNamePhone: string }
  >;
  [names.getStatisticsActionName]: Answers<{ notPay?: Id; notVerifyPay?: Id; payNotPrint?: Id }>;

  /** Days are "2026-12-26". */
  [names.createMailBillActionName]: Answers<unknown, { startTime: string; endTime: string }>;
  [names.queryMailBillActionName]: Answers<SendStatement[] | undefined>;
  [names.removeMailBillActionName]: Answers<unknown, { mailBillId: Id }>;

  [names.queryOrderSettingActionName]: Answers<OrderSetData>;
  [names.modifyOrderSettingActionName]: Answers<unknown, OrderSetData>;
  [names.queryPrintSettingActionName]: Answers<SendPrintSettings>;
  [names.modifyPrintSettingActionName]: Answers<unknown, SendPrintSettings>;

  [names.printActionName]: Answers<{ cmd?: string }, PrinterFields>;
  /** The order that a customer's QR code names. `expressNumStatus` "5": it has no waybill number yet. */
  [names.scanAndPrintActionName]: Answers<{ id: Id; expressNumStatus?: Id } | undefined, { mailCode: string }>;
  [names.appScanActionName]: Answers<Id | undefined, { mailCode: string }>;

  /** At most 100 at a time. */
  [names.batchImportCustomerActionName]: Answers<unknown, { customerList: { name: string; mobile: string }[] }>;
}
