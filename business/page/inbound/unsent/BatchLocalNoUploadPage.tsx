/*
 * Draws the page of scans that wait on the device: a notice panel, the rows, and buttons to leave
 * or submit. State and actions both come from `useUnsentBatch`; the page itself holds just whether
 * the search bar is open. Taps on rows, the dialog and the buttons call methods of `batch`, and
 * the changed state comes back through the hook. The dialog sits beside the list and is opened by
 * `inputShelfModal`, not by the row that was tapped.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { IconButton } from '@/common/components/inputs/IconButton';
import { Icon } from '@/common/components/media/Icon';
import { Page } from '@/common/components/page/Page';
import { HorizontalLine, Spacer } from '@/common/components/rows/lines';
import { NavBackButton } from '@/common/components/page/NavBar';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { RowEditDialog } from '../RowEditDialog';
import { ScanRowList } from '../ScanRowList';
import { NoticePanel } from './NoticePanel';
import { SearchBar } from './SearchBar';
import { useUnsentBatch, type UnsentParams } from './useUnsentBatch';

/** Scanned parcels that wait on the device, to be looked through and taken into stock together. */
export default function BatchLocalNoUploadPage(params: UnsentParams) {
  // Two lists come back and must not be swapped: `localScanResultList` gives the rows and the
  // count in the heading, `originLocalScanResultList` the count on the submit button.
  const {
    batch,
    originLocalScanResultList,
    localScanResultList,
    combinedNo,
    searchTitle,
    inputShelfModal,
    updateInfo,
  } = useUnsentBatch(params);
  // Nothing on this page sets it back to false: once opened, the search bar stays until the page
  // is closed.
  const [showSearch, setShowSearch] = useState(false);
  // Used by the leave button, which first waits for `batch.isKept()`. The page goes back to
  // HomePage when that yields true and stays open otherwise, so don't call `popTo` before the
  // answer is there.
  const { popTo } = useNavigation();
  // These props take the place of the title and the search button. The back button is drawn here
  // together with the bar, since both have to fit into `left`.
  const searchBar = {
    leftStyle: styles.wholeBar,
    left: (
      <>
        <NavBackButton />
        <SearchBar batch={batch} combinedNo={combinedNo} searchTitle={searchTitle} />
      </>
    ),
  };
  const searchButton = (
    <IconButton name="search" style={styles.search} onPress={() => setShowSearch(true)} label="搜索" />
  );
  // One set of props or the other is spread, never a mix: while searching, `Page` gets neither
  // `title` nor `right`.
  return (
    <Page {...(showSearch ? searchBar : { title: '入库', right: searchButton })}>
      <HorizontalLine />
      <NoticePanel />
      <Spacer />
      <SettingRow
        title={`未入库包裹（共${localScanResultList.length}件）`}
        right={
          <TouchableOpacity style={styles.clear} onPress={batch.clearAll} accessibilityRole="button">
            <Icon name="delete" size={18} color={ThemeColors.contentColor} />
            <Text style={styles.clearText}>全部清除</Text>
          </TouchableOpacity>
        }
      />
      <ScanRowList rows={localScanResultList} deleteItemPress={batch.deleteItemPress} editPress={batch.edit} />
      <HorizontalLine />
      <View style={styles.bottom}>
        <TouchableOpacity
          style={styles.leave}
          onPress={() => void batch.isKept().then(isKept => isKept && popTo({ page: 'HomePage' }))}
          accessibilityRole="button"
        >
          <Text style={styles.leaveText}>保存退出</Text>
        </TouchableOpacity>
        <TouchableOpacity
          style={[styles.submit, { backgroundColor: ThemeColors.getThemeColor() }]}
          onPress={() => void batch.submit()}
          accessibilityRole="button"
        >
          <Text style={styles.submitText}>提交入库（{originLocalScanResultList.length}）</Text>
        </TouchableOpacity>
      </View>
      <RowEditDialog
        visible={inputShelfModal}
        updateInfo={updateInfo}
        onChange={batch.changeEdited}
        onCancel={batch.cancelEdit}
        onConfirm={batch.confirmEdit}
      />
    </Page>
  );
}

/**
 * The 1000 of `wholeBar` lets the search take nearly all the width: beside two neighbours with a
 * flex of 1 it would get 1000 of 1002 shares. At the bottom, submit has two shares and leave one,
 * so 360 points are split into 240 and 120.
 */
const styles = StyleSheet.create({
  wholeBar: { flex: 1000 },
  search: { marginRight: 5 },
  clear: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 5 },
  clearText: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  bottom: { flexDirection: 'row', paddingBottom: iosBottom, backgroundColor: 'white' },
  leave: { flex: 1, height: 48, alignItems: 'center', justifyContent: 'center' },
  leaveText: { fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  submit: { flex: 2, height: 48, alignItems: 'center', justifyContent: 'center' },
  submitText: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: 'white' },
});
