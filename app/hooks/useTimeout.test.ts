/*
 * Steps useTimeout through a list of causes, 60 ms for each, against a wait of 100 ms.
 */
import { renderHook } from '@testing-library/react-native';
import { useTimeout } from './useTimeout';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each<[string, (string | undefined)[], string[]]>([
  ['a render keeps the wait, and its function runs', ['a', 'a'], ['a1']],
  ['a new cause waits anew', ['a', 'b'], []],
  ['a cause that goes ends the wait', ['a', undefined, undefined], []],
  ['a lasting cause runs it once', [undefined, 'a', 'a', 'a', 'a'], ['a2']],
])('%s', (_, causes, expected) => {
  const ran: string[] = [];
  const { rerender, unmount } = renderHook(
    (turn: number) => useTimeout(() => ran.push(`${causes[turn]}${turn}`), 100, causes[turn]),
    { initialProps: 0 },
  );
  // In the last case the cause comes at 60 ms, so the timer fires at 160, during turn 2.
  for (const turn of causes.keys()) {
    rerender(turn);
    jest.advanceTimersByTime(60);
  }
  // A timer still pending must go here, or runAllTimers would run it.
  unmount();
  jest.runAllTimers();
  expect(ran).toEqual(expected);
});
