import { StyleSheet, View } from 'react-native';
import type { ParcelRecord } from '../../domain/types/parcel';

const Gap = () => <View style={styles.gap} />;

/** For lists of `ParcelListItem`: what keeps the rows apart and tells them from each other. */
export const parcelListProps = {
  keyExtractor: ({ parcelId }: ParcelRecord) => String(parcelId),
  ItemSeparatorComponent: Gap,
  ListHeaderComponent: Gap,
};

const styles = StyleSheet.create({ gap: { height: 10 } });
