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
  if (around) return around;
  const own = new Phone();
  own.exit = () => document.body.replaceChildren('应用已退出，刷新页面即可重新打开');
  return (window.device = own);
}

export const phone = findPhone();
