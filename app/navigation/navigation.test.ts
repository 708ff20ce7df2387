/*
 * Dispatches navigation actions to a real store and compares the resulting stack, written as page
 * names from bottom to top. Each test starts from H A B C on fake timers, since a back takes
 * effect only after a timer and repeated taps are ignored for a while. Some tests open a shorter
 * stack of their own first.
 */
import { rootReducer } from '../store/slices';
import { createStoreWithDevTool, type AppStore } from '../store/store';
import type { Dispatchable } from '../store/middleware';
import {
  navigate,
  pop,
  popToTopRoute,
  pushRoute,
  replaceRoute,
  reset,
  resetRouteFor,
  setParams,
  timeout,
} from './actions';
import { routeRegistry } from './routes';
import { serverTarget, type RouteName } from './targets';

const named = (name: string) => name as RouteName;
const Page = () => null;
const names = ['LoginPage', 'H', 'A', 'B', 'C'];
routeRegistry.setRoutes(Object.fromEntries(names.map(name => [name, { desc: name, screen: Page }])));

let store: AppStore;
const stack = () =>
  store
    .getState()
    .routes.routes.map(({ routeName }) => routeName)
    .join(' ');
const top = () => store.getState().routes.routes.at(-1);
/**
 * The index lies past the end on purpose: the reducer caps it at the last action, so for four
 * pages min(9, 3) keeps them all.
 */
const open = (pages: string) =>
  reset({ index: 9, actions: pages.split(' ').map(page => navigate(serverTarget(page))) });

beforeEach(() => {
  jest.useFakeTimers();
  store = createStoreWithDevTool(rootReducer);
  store.dispatch(open('H A B C'));
  jest.advanceTimersByTime(5000);
});

afterEach(() => jest.runAllTimers()); // the double-tap guards live longer than a test

// A move that can't be followed leaves the stack as it was: going back by 4 would empty it, and
// "constructor" is no own key of the table. With `replaceRoute`, LoginPage first lands above C,
// then the page just below it, C, is dropped.
test.each<[string, Dispatchable, string]>([
  ['back', pop(), 'H A B'],
  ['back to a page', pop({ page: named('A') }), 'H A'],
  ['back to the top itself', pop({ page: named('C'), params: { x: 1 } }), 'H A B C'],
  ['back to a page that is not open', pop({ page: 'LoginPage' }), 'H A B C'],
  ['back by count', pop({ goBackCount: 2 }), 'H A'],
  ['back by the whole stack', pop({ goBackCount: 4 }), 'H A B C'],
  ['back to the bottom', popToTopRoute(), 'H'],
  ['replace', replaceRoute(serverTarget('A')), 'H A B A'],
  ['reset to an unknown page', reset({ index: 0, actions: [navigate(serverTarget('Unknown'))] }), 'H A B C'],
  [
    'reset above a page',
    resetRouteFor({ page: named('B'), actions: [navigate(serverTarget('LoginPage'))] }),
    'H A LoginPage',
  ],
  ['open an unknown page', pushRoute(serverTarget('Unknown')), 'H A B C'],
  ['open a name that every record has', pushRoute(serverTarget('constructor')), 'H A B C'],
  [
    'open in place of the opener',
    navigate(serverTarget('LoginPage', { replaceRoute: true, id: 7 })),
    'H A B LoginPage',
  ],
  [
    'take the place of the top',
    { type: 'Navigation/PUSH', routeName: 'A', replace: 'ReplaceCurrentScreen' },
    'H A B A',
  ],
])('%s', async (_, action, expected) => {
  store.dispatch(action);
  // A back hasn't changed the stack yet when dispatch returns; its timer has to run first.
  await jest.advanceTimersByTimeAsync(1);
  expect(stack()).toBe(expected);
  expect(top()?.params ?? {}).not.toHaveProperty('replaceRoute');
});

test('a back changes the stack after the handler, gives the page its params and ignores a second tap', async () => {
  store.dispatch(pop({ page: named('A'), params: { needResetData: true } }));
  store.dispatch(pop());
  expect(stack()).toBe('H A B C');
  // Had the second tap counted, A would be gone as well. The next two taps fall 699 and 700 ms
  // after the first, and together they take off just A.
  await jest.advanceTimersByTimeAsync(699);
  expect(stack()).toBe('H A');
  expect(top()?.params).toEqual({ needResetData: true });
  store.dispatch(pop());
  await jest.advanceTimersByTimeAsync(1);
  store.dispatch(pop());
  await jest.advanceTimersByTimeAsync(1);
  expect(stack()).toBe('H');
  expect(store.getState().loading.enableLoading).toBe(true);
});

// The guard is kept per page, as B opens while A is still blocked. The third tap on A comes 3500
// ms after A opened but 1500 ms after the ignored tap, and is ignored too. `isAcceptDuplicate`
// passes the guard, and 2001 ms later a plain tap opens A again.
test('a double tap opens a page once', () => {
  store.dispatch(open('H'));
  const tap = () => store.dispatch(pushRoute(serverTarget('A')));
  tap();
  jest.advanceTimersByTime(2000);
  tap();
  expect(stack()).toBe('H A');
  store.dispatch(pushRoute(serverTarget('B')));
  jest.advanceTimersByTime(1500);
  tap();
  expect(stack()).toBe('H A B');
  store.dispatch(pushRoute({ ...serverTarget('A'), isAcceptDuplicate: true }));
  jest.advanceTimersByTime(2001);
  tap();
  expect(stack()).toBe('H A B A A');
});

// The replace flag takes H off before the push is tried; the push fails and leaves an empty list,
// for which the reducer returns the old state.
test("the last page is never taken away for one that can't be opened", () => {
  store.dispatch([open('H'), { type: 'Navigation/PUSH', routeName: 'Unknown', replace: 'ReplaceCurrentScreen' }]);
  expect(stack()).toBe('H');
});

test('params go to the topmost instance', () => {
  store.dispatch([
    open('A A'),
    setParams({ page: named('A'), params: { id: 1 } }),
    setParams({ page: named('B'), params: { id: 2 } }),
  ]);
  expect(store.getState().routes.routes.map(({ params }) => params)).toEqual([undefined, { id: 1 }]);
});

test('a promise that takes too long fails', async () => {
  // The expectation is attached before time moves on, so the rejection already has a handler when
  // it comes.
  const slow = expect(timeout(100)(new Promise(() => {}))).rejects.toThrow('请求超时，请稍后重试');
  await jest.advanceTimersByTimeAsync(100);
  await slow;
});
