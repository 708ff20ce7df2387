/*
 * Shows texts as one wheel by means of the library's `WheelPicker`, whose values here are the
 * positions in `texts`. While the wheel moves, `onValueChanging` updates `middle`, which restyles
 * the row that passes the middle. After the turn, `onValueChanged` reports through `onTurn`, and
 * the owner answers with a new `position`.
 */
import WheelPicker from '@quidone/react-native-wheel-picker';
import { useState } from 'react';
import { Text } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import type { WheelColumnProps } from './wheelColumnProps';

/** One rotating wheel of texts. */
export function WheelColumn({
  texts,
  position,
  onTurn,
  width,
  rowHeight = 44,
  rows = 5,
  textStyle,
  selectedStyle,
  lineColor = ThemeColors.lineColor,
}: WheelColumnProps) {
  // Kept apart from `position`, so that the highlight can run ahead of the owner's choice during a
  // turn.
  const [middle, setMiddle] = useState(position);
  return (
    <WheelPicker
      data={texts.map((label, value) => ({ label, value }))}
      value={position}
      onValueChanging={({ index }) => setMiddle(index)}
      onValueChanged={({ index }) => onTurn(index)}
      width={width}
      itemHeight={rowHeight}
      visibleItemCount={rows}
      enableScrollByTapOnItem
      renderItem={({ item }) => (
        <Text
          numberOfLines={1}
          style={[{ lineHeight: rowHeight, textAlign: 'center' }, textStyle, item.value === middle && selectedStyle]}
        >
          {item.label}
        </Text>
      )}
      overlayItemStyle={{
        opacity: 1,
        borderRadius: 0,
        backgroundColor: 'transparent',
        borderTopWidth: 0.5,
        borderBottomWidth: 0.5,
        borderColor: lineColor,
      }}
    />
  );
}
