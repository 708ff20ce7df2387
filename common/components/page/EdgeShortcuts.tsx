/*
 * Draws labelled buttons that stick out from the right edge of their parent, stacked in one
 * column. The column is positioned absolutely, so the parent decides where that edge and the
 * bottom are. Its `box-none` lets touches beside the buttons through to what lies under the
 * column.
 */
import type { ReactNode } from 'react';
import { Text, TouchableOpacity, View } from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import type { DrawingName } from '../media/drawings';
import { Icon } from '../media/Icon';

/** Floats at the right edge over the end of a list. */
export const EdgeShortcuts = ({ children }: { children: ReactNode }) => (
  <View style={styles.column} pointerEvents="box-none">
    {children}
  </View>
);

/**
 * The `hitSlop` of 4 around each button fills the column's gap of 8 between two neighbours.
 */
export function Shortcut({ icon, title, onPress }: { icon: DrawingName; title: string; onPress: () => void }) {
  return (
    <TouchableOpacity
      style={styles.shortcut}
      activeOpacity={0.7}
      hitSlop={4}
      onPress={onPress}
      accessibilityRole="button"
    >
      <Icon name={icon} size={20} color={ThemeColors.titleColor} accentColor={ThemeColors.getThemeColor()} />
      <Text style={styles.title}>{title}</Text>
    </TouchableOpacity>
  );
}

/**
 * The left corners are rounded by 18, half the height of 36, which gives a half pill that ends
 * flush with the edge.
 */
const styles = PlatformStyleSheet.create({
  column: { position: 'absolute', right: 0, bottom: 16, alignItems: 'flex-end', gap: 8 },
  shortcut: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 15,
    paddingRight: 10,
    borderTopLeftRadius: 18,
    borderBottomLeftRadius: 18,
    backgroundColor: 'white',
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.2)',
  },
  title: {
    fontSize: 13,
    lineHeight: 18,
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
    includeFontPadding: false,
  },
});
