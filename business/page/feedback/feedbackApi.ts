/*
 * Declares the requests for listing feedback and for marking replies as read, each as a bare API
 * and as an action wrapped by callWithLoading; the pages use the actions.
 */
import { createApi } from '@/app/request/createApi';
import { callWithLoading } from '@/app/store/loading';
import type { FeedbackRecord } from '@/business/domain/types/feedback';
import type { StationRequest } from '@/business/domain/types/ids';

export const queryFeedbackListApi = createApi<
  StationRequest & { currPage: string; pageSize: number },
  { data?: FeedbackRecord[] }
>('feedback/queryFeedbackList');
export const queryFeedbackListAction = callWithLoading(queryFeedbackListApi);

/** Marks all of the station's replies as read. */
export const viewReplyApi = createApi<StationRequest>('feedback/viewReplyAll');
export const viewReplyAction = callWithLoading(viewReplyApi);
