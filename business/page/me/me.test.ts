/*
 * Checks the launch picture, the shop row, the update flow and the guard on the stored amount.
 * Only the edges are replaced: the transport, the platform and the native modules, so the code
 * between updateApp and fetchAPI runs as it is. Results are read from the calls those mocks
 * received.
 */
import { apiDeps } from '@/app/request/apiDeps';
import { fetchAPI } from '@/app/request/transport';
import type { RootState } from '@/app/store/slices';
import { setToastView } from '@/common/base/toast';
import { DownloadUtils, RNAndroidAutoUpdate, UserInfoUtils } from '@/native/modules';
import { updateApp } from './appVersion';
import { keepLaunchPicture } from './launchPicture';
import { shopTitle, withServerShop, type MeMenuItem } from './meMenu';
import { keepConsumeMoney } from './useAmounts';

jest.mock('react-native-keychain', () => ({}));
jest.mock('@/app/request/transport', () => ({ fetchAPI: jest.fn() }));
// Jest lifts these mocks above the imports, so the modules under test see Android from their first
// line. With isIos true, updateApp would turn to the store page and never reach the native dialog.
jest.mock('@/native/platform', () => ({
  platformName: () => 'android',
  isIos: () => false,
  isAndroid: () => true,
}));
jest.mock('@/native/modules', () => ({
  DownloadUtils: { downloadSplashUrl: jest.fn(), deleteFileUrl: jest.fn() },
  UserInfoUtils: { setSplashURL: jest.fn(), updateUserInfo: jest.fn() },
  RNAndroidAutoUpdate: { UpdateApp: jest.fn() },
}));

// Drops the recorded calls only, so that the counts of one case don't run into the next.
beforeEach(() => jest.clearAllMocks());

// Each row holds the records, the texts expected at setSplashURL, the expected download and the
// number of deletions. The second row shows that only the first record counts: its content is
// empty, so nothing is set, fetched or deleted although the next record has a picture.
test.each([
  [
    'a new picture',
    [{ id: 1, type: 1, content: 'https://host/a.png', link: 'rnpage:SettingPage' }],
    ['https://host/a.png;rnpage:SettingPage'],
    'https://host/a.png',
    0,
  ],
  [
    'a first record without a picture',
    [
      { id: 1, type: 1, content: '' },
      { id: 2, type: 1, content: 'https://host/b.png' },
    ],
    [],
    undefined,
    0,
  ],
  ['no record', [], [''], undefined, 1],
])('the launch screen after %s', (_, popups, texts, download, deletions) => {
  keepLaunchPicture(popups);
  expect(jest.mocked(UserInfoUtils.setSplashURL).mock.calls.flat()).toEqual(texts);
  expect(jest.mocked(DownloadUtils.downloadSplashUrl).mock.calls.flat()).toEqual(download ? [download] : []);
  expect(DownloadUtils.deleteFileUrl).toHaveBeenCalledTimes(deletions);
});

test('the server may lead the shop elsewhere, its last group last', () => {
  const menu: MeMenuItem[][] = [
    [{ imageUrl: 'shop', title: shopTitle, page: 'ShopPage', params: { uri: 'own', title: shopTitle } }],
    [{ imageUrl: 'info', title: '关于' }],
  ];
  // The shop stands second in its group, so it has to be found by name and not by place. The group
  // without a subList in the call below must be passed over.
  const shop = (functionUrl: string) => ({
    labelName: '',
    subList: [
      { functionName: '其他', functionUrl: '' },
      { functionName: shopTitle, functionUrl },
    ],
  });
  expect(withServerShop(menu, [shop('first'), { labelName: '' }, shop('last')])[0]?.[0]?.params).toEqual({
    uri: 'last',
    title: shopTitle,
  });
  // Compares by identity: without server groups the very same array comes back.
  expect(withServerShop(menu, undefined)).toBe(menu);
});

test('a newer version opens the update dialog, the same one says so, a refusal does nothing', async () => {
  jest.useFakeTimers();
  const toast = jest.fn();
  setToastView(toast);
  // Queues one answer for the next request, so it has to be called before each updateApp.
  const answer = (data?: object) =>
    jest.mocked(fetchAPI).mockResolvedValueOnce({ e: data ? '200' : '500', data } as never);
  answer();
  await updateApp();
  answer({ version: apiDeps.version });
  await updateApp();
  // Lets pending timers run before the toasts are read. The refusal added no text and the equal
  // version added one, hence a list of exactly one.
  jest.runAllTimers();
  expect(toast.mock.calls.map(([text]) => text)).toEqual(['无更新版本']);
  expect(RNAndroidAutoUpdate.UpdateApp).not.toHaveBeenCalled();
  // The server sends force as a string, and the dialog has to get a boolean.
  answer({ version: '99.0', apkUrl: 'https://host/app.apk', force: 'true' });
  await updateApp();
  expect(RNAndroidAutoUpdate.UpdateApp).toHaveBeenCalledWith(
    expect.objectContaining({ apkUrl: 'https://host/app.apk', force: true }),
  );
});

test("an amount that arrives after a change of accounts isn't kept", () => {
  const signedIn = { user: { userInfo: { userId: 2 } } } as RootState;
  // User 2 is signed in, so an amount for user 1 yields an empty list, while one for user 2 yields
  // an action to dispatch.
  expect(keepConsumeMoney(1, 500)(signedIn)).toEqual([]);
  expect(keepConsumeMoney(2, 500)(signedIn)).toEqual(expect.any(Function));
});
