import type { Platform } from './platform';
import { privacyPage, userAgreementPage } from '@/station/topics/help/agreements';
import { helpPage } from '@/station/topics/help/help';
import { invitationPage } from '@/station/topics/shop/invitation';
import { managementPage, managementReport } from '@/station/topics/statistics/management';
import { messagePage } from '@/station/topics/home/messagePage';
import { pricesPage } from '@/station/topics/sending/prices';
import { reportPage } from './reports';
import { statisticsPage } from '@/station/topics/statistics/statisticsPage';
import { tracePage } from '@/station/topics/parcels/trace';

const pages: Record<string, (platform: Platform, address: URL) => string | undefined> = {
  '/Application/Home/View/Static/user_agreement.html': (_, address) => userAgreementPage(address),
  '/Statistics': statisticsPage,
  '/Management/index.html': () => managementPage,
  '/Management/report': managementReport,
  '/ShareActivities': invitationPage,
  '/Consulting': (_, address) => helpPage('consulting', address),
  '/h5/updatePushRecord/index.html': messagePage,
  '/help/cloudPrintHelp/cloudPrintHelp.html': (_, address) => helpPage('cloudPrint', address),
  '/help/cloudPrintHelp/mrvsCloudPrintHelp.html': (_, address) => helpPage('cloudPrint', address),
  '/orderPrice/index.html': pricesPage,
  '/newSearchParcel/index.html': tracePage,
  '/index.php'(platform, address) {
    const name = address.searchParams.get('a') ?? '';
    return name === 'privateProtocol'
      ? privacyPage(address)
      : (helpPage(name, address) ?? reportPage(platform, name, address));
  },
};

/** The web pages that the app opens from its server; nothing for any other address. */
export const webPage = (platform: Platform, address: URL) =>
  Object.hasOwn(pages, address.pathname) ? pages[address.pathname]?.(platform, address) : undefined;
