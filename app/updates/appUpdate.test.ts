/*
 * Runs `UpdateApp` and `openStorePage` against a mocked native module. Native events are imitated
 * with `emitDeviceEvent`, so the path from an event text through the listeners back to the
 * dialog's button switches is covered. The mocks are cleared before each test, because the call
 * lists are compared whole.
 */
import { Linking } from 'react-native';
import { emitDeviceEvent } from '@/native/events';
import { RNAndroidAutoUpdate } from '@/native/modules';
import { openStorePage, UpdateApp } from './appUpdate';

jest.mock('@/native/modules', () => ({
  RNAndroidAutoUpdate: {
    UpdateApp: jest.fn(),
    setCancelBtnClickDisable: jest.fn(),
    setUpdateBtnClickDisable: jest.fn(),
  },
}));

const dialog = jest.mocked(RNAndroidAutoUpdate);
const apkUrl = 'https://station/app.apk';

beforeEach(() => jest.clearAllMocks());

test('opening the dialog again replaces its listeners', async () => {
  const onDownload = jest.fn();
  const onButton = jest.fn(() => true);
  const options = { apkUrl, UpdateDownloadListener: onDownload, OnBtnClickListener: onButton };
  await UpdateApp(options);
  // The second call ends the first call's subscriptions; otherwise each event below would be heard
  // twice.
  await UpdateApp(options);
  emitDeviceEvent('LK_UpdateDownloadListener', 'onError|磁盘已满');
  emitDeviceEvent('LK_OnBtnClickListener', 'onUpdateBtnClick');
  // The button handler awaits the listener's answer before it tells the dialog, so the
  // expectations must wait one turn too.
  await Promise.resolve();
  expect(onDownload.mock.calls).toEqual([['onError', '磁盘已满']]);
  expect(dialog.setUpdateBtnClickDisable.mock.calls).toEqual([[true]]);
  expect(dialog.setCancelBtnClickDisable).not.toHaveBeenCalled();
});

test('colours reach the dialog as numbers, other texts not at all', async () => {
  await UpdateApp({ apkUrl, force: true, titleTextColor: 'red', cancelBtnBgColor: 'no colour' });
  // `cancelBtnBgColor` is left out because `processColor` gives no number for "no colour".
  expect(dialog.UpdateApp).toHaveBeenCalledWith({ apkUrl, force: true, titleTextColor: expect.any(Number) });
});

test('only web and store addresses are followed', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  for (const address of ['file:///etc', 'javascript:alert(1)', 'tel:110', '', apkUrl, 'itms-apps://apps/id1'])
    await openStorePage(address);
  expect(open.mock.calls).toEqual([[apkUrl], ['itms-apps://apps/id1']]);

  const onDownload = jest.fn();
  await UpdateApp({ apkUrl: 'file:///sdcard/app.apk', UpdateDownloadListener: onDownload });
  expect(dialog.UpdateApp).not.toHaveBeenCalled();
  expect(onDownload).toHaveBeenCalledWith('onError', '更新地址无效');
});
