/*
 * Shows a web page, or a given piece of HTML, under an optional navigation bar, and ties it to the
 * back key and the app state. Each navigation report of the WebView goes through `navigate`, which
 * first notes the address for `mayLoad`, then asks the caller's handler, and only then updates
 * title and back state. The bar's button and the back key both act on that back state. The
 * caller's options are spread after the defaults, so they can replace those, but before the script
 * and the two navigation handlers, which stay the screen's own.
 */
import { use, useEffect, useEffectEvent, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import {
  ActivityIndicator,
  AppState,
  StyleSheet,
  Text,
  View,
  type AppStateStatus,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { PageContext, useNavigation } from '@/app/navigation/hooks';
import { isOwnHost } from '@/app/request/hosts';
import { onBackKey } from '@/native/backKey';
import { logForDeveloper } from '@/native/developerLog';
import { WebView } from '@/native/WebView';
import type { WebViewHandle, WebViewNavigation, WebViewProps } from '@/native/webViewTypes';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { NavBackButton, NavBar } from '../page/NavBar';
import { webPageScript } from './webPageScript';

export interface AppWebViewOptions extends Omit<WebViewProps, 'onNavigationStateChange'> {
  /** Answering true keeps the screen's title and back state as they are. */
  onNavigationStateChange?: (state: WebViewNavigation & { goBack: () => void }) => unknown;
}

export interface AppWebViewProps {
  /** Nothing is rendered while the address is empty. */
  source: { uri?: string; headers?: Record<string, string>; html?: string };
  /** In place of the web page's own title. */
  title?: string;
  hideNav?: boolean;
  navRight?: ReactNode;
  style?: StyleProp<ViewStyle>;
  webViewProps?: AppWebViewOptions;
  /** In place of what the bar's back button does. */
  onBackPress?: (page: { canGoback: boolean; goBack: () => void }) => void;
  getRef?: Ref<WebViewHandle>;
  onAppStateChange?: (state: AppStateStatus) => void;
  /** A page's params count before the props; the two hooks for going back and on are taken from the props alone. */
  navParams?: Partial<Omit<AppWebViewProps, 'navParams'>>;
}

/**
 * Milliseconds after mounting at which the indicator goes away, even if the page is still loading
 * or the caller has replaced `onLoadEnd`.
 */
const indicatorTime = 1000;

/** The screen in which every feature shows web pages of the server. */
export function AppWebView({ navParams, onBackPress, ...props }: AppWebViewProps) {
  // A key that is present in `navParams` wins even with the value undefined, and `webViewProps` is
  // replaced as a whole, not merged.
  const { source, title, hideNav, navRight, style, webViewProps, getRef, onAppStateChange } = {
    ...props,
    ...navParams,
  };
  const onNavigationStateChange = props.webViewProps?.onNavigationStateChange;
  const webView = useRef<WebViewHandle>(null);
  const [pageTitle, setPageTitle] = useState('');
  const [canGoBack, setCanGoBack] = useState(false);
  const [isLoading, setLoading] = useState(true);
  const { isTop } = use(PageContext);
  const { popTo } = useNavigation();
  const goBack = () => webView.current?.goBack();
  const isEmpty = !source.uri && !source.html;
  useImperativeHandle(
    getRef,
    () => ({
      goBack: () => webView.current?.goBack(),
      reload: () => webView.current?.reload(),
      injectJavaScript: script => webView.current?.injectJavaScript(script),
    }),
    [],
  );

  // An effect event, so the listener registered once on mounting still sees the latest `canGoBack`
  // and `isTop`. A screen that is covered by another must leave the key alone, hence the false.
  const pressBackKey = useEffectEvent(() => {
    if (!canGoBack || !isTop) return false;
    goBack();
    return true;
  });
  const changeAppState = useEffectEvent((state: AppStateStatus) => onAppStateChange?.(state));
  useEffect(() => {
    const removeBackKey = onBackKey(() => pressBackKey());
    const appState = AppState.addEventListener('change', state => changeAppState(state));
    const timer = setTimeout(() => setLoading(false), indicatorTime);
    return () => {
      removeBackKey();
      appState.remove();
      clearTimeout(timer);
    };
  }, []);

  // A page runs on while the next one loads, so until then a link may come from either.
  const showing = useRef<{ loaded?: string; latest?: string }>({});
  // Links starting with `rnpage:` pass only when the page on show and the one being loaded are
  // both on own hosts. If an own page is still showing while a foreign one loads, `every` fails
  // and the link is refused before the caller's handler is asked.
  const mayLoad: WebViewProps['onShouldStartLoadWithRequest'] = request => {
    const { latest = source.uri ?? '', loaded = source.uri ?? '' } = showing.current;
    if (request.url.startsWith('rnpage:') && ![loaded, latest].every(isOwnHost)) return false;
    return webViewProps?.onShouldStartLoadWithRequest?.(request) ?? true;
  };
  const navigate = (state: WebViewNavigation) => {
    // With page A on show, a report that B is loading gives latest B and loaded A; the report that
    // B has finished sets both to B. `rnpage:` addresses are links into the app and not pages, so
    // they must not count here.
    if (!state.url.startsWith('rnpage:'))
      showing.current = { latest: state.url, loaded: state.loading ? showing.current.loaded : state.url };
    // Has to stay below the bookkeeping above: a caller that answers true skips the title and back
    // state, but `mayLoad` still needs the addresses.
    if (onNavigationStateChange?.({ ...state, goBack }) === true) return;
    setCanGoBack(state.canGoBack);
    // While loading, the former title stays in the bar.
    if (!state.loading) setPageTitle(state.title);
  };
  const pressBack = () => {
    // A caller's handler replaces both steps below, but only for the bar's button; the back key
    // doesn't ask it.
    if (onBackPress) onBackPress({ canGoback: canGoBack, goBack });
    else if (canGoBack) goBack();
    else void popTo();
  };

  // Stands after all the hooks, because React needs the same hooks on each render and the address
  // may arrive later.
  if (isEmpty) return null;
  return (
    <View style={[styles.screen, style]}>
      {!hideNav && (
        <NavBar title={title ?? pageTitle} left={<NavBackButton onBackPressed={pressBack} />} right={navRight} />
      )}
      <WebView
        ref={webView}
        showsHorizontalScrollIndicator={false}
        showsVerticalScrollIndicator={false}
        startInLoadingState
        javaScriptEnabled
        dataDetectorTypes="none"
        domStorageEnabled
        source={source.html ? { html: source.html } : { uri: source.uri ?? '', headers: source.headers }}
        renderLoading={() => (isLoading ? <Loading /> : <View />)}
        renderError={() => <Text style={styles.failure}>加载失败，请返回后重新打开</Text>}
        onLoadEnd={() => setLoading(false)}
        onError={({ nativeEvent }) => {
          logForDeveloper(`网页加载失败：${nativeEvent.description}`);
          Toast.showLongCenter(String(nativeEvent.code));
        }}
        {...webViewProps}
        injectedJavaScript={webPageScript(webViewProps?.injectedJavaScript)}
        onNavigationStateChange={navigate}
        onShouldStartLoadWithRequest={mayLoad}
      />
    </View>
  );
}

const Loading = () => (
  <View style={styles.loading}>
    <ActivityIndicator size="large" color={ThemeColors.getThemeColor()} />
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: 'whitesmoke' },
  loading: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  failure: { marginTop: 100, fontSize: 15, lineHeight: 22, textAlign: 'center', color: ThemeColors.contentColor },
});
