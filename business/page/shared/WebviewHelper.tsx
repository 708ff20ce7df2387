import { StyleSheet, View } from 'react-native';
import { AppWebView, type AppWebViewProps } from '@/common/components/media/AppWebView';

interface WebviewHelperParams extends Partial<AppWebViewProps> {
  uri?: string;
  /** For the first load. */
  headers?: Record<string, string>;
}

/** Opens any web address in a page of its own. */
export default function WebviewHelper({ navParams }: { navParams: WebviewHelperParams }) {
  const { uri = '', headers = {}, ...screen } = navParams;
  return (
    <View style={styles.page}>
      <AppWebView source={{ uri, headers }} {...screen} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
