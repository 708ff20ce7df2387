/*
 * Draws a pill-shaped button that shows by border, tint and title colour whether it is chosen. It
 * keeps no state, so the parent has to change isChosen after onPress. The role and aria-checked
 * tell a screen reader what the colours tell the eye.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { ThemeColors } from '@/common/base/theme';

interface ChipProps {
  title: string;
  isChosen: boolean;
  /** "checkbox" where several may be chosen. */
  role?: 'radio' | 'checkbox';
  mark?: ReactNode;
  onPress: () => void;
}

export function Chip({ title, isChosen, role = 'radio', mark, onPress }: ChipProps) {
  // Read at each render, as the stylesheet is built only once. The 14 appended below is a hex
  // alpha of about 8%, so the colour has to be written as # and six digits.
  const color = ThemeColors.getThemeColor();
  return (
    <TouchableOpacity
      style={[styles.chip, isChosen && { borderColor: color, backgroundColor: `${color}14` }]}
      hitSlop={5}
      onPress={onPress}
      role={role}
      aria-checked={isChosen}
      aria-label={title}
    >
      {mark}
      <Text style={[styles.title, isChosen && { color }]}>{title}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  chip: {
    height: 34,
    paddingHorizontal: 11,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    borderWidth: 1,
    borderRadius: 17,
    borderColor: ThemeColors.inputBgColor,
    backgroundColor: ThemeColors.inputBgColor,
  },
  title: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
});
