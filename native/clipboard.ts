/*
 * Copies and reads text through the system clipboard; reading is asynchronous.
 */
import Clipboard from '@react-native-clipboard/clipboard';

export const copyText = (text: string) => Clipboard.setString(text);

export const readCopiedText = () => Clipboard.getString();
