import { rendered } from '../sweep';

export const lines = ['good', 'slow', 'refusing', 'losing requests', 'losing replies'] as const;

/** What happens between app and station to the requests that follow. */
export const line = { state: 'good' as (typeof lines)[number], underWay: 0 };

/** Those that are with the station, which lives in real time. */
const atStation = new Set<Promise<unknown>>();
const after = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds));

/** Call when the app has started: from now on its time passes only in `pass`. */
export function takeOverLineAndClock() {
  const { fetch } = globalThis;
  const ask = async (address: string, init: RequestInit = {}) => {
    const response = await fetch(address, init);
    return new Response(await response.text(), response);
  };
  const send = async (address: string, { signal: _, ...init }: RequestInit) => {
    const state = init.method === 'POST' ? line.state : 'good';
    await after(50);
    if (state === 'losing requests') throw new TypeError('Network request failed');
    if (state === 'refusing') return new Response('{"e":"500","m":"系统繁忙"}');
    const asking = ask(address, init);
    atStation.add(asking);
    const response = await asking.finally(() => atStation.delete(asking));
    await after(state === 'slow' ? 4000 : 50);
    if (state === 'losing replies') throw new TypeError('Network request failed');
    return response;
  };
  globalThis.fetch = (address: RequestInfo | URL, init: RequestInit = {}) => {
    line.underWay++;
    return send(String(address), init).finally(() => line.underWay--);
  };
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'clearImmediate', 'queueMicrotask', 'performance'] });
}

/** Lets the app's time pass. */
export async function pass(milliseconds: number) {
  for (let left = milliseconds; left > 0; left -= 100) {
    jest.advanceTimersByTime(Math.min(left, 100));
    await rendered();
    while (atStation.size) {
      await Promise.allSettled(atStation);
      await rendered();
    }
  }
}
