import { wechatH5 } from '@/app/request/hosts';
import { settings } from '@/settings';

/** The WeChat page on which customers send with a station, and couriers ask to work with it. */
export const getMySendLink = (stationId: string | number) =>
  `${wechatH5}${settings.appType === 'tvkf' ? 'mysend' : 'mrvsMysend'}?id=${stationId}`;

/** The WeChat page on which customers queue for their parcels. */
export const getMyPackageLink = (stationId: string | number) =>
  `${wechatH5}${settings.appType === 'tvkf' ? 'mypackage' : 'mrvsMypackage'}?id=${stationId}`;
