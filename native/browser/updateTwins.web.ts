/*
 * Plays the update dialog: the phone asks the user, the pressed button goes out as an event, and
 * consent starts the download with its progress events. A failed download becomes an `onError`
 * event instead of an exception, so `UpdateApp` still resolves.
 */
import { fetchFile } from './deviceFiles';
import type { ModuleTwins } from './moduleTwins';
import type { Phone } from './phone';

const progressEvent = 'LK_UpdateDownloadListener';
const buttonEvent = 'LK_OnBtnClickListener';

/** The update dialog of Android. A browser installs nothing: the package is fetched and named in the log. */
export function updateTwins(phone: Phone): ModuleTwins {
  async function download(address: string) {
    try {
      const { protocol } = new URL(address);
      if (protocol !== 'http:' && protocol !== 'https:') throw new Error('安装包地址不正确');
      // With a known total the event carries a percentage rounded down: 1 of 3 bytes gives
      // `onDownload|33`. With a total of 0 it carries the bytes received.
      await fetchFile(address, (received, total) =>
        phone.emit(progressEvent, `onDownload|${total ? Math.floor((received / total) * 100) : received}`),
      );
      phone.log('安装包已下载，由系统安装程序检查签名并安装', address);
    } catch (failure) {
      phone.emit(progressEvent, `onError|${(failure as Error).message}`);
    }
  }

  return {
    RNAndroidAutoUpdate: {
      SIMPLE: 'SIMPLE',
      PLENTIFUL: 'PLENTIFUL',
      CUSTOM: 'CUSTOM',
      APP: 'APP',
      BROWSER: 'BROWSER',
      async UpdateApp({ version = '', apkUrl = '', force }) {
        const buttons = force ? ['立即更新'] : ['以后再说', '立即更新'];
        const answer = await phone.ask({
          title: `发现新版本 ${String(version)}`,
          text: '下载后由系统安装程序安装。',
          buttons,
          isCompulsory: Boolean(force),
        });
        // Compares the label and not the index, because 0 means update in the compulsory dialog
        // but later in the other. An index outside the list counts as cancel.
        const isUpdate = buttons[answer] === '立即更新';
        phone.emit(buttonEvent, isUpdate ? 'onUpdateBtnClick' : 'onCancelBtnClick');
        if (isUpdate) await download(String(apkUrl));
        return {};
      },
      deleteInstalledApk: async () => ({}),
      // The dialog closes with its first press, so no button is left to disable.
      setCancelBtnClickDisable: () => undefined,
      setUpdateBtnClickDisable: () => undefined,
    },
  };
}
