/*
 * Draws the heading above one recipient's parcels: an optional tick box for the whole group, the
 * phone number, the number of parcels and an arrow for the fold state. It keeps no state of its
 * own. The tick is worked out from the rows at each render, and both presses hand the group back
 * to a callback, so the screen changes only when the owner passes in a new group.
 */
import { Text, TouchableOpacity, View } from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { Tick } from '@/business/components/parcel/ParcelListItem';
import { isEachSelected, type ParcelGroup } from './recipientGroups';

interface RecipientHeadProps {
  group: ParcelGroup;
  /**
   * False leaves out the tick box; the phone number then gets a left margin of 10, so that it
   * doesn't touch the edge.
   */
  hasMark: boolean;
  onSelect: (group: ParcelGroup) => void;
  onFold: (group: ParcelGroup) => void;
}

/** Whose parcels follow, and how many. */
export function RecipientHead({ group, hasMark, onSelect, onFold }: RecipientHeadProps) {
  // data holds the folded rows too, so the count stays the same when isShow turns false. Here
  // isShow only turns the arrow and sets aria-expanded.
  const { phone, data, isShow } = group;
  // True only if there are rows and all of them are selected: with 2 of 3 selected it is false, as
  // it is for an empty group.
  const isSelected = isEachSelected(data);
  return (
    <View style={styles.space}>
      <View style={styles.head}>
        {hasMark && (
          <TouchableOpacity
            style={styles.mark}
            onPress={() => onSelect(group)}
            accessibilityRole="checkbox"
            accessibilityLabel={phone}
            aria-checked={isSelected}
          >
            <Tick isSelected={isSelected} />
          </TouchableOpacity>
        )}
        <TouchableOpacity
          style={styles.fold}
          activeOpacity={0.6}
          onPress={() => onFold(group)}
          accessibilityRole="button"
          aria-expanded={isShow}
        >
          <PhoneText
            phone={phone}
            style={[styles.phone, !hasMark && styles.unmarked]}
            tailStyle={{ color: ThemeColors.getThemeColor() }}
          />
          <Text style={styles.count}>{data.length}件</Text>
          <Icon name={isShow ? 'up' : 'down'} size={20} color="#FF5E24" />
        </TouchableOpacity>
      </View>
    </View>
  );
}

const styles = PlatformStyleSheet.create({
  space: { paddingTop: 10 },
  head: {
    height: 44,
    flexDirection: 'row',
    backgroundColor: 'white',
    borderBottomWidth: PlatformStyleSheet.hairlineWidth,
    borderBottomColor: ThemeColors.lineColor,
  },
  mark: { width: 42, height: 44, paddingLeft: 10, justifyContent: 'center' },
  fold: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, paddingRight: 10 },
  phone: { flex: 1, fontSize: 18, lineHeight: 24, color: ThemeColors.titleColor, includeFontPadding: false },
  unmarked: { marginLeft: 10 },
  count: {
    fontSize: 14,
    lineHeight: 20,
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
    includeFontPadding: false,
  },
});
