/*
 * Opens the phone's camera or picture library and reduces either response to a PickerAnswer.
 */
import { launchCamera, launchImageLibrary, type ImagePickerResponse } from 'react-native-image-picker';
import type { PickerAnswer, PickerOptions } from './imagePickerTypes';

function read({ assets = [], errorCode }: ImagePickerResponse): PickerAnswer {
  // A cancelled pick brings no assets, so both defaults apply, uri is empty and the answer is {
  // isRefused: false }.
  const [{ uri = '', fileSize } = {}] = assets;
  return uri ? { image: { uri, fileSize } } : { isRefused: errorCode === 'permission' };
}

export const takePicture = async (options: PickerOptions) =>
  read(await launchCamera({ ...options, mediaType: 'photo' }));

export const choosePicture = async (options: PickerOptions) =>
  read(await launchImageLibrary({ ...options, mediaType: 'photo' }));
