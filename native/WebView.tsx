import type { ComponentType, Ref } from 'react';
import { WebView as PlatformWebView } from 'react-native-webview';
import type { WebViewHandle, WebViewProps } from './webViewTypes';

export const WebView = PlatformWebView as unknown as ComponentType<WebViewProps & { ref?: Ref<WebViewHandle> }>;
