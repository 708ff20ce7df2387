/*
 * Lends the page stack's three controls to the shared phone object and clears them when the app
 * ends.
 */
import type { Phone } from './browser/phone.web';
import { phone } from './browser/phoneInUse';

/** Flows use them on `window.device`. */
export function offerFlowControls(controls: Required<Pick<Phone, 'openPage' | 'closePages' | 'takesBackStep'>>) {
  Object.assign(phone, controls);
  phone.untilAppEnds(() => (phone.openPage = phone.closePages = phone.takesBackStep = undefined));
}
