import type { PhotoQuality } from 'react-native-image-picker';

export interface PickerOptions {
  cameraType: 'back' | 'front';
  quality: PhotoQuality;
  maxWidth: number;
  maxHeight: number;
}

/** Neither field: the user cancelled, or the picker failed. */
export interface PickerAnswer {
  image?: { uri: string; fileSize?: number };
  isRefused?: boolean;
}
