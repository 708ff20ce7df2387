import type { ReactNode } from 'react';
import { Keyboard, Text, TouchableOpacity, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { disabledColor, PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { withWhenRender } from '../page/withWhenRender';

export interface ThemeButtonProps {
  title?: string;
  enabled?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Must give the title its colour: white on the filled button, the theme colour where `style` makes the ground white. */
  titleStyle?: StyleProp<TextStyle>;
  enabledColor?: string;
  /** Before the title. */
  source?: ReactNode;
  /** After the title. */
  right?: ReactNode;
  onPress?: () => void;
}

function FilledButton({
  title,
  enabled = true,
  style,
  titleStyle,
  enabledColor,
  source,
  right,
  onPress,
}: ThemeButtonProps) {
  const themeColor = ThemeColors.getThemeColor();
  const ground = { backgroundColor: enabledColor ?? themeColor, borderColor: themeColor };
  const press = () => {
    Keyboard.dismiss();
    onPress?.();
  };
  return (
    <TouchableOpacity
      style={[styles.button, ground, style, !enabled && styles.disabled]}
      activeOpacity={0.7}
      disabled={!enabled}
      onPress={press}
      accessibilityRole="button"
    >
      {source}
      <Text
        style={[
          styles.title,
          source != null && styles.afterSource,
          { color: themeColor },
          titleStyle,
          !enabled && styles.disabledTitle,
        ]}
      >
        {title}
      </Text>
      {right}
    </TouchableOpacity>
  );
}

/** The filled button in the theme colour that confirms something. */
export const ThemeButton = withWhenRender(FilledButton);

export interface TextButtonProps {
  title?: string;
  /** Chooses only the press feedback: a caller that must refuse a tap checks its own condition. */
  enabled?: boolean;
  /** Callers still pass it; the button has one colour. */
  normalColor?: string;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  onPress?: () => void;
}

/** The plain blue button of the batch bars. */
export function TextButton({ title, enabled = true, style, titleStyle, onPress }: TextButtonProps) {
  return (
    <TouchableOpacity
      style={[styles.textButton, style]}
      activeOpacity={enabled ? 0.9 : 1}
      onPress={onPress}
      accessibilityRole="button"
    >
      <Text style={[styles.textButtonTitle, titleStyle]}>{title}</Text>
    </TouchableOpacity>
  );
}

const styles = PlatformStyleSheet.create({
  button: {
    flexDirection: 'row',
    height: 42,
    borderWidth: 0.5,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '700', includeFontPadding: false },
  afterSource: { marginLeft: 5 },
  disabled: { backgroundColor: disabledColor, borderWidth: 0 },
  disabledTitle: { color: '#edf4f2' },
  textButton: {
    height: 44,
    backgroundColor: '#0074e1',
    borderWidth: 1,
    borderColor: '#ffffff',
    borderRadius: 5,
    alignItems: 'center',
    justifyContent: 'center',
  },
  textButtonTitle: { fontSize: 17, color: 'white', textAlign: 'center' },
});
