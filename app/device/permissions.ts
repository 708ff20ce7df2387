import { appNameTitle } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { PermissionUtils } from '@/native/modules';
import { isIos } from '@/native/platform';

const storage = ['WRITE_EXTERNAL_STORAGE', 'READ_EXTERNAL_STORAGE'];
const location = ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION'];

/** What Android is asked for before a feature starts, and how the hint after a refusal ends. */
const groups = {
  Camera: { names: ['CAMERA', ...storage], hint: '-开启相机权限' },
  SaveFile: { names: storage, hint: '-开启存储权限' },
  READ_CONTACTS: { names: ['READ_CONTACTS'], hint: '-开启通讯录权限' },
  Bluebooth: { names: ['BLUETOOTH', ...location], hint: '-开启定位权限' },
  audio: {
    names: ['RECORD_AUDIO', 'ACCESS_NETWORK_STATE', 'INTERNET', 'WRITE_EXTERNAL_STORAGE'],
    hint: '-开启语音功能',
  },
  Location: { names: [...location, ...storage, 'READ_PHONE_STATE'], hint: '-开启定位权限' },
  SerialNumber: { names: ['READ_PHONE_STATE'], hint: '' },
};

export type PermissionGroup = keyof typeof groups;

const namesOf = (group: PermissionGroup) => groups[group].names.map(name => `android.permission.${name}`);

/** A phone that can't tell has refused. */
const isGranted = (answer: Promise<Record<string, string> | undefined>) =>
  answer.then(
    states => !Object.values(states ?? {}).includes('denied'),
    () => false,
  );

/** Looks the group up without asking the user. */
export const checkPermissions = async (group: PermissionGroup) =>
  Object.hasOwn(groups, group) ? isGranted(PermissionUtils.checkMultiplePermissions(namesOf(group))) : undefined;

const request = (group: PermissionGroup) => async () =>
  isGranted(PermissionUtils.requestMultiplePermissions(namesOf(group)));

/** @public */
export const requestPermissionsCamera = request('Camera');
/** @public */
export const requestPermissionsSaveFile = request('SaveFile');
/** @public */
export const requestPermissionsCONTACTS = request('READ_CONTACTS');
export const requestPermissionsBluebooth = request('Bluebooth');
/** @public */
export const requestPermissionsAudio = request('audio');
/** @public */
export const requestPermissionsLocation = request('Location');
/** @public */
export const requestPermissionsSerialNumber = request('SerialNumber');

/**
 * Returns whether a feature that needs the group may start, asking the user where that's necessary. After a refusal
 * the user is told where to grant it; a page may end that hint in its own words.
 */
export async function ensurePermissions(group: PermissionGroup, hint = groups[group].hint, toast = Toast) {
  if (isIos() || (await checkPermissions(group)) || (await request(group)())) return true;
  if (hint) toast.showShortCenter(`请去手机-设置中-${appNameTitle()}${hint}`);
  return false;
}
