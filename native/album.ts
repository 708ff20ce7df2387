import { CameraRoll } from '@react-native-camera-roll/camera-roll';
import { CachesDirectoryPath, unlink } from '@dr.pogodin/react-native-fs';
import { fileAddress, saveDownload } from './files';

/** Puts a picture into the phone's album. Settles only when the album has it. */
export async function savePictureToAlbum(address: string): Promise<void> {
  if (!/^https?:/.test(address)) {
    await CameraRoll.saveAsset(fileAddress(address), { type: 'photo' });
    return;
  }
  const copy = `${CachesDirectoryPath}/album_${Date.now()}.jpg`;
  await saveDownload(address, copy);
  await CameraRoll.saveAsset(fileAddress(copy), { type: 'photo' }).finally(() => unlink(copy));
}
