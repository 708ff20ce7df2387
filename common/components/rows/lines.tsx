import { View, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';
import { getScreenWidth } from '@/common/base/screen';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';

const screenWidth = getScreenWidth();

/** The grey band between groups of rows. */
export function Spacer({ spacerStyle }: { spacerStyle?: StyleProp<ViewStyle> }) {
  return <View style={[styles.spacer, spacerStyle]} />;
}

interface HorizontalLineProps {
  style?: StyleProp<ViewStyle>;
  top?: number;
  bottom?: number;
  left?: number;
  right?: number;
}

/** With three or four offsets the line is placed there; with fewer it stays in the flow. */
export function HorizontalLine({ style, top, bottom, left, right }: HorizontalLineProps) {
  const isPlaced = [top, bottom, left, right].filter(offset => offset != null).length >= 3;
  return <View style={[styles.horizontal, isPlaced && { position: 'absolute', top, bottom, left, right }, style]} />;
}

export function VerticalLine({ height, style }: { height?: DimensionValue; style?: StyleProp<ViewStyle> }) {
  return <View style={[styles.vertical, { height }, style]} />;
}

/** A given `style` is the whole style of the line. */
export function Divider({ height = 0.5, style }: { height?: number; style?: StyleProp<ViewStyle> }) {
  return <View style={style ?? { height, backgroundColor: ThemeColors.lineColor }} />;
}

const styles = PlatformStyleSheet.create({
  spacer: { height: 10, width: screenWidth, backgroundColor: ThemeColors.defaultBackgroundColor },
  horizontal: { height: 0.6, backgroundColor: ThemeColors.lineColor },
  vertical: { width: 0.5, backgroundColor: ThemeColors.lineColor },
});
