/*
 * Two rows for print settings: one shows what `usePrinterRow` supplies for the printer, the other
 * edits a number of copies. Neither keeps a value of its own.
 */
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/common/components/inputs/IconButton';
import { usePrinterRow } from '@/business/components/printing/printerHooks';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { SettingRow } from '@/common/components/rows/SettingRow';

export function PrinterRow({ title }: { title: string }) {
  const row = usePrinterRow(title);
  return <SettingRow {...row} />;
}

/**
 * The value is text, so the field can be empty while someone types. Limits are up to the owner: a
 * tap on minus at '1' still reports -1.
 */
interface StepperProps {
  title: string;
  value: string;
  onStep: (step: 1 | -1) => void;
  onChangeText: (text: string) => void;
  onBlur?: () => void;
}

/**
 * `title` and `onStep` are taken out, so `field` carries just the value and its text handlers into
 * the input. The title is used twice, as the row's caption and as the input's accessibility label.
 */
export const PrintCopiesStepper = ({ title, onStep, ...field }: StepperProps) => (
  <SettingRow
    title={title}
    isLast
    right={
      <View style={styles.stepper}>
        <IconButton name="remove" color={ThemeColors.contentColor} label="减少" onPress={() => onStep(-1)} />
        <BaseTextInput
          {...field}
          style={styles.count}
          accessibilityLabel={title}
          keyboardType="number-pad"
          returnKeyType="done"
          clearButtonMode="never"
          selectTextOnFocus
        />
        <IconButton name="add" color={ThemeColors.getThemeColor()} label="增加" onPress={() => onStep(1)} />
      </View>
    }
  />
);

const styles = StyleSheet.create({
  stepper: { flexDirection: 'row', alignItems: 'center' },
  count: {
    width: 52,
    height: 34,
    borderRadius: 4,
    fontSize: 16,
    textAlign: 'center',
    backgroundColor: ThemeColors.inputBgColor,
  },
});
