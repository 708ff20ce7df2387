/*
 * Holds the first write open while two more changes are dispatched, then lets it fail: the state
 * of '2' is never written, and '3' follows in spite of the failure.
 */
import { setItem } from '@/app/storage/storage';
import { rootReducer, type RootState } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { keepSnapshots } from './stateSnapshot';

jest.mock('@/app/storage/storage');
jest.mock('react-native-keychain', () => ({}));

test('snapshots are written one after the other, outside the dispatch, and only the newest waits', async () => {
  jest.useFakeTimers();
  const written: string[] = [];
  let endWrite = () => {};
  jest.mocked(setItem).mockImplementation((_, text) => {
    written.push((JSON.parse(text) as RootState).queueTask.waitNum);
    // Stays pending until the test calls endWrite, which rejects it.
    return new Promise((_done, fail) => (endWrite = () => fail(new Error('storage full'))));
  });
  const store = createStoreWithDevTool(rootReducer);
  keepSnapshots(store);
  for (const payload of ['1', '2', '3']) {
    store.dispatch({ type: 'queueTask/waitNum', payload });
    // Checked before any timer runs, so a write inside the dispatch would show.
    expect(written).not.toContain(payload);
    await jest.runAllTimersAsync();
  }
  expect(written).toEqual(['1']);
  endWrite();
  await jest.runAllTimersAsync();
  expect(written).toEqual(['1', '3']);
});
