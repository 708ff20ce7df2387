/*
 * Draws an icon as a button with a press area of 44 by 44 around it, larger than the default icon
 * of 24.
 */
import { StyleSheet, TouchableOpacity, type StyleProp, type ViewStyle } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import type { IconName } from '@/common/components/media/drawings';
import { Icon } from '@/common/components/media/Icon';

interface IconButtonProps {
  name: IconName;
  /**
   * Not drawn: it is what a screen reader says, as the icon has no text.
   */
  label: string;
  size?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
  /**
   * May return anything, such as a promise; the result is dropped, so a handler has to deal with
   * its own errors.
   */
  onPress: () => unknown;
}

/** A drawing to press, as in the bar of a list page. */
export const IconButton = ({
  name,
  label,
  size = 24,
  color = ThemeColors.titleColor,
  style,
  onPress,
}: IconButtonProps) => (
  <TouchableOpacity
    style={[styles.button, style]}
    onPress={() => void onPress()}
    accessibilityRole="button"
    accessibilityLabel={label}
  >
    <Icon name={name} size={size} color={color} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({ button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } });
