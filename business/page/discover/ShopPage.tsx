import { useClosePage } from '@/app/navigation/useClosePage';
import { appNameTitle } from '@/common/base/theme';
import { AppWebView } from '@/common/components/media/AppWebView';
import { settings } from '@/settings';

/** The materials shop. A link may have given it any address, so it signs none. */
export default function ShopPage({ uri, title = '' }: { uri?: string; title?: string }) {
  const close = useClosePage();
  const onShouldStartLoadWithRequest = ({ url }: { url: string }) => {
    const leadsToWeChat = url.startsWith('weixin://dl/business/');
    if (leadsToWeChat) close();
    return !leadsToWeChat;
  };
  return (
    <AppWebView
      title={appNameTitle() + title}
      source={{ uri: uri || settings.materialsShop }}
      webViewProps={{ onShouldStartLoadWithRequest }}
    />
  );
}
