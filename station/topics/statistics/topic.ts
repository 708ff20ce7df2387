/*
 * Registers the statistics for the station: the data call, four entries for the app's function
 * list and the pages by path. The two parcel reports go through signedPage, which gets their
 * title, while statisticsPage finds its station itself.
 */
import { signedPage } from '@/station/plumbing/reports';
import type { Topic } from '@/station/plumbing/topic';
import { dataApi } from './dataApi';
import { managementPage, managementReport } from './management';
import { parcelReport, receivedAndSentReport } from './parcelReports';
import { statisticsPage } from './statisticsPage';

/** Lists, counts and reports of the parcels. */
export const statistics: Topic = {
  operations: [dataApi],
  // Position and group are the same for the four entries; as the entry is spread last, one that
  // names its own would win.
  functionList: () =>
    [
      { functionName: '已到站', page: 'ArriveStationPage', icon: 'in' },
      { functionName: '已提货', page: 'PickupGoodsPage', icon: 'out' },
      { functionName: '异常件', page: 'UnusualDeliveryPage', icon: 'questionGoods' },
      { functionName: '包裹统计', page: 'GoodsStatisticsPage', icon: 'tab-data' },
    ].map(entry => ({ position: 2, group: '助手', ...entry })),
  pages: {
    '/Statistics': statisticsPage,
    '/Management/index.html': () => managementPage,
    '/Management/report': managementReport,
    '/index.php?a=statinallBag': signedPage('包裹统计', parcelReport),
    '/index.php?a=sendExpressCount': signedPage('快递收发统计', receivedAndSentReport),
  },
};
