/*
 * Drives the hook through the native scan event, with a real store and a page context that can be
 * switched between shown and hidden. Asking the server, printing and sound are mocked, so the
 * tests count how often a label gets through. They cover repeats from the camera, labels that may
 * be tried again after a failure, and an order whose print is still running.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { PageContext } from '@/app/navigation/hooks';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { playSound } from '@/app/voice/playSound';
import { emitDeviceEvent } from '@/native/events';
import { setLastPrinterInfo } from '@/business/components/printing/chosenPrinter';
import { useCodeScanner, type ScannerParams } from './useCodeScanner';

jest.mock('@/app/voice/playSound', () => ({ InternalSounds: {}, playSound: jest.fn() }));

/**
 * Jest lifts its mock calls above the imports and lets their factories use outer variables only
 * when the names begin with "mock". The inner arrow reads the variable late, once it has been
 * assigned.
 */
const mockAsk = jest.fn();
jest.mock('@/app/hooks/useAsk', () => ({ useAsk: () => mockAsk }));
const mockPrint = jest.fn();
jest.mock('@/business/components/printing/useSendOrderPrint', () => ({ useSendOrderPrint: () => mockPrint }));

/**
 * A printer is stored before the hook is rendered, so startPrinting opens no dialog and a send
 * order leads to a print step.
 */
function openScanner(params: ScannerParams) {
  const store = createStoreWithDevTool(rootReducer) as unknown as Store;
  store.dispatch(setLastPrinterInfo({ name: 'HM-A300' }));
  let isTop = true;
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <PageContext value={{ isTop }}>{children}</PageContext>
    </Provider>
  );
  const { rerender, result } = renderHook(() => useCodeScanner(params), { wrapper });
  // The asynchronous act lets pending promises and state updates settle before the next scan.
  const scan = (code: string) =>
    act(async () => emitDeviceEvent('scanZbarResult', JSON.stringify({ code, type: 'barcode' })));
  // The wrapper reads isTop while rendering, so the change reaches the hook only through the
  // rerender.
  const show = (isShown: boolean) => {
    isTop = isShown;
    rerender({});
  };
  return { result, scan, show };
}

test('a code is handled and beeps once until the page is shown again', async () => {
  const callback = jest.fn();
  const { scan, show } = openScanner({ originFrom: 'SearchParcelPage', callback });
  await scan('YT7654321');
  await scan('YT7654321');
  expect(callback.mock.calls).toEqual([['YT7654321']]);
  expect(playSound).toHaveBeenCalledTimes(1);

  // Hiding the page makes the hook forget its labels, so the same code counts again afterwards.
  // The code scanned meanwhile must not reach the callback.
  show(false);
  await scan('YT0000001');
  show(true);
  await scan('YT7654321');
  expect(callback.mock.calls).toEqual([['YT7654321'], ['YT7654321']]);
});

// The last number is how often the server is asked in all. A rejected request and an empty print
// result both count as not done, so the third scan asks again; a printed order stays at one.
test.each([
  ['no answer', [new Error('offline')], 2],
  ['no print', [[]], 2],
  ['a print', [[7]], 1],
])("an order's label that ended in %s", async (_, [outcome], times) => {
  jest.useFakeTimers();
  mockAsk.mockImplementation(async () => {
    if (outcome instanceof Error) throw outcome;
    return { id: 7 };
  });
  mockPrint.mockResolvedValue(outcome);
  // Drops the calls counted in earlier rows but keeps the implementation set above.
  mockAsk.mockClear();
  const { result, scan } = openScanner({ originFrom: 'TovikView' });
  act(result.current.startPrinting);
  const label = 'https://station.example/mailcode?idCode=abc';
  await scan(label);
  await scan(label);
  expect(mockAsk).toHaveBeenCalledTimes(1);
  // The scan straight after the first is still ignored as a repeat; only after this second may an
  // unfinished label count again.
  jest.advanceTimersByTime(1000);
  await scan(label);
  expect(mockAsk).toHaveBeenCalledTimes(times);
});

test('an order is printed once though another barcode lies beside it, and again when it comes back', async () => {
  jest.useFakeTimers();
  mockAsk.mockReset().mockResolvedValue({ id: 7 });
  mockPrint.mockResolvedValue([7]);
  const { result, scan } = openScanner({ originFrom: 'TovikView' });
  act(result.current.startPrinting);
  // Ten rounds, 200 ms apart, in which the two codes alternate. No report equals the one before
  // it, so a comparison with the latest code alone would print the order each round.
  const showBoth = async () => {
    for (let reports = 0; reports < 10; reports++) {
      await scan('https://station.example/mailcode?idCode=abc');
      await scan('YT7654321');
      jest.advanceTimersByTime(200);
    }
  };
  await showBoth();
  expect(mockAsk).toHaveBeenCalledTimes(1);
  // With the 200 ms that end the last round this makes 1000 ms without a report, after which the
  // label counts as new.
  jest.advanceTimersByTime(800);
  await showBoth();
  expect(mockAsk).toHaveBeenCalledTimes(2);
});

test('an order that is still being printed is not printed twice when the camera loses sight of its label', async () => {
  jest.useFakeTimers();
  mockAsk.mockReset().mockResolvedValue({ id: 7 });
  // Receives the resolver of the print promise, so the test decides when printing ends.
  let end = (_printed: number[]) => {};
  mockPrint.mockReset().mockReturnValue(new Promise(resolve => (end = resolve)));
  const { result, scan } = openScanner({ originFrom: 'TovikView' });
  act(result.current.startPrinting);
  const label = 'https://station.example/mailcode?idCode=abc';
  await scan(label);
  await scan('YT7654321');
  // Long enough for the label to count as out of sight. The next scan is then stopped only because
  // its order is still under way, and the one after the print because that earlier sighting was
  // recorded.
  jest.advanceTimersByTime(1500);
  await scan(label);
  await act(async () => end([7]));
  await scan(label);
  expect(mockPrint).toHaveBeenCalledTimes(1);
});
