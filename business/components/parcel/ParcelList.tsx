/*
 * Ties a page's parcel store to the shared list: `useRecords` turns the store into what
 * `RecordList` takes, and the row renderer and other list props pass through from the page.
 */
import { StyleSheet, View } from 'react-native';
import { RecordList, type RecordListProps } from '@/common/components/lists/RecordList';
import { useRecords } from '@/common/components/lists/usePagedRecords';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { ParcelRecords } from './createParcelRecords';

interface ParcelListProps extends Omit<RecordListProps<ParcelRecord>, 'records'> {
  records: ParcelRecords;
}

const Gap = () => <View style={styles.gap} />;
const keyOf = ({ parcelId }: ParcelRecord) => String(parcelId);

/** Rows of `ParcelListItem`, page by page. */
export function ParcelList({ records, ...listProps }: ParcelListProps) {
  // The page's props are spread last, so it can replace the key, the separator or the header, but
  // not `records`, which is taken out first.
  return (
    <RecordList
      records={useRecords(records)}
      keyExtractor={keyOf}
      ItemSeparatorComponent={Gap}
      ListHeaderComponent={Gap}
      {...listProps}
    />
  );
}

const styles = StyleSheet.create({ gap: { height: 10 } });
