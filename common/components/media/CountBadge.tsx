/*
 * Draws a small pill with a number or short text. It is positioned absolutely, so the caller's
 * `style` says where it lies on the view around it.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { badgeColor, StateColors } from '@/common/base/theme';

interface CountBadgeProps {
  text: string | number;
  /** On the theme colour the badge is white. */
  isOnColor?: boolean;
  /** Sets the badge off from what it lies on. */
  hasRing?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * `style` comes last and so wins over the variants. Touches pass through to whatever lies beneath.
 */
export function CountBadge({ text, isOnColor = false, hasRing = false, style }: CountBadgeProps) {
  return (
    <View style={[styles.badge, isOnColor && styles.light, hasRing && styles.ringed, style]} pointerEvents="none">
      <Text allowFontScaling={false} style={[styles.text, isOnColor && styles.lightText]}>
        {text}
      </Text>
    </View>
  );
}

/**
 * The ring's border of 2 on each side takes up what `ringed` adds: 20 less 4 leaves the plain
 * badge's 16 for the text. Radii are half the height.
 */
const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    minWidth: 16,
    height: 16,
    borderRadius: 8,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: badgeColor,
  },
  light: { backgroundColor: 'white' },
  ringed: { minWidth: 20, height: 20, borderRadius: 10, borderWidth: 2, borderColor: 'white' },
  text: {
    fontSize: 10,
    lineHeight: 16,
    fontWeight: '700',
    color: 'white',
    includeFontPadding: false,
    fontVariant: ['tabular-nums'],
  },
  lightText: { color: StateColors.failure.text },
});
