import { Toast } from '@/common/base/toast';
import type { ApiOptions } from '@/app/request/createApi';
import { loginOf } from '@/app/store/middleware';
import type { RootState } from '@/app/store/slices';

let told = { message: '', at: 0 };

/** What fails together, as all does on a dead network, is told once. */
export function tellOnce(message: string) {
  const now = Date.now();
  if (message === told.message && Math.abs(now - told.at) < 1000) return;
  told = { message, at: now };
  Toast.showLongCenter(message);
}

/** Whoever asks for a record while another request for it runs waits for that one. */
export function sharedLoad<Request extends object>(
  load: (request: Request & { _options?: ApiOptions }, state: RootState) => Promise<unknown>,
) {
  const running = new Map<string, Promise<unknown>>();
  return (request: Request) => (state: RootState) => {
    const login = loginOf(state);
    const options = { _options: { tell: tellOnce } };
    const asked = running.get(login) ?? load({ ...request, ...options }, state).finally(() => running.delete(login));
    running.set(login, asked);
    return asked;
  };
}
