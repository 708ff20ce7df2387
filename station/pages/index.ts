import type { Platform } from '../platform';
import { privacyPage, userAgreementPage } from './agreements';
import { helpPage } from './help';
import { messagePage } from './messages';
import { reportPage } from './reports';

/** The web pages that the app opens from its server; nothing for any other address. */
export function webPage(platform: Platform, address: URL) {
  if (address.pathname === '/Application/Home/View/Static/user_agreement.html') return userAgreementPage(address);
  if (address.pathname === '/h5/updatePushRecord/index.html') return messagePage(platform, address);
  if (address.pathname !== '/index.php') return undefined;
  const name = address.searchParams.get('a') ?? '';
  return name === 'privateProtocol' ? privacyPage(address) : (helpPage(name, address) ?? reportPage(platform, name, address));
}
