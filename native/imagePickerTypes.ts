import type { PhotoQuality } from 'react-native-image-picker';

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
