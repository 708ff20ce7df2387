import { useState, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput, type ClearableInputOptions } from '@/common/components/inputs/ClearableInput';
import { Icon } from '@/common/components/media/Icon';
import type { IconName } from '@/common/components/media/drawings';

export interface IconFieldProps extends ClearableInputOptions {
  icon?: IconName;
  /** At the field's right end. */
  accessory?: ReactNode;
  fieldStyle?: StyleProp<ViewStyle>;
}

/** A filled field with a drawing in front; its frame shows where the typing goes. */
export function IconField({ icon, accessory, fieldStyle, ...inputProps }: IconFieldProps) {
  const [isFocused, setFocused] = useState(false);
  const { editable = true, onFocus, onBlur } = inputProps;
  return (
    <View style={[styles.field, isFocused && editable && { borderColor: ThemeColors.getThemeColor() }, fieldStyle]}>
      {icon && <Icon name={icon} size={20} color={ThemeColors.contentColor} />}
      <ClearableInput
        style={[styles.input, icon && styles.afterIcon]}
        inputStyle={styles.text}
        inputProps={{
          placeholderColor: ThemeColors.fontGray,
          ...inputProps,
          onFocus: event => {
            setFocused(true);
            onFocus?.(event);
          },
          onBlur: event => {
            setFocused(false);
            onBlur?.(event);
          },
        }}
      />
      {accessory}
    </View>
  );
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 49,
    marginTop: 10,
    paddingLeft: 15,
    borderWidth: 1.5,
    borderColor: ThemeColors.inputBgColor,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  input: { flex: 1 },
  afterIcon: { marginLeft: 10 },
  text: { height: 46, fontSize: 16 },
});
