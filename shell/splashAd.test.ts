/*
 * Runs the splash ad code against a phone made of mocks. The setup builds a state in which an ad
 * appears; each table row then varies one condition and checks how far the start got: whether the
 * ad SDK was started and whether an ad was shown. The last test feeds end events to closeSplashAd
 * and reads the stored count back. Only native modules and server requests are replaced, so
 * consent and counts pass through the app's own storage functions.
 */
import dayjs from 'dayjs';
import { deviceStore } from '@/native/deviceStore';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import { apiDeps } from '@/app/request/apiDeps';
import { setUserInfo } from '@/business/domain/user/userInfo';
import { settings } from '@/settings';
import { closeSplashAd, showSplashAd } from './splashAd';

/**
 * Jest moves the jest.mock calls above this line and lets their factories name outer variables
 * only if these begin with "mock". The factories therefore read mockPhone inside functions, which
 * run once it exists.
 */
const mockPhone = { brand: 'any', location: 'granted', initSDK: jest.fn(), show: jest.fn(), hide: jest.fn() };
jest.mock('@/native/platform', () => ({ isAndroid: () => true, isIos: () => false }));
jest.mock('@/native/credentials', () => {
  const kept = new Map<string, string>();
  return {
    readCredential: async (key: string) => kept.get(key) ?? null,
    writeCredential: async (key: string, text: string) => void kept.set(key, text),
    removeCredential: async () => {},
  };
});
jest.mock('@/app/request/createApi', () => ({ createApi: () => async () => {} }));
jest.mock('@/native/modules', () => ({
  DeviceUtils: { deviceBrand: async () => mockPhone.brand },
  PermissionUtils: { checkMultiplePermissions: async () => ({ location: mockPhone.location }) },
  ToAndroidUtils: { initSDK: () => mockPhone.initSDK() },
  SplashAdUtils: { show: () => mockPhone.show(), hide: () => mockPhone.hide() },
  UserInfoUtils: { updateUserInfo: () => {} },
}));

const userId = 1001;
const watched = { userId, key: `${dayjs().format('YYYY-MM-DD')}SplashAdActivity` };
const last = { userId, key: 'LastTimeSplashAdActivity' };
const minutesAgo = (minutes: number) => String(Date.now() - minutes * 60000);

beforeEach(async () => {
  for (const key of await deviceStore.getAllKeys()) await deviceStore.removeItem(key);
  Object.assign(mockPhone, { brand: 'any', location: 'granted' });
  apiDeps.deviceName = 'phone';
  settings.splashSlotId = 'slot';
  await setSerializer({ userId: '111', key: 'privaryModal', value: 'close' });
  setUserInfo({ userId, userMobile: '138', userPwd: 'digest', userName: 'station' }); // no sub-account: still enough
  // setUserInfo is not awaited, so this leaves time for work it may have started. The mock calls
  // are cleared only afterwards, so that a test counts its own.
  await new Promise(resolve => setTimeout(resolve, 10));
  jest.clearAllMocks();
});

// The two flags show where showSplashAd stopped: starts without shows means that a check after the
// SDK start ended it. The rows around the pause give 29 * 60000 = 1740000 ms, under its 1800000,
// and 31 * 60000 = 1860000, over it.
test.each<[string, () => unknown, { starts: boolean; shows: boolean }]>([
  ['a signed-in user', () => {}, { starts: true, shows: true }],
  ['a build without an ad account', () => (settings.splashSlotId = ''), { starts: false, shows: false }],
  ['a phone of the brand without such ads', () => (mockPhone.brand = 'xiaomi'), { starts: false, shows: false }],
  [
    'nobody has consented',
    () => setSerializer({ userId: '111', key: 'privaryModal' }),
    { starts: false, shows: false },
  ],
  ['no permission to locate', () => (mockPhone.location = 'denied'), { starts: false, shows: false }],
  ['a scanner terminal', () => (apiDeps.deviceName = 'PDT-90'), { starts: true, shows: false }],
  ['nobody is signed in', () => setUserInfo({}), { starts: true, shows: false }],
  ['four watched today', () => setSerializer({ ...watched, value: 4 }), { starts: true, shows: true }],
  ['five watched today', () => setSerializer({ ...watched, value: 5 }), { starts: true, shows: false }],
  ['the last 29 minutes ago', () => setSerializer({ ...last, value: minutesAgo(29) }), { starts: true, shows: false }],
  ['the last 31 minutes ago', () => setSerializer({ ...last, value: minutesAgo(31) }), { starts: true, shows: true }],
])('an ad over the start: %s', async (_, arrange, { starts, shows }) => {
  await arrange();
  await new Promise(resolve => setTimeout(resolve, 10));
  await showSplashAd();
  expect([mockPhone.initSDK.mock.calls.length > 0, mockPhone.show.mock.calls.length > 0]).toEqual([starts, shows]);
});

test('only an ad watched to the end is counted; both ends hide it', async () => {
  // A day without a record must come out as 0, not NaN, for the first expectation to hold.
  const count = async () => Number(await getDeSerializer(watched));
  await closeSplashAd('{"page":"close"}');
  expect([await count(), mockPhone.hide.mock.calls.length]).toEqual([0, 1]);
  await closeSplashAd('{"page":"successclose"}');
  expect([await count(), mockPhone.hide.mock.calls.length]).toEqual([1, 2]);
  await closeSplashAd('{"page":"click"}');
  expect(mockPhone.hide).toHaveBeenCalledTimes(2);
});
