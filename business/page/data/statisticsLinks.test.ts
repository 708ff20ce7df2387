/*
 * Checks, for station 7, which addresses open a page of the app and which are left to the web
 * view.
 */
import { hostURL } from '@/app/request/hosts';
import { pageForLink } from './statisticsLinks';

const managementPage = (query: string) => ({
  page: 'WebviewHelper',
  params: { uri: hostURL('newH5', `/Management/index.html#/?${query}`) },
});

// The query is passed on with its escapes untouched, but ends at a second question mark:
// `tab=1?more` becomes `tab=1`. Each management host answers to its own tab number only.
test.each([
  ['https://sms-record.invalid', { page: 'SmsRecordPage' }],
  ['https://send-statistics.invalid/', { page: 'SendExpressStatisticsPage' }],
  [
    'https://management.invalid/?stationId=7&tab=2&appSign=a%2Bb+c==',
    managementPage('stationId=7&tab=2&appSign=a%2Bb+c=='),
  ],
  ['https://other-management.invalid/?stationId=7&tab=1?more', managementPage('stationId=7&tab=1')],
  ['https://management.invalid/?stationId=7&tab=1', undefined],
  ['https://management.invalid/?stationId=8&tab=2', undefined],
  ['http://host/Statistics?stationId=7', undefined],
])('%s', (address, page) => {
  expect(pageForLink(address, 7)).toEqual(page);
});
