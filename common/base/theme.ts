import { StyleSheet, type ImageStyle, type TextStyle, type ViewStyle } from 'react-native';
import { isIos } from '@/native/platform';
import { settings } from '@/settings';

/** The edition's accent colour, and the colours that all editions share. Callers choose a colour by its role. */
export const ThemeColors = {
  getThemeColor: () => (settings.appType === 'sendQuorvel' ? '#3093F3' : '#FF5E24'),
  /** Typed text and values. */
  fontContentColor: '#333333',
  titleColor: '#333333',
  fontBlack: '#333333',
  contentColor: '#666666',
  /** Only for what may be missed. */
  fontGray: '#999999',
  darkAssistColor: '#989898',
  lightAssistColor: '#b5b5b5',
  lineColor: '#e6e6e6',
  defaultBackgroundColor: '#f2f2f2',
  inputBgColor: '#f2f2f2',
  btnGreenColor: 'green',
} as const;

/** Text, tint behind it, and mark of the four states. A state always has a word and a shape too. */
export const StateColors = {
  success: { text: '#0A7A1A', tint: '#E8F7E9' },
  warning: { text: '#8A5200', tint: '#FFF4DC' },
  failure: { text: '#C81E1E', tint: '#FDECEC' },
  information: { text: '#0062CC', tint: '#E6F2FF' },
} as const;

/** Ground of a filled button that isn't ready, and of the counts in badges. */
export const disabledColor = '#D2D2D2';
export const badgeColor = '#E02B20';

/** The edition's display name. */
export function appNameTitle() {
  return settings.appType === 'tvkf' ? displayNames.main : displayNames.other;
}

export const displayNames = { main: 'Tovik快收', other: 'Morva驿站' };

type AnyStyle = ViewStyle | TextStyle | ImageStyle;
type PlatformStyle = AnyStyle & { ios?: AnyStyle; android?: AnyStyle };
type PlatformStyles<T> = { [Name in keyof T]: PlatformStyle };
type Resolved<T> = { [Name in keyof T]: Omit<T[Name], 'ios' | 'android'> };

function resolveStyle({ ios, android, ...style }: PlatformStyle) {
  return { ...style, ...(isIos() ? ios : android) };
}

/** React Native's style sheet, whose styles may carry fields for one platform only in `ios` and `android`. */
export const PlatformStyleSheet = {
  ...StyleSheet,
  create<T extends PlatformStyles<T>>(styles: T & PlatformStyles<T>) {
    const resolved = Object.entries<PlatformStyle>(styles).map(([name, style]) => [name, resolveStyle(style)]);
    return StyleSheet.create(Object.fromEntries(resolved)) as Resolved<T>;
  },
};
