import type { View } from 'react-native';
import { succeeds } from '@/app/hooks/failures';
import { appNameAlias } from '@/common/base/edition';
import { Toast } from '@/common/base/toast';
import { savePictureToAlbum } from '@/native/album';
import { ShareOptionUtils } from '@/native/modules';
import { isIos } from '@/native/platform';
import { captureToBase64, captureToFile } from '@/native/viewCapture';

/** Saves a picture of the card and tells how it went. True only when the album has it. */
export async function saveCard(card: View | null, tell: (text: string) => void = Toast.showShortCenter) {
  const isSaved = card !== null && (await succeeds(captureToFile(card).then(savePictureToAlbum)));
  tell(isSaved ? '保存相册成功' : '保存失败');
  return isSaved;
}

interface ShareOptions {
  title?: string;
  /** From then on the card may go, whether or not its picture was taken. */
  onCaptured?: () => void;
}

/** Hands a picture of the card to a WeChat chat (1) or the timeline (2). */
export async function shareCard(
  card: View | null,
  webpageUrl: string,
  platformType: 1 | 2,
  { title = `${appNameAlias}快递员APP`, onCaptured }: ShareOptions = {},
) {
  if (!card) return;
  try {
    const path = await (isIos() ? captureToFile(card) : captureToBase64(card)).finally(onCaptured);
    await ShareOptionUtils.sharePlatform({ platform: 'BigPicture', webpageUrl, title, desc: '', path, platformType });
  } catch (failure) {
    console.log('the card was not shared', failure); // WeChat tells the user of its own failures
  }
}
