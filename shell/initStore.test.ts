/*
 * Runs start-up against a faked request layer and faked credentials, then looks at the route the
 * store opens on, the toasts and the stored snapshot. Each table case writes its login record and
 * reply before it starts the app. The last test starts twice on the same storage, because a device
 * number must outlive a single start.
 */
import { setToastView } from '@/common/base/toast';
import { deviceStore } from '@/native/deviceStore';
import { fetchAPI } from '@/app/request/transport';
import { apiDeps } from '@/app/request/apiDeps';
import { serializer } from '@/app/storage/storage';
import type { AppStore } from '@/app/store/store';
import { routeRegistry } from '@/app/navigation/routes';
import { initStore } from './initStore';

jest.mock('@/app/request/transport', () => ({ fetchAPI: jest.fn() }));
jest.mock('@/native/credentials', () => ({
  readCredential: async () => null,
  writeCredential: async () => {},
  removeCredential: async () => {},
}));
jest.mock('@/native/launchScreen', () => ({ hideLaunchScreen: () => {} }));

interface Reply {
  e: string;
  data?: { userStatus: number; message?: string; stationName?: string; userPwd?: string };
}

const entry = { desc: '', screen: () => null };
routeRegistry.setRoutes({ LoginPage: entry, HomePage: entry });

/**
 * The empty subName counts as present, so this record passes the field check; the last case sets
 * it to undefined and fails it.
 */
const saved = { userId: 7, userMobile: '138', userPwd: 'digest', userName: 'station', subName: '', token: 't' };
/**
 * Resolves once the saved login has been dealt with, though work that start-up doesn't await may
 * still be running.
 */
const start = () => new Promise<AppStore>(resolve => void initStore(resolve));

test.each<[string, object, Reply | undefined, string]>([
  [
    'a confirmed login',
    saved,
    { e: '200', data: { userStatus: 1, stationName: '新名', userPwd: 'other' } },
    'HomePage',
  ],
  ['a login that may not work', saved, { e: '200', data: { userStatus: 0, message: '账号已停用' } }, 'LoginPage'],
  ['a refused login', saved, { e: '401' }, 'LoginPage'],
  ['a server that does not answer', saved, undefined, 'LoginPage'],
  [
    'a record without a sub-account field',
    { ...saved, subName: undefined },
    { e: '200', data: { userStatus: 1 } },
    'LoginPage',
  ],
])('%s', async (_, record, reply, page) => {
  const toasts: string[] = [];
  setToastView(text => toasts.push(text));
  await serializer('userInfoLogin', record);
  // The reset drops the calls of the previous case, so the count below covers this one alone.
  jest
    .mocked(fetchAPI)
    .mockReset()
    .mockImplementation(async () => reply as never);
  const store = await start();
  const { routes, user } = store.getState();
  expect(routes.routes.map(({ routeName }) => routeName)).toEqual([page]);
  expect(fetchAPI).toHaveBeenCalledTimes('subName' in record && record.subName === undefined ? 0 : 1);
  // The reply carries 'other' as userPwd, yet the saved 'digest' has to win.
  if (page === 'HomePage') expect(user.userInfo).toMatchObject({ stationName: '新名', userPwd: 'digest' });
  // The toast is delayed, so it can't be checked straight after the start.
  await new Promise(resolve => setTimeout(resolve, 1200));
  expect(toasts).toEqual([reply?.data?.message].filter(Boolean));
});

test('a device without an identifier gets one of ours and keeps it; snapshots hold no secrets', async () => {
  const store = await start();
  // A number of our own is read and stored without start-up waiting for it.
  await new Promise(resolve => setTimeout(resolve, 10));
  const { deviceNumber } = apiDeps;
  expect(deviceNumber).toMatch(/^[0-9A-Za-z]{16}$/);
  await start();
  await new Promise(resolve => setTimeout(resolve, 10));
  expect(apiDeps.deviceNumber).toBe(deviceNumber);

  // Secrets sit both at the top level and inside a list, to show that the snapshot is stripped at
  // depth too.
  store.dispatch({
    type: 'user/userInfo',
    payload: {
      userName: 'station',
      userPwd: 'digest',
      userCradNo: '1',
      more: [{ token: 't', idCard: '1', bankCard: '2' }],
    },
  });
  store.dispatch({ type: 'queueTask/waitNum', payload: '3' });
  await new Promise(resolve => setTimeout(resolve, 20));
  const snapshot = JSON.parse((await deviceStore.getItem('oldStore')) ?? '');
  expect(snapshot.user.userInfo).toEqual({ userName: 'station', more: [{}] });
  expect(snapshot.queueTask.waitNum).toBe('3');
});
