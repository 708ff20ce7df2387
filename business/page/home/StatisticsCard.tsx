/*
 * Shows the station's name over four counts of its parcels. A tap on the name asks the parent for
 * the shop page, and a tap on a count asks it for the parcel tab with the filter that the table
 * gives. The card loads nothing itself and copes with counts that aren't there yet.
 */
import { Image, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { getTovikViewHomeLogo } from '@/business/domain/editionPictures';
import type { FunctionPage } from '@/business/domain/inbound/openFunction';
import type { Id } from '@/business/domain/types/ids';
import { card } from './card';
import { shortStationName } from './shortStationName';
import type { ParcelFilter } from './tabs';

type CountName = 'inNum' | 'outNum' | 'problemNum' | 'inventoryNum';

/**
 * Two counts share filter 0, so the filter can't tell them apart; the name is what serves as key
 * and as the lookup into the props.
 */
const counts: { name: CountName; label: string; filter: ParcelFilter }[] = [
  { name: 'inNum', label: '今日入库', filter: 0 },
  { name: 'outNum', label: '今日出库', filter: 1 },
  { name: 'problemNum', label: '今日问题件', filter: 2 },
  { name: 'inventoryNum', label: '库存量', filter: 0 },
];

/**
 * Each count may be missing. A missing or empty one is drawn as '0', so the card keeps its shape
 * before the numbers arrive.
 */
interface StatisticsCardProps extends Partial<Record<CountName, Id>> {
  storeName: string;
  press: (target: FunctionPage) => void;
  /** Shows the parcels that were counted. */
  selectTabPress: (filter: ParcelFilter) => void;
}

/**
 * `today` gathers the props not named before it, which by their type are just the four counts, so
 * each can be read by its name in the table.
 */
export function StatisticsCard({ storeName, press, selectTabPress, ...today }: StatisticsCardProps) {
  return (
    <View style={[card, styles.card]}>
      <TouchableOpacity style={styles.shop} onPress={() => press({ page: 'ShopInfoPage' })} accessibilityRole="button">
        <Image source={getTovikViewHomeLogo()} style={styles.logo} />
        <Text numberOfLines={1} style={styles.name}>
          {shortStationName(storeName)}
        </Text>
      </TouchableOpacity>
      <View style={styles.counts}>
        {counts.map(({ name, label, filter }) => (
          <TouchableOpacity
            key={name}
            style={styles.count}
            onPress={() => selectTabPress(filter)}
            accessibilityRole="button"
          >
            <Text style={styles.number}>{today[name] || '0'}</Text>
            <Text style={styles.label}>{label}</Text>
          </TouchableOpacity>
        ))}
      </View>
    </View>
  );
}

/**
 * The card's own style comes after the shared one, so its `marginTop` of 0 replaces the shared 10.
 */
const styles = StyleSheet.create({
  card: { marginTop: 0, paddingBottom: 12 },
  shop: { flexDirection: 'row', alignItems: 'center', height: 44, paddingHorizontal: 15 },
  logo: { width: 24, height: 24, marginRight: 8 },
  name: {
    flex: 1,
    fontSize: 16,
    lineHeight: 22,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    includeFontPadding: false,
  },
  counts: { flexDirection: 'row' },
  count: { flex: 1, alignItems: 'center', paddingVertical: 3 },
  number: {
    fontSize: 24,
    lineHeight: 30,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
    includeFontPadding: false,
  },
  label: { fontSize: 12, lineHeight: 17, color: ThemeColors.contentColor, includeFontPadding: false },
});
