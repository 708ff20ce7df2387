import { StatusBar } from 'react-native';
import { pressBackKey } from '../backKey';
import { emitDeviceEvent } from '../events';
import { soundAddress } from '../soundFiles';
import { phone } from './phoneInUse';

/** React Native reads the app's state from the page's visibility. */
function setInBackground(isInBackground: boolean) {
  if (isInBackground) Object.defineProperty(document, 'visibilityState', { configurable: true, value: 'hidden' });
  else delete (document as { visibilityState?: string }).visibilityState;
  document.dispatchEvent(new Event('visibilitychange'));
}

/** Escape is the back key. An open modal takes it first, as on a phone. */
function pressBack() {
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
}

/** Puts the app on its phone. Runs before any of the app's own code, which reads the status bar's height as it loads. */
export function connectPhone() {
  (StatusBar as { currentHeight?: number }).currentHeight = phone.statusBarHeight;
  const hearKey = (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.isComposing) return;
    if (phone.takeBackKey()) event.stopPropagation();
    else if (!document.querySelector('dialog[open]')) pressBackKey();
  };
  window.addEventListener('keydown', hearKey, { capture: true }); // text fields keep their keys from the page
  phone.connect({ deliver: emitDeviceEvent, setInBackground, pressBack, soundAddress });
}
