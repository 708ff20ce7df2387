/*
 * Shows a web page inside the app and steers its navigation from outside. An address about to load
 * is either refused, handed to a native page or let through, and one address also hides the link
 * to the records. The back button takes one step back in the web page if a step is known, and
 * otherwise leaves this page.
 */
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { AppWebView, type AppWebViewOptions } from '@/common/components/media/AppWebView';
import { Icon } from '@/common/components/media/Icon';
import { NavBackButton, NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { checkoutSource, isBarredAppLink, isWeChatCheckout } from '@/business/components/payment/checkoutLinks';

const whiteArrow = <Icon name="arrow_left" size={24} style={{ marginLeft: -7 }} />;

/** The server's top-up page. WeChat Pay's checkout gets a page of its own, which can send a `Referer`. */
export default function SmsRechargePage({ uri }: { uri: string }) {
  const { pushTo, popTo } = useNavigation();
  const [showsRecordLink, setShowsRecordLink] = useState(true);
  // A ref, since only a press on the back button reads it: a navigation in the web view need not
  // render this page for it.
  const webGoBack = useRef<() => void>(undefined);

  const webViewProps: AppWebViewOptions = {
    onShouldStartLoadWithRequest({ url }) {
      if (isBarredAppLink(url)) return false;
      if (isWeChatCheckout(url)) {
        void pushTo({ page: 'WebviewHelper', params: checkoutSource(url) });
        return false;
      }
      if (url.includes('m=Home&c=Static&a=rechargeProtocol')) setShowsRecordLink(false);
      return true;
    },
    onNavigationStateChange({ canGoBack, goBack }) {
      if (canGoBack) webGoBack.current = goBack;
    },
  };

  const pressBack = () => {
    const goBack = webGoBack.current;
    if (!goBack) return void popTo();
    // A kept `goBack` serves for one press; the next navigation event that reports a history puts
    // a new one here. If it stayed, `popTo` above could never be reached again.
    webGoBack.current = undefined;
    goBack();
    // The protocol address may have hidden the link, so a step back shows it again.
    setShowsRecordLink(true);
  };

  return (
    <Page
      barStyle={styles.bar}
      left={<NavBackButton backView={whiteArrow} onBackPressed={pressBack} />}
      right={
        showsRecordLink && (
          <NavRightButton title="资金明细" titleStyle={styles.link} onPress={() => pushTo({ page: 'SmsRecordPage' })} />
        )
      }
    >
      <AppWebView hideNav source={{ uri }} webViewProps={webViewProps} />
    </Page>
  );
}

const styles = StyleSheet.create({ bar: { backgroundColor: '#FF5E24' }, link: { color: 'white' } });
