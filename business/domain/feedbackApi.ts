import { createApi } from '@/app/request/createApi';
import { callWithoutLoading } from '@/app/store/loading';
import type { StationRequest } from './types/ids';

/** `exist`: the platform has answered the station's feedback and nobody has read it. */
export const queryNewReplyApi = createApi<StationRequest, { exist?: boolean } | undefined>('feedback/queryNewReply');
export const queryNewReplyAction = callWithoutLoading(queryNewReplyApi);
