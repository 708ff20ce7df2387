/*
 * Gives the send pages their buttons and the bar at the foot that holds them. A button's kind
 * decides its colours and `isSmall` its shape, independently of each other. Wide buttons have
 * `flex: 1` and so divide the width of a `ButtonBar` among themselves, whereas small ones are as
 * wide as their title needs.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View, type StyleProp, type ViewStyle } from 'react-native';
import { IconButton } from '@/common/components/inputs/IconButton';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { keepsFocus } from '@/common/components/inputs/fieldText';

/** Stands in a line of text without making it higher. */
export const CopyButton = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <IconButton
    name="copy"
    size={16}
    color={ThemeColors.contentColor}
    label={label}
    onPress={onPress}
    style={styles.inLine}
  />
);

export type ButtonKind = 'filled' | 'tinted' | 'themed' | 'bordered' | 'plain';

interface ActionButtonProps {
  title: string;
  kind?: ButtonKind;
  /** A pill, as at the foot of a row. Otherwise it shares the width of its bar. */
  isSmall?: boolean;
  /**
   * May be async: the result is dropped, so the button neither waits for it nor shows progress.
   */
  onPress: () => unknown;
}

/** Leaves the focus in its field, as a phone's buttons do. */
export function ActionButton({ title, kind = 'bordered', isSmall, onPress }: ActionButtonProps) {
  const theme = ThemeColors.getThemeColor();
  // `color` is split off because it belongs to the title's Text, while the rest styles the box.
  // The table is built on each render and so follows the current theme colour. 'tinted' appends 1A
  // as the alpha byte (26 of 255, about 10%), which needs a theme colour in the form #RRGGBB.
  const { color, ...box } = {
    filled: { color: 'white', backgroundColor: theme, borderColor: theme },
    tinted: { color: theme, backgroundColor: `${theme}1A`, borderColor: 'transparent' },
    themed: { color: theme, borderColor: theme },
    bordered: { color: ThemeColors.titleColor, borderColor: '#CFCFCF' },
    plain: { color: ThemeColors.titleColor, borderColor: 'transparent' },
  }[kind];
  // The hit slop adds 6 above and below, so a small button 32 high reacts over 44.
  return (
    <TouchableOpacity
      {...keepsFocus}
      style={[styles.button, isSmall ? styles.small : styles.wide, box]}
      hitSlop={{ top: 6, bottom: 6 }}
      onPress={() => void onPress()}
      accessibilityRole="button"
    >
      <Text numberOfLines={1} style={[isSmall ? styles.smallTitle : styles.title, { color }]}>
        {title}
      </Text>
    </TouchableOpacity>
  );
}

export const ButtonBar = ({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.bar, style]}>{children}</View>
);

/**
 * The bar's `minHeight` grows by the same `iosBottom` that its padding takes away: with an inset
 * of 34 it is 90 high and still leaves about 56 for the buttons.
 */
const styles = StyleSheet.create({
  inLine: { marginVertical: -13, marginHorizontal: -15 },
  button: { alignItems: 'center', justifyContent: 'center', borderWidth: 1 },
  wide: { flex: 1, height: 42, borderRadius: 4 },
  small: { minWidth: 60, height: 32, paddingHorizontal: 11, borderRadius: 16 },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '700', includeFontPadding: false },
  smallTitle: { fontSize: 14, lineHeight: 20, includeFontPadding: false },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 10,
    minHeight: 56 + iosBottom,
    paddingHorizontal: 15,
    paddingBottom: iosBottom,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: ThemeColors.lineColor,
    backgroundColor: 'white',
  },
});
