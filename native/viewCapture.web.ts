/*
 * Draws a view's element on a canvas, then saves it as a JPEG or returns it as PNG text.
 */
import html2canvas from 'html2canvas-pro';
import type { View } from 'react-native';
import { saveFile } from './browser/deviceFiles';

const draw = (view: View) => html2canvas(view as unknown as HTMLElement, { useCORS: true, logging: false });

export async function captureToFile(view: View): Promise<string> {
  const canvas = await draw(view);
  const picture = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, 'image/jpeg', 0.8));
  if (!picture) throw new Error('截图失败');
  return saveFile(`captures/${Date.now()}.jpg`, picture);
}

export async function captureToBase64(view: View): Promise<string> {
  // In "data:image/png;base64,AAAA" the comma parts the header from the bare Base64, here "AAAA".
  const [, base64] = (await draw(view)).toDataURL('image/png').split(',');
  if (!base64) throw new Error('截图失败');
  return base64;
}
