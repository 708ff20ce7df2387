/*
 * Builds the tab's rows in three groups and can point the shop's row at an address from the
 * server. buildMeMenu comes first and is async because one address has to be awaited;
 * withServerShop then works on its result without changing it. Rows are known by their titles in
 * both steps, and the view looks up presses and tags by the same exported names.
 */
import type { Target } from '@/app/navigation/targets';
import { apiDeps } from '@/app/request/apiDeps';
import { hostURL } from '@/app/request/hosts';
import type { DrawingName } from '@/common/components/media/drawings';
import { isIos } from '@/native/platform';
import { settings } from '@/settings';
import type { FunctionGroup } from '@/business/domain/setting/configApi';
import type { Id } from '@/business/domain/types/ids';
import { getH5UrlNoServer } from '@/business/domain/webAddresses';

/**
 * The second half of the union allows a row without a page, which then can't have params either.
 */
export type MeMenuItem = (Target | { page?: undefined; params?: undefined }) & {
  /** The row's picture. */
  imageUrl: DrawingName;
  /** Also tells the rows apart. */
  title: string;
  /** Shown at the right. */
  content?: string;
};

export const shopTitle = '物料商城';
export const adTitle = '点点赚';

/**
 * The time is that of building the menu, not of the tap, since the address is stored in the row's
 * params.
 */
function invitationPage(userId: Id) {
  const { appVersion, versionCode } = apiDeps;
  return hostURL(
    'newH5',
    `/ShareActivities?userId=${userId}&time=${Date.now()}&appVersionCode=${appVersion}&versionCode=${versionCode}`,
  );
}

/**
 * With appType 'mrvs' on iOS both the shop and 点点赚 go, and 发现 alone remains, so the second group
 * is never left empty.
 */
const isOffered = ({ title }: MeMenuItem) =>
  !(title === shopTitle && settings.appType === 'mrvs') && !(title === adTitle && isIos());

/**
 * If the address for 关于 can't be had, the whole promise rejects and there are no rows at all.
 */
export async function buildMeMenu(userId: Id): Promise<MeMenuItem[][]> {
  const groups: MeMenuItem[][] = [
    [
      { imageUrl: 'truck', title: '快递管理', page: 'ExpressManagePage' },
      { imageUrl: 'team', title: '客户管理', page: 'CustomerManagePage' },
      { imageUrl: 'tab-me', title: '合作快递员', page: 'ExpressCooperationPage' },
      { imageUrl: 'link', title: '共配合作', page: 'CoMatchCooperationPage' },
      { imageUrl: 'gift', title: '邀请得奖励', page: 'WebviewHelper', params: { uri: invitationPage(userId) } },
      { imageUrl: 'settings', title: '设置', page: 'SettingPage' },
    ],
    [
      {
        imageUrl: 'shop',
        title: shopTitle,
        page: 'ShopPage',
        params: { uri: settings.materialsShop, title: shopTitle },
      },
      { imageUrl: 'yuan', title: adTitle, page: 'AdProfitPage' },
      { imageUrl: 'compass', title: '发现', page: 'MinProgramPage' },
    ],
    [
      { imageUrl: 'refresh', title: '版本', content: `v${apiDeps.version}` },
      { imageUrl: 'globe', title: '网页版' },
      { imageUrl: 'phone', title: '设备类型', content: apiDeps.deviceName },
      {
        imageUrl: 'info',
        title: '关于',
        page: 'AboutPage',
        params: { uri: await getH5UrlNoServer({ type: 'about', userId }) },
      },
    ],
  ];
  return groups.map(items => items.filter(isOffered));
}

/** The server may lead the shop's row elsewhere; the last group that names the shop wins. */
export function withServerShop(menu: MeMenuItem[][], groups: FunctionGroup[] | undefined) {
  // A group without a subList or without the shop gives an empty list, which flatMap drops. Within
  // one group the first match counts.
  const entries = (Array.isArray(groups) ? groups : []).flatMap(
    ({ subList }) => subList?.find(({ functionName }) => functionName === shopTitle) ?? [],
  );
  const shop = entries.at(-1);
  if (!shop) return menu;
  const params = { uri: shop.functionUrl, title: shop.functionName };
  // Only the shop's row is copied with new params; the other rows stay the same objects. A menu
  // whose shop was filtered out gains none.
  return menu.map(items =>
    items.map(item => (item.title === shopTitle ? { ...item, page: 'ShopPage' as const, params } : item)),
  );
}
