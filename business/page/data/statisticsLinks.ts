import type { Target } from '@/app/navigation/targets';
import { hostURL } from '@/app/request/hosts';
import { settings } from '@/settings';
import type { Id } from '@/business/domain/types/ids';

const { smsRecord, management, otherManagement, sendStatistics } = settings.statisticsLinks;

/** The page of the app for which an address of the statistics page stands; undefined for an address that loads. */
export function pageForLink(address: string, userId: Id): Target | undefined {
  if (address.startsWith(`https://${smsRecord}`)) return { page: 'SmsRecordPage' };
  const ownPage = `/?stationId=${userId}&tab=`;
  if (
    address.startsWith(`https://${management}${ownPage}2`) ||
    address.startsWith(`https://${otherManagement}${ownPage}1`)
  ) {
    const [, query = ''] = address.split('?');
    return { page: 'WebviewHelper', params: { uri: hostURL('newH5', `/Management/index.html#/?${query}`) } };
  }
  if (address.startsWith(`https://${sendStatistics}/`)) return { page: 'SendExpressStatisticsPage' };
  return undefined;
}
