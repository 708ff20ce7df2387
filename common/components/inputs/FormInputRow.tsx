/*
 * Lays out one form row: icon, label, then either a value as text or an editable field, then an
 * accessory and a bottom line. The choice between value and field depends only on `onPress` and
 * `pressValue`; once either is given, `inputProps` goes unused. The component keeps no state, so
 * what is typed lives in the field or with the owner.
 */
import type { ReactNode } from 'react';
import { Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { ClearableInput, type ClearableInputOptions } from './ClearableInput';
import { Icon } from '../media/Icon';
import { TouchRow } from '../rows/TouchRow';

export interface FormInputRowProps {
  /**
   * False leaves out the whole row, its line included.
   */
  whenRender?: boolean;
  icon?: ReactNode;
  labelTitle?: string;
  labelTitleStyle?: StyleProp<TextStyle>;
  /** With `onPress` or `pressValue` the row shows that value instead of a field. */
  onPress?: () => void;
  /**
   * Null and undefined mean no value, while 0 and '' count as one.
   */
  pressValue?: string | number | null;
  /**
   * Colours the value's text only; a field takes its colour from `inputTextStyle`.
   */
  contentColor?: string;
  /**
   * A `clearButtonMode` in here is overridden with 'while-editing'.
   */
  inputProps?: ClearableInputOptions;
  /** Of the value's text or of the field. */
  inputTextStyle?: StyleProp<TextStyle>;
  marginLeft?: number;
  /**
   * The word 'arrow' picks the built-in arrow; anything else is rendered as it is.
   */
  accessoryView?: ReactNode | 'arrow';
  innerBottom?: boolean;
  style?: StyleProp<ViewStyle>;
}

/**
 * One element, made when the module loads and shared by the rows that show it.
 */
const arrow = <Icon suite="Ionicons" name="ios-arrow-forward" size={20} color="#CECECE" style={{ marginRight: 10 }} />;

/** A labelled row of a form: a field, or a value that is picked elsewhere. */
export function FormInputRow({
  whenRender = true,
  icon,
  labelTitle,
  labelTitleStyle,
  onPress,
  pressValue,
  contentColor = ThemeColors.fontContentColor,
  inputProps = {},
  inputTextStyle,
  marginLeft = 0,
  accessoryView,
  innerBottom = true,
  style,
}: FormInputRowProps) {
  // Returns before anything else runs, so a hook added to this component has to go above this
  // line.
  if (!whenRender) return null;
  // With `onPress` alone the text is empty but the row can be pressed; `pressValue` 0 shows "0".
  const showsValue = onPress != null || pressValue != null;
  return (
    <TouchRow activeOpacity={0} onPress={onPress} style={[styles.container, style]}>
      <View style={styles.row}>
        {icon}
        {labelTitle ? (
          <Text numberOfLines={1} style={[styles.label, labelTitleStyle]}>
            {labelTitle}
          </Text>
        ) : null}
        {showsValue ? (
          <Text style={[styles.value, { color: contentColor, marginLeft }, inputTextStyle]}>{pressValue}</Text>
        ) : (
          <ClearableInput
            style={[styles.input, { marginLeft }]}
            inputStyle={inputTextStyle}
            inputProps={{ ...inputProps, clearButtonMode: 'while-editing' }}
          />
        )}
        {accessoryView === 'arrow' ? arrow : accessoryView}
      </View>
      {innerBottom && <View style={styles.line} />}
    </TouchRow>
  );
}

const styles = PlatformStyleSheet.create({
  container: { minHeight: 49 },
  row: { minHeight: 49, flexDirection: 'row', alignItems: 'center' },
  label: { width: 110, fontSize: 15, color: ThemeColors.titleColor },
  value: { flex: 1, fontSize: 14, lineHeight: 20, paddingVertical: 6 },
  input: { flex: 1, alignSelf: 'stretch' },
  line: { height: PlatformStyleSheet.hairlineWidth, backgroundColor: '#e5e5e5' },
});
