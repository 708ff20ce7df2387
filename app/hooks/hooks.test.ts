/*
 * Drives useLoad and useSubmit with promises that the tests settle by hand, so replies can overlap
 * in a chosen order. Each call of send adds an entry to open. Its place there, counted from 0 in
 * order of sending, is what answer and refuse take.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useLoad } from './useLoad';
import { useSubmit } from './useSubmit';

/** Requests that the test answers by hand, in any order. */
function requests() {
  const open: { resolve: (reply: string) => void; reject: (failure: Error) => void }[] = [];
  const send = () => new Promise<string>((resolve, reject) => open.push({ resolve, reject }));
  // The async act lets the hook's promise handlers and state updates finish before the test goes
  // on.
  const answer = (place: number, reply: string) => act(async () => open[place]?.resolve(reply));
  const refuse = (place: number) => act(async () => open[place]?.reject(new Error('refused')));
  return { open, send, answer, refuse };
}

test('the newest load wins, a failure keeps the data, and no late reply undoes a save', async () => {
  const { send, answer, refuse } = requests();
  const { result, rerender } = renderHook((key: string) => useLoad(send, { key }), { initialProps: 'a' });
  rerender('b');
  await answer(1, 'of b');
  // Request 0 began before request 1, so its late reply must change nothing.
  await answer(0, 'of a');
  expect(result.current.data).toBe('of b');

  void result.current.reload();
  await refuse(2);
  expect(result.current).toMatchObject({ data: 'of b', hasFailed: true });

  void result.current.reload();
  // Raises the turn count, so the reply to request 3 no longer matches.
  act(() => result.current.setData(() => 'saved'));
  await answer(3, 'stale');
  expect(result.current).toMatchObject({ data: 'saved', hasFailed: false });
});

test('one save runs at a time; a refusal and a success free it, "done" does not', async () => {
  const { open, send, answer, refuse } = requests();
  const { current: submit } = renderHook(() => useSubmit(send)).result;
  // The second press finds the lock set, so two presses add one request at most.
  const sentAfterTwoPresses = () => (submit(), submit(), open.length);
  expect(sentAfterTwoPresses()).toBe(1);
  await refuse(0);
  expect(sentAfterTwoPresses()).toBe(2);
  await answer(1, 'saved');
  expect(sentAfterTwoPresses()).toBe(3);
  await answer(2, 'done');
  expect(sentAfterTwoPresses()).toBe(3);
});
