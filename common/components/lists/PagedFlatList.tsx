import type { ReactNode, Ref } from 'react';
import { StyleSheet } from 'react-native';
import { LoadMoreFooterView } from './LoadMoreFooterView';
import { RefreshControl } from './RefreshControl';
import { RowList, type RowListHandle, type RowListProps } from './RowList';
import { useOverflow } from './useOverflow';
import { usePaging, type PagingProps } from './usePaging';
import { withWhenRender, type WhenRenderProps } from '../page/withWhenRender';

export interface PagedListProps extends PagingProps {
  /** Asks the owner to load a page, named as text; a promise keeps the spinner until it has settled. */
  fetchNextData?: (page: string) => unknown;
  /** The footer stays empty instead of telling that there are no more rows. */
  hideResolvedTitle?: boolean;
  disablePullToRefresh?: boolean;
}

export interface PagedFlatListProps<Row>
  extends PagedListProps, Omit<RowListProps<Row>, 'data' | 'renderItem' | 'ref'> {
  dataSource?: readonly Row[];
  renderRow: RowListProps<Row>['renderItem'];
  /** Receives the list, for scrolling. */
  getRef?: Ref<RowListHandle<Row>>;
}

function List<Row>({
  dataSource,
  page,
  resolve,
  fetchNextData,
  hideResolvedTitle,
  disablePullToRefresh = false,
  renderRow,
  getRef,
  onScroll,
  style,
  ...listProps
}: PagedFlatListProps<Row>) {
  const { heights, isFull, measuring } = useOverflow();
  const paging = usePaging({
    page,
    resolve,
    onScroll,
    fetchPage: fetchNextData,
    mayRefresh: () => !disablePullToRefresh,
    mayLoadMore: () => heights.current.contentHeight > heights.current.containerHeight,
  });
  return (
    <RowList
      ref={getRef}
      data={dataSource}
      renderItem={renderRow}
      {...paging.nearEnd}
      refreshControl={
        <RefreshControl refreshing={paging.isRefreshing} onRefresh={paging.refresh} enabled={!disablePullToRefresh} />
      }
      showsVerticalScrollIndicator={false}
      ListFooterComponent={
        isFull ? <LoadMoreFooterView loadStatus={paging.loadStatus} hideResolvedTitle={hideResolvedTitle} /> : null
      }
      {...measuring}
      {...listProps}
      style={[styles.list, style]}
    />
  );
}

/** Plain rows that come page by page. */
export const PagedFlatList = withWhenRender(List) as <Row>(
  props: PagedFlatListProps<Row> & WhenRenderProps,
) => ReactNode;

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: '#F5F5F5' },
});
