/*
 * Defines the grid of the send hub: what each entry shows, and where it leads. Most entries name a
 * route that needs no parameters. The others give a function that builds the target at the moment
 * of the tap, because their web address or parameters have to be worked out first.
 */
import { targetOf, type PlainRouteName, type Target } from '@/app/navigation/targets';
import { appType, hostURL } from '@/app/request/hosts';
import type { Id } from '@/business/domain/types/ids';
import type { IconProps } from '@/common/components/media/Icon';
import { orderPriceAddress, pricePageQuery } from '../orderActions';

export interface HubEntry {
  name: string;
  icon: IconProps['name'];
  opens: PlainRouteName | ((userId: Id) => Promise<Target>);
  /** The entry is marked as new until this key is stored. */
  markKey?: string;
}

async function sourcesPage(userId: Id) {
  // Taken once, so that the page's parameter and the query of its address carry the same time.
  const appTime = Date.now();
  return targetOf('PriceSetPage', {
    userId,
    appTime,
    appType,
    uri: await orderPriceAddress(userId, pricePageQuery(userId, appTime)),
  });
}

/**
 * The order here is the order on screen. Names must be unique, as the hub uses them as React keys,
 * and changing a markKey makes the entry count as new again for users who have opened it.
 */
export const hubMenu: HubEntry[] = [
  { name: '批量打印', icon: 'printLabel', opens: 'SendExpressOrderListPage' },
  { name: '打印设置', icon: 'settings', opens: 'SendExpressPrintSettingPage' },
  { name: '打印机管理', icon: 'printer', opens: 'PrintListPage' },
  { name: '扫码下单', icon: 'scan', opens: 'CreateOrderQrcodePage' },
  { name: '寄件统计', icon: 'tab-data', opens: 'SendExpressStatisticsPage' },
  { name: '单号源设置', icon: 'barcode', opens: sourcesPage },
  {
    name: '违禁物品',
    icon: 'inputIntercept',
    opens: async () => targetOf('WebviewHelper', { uri: hostURL('newH5', '/Contraband/') }),
  },
  { name: '订单设置', icon: 'edit', opens: 'OrderSetPage' },
  { name: '对账单', icon: 'calendar', opens: 'OrderPillPage' },
  { name: '扫码寄', icon: 'tag', opens: 'ExpressQrCodePrintPage', markKey: 'isShowNewMark' },
  { name: '收款记录', icon: 'wallet', opens: 'CollectMoneyRecordPage' },
  { name: '优惠券', icon: 'ticket', opens: 'CouponPage', markKey: 'isShowCouponMark' },
  {
    name: '定价单',
    icon: 'yuan',
    // Passes no time to the query, unlike sourcesPage, and adds the route within the web page as
    // the last argument.
    opens: async userId =>
      targetOf('WebviewHelper', { uri: await orderPriceAddress(userId, pricePageQuery(userId), '#/priceList') }),
  },
];
