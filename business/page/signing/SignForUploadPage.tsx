/*
 * Shows a server page in a web view and steers it purely through its address: opening the search,
 * typing a number or scanning one each adds parameters, and the changed address makes the web view
 * load again. The search bar takes the place of the normal title bar once it has been opened.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useScanText } from '@/app/device/useScanText';
import { SearchField } from '@/common/components/inputs/SearchField';
import { useParcelDetailLinks } from '@/business/components/webLinks/parcelDetailLinks';
import { navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { AppWebView } from '@/common/components/media/AppWebView';
import { NavBackButton, NavRightButton } from '@/common/components/page/NavBar';
import { IconButton } from '@/common/components/inputs/IconButton';
import { Page } from '@/common/components/page/Page';

/** The scanner's page closes first. */
const scanDelay = 1000;

/** The server's list of sign uploads, with the app's own search and scanner. */
export default function SignForUploadPage(params: { uri: string }) {
  // Starts from the given address and grows from there. The address must already contain a query,
  // since the additions begin with "&".
  const [uri, setUri] = useState(params.uri);
  const [showSearchInput, setShowSearchInput] = useState(false);
  const [combinedNo, setCombinedNo] = useState('');
  const webViewProps = useParcelDetailLinks();

  const openSearch = () => {
    setShowSearchInput(true);
    setUri(`${uri}&mailNo=""&search=1`);
  };
  const search = (text: string) => {
    // Searching for 123 right after opening the search leaves an address ending in
    // `&mailNo=""&search=1&mailNo=123&search=2`. The updater form takes the address as it is when
    // the change is applied, which matters for a scan that arrives late. Encoding keeps characters
    // such as "&" inside the number.
    if (text) setUri(last => `${last}&mailNo=${encodeURIComponent(text)}&search=2`);
    else Toast.showShortBottom('请输入搜索条件~');
  };
  // The text is passed to search directly, because combinedNo in this closure still holds the
  // value from before the scan.
  const scan = useScanText('SearchParcelPage', text => {
    setCombinedNo(text);
    setTimeout(() => search(text), scanDelay);
  });

  const searchBar = (
    <View style={[styles.bar, navBarStyle()]}>
      <NavBackButton style={styles.backText} />
      <SearchField
        placeholder="运单号"
        value={combinedNo}
        autoFocus
        onChangeText={setCombinedNo}
        onSearch={() => search(combinedNo)}
      />
      <IconButton name="scan" label="扫描" onPress={scan} />
      <NavRightButton
        title="搜索"
        titleStyle={[styles.search, { color: ThemeColors.getThemeColor() }]}
        onPress={() => search(combinedNo)}
      />
    </View>
  );
  return (
    <Page
      title="签收上传"
      right={<IconButton name="search" label="搜索运单" onPress={openSearch} />}
      bar={showSearchInput ? searchBar : undefined}
      hasBottomInset
    >
      <AppWebView hideNav source={{ uri }} webViewProps={webViewProps} />
    </Page>
  );
}

/**
 * The back button's text is hidden to leave the width to the search field.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', backgroundColor: 'white' },
  backText: { display: 'none' },
  search: { fontWeight: '700' },
});
