import type { PickerAnswer, PickerOptions } from './imagePicker';

/** The picture as a data address, which outlives the page. */
async function shrink(file: File, { maxWidth, maxHeight, quality }: PickerOptions) {
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, maxWidth / picture.width, maxHeight / picture.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  canvas.getContext('2d')?.drawImage(picture, 0, 0, canvas.width, canvas.height);
  return canvas.toDataURL('image/jpeg', quality);
}

async function pick(options: PickerOptions, capture = ''): Promise<PickerAnswer> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = 'image/*';
  input.capture = capture;
  const file = await new Promise<File | undefined>(resolve => {
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
    input.click();
  });
  if (!file) return {};
  const uri = await shrink(file, options);
  return { image: { uri, fileSize: Math.round((uri.length - uri.indexOf(',')) * 0.75) } };
}

/** A phone's browser opens its camera, a computer's asks for a file. */
export const takePicture = (options: PickerOptions) => pick(options, options.cameraType === 'front' ? 'user' : 'environment');

export const choosePicture = (options: PickerOptions) => pick(options);
