/*
 * Wraps a ClearableInput in a filled frame with a label or icon in front and an optional accessory
 * behind. Focus is the one thing it keeps itself, to colour the frame; the text and the other
 * input options pass through from the owner.
 */
import { useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput, type ClearableInputOptions } from '@/common/components/inputs/ClearableInput';
import { Icon } from '@/common/components/media/Icon';
import type { IconName } from '@/common/components/media/drawings';

export interface IconFieldProps extends ClearableInputOptions {
  /**
   * Gives way to a label that isn't empty.
   */
  icon?: IconName;
  /** In front, in place of the icon. */
  label?: string;
  /** A tap on the icon or the label. */
  onLeadPress?: () => void;
  /** At the field's right end. */
  accessory?: ReactNode;
  /**
   * Applied last, so a border colour given here also replaces the one that shows focus.
   */
  fieldStyle?: StyleProp<ViewStyle>;
}

/** A filled field with a drawing in front; its frame shows where the typing goes. */
export function IconField({ icon, label, onLeadPress, accessory, fieldStyle, ...inputProps }: IconFieldProps) {
  // Follows the input's own events. The frame is coloured only while the field is editable as
  // well, so turning `editable` off clears it even without a blur.
  const [isFocused, setFocused] = useState(false);
  // Read here but left in `inputProps`, so the spread below still carries them. A missing
  // `editable` counts as true.
  const { editable = true, onFocus, onBlur } = inputProps;
  return (
    <View style={[styles.field, isFocused && editable && { borderColor: ThemeColors.getThemeColor() }, fieldStyle]}>
      <Pressable style={styles.lead} accessible={false} focusable={false} onPress={onLeadPress}>
        {label ? (
          <Text style={styles.label}>{label}</Text>
        ) : (
          icon && <Icon name={icon} size={20} color={ThemeColors.contentColor} />
        )}
      </Pressable>
      <ClearableInput
        style={[styles.input, Boolean(label ?? icon) && styles.afterIcon]}
        inputStyle={[styles.text, Boolean(label) && !inputProps.value && styles.tightHint]}
        inputProps={{
          placeholderColor: ThemeColors.fontGray,
          ...inputProps,
          // Has to stand after the spread: placed before it, the owner's handler would replace
          // this one and the frame would never change. The owner's handler is called from here
          // instead.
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

/**
 * The border is there at rest too, in the background's colour, so focus changes a colour and moves
 * nothing. Two borders of 1.5 take 3 of the height of 49 and leave the 46 of the text.
 */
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
  lead: { alignSelf: 'stretch', justifyContent: 'center' },
  label: { minWidth: 60, fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  input: { flex: 1 },
  afterIcon: { marginLeft: 10 },
  tightHint: { fontSize: 14 }, // fits between a label and an accessory
  text: { height: 46, fontSize: 16 },
});
