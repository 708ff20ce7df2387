/*
 * Reads the picture at an address and offers it as a download, or throws when storage is refused
 * or nothing is found.
 */
import { offerDownload, readFile } from './browser/deviceFiles';
import { phone } from './browser/phoneInUse';

/** A browser keeps pictures among its downloads. */
export async function savePictureToAlbum(address: string): Promise<void> {
  if (phone.state.settings.refusedPermissions.includes('storage')) throw new Error('没有存储权限');
  const picture = await readFile(address);
  if (!picture) throw new Error('图片不存在');
  // "image/png" gives ".png", an empty type ".jpg".
  offerDownload(picture, `photo_${Date.now()}.${picture.type.split('/')[1] ?? 'jpg'}`);
  phone.log('图片已存入相册（浏览器的下载）', address);
}
