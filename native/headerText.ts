import { Platform } from 'react-native';

/**
 * A text as the value of a request's header, where the server reads UTF-8. Android encodes it so by itself. Browsers and
 * iOS write headers as Latin-1, which has no Chinese: they get one character for each byte.
 */
export const headerText = (text: string) =>
  Platform.OS === 'android'
    ? text
    : encodeURIComponent(text).replace(/%(..)/g, (_, byte: string) => String.fromCharCode(parseInt(byte, 16)));
