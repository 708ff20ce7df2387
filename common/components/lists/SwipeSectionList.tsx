import type { ReactNode, Ref } from 'react';
import { SectionList, StyleSheet, type SectionListProps, type SectionListRenderItemInfo } from 'react-native';
import { LoadMoreFooterView } from './LoadMoreFooterView';
import { RefreshControl } from './RefreshControl';
import { keyOfPosition } from './RowList';
import { SwipeRow } from './SwipeRow';
import { useSwipePaging, type SwipePagingProps } from '../page/useSwipePaging';
import { withWhenRender, type WhenRenderProps } from '../page/withWhenRender';

interface SwipeSectionListProps<Row, Section>
  extends SwipePagingProps, Omit<SectionListProps<Row, Section>, 'sections' | 'renderItem'> {
  dataSource?: SectionListProps<Row, Section>['sections'];
  renderItem: (info: SectionListRenderItemInfo<Row, Section>) => ReactNode;
  /** Pulling down does nothing. */
  forbidPullRefresh?: boolean;
  showFooterView?: boolean;
  /** Of the footer, while more rows may come. */
  normalTitle?: string;
  /** Rendered behind the row, its buttons at the right edge. */
  renderHiddenItem?: (info: SectionListRenderItemInfo<Row, Section>) => ReactNode;
  /** How far a row slides to the left: -70 for one button, -140 for two. */
  rightOpenValue?: number;
  getRef?: Ref<SectionList<Row, Section>>;
}

function List<Row, Section>({
  dataSource = [],
  page,
  resolve,
  fetchData,
  hideResolvedTitle,
  forbidPullRefresh = false,
  showFooterView = true,
  normalTitle,
  renderItem,
  renderHiddenItem,
  rightOpenValue,
  getRef,
  onScroll,
  style,
  ...listProps
}: SwipeSectionListProps<Row, Section>) {
  const paging = useSwipePaging({ page, resolve, fetchData, forbidPullRefresh, onScroll });
  return (
    <SectionList
      ref={getRef}
      sections={dataSource}
      renderItem={info => (
        <SwipeRow
          item={info.item}
          rightOpenValue={rightOpenValue}
          renderHidden={renderHiddenItem && (() => renderHiddenItem(info))}
        >
          {renderItem(info)}
        </SwipeRow>
      )}
      keyExtractor={keyOfPosition}
      stickySectionHeadersEnabled
      {...paging.nearEnd}
      refreshControl={
        <RefreshControl refreshing={paging.isRefreshing} onRefresh={paging.refresh} enabled={!forbidPullRefresh} />
      }
      ListFooterComponent={
        showFooterView && paging.isFull ? (
          <LoadMoreFooterView
            loadStatus={paging.loadStatus}
            normalTitle={normalTitle}
            hideResolvedTitle={hideResolvedTitle}
          />
        ) : null
      }
      {...paging.measuring}
      {...listProps}
      style={[styles.list, style]}
    />
  );
}

/** Grouped rows that slide to the left to uncover buttons; the head of a group stays in sight. */
export const SwipeSectionList = withWhenRender(List) as <Row, Section>(
  props: SwipeSectionListProps<Row, Section> & WhenRenderProps,
) => ReactNode;

const styles = StyleSheet.create({ list: { flex: 1 } });
