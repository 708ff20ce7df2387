/*
 * Drives four sign-in pages against a login reply that is held back, and checks who ends up signed
 * in once it comes. Each page entry carries its element and a signIn that fills and presses what
 * that page needs; test.each crosses the pages with three fates, giving twelve cases. The order
 * inside a case matters: the request must be out before the fate is dispatched, and the reply may
 * come only after that. Store, request token, saved login and remembered accounts are then
 * compared, since a late reply could change any of them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { setToastView } from '@/common/base/toast';
import { PageContext } from '@/app/navigation/hooks';
import { routeRegistry } from '@/app/navigation/routes';
import { stackActions } from '@/app/navigation/routesReducer';
import { apiDeps } from '@/app/request/apiDeps';
import { fetchAPI } from '@/app/request/transport';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { loginOut } from '@/business/domain/account/login';
import { readSavedLogin, setUserInfo } from '@/business/domain/user/userInfo';
import ChangeAccountLoginPage from './ChangeAccountLoginPage';
import LoginPage from './LoginPage';
import LoginVerityPage from './LoginVerityPage';
import { readAccounts, readLastLogin, rememberAccount, storeLastLogin } from './rememberedAccounts';
import TeamLoginPage from './TeamLoginPage';

jest.mock('@/app/request/transport', () => ({ fetchAPI: jest.fn() }));
jest.mock('@/app/voice/clickRecord');
jest.mock('@/native/credentials', () => ({
  readCredential: async () => null,
  writeCredential: async () => {},
  removeCredential: async () => {},
}));
jest.useFakeTimers();
setToastView(() => {});

const Page = () => null;
routeRegistry.setRoutes({ Below: Page, SignIn: Page, Other: Page, HomePage: Page, LoginPage: Page });
const routes = ['Below', 'SignIn'].map(routeName => ({ key: routeName, routeName }));
const openOther = { type: stackActions.push, routeName: 'Other' };
const signOut = () => loginOut({ pageName: 'LoginPage' });
const password = 'abc123456';
const other = { userName: 'station2', password, url: '' };

const fill = (fields: Record<string, string>) =>
  Object.entries(fields).forEach(([label, text]) => fireEvent.changeText(screen.getByPlaceholderText(label), text));
/**
 * Besides moving the fake clock by 100 ms, the async variant lets promise callbacks run, so
 * replies and the state updates they cause settle inside act.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(100));
const press = (title: string) => {
  fireEvent.press(screen.getByText(title));
  return pass();
};

const pages = {
  LoginPage: {
    page: <LoginPage />,
    signIn() {
      fill({ 请输入账号: 'station2', 请输入密码: password });
      return press('登录');
    },
  },
  TeamLoginPage: {
    page: <TeamLoginPage />,
    signIn() {
      fill({ 主账号手机号: '13800010002', 两位数字: '01', 请输入登录密码: password });
      return press('确定');
    },
  },
  LoginVerityPage: {
    page: <LoginVerityPage loginParams={{ ...other, userPwd: 'digest', sign: 'proof' }} />,
    // This page needs two rounds: the picture code has to be sent before the code that came by
    // message can be filled in and confirmed.
    async signIn() {
      fill({ 请输入图形验证码: 'abcd' });
      await press('发送验证码');
      fill({ 请输入验证码: '123456' });
      await press('确定');
    },
  },
  ChangeAccountLoginPage: { page: <ChangeAccountLoginPage />, signIn: () => press('station2') },
};

/**
 * Each row holds the fate, what is dispatched, the user ID expected afterwards and the route
 * expected on top. User 1 is signed in beforehand and the reply names user 2, so 2 stands only
 * where the page is still in the stack.
 */
const fates = [
  ['left', [{ type: stackActions.back }, openOther], 1, 'Other'],
  ['left by a sign-out', signOut, undefined, 'LoginPage'],
  ['covered', openOther, 2, 'HomePage'],
] as const;

test.each(Object.entries(pages).flatMap(([name, page]) => fates.map(fate => [name, ...fate, page] as const)))(
  '%s is %s before its answer comes',
  async (_name, _fate, move, userId, top, { page, signIn }) => {
    // The executor of a promise runs at once, so this placeholder has been replaced by the real
    // resolve before the page is rendered.
    let answer = (_reply: unknown) => {};
    const slow = new Promise(resolve => (answer = resolve));
    const quick = Promise.resolve({ e: '200', data: { verifyId: '1' } });
    // Only the login itself waits; other requests, such as the one for the code, are answered
    // right away.
    jest.mocked(fetchAPI).mockImplementation(({ url }) => (url === 'userApi/login.do' ? slow : quick) as never);
    const store = createStoreWithDevTool(rootReducer, { routes: { index: 1, routes } });
    store.dispatch(setUserInfo({ userId: 1, userName: 'station1', token: 'old' }));
    apiDeps.token = 'old';
    await storeLastLogin({ userName: 'station1', password });
    await rememberAccount(other);
    const remembered = async () => [await readLastLogin(), await readAccounts()];
    const before = await remembered();
    render(
      <Provider store={store as unknown as Store}>
        <PageContext value={{ route: routes[1], isTop: true }}>{page}</PageContext>
      </Provider>,
    );
    await pass();
    await signIn();
    // With void the callback returns nothing, so act treats it as synchronous whatever dispatch
    // returns.
    act(() => void store.dispatch(move));
    answer({ e: '200', data: { userId: 2, userName: 'station2', token: 'new', stationName: '望江苑店' } });
    await pass();
    const { user, routes: stack } = store.getState();
    expect([user.userInfo.userId, stack.routes.at(-1)?.routeName]).toEqual([userId, top]);
    expect(apiDeps.token).toBe(userId === 2 ? 'new' : 'old');
    expect((await readSavedLogin()).userId).toBe(userId);
    // A sign-in that took effect may rewrite the remembered accounts; in the other two fates they
    // must equal the snapshot taken before rendering.
    if (userId !== 2) expect(await remembered()).toEqual(before);
  },
);
