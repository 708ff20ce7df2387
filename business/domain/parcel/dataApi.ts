/*
 * Typed server calls for reading parcel lists, counts, logs and pictures, and for sending notices
 * again. An endpoint is declared once as a request function and then wrapped by callWithLoading or
 * callWithoutLoading into the action next to it. The types bind callers at compile time and check
 * nothing in the answer at run time. No state is kept here between calls.
 */
import { createApi, createListApi } from '@/app/request/createApi';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { Id, StationRequest, UserRequest } from '../types/ids';
import type { ParcelRecord } from '../types/parcel';
import type * as Data from '../types/parcelData';
import type { NoticeTemplate } from '../types/template';

// Lists

export const parcelStatisticsApi = createApi<Data.ParcelListQuery, Data.ParcelList>('dataApi/parcelStatistics.do');
export const parcelStatisticsAction = callWithLoading(parcelStatisticsApi);
/**
 * Wraps the same request function as the action above, so a new path or type in
 * parcelStatisticsApi reaches both.
 */
export const parcelStatisticsNoLoadingAction = callWithoutLoading(parcelStatisticsApi);

export const parcelStatisticsForStationApi = createApi<Data.ParcelListQuery, Data.StationParcelList>(
  'dataApi/parcelStatisticsForStation.do',
);
export const parcelStatisticsForStationAction = callWithLoading(parcelStatisticsForStationApi);

/**
 * The page goes as text in `curPage`, the size as a number. `resultList` may be missing, so
 * callers need a fallback.
 */
export const getParcelPhoneForStationApi = createApi<
  StationRequest & { isNeedCorner: string; curPage: string; pageSize: number },
  { resultList?: Data.ArrivePhoneGroup[] }
>('dataApi/getParcelPhoneForStation.do');
export const getParcelPhoneForStationAction = callWithLoading(getParcelPhoneForStationApi);

/**
 * The page is called `currPage` here and `curPage` in getParcelPhoneForStation, so the two
 * requests can't be swapped.
 */
export const queryParcelByMobileSortApi = createApi<
  StationRequest & { currPage: string; pageSize: number },
  { data?: Data.MultiPackageGroup[]; totalCount?: number }
>('parcelApi/queryParcelByMobileSort');
export const queryParcelByMobileSortAction = callWithLoading(queryParcelByMobileSortApi);

/**
 * Required drops the optional marks, so a count can't be asked for without a status and both
 * dates.
 */
type CompanyCountQuery = StationRequest &
  Required<Pick<Data.ParcelListQuery, 'parcelStatus' | 'startDate' | 'endDate'>>;

export const countCompanyParcelApi = createListApi<CompanyCountQuery, Data.CompanyParcelCount>(
  'dataApi/countCompanyParcel.do',
);
export const countCompanyParcelAction = callWithLoading(countCompanyParcelApi);

// One parcel

/** `date` is the month of arrival, "YYYYMM". */
type ParcelRequest = { parcelId: Id; date?: string };

export const getParceInfoDetailApi = createApi<ParcelRequest, ParcelRecord>('dataApi/getParceInfoDetail.do');
export const getParceInfoDetailAction = callWithLoading(getParceInfoDetailApi);

export const getParcelHandleLogApi = createListApi<ParcelRequest, Data.ParcelHandleLogEntry>(
  'dataApi/getParcelHandleLog.do',
);
export const getParcelHandleLogAction = callWithLoading(getParcelHandleLogApi);

/**
 * The month goes in `arriveDate`, not `date`. A ParcelRequest held in a variable would still
 * compile here, with its month under the wrong name.
 */
export const getNewNoticeLogApi = createApi<{ parcelId: Id; arriveDate?: string }, Data.ParcelNoticeInfo>(
  'dataApi/getNewNoticeLog.do',
);
export const getNewNoticeLoAction = callWithLoading(getNewNoticeLogApi);

/**
 * The answer may be undefined, so check it before reading a field.
 */
export const getParcelPicApi = createApi<Data.ParcelPicRequest, Data.ParcelPicInfo | undefined>(
  'dataApi/getParcelPic.do',
);
export const getParcelPicAction = callWithLoading(getParcelPicApi);

// Notices sent again

/** 2 SMS, 1 WeChat and SMS where that fails, 5 both; without a type as the station is set. */
export const reSendArrivalNoticeApi = createApi<Data.ParcelNoticeRequest & { reSendNoticeType?: 1 | 2 | 5 }>(
  'dataApi/reSendArrivalNotice.do',
);
export const reSendNoticeLoAction = callWithLoading(reSendArrivalNoticeApi);

/**
 * All three channels must be given, with false written out, where the arrival notice takes one
 * optional code.
 */
type RetentionNoticeRequest = Data.ParcelNoticeRequest & { wechatOpen: boolean; smsOpen: boolean; voiceOpen: boolean };

export const reSendRetentionNoticeApi = createApi<RetentionNoticeRequest>('dataApi/reSendRetentionNotice.do');
export const reSendRetentionNoticeAction = callWithLoading(reSendRetentionNoticeApi);

export const queryDefaultArrivalSmsTemplateApi = createApi<
  StationRequest & Partial<UserRequest> & { parcelId?: Id },
  NoticeTemplate
>('smsTemplateApi/queryDefaultArrivalSmsTemplate.do');
export const queryDefaultArrivalSmsTemplateAction = callWithLoading(queryDefaultArrivalSmsTemplateApi);
