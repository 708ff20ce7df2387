/*
 * Shows a page in an iframe and reports to its owner with the events of a phone's web view. The
 * history state decides which load is current; a new load starts in an effect, and the frame's
 * load event ends it, injects scripts and reports the result. Inside the page a bridge script
 * posts messages to this window, and these become owner events, moves in the history or new
 * visits. What can be injected or read depends on whether the page has the app's own origin.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { StyleSheet, View, type NativeSyntheticEvent } from 'react-native';
import { webViewBridge, type WebViewMessage } from './browser/webViewBridge';
import { loadLast, move, stepBack, visit, type PageSource } from './browser/webViewHistory';
import { logForDeveloper } from './developerLog';
import type { WebViewHandle, WebViewProps } from './webViewTypes';

const isWebAddress = (address = '') => /^https?:\/\//i.test(address) && URL.canParse(address);
const canShow = ({ uri, html }: PageSource) => html !== undefined || isWebAddress(uri);
const isOwn = ({ uri = '', html }: PageSource) =>
  html === undefined && isWebAddress(uri) && new URL(uri).origin === location.origin;

/** With the codes that Android has for them. */
const unreachable = { code: -6, description: 'net::ERR_CONNECTION_REFUSED' };
const noWebAddress = { code: -10, description: 'net::ERR_UNKNOWN_URL_SCHEME' };

const asEvent = (nativeEvent: object) => ({ nativeEvent }) as NativeSyntheticEvent<never>;

function runScript(frame: HTMLIFrameElement | null, script: string) {
  try {
    // Called on the frame's window, `eval` runs in the page's global scope. Without a frame
    // nothing happens.
    (frame?.contentWindow as typeof globalThis | null)?.eval(script);
  } catch (error) {
    logForDeveloper(`网页脚本出错：${String(error)}`); // as on a phone, it is the page's failure and not the app's
  }
}

/** HTML that came as text is out of our reach once it is loaded, so it takes its script along. */
const runOnLoad = (script: string) =>
  `addEventListener('load', () => (0, eval)(${JSON.stringify(script).replaceAll('<', '\\u003c')}));`;

/**
 * Own pages get no sandbox, which keeps their document within reach. HTML is sandboxed without
 * `allow-same-origin`, so its script must travel in the text, with the bridge ahead of the page's
 * content. For addresses `script` is unused here; `end` injects it into own pages.
 */
function frameProps(page: PageSource, script = '') {
  const sandbox = 'allow-scripts allow-forms allow-popups';
  if (page.html !== undefined)
    return { srcDoc: `<script>${webViewBridge}${runOnLoad(script)}</script>${page.html}`, sandbox };
  return { src: page.uri, sandbox: isOwn(page) ? undefined : `${sandbox} allow-same-origin` };
}

/**
 * A frame in place of the phone's web view. Pages of our own servers get scripts, messages and checked links; others
 * stand in a sandbox, and HTML that came as text has no origin there. Request headers can't be set on a frame.
 */
