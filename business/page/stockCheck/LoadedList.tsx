/*
 * Turns the outcome of a load into a list, so that pages needn't handle empty and failed loads
 * themselves.
 */
import { StyleSheet } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { EmptyRecords } from '@/common/components/lists/RecordList';
import { RowList, type RowListProps } from '@/common/components/lists/RowList';

/**
 * `data` stays undefined while there is no reply, which tells an unanswered load from an empty
 * list.
 */
export interface Loaded<Row> {
  data?: Row[];
  hasFailed: boolean;
  reload: () => unknown;
}

/** Rows that `useLoad` brings all at once, with their empty and failed states. */
export function LoadedList<Row>({
  loaded: { data, hasFailed, reload },
  ...list
}: Omit<RowListProps<Row>, 'data'> & { loaded: Loaded<Row> }) {
  // The caller's props are spread last, so a page can replace any default set above them, the
  // empty state included.
  return (
    <RowList
      data={data}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.content}
      ListEmptyComponent={<EmptyRecords records={{ reply: data, hasFailed }} emptyKind="records" onRetry={reload} />}
      {...list}
    />
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: 10 + iosBottom } });
