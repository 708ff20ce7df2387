import { signedPage } from '@/station/plumbing/reports';
import type { Topic } from '@/station/plumbing/topic';
import { dataApi } from './dataApi';
import { managementPage, managementReport } from './management';
import { parcelReport, receivedAndSentReport } from './parcelReports';
import { statisticsPage } from './statisticsPage';

/** Lists, counts and reports of the parcels. */
export const statistics: Topic = {
  operations: [dataApi],
  pages: {
    '/Statistics': statisticsPage,
    '/Management/index.html': () => managementPage,
    '/Management/report': managementReport,
    '/index.php?a=statinallBag': signedPage('包裹统计', parcelReport),
    '/index.php?a=sendExpressCount': signedPage('快递收发统计', receivedAndSentReport),
  },
};
