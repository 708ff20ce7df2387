import type { HostKey } from '@/settings';
import { fetchAPI, tellUser, type Params, type TransportOptions } from './transport';
import type { ApiEnvelope } from './types';

export interface ApiOptions extends TransportOptions {
  env?: HostKey;
  /** The result is the whole envelope, or undefined after a refusal that was shown as a toast. */
  withRaw?: boolean;
}

/**
 * One server operation: `export const getUserInfoApi = createApi<{ userId: string }, UserInfo>('userApi/getUserInfo.do')`.
 * Returns the reply's payload; fails when the request was refused, with what the user was told, or got no answer, which
 * the failure then has for its `cause`.
 */
export function createApi<Request extends object = Params, Reply = unknown>(path: string) {
  function api(
    request: Request & { _options: ApiOptions & { withRaw: true } },
  ): Promise<ApiEnvelope<Reply> | undefined>;
  function api(request?: Request & { _options?: ApiOptions }): Promise<Reply>;
  async function api(request?: Request & { _options?: ApiOptions }) {
    const { _options: { withRaw, ...options } = {}, ...params } = (request ?? {}) as { _options?: ApiOptions };
    let told = '';
    const tell = (message: string) => (options.tell ?? tellUser)((told = message));
    const envelope = await fetchAPI<Reply>({ url: path, params, ...options, tell });
    if (withRaw) return envelope;
    if (!envelope) throw new Error(told);
    return envelope.data;
  }
  return api;
}

/** An operation whose payload is a list. Whatever else comes in its place counts as an empty one. */
export function createListApi<Request extends object, Entry>(path: string) {
  const api = createApi<Request, Entry[]>(path);
  return (async (request?: Request & { _options?: ApiOptions }) => {
    const reply = await api(request);
    return request?._options?.withRaw || Array.isArray(reply) ? reply : [];
  }) as typeof api;
}
