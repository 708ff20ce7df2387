import { Alert } from 'react-native';
import type { AlertButton } from './toast';

/** Android closes an open alert for a new one. Those come back, the latest first, or their questions would never be answered. */
const replaced: (() => void)[] = [];

export function systemAlert(title: string, message: string, buttons: AlertButton[]) {
  const answering = buttons.map(({ text, onPress }) => ({
    text,
    onPress() {
      replaced.pop()?.();
      onPress?.();
    },
  }));
  const show = () => Alert.alert(title, message, answering, { onDismiss: () => void replaced.push(show) });
  show();
}
