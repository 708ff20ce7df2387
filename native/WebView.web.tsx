import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { StyleSheet, View, type NativeSyntheticEvent } from 'react-native';
import { webViewBridge, type WebViewMessage } from './browser/webViewBridge';
import type { WebViewHandle, WebViewProps } from './webViewTypes';

interface Visit {
  id: number;
  address: string;
  html?: string;
}

type Source = { uri?: string; html?: string };
type State = 'loading' | 'loaded' | 'failed';

let visitsMade = 0;
const visit = ({ uri = '', html }: Source): Visit => ({
  id: ++visitsMade,
  address: html === undefined ? uri : 'about:blank',
  html,
});

const isWebAddress = (address: string) => /^https?:/i.test(new URL(address, location.href).protocol);
const isOwn = ({ address, html }: Visit) =>
  html === undefined && new URL(address, location.href).origin === location.origin;
const unreachable = -6; // the code for a failed connection on Android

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
  const given = (source ?? {}) as Source;
  const [visits, setVisits] = useState(() => [visit(given)]);
  const [shownSource, setShownSource] = useState(given);
  const [state, setState] = useState<State>('loading');
  const frame = useRef<HTMLIFrameElement>(null);
  const current = visits.at(-1)!;

  const open = (next: Visit[]) => {
    setState('loading');
    setVisits(next);
  };
  if (given.uri !== shownSource.uri || given.html !== shownSource.html) {
    setShownSource(given);
    open([...visits, visit(given)]);
  }

  const describe = (change: { title?: string; loading?: boolean; url?: string } = {}) => ({
    url: current.address,
    title: '',
    loading: false,
    canGoBack: visits.length > 1,
    canGoForward: false,
    lockIdentifier: 0,
    ...change,
  });
  const asEvent = (nativeEvent: object) => ({ nativeEvent }) as NativeSyntheticEvent<never>;
  const inject = (script: string) => {
    if (isOwn(current))
      (frame.current?.contentWindow as (Window & { eval: (script: string) => unknown }) | null)?.eval(script);
  };

  const started = useEffectEvent(() => {
    inject(webViewBridge); // the loaded page takes over this first window with all that was put into it
    handlers.onLoadStart?.(asEvent(describe({ loading: true })));
    handlers.onNavigationStateChange?.({ ...describe({ loading: true }), navigationType: 'other' });
  });
  useEffect(() => started(), [current.id]);

  const settled = () => {
    const page = isOwn(current) ? frame.current?.contentDocument : undefined;
    if (page === null) {
      setState('failed');
      handlers.onError?.(asEvent({ ...describe(), code: unreachable, description: 'net::ERR_CONNECTION_REFUSED' }));
      return;
    }
    setState('loaded');
    if (injectedJavaScript) inject(injectedJavaScript);
    const loaded = describe(page ? { title: page.title, url: page.URL } : {});
    handlers.onLoad?.(asEvent(loaded));
    handlers.onLoadEnd?.(asEvent(loaded));
    handlers.onNavigationStateChange?.({ ...loaded, navigationType: 'other' });
  };

  const receive = useEffectEvent((event: MessageEvent<{ webView?: WebViewMessage }>) => {
    const message = event.source === frame.current?.contentWindow ? event.data?.webView : undefined;
    if (!message) return;
    const { address, data, title, isBackKey } = message;
    if (isBackKey) document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
    if (data !== undefined) handlers.onMessage?.(asEvent({ ...describe(), data }));
    if (title && !isOwn(current))
      handlers.onNavigationStateChange?.({ ...describe({ title }), navigationType: 'other' });
    if (address === undefined) return;
    const request = {
      ...describe({ url: address, loading: true }),
      navigationType: 'click' as const,
      isTopFrame: true,
    };
    const mayLoad = handlers.onShouldStartLoadWithRequest?.(request) ?? true;
    if (mayLoad && isWebAddress(address)) open([...visits, visit({ uri: address })]);
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  useImperativeHandle(ref, () => ({
    goBack: () => visits.length > 1 && open([...visits.slice(0, -2), { ...visits.at(-2)!, id: ++visitsMade }]),
    reload: () => open([...visits.slice(0, -1), { ...current, id: ++visitsMade }]),
    injectJavaScript: inject,
  }));

  if (!current.html && !isWebAddress(current.address)) return <View style={[styles.view, style]} />;
  return (
    <View style={[styles.view, style]}>
      <iframe
        key={current.id} // a new frame leaves no entry in the browser's own history
        ref={frame}
        title="网页"
        {...(current.html === undefined
          ? { src: current.address }
          : { srcDoc: `<script>${webViewBridge}</script>${current.html}` })}
        sandbox={
          isOwn(current)
            ? undefined
            : `allow-scripts allow-forms allow-popups${current.html === undefined ? ' allow-same-origin' : ''}`
        }
        style={{ flex: 1, border: 0, width: '100%' }}
        onLoad={settled}
      />
      {state === 'loading' && startInLoadingState && (
        <View style={StyleSheet.absoluteFill} pointerEvents="none">
          {renderLoading?.()}
        </View>
      )}
      {state === 'failed' && (
        <View style={[StyleSheet.absoluteFill, styles.failure]}>{renderError?.(undefined, unreachable, '')}</View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1, backgroundColor: 'white' },
  failure: { backgroundColor: 'white' },
});
