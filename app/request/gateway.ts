import { callWithLoading } from '../store/loading';
import { createApi, type ApiOptions } from './createApi';

interface GatewayRequest {
  stationId?: string | number;
  /** The server operation's own name. */
  actionName: string;
  _options?: ApiOptions;
  [field: string]: unknown;
}

/** One path that many server operations share; each request names its own. */
export function createGateway(path: string) {
  const tvSendAppApi = createApi<GatewayRequest>(path);
  return {
    tvSendAppApi,
    tvSendAppAction: callWithLoading(tvSendAppApi),
    /** One operation with its own types: `const copyOrderApi = createSendApi<{ sendId: string }, string[]>(copyOrder)`. */
    createSendApi:
      <Request extends object, Reply = unknown>(actionName: string) =>
      (request: Request & { stationId?: string | number; _options?: ApiOptions }) =>
        tvSendAppApi({ ...request, actionName }) as Promise<Reply>,
  };
}
