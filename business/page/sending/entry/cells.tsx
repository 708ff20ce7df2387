/*
 * Provides the row and the text input from which order forms are built. The row lays out title,
 * content, chevron and dividing line; the input goes inside it as a child and takes the width that
 * is left.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, type StyleProp, type ViewStyle } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput, type ClearableInputOptions } from '@/common/components/inputs/ClearableInput';
import { Icon } from '@/common/components/media/Icon';
import { HorizontalLine } from '@/common/components/rows/lines';
import { TouchRow } from '@/common/components/rows/TouchRow';
import { look } from '../parts/look';

/**
 * A minimum, not a fixed height: a row grows with a multiline input.
 */
export const cellHeight = 52;
/** How many characters they hold on a narrow phone. */
const twoLines = 32;

interface RowProps {
  title?: string;
  /** Adds a chevron. */
  onPress?: () => void;
  /**
   * Leaves out the line at the bottom.
   */
  isLast?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A row of the order forms. */
export const CreateExpressOrderInfoRowView = ({ title, onPress, isLast, style, children }: RowProps) => (
  <TouchRow style={[styles.row, style]} onPress={onPress}>
    {!!title && <Text style={look.label}>{title}</Text>}
    {children}
    {onPress && <Icon name="forward" size={18} color={ThemeColors.fontGray} />}
    {!isLast && <HorizontalLine bottom={0} left={14} right={0} />}
  </TouchRow>
);

/**
 * `isAtRight` is taken out so that it isn't handed on with the input's own options. A multiline
 * value of 32 characters keeps the height of two lines, and one of 33 gets that of three. The
 * length is only an estimate of the wrapping.
 */
export const RenderOrderInfoInput = ({ isAtRight, ...inputProps }: ClearableInputOptions & { isAtRight?: boolean }) => (
  <ClearableInput
    style={styles.field}
    inputStyle={[
      styles.text,
      isAtRight && look.atRight,
      inputProps.multiline && [styles.lines, (inputProps.value?.length ?? 0) > twoLines && styles.threeLines],
    ]}
    inputProps={{ placeholderColor: ThemeColors.fontGray, ...inputProps }}
  />
);

/**
 * The multiline heights follow from the padding and line height: 2 × 12 + 2 × 20 = 64, and a third
 * line makes 84. Change them together.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: cellHeight,
    paddingHorizontal: 14,
    backgroundColor: 'white',
  },
  field: { flex: 1, minHeight: 44 },
  text: { fontSize: 15 },
  lines: { minHeight: 64, paddingVertical: 12, lineHeight: 20, textAlignVertical: 'top' },
  threeLines: { minHeight: 84 },
});
