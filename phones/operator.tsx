/*
 * Works the app as a person would: finds texts, presses, types, and moves between pages through
 * the store. Everything rests on until, which polls the screen in real time, and on a count of
 * open requests kept by a wrapped fetch. startAndSignIn must have finished before the other steps,
 * because it starts the app and fills in the store.
 */
import { fireEvent, render, screen } from '@testing-library/react-native/pure';
import { setTimeout as wait } from 'node:timers/promises';
import { Provider } from 'react-redux';
import { stackActions } from '@/app/navigation/routesReducer';
import type { AppStore } from '@/app/store/store';
import { settings } from '@/settings';
import { practicePassword } from '@/station/topics/accounts/seeds';
import { collectErrorsAndWarnings, complaints, inspect } from './complaints';

const slideTime = 300;
let openRequests = 0;
export let store: AppStore;

/**
 * Looks first and waits 50 ms after each miss, so 400 tries last some 20 seconds. A falsy find
 * such as 0 or '' counts as a miss.
 */
export async function until<Value>(what: string, find: () => Value) {
  for (let left = 400; left > 0; left--, await wait(50)) {
    const found = find();
    if (found) return found;
  }
  const shown = screen.queryAllByText(/./).flatMap(node => node.children.filter(child => typeof child === 'string'));
  throw new Error(
    [`Waited in vain for ${what}`, `Last texts: ${shown.slice(-60).join(' ')}`, ...complaints].join('\n'),
  );
}

/**
 * Pages below stay in the tree, so the last match is taken.
 */
export const text = (words: string | RegExp) => until(String(words), () => screen.queryAllByText(words).at(-1));
export const press = async (words: string | RegExp) => fireEvent.press(await text(words));
const type = async (placeholder: string, words: string) =>
  fireEvent.changeText(await until(placeholder, () => screen.queryByPlaceholderText(placeholder)), words);

/** Waits until the page has slid in and has its answers, then inspects it. */
export async function settle() {
  await wait(slideTime);
  // A reply may lead to another request. If one has begun within the 50 ms, the wait starts again.
  do {
    await until('the station', () => openRequests === 0);
    await wait(50);
  } while (openRequests > 0);
  inspect(screen.toJSON());
}

export const stack = () => store.getState().routes.routes;

export function open(routeName: string, params: object = {}) {
  store.dispatch({ type: stackActions.push, routeName, params });
  return settle();
}

export async function goHome() {
  // The key sent back is that of the page directly above home, not of the top one. With home alone
  // there is nothing to do.
  const second = stack()[1];
  if (!second) return;
  store.dispatch({ type: stackActions.back, key: second.key });
  await settle();
}

export async function startAndSignIn(address: string) {
  for (const key of Object.keys(settings.hosts.release)) Object.assign(settings.hosts.release, { [key]: address });
  const { fetch } = globalThis;
  globalThis.fetch = (input: RequestInfo | URL, init?: RequestInit) => {
    openRequests++;
    // Lowers the count after a failure too, or settle would wait in vain.
    return fetch(input as RequestInfo, init).finally(() => openRequests--);
  };
  // Comes before the app is loaded, so that complaints made while loading count.
  collectErrorsAndWarnings();

  // The app reads its hosts as it loads.
  const { RootApp } = jest.requireActual<typeof import('@/shell/RootApp')>('@/shell/RootApp');
  render(<RootApp />, { concurrentRoot: true });
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }); // real time, as on a phone
  await type('请输入账号', 'station1');
  await type('请输入密码', practicePassword);
  await press('同意');
  await press('登录');
  await text('今日入库');
  store = screen.UNSAFE_getByType(Provider).props.store;
}
