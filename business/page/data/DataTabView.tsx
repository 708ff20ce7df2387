import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useLoad } from '@/app/hooks/useLoad';
import { useNavigation } from '@/app/navigation/hooks';
import { hostURL } from '@/app/request/hosts';
import { useStationId } from '@/app/store/hooks';
import { navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { WebView } from '@/native/WebView';
import { getH5Url } from '@/business/domain/webAddresses';
import { pageForLink } from './statisticsLinks';

/** The station's statistics, a web page of the server. Its address is signed once; the page refreshes itself. */
export default function DataTabView() {
  const userId = useStationId();
  const { data: uri } = useLoad(() => getH5Url({ url: hostURL('newH5', '/Statistics'), userId }));
  const { pushTo } = useNavigation();

  const onShouldStartLoadWithRequest = ({ url }: { url: string }) => {
    const page = pageForLink(url, userId);
    if (page) void pushTo(page);
    return !page;
  };
  if (!uri) return null;
  return (
    <View style={styles.tab}>
      <WebView
        source={{ uri }}
        startInLoadingState
        renderLoading={() => (
          <ActivityIndicator style={styles.loading} size="large" color={ThemeColors.getThemeColor()} />
        )}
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
