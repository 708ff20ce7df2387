/*
 * Shows a given web address under the app's own title bar and decides for each link whether the
 * web view may follow it.
 */
import { useNavigation } from '@/app/navigation/hooks';
import { AppWebView } from '@/common/components/media/AppWebView';
import { Page } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';

/** The platform's page about itself, whose feedback link opens the app's own list. */
export default function AboutPage({ uri }: { uri?: string }) {
  const { pushTo } = useNavigation();
  // Addresses that begin with `tel` are stopped too, but no page opens for them.
  const onShouldStartLoadWithRequest = ({ url }: { url: string }) => {
    const isFeedback = url.startsWith('http://feedback/');
    if (isFeedback) void pushTo({ page: 'FeedListPage' });
    return !isFeedback && !url.startsWith('tel');
  };
  return (
    <Page title="关于">
      <Spacer />
      <AppWebView hideNav source={{ uri }} webViewProps={{ onShouldStartLoadWithRequest }} />
    </Page>
  );
}
