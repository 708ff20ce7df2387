import type { WebViewNavigation, WebViewProps as PlatformProps } from 'react-native-webview';

export type { WebViewNavigation };

/** What a page may do with the web view that it was given. */
export interface WebViewHandle {
  goBack: () => void;
  reload: () => void;
  injectJavaScript: (script: string) => void;
}

export type WebViewProps = PlatformProps;
