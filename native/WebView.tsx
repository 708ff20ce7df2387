import type { ComponentType, Ref } from 'react';
import { Linking } from 'react-native';
import { WebView as LibraryWebView } from 'react-native-webview';
import { logForDeveloper } from './developerLog';
import { isIos } from './platform';
import type { WebViewHandle, WebViewProps } from './webViewTypes';

type Props = WebViewProps & { ref?: Ref<WebViewHandle> };

const PlatformWebView = LibraryWebView as unknown as ComponentType<Props>;

const isPageAddress = (address: string) => /^(https?|about|data|blob):/i.test(address);

/** The phone's web view. Every link is offered to the caller first; one that is no web page then goes to its own app. */
export function WebView({ onShouldStartLoadWithRequest, dataDetectorTypes, ...props }: Props) {
  return (
    <PlatformWebView
      originWhitelist={['*']} // other schemes would leave for the system without the caller being asked
      setSupportMultipleWindows={false} // so would links that want a new window
      onMessage={() => {}} // iOS injects scripts only into pages that may send messages
      dataDetectorTypes={isIos() ? dataDetectorTypes : undefined} // Android's view can't read a single name
      {...props}
      onShouldStartLoadWithRequest={request => {
        if (onShouldStartLoadWithRequest?.(request) === false) return false;
        if (isPageAddress(request.url)) return true;
        Linking.openURL(request.url).catch(() => logForDeveloper('没有应用能打开这个链接'));
        return false;
      }}
    />
  );
}
