import { use, useEffect, useEffectEvent, useRef } from 'react';
import { barGunModelDevice } from '../../../app/device/scannerModels';
import { PageContext, useNavigation } from '../../../app/navigation/hooks';
import { apiDeps } from '../../../app/request/apiDeps';
import { Toast } from '../../../common/base/toast';
import { onBackKey } from '../../../native/backKey';
import { HkUtils } from '../../../native/modules';
import { isAndroid } from '../../../native/platform';

const secondPressTime = 2500;

/** The back key of the whole app: closes the page on top; on the home screen alone a second press leaves the app. */
export function useBackKey() {
  const { isTop } = use(PageContext);
  const { popTo } = useNavigation();
  const lastPress = useRef(0);

  const press = useEffectEvent(() => {
    if (!isTop) {
      void popTo();
      return true;
    }
    if (Date.now() - lastPress.current < secondPressTime) {
      if (barGunModelDevice()) HkUtils.stopBoardcast({ deviceName: apiDeps.deviceName });
      return false;
    }
    lastPress.current = Date.now();
    Toast.showShortBottom('再点击一次退出应用', 0);
    return true;
  });

  useEffect(() => (isAndroid() ? onBackKey(() => press()) : undefined), []);
}
