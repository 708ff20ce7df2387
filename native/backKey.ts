import { BackHandler } from 'react-native';

/** The hardware back key. The newest handler is asked first; one that returns true ends the matter. */
export function onBackKey(handler: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
}
