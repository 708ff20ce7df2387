/*
 * Wires the discover operations, the article page and today's parcel report into a topic, and
 * supplies entries for the app's function list. That list is a function of the origin because its
 * help and shop addresses are made from it.
 */
import { shopAddresses } from '@/settings/shopAddresses';
import { signedPage } from '@/station/plumbing/reports';
import type { Topic } from '@/station/plumbing/topic';
import { helpAddress } from '@/station/topics/help/help';
import { articlePage, discoverApi } from './discoverApi';
import { todaysParcels } from './todaysParcels';

/**
 * Spread first into three entries below, which keeps them in one group; a field written after the
 * spread would win.
 */
const service = { position: 3, group: '服务' } as const;

/** Articles, and the discover tab. */
export const learning: Topic = {
  operations: [discoverApi],
  pages: {
    '/index.php?a=articleDetail': articlePage,
    '/index.php?a=todaysParcels': signedPage('今日到件', todaysParcels),
  },
  // For the shop, buildSettings is spread last, so a materialsShop given there replaces the
  // default. Spreading an undefined buildSettings adds nothing and leaves the default in place.
  functionList: origin => [
    {
      position: 3,
      group: '学习',
      functionName: '驿站学堂',
      functionUrl: 'DiscoverViewController',
      icon: 'learn',
    },
    { ...service, functionName: '短信充值', functionUrl: helpAddress(origin, 'payment'), icon: 'sms' },
    {
      ...service,
      functionName: '查快递小程序',
      functionUrl: 'pages/index/index',
      appid: 'gh_practice',
      icon: 'search',
    },
    {
      ...service,
      functionName: '物料商城',
      functionUrl: { ...shopAddresses(origin), ...globalThis.buildSettings }.materialsShop,
      icon: 'shop',
    },
    {
      position: 2,
      group: '助手',
      functionName: '今日到件',
      functionUrl: helpAddress(origin, 'todaysParcels'),
      icon: 'list',
    },
  ],
};
