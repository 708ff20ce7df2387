import { callWithLoading, type CallOptions } from '@/app/store/loading';

/**
 * An action that sends a change and, once the server has accepted it and `callback` has run, dispatches what `follow`
 * makes of the request. A refused change is followed by nothing.
 */
export const whenAccepted =
  <Params, Reply>(api: (request: Params) => Promise<Reply>, follow: (request: NonNullable<Params>) => unknown) =>
  async (request: NonNullable<Params> & CallOptions<Reply>): Promise<unknown> => {
    let isAccepted = false;
    const callback: CallOptions<Reply>['callback'] = (result, error) => {
      isAccepted = !error;
      request.callback?.(result, error);
    };
    await callWithLoading(api as (request: NonNullable<Params>) => Promise<Reply>)({ ...request, callback });
    return isAccepted ? follow(request) : [];
  };
