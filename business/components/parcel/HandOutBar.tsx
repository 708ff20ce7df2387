/*
 * Draws a bar with the selection on the left, an optional plain action and the main action on the
 * right. It gets only two counts from the caller and derives from them whether all are selected,
 * which in turn sets the mark, the label and whether the left part can be pressed. Changing the
 * selection is left to `onPressAll`.
 */
import { Text, TouchableOpacity, View } from 'react-native';
import { iosBottom } from '@/common/base/screen';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { Tick } from './ParcelListItem';

interface BarAction {
  title: string;
  /**
   * Given for the plain action, it also turns that title bold and slightly larger.
   */
  color?: string;
  onPress: () => void;
}

interface HandOutBarProps {
  selected: number;
  total: number;
  /** The mark shows only while all are selected. */
  onlyClears?: boolean;
  /**
   * Reports a press whether or not all are selected, so the caller must decide between selecting
   * and clearing. With `onlyClears` it can come only while all are selected.
   */
  onPressAll: () => void;
  plain?: BarAction;
  main: BarAction;
}

/** How many of a customer's parcels are selected, and what can be done with them. */
export function HandOutBar({ selected, total, onlyClears = false, onPressAll, plain, main }: HandOutBarProps) {
  // Without the check for zero, an empty list would count as fully selected, since 0 equals 0.
  const isAll = total > 0 && selected === total;
  // Also decides whether the left part reacts: with `onlyClears` and 2 of 5 selected there is no
  // mark and the press is disabled.
  const hasMark = isAll || !onlyClears;
  // The label reads "已选(2/5)" for a part, "全选(5/5)" for all and "全选(0/0)" for an empty list.
  return (
    <View style={styles.bar}>
      <TouchableOpacity
        style={[styles.selection, plain && styles.divided]}
        disabled={!hasMark}
        onPress={onPressAll}
        accessibilityRole="checkbox"
        aria-checked={isAll}
      >
        {hasMark && <Tick isSelected={isAll} size={20} />}
        <Text style={styles.text}>{`${total > 0 && !isAll ? '已选' : '全选'}(${selected}/${total})`}</Text>
      </TouchableOpacity>
      {plain && (
        <TouchableOpacity style={styles.plain} onPress={plain.onPress} accessibilityRole="button">
          <Text style={[styles.text, !!plain.color && [styles.mainText, { color: plain.color }]]}>{plain.title}</Text>
        </TouchableOpacity>
      )}
      <TouchableOpacity
        style={[styles.main, { backgroundColor: ThemeColors.getThemeColor() }]}
        activeOpacity={0.7}
        onPress={main.onPress}
        accessibilityRole="button"
      >
        <Text style={styles.mainText}>{main.title}</Text>
      </TouchableOpacity>
    </View>
  );
}

/**
 * `iosBottom` is added to the height and taken again as padding, so the buttons keep their height
 * above the screen's lower edge.
 */
const styles = PlatformStyleSheet.create({
  bar: {
    height: 48 + iosBottom,
    flexDirection: 'row',
    paddingBottom: iosBottom,
    backgroundColor: 'white',
    borderTopWidth: PlatformStyleSheet.hairlineWidth,
    borderTopColor: ThemeColors.lineColor,
  },
  selection: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 7, paddingLeft: 15 },
  divided: { borderRightWidth: PlatformStyleSheet.hairlineWidth, borderRightColor: ThemeColors.lineColor },
  text: {
    fontSize: 15,
    lineHeight: 22,
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
    includeFontPadding: false,
  },
  plain: { width: 84, alignItems: 'center', justifyContent: 'center' },
  main: { width: 136, alignItems: 'center', justifyContent: 'center' },
  mainText: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: 'white', includeFontPadding: false },
});