export function WebView({
  ref,
  source,
  style,
  injectedJavaScript,
  startInLoadingState,
  renderLoading,
  renderError,
  ...handlers
}: WebViewProps & { ref?: Ref<WebViewHandle> }) {
  const { uri, html } = (source ?? {}) as PageSource;
  const [given, setGiven] = useState({ uri, html });
  const [history, setHistory] = useState(() => loadLast([given]));
  // Holds the id of the load that finished, so a load with another id counts as running without a
  // reset.
  const [ended, setEnded] = useState({ id: 0, isUnreachable: false });
  const frame = useRef<HTMLIFrameElement>(null);
  // Compared by value during rendering, so a new `source` object with the same address doesn't
  // load again, and a real change is taken up before the old page is painted once more.
  if (uri !== given.uri || html !== given.html) {
    setGiven({ uri, html });
    setHistory(visit(history, { uri, html }));
  }
  const { load, visits } = history;
  const hasEnded = ended.id === load.id;
  // An address that can't be shown fails at once, since no frame is drawn that could report
  // anything. Other loads fail only after their end.
  const failure = canShow(load) ? hasEnded && ended.isUnreachable && unreachable : noWebAddress;

  // Has three outcomes: undefined for a page that isn't ours or has no frame, the document for an
  // own page, and null when the browser denies access, as it does for its error page in place of
  // ours.
  const ownPage = () => (isOwn(load) ? frame.current?.contentDocument : undefined);
  const describe = (change: { title?: string; loading?: boolean; url?: string } = {}) => ({
    url: visits.at(-1)?.uri ?? 'about:blank',
    title: ownPage()?.title ?? '',
    loading: false,
    canGoBack: visits.length > 1,
    canGoForward: false,
    lockIdentifier: 0,
    navigationType: 'other' as const,
    ...change,
  });
  const inject = (script: string) => {
    if (isOwn(load)) runScript(frame.current, script);
  };

  // An effect event sees the newest handlers and state, so the effect below depends on `load`
  // alone and doesn't start again with each render.
  const start = useEffectEvent(() => {
    if (!canShow(load)) return handlers.onError?.(asEvent({ ...describe(), ...noWebAddress }));
    inject(webViewBridge); // the loaded page takes over this first window with all that was put into it
    handlers.onLoadStart?.(asEvent(describe({ loading: true })));
  });
  useEffect(() => void start(), [load]);
  const report = useEffectEvent(() => handlers.onNavigationStateChange?.(describe({ loading: !hasEnded })));
  useEffect(() => void report(), [history]);

  const end = () => {
    const page = ownPage();
    // Only null means failure; undefined is the normal case for foreign pages and HTML, whose
    // failures can't be told from here.
    setEnded({ id: load.id, isUnreachable: page === null });
    if (page === null) return handlers.onError?.(asEvent({ ...describe(), ...unreachable }));
    inject(webViewBridge); // the answer to a sent form has a new window
    // Comes after the bridge, so the owner's script can already use what the bridge provides.
    if (injectedJavaScript) inject(injectedJavaScript);
    // An own page tells its real address, which after a redirect differs from the one asked for.
    // For others the address from the history stands.
    const loaded = describe(page && { url: page.URL });
    handlers.onLoad?.(asEvent(loaded));
    handlers.onLoadEnd?.(asEvent(loaded));
    handlers.onNavigationStateChange?.(loaded);
  };

  const follow = (address: string, replaces?: boolean) => {
    const request = {
      ...describe({ url: address, loading: true }),
      navigationType: 'click' as const,
      isTopFrame: true,
    };
    // Only an explicit false refuses; a handler that returns nothing lets the visit go on.
    if (handlers.onShouldStartLoadWithRequest?.(request) === false) return;
    if (isWebAddress(address)) setHistory(past => visit(past, { uri: address }, replaces));
    else logForDeveloper(`手机会用其他应用打开：${address.split(':')[0]}`);
  };
  const receive = useEffectEvent((event: MessageEvent<{ webView?: WebViewMessage }>) => {
    // Other windows and frames post to this window too, so only messages from this very frame
    // count.
    const message = event.source === frame.current?.contentWindow ? event.data?.webView : undefined;
    if (!message) return;
    const { address, movedTo, replaces, data, title, isBackKey } = message;
    if (isBackKey) document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
    if (data !== undefined) handlers.onMessage?.(asEvent({ ...describe(), data }));
    if (title && !isOwn(load)) handlers.onNavigationStateChange?.(describe({ title }));
    // An own page has already moved by itself, so this records the new address with `move`, unlike
    // `follow`, which asks the owner and begins a visit.
    if (movedTo && isOwn(load)) setHistory(past => move(past, movedTo, replaces));
    if (address) follow(address, replaces);
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  useImperativeHandle(ref, () => ({
    goBack: () => setHistory(stepBack),
    // Builds a load from the same visits; the frame is keyed by the load's id, so a new id
    // replaces it.
    reload: () => setHistory(past => loadLast(past.visits)),
    injectJavaScript: inject,
  }));

  return (
    <View style={[styles.view, style]}>
      {canShow(load) && (
        <iframe
          key={load.id}
          ref={frame}
          title="网页"
          {...frameProps(load, injectedJavaScript)}
          style={{ flex: 1, border: 0, width: '100%' }}
          onLoad={end}
        />
      )}
      {startInLoadingState && !hasEnded && !failure && (
        <View style={StyleSheet.absoluteFill} pointerEvents="none">
          {renderLoading?.()}
        </View>
      )}
      {failure && <View style={styles.failure}>{renderError?.(undefined, failure.code, failure.description)}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1, backgroundColor: 'white' },
  failure: { ...StyleSheet.absoluteFill, backgroundColor: 'white' },
});
