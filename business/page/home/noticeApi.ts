import { createApi } from '@/app/request/createApi';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { Id, StationRequest } from '@/business/domain/types/ids';

/** Notices by their state, parcels that wait too long, and failed sign uploads. */
interface NoticeCounts {
  parcelDelayNoticeCount?: Id;
  noticeSendingCount?: Id;
  noticeFailCount?: Id;
  parcelRetentionCount?: Id;
  abnormalCount?: Id;
}

export const getTodayNoticeCountApi = createApi<StationRequest, NoticeCounts | undefined>(
  'dataApi/getTodayNoticeCount.do',
);
export const getTodayNoticeCountAction = callWithoutLoading(getTodayNoticeCountApi);

/** The messages themselves. How many of them are new is told by the home screen's action of the same name. */
export const getNoticeListApi = createApi('noticeApi/getNoticeList.do');
/** @public */
export const getNoticeListAction = callWithLoading(getNoticeListApi);
