import { callWithLoading, callWithoutLoading } from '../store/loading';
import { createApi, createListApi } from './createApi';

export interface VerifyCodeCheck {
  mobile: string;
  /** As the user typed it. */
  verifyCode: string;
  /** Given when the code was sent. */
  verifyId: string;
}

export const checkVerifyCodeApi = createApi<VerifyCodeCheck>('commonApi/checkVerifyCode.do');
export const checkVerifyCodeAction = callWithLoading(checkVerifyCodeApi);

/** `type`: first letter of a label class, or empty for all. */
export const queryPrintLabelApi = createListApi<
  { stationId: string; type: string },
  { label?: string; addTime?: string }
>('commonApi/queryPrintLabel.do');
/** @public */
export const queryPrintLabelAction = callWithoutLoading(queryPrintLabelApi);

export const getQiniuUpTokenApi = createApi<object, { upToken?: string }>('commonApi/getQiniuUpToken.do');
export const getQiniuUpTokenAction = callWithoutLoading(getQiniuUpTokenApi);

export interface PhoneQuery {
  mailNo: string;
  companyId: string;
  stationId: string | number;
  /** As read from the label. */
  phone?: string;
  alwaysOpen?: true;
}

export interface PhoneOfMailNo {
  mobile?: string;
  /** Absent: "2". */
  substituteSms?: string;
  /** Absent: "2". */
  virtualNumber?: string;
  recName?: string;
}

export const getPhoneByMailNoApi = createApi<PhoneQuery, PhoneOfMailNo>('commonApi/getPhoneByMailNo.do');
/** @public */
export const getPhoneByMailNoAction = callWithoutLoading(getPhoneByMailNoApi);

export interface LabelRange {
  startNum: string | number;
  endNum: string | number;
  /** The codes' part before the number. */
  type: string;
  stationId: string | number;
}

export const printLabelApi = createApi<LabelRange>('commonApi/printLabel.do');
export const printLabelAction = callWithLoading(printLabelApi);

export const getRegionInfoApi = createApi('commonApi/getRegionInfo.do');
/** @public */
export const getRegionInfoAction = callWithoutLoading(getRegionInfoApi);
