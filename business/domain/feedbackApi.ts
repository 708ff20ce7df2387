import { createApi } from '@/app/request/createApi';
import { callWithLoading, callWithoutLoading } from '@/app/store/loading';
import type { FeedbackRecord } from './types/feedback';
import type { StationRequest } from './types/ids';

export interface FeedBack {
  /** Phone number. */
  contact: string;
  content: string;
  stationId: string | number;
  /** Paths of uploaded pictures, or the empty text. */
  annex: string[] | '';
  /** 客服问题, 产品问题, 业务问题, 其他问题. */
  type: '1' | '2' | '3' | '4';
}

export const addFeedBackApi = createApi<FeedBack>('commonApi/addFeedBack.do');
export const addFeedBackAction = callWithLoading(addFeedBackApi);

export const queryFeedbackListApi = createApi<
  StationRequest & { currPage: string; pageSize: number },
  { data?: FeedbackRecord[] }
>('feedback/queryFeedbackList');
export const queryFeedbackListAction = callWithLoading(queryFeedbackListApi);

/** Marks all of the station's replies as read. */
export const viewReplyApi = createApi<StationRequest>('feedback/viewReplyAll');
export const viewReplyAction = callWithLoading(viewReplyApi);

/** `exist`: the platform has answered the station's feedback and nobody has read it. */
export const queryNewReplyApi = createApi<StationRequest, { exist?: boolean } | undefined>('feedback/queryNewReply');
export const queryNewReplyAction = callWithoutLoading(queryNewReplyApi);
