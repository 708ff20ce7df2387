/*
 * Wraps the app's text field in a row and draws a clear button that looks and works alike
 * everywhere, with the platform's own one switched off. Typing and clearing both go through
 * `change`, which may refuse an amount, records the text and then tells the owner. That recorded
 * text and the focus decide whether the button shows.
 */
import { useRef, useState, type Ref } from 'react';
import {
  Keyboard,
  TouchableOpacity,
  View,
  type StyleProp,
  type TextInput,
  type TextInputProps,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { checkInputLimit2Decimals } from '@/app/format/validators';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { BaseTextInput, type BaseTextInputProps } from './BaseTextInput';
import { keepsFocus } from './fieldText';
import { Icon } from '../media/Icon';

/**
 * `ref`, `textRef` and `style` are left out because the row sets them from its own props.
 */
export interface ClearableInputOptions extends Omit<BaseTextInputProps, 'ref' | 'textRef' | 'style'> {
  /** Takes nothing but digits with at most two decimals. */
  isMoney?: boolean;
  /**
   * Runs after the clear button only, not when `clearTextOnFocus` empties the field.
   */
  cleanTextInputCallBack?: () => void;
}

export interface ClearableInputProps {
  /** Style of the row around field and clear button. */
  style?: StyleProp<ViewStyle>;
  /**
   * A `height` in here keeps a single-line field from stretching to the row's height.
   */
  inputStyle?: StyleProp<TextStyle>;
  textRef?: Ref<TextInput>;
  inputProps?: ClearableInputOptions;
}

/**
 * 'always' shows the button even on an empty field; 'never' or no mode at all hides it.
 */
function showsClearButton(mode: TextInputProps['clearButtonMode'], isFocused: boolean, text: string) {
  if (mode === 'always') return true;
  return text !== '' && ((mode === 'while-editing' && isFocused) || (mode === 'unless-editing' && !isFocused));
}

/**
 * In a browser `keepsFocus` stops the mouse press from blurring the field. A blur would take a
 * 'while-editing' button away before its click arrived.
 */
export function RenderCleanBtn({ onPress }: { onPress: () => void }) {
  return (
    <TouchableOpacity
      {...keepsFocus}
      style={styles.clear}
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel="清除"
    >
      <Icon suite="Ionicons" name="ios-close-circle" size={20} color={ThemeColors.lightAssistColor} />
    </TouchableOpacity>
  );
}

/** What the field holds as far as we know: the owner's `value`, else what was typed since `defaultValue` last changed. */
function useKnownText({ value, defaultValue = '' }: Pick<TextInputProps, 'value' | 'defaultValue'>) {
  const [typed, setTyped] = useState({ text: defaultValue, defaultValue });
  // Setting state while rendering makes React render again at once, and the condition is then
  // false. With '12' as default and '125' typed, a new default '20' gives '20', while '12' passed
  // again keeps '125'.
  if (typed.defaultValue !== defaultValue) setTyped({ text: defaultValue, defaultValue });
  const setText = (text: string) => setTyped({ text, defaultValue });
  // An owner's '' is a value and wins; only null or undefined falls back to the typed text.
  return [value ?? typed.text, setText] as const;
}

/** A text field with the app's own clear button. */
export function ClearableInput({ style, inputStyle, textRef, inputProps = {} }: ClearableInputProps) {
  const {
    clearButtonMode,
    isMoney = false,
    cleanTextInputCallBack,
    onFocus,
    onBlur,
    onSubmitEditing,
    onChangeText,
    ...fieldProps
  } = inputProps;
  const field = useRef<TextInput>(null);
  const [focusStatus, setFocusStatus] = useState(false);
  const [text, setText] = useKnownText(inputProps);
  const fillsRow = !inputProps.multiline && PlatformStyleSheet.flatten(inputStyle)?.height === undefined;

  const change = (next: string) => {
    // An empty text skips the check, so an amount can be cleared. A refused text is neither
    // recorded nor reported.
    if (isMoney && next && !checkInputLimit2Decimals(next)) return;
    setText(next);
    onChangeText?.(next);
  };
  const clear = () => {
    // Emptying the platform's field is needed where no `value` controls it; `change` then updates
    // the recorded text and the owner.
    field.current?.clear();
    change('');
  };

  return (
    <View style={[styles.row, style]}>
      <BaseTextInput
        returnKeyType="done"
        {...fieldProps}
        {...(isMoney && { value: text })} // takes a refused amount back
        clearTextOnFocus={false}
        clearButtonMode="never"
        ref={field}
        textRef={textRef}
        style={[styles.field, fillsRow && styles.tall, inputStyle]}
        onChangeText={change}
        onFocus={event => {
          // The platform's own clearing is off, so it is done here, where the owner hears of it
          // through `onChangeText('')`.
          if (inputProps.clearTextOnFocus && text) clear();
          onFocus?.(event);
          setFocusStatus(true);
        }}
        onBlur={event => {
          onBlur?.(event);
          setFocusStatus(false);
        }}
        onSubmitEditing={event => {
          Keyboard.dismiss();
          onSubmitEditing?.(event);
          setFocusStatus(false);
        }}
      />
      {showsClearButton(clearButtonMode, focusStatus, text) && (
        <RenderCleanBtn
          onPress={() => {
            // The owner gets `onChangeText('')` first, then the callback.
            clear();
            cleanTextInputCallBack?.();
          }}
        />
      )}
    </View>
  );
}

const styles = PlatformStyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  field: { flex: 1, minWidth: 0, fontSize: 14 },
  tall: { alignSelf: 'stretch' }, // a thumb hits the row, not one line of text
  clear: { width: 40, height: 40, paddingHorizontal: 10, justifyContent: 'center' },
});
