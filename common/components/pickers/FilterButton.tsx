/*
 * Draws a button of a title and an icon for a filter line, and shortens a range of days to a text
 * that fits such a title.
 */
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '../media/Icon';
import type { DateRange } from './Days';

interface FilterButtonProps {
  title: string;
  /**
   * Left out, the button shows a triangle, which keeps its colour whether `isOn` is set or not.
   */
  icon?: 'filter';
  /** Narrows the list now. */
  isOn?: boolean;
  /** Gives way when the line is tight. */
  isFlexible?: boolean;
  /** Takes an equal share of the line. */
  isEven?: boolean;
  /** Of the title. */
  color?: string;
  onPress: () => void;
}

/** One entry of a list's filter line. */
export function FilterButton({
  title,
  icon,
  isOn = false,
  isFlexible = false,
  isEven = false,
  color,
  onPress,
}: FilterButtonProps) {
  // `color` comes last and replaces the title's usual colour, but doesn't reach the icon.
  return (
    <TouchableOpacity
      style={[styles.button, isFlexible && styles.flexible, isEven && styles.even]}
      hitSlop={slop}
      onPress={onPress}
      accessibilityRole="button"
    >
      <Text numberOfLines={1} style={[styles.title, isOn && styles.on, color !== undefined && { color }]}>
        {title}
      </Text>
      {icon === 'filter' ? (
        <Icon
          name="filter"
          size={18}
          color={isOn ? ThemeColors.getThemeColor() : ThemeColors.titleColor}
          style={styles.filter}
        />
      ) : (
        <Icon name="triangle-down" size={18} color={ThemeColors.titleColor} style={styles.triangle} />
      )}
    </TouchableOpacity>
  );
}

/**
 * Needs eight digits without dashes: "20241224" is cut into "12" and "24". An empty day gives just
 * "/", so check that a range is chosen before formatting it.
 */
const shortDay = (day: string) => `${day.slice(4, 6)}/${day.slice(6)}`;

/** "12/24-12/26" of days as "YYYYMMDD". */
export const shortRange = ({ startDate, endDate }: DateRange) => `${shortDay(startDate)}-${shortDay(endDate)}`;

/**
 * Adds 4 above and below the height of 37, which makes 45 to touch.
 */
const slop = { top: 4, bottom: 4, left: 8, right: 8 };

/**
 * Title and button both need `flexShrink`: a tight line narrows the button, and the title is then
 * cut to its one line.
 */
const styles = StyleSheet.create({
  button: { height: 37, flexDirection: 'row', alignItems: 'center' },
  filter: { marginLeft: 4 },
  triangle: { marginLeft: -1, marginRight: -4 }, // the drawing has room around it
  flexible: { flexShrink: 1 },
  even: { flex: 1, justifyContent: 'center' },
  title: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor, fontVariant: ['tabular-nums'] },
  on: { fontWeight: '700' },
});
