import { launchCamera, launchImageLibrary, type ImagePickerResponse, type PhotoQuality } from 'react-native-image-picker';

export interface PickerOptions {
  cameraType: 'back' | 'front';
  quality: PhotoQuality;
  maxWidth: number;
  maxHeight: number;
}

/** Nothing of both: the user cancelled, or the picker failed. */
export interface PickerAnswer {
  image?: { uri: string; fileSize?: number };
  isRefused?: boolean;
}

function read({ assets = [], errorCode }: ImagePickerResponse): PickerAnswer {
  const [{ uri = '', fileSize } = {}] = assets;
  return uri ? { image: { uri, fileSize } } : { isRefused: errorCode === 'permission' };
}

export const takePicture = async (options: PickerOptions) => read(await launchCamera({ ...options, mediaType: 'photo' }));

export const choosePicture = async (options: PickerOptions) => read(await launchImageLibrary({ ...options, mediaType: 'photo' }));
