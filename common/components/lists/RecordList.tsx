import { useEffect, useRef } from 'react';
import type { EmptyKind } from './EmptyDrawing';
import { ListEmptyComponent } from './ListEmptyComponent';
import { PagedFlatList, type PagedFlatListProps } from './PagedFlatList';
import type { RowListHandle } from './RowList';
import type { Records } from './usePagedRecords';

interface EmptyProps {
  emptyTitle?: string;
  emptyKind?: EmptyKind;
}

/** Empty or failed. Nothing is said of records that haven't come yet. Swipe and section lists take it by itself. */
export function EmptyRecords({
  records,
  emptyTitle,
  emptyKind,
  onRetry,
}: EmptyProps & { records: Pick<Records<unknown>, 'hasFailed'> & { reply?: unknown }; onRetry?: () => unknown }) {
  const { hasFailed, reply } = records;
  if (hasFailed) return <ListEmptyComponent kind="offline" onRetry={onRetry} />;
  return <ListEmptyComponent kind={emptyKind} title={emptyTitle} whenRender={reply !== undefined} />;
}

export interface RecordListProps<Row>
  extends EmptyProps, Omit<PagedFlatListProps<Row>, 'dataSource' | 'page' | 'resolve' | 'getRef'> {
  /** From `usePagedRecords`. */
  records: Records<Row>;
}

/** The list of a list page: rows page by page, pull to refresh, and its empty, offline and end states. */
export function RecordList<Row>({ records, emptyTitle, emptyKind, ...rowProps }: RecordListProps<Row>) {
  const { listProps, queryKey } = records;
  const { page } = listProps;
  const list = useRef<RowListHandle<Row>>(null);

  // Other rows begin at the first one; a first page that was only loaded anew stays where it is.
  useEffect(() => {
    if (page === '1') list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [page, queryKey]);

  return (
    <PagedFlatList
      keyboardShouldPersistTaps="handled"
      ListEmptyComponent={<EmptyRecords records={records} emptyTitle={emptyTitle} emptyKind={emptyKind} />}
      {...listProps}
      {...rowProps}
      getRef={list}
    />
  );
}
