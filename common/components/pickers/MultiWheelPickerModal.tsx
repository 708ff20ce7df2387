import { useState, type ReactNode } from 'react';
import { Text, TouchableOpacity, View, type StyleProp, type TextStyle } from 'react-native';
import { getScreenWidth } from '@/common/base/screen';
import { PlatformStyleSheet } from '@/common/base/theme';
import { PlainModal } from '../dialogs/PlainModal';
import { KeyboardStickyView } from '../page/KeyboardAwareScroll';
import { WheelColumn } from './WheelColumn';

interface MultiWheelPickerModalProps {
  visible?: boolean;
  /** Up to three wheels. */
  pickerData?: readonly { value: readonly string[] }[];
  /** Gets a function that puts the wheels after the first on another entry, and what was chosen on which wheel. */
  onItemSelect: (resetIndex: (position: number) => void, choice: { index: number; title: string }) => void;
  cancelPress?: () => void;
  confirmPress?: () => void;
  /** Between the two buttons. */
  topMidEl?: ReactNode;
  cancelTextStyle?: StyleProp<TextStyle>;
  confirmTextStyle?: StyleProp<TextStyle>;
}

const sheetHeight = 300;
const barHeight = 45;

/**
 * A sheet with wheels side by side. It only reports: the owner collects the choices and hides it. While somebody types
 * in its bar, that stands on the keyboard; the whole sheet wouldn't fit above it on a small terminal.
 */
export function MultiWheelPickerModal({
  visible = false,
  pickerData = [],
  onItemSelect,
  cancelPress,
  confirmPress,
  topMidEl,
  cancelTextStyle,
  confirmTextStyle,
}: MultiWheelPickerModalProps) {
  const [positions, setPositions] = useState<readonly number[]>([0, 0, 0]);

  const turn = (column: number, title: string, position: number) => {
    setPositions(current => current.with(column, position));
    // Also after a turn of the second wheel the owners ask for the wheels after it to start again.
    const resetIndex = (start: number) =>
      setPositions(current => current.map((kept, index) => (index > column ? start : kept)));
    onItemSelect(resetIndex, { index: column, title });
  };
  return (
    <PlainModal visible={visible} onBack={cancelPress} style={styles.page}>
      <KeyboardStickyView style={styles.sheet} offset={{ opened: sheetHeight - barHeight }}>
        <View style={styles.bar}>
          <TouchableOpacity style={styles.button} onPress={cancelPress} accessibilityRole="button">
            <Text style={[styles.buttonText, cancelTextStyle]}>取消</Text>
          </TouchableOpacity>
          {topMidEl}
          <TouchableOpacity style={styles.button} onPress={confirmPress} accessibilityRole="button">
            <Text style={[styles.buttonText, confirmTextStyle]}>确定</Text>
          </TouchableOpacity>
        </View>
        <View style={styles.wheels}>
          {pickerData.map(({ value }, column) => (
            <WheelColumn
              key={`${column} ${value.join()}`}
              texts={value}
              position={Math.min(positions[column] ?? 0, value.length - 1)}
              onTurn={position => turn(column, value[position] ?? '', position)}
              width={getScreenWidth() / pickerData.length}
              textStyle={styles.text}
              selectedStyle={styles.selected}
              lineColor="#999999"
            />
          ))}
        </View>
      </KeyboardStickyView>
    </PlainModal>
  );
}

const styles = PlatformStyleSheet.create({
  page: { justifyContent: 'flex-end', backgroundColor: 'rgba(0,0,0,0.5)' },
  sheet: { height: sheetHeight, backgroundColor: 'white' },
  bar: {
    height: barHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 10,
    borderBottomWidth: 1,
    borderBottomColor: '#EEEEEE',
  },
  button: { height: barHeight, minWidth: 44, justifyContent: 'center' },
  buttonText: { fontSize: 16, color: '#555555' },
  wheels: { flexDirection: 'row', marginTop: 15 },
  text: { color: '#333333', ios: { fontSize: 12 }, android: { fontSize: 15 } },
  selected: { fontSize: 15, color: 'red' },
});
