import type { Id, StationRequest } from './ids';
import type { ParcelRecord } from './parcel';

/** What a parcel list asks for. Empty texts mean all. */
export interface ParcelListQuery extends StationRequest {
  /** As text, from "1". */
  curPage: string;
  pageSize: Id;
  /** Days of arrival, "YYYYMMDD", both included. */
  startDate?: string;
  endDate?: string;
  /** States joined by ",", such as "0,2,5". */
  parcelStatus?: string | number;
  companyId?: Id;
  /** Shelf and layer: "3-2". */
  frameCode?: string;
  combinedNo?: string;
  /** "1" waybill, "2" parcel number, "3" whole phone, "5" its last four digits. */
  combinedNoType?: string;
  noticeStatus?: string;
  /** "0" collected, "1" delivered. */
  sendMode?: string;
  sendType?: string;
  recipientType?: string;
  voiceStatus?: string;
  expressBox?: string;
  /** The waybill's tag. */
  parcelType?: string;
  /** "1": only parcels that wait too long. */
  retentionType?: Id;
  isNeedCorner?: Id;
}

export interface ParcelList {
  resultList?: ParcelRecord[];
  /** Of all pages. */
  count?: number;
}

export interface StationParcelList extends ParcelList {
  /** Parcels in the range whose notice is on its way, and whose notice failed. */
  noticeIng?: number;
  noticeFail?: number;
}

/** Addresses of a parcel's photos, joined by ",". */
export interface ParcelPicInfo {
  /** Of the hand-out. */
  picUrlAll?: string;
  /** Of what was wrong with the parcel. */
  errorPicUrl?: string;
  /** Of its label at inbound. */
  putPicUrl?: string;
  /** One of them, for a thumbnail. */
  picUrl?: string;
}

export interface ParcelPicRequest extends StationRequest {
  parcelId: Id;
  /** 1 hand-out, 2 inbound, 3 problem; without it all of them. */
  type?: 1 | 2 | 3;
  arriveTime?: string;
}

export interface NoticeLogEntry {
  /** 1 WeChat, 2 SMS, 3 voice. */
  type: number;
  noticeStatus: number;
  noticeSendTimeStamp: number;
  content?: string;
  errorMsg?: string;
}

/** How a parcel's recipient was told of it. */
export interface ParcelNoticeInfo {
  weixinNoticeStatus?: number;
  smsNoticeStatus?: number;
  voiceNoticeStatus?: number;
  noticeLog?: NoticeLogEntry[];
}

export interface ParcelHandleLogEntry {
  handleType: string;
  /** Unix seconds. */
  handleTime: string;
  /** "0" being uploaded, "1" done, others failed; plain operations have none. */
  status?: string;
  account?: string;
  comment?: string;
}

export interface CompanyParcelCount {
  companyId: Id;
  companyName: string;
  count: number;
}

/** A recipient with the number of parcels that wait. */
export interface ArrivePhoneGroup {
  phone: string;
  num: number;
  name: string;
}

/** A recipient for whom several parcels wait. */
export interface MultiPackageGroup {
  recipientMobile: string;
  recipientName?: string;
  parcelCount: number;
}

export interface ParcelNoticeRequest extends StationRequest {
  /** Joined by ",". */
  parcelIds: string;
}
