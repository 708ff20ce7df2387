/*
 * Picks a picture through a file input, shrinks it, and saves it as a JPEG among the device files,
 * whose address goes into the answer. The phone's settings can refuse the permission, which ends
 * the pick before an input is made.
 */
import { saveFile } from './browser/deviceFiles';
import { phone } from './browser/phoneInUse';
import type { PickerAnswer, PickerOptions } from './imagePickerTypes';

async function shrink(file: File, { maxWidth, maxHeight, quality }: PickerOptions) {
  const picture = await createImageBitmap(file);
  // The 1 keeps small pictures from being enlarged. A 4000 x 3000 picture with limits of 1000 x
  // 1000 gets min(1, 0.25, 0.33) = 0.25, so 1000 x 750.
  const scale = Math.min(1, maxWidth / picture.width, maxHeight / picture.height);
  const canvas = new OffscreenCanvas(Math.round(picture.width * scale), Math.round(picture.height * scale));
  canvas.getContext('2d')?.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return canvas.convertToBlob({ type: 'image/jpeg', quality });
}

async function pick(options: PickerOptions, camera?: 'user' | 'environment'): Promise<PickerAnswer> {
  if (phone.state.settings.refusedPermissions.includes(camera ? 'camera' : 'storage')) return { isRefused: true };
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = 'image/*';
  if (camera) input.capture = camera;
  const file = await new Promise<File | undefined>(resolve => {
    input.onchange = () => resolve(input.files?.[0]);
    // Without this a dismissed dialog would leave the promise pending.
    input.oncancel = () => resolve(undefined);
    input.click();
  });
  if (!file) return {};
  const picture = await shrink(file, options);
  return { image: { uri: await saveFile(`pictures/${Date.now()}.jpg`, picture), fileSize: picture.size } };
}

/** A phone's browser opens its camera, a computer's asks for a file. */
export const takePicture = (options: PickerOptions) =>
  pick(options, options.cameraType === 'front' ? 'user' : 'environment');

export const choosePicture = (options: PickerOptions) => pick(options);
