/** What one of our pages tells the web view around it. */
export interface WebViewMessage {
  /** The page wants to go there, by a link, a script or a new window. */
  address?: string;
  /** `ReactNativeWebView.postMessage` was called. */
  data?: string;
  title?: string;
  /** The back key belongs to the app, not to the page that has the keyboard. */
  isBackKey?: boolean;
}

/** Runs in a page before its own scripts, and gives it what a phone's web view would. */
export const webViewBridge = `
if (!window.ReactNativeWebView) {
  const tell = message => parent.postMessage({ webView: message }, '*');
  window.ReactNativeWebView = { postMessage: data => tell({ data: String(data) }) };
  window.open = address => { if (address) tell({ address: new URL(address, document.baseURI).href }); return null; };
  addEventListener('click', event => {
    const link = event.target instanceof Element && event.target.closest('a[href]');
    if (!link || event.defaultPrevented || link.getAttribute('href').startsWith('#')) return;
    event.preventDefault();
    tell({ address: link.href });
  });
  window.navigation?.addEventListener('navigate', event => {
    if (!event.cancelable || event.hashChange || event.formData || event.navigationType === 'reload') return;
    event.preventDefault();
    tell({ address: event.destination.url });
  });
  addEventListener('keydown', event => event.key === 'Escape' && tell({ isBackKey: true }));
  addEventListener('load', () => tell({ title: document.title }));
}`;
