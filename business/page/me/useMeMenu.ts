/*
 * Starts four loads that don't wait for each other and joins what has arrived: the rows are an
 * empty list at first, then the app's own, then those with the server's shop.
 */
import { useLoad } from '@/app/hooks/useLoad';
import { isIos } from '@/native/platform';
import { getAppIndexPopupApi } from '@/business/domain/popupApi';
import { configFunctionApi, configPosition } from '@/business/domain/setting/configApi';
import type { Id } from '@/business/domain/types/ids';
import { findVersion } from './appVersion';
import { keepLaunchPicture, mayKeepPicture } from './launchPicture';
import { buildMeMenu, withServerShop } from './meMenu';

/** What the tab reads once: its rows, whether there is a newer app, and the picture for the next launch. */
export function useMeMenu(userId: Id) {
  const { data: menu = [] } = useLoad(() => buildMeMenu(userId));
  const { data: functions } = useLoad(() => configFunctionApi({ version: '3', position: configPosition.find }));
  const { data: version } = useLoad(findVersion);
  useLoad(async () => {
    // Neither iOS nor a refused permission gets as far as the popup request, so an earlier launch
    // picture stays untouched in both cases.
    if (isIos() || !(await mayKeepPicture())) return;
    keepLaunchPicture(await getAppIndexPopupApi({ stationId: userId, location: '2' }));
  });
  return { userInfoMenu: functions ? withServerShop(menu, functions) : menu, showAppUpdate: Boolean(version?.isNewer) };
}
