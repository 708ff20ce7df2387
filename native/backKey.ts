import { BackHandler } from 'react-native';

/** The hardware back key. The newest handler is asked first; one that answers true ends the matter. */
export function onBackKey(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}

/** What the key does when no handler takes it. */
export const leaveApp = () => BackHandler.exitApp();
