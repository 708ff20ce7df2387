import type { Id, StationRequest } from './ids';

/** A contact of the station. */
export interface RecipientRecord {
  /** Absent until the server has saved it. */
  id?: number;
  /** The station that owns it. */
  userId: Id;
  recipientName: string;
  recipientMobile: string;
  recipientPhone?: string;
  provinceName?: string;
  cityName?: string;
  areaName?: string;
  address?: string;
  /** 0 normal, 2 red list, -1 black list: no parcel may be taken in. */
  status: number;
  /** 1 WeChat or SMS, 2 SMS, 3 the station calls, 4 delivered to the door. */
  sendType: string | number;
  /** Labels joined by ",". */
  recipientLabel?: string;
  isAgreementCustomer?: number;
  customerType?: number;
  authentication?: number;
  createTime?: string;
}

/** An empty `status` leaves the stored one. */
export type SaveRecipientRequest = Omit<RecipientRecord, 'id' | 'status'> & { id?: Id; status: number | '' };

export interface RecipientLabel {
  labelId: Id;
  label: string;
  type?: Id;
}

export interface RecipientPage {
  resultList?: RecipientRecord[];
  count?: number;
}

export interface BlackListRequest extends StationRequest {
  recipientId: Id;
  status: number | '-1';
  recipientMobile: string;
}

export interface AddLabelRequest extends StationRequest {
  recipientId: Id;
  label: string;
  /** The `labelId` of a label that the station has already. */
  id?: Id;
}
