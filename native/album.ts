import { CameraRoll } from '@react-native-camera-roll/camera-roll';
import { deleteFile, documentsFolder, fileAddress, saveDownload } from './files';

/** Puts a picture into the phone's album. Settles only when the album has it. */
export async function savePictureToAlbum(address: string): Promise<void> {
  if (!/^https?:/.test(address)) {
    await CameraRoll.saveAsset(fileAddress(address), { type: 'photo' });
    return;
  }
  const copy = `${documentsFolder()}/${Date.now()}${Math.floor(Math.random() * 1000000)}.png`;
  await saveDownload(address, copy);
  await CameraRoll.saveAsset(fileAddress(copy), { type: 'photo' }).finally(() => deleteFile(copy).catch(() => {}));
}
