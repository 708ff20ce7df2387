/*
 * Builds the addresses of the registration pages and interprets the links that those pages open. A
 * link is either a page to load, which may be recorded as a click event, or a signal that is
 * turned into a call of one of the hooks. The hook origins and the checkout address come from the
 * settings, so the web pages and the app must agree on them.
 */
import { hostURL } from '@/app/request/hosts';
import { clickRecord } from '@/app/voice/clickRecord';
import { settings } from '@/settings';
import { isBarredAppLink, isWeChatCheckout } from '@/business/components/payment/checkoutLinks';
import type { Id } from '@/business/domain/types/ids';
import { getH5Url } from '@/business/domain/webAddresses';

const payResultEvent = { eventKey: 'PayResultH5Page', eventName: '注册支付结果' };

/** By the web page whose loading they record. */
const pageEvents = new Map([
  ['basic', { eventKey: 'BasicH5Page', eventName: '基础信息填写' }],
  ['paySuccess', { eventKey: 'InviteH5Page', eventName: '注册邀请码' }],
  ['pay', { eventKey: 'PayH5Page', eventName: '注册支付' }],
]);

const pagesByType = new Map([
  ['userBaseInfo', 'basic'],
  ['decorationInfo', 'fitment'],
  ['registerInfo', 'index'],
]);

/**
 * "registerInfo" gives "index"; a missing or unknown type gives "pay".
 */
export const pageOfType = (type = '') => pagesByType.get(type) ?? 'pay';

export const registerAddress = (page: string, userId: Id = '') =>
  getH5Url({ url: hostURL('h5', `/h5/register/${page}.html`), userId });

export function recordPage(page: string) {
  // Pages without an entry, such as "fitment" and "index", are passed over silently.
  const event = pageEvents.get(page);
  if (event) void clickRecord(event);
}

export const isLoginHook = (url: string) => url.startsWith(`${settings.loginHookOrigin}/login`);

/** A call of one of the web page's functions, with texts that may hold anything. */
export const scriptCall = (name: string, ...texts: Id[]) =>
  `${name}(${texts.map(text => JSON.stringify(String(text ?? ''))).join(', ')}); true;`;

/**
 * What the registration pages can ask of the app. At most one of these is called per link.
 */
export interface RegisterHooks {
  pay: (uri: string) => void;
  takePhoto: (index: string) => void;
  locate: () => void;
  login: () => void;
}

/** True for an address that loads; by the others the registration pages call the app. */
export function mayLoadRegisterLink(url: string, hooks: RegisterHooks) {
  // The ".html?uid=" in the pattern keeps "pay" from matching "paySuccess". A page without an
  // event, such as "fitment", isn't found here and loads through the last branch below.
  const page = [...pageEvents.keys()].find(name => url.includes(`register/${name}.html?uid=`));
  if (page) {
    recordPage(page);
    return true;
  }
  // Stands before the recording, so a barred link leaves no payment event behind.
  if (isBarredAppLink(url) || url.startsWith('about:blank')) return false;
  // Recording doesn't settle the outcome: an alipays link that got this far still loads, while a
  // WeChat checkout goes to `hooks.pay`.
  if (url.startsWith('alipays:') || isWeChatCheckout(url)) void clickRecord(payResultEvent);

  // The rest after this prefix is the slot: "/takepic?index=2" hands "2" to `takePhoto`, as a
  // text.
  const photoHook = `${settings.pageHookOrigin}/takepic?index=`;
  if (isWeChatCheckout(url)) hooks.pay(url);
  else if (url.startsWith(photoHook)) hooks.takePhoto(url.slice(photoHook.length));
  else if (url.startsWith(`${settings.pageHookOrigin}/location`)) hooks.locate();
  else if (isLoginHook(url)) hooks.login();
  else return true;
  // Reached after a hook was called; the web view stays on the page that it shows.
  return false;
}
