import { isIos } from '@/native/platform';
import { deviceModel, appVersionName } from '@/native/appInfo';
import { settings } from '@/settings';

/** "6.8.12" becomes "6812", "6.9" becomes "690": what the servers compare versions by. */
export function getAppVersion(name = appVersionName) {
  const digits = (name.split('-')[0] ?? '').replaceAll('.', '');
  return digits.length < 4 ? `${digits}0` : digits;
}

const versionCode = getAppVersion();

/** The login and the device as every request reads them when it is built. Lives as long as the process. */
export const apiDeps = {
  /** User id, which is also the station id. */
  accountNumber: '0',
  loginAccount: '',
  userName: '',
  /** Empty for the station's owner. */
  subName: '',
  /** Password digest: signs requests. */
  userPwd: '',
  token: '',
  deviceNumber: '',
  deviceName: deviceModel,
  deviceRealName: '',
  serialNumber: '',
  /** "1" marks a scanner terminal. */
  pdaToken: '2',
  /** "1" iOS, "2" Android, "3" scanner terminal. */
  deviceType: isIos() ? '1' : '2',
  version: appVersionName,
  versionCode,
  appVersion: (isIos() ? 'iOS' : 'Android') + versionCode,
  lat: '0.00',
  lng: '0.00',
  testUrl: settings.hosts.test.api,
  /** Given by the queue socket when it has connected. */
  clientId: undefined as string | undefined,
};
