import type { ReactNode, Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { HorizontalLine } from '../rows/lines';
import { LoadMoreFooterView } from './LoadMoreFooterView';
import { RefreshControl } from './RefreshControl';
import { RowList, type RowListHandle, type RowListProps } from './RowList';
import { SwipeRow } from './SwipeRow';
import { useSwipePaging, type SwipePagingProps } from '../page/useSwipePaging';

interface SwipeRefreshListProps<Row> extends SwipePagingProps, Omit<RowListProps<Row>, 'data' | 'ref'> {
  dataSource?: readonly Row[];
  /** The load-more footer is shown only when this is true. */
  renderFooter?: boolean;
  /** Rendered behind the row, its buttons at the right edge. */
  renderHiddenItem?: (info: { item: Row; index: number }) => ReactNode;
  /** How far a row slides to the left: -70 for one button, -140 for two. */
  rightOpenValue?: number;
  getRef?: Ref<RowListHandle<Row>>;
}

/** Plain rows that slide to the left to uncover buttons. */
export function SwipeRefreshList<Row>({
  dataSource,
  page,
  resolve,
  fetchData,
  hideResolvedTitle,
  renderFooter = false,
  renderItem,
  renderHiddenItem,
  rightOpenValue,
  getRef,
  onScroll,
  style,
  ...listProps
}: SwipeRefreshListProps<Row>) {
  const paging = useSwipePaging({ page, resolve, fetchData, onScroll, threshold: 0.5 });
  return (
    <RowList
      {...listProps}
      ref={getRef}
      data={dataSource}
      renderItem={info => (
        <SwipeRow
          item={info.item}
          rightOpenValue={rightOpenValue}
          renderHidden={renderHiddenItem && (() => renderHiddenItem(info))}
        >
          {renderItem(info)}
        </SwipeRow>
      )}
      {...paging.nearEnd}
      refreshControl={<RefreshControl refreshing={paging.isRefreshing} onRefresh={paging.refresh} />}
      ListFooterComponent={
        renderFooter && paging.isFull ? (
          <LoadMoreFooterView loadStatus={paging.loadStatus} hideResolvedTitle={hideResolvedTitle} />
        ) : null
      }
      {...paging.measuring}
      style={[styles.list, style]}
    />
  );
}

/** A line over the first row of a day: the date, and how many there are. */
export function RenderItemFirstRowHeaderView({ date, total }: { date?: string; total?: string | number }) {
  return (
    <View style={styles.header}>
      <Text style={styles.headerText}>{date}</Text>
      <Text style={styles.headerText}>{total}</Text>
      <HorizontalLine bottom={0} left={0} right={0} />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  header: {
    height: 30,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 15,
    backgroundColor: ThemeColors.defaultBackgroundColor,
  },
  headerText: { fontSize: 14, lineHeight: 20, color: 'rgb(149,149,149)' },
});
