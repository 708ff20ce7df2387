import { ensurePermissions } from '@/app/device/permissions';
import { barGunModel, shopBarGunModel } from '@/app/device/scannerModels';
import { navigate, pushRoute } from '@/app/navigation/actions';
import type { RouteParams } from '@/app/navigation/routes';
import { serverTarget, type Target } from '@/app/navigation/targets';
import { callableNotLoading } from '@/app/store/middleware';
import type { RootState } from '@/app/store/slices';
import { settingRkType } from '../codes';
import { queryShelfMaxNumDetailAction } from '../shelf/shelfApi';

export interface FunctionPage {
  page: string;
  params?: RouteParams;
}

const inboundPages = [
  'BatchInputGoodsPage',
  'BatchInputGoodsHHPage',
  'SimpleInputGoodsPage',
  'BatchBarGunInputGoodsPage',
];
const cameraPages = [
  'BatchInputGoodsPage',
  'BatchInputGoodsHHPage',
  'PhotographOutGoodsPage',
  'QuestionPhotographOutGoodsPage',
];

/** The page that does the work on this device in the station's inbound mode. `type` "one" asks for single parcels. */
export function resolveInboundPage({ page, params }: FunctionPage, inputParcelWay?: string) {
  if (page === 'PhotographOutGoodsPage') return shopBarGunModel() ? 'BarGunPhotographOutGoodsPage' : page;
  if (page !== 'BatchInputGoodsPage') return page;
  if (inputParcelWay === settingRkType.region) return 'BatchInputGoodsHHPage';
  if (inputParcelWay !== settingRkType.common) return page;
  if (params?.type === 'one') return 'SimpleInputGoodsPage';
  return barGunModel() ? 'BatchBarGunInputGoodsPage' : page;
}

/**
 * Opens a page that is resolved already: with its camera allowed, and for inbound with the shelves' highest numbers
 * loaded. The home screen hears events as long as it lives, so a link to it returns to the one below all pages.
 */
export const openResolvedPage = ({ page, params = {} }: FunctionPage | Target) =>
  callableNotLoading(async ({ user, routes }: RootState) => {
    if (cameraPages.includes(page) && !(await ensurePermissions('Camera'))) return [];
    const target = serverTarget(page, { ...params });
    if (page === routes.routes[0]?.routeName) return navigate(target);
    if (!inboundPages.includes(page)) return pushRoute(target);
    // Dispatched for itself, so that the overlay keeps the user from opening the page twice.
    return [queryShelfMaxNumDetailAction({ stationId: user.userInfo.userId ?? '', pushParams: target })];
  });

/** Opens what an entry of the home screen names. */
export const openFunction =
  (entry: FunctionPage) =>
  ({ setting }: RootState) =>
    openResolvedPage({ ...entry, page: resolveInboundPage(entry, setting.rkSettingData.inputParcelWay) });
