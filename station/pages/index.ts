import { privacyPage, userAgreementPage } from './agreements';

const staticPages: Record<string, (address: URL) => string> = {
  privateProtocol: privacyPage,
};

/** The web pages that the app opens from its server; nothing for any other address. */
export function webPage(address: URL) {
  const { pathname, searchParams } = address;
  if (pathname === '/Application/Home/View/Static/user_agreement.html') return userAgreementPage(address);
  const name = searchParams.get('a') ?? '';
  return pathname === '/index.php' && Object.hasOwn(staticPages, name) ? staticPages[name]?.(address) : undefined;
}
