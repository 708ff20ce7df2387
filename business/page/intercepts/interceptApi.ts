/*
 * Declares the add, remove and query requests for intercepted waybills and pairs each with an
 * action wrapped by callWithLoading. The list hook hands the wrapped query and remove actions to
 * its ask helper, not the bare requests.
 */
import { createApi } from '@/app/request/createApi';
import { callWithLoading } from '@/app/store/loading';
import type { Id, StationRequest } from '@/business/domain/types/ids';
import type { InterceptEntry, InterceptQuery } from '@/business/domain/types/intercept';

/** Waybills that must be stopped at inbound. The server keeps an entry for 7 days. */
export const interceptAddListApi = createApi<StationRequest & { companyId?: Id; interceptType: Id; mailNos: string[] }>(
  'intercept/addList',
);
export const interceptAddListAction = callWithLoading(interceptAddListApi);

export const interceptRemoveListApi = createApi<StationRequest & { mailNos: string[] }>('intercept/removeList');
export const interceptRemoveListAction = callWithLoading(interceptRemoveListApi);

/**
 * Both reply fields are optional, so a caller supplies its own empty list and zero total.
 */
export const interceptQueryListApi = createApi<InterceptQuery, { data?: InterceptEntry[]; totalCount?: number }>(
  'intercept/queryList',
);
export const interceptQueryAction = callWithLoading(interceptQueryListApi);
