/*
 * Shows the web view with a page loaded by address and with HTML given as text. On the server
 * page, a press on the cell injects a script, the page posts its title back, and the message
 * handler stores it as the cell's content.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getTargetHostUrl } from '@/app/request/hosts';
import { Toast } from '@/common/base/toast';
import { AppWebView } from '@/common/components/media/AppWebView';
import { ListCell } from '@/common/components/rows/ListCell';
import type { WebViewHandle } from '@/native/webViewTypes';
import type { SampleGroup } from './sample';

const agreement = `${getTargetHostUrl('h5')}/index.php?m=Home&c=Static&a=privateProtocol`;
const order = `<h3>支付订单</h3><p>这一页以文本形式收到，与应用隔离。</p><a href="tel:10086">联系客服</a>`;

/** A page of our server: its links are asked about first, and it can be given scripts. */
function ServerPage() {
  // Null until the web view hands over its handle; the `?.` makes an earlier press do nothing.
  const web = useRef<WebViewHandle>(null);
  const [message, setMessage] = useState('');
  return (
    <View style={styles.page}>
      <ListCell
        title="读取网页标题"
        content={message}
        onPress={() => web.current?.injectJavaScript('ReactNativeWebView.postMessage(document.title)')}
      />
      <AppWebView
        getRef={web}
        source={{ uri: agreement }}
        webViewProps={{
          onMessage: event => setMessage(event.nativeEvent.data),
          // Returning false stops the load. The prefix lets both `http` and `https` through and
          // refuses schemes such as `tel:`, after a toast has shown the address.
          onShouldStartLoadWithRequest({ url }) {
            Toast.show(url);
            return url.startsWith('http');
          },
        }}
      />
    </View>
  );
}

const GivenHtml = () => (
  <View style={styles.small}>
    <AppWebView source={{ html: order }} title="支付" />
  </View>
);

export const webPages: SampleGroup = {
  title: '网页',
  samples: [
    { title: '服务器的网页', View: ServerPage },
    { title: '以文本收到的网页', View: GivenHtml },
  ],
};

const styles = StyleSheet.create({
  page: { height: 500 },
  small: { height: 200 },
});
