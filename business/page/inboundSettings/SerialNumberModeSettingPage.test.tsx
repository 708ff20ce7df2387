/*
 * Runs the numbering page against a real store with only the transport, the keychain and the click
 * recorder mocked, so that a press goes through the actual actions and reducers. Each test sets
 * the server's replies first, opens the page on top of two others, and then checks the switch, the
 * requests or the routes. Replies are used up in order: the page's own read takes the first one, a
 * save the next.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { stackActions } from '@/app/navigation/routesReducer';
import { fetchAPI } from '@/app/request/transport';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import SerialNumberModeSettingPage from './SerialNumberModeSettingPage';

jest.mock('@/app/request/transport');
jest.mock('react-native-keychain', () => ({}));
jest.mock('@/app/voice/clickRecord');

/**
 * Reduces each request to its address and parameters, the parts that the tests compare.
 */
const sent = () => jest.mocked(fetchAPI).mock.calls.map(([{ url, params }]) => [url, params]);

const accepted = (status: number) => ({ e: '200', m: '', d: {}, data: { status } });

/** A reply that comes when the test says so. */
function slowReply(status: number) {
  let send = () => {};
  // The promise runs its executor at once, so send is already the real resolver when slowReply
  // returns.
  const reply = new Promise<ReturnType<typeof accepted>>(resolve => (send = () => resolve(accepted(status))));
  jest.mocked(fetchAPI).mockReturnValueOnce(reply);
  return () => act(async () => send());
}

// The reset also drops replies that an earlier test queued but never used.
beforeEach(() => jest.mocked(fetchAPI).mockReset().mockResolvedValue(accepted(0)));

async function openPage(originPage?: string) {
  const routes = [
    { key: 'home', routeName: 'HomePage' },
    { key: 'settings', routeName: 'InputGoodsSettingPage' },
    { key: 'top', routeName: 'SerialNumberModeSettingPage' },
  ];
  // Index 2 makes the page under test the top one of three, so one close leaves two routes.
  const store = createStoreWithDevTool(rootReducer, { routes: { index: 2, routes } });
  store.dispatch([
    { type: 'user/userInfo', payload: { userId: 7 } },
    { type: 'setting/rkSettingData', payload: { parcelEncodeType: '2' } },
  ]);
  render(
    <Provider store={store as unknown as Store}>
      <SerialNumberModeSettingPage originPage={originPage} />
    </Provider>,
  );
  // Lets the read of the switch settle, unless the test has held its reply back.
  await act(async () => {});
  return store;
}

test('the letter is shown or hidden at once, and the server told', async () => {
  const store = await openPage();
  const letter = screen.getByRole('switch');
  // The default reply has status 0, which means hidden, so the switch starts on.
  expect(letter).toBeChecked();
  fireEvent.press(letter);
  expect(letter).not.toBeChecked();
  expect(store.getState().setting.rkSettingData).toEqual({ parcelEncodeType: '2', noShowCharacter: false });
  await act(async () => {});
  expect(sent()).toContainEqual([
    'configApi/setUserConfig.do',
    { configCode: 'needFrameCode', userId: 7, status: '1' },
  ]);
});

test('a late answer of the server leaves the switch as the user has set it', async () => {
  // Queued before the page opens, so the read gets it. Status 1 would turn the switch off, against
  // the user's press.
  const answer = slowReply(1);
  await openPage();
  fireEvent.press(screen.getByRole('switch'));
  await answer();
  expect(screen.getByRole('switch')).toBeChecked();
});

test('a mode that is chosen while the page still reads its switch is saved under the overlay', async () => {
  slowReply(0);
  const store = await openPage();
  // The first slow reply is held by the read; this one holds the save, so the overlay is still up
  // when it is checked.
  slowReply(0);
  fireEvent.press(screen.getByText('日期+按序编号'));
  expect(store.getState().loading).toMatchObject({ loadingQueue: 1, enableLoading: true });
});

test('who leaves before the server has taken a mode stays on the page below', async () => {
  const store = await openPage();
  const answer = slowReply(0);
  fireEvent.press(screen.getByText('日期+按序编号'));
  act(() => void store.dispatch({ type: stackActions.back, key: 'top' }));
  await answer();
  expect(store.getState().setting.rkSettingData.parcelEncodeType).toBe('6');
  // Two routes, not one: the late reply must not close the settings page as well.
  expect(store.getState().routes.routes).toHaveLength(2);
});

test('a chosen mode closes the page once the server has taken it', async () => {
  const store = await openPage();
  const choose = async () => {
    fireEvent.press(screen.getByText('日期+按序编号'));
    await act(() => new Promise(resolve => setTimeout(resolve, 20)));
  };
  // An undefined reply stands for a save that failed: mode and page must stay as they were.
  jest.mocked(fetchAPI).mockResolvedValueOnce(undefined);
  await choose();
  expect(store.getState().setting.rkSettingData.parcelEncodeType).toBe('2');
  expect(store.getState().routes.routes).toHaveLength(3);
  await choose();
  expect(store.getState().setting.rkSettingData.parcelEncodeType).toBe('6');
  expect(store.getState().routes.routes).toHaveLength(2);
});

test('labels printed ahead offer six of the eight modes', async () => {
  await openPage('homePagePrint');
  expect(screen.queryByText('货架+手机号后四位')).toBeNull();
  expect(screen.getAllByText(/编号$|后四位$|旧版本/)).toHaveLength(6);
});
