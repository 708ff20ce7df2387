import { Alert } from 'react-native';
import type { AlertButton } from './toast';

export function systemAlert(title: string, message: string, buttons: AlertButton[]) {
  Alert.alert(title, message, buttons);
}
