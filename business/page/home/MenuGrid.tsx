/*
 * Lays the station's menu entries out in rows of four and hands a pressed entry to the parent.
 * Entries that `isOffered` turns down are left out, and one fixed entry for further functions
 * closes the list. The grid keeps no state: the marks over the pictures follow from the props at
 * each render.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { HomeMenuEntry } from '@/app/store/menuEntries';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { isOffered, menuLabel } from '@/business/components/menu/menuEntry';
import { MenuPicture } from '@/business/components/menu/MenuPicture';
import { CountBadge } from '@/common/components/media/CountBadge';

/**
 * Added after the filter, so it shows even when the menu list is empty. A press on it goes through
 * the same `onPress` as the others.
 */
const more: HomeMenuEntry = { name: '更多', pic: 'more', key: 'MoreFunctionPage', page: 'MoreFunctionPage' };

interface MenuGridProps {
  menuList: HomeMenuEntry[];
  /** The station works on its pick-up queue. */
  openPickup: boolean;
  /** Customers in the queue. */
  waitNum: string;
  /** Failed sign uploads. */
  abnormalCount: number;
  onPress: (entry: HomeMenuEntry) => void;
}

/** The station's main functions, in the order that its user chose. */
export function MenuGrid({ menuList, openPickup, waitNum, abnormalCount, onPress }: MenuGridProps) {
  const mark = ({ page, functionName }: HomeMenuEntry) => {
    // This check comes first: while the station is off work the entry says so, even if `waitNum`
    // is still '5'.
    if (page === 'QueuingForPickupPage' && !openPickup) return <Text style={styles.offWork}>未开工</Text>;
    // An empty `waitNum` gives no badge here, whereas the text '0' isn't empty and is passed on to
    // the badge.
    if (page === 'QueuingForPickupPage' && waitNum) return <CountBadge text={waitNum} style={styles.count} />;
    // This entry is known by its function name, not its page. What matches none of the cases gets
    // null, thus no mark.
    return functionName === '签收上传' && abnormalCount !== 0 ? (
      <CountBadge text={abnormalCount} style={styles.count} />
    ) : null;
  };
  return (
    <View style={styles.grid}>
      {[...menuList.filter(isOffered), more].map((entry, index) => (
        <TouchableOpacity
          key={index}
          style={styles.cell}
          onPress={() => onPress(entry)}
          accessibilityRole="button"
          accessibilityLabel={menuLabel(entry)}
        >
          <View>
            <MenuPicture entry={entry} />
            {mark(entry)}
          </View>
          <Text numberOfLines={1} style={styles.label}>
            {menuLabel(entry)}
          </Text>
        </TouchableOpacity>
      ))}
    </View>
  );
}

/**
 * Four cells of 25% fill a row and the next one wraps: seven offered entries and the fixed one
 * make two rows of 80.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingVertical: 5 },
  cell: { width: '25%', height: 80, alignItems: 'center', justifyContent: 'center' },
  label: { marginTop: 3, fontSize: 13, lineHeight: 18, color: ThemeColors.titleColor, includeFontPadding: false },
  count: { top: -7, left: 19 },
  offWork: {
    position: 'absolute',
    top: -10,
    left: 15,
    width: 38,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: StateColors.warning.tint,
    color: StateColors.warning.text,
    fontSize: 10,
    lineHeight: 16,
    fontWeight: '700',
    textAlign: 'center',
    includeFontPadding: false,
  },
});
