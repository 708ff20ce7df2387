/*
 * Text inputs that the parcel forms share: the waybill number, the recipient's name and the number
 * of a pick-up code. They hold no state: values come in as props and edits go out through the
 * caller's handlers. The `typed` style gives them a common height and colour, and each field's own
 * style builds on it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput, type BaseTextInputProps } from '@/common/components/inputs/BaseTextInput';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { waybillKeyboard } from '@/common/components/inputs/numberInput';

interface WaybillFieldProps extends Pick<BaseTextInputProps, 'onChangeText' | 'onBlur' | 'placeholder'> {
  mailNo: string;
  isClearable?: boolean;
}

/**
 * The caller's `events` are spread first, so the settings after them win.
 */
export function WaybillField({ mailNo, isClearable, placeholder = '运单号', ...events }: WaybillFieldProps) {
  return (
    <ClearableInput
      style={styles.wide}
      inputStyle={styles.waybill}
      inputProps={{
        ...events,
        value: mailNo,
        placeholder,
        placeholderTextColor: ThemeColors.fontGray,
        keyboardType: waybillKeyboard(),
        clearButtonMode: isClearable ? 'while-editing' : 'never',
      }}
    />
  );
}

interface NameFieldProps {
  name: string;
  onChangeText: (text: string) => void;
  /** Marks that stand right behind the name. */
  children?: ReactNode;
}

/**
 * A typed name gets a width by its length, so that `children` stand right behind it: three
 * characters give 8 + 3 * 17 = 59, and one gives 25, which the style's minimum lifts to 50. The
 * empty view after them then takes the rest of the line. While the name is empty the input itself
 * fills the line, to leave room for its placeholder.
 */
export function NameField({ name, onChangeText, children }: NameFieldProps) {
  return (
    <>
      <BaseTextInput
        style={[styles.name, name === '' ? styles.wide : { width: 8 + name.length * 17 }]}
        value={name}
        placeholder="姓名（选填）"
        placeholderTextColor={ThemeColors.fontGray}
        clearButtonMode="never"
        onChangeText={onChangeText}
      />
      {children}
      <View style={[styles.gap, name !== '' && styles.wide]} />
    </>
  );
}

/** The number of a pick-up code, in large digits. */
export function NumberField({ style, ...field }: BaseTextInputProps) {
  // `field` is spread last, so a caller may replace the keyboard or the label; `style` is taken
  // out first, or it would replace the whole style list. An empty value switches to the smaller
  // type, which suits the placeholder.
  return (
    <BaseTextInput
      style={[styles.number, !field.value && styles.noNumber, style]}
      placeholderTextColor={ThemeColors.fontGray}
      keyboardType="numeric"
      clearButtonMode="never"
      accessibilityLabel="包裹编号"
      {...field}
    />
  );
}

const typed = { height: 48, minWidth: 0, color: ThemeColors.titleColor };

const styles = StyleSheet.create({
  wide: { flex: 1 },
  waybill: { ...typed, paddingLeft: 0, fontSize: 16, fontVariant: ['tabular-nums'] },
  name: { ...typed, minWidth: 50, flexShrink: 1, marginRight: 4, fontSize: 16 },
  gap: { minWidth: 14 },
  number: { ...typed, minWidth: 54, flex: 1, fontSize: 22, fontWeight: '700', fontVariant: ['tabular-nums'] },
  noNumber: { fontSize: 16, fontWeight: '400' },
});
