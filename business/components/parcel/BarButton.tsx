/*
 * Draws a button in one of three looks: plain text, a frame in the theme colour or a block filled
 * with it. The look picks a pair of styles, one for the button and one for its title, and these
 * are laid over the common base.
 */
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { getScreenWidth } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';

/** There the widest bar has just room for its buttons. */
const isNarrow = getScreenWidth() <= 360;

/** A button of a bottom bar. */
export function BarButton({
  title,
  look = 'text',
  onPress,
}: {
  title: string;
  look?: 'text' | 'framed' | 'filled';
  onPress: () => void;
}) {
  // Read on each render, whereas `isNarrow` is worked out once, when the module loads.
  const themeColor = ThemeColors.getThemeColor();
  const looks = {
    text: { button: styles.plain, title: styles.plainTitle },
    framed: { button: [styles.framed, { borderColor: themeColor }], title: [styles.strong, { color: themeColor }] },
    filled: { button: [styles.filled, { backgroundColor: themeColor }], title: [styles.strong, styles.onTheme] },
  };
  // The look comes after the base, which lets the framed one lower the height from 48 to 36.
  return (
    <TouchableOpacity style={[styles.button, looks[look].button]} onPress={onPress} accessibilityRole="button">
      <Text style={looks[look].title}>{title}</Text>
    </TouchableOpacity>
  );
}

/**
 * On a screen of 360 a filled button is at least 84 wide, and on one of 375 at least 110.
 */
const styles = StyleSheet.create({
  button: { height: 48, alignItems: 'center', justifyContent: 'center' },
  plain: { paddingHorizontal: isNarrow ? 7 : 12 },
  plainTitle: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor, includeFontPadding: false },
  framed: { height: 36, minWidth: 76, marginRight: 15, paddingHorizontal: 15, borderWidth: 1, borderRadius: 4 },
  filled: { minWidth: isNarrow ? 84 : 110, paddingHorizontal: isNarrow ? 10 : 20 },
  strong: { fontSize: 16, lineHeight: 22, fontWeight: '700', includeFontPadding: false },
  onTheme: { color: 'white' },
});
