/*
 * Lists the intercepted waybills with a filter on top, and deletes them singly by a swipe or
 * together in batch mode. Records, ticks and both delete actions come from useIntercepts; the page
 * itself only keeps whether batch mode is on. That flag switches three things together: the rows
 * get tick boxes, the batch bar appears, and the foot with the button for adding goes away.
 * Filtering opens a new query, while adding by hand reloads the current one.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { hostURL } from '@/app/request/hosts';
import { iosBottom } from '@/common/base/screen';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { ThemeButton } from '@/common/components/inputs/ThemeButton';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { SwipeButton, swipeButtonWidth } from '@/common/components/lists/SwipeButton';
import { SwipeRefreshList } from '@/common/components/lists/SwipeRefreshList';
import { BatchActionBar } from '@/common/components/page/BatchActionBar';
import { NavRightButton } from '@/common/components/page/NavBar';
import { Page } from '@/common/components/page/Page';
import { HorizontalLine } from '@/common/components/rows/lines';
import { settings } from '@/settings';
import { InterceptFilter } from './InterceptFilter';
import { InterceptRow } from './InterceptRow';
import { useIntercepts } from './useIntercepts';

/** The waybills that inbound warns of. */
export default function InputGoodsInterceptHomePage() {
  // One hook owns both the records and the selection, so the delete actions can work on the same
  // ticks that the rows show.
  const { records, selection, totalCount, deleteItemPress, deleteMailNoPress } = useIntercepts();
  const [batchDelete, setBatchDelete] = useState(false);
  // Every way in and out of batch mode goes through here: the button in the title bar flips it,
  // and opening the filter ends it, so no ticks are carried over to a filtered list.
  const switchMode = (isBatch: boolean) => {
    selection.clear(); // else rows ticked before would be deleted with the next ones
    setBatchDelete(isBatch);
  };
  // The list component takes the loader of the next page as fetchData, so it is pulled out by name
  // and the rest is spread.
  const { fetchNextData, ...list } = records.listProps;
  return (
    <Page title="入库拦截" right={<NavRightButton title="批量删除" onPress={() => switchMode(!batchDelete)} />}>
      <InterceptFilter
        totalCount={totalCount}
        onOpen={() => switchMode(false)}
        onFilter={filter => void records.open(filter)}
      />
      <SwipeRefreshList
        key={records.queryKey} // other rows begin at the first one
        {...list}
        fetchData={fetchNextData}
        renderFooter
        keyExtractor={({ mailNo }) => mailNo}
        rightOpenValue={-swipeButtonWidth}
        renderItem={({ item }) => (
          <InterceptRow
            entry={item}
            isSelected={selection.isSelected(item)}
            onToggle={batchDelete ? () => selection.toggle(item) : undefined}
          />
        )}
        renderHiddenItem={({ item }) => <SwipeButton title="删除" onPress={() => deleteItemPress(item)} />}
        ListEmptyComponent={<EmptyRecords records={records} emptyKind="records" />}
      />
      {batchDelete && <View style={styles.underBar} />}
      <BatchActionBar isBatch={batchDelete} title="删除" {...selection.barProps} onPrintPress={deleteMailNoPress} />
      {!batchDelete && <Foot onAdded={() => void records.reload()} />}
    </Page>
  );
}

/**
 * Shown outside batch mode only, as the batch bar takes the same place. onAdded travels on to the
 * page for adding, which calls it after each save, so the list is up to date on return.
 */
function Foot({ onAdded }: { onAdded: () => void }) {
  const { pushTo } = useNavigation();
  // The app type goes along in the query, so the web page knows which app asks.
  const uri = hostURL('h5', `/index.php?m=Home&c=Static&a=instructions&appType=${settings.appType}`);
  return (
    <View style={styles.foot}>
      <HorizontalLine top={0} left={0} right={0} />
      <View style={styles.notes}>
        <Text style={styles.note}>注意：拦截数据仅保存7天，7天后自动删除</Text>
        <TouchableOpacity
          style={styles.link}
          onPress={() => void pushTo({ page: 'WebviewHelper', params: { uri } })}
          accessibilityRole="link"
        >
          <Text style={styles.linkText}>使用说明</Text>
        </TouchableOpacity>
      </View>
      <ThemeButton
        title="手动新增"
        titleStyle={styles.white}
        onPress={() => void pushTo({ page: 'InsertInputGoodsInterceptPage', params: { callback: onAdded } })}
      />
    </View>
  );
}

/**
 * Bar and foot both add iosBottom to their own space, which keeps them clear of the bottom edge.
 * The spacer's 48 has to match the height of the batch bar, or the last row would be covered.
 */
const styles = StyleSheet.create({
  underBar: { height: 48 + iosBottom }, // the batch bar lies over the page
  foot: { paddingHorizontal: 15, paddingBottom: 10 + iosBottom, backgroundColor: 'white' },
  notes: { flexDirection: 'row', alignItems: 'center' },
  note: { flex: 1, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  link: { height: 44, paddingLeft: 10, justifyContent: 'center' },
  linkText: { fontSize: 13, lineHeight: 18, color: StateColors.information.text },
  white: { color: 'white' },
});
