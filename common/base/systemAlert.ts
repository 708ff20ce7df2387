import { Alert } from 'react-native';
import type { AlertButton } from './toast';

/** Android closes an open alert for a new one. Those come back, the latest first, or their questions would never be answered. */
const replaced: (() => void)[] = [];
/** What the newest alert says: one that closes behind an equal one, or with the app, is over. */
let newest = '';

export function systemAlert(title: string, message: string, buttons: AlertButton[]) {
  const words = `${title}\n${message}`;
  const answering = buttons.map(({ text, onPress }) => ({
    text,
    onPress() {
      replaced.pop()?.();
      onPress?.();
    },
  }));
  const show = () => {
    newest = words;
    Alert.alert(title, message, answering, { onDismiss: () => words !== newest && replaced.push(show) });
  };
  show();
}
