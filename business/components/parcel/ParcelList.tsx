import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EmptyKind } from '@/common/components/lists/EmptyDrawing';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { PagedFlatList, type PagedFlatListProps } from '@/common/components/lists/PagedFlatList';
import type { RowListHandle } from '@/common/components/lists/RowList';
import { useRecords } from '@/common/components/lists/usePagedRecords';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { ParcelRecords } from './createParcelRecords';

interface ParcelListProps extends Pick<PagedFlatListProps<ParcelRecord>, 'renderRow' | 'fetchNextData'> {
  records: ParcelRecords;
  emptyKind?: EmptyKind;
}

const Gap = () => <View style={styles.gap} />;
const keyOf = ({ parcelId }: ParcelRecord) => String(parcelId);

/** Rows of `ParcelListItem`, page by page. Nothing is said of parcels that haven't been asked for yet. */
export function ParcelList({ records, emptyKind, ...rowProps }: ParcelListProps) {
  const { listProps, page, reply, hasFailed } = useRecords(records);
  const list = useRef<RowListHandle<ParcelRecord>>(null);

  // Other rows begin at the first one; a first page that was only loaded anew stays where it is.
  useEffect(() => {
    if (page === '1') list.current?.scrollToOffset({ offset: 0, animated: false });
  }, [page, reply?.asked]);

  return (
    <PagedFlatList
      {...listProps}
      {...rowProps}
      getRef={list}
      keyExtractor={keyOf}
      keyboardShouldPersistTaps="handled"
      ItemSeparatorComponent={Gap}
      ListHeaderComponent={Gap}
      ListEmptyComponent={
        <ListEmptyComponent kind={hasFailed ? 'offline' : emptyKind} whenRender={hasFailed || reply !== undefined} />
      }
    />
  );
}

const styles = StyleSheet.create({ gap: { height: 10 } });
