/** What one of our pages tells the web view around it. */
export interface WebViewMessage {
  /** The page wants to go there, by a link, a script or a new window. */
  address?: string;
  /** The page stays and has that address now, by a "#" link or its own history. */
  movedTo?: string;
  /** The address takes the place of the last one in the history. */
  replaces?: boolean;
  /** `ReactNativeWebView.postMessage` was called. */
  data?: string;
  title?: string;
  /** The back key belongs to the app, not to the page that has the keyboard. */
  isBackKey?: boolean;
}

/**
 * Runs in a page before its own scripts, and gives it what a phone's web view would. The web view keeps the history:
 * an entry in the browser's own would take a press of its back button away from the app.
 */
export const webViewBridge = `
if (!window.ReactNativeWebView) {
  const tell = message => parent.postMessage({ webView: message }, '*');
  const resolve = address => new URL(address, document.baseURI).href;
  window.ReactNativeWebView = { postMessage: data => tell({ data: String(data) }) };
  window.open = address => { if (address) tell({ address: resolve(address) }); return null; };
  History.prototype.pushState = function (state, title, address) {
    tell({ movedTo: resolve(address ?? location.href) });
    this.replaceState(state, title, address);
  };
  addEventListener('click', event => {
    const link = event.target instanceof Element && event.target.closest('a[href]');
    if (!link || event.defaultPrevented || /^(#|javascript:)/i.test(link.getAttribute('href'))) return;
    event.preventDefault();
    tell({ address: link.href });
  });
  window.navigation?.addEventListener('navigate', event => {
    if (!event.cancelable || event.formData || !['push', 'replace'].includes(event.navigationType)) return;
    const { url, sameDocument } = event.destination;
    const replaces = event.navigationType === 'replace';
    tell(sameDocument ? { movedTo: url, replaces } : { address: url, replaces });
    if (sameDocument && replaces) return;
    event.preventDefault();
    if (sameDocument) location.replace(url);
  });
  addEventListener('keydown', event => event.key === 'Escape' && tell({ isBackKey: true }));
  addEventListener('DOMContentLoaded', () => (document.documentElement.style.scrollbarWidth = 'none'));
  addEventListener('load', () => tell({ title: document.title }));
}`;
