/*
 * Fetches the address of the statistics page, shows it in a web view and opens some of its links
 * as pages of the app. Whether the web page has ever loaded decides what happens when the tab
 * appears again: only a failed first load is repeated.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { hostURL } from '@/app/request/hosts';
import { useStationId } from '@/app/store/hooks';
import { navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { WebView } from '@/native/WebView';
import { useTabAppear } from '@/business/domain/homeTabs';
import { getH5Url } from '@/business/domain/webAddresses';
import { pageForLink } from './statisticsLinks';

/** The station's statistics, a web page of the server. Once it has come, it refreshes itself. */
export default function DataTabView() {
  const userId = useStationId();
  // `signedAt` is the key of the web view, so a reload mounts a new one even if the address comes
  // out the same.
  const { data: page, reload } = useLoad(async () => ({
    uri: await getH5Url({ url: hostURL('newH5', '/Statistics'), userId }),
    signedAt: Date.now(),
  }));
  // 'loaded' is final: `last ?? 'failed'` records an error only while there is no state yet, so a
  // later error doesn't cause a reload.
  const [state, setState] = useState<'loaded' | 'failed'>();
  useTabAppear('data', () => {
    if (state === 'failed') void reload();
  });
  const { pushTo } = useNavigation();

  // Returning false keeps the web view where it is while the app's own page opens over it.
  const onShouldStartLoadWithRequest = ({ url }: { url: string }) => {
    const target = pageForLink(url, userId);
    if (target) void pushTo(target);
    return !target;
  };
  if (!page) return null;
  return (
    <View style={styles.tab}>
      <WebView
        key={page.signedAt}
        source={{ uri: page.uri }}
        startInLoadingState
        renderLoading={() => (
          <ActivityIndicator style={styles.loading} size="large" color={ThemeColors.getThemeColor()} />
        )}
        onLoad={() => setState('loaded')}
        onError={() => setState(last => last ?? 'failed')}
        onShouldStartLoadWithRequest={onShouldStartLoadWithRequest}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  /** The status bar lies over the tab. */
  tab: { flex: 1, paddingTop: navBarStyle().paddingTop },
  loading: StyleSheet.absoluteFill,
});
