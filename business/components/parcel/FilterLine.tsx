/*
 * Small parts for the line over a parcel list: a button that shows the chosen days, a count with
 * its words, and the white line that holds them. They only display what they are given, and the
 * range button passes its press to `openCalendar`.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { FilterButton, shortRange } from '@/common/components/pickers/FilterButton';
import type { DateRange } from '@/common/components/pickers/Days';

interface RangeButtonProps {
  /** Days as "YYYYMMDD". */
  range: DateRange;
  between?: string;
  openCalendar: () => void;
}

/**
 * `replace` with a string changes only the first hyphen, so this relies on that one being the
 * hyphen between the two days.
 */
export const RangeButton = ({ range, between = '-', openCalendar }: RangeButtonProps) => (
  <FilterButton title={shortRange(range).replace('-', between)} onPress={openCalendar} />
);

/** How many there are: "共12件". */
export const Total = ({ count, before = '共', unit = '件' }: { count?: number; before?: string; unit?: string }) => (
  <Text style={styles.total}>
    {before}
    <Text style={styles.count}>{count}</Text>
    {unit}
  </Text>
);

/** A white line in the head of a list, for its filter buttons and its total. */
export const FilterLine = ({ isCentred = false, children }: { isCentred?: boolean; children: ReactNode }) => (
  <View style={[styles.line, isCentred && styles.centred]}>{children}</View>
);

/**
 * Exported so that other layouts can reckon with the same height that the style below uses.
 */
export const filterLineHeight = 37;

const styles = StyleSheet.create({
  line: {
    height: filterLineHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 10,
    backgroundColor: 'white',
  },
  centred: { justifyContent: 'center' },
  total: { fontSize: 13, lineHeight: 26, color: ThemeColors.contentColor },
  count: { fontWeight: '700', color: ThemeColors.titleColor, fontVariant: ['tabular-nums'] },
});
