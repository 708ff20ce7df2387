/*
 * Defines the requests behind the cooperation pages. Each endpoint has two exports: the typed
 * call, and an action that wraps it in callWithLoading, which is what the pages pass to ask.
 * Request types are put together from shared pieces, so the station id and the cooperation code
 * are described once.
 */
import { createApi, createListApi } from '@/app/request/createApi';
import { callWithLoading } from '@/app/store/loading';
import type * as CoMatch from '@/business/domain/types/coMatch';
import type { Id, StationRequest } from '@/business/domain/types/ids';
import type { MailType } from './codes';

// Days are "YYYYMMDD"; a filter that is "all" travels as null.

type Code = { cooperationCode: string };

/**
 * The filters of a record search, without paging, which the list request adds. Unlike the others,
 * mailNo can't be null.
 */
export interface RecordQuery {
  date: string | null;
  companyId: number | null;
  mailType: MailType | null;
  mailNo: string;
}

/**
 * The reply may be undefined, so the caller has to supply defaults for the courier's fields.
 */
export const getAccountByCooperationCodeApi = createApi<Code, CoMatch.CoMatchCourier | undefined>(
  'gpApiV2/getAccountByCooperationCode',
);
export const getAccountByCooperationCodeAction = callWithLoading(getAccountByCooperationCodeApi);

/**
 * Code, station and courier fields lie side by side in one flat object, which is why the binding
 * page can spread the courier into it.
 */
export const bindAccountApi = createApi<Code & StationRequest & CoMatch.CoMatchCourier>('gpApiV2/bindAccount');
export const bindAccountAction = callWithLoading(bindAccountApi);

export const gpAccountListApi = createListApi<StationRequest, CoMatch.CoMatchCourierAccount>('gpApiV2/gpAccountList');
export const gpAccountListAction = callWithLoading(gpAccountListApi);

/**
 * expId is required here though an account may lack it, so the detail page has to fill it in.
 */
export const unboundAccountApi = createApi<StationRequest & { expId: number }>('gpApiV2/unboundAccount');
export const unboundAccountAction = callWithLoading(unboundAccountApi);

export const queryTodayDataApi = createApi<StationRequest, CoMatch.CoMatchTodayCounts | undefined>(
  'gpApiV2/queryTodayData',
);
export const queryTodayDataAction = callWithLoading(queryTodayDataApi);

/** Serves any day, not only today. */
export const queryTodayParclListApi = createApi<
  StationRequest & RecordQuery & { pageSize: number; currPage: string },
  CoMatch.CoMatchRecordPage | undefined
>('gpApiV2/queryParclListByDate');
export const queryTodayParclListAction = callWithLoading(queryTodayParclListApi);

/**
 * Both ends of the range are required; the courier and the brand can each be left open with null.
 */
export const queryDailyParcelDataApi = createApi<
  StationRequest & { beginDate: string; endDate: string; expId: number | null; companyId: number | null },
  CoMatch.CoMatchStatistics | undefined
>('gpApiV2/queryDailyParcelData');
export const queryDailyParcelDataAction = callWithLoading(queryDailyParcelDataApi);

/** At most 50. */
export const reuploadParcelByIdsApi = createApi<StationRequest & { parcelIds: Id[] }>('gpApiV2/reuploadParcelByIds');
export const reuploadParcelByIdsAction = callWithLoading(reuploadParcelByIdsApi);
