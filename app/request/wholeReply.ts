import type { ApiOptions } from './createApi';
import type { ApiEnvelope } from './types';

/** The same operation for callers that judge `e` themselves: returns the whole envelope, and a refusal is no toast. */
export const wholeReply =
  <Params, Reply>(api: (request: Params) => Promise<Reply>) =>
  (request: Params & { _options?: ApiOptions }) =>
    api({
      ...request,
      _options: { ...request._options, withRaw: true, shouldHandleError: false },
    }) as Promise<unknown> as Promise<ApiEnvelope<Reply>>;
