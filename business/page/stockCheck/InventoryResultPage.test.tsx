/*
 * Runs the result page on a real store with a mocked transport, through a failed load, a press
 * that loads the counts and a press that writes off. The expectations read two shared records: the
 * calls of `fetchAPI` in their order, and the routes in the store. Each press has to settle before
 * the next expectation, since replies arrive asynchronously.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { PageContext } from '@/app/navigation/hooks';
import { routeRegistry } from '@/app/navigation/routes';
import { fetchAPI } from '@/app/request/transport';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { Toast } from '@/common/base/toast';
import InventoryResultPage from './InventoryResultPage';

jest.mock('@/app/request/transport');
jest.mock('react-native-keychain', () => ({}));
jest.mock('@/app/voice/clickRecord');
jest.mock('@/app/voice/playSound');

/**
 * Waits 50 ms of real time inside `act`, so the mocked replies and the updates that follow them
 * are done before the test looks.
 */
const settle = () => act(() => new Promise(resolve => setTimeout(resolve, 50)));
/**
 * Keeps the word before `.do`, so a url with `selectCheckOrder.do` counts as 'selectCheckOrder'. A
 * url without such a part gives undefined.
 */
const sent = () => jest.mocked(fetchAPI).mock.calls.map(([{ url = '' }]) => /(\w+)\.do/.exec(url)?.[1]);

async function press(text: string) {
  fireEvent.press(screen.getByText(text));
  await settle();
}

test('without the counts nothing is written off: the first press loads them, and the lists know their check', async () => {
  jest.spyOn(Toast, 'showShortCenter').mockImplementation(() => {});
  // The list page is replaced by a screen that draws nothing; only its route params matter here.
  routeRegistry.setRoutes({ InventoryScanParcelPage: { desc: '', screen: () => null } });
  const route = { key: 'result', routeName: 'InventoryResultPage' };
  const store = createStoreWithDevTool(rootReducer, { routes: { index: 0, routes: [route] } });
  // Rejects one call only, the load at mounting, so the page starts without counts.
  jest.mocked(fetchAPI).mockRejectedValueOnce(new Error('no reply'));
  render(
    <Provider store={store as unknown as Store}>
      <PageContext value={{ route, isTop: true }}>
        <InventoryResultPage checkId={7} checkscope="0" />
      </PageContext>
    </Provider>,
  );
  await settle();
  expect(screen.queryByText('0')).toBeNull();
  await press('已扫描到包裹');
  // No check has been loaded yet, so the 7 can only come from the page's own `checkId`.
  expect(store.getState().routes.routes[1]?.params).toMatchObject({ checkOrder: { checkorderid: 7 } });

  jest
    .mocked(fetchAPI)
    .mockResolvedValue({ e: '200', m: '', data: [{ checkorderid: 7, checknum: 4, nochecknum: 96 }] });
  await press('出库未扫描到的包裹');
  screen.getByText('96');
  // One request from mounting and one from the press: the press loaded the counts and wrote
  // nothing off.
  expect(sent()).toEqual(['selectCheckOrder', 'selectCheckOrder']);
  await press('出库未扫描到的包裹');
  expect(sent().at(-1)).toBe('outNocheckParcel');
});
