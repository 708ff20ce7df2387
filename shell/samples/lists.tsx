/*
 * Exercises the list components with generated parcels: paging, swiping, grouping, batch
 * selection, pull to refresh and footers. The paged samples run through `usePagedRecords`: an
 * effect calls `open` with a query, the hook passes that query to `fetchPage` with a page number,
 * and the resulting rows reach the list through the hook's props. Other samples hand over complete
 * data and set `resolve` outright. Parcel objects come from arrays built once at module level, and
 * selection and deletion rely on this because they compare by identity.
 */
import { useEffect, useState } from 'react';
import { FlatList, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { BatchActionBar } from '@/common/components/page/BatchActionBar';
import { BatchSelectToolbar } from '@/common/components/page/BatchSelectToolbar';
import { Icon } from '@/common/components/media/Icon';
import { ListCell } from '@/common/components/rows/ListCell';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { LoadMoreFooterView } from '@/common/components/lists/LoadMoreFooterView';
import { PagedFlatList } from '@/common/components/lists/PagedFlatList';
import { PagedSectionList, SectionSeparatorComponent } from '@/common/components/lists/PagedSectionList';
import { PullRefresh } from '@/common/components/lists/PullRefresh';
import { RenderItemFirstRowHeaderView, SwipeRefreshList } from '@/common/components/lists/SwipeRefreshList';
import { SwipeSectionList } from '@/common/components/lists/SwipeSectionList';
import { usePagedRecords } from '@/common/components/lists/usePagedRecords';
import type { SampleGroup } from './sample';
import { SampleParcelRow, sampleParcels } from './sampleParcels';

/**
 * Fifty rows in pages of 20 give 20, 20 and 10, so the last page is a short one.
 */
const stock = sampleParcels(50);
/**
 * Stands in for network time. It has no failure path, so callers need no rejection handler.
 */
const wait = (ms: number) => new Promise(resolve => setTimeout(resolve, ms));

/**
 * The query here is one boolean: `open(false)` loads the stock and `open(true)` a filter without
 * matches, which brings up the empty view.
 */
function Paged() {
  const parcels = usePagedRecords({
    pageSize: 20,
    // Pages count from 1: page 1 takes indexes 0 to 19 and page 3 takes 40 to 59, of which 40 to
    // 49 exist. A page past the end gives an empty array, as `slice` does not throw. The size 20
    // is repeated in the slice and must match `pageSize`.
    async fetchPage(page, isEmpty: boolean) {
      await wait(600);
      return { rows: isEmpty ? [] : stock.slice((Number(page) - 1) * 20, Number(page) * 20) };
    },
    // Ids are unique within one generated array, so they can serve as keys.
    keyOf: ({ parcelId }) => parcelId,
  });
  // Taken out of the object so that the effect depends on this function alone and not on the whole
  // result of the hook.
  const { open } = parcels;
  // `void` makes the effect return undefined. React would take any other return value for a
  // cleanup function, and a promise is not one.
  useEffect(() => void open(false), [open]);
  return (
    <View style={styles.page} testID="paged">
      <ListCell title="换一个没有包裹的筛选" onPress={() => void open(true)} />
      <PagedFlatList
        {...parcels.listProps}
        renderRow={({ item }) => <SampleParcelRow parcel={item} />}
        ListEmptyComponent={<ListEmptyComponent whenRender={parcels.resolve} kind="parcels" />}
      />
    </View>
  );
}

/**
 * Two buttons of 70 make 140, the distance both swipe lists open with `rightOpenValue={-140}`.
 * Change the widths and that value together. The top margin of 10 equals the one on
 * `SampleParcelRow`, so the buttons line up with the parcel.
 */
const HiddenButtons = ({ onDelete }: { onDelete: () => void }) => (
  <View style={styles.hidden}>
    <TouchableOpacity
      style={[styles.hiddenButton, { backgroundColor: ThemeColors.getThemeColor() }]}
      onPress={() => Toast.show('编辑')}
    >
      <Text style={styles.hiddenText}>编辑</Text>
    </TouchableOpacity>
    <TouchableOpacity style={[styles.hiddenButton, styles.delete]} onPress={onDelete}>
      <Text style={styles.hiddenText}>删除</Text>
    </TouchableOpacity>
  </View>
);

/**
 * Here the query is the array of rows itself, so the sample pages through whatever `open` was
 * given. Deleting goes through `update` and changes only the loaded rows.
 */
function Swiped() {
  const pageSize = 6; // hardly more than the list shows at once
  const { data, page, resolve, open, update, listProps } = usePagedRecords({
    pageSize,
    // Fifteen rows in pages of 6 come as 6, 6 and 3. The slice is taken from the query array,
    // which a delete leaves alone, so page 2 still starts at index 6 and no row is skipped.
    fetchPage: async (page, rows: ParcelRecord[]) => ({
      rows: rows.slice((Number(page) - 1) * pageSize, Number(page) * pageSize),
    }),
    keyOf: ({ parcelId }) => parcelId,
  });
  // The slice is made inside the effect. Made during render and listed as a dependency, it would
  // be a new array each time and reopen the list endlessly.
  useEffect(() => void open(stock.slice(0, 15)), [open]);
  return (
    <View style={styles.page} testID="swiped">
      <SwipeRefreshList
        dataSource={data}
        page={page}
        resolve={resolve}
        fetchData={listProps.fetchNextData}
        renderFooter
        keyExtractor={({ parcelId }) => String(parcelId)}
        renderItem={({ item }) => <SampleParcelRow parcel={item} onPress={() => Toast.show('打开包裹')} />}
        renderHiddenItem={({ item }) => (
          <HiddenButtons onDelete={() => update(rows => rows.filter(row => row !== item))} />
        )}
        rightOpenValue={-140}
      />
    </View>
  );
}

/**
 * The end of a slice is exclusive, so index 6 falls only in the second day. The days hold 6 and 12
 * parcels.
 */
const days = [
  { title: '12月26日', data: stock.slice(0, 6) },
  { title: '12月25日', data: stock.slice(6, 18) },
];

/**
 * The bare `resolve` passes true because all rows are at hand and nothing is fetched. Its delete
 * button only shows a toast, as the sections are constant.
 */
const GroupedSwiped = () => (
  <View style={styles.page}>
    <SwipeSectionList
      dataSource={days}
      resolve
      renderSectionHeader={({ section }) => (
        <RenderItemFirstRowHeaderView date={section.title} total={`共${section.data.length}件`} />
      )}
      renderItem={({ item }) => <SampleParcelRow parcel={item} />}
      renderHiddenItem={() => <HiddenButtons onDelete={() => Toast.show('删除')} />}
      rightOpenValue={-140}
    />
  </View>
);

const companies = [
  { title: '已开通', data: ['中通快递', '圆通速递', '韵达快递'] },
  { title: '未开通', data: ['申通快递', '极兔速递', '中国邮政速递物流'] },
];

/**
 * The items are plain strings, so each one serves directly as the cell's title.
 */
const Grouped = () => (
  <View style={styles.page}>
    <PagedSectionList
      dataSource={companies}
      resolve
      SectionSeparatorComponent={SectionSeparatorComponent}
      renderHeader={({ section }) => <Text style={styles.groupTitle}>{section.title}</Text>}
      renderRow={({ item }) => <ListCell title={item} />}
    />
  </View>
);

/**
 * Selection is a list of the parcel objects themselves. `includes` and the filter compare
 * references, which works because the rows come from `stock`; parcels generated anew in each
 * render would never match.
 */
function Batch() {
  // Starts with one of three rows selected, so the bar first shows a partial selection.
  const [selected, setSelected] = useState<readonly ParcelRecord[]>(stock.slice(0, 1));
  const rows = stock.slice(0, 3);
  // Builds a new array both ways. Changing the old one in place would give React the same
  // reference, and it could skip the render.
  const toggle = (row: ParcelRecord) =>
    setSelected(selected.includes(row) ? selected.filter(kept => kept !== row) : [...selected, row]);
  // All counts as selected when the lengths are equal, which holds because `toggle` never adds a
  // row twice. In the bar's callback, true clears the selection and false selects all three rows.
  return (
    <View style={styles.batch}>
      {rows.map(row => (
        <ListCell
          key={row.parcelId}
          title={row.frameCode}
          hiddenRightEl
          onPress={() => toggle(row)}
          contentEl={
            <Icon
              name={selected.includes(row) ? 'ok' : 'off'}
              size={22}
              color={selected.includes(row) ? ThemeColors.getThemeColor() : ThemeColors.lightAssistColor}
            />
          }
        />
      ))}
      <BatchActionBar
        isBatch
        title="批量出库"
        allSelected={selected.length === rows.length}
        selectedList={selected}
        listCount={rows.length}
        allSelectedOnPress={isAnySelected => setSelected(isAnySelected ? [] : rows)}
        onPrintPress={() => Toast.show(selected.length ? `已出库${selected.length}件` : '请选择包裹')}
      />
    </View>
  );
}

/**
 * Fixed at fully selected with all 50 parcels, to show the toolbar with a two-digit count. The
 * wrapper's height is 48 plus the bottom inset.
 */
const FullBatch = () => (
  <View style={styles.bar}>
    <BatchSelectToolbar
      isBatch
      allSelected
      title="打印标签"
      selectedList={stock}
      onPrintPress={() => Toast.show('打印')}
    />
  </View>
);

/**
 * The spinner follows the state, so the state must go true at once and false when the work ends.
 */
function Pulled() {
  const [isRefreshing, setRefreshing] = useState(false);
  const refresh = () => {
    setRefreshing(true);
    // One second of pretended work, long enough to read the text.
    void wait(1000).then(() => setRefreshing(false));
  };
  return (
    <ScrollView style={styles.pulled} refreshControl={<PullRefresh refreshing={isRefreshing} onRefresh={refresh} />}>
      <ListCell title="向下拉" hiddenRightEl />
    </ScrollView>
  );
}

/**
 * The status strings serve as keys too, so they must stay distinct.
 */
const Footers = () =>
  ['normal', 'loading', 'resolved'].map(status => <LoadMoreFooterView key={status} loadStatus={status} />);

export const lists: SampleGroup = {
  title: '列表',
  samples: [
    { title: '分页列表（每页20条，下拉刷新）', View: Paged },
    { title: '批量操作栏', View: Batch },
    { title: '批量操作栏：全部选中', View: FullBatch },
    { title: '列表底部：还有、加载中、没有更多', View: Footers },
    { title: '带文字的下拉刷新', View: Pulled },
    { title: '左滑列表', View: Swiped },
    { title: '分组左滑列表', View: GroupedSwiped },
    { title: '分组列表', View: Grouped },
    { title: '空列表', View: () => <ListEmptyComponent title="您还没有入库的包裹哦，赶快去入库吧" kind="parcels" /> },
  ],
};

/**
 * Built once when the module loads. Both list kinds get the same array, so they are compared on
 * equal data and no render pays for making 2000 records.
 */
const station = sampleParcels(2000);

/**
 * Switching unmounts one list and mounts the other, so scrolling starts again from the top. The
 * plain `FlatList` is the yardstick for the paged one.
 */
function FullStation() {
  const [isPlain, setPlain] = useState(false);
  return (
    <View style={styles.full}>
      <ListCell title={isPlain ? '换成分页列表' : '换成普通列表'} onPress={() => setPlain(!isPlain)} />
      {isPlain ? (
        <FlatList
          data={station}
          keyExtractor={({ parcelId }) => String(parcelId)}
          renderItem={({ item }) => <SampleParcelRow parcel={item} />}
        />
      ) : (
        <PagedFlatList dataSource={station} resolve renderRow={({ item }) => <SampleParcelRow parcel={item} />} />
      )}
    </View>
  );
}

/** Measured by tools/bench/scroll.mjs. */
export const longList: SampleGroup = { title: '两千件包裹', samples: [{ title: '长列表', View: FullStation }] };

/**
 * The fixed heights matter: a virtualised list needs a bounded height to tell which rows are in
 * view, and without one it may render them all.
 */
const styles = StyleSheet.create({
  page: { height: 500, backgroundColor: ThemeColors.defaultBackgroundColor },
  full: { height: 740 },
  hidden: { flex: 1, flexDirection: 'row', marginTop: 10 },
  hiddenButton: { width: 70, alignItems: 'center', justifyContent: 'center' },
  delete: { backgroundColor: '#E02B20' },
  hiddenText: { fontSize: 16, color: 'white' },
  groupTitle: {
    paddingHorizontal: 10,
    fontSize: 13,
    lineHeight: 30,
    color: ThemeColors.contentColor,
    backgroundColor: ThemeColors.defaultBackgroundColor,
  },
  bar: { height: 48 + iosBottom },
  pulled: { height: 100, backgroundColor: 'white' },
  batch: { height: 200, backgroundColor: 'white' },
});
