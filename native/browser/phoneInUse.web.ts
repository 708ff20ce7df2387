import { Phone } from './phone';

declare global {
  interface Window {
    /** The simulated phone, in the page around the app. */
    device?: Phone;
  }
}

/** The page around the app owns the phone; an app that was opened alone brings its own. */
function findPhone(): Phone {
  const around = window.parent === window ? undefined : window.parent.device;
  return around ?? (window.device ??= new Phone());
}

export const phone = findPhone();
