/*
 * Lays out one row that can be pressed: an element at the left, the title, the content, a further
 * element and something at the right end, with a line at the bottom. `showTipText` decides the
 * height: without a tip the row is fixed at 49, with one the main part is at least 49 high and a
 * `TipLine` follows under it. Pages get `Cell` as `ListCell`, wrapped by `withWhenRender`.
 */
import type { ReactNode } from 'react';
import { Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { Icon } from '../media/Icon';
import { HorizontalLine } from './lines';
import { TouchRow } from './TouchRow';
import { withWhenRender } from '../page/withWhenRender';

const tipColors = { error: '#FF6000', normal: '#919191', warning: 'yellow', success: 'blue' };

interface TipLineProps {
  tipMsg?: string;
  type?: keyof typeof tipColors;
  style?: StyleProp<TextStyle>;
}

export function TipLine({ tipMsg, type = 'normal', style }: TipLineProps) {
  // `style` comes last, so a colour in it wins over that of `type`.
  return <Text style={[styles.tip, { color: tipColors[type] }, style]}>{tipMsg}</Text>;
}

export interface ListCellProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  leftEl?: ReactNode;
  /** After the title; 0 and the empty text count. */
  content?: string | number | null;
  contentStyle?: StyleProp<TextStyle>;
  contentEl?: ReactNode;
  /** A chevron unless given. */
  rightEl?: ReactNode;
  /**
   * Hides a given `rightEl` as well as the chevron.
   */
  hiddenRightEl?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
  hiddenLine?: boolean;
  lineLeftMargin?: number;
  lineRightMargin?: number;
  /** Shows `tipText` under the row, which grows with it. */
  showTipText?: boolean;
  /**
   * Has no effect without `showTipText`; neither has `hasError`, which only colours the tip.
   */
  tipText?: string;
  hasError?: boolean;
  style?: StyleProp<ViewStyle>;
  mainViewStyle?: StyleProp<ViewStyle>;
}

/**
 * Created once and shared by the rows, which is possible because React elements don't change.
 */
const chevron = <Icon suite="Ionicons" name="chevron-forward" size={20} color="#404040" />;

/**
 * The default chevron replaces only an undefined `rightEl`; null leaves the right end empty.
 */
function Cell({
  title,
  titleStyle,
  leftEl,
  content,
  contentStyle,
  contentEl,
  rightEl = chevron,
  hiddenRightEl = false,
  onPress,
  onLongPress,
  hiddenLine = false,
  lineLeftMargin = 10,
  lineRightMargin = 10,
  showTipText = false,
  tipText = '',
  hasError = false,
  style,
  mainViewStyle,
}: ListCellProps) {
  // The page's `style` and `mainViewStyle` follow the row's own styles, so they can override the
  // height of 49.
  return (
    <TouchRow
      style={[styles.cell, !showTipText && styles.fixedHeight, style]}
      onPress={onPress}
      onLongPress={onLongPress}
    >
      <View style={[styles.main, showTipText && styles.aboveTip, mainViewStyle]}>
        {leftEl}
        <Text style={[styles.title, titleStyle]}>{title}</Text>
        {content != null && <Text style={[styles.content, contentStyle]}>{content}</Text>}
        {contentEl}
        {!hiddenRightEl && rightEl}
      </View>
      {!hiddenLine && <HorizontalLine bottom={0} left={lineLeftMargin} right={lineRightMargin} />}
      {showTipText && <TipLine style={styles.tipAtEnd} tipMsg={tipText} type={hasError ? 'error' : 'normal'} />}
    </TouchRow>
  );
}

/** The row of menus and detail pages. */
export const ListCell = withWhenRender(Cell);

/**
 * The content takes the width that is left and so pushes what follows it to the right end. Without
 * content, `space-between` keeps the title and the right element apart.
 */
const styles = PlatformStyleSheet.create({
  cell: { backgroundColor: 'white' },
  fixedHeight: { height: 49 },
  aboveTip: { minHeight: 49 },
  main: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 10 },
  title: { flexShrink: 1, fontSize: 14, color: ThemeColors.contentColor },
  content: { flex: 1, fontSize: 15, color: ThemeColors.contentColor, paddingHorizontal: 5 },
  tip: { fontSize: 13, padding: 5 },
  tipAtEnd: { alignSelf: 'flex-end', marginRight: 5 },
});
