/*
 * Runs the label range hook against a real store, with requests, permissions and the printer
 * replaced and the clock under the test's control. One group of cases leaves the page in the
 * middle of a run and reads the stored range twice: at once, and after the run has ended. The last
 * test lets midnight pass on an open page. Each test unmounts its page, since the page's timers
 * run on the same fake clock.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { PageContext } from '@/app/navigation/hooks';
import { fetchAPI } from '@/app/request/transport';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { setToastView } from '@/common/base/toast';
import { PermissionUtils, PrinterUtils } from '@/native/modules';
import { setLastPrinterInfo } from '@/business/components/printing/chosenPrinter';
import { restoreRange } from './labelRange';
import { useLabelRange } from './useLabelRange';

jest.mock('@/app/request/transport', () => ({ fetchAPI: jest.fn() }));
jest.mock('react-native-keychain', () => ({}));
jest.mock('@/native/platform', () => ({ isIos: () => false, isAndroid: () => true }));

setToastView(() => {});
const userId = 7;
const store = createStoreWithDevTool(rootReducer);
// The encode type '2' is also what nextStart restores, because ranges are stored by user and type.
store.dispatch([
  { type: 'user/userInfo', payload: { userId } },
  { type: 'setting/rkSettingData', payload: { parcelEncodeType: '2' } },
  setLastPrinterInfo({ name: 'HM-A300-1', udid: '00:15', printerType: 'ly' }),
]);
const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store as unknown as Store}>
    <PageContext value={{ route: { key: 'labels', routeName: 'PrintLabelPage' }, isTop: true }}>{children}</PageContext>
  </Provider>
);
/**
 * The async variant lets promises settle between timers, so a pass of 0 is enough to finish a
 * pending load.
 */
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
/**
 * Reads what is stored, as the next start of the app would, and not the state of the hook.
 */
const nextStart = async () => (await restoreRange(userId, '2')).startNumber;

beforeEach(() => {
  // Fixed to the 7th, because the expected numbers begin with the day: 7001, and 8001 a day later.
  jest.useFakeTimers({ now: new Date('2026-12-07T10:00:00') });
  jest.mocked(fetchAPI).mockResolvedValue({ e: '200', data: [{ cmd: 'label' }] } as never);
  PermissionUtils.checkMultiplePermissions = jest.fn(async () => ({}));
});
afterEach(() => jest.useRealTimers());

/** Prints 150 labels from 7001 on, in chunks that take 10 seconds each, and leaves the page during one of them. */
async function leave(time: number, outcomes: string[]) {
  // Each chunk takes the next outcome from the list, after 10 seconds on the fake clock.
  PrinterUtils.printData = jest.fn(async () => {
    await new Promise(resolve => setTimeout(resolve, 10_000));
    return { type: outcomes.shift() };
  });
  const page = renderHook(() => useLabelRange(), { wrapper });
  // The stored range has to be loaded before the test types over it.
  await pass(0);
  act(() => page.result.current.change({ startNumber: '7001', endNumber: '7150' }));
  act(() => page.result.current.print());
  await pass(time);
  page.unmount();
}

// Chunks hold 50 labels. At 5 seconds the first is under way and 7051 is already stored; its
// failure brings 7001 back. At 15 seconds the second is under way, so 7101 is stored, and that
// stays because the third chunk isn't sent.
test.each([
  ['the first chunk', 5_000, ['fail'], '7051', '7001'],
  ['the second chunk', 15_000, ['success', 'success'], '7101', '7101'],
])('a run that is left during %s is followed by what wasn’t sent', async (_, time, outcomes, atOnce, after) => {
  await leave(time, outcomes);
  expect(await nextStart()).toBe(atOnce);
  // Long enough for a third chunk to be printed too, if leaving the page didn't stop the run.
  await pass(20_000);
  expect(await nextStart()).toBe(after);
});

test('a page that stays open overnight goes on with the new day’s numbers', async () => {
  const { result, unmount } = renderHook(() => useLabelRange(), { wrapper });
  await pass(0);
  // This entry belongs to the 7th and must not show up in the range of the 8th.
  act(() => result.current.change({ endNumber: '7150' }));
  jest.setSystemTime(new Date('2026-12-08T07:00:00'));
  await pass(60_000);
  act(() => result.current.change({ endNumber: '8050' }));
  expect(result.current.range).toMatchObject({ startNumber: '8001', endNumber: '8050' });
  unmount();
});
