import { useEffect, useImperativeHandle, useState, type Ref } from 'react';
import { Keyboard, TextInput, type TextInputProps } from 'react-native';
import { onPressWrapper } from '@/common/base/press';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { fieldStyle, useFieldText } from './fieldText';
import { useWaybillText } from './waybillText';

export type FieldText = Pick<TextInputProps, 'value' | 'defaultValue' | 'onChangeText'>;

export interface BaseTextInputProps extends TextInputProps {
  /** Both get the platform's field, with its `clear`, `focus` and `blur`. */
  textRef?: Ref<TextInput>;
  ref?: Ref<TextInput>;
  placeholderColor?: string;
}

/** The platform's text field with the app's defaults. It submits once per tap and loses focus with the keyboard. */
export function BaseTextInput({
  textRef,
  ref,
  style,
  placeholderColor = 'gray',
  onSubmitEditing,
  ...props
}: BaseTextInputProps) {
  const { field, text } = useFieldText(useWaybillText(props));
  useImperativeHandle(textRef, () => field.current as TextInput, [field]);
  useImperativeHandle(ref, () => field.current as TextInput, [field]);

  useEffect(() => {
    const closing = Keyboard.addListener('keyboardDidHide', () => {
      if (field.current?.isFocused()) field.current.blur();
    });
    return () => closing.remove();
  }, [field]);

  const [submitOnce] = useState(() => onPressWrapper((submit: () => void) => submit()));
  const themeColor = ThemeColors.getThemeColor();
  return (
    <TextInput
      underlineColorAndroid="transparent"
      clearButtonMode="while-editing"
      inputAccessoryViewButtonLabel="完成" // over iOS's number pads, which have no key to close them
      placeholderTextColor={placeholderColor}
      selectionColor={themeColor}
      {...props}
      {...text}
      ref={field}
      style={[styles.field, fieldStyle(themeColor), style]}
      onSubmitEditing={event => submitOnce(() => onSubmitEditing?.(event))}
    />
  );
}

const styles = PlatformStyleSheet.create({
  field: { color: ThemeColors.fontContentColor, padding: 0, includeFontPadding: false },
});
