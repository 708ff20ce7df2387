import { useEffect, useEffectEvent, useState } from 'react';
import { isIos } from '@/native/platform';
import { getAppIndexPopupApi } from '@/business/domain/popupApi';
import { configFunctionApi, configPosition } from '@/business/domain/setting/configApi';
import type { Id } from '@/business/domain/types/ids';
import { findVersion } from './appVersion';
import { keepLaunchPicture, mayKeepPicture } from './launchPicture';
import { buildMeMenu, withServerShop, type MeMenuItem } from './meMenu';

/** What the tab reads once: its rows, whether there is a newer app, and the picture for the next launch. */
export function useMeMenu(userId: Id) {
  const [userInfoMenu, setUserInfoMenu] = useState<MeMenuItem[][]>([]);
  const [showAppUpdate, setShowAppUpdate] = useState(false);

  const initMenu = useEffectEvent(() =>
    buildMeMenu(userId).then(async menu => {
      setUserInfoMenu(menu);
      setUserInfoMenu(withServerShop(menu, await configFunctionApi({ version: '3', position: configPosition.find })));
    }),
  );
  const checkApp = useEffectEvent(async () => {
    findVersion().then(
      found => setShowAppUpdate(Boolean(found?.isNewer)),
      () => {},
    );
    if (isIos() || !(await mayKeepPicture())) return;
    keepLaunchPicture(await getAppIndexPopupApi({ stationId: userId, location: '2' }));
  });
  useEffect(() => {
    // The request layer has told the user of a failure; what was there stays.
    initMenu().catch(() => {});
    checkApp().catch(() => {});
  }, []);
  return { userInfoMenu, showAppUpdate };
}
