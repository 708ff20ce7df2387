/*
 * Renders the company page over a store with the app's reducer and a mocked request transport, and
 * checks what reaches the callback, the device event, the routes and the storage. `openPage` puts
 * the page on top of two others and hands back the store and the callback for the checks. Each
 * test then presses something and calls `settle`, because closing and saving may end later than
 * the press that starts them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { originPop } from '@/app/navigation/actions';
import { PageContext } from '@/app/navigation/hooks';
import { fetchAPI } from '@/app/request/transport';
import { getDeSerializer } from '@/app/storage/storage';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { onDeviceEvent } from '@/native/events';
import ExpressCompanyPage from './ExpressCompanyPage';

jest.mock('@/app/request/transport');
jest.mock('react-native-keychain', () => ({}));
jest.mock('@/app/voice/clickRecord');

const company = { companyId: 3, companyName: '中通快递', acPinyin: 'zhongtong' };
/**
 * Lets 800 ms of real time pass inside `act`, so that state updates made by timers and promises
 * meanwhile are rendered before the next check.
 */
const settle = () => act(() => new Promise(resolve => setTimeout(resolve, 800)));

async function openPage(type?: string) {
  // `mockReset` drops the calls and replies left by an earlier test before the one group becomes
  // the reply.
  jest
    .mocked(fetchAPI)
    .mockReset()
    .mockResolvedValue({ e: '200', m: '', d: {}, data: [{ groupName: '常用', companys: [company] }] });
  // Two pages lie below the tested one, so one close leaves 2 routes, and one close too many would
  // leave 1.
  const routes = [
    { key: 'opener', routeName: 'HoldupGoodsPage' },
    { key: 'middle', routeName: 'HoldupGoodsPage' },
    { key: 'top', routeName: 'ExpressCompanyPage' },
  ];
  const store = createStoreWithDevTool(rootReducer, { routes: { index: 2, routes } });
  store.dispatch({ type: 'user/userInfo', payload: { userId: 7 } });
  const selectCallBack = jest.fn();
  render(
    <Provider store={store as unknown as Store}>
      <PageContext value={{ route: routes[2], isTop: true }}>
        <ExpressCompanyPage selectCallBack={selectCallBack} type={type} />
      </PageContext>
    </Provider>,
  );
  await settle();
  return { store, selectCallBack };
}

test('two taps choose a company once and close one page, however shortly before another was closed', async () => {
  const { store, selectCallBack } = await openPage();
  // `AboutPage` isn't among the three routes, so the expected length of 2 leaves room for the
  // company page's own close alone.
  store.dispatch(originPop({ page: 'AboutPage' }));
  fireEvent.press(screen.getByText('中通快递'));
  fireEvent.press(screen.getByText('中通快递'));
  await settle();
  expect(selectCallBack.mock.calls).toEqual([[company]]);
  expect(store.getState().routes.routes).toHaveLength(2);
  expect(screen.queryByRole('switch')).toBeNull();
});

test('"全部" is told to every list that filters by company', async () => {
  const heard = jest.fn();
  const stop = onDeviceEvent('getAllData', heard);
  const { store, selectCallBack } = await openPage();
  fireEvent.press(screen.getByText('全部'));
  await settle();
  // Unsubscribing before the check keeps the listener from outliving a failed expectation.
  stop();
  expect([heard.mock.calls.length, selectCallBack.mock.calls.length, store.getState().routes.routes.length]).toEqual([
    1, 0, 2,
  ]);
});

test('inbound pages can have companies recognised, from now on and after the next start', async () => {
  const { store } = await openPage('ruku');
  const recognition = screen.getByRole('switch');
  expect(recognition).not.toBeChecked();
  fireEvent.press(recognition);
  await settle();
  expect(store.getState().setting.rkSettingData.autoObtainCompany).toBe('1');
  // Storage is read as well as the store, since a value held in the store alone would be lost at
  // the next start.
  expect(await getDeSerializer({ userId: 7, key: 'autoObtainCompany' })).toBe('1');
});
