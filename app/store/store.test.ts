/*
 * Runs the store with its real middleware and root reducer and checks what a dispatch accepts,
 * when the overlay counter rises and falls, and how wrapped operations report their outcome.
 * Results are read from the state or from mock callbacks. The list reducers are called directly,
 * without a store.
 */
import { bindActions, settled } from './hooks';
import {
  callWithLoading,
  callWithoutLoading,
  cancelLoading,
  disableLoadingAction,
  finishLoading,
  startLoading,
} from './loading';
import { addReducer, removeReducer, unionByReducer, updateReducer } from './reducerFactories';
import { rootReducer } from './slices';
import { createStoreWithDevTool, type AppStore } from './store';

let store: AppStore;
const loading = () => store.getState().loading;
const select = (payload: number) => ({ type: 'homePage/selectTab', payload });
const selectedTab = () => store.getState().homePage.selectedTab;

beforeEach(() => {
  // A new store resets the state only. The middleware's queue of cancel handlers belongs to its
  // module and outlives the store, so a test that queues a handler should also cancel.
  store = createStoreWithDevTool(rootReducer);
});

test('a dispatch takes arrays, state functions and errors, and drops what is no action', () => {
  // Elements run in order: select(1) sets tab 1, then the function's returned array is dispatched
  // in turn and sets tab 2. The object with payload 5 has no type and goes nowhere.
  store.dispatch([null, '', new Error('x'), select(1), () => [select(2), 0], { payload: 5 }]);
  expect(selectedTab()).toBe(2);
});

test('a promise raises the overlay while it runs and its result is dispatched', async () => {
  const done = store.dispatch(Promise.resolve(select(3)));
  // The overlay rises within the dispatch call itself, before the first await, so the counter can
  // be checked at once.
  expect(loading().loadingQueue).toBe(1);
  await done;
  expect(loading().loadingQueue).toBe(0);
  expect(selectedTab()).toBe(3);
});

describe.each([
  ['with the overlay', callWithLoading, 1],
  ['without it', callWithoutLoading, 0],
])('an operation called %s', (_, wrap, overlays) => {
  const run = (api: () => Promise<string>, request: object = {}) => {
    const { callTo } = bindActions(store.dispatch, { callTo: wrap(api) });
    return callTo(request as never);
  };

  test('hands its result to the callback', async () => {
    const callback = jest.fn();
    const done = run(async () => 'ok', { callback });
    // While the switch is off the counter shows nothing, so it is taken as 0 overlays.
    expect(loading().enableLoading ? loading().loadingQueue : 0).toBe(overlays);
    await done;
    expect(callback.mock.calls).toEqual([['ok', null]]);
  });

  test('that is refused rejects what the page waits on and leaves the overlay usable', async () => {
    const callback = jest.fn();
    const refusal = new Error('refused');
    await expect(run(() => Promise.reject(refusal), { callback })).rejects.toBe(refusal);
    expect(callback).not.toHaveBeenCalled();
    // A failure has to undo both traces of a run, the raised counter and a switched-off overlay;
    // otherwise later loads would stay covered or unseen.
    expect(loading()).toMatchObject({ loadingQueue: 0, enableLoading: true });
  });

  test('hands its failure over when the page asks for that', async () => {
    const callback = jest.fn();
    const refusal = new Error('refused');
    await run(() => Promise.reject(refusal), { callback, handleError: true });
    // The callback takes the result first and the error second, with null for the one that is
    // absent.
    expect(callback.mock.calls).toEqual([[null, refusal]]);
  });
});

test('work without the overlay keeps quiet to its end, and leaves the overlay to whatever begins meanwhile', async () => {
  let answer = (_value: unknown) => {};
  // The promise executor runs synchronously, so `answer` is the real resolver before anything
  // calls it.
  const reply = new Promise(resolve => (answer = resolve));
  const covered: boolean[] = [];
  // Notes after each action that reaches the reducer whether the overlay would be visible at that
  // moment.
  store.subscribe(() => covered.push(loading().enableLoading && loading().loadingQueue > 0));
  const quiet = settled(store.dispatch(disableLoadingAction(() => reply)));
  expect(covered).not.toContain(true);
  await store.dispatch(Promise.resolve());
  // splice(0) also empties the record, so the last check sees only what follows the reply.
  expect(covered.splice(0)).toContain(true);
  // The reply is a function that returns another promise, so the quiet has to last through a
  // second round of waiting.
  answer(() => Promise.resolve(select(3)));
  await quiet;
  // Exactly one entry: select(3) is the only action that arrives, with no start, finish or switch
  // around it.
  expect(covered).toEqual([false]);
  expect(selectedTab()).toBe(3);
});

test('cancelling runs the waiting handlers once, with the state, and lowers one load', () => {
  const cancel = jest.fn(() => select(4));
  store.dispatch([startLoading('导入中', cancel), startLoading()]);
  // The second start has no text and keeps the first one's.
  expect(loading()).toMatchObject({ loadingQueue: 2, showLoadingText: '导入中' });
  // The first cancel lowers 2 to 1 and runs the handler, whose returned action selects tab 4. The
  // second lowers 1 to 0 and finds no handler left. The extra finish stays at 0.
  store.dispatch([cancelLoading(), cancelLoading(), finishLoading()]);
  expect(cancel).toHaveBeenCalledTimes(1);
  expect(selectedTab()).toBe(4);
  expect(loading().loadingQueue).toBe(0);
});

test('lists change element by element', () => {
  const lists = { rows: [{ id: 1, name: 'old' }, { id: 2 }] };
  const item = { id: 1, name: 'new' };
  const change = { type: 'x', key: 'rows', item, items: [item] };
  // Adding doesn't look at ids, so two items with id 1 remain. The calls share `lists`, which
  // works because the reducers build new arrays.
  expect(addReducer('x')(lists, change).rows).toEqual([...lists.rows, item]);
  expect(updateReducer('x')(lists, change).rows).toEqual([item, { id: 2 }]);
  expect(removeReducer('x')(lists, change).rows).toEqual([{ id: 2 }]);
  expect(unionByReducer('x')(lists, change).rows).toEqual([item, { id: 2 }]);
  expect(addReducer('x')(lists, { type: 'y' })).toBe(lists);
});

test('the home slice goes back to its start as a whole', () => {
  store.dispatch([select(2), { type: 'homePage/displayTabBar' }]);
  expect(store.getState().homePage).toMatchObject({ selectedTab: 2, isDisplayTabBar: false });
  store.dispatch({ type: 'homePage/reset' });
  expect(store.getState().homePage).toMatchObject({ selectedTab: 0, isDisplayTabBar: true });
});
