import { ensurePermissions } from '@/app/device/permissions';
import { DownloadUtils, UserInfoUtils } from '@/native/modules';
import type { PopupRecord } from '@/business/domain/popupApi';

/** Android keeps the picture on the phone. */
export const mayKeepPicture = () => ensurePermissions('SaveFile');

/** Hands the first picture to the launch screen, or takes the old one off when there is none any more. */
export function keepLaunchPicture(popups: PopupRecord[] | undefined | null) {
  if (!Array.isArray(popups) || !popups.length) {
    UserInfoUtils.setSplashURL('');
    DownloadUtils.deleteFileUrl();
    return;
  }
  const { content, link } = popups[0]!;
  if (!content?.startsWith('http')) return;
  DownloadUtils.downloadSplashUrl(content);
  UserInfoUtils.setSplashURL(`${content};${link ?? ''}`);
}
