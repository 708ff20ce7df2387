import { Toast } from '@/common/base/toast';
import { choosePicture, takePicture } from '@/native/imagePicker';
import type { PickerAnswer, PickerOptions } from '@/native/imagePickerTypes';
import { EditCropedImageUtils, UploadQiniuUtils } from '@/native/modules';
import { safeParseJSON } from '../format/json';
import { readBase64 } from './readBase64';

export interface Picture {
  uri: string;
  isLocal: true;
  isStatic: true;
  fileSize?: number;
}

type Callback<Value> = ((value: Value) => void) | null;

const usualOptions: PickerOptions = { cameraType: 'back', quality: 0.6, maxWidth: 800, maxHeight: 800 };

const picker =
  (open: (options: PickerOptions) => Promise<PickerAnswer>, refusal: string) =>
  async (callback?: Callback<Picture>, options = usualOptions) => {
    const { image, isRefused } = await open(options);
    if (isRefused) Toast.showShortCenter(refusal);
    if (image) callback?.({ ...image, isLocal: true, isStatic: true });
  };

/** The callback gets the picture unless the user cancels or the picker fails. */
export const getPictureCamera = picker(takePicture, '请开启相机权限...');
export const getPictureImageLibrary = picker(choosePicture, '请去开启相册权限...');

export interface PhotoUpload {
  /** `upToken` of `getQiniuUpTokenApi`. */
  qiNiuToken: string;
  filePath: string;
  fileName: string;
}

/** Stores a local picture in the cloud and returns its path there. Never fails: the empty text means that it isn't stored. */
export async function uploadQiNiuImage({ qiNiuToken, filePath, fileName }: PhotoUpload): Promise<string> {
  try {
    const { path, message } = (await UploadQiniuUtils.upLoadImage({ qiNiuToken, filePath, fileName })) ?? {};
    if (path) return path;
    Toast.showShortCenter(message);
  } catch (error) {
    Toast.showShortCenter((error as Error).message);
  }
  return '';
}

const conversionLimit = 3000;

/** @public */
export async function getBase64({ uri }: Pick<Picture, 'uri'>, callback?: Callback<{ base64: string }>) {
  if (!uri) Toast.showShortCenter('～图片地址不能为空～');
  const base64 = uri ? await readBase64(uri) : '';
  callback?.({ base64 });
}

export async function getBase64Promise({ uri }: Pick<Picture, 'uri'>): Promise<{ base64: string }> {
  if (!uri) {
    Toast.showShortCenter('-图片地址不能为空-');
    return { base64: '' };
  }
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject('转换失败'), conversionLimit);
  });
  try {
    return { base64: await Promise.race([readBase64(uri), tooLate]) };
  } finally {
    clearTimeout(timer);
  }
}

export interface CropedImage {
  cropedImage: string;
  path: string;
}

interface CropRequest extends Partial<CropedImage> {
  type?: string;
  noCrop?: boolean;
  /** The frame that the editor shows first, and whether the user may reshape it. */
  cropFrame?: { width: number; height: number; isFreeStyle: boolean };
}

/** Opens the phone's crop editor. A failure returns two empty texts. */
export async function getEditCropedImageBase64({
  type = '',
  path = '',
  noCrop = false,
  cropedImage = '',
  ...frame
}: CropRequest): Promise<CropedImage> {
  try {
    return safeParseJSON<CropedImage>(
      await EditCropedImageUtils.chooseCropImage({ type, path, noCrop, cropedImage, ...frame }),
    ) as CropedImage;
  } catch {
    return { cropedImage: '', path: '' };
  }
}
