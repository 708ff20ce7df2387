/*
 * Answers the app's questions about the device, its permissions, position and contacts from the
 * settings kept in the phone's state. What the app tells the phone goes the other way: session
 * facts through `phone.update`, lasting ones through `phone.set`, which also writes them to local
 * storage. Actions that a browser can't perform, such as sharing, become lines in the page's log.
 */
import encodeBase64 from 'crypto-js/enc-base64';
import md5 from 'crypto-js/md5';
import type { ModuleTwins } from './moduleTwins';
import type { Phone } from './phone';
import { permissionGroups, type PermissionGroup } from './state';

const udidKey = 'phone-udid';
/**
 * Tested against full Android permission names, so one group can cover several: `/LOCATION$/`
 * takes both the fine and the coarse permission. A name that matches no pattern counts as granted.
 */
const permissionNames: Record<PermissionGroup, RegExp> = {
  camera: /CAMERA$/,
  storage: /EXTERNAL_STORAGE$/,
  contacts: /CONTACTS$/,
  bluetooth: /BLUETOOTH/,
  microphone: /RECORD_AUDIO$/,
  location: /LOCATION$/,
  phone: /PHONE_STATE$/,
};

/** One identifier for each browser. */
export function readUdid() {
  // The stored value wins, so the identifier stays the same over reloads until local storage is
  // emptied.
  const known = localStorage.getItem(udidKey);
  if (known) return known;
  // Eight random bytes become 16 hex digits. The padding keeps that length: byte 5 is written
  // "05".
  const fresh = Array.from(crypto.getRandomValues(new Uint8Array(8)), byte => byte.toString(16).padStart(2, '0')).join(
    '',
  );
  localStorage.setItem(udidKey, fresh);
  return fresh;
}

/** What the phone tells about itself and its owner. */
export function deviceTwins(phone: Phone): ModuleTwins {
  // Must stay a function. `phone.set` replaces the settings object, so a copy taken here would go
  // stale, and the state doesn't exist yet while the phone builds its twins.
  const settings = () => phone.state.settings;

  function isRefused(permission: string) {
    return settings().refusedPermissions.some(group => permissionNames[group].test(permission));
  }

  const readPermissions = async (names: string[]) =>
    Object.fromEntries(names.map(name => [name, isRefused(name) ? 'denied' : 'granted']));

  return {
    DeviceUtils: {
      getDeviceUDID: async () => readUdid(),
      getSerialNumber: async () => settings().serialNumber,
      deviceBrand: async () => 'browser',
    },
    PermissionUtils: {
      checkMultiplePermissions: readPermissions,
      async requestMultiplePermissions(names) {
        // Names the groups that were both asked for and refused, so that a refused group the app
        // didn't request isn't logged.
        const refused = Object.keys(permissionGroups).filter(group =>
          names.some(name => permissionNames[group as PermissionGroup].test(name) && isRefused(name)),
        );
        if (refused.length)
          phone.log(
            `应用请求权限被拒绝：${refused.map(group => permissionGroups[group as PermissionGroup]).join('、')}`,
          );
        return readPermissions(names);
      },
    },
    LocationUtils: {
      async getLocation() {
        if (!settings().hasLocationService) throw new Error('无法定位，因为您的设备没有启用定位服务，请到设置中启用');
        return settings().position;
      },
    },
    ContactsUtils: { readContacts: async () => JSON.stringify(settings().contacts) },
    UserInfoUtils: {
      // `update` changes the state without storing it, unlike `set` below, so these values are
      // gone after a reload.
      updateUserInfo: user => phone.update({ stationId: (user as { userId?: string | number }).userId }),
      setInputGoodsImage: state => phone.update({ takesLabelPhotos: state === 'open' }),
      setImageType: type => phone.update({ takesHandOutPhotos: type === 'outGood' }),
      updateScanModel: () => undefined,
      setPrivaryModal: () => undefined,
      // Keeps what stands before the first semicolon; an empty text clears the picture.
      setSplashURL: text => phone.set({ launchPicture: text.split(';')[0] || undefined }),
    },
    UmengEventClickUtils: { eventClick: () => undefined },
    PublicMethodUtils: { encryptMD5AndBase64WithString: async text => encodeBase64.stringify(md5(text)) },
    RNExitAppUtils: { exitApp: () => phone.exit() },
    CookieUtils: {
      async parseDNS({ domain }) {
        const name = domain.replace(/:\d+$/, '');
        if (!name || name === 'localhost') return JSON.stringify({ parsed: '127.0.0.1' });
        if (/^[\d.]+$/.test(name)) return JSON.stringify({ parsed: name });
        throw new Error('浏览器不能解析域名');
      },
    },
    ShareOptionUtils: {
      async sharePlatform({
        platform,
        platformType,
        title = '',
        desc = '',
        webpageUrl = '',
        path = '',
        appId = '',
        url = '',
      }) {
        if (platform === 'MiniProgram') phone.log(`打开小程序 ${appId} ${url}`);
        else {
          const place = platformType === 2 ? '朋友圈' : '微信好友';
          // A path that has neither a leading slash nor one of these schemes is taken as bare
          // base64 and needs the prefix to be shown as a picture.
          const picture = path && !/^(\/|https?:|data:|blob:)/.test(path) ? `data:image/png;base64,${path}` : path;
          phone.log(
            `分享到${place}：${[title, desc].filter(Boolean).join(' · ')}`,
            platform === 'BigPicture' ? picture : webpageUrl,
          );
        }
        return {};
      },
    },
  };
}
