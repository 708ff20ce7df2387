import { StyleSheet, View } from 'react-native';
import type { EmptyKind } from '../../../common/components/EmptyDrawing';
import { ListEmptyComponent } from '../../../common/components/ListEmptyComponent';
import type { ParcelRecord } from '../../domain/types/parcel';

const Gap = () => <View style={styles.gap} />;

/** For lists of `ParcelListItem`: what keeps the rows apart and tells them from each other. */
export const parcelListProps = {
  keyExtractor: ({ parcelId }: ParcelRecord) => String(parcelId),
  ItemSeparatorComponent: Gap,
  ListHeaderComponent: Gap,
};

interface EmptyListProps {
  records: { reply?: object; hasFailed: boolean };
  kind?: EmptyKind;
}

/** Nothing is said of parcels that haven't been asked for yet. */
export const EmptyParcelList = ({ records: { reply, hasFailed }, kind }: EmptyListProps) => (
  <ListEmptyComponent kind={hasFailed ? 'offline' : kind} whenRender={hasFailed || reply !== undefined} />
);

const styles = StyleSheet.create({ gap: { height: 10 } });
