/*
 * Handles Android's back key on the home screen. A first press is answered with a toast and true;
 * a second within 2500 ms returns false, after stopping the scanner on bar gun models. A ref
 * remembers that stop, so the scanner is opened again once the app is back in front.
 */
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';
import { barGunModelDevice } from '@/app/device/scannerModels';
import { PageContext } from '@/app/navigation/hooks';
import { apiDeps } from '@/app/request/apiDeps';
import { Toast } from '@/common/base/toast';
import { onBackKey } from '@/native/backKey';
import { HkUtils } from '@/native/modules';
import { isAndroid } from '@/native/platform';
import { openScanner } from './device';

const secondPressTime = 2500;

/** With no page above it, the home screen takes two presses of the back key to leave the app. */
export function useBackKey() {
  const { isTop } = use(PageContext);
  const lastPress = useRef(0);
  const isScannerStopped = useRef(false);

  // An effect event sees the current isTop, although the listener is registered just once.
  const press = useEffectEvent(() => {
    if (!isTop) return false;
    if (Date.now() - lastPress.current < secondPressTime) {
      if (barGunModelDevice()) {
        HkUtils.stopBoardcast({ deviceName: apiDeps.deviceName });
        isScannerStopped.current = true;
      }
      return false;
    }
    lastPress.current = Date.now();
    Toast.showShortBottom('再点击一次退出应用', 0);
    return true;
  });

  useEffect(() => (isAndroid() ? onBackKey(() => press()) : undefined), []);

  useEffect(() => {
    const appState = AppState.addEventListener('change', state => {
      // Clearing the flag first means later returns to the front don't reopen a running scanner.
      if (state !== 'active' || !isScannerStopped.current) return;
      isScannerStopped.current = false;
      openScanner();
    });
    return () => appState.remove();
  }, []);
}
