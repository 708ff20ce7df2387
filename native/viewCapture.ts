import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';

const quality = 0.8;

/** Writes what a view shows to a temporary JPEG file. Android needs `collapsable={false}` on the view. */
export const captureToFile = (view: View): Promise<string> =>
  captureRef(view, { format: 'jpg', quality, result: 'tmpfile' });

/** The same as the Base64 text of a PNG. */
export const captureToBase64 = (view: View): Promise<string> =>
  captureRef(view, { format: 'png', quality, result: 'base64' });
