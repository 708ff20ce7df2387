/*
 * Checks the press wrappers on fake timers: how long each stays shut after an accepted call, and
 * what a caller gets when nothing ran.
 */
import { normalPress, onPressWithResultWrapper, onPressWrapper } from './press';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['normalPress', normalPress, 500],
  ['onPressWrapper', onPressWrapper, 100],
  ['onPressWithResultWrapper', onPressWithResultWrapper, 100],
])('%s runs again only when its interval since the accepted call has passed', (_, wrap, interval) => {
  const handler = jest.fn((tap: string) => tap);
  const press = wrap(handler);
  press('first');
  jest.advanceTimersByTime(interval - 1);
  press('too early'); // must not lengthen the wait
  jest.advanceTimersByTime(1);
  press('second');
  expect(handler.mock.calls).toEqual([['first'], ['second']]);
});

test('a dropped or missing handler answers with an empty result', async () => {
  const press = normalPress(() => 'done');
  // The second press falls into the 500 ms of the first and is dropped; the last wrapper has no
  // handler at all. Both give null.
  expect([press(), press(), normalPress(undefined)()]).toEqual(['done', null, null]);
  const waited = onPressWithResultWrapper(async () => 'saved');
  expect(await Promise.all([waited(), waited()])).toEqual(['saved', undefined]);
});

test('a handler that fails can be tried again', () => {
  // The gate shuts before the handler runs, so a throw costs the same wait as a success, and the
  // timer still opens it again.
  const press = normalPress(() => {
    throw new Error('refused');
  });
  expect(press).toThrow('refused');
  jest.advanceTimersByTime(500);
  expect(press).toThrow('refused');
});
