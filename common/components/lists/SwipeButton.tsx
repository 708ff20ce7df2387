/*
 * Renders one full-height button of fixed width, meant to lie in the strip that a sliding row
 * uncovers.
 */
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { badgeColor } from '@/common/base/theme';

/**
 * The row's `rightOpenValue` has to fit this width: -70 uncovers one button, -140 two.
 */
export const swipeButtonWidth = 70;

/** A button under a row that slides; red unless it is given another colour. */
export function SwipeButton({
  title,
  color = badgeColor,
  onPress,
}: {
  title: string;
  color?: string;
  onPress: () => void;
}) {
  return (
    <TouchableOpacity style={[styles.button, { backgroundColor: color }]} onPress={onPress} accessibilityRole="button">
      <Text style={styles.text}>{title}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: { width: swipeButtonWidth, height: '100%', alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: 'white' },
});
