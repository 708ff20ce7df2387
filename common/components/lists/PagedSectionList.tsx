/*
 * Shows sections of rows in a SectionList and leaves the decisions on loading to `usePaging`. The
 * owner holds the rows and the page: the hook gets `page`, `resolve` and `fetchNextData`, and its
 * answers feed the scroll props, the pull-to-refresh control and the footer.
 */
import { SectionList, StyleSheet, View, type SectionListProps } from 'react-native';
import { LoadMoreFooterView } from './LoadMoreFooterView';
import type { PagedListProps } from './PagedFlatList';
import { RefreshControl } from './RefreshControl';
import { keyOfPosition } from './RowList';
import { usePaging } from './usePaging';

interface PagedSectionListProps<Row, Section>
  extends PagedListProps, Omit<SectionListProps<Row, Section>, 'sections' | 'renderItem' | 'renderSectionHeader'> {
  /**
   * Sections that each hold their rows, not a flat array of rows.
   */
  dataSource?: SectionListProps<Row, Section>['sections'];
  renderRow: SectionListProps<Row, Section>['renderItem'];
  renderHeader?: SectionListProps<Row, Section>['renderSectionHeader'];
}

/** Grouped rows that come page by page. */
export function PagedSectionList<Row, Section>({
  dataSource = [],
  page,
  resolve,
  fetchNextData,
  hideResolvedTitle,
  disablePullToRefresh = false,
  renderRow,
  renderHeader,
  style,
  ...listProps
}: PagedSectionListProps<Row, Section>) {
  // No `mayLoadMore` is given, whereas PagedFlatList asks there whether its rows overflow. The
  // footer, too, is shown here without measuring. `disablePullToRefresh` has to reach both the
  // hook and the control below.
  const paging = usePaging({ page, resolve, fetchPage: fetchNextData, mayRefresh: () => !disablePullToRefresh });
  // `listProps` comes after the defaults, so a caller's prop of the same name replaces them, even
  // those of the paging. `style` was taken out before and is merged instead.
  return (
    <SectionList
      sections={dataSource}
      renderItem={renderRow}
      renderSectionHeader={renderHeader}
      keyExtractor={keyOfPosition}
      stickySectionHeadersEnabled={false}
      {...paging.nearEnd}
      refreshControl={
        <RefreshControl refreshing={paging.isRefreshing} onRefresh={paging.refresh} enabled={!disablePullToRefresh} />
      }
      ListFooterComponent={<LoadMoreFooterView loadStatus={paging.loadStatus} hideResolvedTitle={hideResolvedTitle} />}
      {...listProps}
      style={[styles.list, style]}
    />
  );
}

/** A gap of one unit between sections. */
export const SectionSeparatorComponent = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: 'white' },
  gap: { height: 1 },
});
