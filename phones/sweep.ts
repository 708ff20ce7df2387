// Drives the app on a clock of its own, so that a page opens in milliseconds, and sits between app and station.
import { setImmediate as nextTurn } from 'node:timers/promises';
import { runInThisContext } from 'node:vm';
import { stackActions } from '@/app/navigation/routesReducer';
import type { ApiEnvelope } from '@/app/request/types';
import { appMiddleware } from '@/app/store/middleware';
import { complaints } from './complaints';
import { stack, store } from './operator';

const scheduler = jest.requireActual('scheduler');
const requests = new Set<Promise<unknown>>();

/** What becomes of a reply of the station. Where it throws, the reply is lost. */
export type Answer = (envelope: ApiEnvelope) => ApiEnvelope;

export const line = {
  answer: undefined as Answer | undefined,
  /** Requests wait for it. */
  held: undefined as Promise<void> | undefined,
  sent: 0,
  /** False: the page on top stays, whatever it asks for. */
  mayNavigate: true,
};

export function complainOf(failure: unknown) {
  complaints.add(
    String((failure as Error)?.stack ?? failure)
      .split('\n', 4)
      .join('\n'),
  );
}

/** Call before the app starts. A dispatch that nobody waits for keeps its failure to itself, even a fault of the app's. */
export function watchDispatches() {
  appMiddleware.unshift(() => next => form => {
    if (!line.mayNavigate && Object.values<unknown>(stackActions).includes((form as { type?: string })?.type)) return;
    const outcome = next(form);
    if (outcome instanceof Promise) outcome.catch(failure => failure instanceof TypeError && complainOf(failure));
    return outcome;
  });
}

export function takeOverClockAndLine() {
  const { fetch } = globalThis;
  const relay = async (address: string, init?: RequestInit) => {
    const { answer, held } = line;
    await held;
    const response = await fetch(address, init);
    const text = await response.text();
    return new Response(answer && init?.method === 'POST' ? JSON.stringify(answer(JSON.parse(text))) : text, response);
  };
  globalThis.fetch = (address: RequestInfo | URL, init?: RequestInit) => {
    const request = relay(String(address), init).finally(() => requests.delete(request));
    requests.add(request);
    line.sent++;
    return request;
  };
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'clearImmediate', 'queueMicrotask', 'performance'] });
}

/** Makes complaints of unhandled rejections; gives the way back. A test sees only a copy of `process`. */
export function watchRejections() {
  const node = runInThisContext('process') as NodeJS.Process;
  const listeners = node.listeners('unhandledRejection');
  node.removeAllListeners('unhandledRejection').on('unhandledRejection', complainOf);
  return () => {
    node.off('unhandledRejection', complainOf);
    listeners.forEach(listener => node.on('unhandledRejection', listener));
  };
}

/** Until React has nothing left to do, however slow the machine is. */
export async function rendered() {
  for (let turn = 0; turn < 2; turn++) {
    await nextTurn();
    await new Promise<void>(resolve => scheduler.unstable_scheduleCallback(scheduler.unstable_IdlePriority, resolve));
  }
}

/** Lets these spans of time pass, each only when no request is under way. */
async function pass(...spans: number[]) {
  for (const milliseconds of [0, ...spans]) {
    jest.advanceTimersByTime(milliseconds);
    await rendered();
    for (let round = 0; requests.size > 0; round++) {
      if (round > 100) throw new Error('The page asks the station without end');
      await Promise.allSettled(requests);
      await rendered();
    }
  }
}

export const settle = () => pass(1, 250, 400, 400);

export async function open(routeName: string, params: object = {}) {
  store.dispatch({ type: stackActions.push, routeName, params });
  await settle();
}

export async function resetTo(routeName: string) {
  store.dispatch({ type: stackActions.reset, actions: [{ routeName }] });
  await settle();
}

export async function closeAll() {
  const second = stack()[1];
  if (second) store.dispatch({ type: stackActions.back, key: second.key });
  await pass(250);
}
