/*
 * Draws an icon inside a touchable box with a spoken label. Beside a title the box and icon
 * shrink, but the touch area keeps its width.
 */
import { StyleSheet, TouchableOpacity, type StyleProp, type TouchableOpacityProps, type ViewStyle } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import type { IconName } from '../media/drawings';
import { Icon } from '../media/Icon';

interface IconButtonProps {
  name: IconName;
  /**
   * Read out by screen readers; the icon itself shows no text.
   */
  label: string;
  /** Smaller, for `middleRight` of a page's bar. */
  isBesideTitle?: boolean;
  /**
   * Left out, it is 20 beside a title and 24 elsewhere.
   */
  size?: number;
  color?: string;
  accentColor?: string;
  /**
   * Beside a title the default adds 9 on both sides: 26 + 9 + 9 = 44, the normal width. A given
   * value replaces it whole.
   */
  hitSlop?: TouchableOpacityProps['hitSlop'];
  style?: StyleProp<ViewStyle>;
  /**
   * The result is dropped, so an async function fits, but nothing waits for it.
   */
  onPress: () => unknown;
}

/** An icon to press, in a page's bar or anywhere else. */
export const IconButton = ({
  name,
  label,
  isBesideTitle = false,
  size = isBesideTitle ? 20 : 24,
  color = ThemeColors.titleColor,
  accentColor,
  hitSlop = isBesideTitle ? { left: 9, right: 9 } : undefined,
  style,
  onPress,
}: IconButtonProps) => (
  <TouchableOpacity
    style={[styles.button, isBesideTitle && styles.narrow, style]}
    hitSlop={hitSlop}
    onPress={() => void onPress()}
    accessibilityRole="button"
    accessibilityLabel={label}
  >
    <Icon name={name} size={size} color={color} accentColor={accentColor} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  narrow: { width: 26 },
});
