import { settings } from '@/settings';

/**
 * The short codes that the server and the app exchange. States of parcels and notices are numbers; switches and choices
 * of the station's settings are texts.
 */
export const smsNoticeStatus = { noSend: 0, success: 1, fail: 2, sending: 3 } as const;
export const weixinNoticeStatus = { noSend: 0, success: 1, fail: 2, sending: 3 } as const;
export const voiceNoticeStatus = { notShow: 0, success: 1, fail: 2, hasSend: 3 } as const;
/** State of all of a parcel's notices together: here 0 is success. */
export const noticeStatus = { success: 0, noSend: 1, sending: 2, fail: 5 } as const;
export const noticeType = { 1: '微信', 2: '短信', 3: '语音' } as const;

/** What handed a parcel out; any other number is WeChat. */
export const outWayStatus = {
  out_way_old: 0,
  out_way_ios: 1,
  out_way_android: 2,
  out_way_pc: 3,
  out_way_sanfang: 4,
} as const;

/** How a parcel was found to be handed out. */
export const outSourceStatus = {
  tihuo: 1,
  yundan: 2,
  shoujihao: 3,
  bgbiaohao: 4,
  superpwd: 6,
  zhuangye: 7,
  again: 9,
  question: 13,
  saoma: '',
} as const;

export const parcelStatus = {
  arrive: 0,
  pickup: 1,
  noticeing: 2,
  reject: 3,
  unusual: 4,
  noticefail: 5,
  rejectPickup: 6,
  unusualPickup: 7,
} as const;
/** Of a parcel on the shelf, however its notice went. */
export const waitingStatuses: unknown[] = [parcelStatus.arrive, parcelStatus.noticeing, parcelStatus.noticefail];
export const parcelStatusName = {
  arrive: '已到站',
  pickup: '已提货',
  noticeing: '通知中',
  reject: '拒收件',
  unusual: '异常件',
  noticefail: '通知失败',
  rejectPickup: '拒收出库',
  unusualPickup: '异常出库',
} as const;
/** The names that parcel lists use. */
export const parcelStatusType = {
  arrive: '待出库',
  pickup: '已出库',
  reject: '拒收件',
  unusual: '异常件',
  rejectPickup: '拒收出库',
  unusualPickup: '异常出库',
} as const;

export const parcelTypeNum = { free: 0, shoufei: 1, daishou: 2, lanjie: 3, shenxian: 4, daofu: 5, no: 9 } as const;
export const parcelType = {
  free: '',
  shoufei: '',
  daishou: '代收货款',
  lanjie: '拦截件',
  shenxian: '生鲜件',
  daofu: '到付件',
  no: '',
} as const;

/** Upload of a parcel that was signed for without being handed out. */
export const signOutputStatus = { no: 0, success: 1, fail: 2, ing: 3 } as const;
export const signOutputType = { no: '未上传', success: '上传成功', fail: '上传失败', ing: '上传中' } as const;

/** Docking of an express company at the station. */
export const companyType = { noDocking: '99', no: '0', has: '1', noPass: '2', allClose: '3', shopClose: '4' } as const;

/** Whether a deposit is taken for pick-up by WeChat. */
export const settingWechatPickParcel = { openSend: '1', closeSend: '0' } as const;
/** Whether a parcel that moves to another shelf gets a new pick-up code. */
export const settingTransferEncodeType = { CHANGECODE: '1', NOTCHANGECODE: '2' } as const;

/** What a pick-up code is made of. */
export const settingParcelEncodeType = {
  serialNumber: '1',
  goodShelvesSerialNumber: '2',
  goodShelvesLastFour: '3',
  goodShelvesPhoneLastFour: '4',
  goodShelvesDateSerialNumber: '5',
  serialNumberDate: '6',
  goodShelvesDatePhoneLastFour: '7',
  goodShelvesDateLastFour: '8',
} as const;

/** Inbound scanning: by the whole camera picture, without a camera, by a frame in the picture. */
export const settingRkType = { direct: '1', common: '2', region: '3' } as const;
/** Whether a parcel number may be given twice on a day. */
export const allowGoodsRepeat = { allow: '1', notAllow: '2' } as const;
/** Pick-up labels: printed with each parcel, none, or printed in advance. */
export const userPrintLabelType = { print: '1', noPrint: '2', advancePrint: '3' } as const;
/** 50 × 30, 60 × 40 and 40 × 30 mm. */
export const labelPaperSizeType = { threefive: 'threefive', foursix: 'foursix', threefour: 'threefour' } as const;
/** Open: parcels are brought to the door, and no notice is sent when they come in. */
export const deliveryType = { open: '1', close: '2' } as const;
/** When recipients hear of a parcel: right after inbound, or not before the set time of day. */
export const notice = { 立即通知: '1', 定时通知: '2' } as const;
/** Whether the recipient is told that the parcel was handed out. */
export const ckMode = { allow: '1', disAllow: '2' } as const;
/** Voice calls: with the station's own text, or asking whether to deliver. */
export const voiceNotice = { onlyNotice: '1', selfSelect: '0' } as const;
/** Who is called: nobody, new recipients, everybody. */
export const voiceNoticeRange = { allNoNotice: '0', newNotice: '1', allNotice: '2' } as const;
/** Reminders of parcels that nobody fetches. */
export const retentionType = { open: '1', close: '0' } as const;
export const retentionTimeNoTip = { hour_24: '1', hour_48: '2', hour_72: '3' } as const;
/** @public */
export const retentionNoticeWay = { wechat: '1', sms: '2', voice: '3' } as const;
/** Waybill paper: the new one-part form or the old two-part one. @public */
export const expressPrintWay = { singleSurface: '1', doubleSurface: '0' } as const;
export const scanMode = { fullScreen: '0', compatibleMode: '1' } as const;
export const dataPackageTakeType = { delivery: '1', selfExtraction: '0' } as const;

/** Payout channels, to be read with `decrypt` where a page shows them. */
export const needEntryType = settings.payoutChannels;

/** @public */
export const TencentAndroidAppId = settings.tencentAppIds.android;
/** @public */
export const TencentIosAppId = settings.tencentAppIds.ios;

/** A contact's `status`. */
export const recipientStatus = { normal: 0, red: 2, black: -1 } as const;
