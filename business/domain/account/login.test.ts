import { AppAlert, setToastView } from '@/common/base/toast';
import { fetchAPI } from '@/app/request/transport';
import { apiDeps } from '@/app/request/apiDeps';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool, type AppStore } from '@/app/store/store';
import { routeRegistry } from '@/app/navigation/routes';
import { readSavedLogin } from '../user/userInfo';
import { loginAction, loginOut, type LoginRequest } from './login';

jest.mock('@/app/request/transport', () => ({ fetchAPI: jest.fn() }));
jest.mock('@/app/voice/clickRecord');
jest.mock('@/native/credentials', () => {
  const entries = new Map<string, string>();
  return {
    readCredential: async (key: string) => entries.get(key) ?? null,
    writeCredential: async (key: string, text: string) => void entries.set(key, text),
    removeCredential: async (key: string) => void entries.delete(key),
  };
});

const entry = { desc: '', screen: () => null };
routeRegistry.setRoutes({ LoginPage: entry, HomePage: entry, LoginVerityPage: entry, RegisterShopInfoPage: entry });

const request: LoginRequest = {
  userName: '13800138000',
  userPwd: 'digest',
  password: 'typed',
  sign: 'proof',
  type: 'account',
};
const alert = jest.spyOn(AppAlert, 'alert').mockImplementation(() => {});
const openRoute = jest.fn();
let store: AppStore;

const answer = (reply: unknown) => jest.mocked(fetchAPI).mockImplementation(async () => reply as never);
const login = async (fields: Partial<LoginRequest> = {}) => {
  const done = store.dispatch(loginAction({ ...request, ...fields }, openRoute)) as Promise<unknown>;
  await jest.advanceTimersByTimeAsync(1000);
  await done;
};
const top = () => store.getState().routes.routes.at(-1);

beforeEach(() => {
  setToastView(() => {});
  jest.useFakeTimers({ now: Date.now() + 1e6 });
  jest.clearAllMocks();
  store = createStoreWithDevTool(rootReducer);
  Object.assign(apiDeps, { userName: 'before', subName: '01', token: 'old' });
});

test('an accepted login stores the user, its secrets apart, and opens the home screen', async () => {
  answer({
    e: '200',
    data: { userId: 7, userName: 'station', userMobile: '13800138000', token: 'new', toPage: 'unknown' },
  });
  const callback = jest.fn();
  await login({ callback, subName: '03' });
  expect(callback).toHaveBeenCalledTimes(1);
  expect(top()?.routeName).toBe('HomePage');
  expect(apiDeps).toMatchObject({
    accountNumber: '7',
    userName: 'station',
    subName: '03',
    token: 'new',
    userPwd: 'digest',
  });
  expect(store.getState().user.userInfo).toMatchObject({
    userId: 7,
    userPwd: 'digest',
    password: 'typed',
    subName: '03',
  });
  await jest.advanceTimersByTimeAsync(10);
  expect(await readSavedLogin()).toEqual(store.getState().user.userInfo);
  expect(jest.mocked(fetchAPI).mock.calls[0]![0].params).not.toHaveProperty('subName');
  store.dispatch(loginOut({ pageName: 'LoginPage' }));
  await jest.advanceTimersByTimeAsync(10);
  expect(top()?.routeName).toBe('LoginPage');
  expect(await readSavedLogin()).toEqual({});
});

test.each([
  ['a refusal', { e: '500', m: '密码错误' }, 'LoginPage'],
  ['no answer', undefined, 'LoginPage'],
  ['an account that owes a verification', { e: '8002', data: { userMobile: '139' } }, 'LoginVerityPage'],
  ['a number without an account', { e: '8003' }, 'RegisterShopInfoPage'],
  ['an open payment', { e: '200', data: { userId: 7, toPage: 'pay', toPageMessage: '请先缴费' } }, 'LoginPage'],
])('%s leaves the present login as it was', async (_, reply, page) => {
  answer(reply);
  await login();
  expect(top()?.routeName).toBe(page);
  expect(apiDeps).toMatchObject({ userName: 'before', subName: '01', token: 'old' });
  expect(store.getState().user.userInfo).toEqual({});
});

test('the pages after a login get what they need', async () => {
  answer({ e: '8002', data: { userMobile: '139' } });
  const callback = jest.fn();
  await login({ verifyCode: '1', subName: '03', callback });
  expect(top()?.params?.loginParams).toMatchObject({
    userName: '13800138000',
    userMobile: '139',
    verifyCode: '1',
    subName: '03',
    callback,
  });
  answer({ e: '8003' });
  await login();
  expect(top()?.params).toEqual({ type: 'registerInfo', phone: '13800138000' });
  answer({ e: '200', data: { userId: 7, toPage: 'pay', toPageMessage: '请先缴费' } });
  await login();
  const [title, , buttons] = alert.mock.calls[0]!;
  expect([title, buttons?.map(({ text }) => text)]).toEqual(['请先缴费', ['取消', '继续']]);
  buttons?.[1]?.onPress?.();
  expect(openRoute).toHaveBeenCalledWith({ page: 'RegisterShopInfoPage', params: { userId: 7, type: 'pay' } });
});

test.each([{ userName: 13800138000 }, {}])('after a reply of %j the saved login has its name as a text', async name => {
  answer({ e: '200', data: { userId: 7, userMobile: '13800138000', ...name } });
  await login();
  expect([apiDeps.userName, store.getState().user.userInfo.userName]).toEqual(['13800138000', '13800138000']);
});
