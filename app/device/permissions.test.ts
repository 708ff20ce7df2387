/*
 * Checks how a permission group's answer becomes yes, no or a hint, with the native module mocked
 * and the toast silenced. Queued answers are used up in call order, so an extra call in the tested
 * code shifts those behind it. The second test is one sequence that leans on lasting answers set
 * midway.
 */
import { Platform } from 'react-native';
import { Toast } from '@/common/base/toast';
import { PermissionUtils } from '@/native/modules';
import { checkPermissions, ensurePermissions, requestPermissionsBluebooth, type PermissionGroup } from './permissions';

jest.mock('@/native/modules', () => ({
  PermissionUtils: { checkMultiplePermissions: jest.fn(), requestMultiplePermissions: jest.fn() },
}));

const { checkMultiplePermissions: check, requestMultiplePermissions: request } = jest.mocked(PermissionUtils);
/**
 * Only "denied" refuses a group, so "never_ask_again" passes here; the refused set differs in the
 * camera's state alone.
 */
const granted = {
  'android.permission.CAMERA': 'granted',
  'android.permission.READ_EXTERNAL_STORAGE': 'never_ask_again',
};
const refused = { ...granted, 'android.permission.CAMERA': 'denied' };
const hint = jest.spyOn(Toast, 'showShortCenter').mockImplementation(() => {});

beforeEach(() => {
  jest.clearAllMocks();
  jest.replaceProperty(Platform, 'OS', 'android');
});

test('one denied permission refuses the group', async () => {
  check.mockResolvedValueOnce(refused).mockResolvedValueOnce(granted);
  // The third call names no known group: it gives undefined without using up an answer.
  expect([
    await checkPermissions('Camera'),
    await checkPermissions('Camera'),
    await checkPermissions('other' as PermissionGroup),
  ]).toEqual([false, true, undefined]);
  request.mockResolvedValueOnce(granted);
  expect(await requestPermissionsBluebooth()).toBe(true);
  expect(request).toHaveBeenCalledWith([
    'android.permission.BLUETOOTH',
    'android.permission.ACCESS_COARSE_LOCATION',
    'android.permission.ACCESS_FINE_LOCATION',
  ]);
});

test('a feature asks only for what is missing and tells where a refusal can be undone', async () => {
  check.mockResolvedValueOnce(granted);
  expect(await ensurePermissions('Camera')).toBe(true);
  expect(request).not.toHaveBeenCalled();

  // From here a check is refused unless queued otherwise, so the request decides: granted once,
  // then refused.
  check.mockResolvedValue(refused);
  request.mockResolvedValueOnce(granted).mockResolvedValue(refused);
  expect(await ensurePermissions('Camera')).toBe(true);
  expect(hint).not.toHaveBeenCalled();

  expect(await ensurePermissions('Camera', '-开启相机/存储权限')).toBe(false);
  expect(hint).toHaveBeenCalledWith('请去手机-设置中-Tovik快收-开启相机/存储权限');
  hint.mockClear();
  check.mockRejectedValueOnce(new Error('The module is missing'));
  request.mockRejectedValueOnce(new Error('The module is missing'));
  expect(await ensurePermissions('Camera')).toBe(false);
  expect(hint).toHaveBeenCalledTimes(1);
  hint.mockClear();
  // This group's hint is empty, so its refusal stays silent.
  expect(await ensurePermissions('SerialNumber')).toBe(false);
  expect(hint).not.toHaveBeenCalled();

  // The mocks still refuse, so the yes comes from the platform alone.
  jest.replaceProperty(Platform, 'OS', 'ios');
  expect(await ensurePermissions('Camera')).toBe(true);
});
