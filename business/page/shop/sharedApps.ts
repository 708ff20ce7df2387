/*
 * Describes the two apps that the shop can pass on and picks one by tab number, with its texts,
 * download address and share link.
 */
import { getH5CopyUrl } from '@/business/domain/webAddresses';
import { appNameAlias } from '@/common/base/edition';
import { appNameTitle } from '@/common/base/theme';
import { settings } from '@/settings';

const { appStore, androidPackage, courierApp } = settings.appDownloads;

const stationApp = {
  title: appNameTitle(),
  description: `${appNameTitle()}是为包裹代收发门店开发的一款包裹管理Saas软件，通过该软件门店可以轻松管理多家快递品牌包裹，面向用户可提供包裹代收、代寄以及电商的落地体验等各类社区便民服务。`,
  downloadAddress: `${appStore}?apkName=${androidPackage}`,
  slogan: '服务无忧',
  num: '1',
};

const couriersApp = {
  title: `${appNameAlias}快递员`,
  description:
    '快递员APP是推出的一款面向专业快递员使用的高效包裹管理利器，一直致力于解决快递员、快递网点以及末端代收点实际操作的高效性、便捷性为目标，提升快递员工作效率。',
  downloadAddress: courierApp,
  slogan: '派送好助手',
  num: '2',
};

/**
 * In the order in which sharedApp reads the tab number.
 */
export const sharedAppTitles = [stationApp.title, couriersApp.title];

/** The first tab stands for the station's app, the second for the couriers'. */
export function sharedApp(tab: number) {
  // Any number other than 0 gives the couriers' app.
  const { title, description, downloadAddress, slogan, num } = tab === 0 ? stationApp : couriersApp;
  return {
    description,
    downloadAddress,
    cardLabel: `${title}，${slogan}`,
    shareTitle: `${title}APP`,
    // A function, so the link is asked for only when something is really shared. The num tells the
    // two apps apart in that request.
    getShareLink: () => getH5CopyUrl({ type: 'closeUpDownload', num }),
  };
}
