import { apiDeps } from '@/app/request/apiDeps';
import { openStorePage, UiType, UpdateApp, updateInfoApi } from '@/app/updates/appUpdate';
import { AppAlert, Toast } from '@/common/base/toast';
import { isIos, platformName } from '@/native/platform';

/** What the server knows of the newest version; undefined when it names none. */
export async function findVersion() {
  const info = (await updateInfoApi({ platform: platformName(), _options: { shouldHandleError: false } })) ?? {};
  return Object.keys(info).length ? { ...info, isNewer: info.version !== apiDeps.version } : undefined;
}

/** Leads to a newer version, or says that there is none. */
export async function updateApp() {
  const found = await findVersion().catch(() => undefined); // the request layer has shown a toast
  if (!found) return;
  const { isNewer, force, ...info } = found;
  if (!isNewer) return Toast.showShortCenter('无更新版本');
  if (isIos()) return openStorePage(info.apkUrl).catch(() => {}); // a device without the store
  await UpdateApp({
    ...info,
    force: force === 'true',
    uiType: UiType.PLENTIFUL,
    titleTextColor: 'red',
    UpdateDownloadListener: (event, text) => event === 'onError' && AppAlert.alert('', text),
    OnBtnClickListener: () => false,
  });
}
