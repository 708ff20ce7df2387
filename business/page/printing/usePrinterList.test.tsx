import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { PageContext } from '@/app/navigation/hooks';
import { isTopRoute, routeRegistry } from '@/app/navigation/routes';
import { fetchAPI } from '@/app/request/transport';
import type { ChosenPrinter } from '@/app/store/printerRecord';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { setToastView } from '@/common/base/toast';
import { emitDeviceEvent } from '@/native/events';
import { PermissionUtils, PrinterUtils } from '@/native/modules';
import { setLastPrinterInfo } from '@/business/components/printing/chosenPrinter';
import { readBoxId, usePrinterList } from './usePrinterList';

let mockPlatform = 'android';
jest.mock('@/native/platform', () => ({
  isIos: () => mockPlatform === 'ios',
  isAndroid: () => mockPlatform !== 'ios',
}));
jest.mock('@/app/request/transport', () => ({ fetchAPI: jest.fn() }));
jest.mock('react-native-keychain', () => ({}));

const page = { screen: () => null };
routeRegistry.setRoutes({ HomePage: page, PrintListPage: page } as never);
const toasts: string[] = [];
const find = (name: string, udid = name) => act(() => emitDeviceEvent('scanResult', JSON.stringify({ name, udid })));
const names = (list: { name: string }[]) => list.map(({ name }) => name);

beforeEach(() => {
  jest.useFakeTimers();
  mockPlatform = 'android';
  setToastView(text => toasts.push(text));
  Object.assign(PrinterUtils, {
    startScan: jest.fn(async () => {}),
    stopScan: jest.fn(async () => {}),
    disconnectPrinter: jest.fn(async () => {}),
  });
  PermissionUtils.checkMultiplePermissions = jest.fn(async () => ({}));
});

async function open(printer: ChosenPrinter = {}) {
  const store = createStoreWithDevTool(rootReducer);
  store.dispatch([{ type: 'user/userInfo', payload: { userId: 7 } }, setLastPrinterInfo(printer)]);
  for (const routeName of ['HomePage', 'PrintListPage']) store.dispatch({ type: 'Navigation/PUSH', routeName });
  const route = store.getState().routes.routes.at(-1);
  let isTop = true;
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store as unknown as Store}>
      <PageContext value={{ isTop, route }}>{children}</PageContext>
    </Provider>
  );
  const page = renderHook(() => usePrinterList(), { wrapper });
  await act(async () => {});
  const show = (isShown: boolean) => {
    isTop = isShown;
    page.rerender({});
  };
  return { ...page, list: () => page.result.current, store, show };
}

test('a search lists the printers that the app can print on, each name once', async () => {
  const { list, show } = await open({ name: 'old', printerType: 'ly' });
  expect(PrinterUtils.disconnectPrinter).toHaveBeenCalledTimes(1);
  for (const name of ['HM-A300-1', 'Mi Band 8', '', 'HM-A300-1', 'QR-488BT-2']) find(name);
  expect(names(list().found)).toEqual(['HM-A300-1', 'QR-488BT-2']);
  act(() => jest.advanceTimersByTime(30_000));
  expect(PrinterUtils.stopScan).toHaveBeenCalled();
  expect(list().hasFoundNone).toBe(false);

  show(false);
  find('D45BT-3');
  show(true); // a new search keeps what was found
  expect(names(list().found)).toEqual(['HM-A300-1', 'QR-488BT-2']);
  act(() => list().selectTab(0));
  expect(list().found).toEqual([]);
  expect(PrinterUtils.startScan).toHaveBeenCalledTimes(3);
  act(() => jest.advanceTimersByTime(30_000));
  expect(list().hasFoundNone).toBe(true);
});

test.each([
  ['success', 'ios', true],
  ['fail', 'ios', false],
  ['', 'android', true],
])('a printer that answers "%s" on %s is chosen; the page closes: %s', async (type, platform, closes) => {
  mockPlatform = platform;
  PrinterUtils.connectPrinter = jest.fn(async () => ({ type }));
  const { list, store } = await open();
  find('HM-A300-1', '00:15');
  await act(async () => {
    await list().chooseFound(list().found[0]!);
    await jest.advanceTimersByTimeAsync(1000);
  });
  expect(store.getState().print.lastPrinterInfo).toMatchObject({
    name: 'HM-A300-1',
    udid: '00:15',
    printerType: 'ly',
    model: 'A300',
    commandType: 'CPCL',
  });
  expect(store.getState().loading.loadingQueue).toBe(0);
  expect(isTopRoute('HomePage', store.getState().routes.routes)).toBe(closes);
});

test('a late list of cloud boxes never takes the place of a newer one', async () => {
  const replies: ((reply: unknown) => void)[] = [];
  jest.mocked(fetchAPI).mockImplementation(() => new Promise(resolve => replies.push(resolve as never)));
  const { list } = await open({ name: 'Box1', udid: 'TK1', printerType: 'cloud' });
  expect(list().tab).toBe(1);
  act(() => list().selectTab(1));
  const answer = (index: number, ...ids: string[]) =>
    act(async () =>
      replies[index]?.({
        e: '200',
        data: { records: ids.map(deviceId => ({ deviceId, deviceName: deviceId, id: deviceId })) },
      }),
    );
  await answer(1, 'TK1', 'TK2');
  await answer(0, 'TK1');
  expect(names(list().boxes)).toEqual(['TK1', 'TK2']);

  act(() => list().bindBox('zvk_cloudprint_TK2'));
  act(() => jest.advanceTimersByTime(200));
  expect(toasts).toContain('该云打印已绑定');
  expect(fetchAPI).toHaveBeenCalledTimes(2);
});

test.each([
  ['zvk_cloudprint_TK1', 'TK1'],
  ['zvkcloud60311', 'zvkcloud60311'],
  ['http://example.com/', undefined],
])('%s names the box %s', (code, id) => expect(readBoxId(code)).toBe(id));
