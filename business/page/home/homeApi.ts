import { createApi } from '@/app/request/createApi';
import { callWithoutLoading } from '@/app/store/loading';
import type { Id, StationRequest, UserRequest } from '@/business/domain/types/ids';

/** Today's parcels, and what lies in the station now. */
export interface TodayCounts {
  parcelInputNum?: Id;
  parcelOutputNum?: Id;
  parcelUnusualNum?: Id;
  parcelStockNum?: Id;
}

export const todayPacelCountApi = createApi<StationRequest, TodayCounts | undefined>('dataApi/getTodayPacelCount.do');
export const todayPacelCountAction = callWithoutLoading(todayPacelCountApi);

/** Messages that nobody has read yet. */
export const getNotReadCountApi = createApi<UserRequest, { notReadCount?: Id } | undefined>(
  'pushRecordApi/getNotReadCount',
);
export const getNoticeListAction = callWithoutLoading(getNotReadCountApi);
