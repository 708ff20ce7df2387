import type { Id, StationRequest } from './ids';

/** A parcel as lists and details carry it; a list may carry only some of the fields. */
export interface ParcelRecord {
  parcelId: Id;
  mailNo?: string;
  companyId?: Id;
  companyName?: string;
  comId?: string;
  /** The pick-up code's part before the number, or in some lists the whole code. */
  frameCode?: string;
  num?: string;
  /** The whole pick-up code. */
  takeCode?: string;
  recipientName?: string;
  recName?: string;
  recipientMobile?: string;
  recMobile?: string;
  /** 1 on the red list. */
  recipientType?: number;
  parcelStatus?: number;
  /** The waybill's tag, see `MailNoCheck`. */
  type?: number;
  isPrivacy?: number | boolean;
  /** 1 WeChat or SMS, 2 SMS, 3 the station calls, 4 delivered to the door. */
  sendType?: number;
  /** The three channels: 0 not sent, 1 sent, 2 failed, 3 on its way. Search results use the second names. */
  smsNoticeStatus?: number;
  sms_status?: number;
  weixinNoticeStatus?: number;
  weixin_status?: number;
  voiceNoticeStatus?: number;
  voice_status?: number;
  /** Over all channels: 0 notified, 1 not sent, 2 on its way, 5 failed. */
  noticeStatus?: number;
  smsErrorMsg?: string;
  weixinErrorMsg?: string;
  /** "1" notified at once, "0" never, else at `delayTime`. */
  parcelNoticeType?: number | string;
  delayTime?: string;
  /** Unix seconds. */
  arriveTimestamp?: number | string;
  outTimestamp?: number | string;
  lastTimestamp?: number | string;
  storageTime?: number | string;
  /** The arrival date as requests send it back. */
  arriveTime?: string;
  HHmm?: string;
  outWay?: number;
  outSource?: number | string;
  comment?: string;
  lightDeviceCode?: string;
  /** "7" red, "8" green, else blue. */
  lightDeviceColor?: string;
  /** 3 when photos of the hand-out exist. */
  isHavePic?: number;
  /** 1 when an inbound photo exists. */
  isPutPic?: number;
  /** Upload of a parcel signed without hand-out. */
  status?: number;
  inAccount?: string;
  outAccount?: string;
  stationName?: string;
  expName?: string;
  is_sign_not_out?: number | boolean;
  isSupportLogisticsTrace?: number | boolean;
}

export interface PacketInfo {
  /** The pick-up code is `frameCode`, "-", `num`. Always begins with a capital letter. */
  frameCode: string;
  num: string;
  mailNo: string;
  recipientMobile: string;
  recipientName: string;
  /** The waybill's tag, "0" for none. */
  type?: string;
  /** How pick-up codes were numbered when the parcel was scanned. */
  encodeType?: string;
  /** Single saves: the recipient again, and the recipient's label. */
  mobile?: string;
  name?: string;
  comment?: string;
  repeatType?: number;
  /** Batches. */
  companyId?: Id;
  companyName?: string;
  expId?: Id;
  userStatus?: string;
  /** The shelf light at the parcel's place. */
  lightDeviceCode?: string;
  lightDeviceColor?: string;
  /** The whole pick-up code, in batches of unsent scans. */
  autoNumber?: string;
}

export interface SavePacketRequest extends StationRequest {
  stationName: string;
  /** "1" collected at the station, "2" delivered. */
  goodsGoingType: string;
  /** "0" one parcel, "1" a batch. */
  inputWay: string;
  /** "1" iOS, "2" Android, "3" scanner terminal. */
  source: string;
  /** "1" from the privacy-waybill page. */
  privacySheet: string;
  /** "localBatch": scans that were kept on the device. */
  submitPoint?: string;
  companyId?: Id;
  companyName?: string;
  expId?: Id;
  packetInfo: PacketInfo[];
}

/** `repeatType` "1": the waybill is in stock already; else the pick-up code is taken. */
export interface RefusedPacket {
  mailNo: string;
  repeatType: string | number;
}

/** A non-empty list means that the parcel was not stored. */
export interface SavedPacket {
  parcelId?: Id;
  lstParcelReturn?: RefusedPacket[];
}

/** A batch answers the refused parcels; all others are stored. */
export type SavePacketResult = SavedPacket | RefusedPacket[];

export interface MailNoCheck {
  /** The station has had this waybill before, or holds it now. */
  repeatNo?: boolean | number;
  /** 1 freight collect, 2 cash on delivery, 3 intercepted, 4 precision, 5 privacy, 6 VIP, 7 fresh goods, 8 call ahead. */
  tag?: number;
  /** The warning to show in place of the page's own. */
  tagDesc?: string;
  forbidInput?: boolean | number;
}

export interface ParcelSearch extends StationRequest {
  combinedNo: string;
  /** "0" pick-up code, "1" parcel number, "2" phone, "3" waybill. */
  type: string;
  boxType: string;
  /** One state or a list such as "0,1,3". */
  parcelStatus: string | number;
  taskId?: Id;
  origin?: string;
}

export interface PickPacketRequest extends StationRequest {
  stationName?: string;
  /** Joined by ",". */
  packetIds: string;
  outWay: number;
  /** How the parcels were found. */
  outSource: string;
  superPwd: string;
  takeCode: string;
  mobile: string;
  comment: string;
}

export interface PickedByMailNo {
  parcel?: Pick<ParcelRecord, 'parcelId' | 'arriveTime'>;
  /** What still waits for the same recipient. */
  resultParcel?: ParcelRecord[];
}

export interface RejectPacketRequest extends StationRequest {
  /** "3" refused, "4" abnormal. */
  status: string;
  content: string;
  packetIds: Id;
  outWay: number;
}

export interface ProblemReturnRequest extends StationRequest {
  packetIds: string;
  outWay: number;
  content: string;
  /** 6 a refused parcel, 7 an abnormal one. */
  status: string | number;
}

export interface BatchProblemReturnRequest extends StationRequest {
  outWay: number;
  content: string;
  packets: { parcelId: Id; status: string }[];
}

/** Moves a parcel to a new pick-up code. */
export interface TransferParcelRequest extends StationRequest {
  parcelId: Id;
  frameCode: string;
  num: string;
  mailNo: string;
  companyId?: Id;
  companyName?: string;
  recipientName?: string;
  recipientMobile?: string;
  arriveTimestamp?: number | string;
}

/** Only the changed fields. */
export interface ModifyParcelRequest extends StationRequest {
  parcelId: Id;
  /** The month of arrival, "YYYYMM". */
  date: string;
  frameCode?: string;
  num?: string;
  expId?: Id;
  /** "1" delivered, "0" collected. */
  takeType?: string;
  recipientMobile?: string;
  recipientName?: string;
  mailNo?: string;
  companyId?: Id;
  companyName?: string;
  comment?: string;
}

export interface ParcelPhotoRequest extends StationRequest {
  parcelId: Id;
  /** Addresses joined by ",". */
  signPic: string;
  arriveTime: string;
  /** 1 hand-out, 2 inbound label, 3 problem. */
  type: 1 | 2 | 3;
}

export interface SignNoOutputQuery extends StationRequest {
  /** State of the upload. */
  status: string | number;
  comId: Id;
  pageSize: number;
  curPage: string;
  startDate: string;
  endDate: string;
}
