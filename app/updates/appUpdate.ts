import { Linking, processColor } from 'react-native';
import { onDeviceEvent } from '@/native/events';
import { RNAndroidAutoUpdate } from '@/native/modules';
import type { PlatformName } from '@/native/platform';
import { createApi } from '../request/createApi';
import { callWithoutLoading } from '../store/loading';

/** What the server tells; any further fields are for the update dialog. */
export interface UpdateInfo {
  /** The newest version's name. */
  version?: string;
  /** Where to download it on Android, its page in the store on iOS. */
  apkUrl?: string;
  /** "true": the user can't go on without it. */
  force?: string;
}

export const updateInfoApi = createApi<{ platform: PlatformName }, UpdateInfo | undefined>('updateApi/updateInfo.do');
/** @public */
export const updateInfoAction = callWithoutLoading(updateInfoApi);

const { SIMPLE, PLENTIFUL, CUSTOM, APP, BROWSER } = RNAndroidAutoUpdate;
export const UiType = { SIMPLE, PLENTIFUL, CUSTOM };
/** @public */
export const DownLoadBy = { APP, BROWSER };

const colourOptions = [
  'titleTextColor',
  'contentTextColor',
  'updateBtnBgColor',
  'updateBtnTextColor',
  'cancelBtnBgColor',
  'cancelBtnTextColor',
] as const;

type ButtonEvent = 'onCancelBtnClick' | 'onUpdateBtnClick';

export interface UpdateOptions
  extends Omit<UpdateInfo, 'force'>, Partial<Record<(typeof colourOptions)[number], string>> {
  force?: boolean;
  uiType?: string;
  /** Hears "onDownload" with the progress and "onError" with a message. */
  UpdateDownloadListener?: (event: string, value?: string) => void;
  /** Returns whether the button is to be disabled. */
  OnBtnClickListener?: (button: ButtonEvent) => boolean | Promise<boolean>;
}

const isWebAddress = (address = '') => /^https?:\/\//i.test(address);

let stopDownloadEvents = () => {};
let stopButtonEvents = () => {};

/** Shows the native update dialog, which downloads the version and hands it to the system's installer. */
export async function UpdateApp({ UpdateDownloadListener, OnBtnClickListener, ...options }: UpdateOptions) {
  if (!isWebAddress(options.apkUrl)) return UpdateDownloadListener?.('onError', '更新地址无效');
  const prepared: Record<string, unknown> = { ...options };
  for (const name of colourOptions) {
    const colour = processColor(options[name]);
    if (typeof colour === 'number') prepared[name] = colour;
    else delete prepared[name];
  }
  if (UpdateDownloadListener) {
    stopDownloadEvents();
    stopDownloadEvents = onDeviceEvent('LK_UpdateDownloadListener', text => {
      const [event = '', ...values] = text.split('|');
      UpdateDownloadListener(event, ...values);
    });
  }
  if (OnBtnClickListener) {
    stopButtonEvents();
    stopButtonEvents = onDeviceEvent('LK_OnBtnClickListener', async button => {
      const isDisabled = Boolean(await OnBtnClickListener(button));
      if (button === 'onCancelBtnClick') RNAndroidAutoUpdate.setCancelBtnClickDisable(isDisabled);
      if (button === 'onUpdateBtnClick') RNAndroidAutoUpdate.setUpdateBtnClickDisable(isDisabled);
    });
    prepared.__OnBtnClickListener = true;
  }
  return RNAndroidAutoUpdate.UpdateApp(prepared);
}

/** @public */
export const deleteInstalledApk = () => RNAndroidAutoUpdate.deleteInstalledApk();

/** Opens the page of the iOS store that the server names, and nothing but a web or store page. */
export async function openStorePage(address = '') {
  if (isWebAddress(address) || /^itms(-apps{1,2})?:\/\//i.test(address)) await Linking.openURL(address);
}
