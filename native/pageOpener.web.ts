import { phone } from './browser/phoneInUse';

/** Flows open a page by its route, as `device.openPage(name, params)`. */
export function offerPageOpener(open: (routeName: string, params?: object) => void, closeAll: () => void) {
  phone.openPage = open;
  phone.closePages = closeAll;
  phone.untilAppEnds(() => (phone.openPage = phone.closePages = undefined));
}
