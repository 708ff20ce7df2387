import { StyleSheet, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';

export const payPasswordLength = 6;

interface Props {
  value: string;
  onChangeText: (text: string) => void;
  /** The keyboard's "done" key. */
  onDone?: () => void;
  /** False for a password that exists already, and may hold other characters. */
  isDigitsOnly?: boolean;
}

/** Six boxes under an invisible input. */
export function PayPasswordPad({ value, onChangeText, onDone, isDigitsOnly = true }: Props) {
  return (
    <View style={styles.pad}>
      {Array.from({ length: payPasswordLength }, (_, place) => (
        <View key={place} style={[styles.box, place === value.length && { borderColor: ThemeColors.getThemeColor() }]}>
          {place < value.length && <View style={styles.point} />}
        </View>
      ))}
      <BaseTextInput
        accessibilityLabel="支付密码"
        style={styles.input}
        autoFocus
        caretHidden
        secureTextEntry
        contextMenuHidden
        autoComplete="off"
        clearButtonMode="never"
        returnKeyType="done"
        keyboardType={isDigitsOnly ? 'number-pad' : 'default'}
        maxLength={payPasswordLength}
        value={value}
        onChangeText={text => onChangeText(isDigitsOnly ? text.replace(/\D/g, '') : text)}
        onSubmitEditing={onDone}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pad: { flexDirection: 'row', alignSelf: 'stretch', gap: 5 },
  box: {
    flex: 1,
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 4,
    borderColor: ThemeColors.inputBgColor,
    backgroundColor: ThemeColors.inputBgColor,
  },
  point: { width: 10, height: 10, borderRadius: 5, backgroundColor: ThemeColors.titleColor },
  // Some Android keyboards ignore a transparent colour, and iOS gives no touches to a wholly transparent view.
  input: { ...StyleSheet.absoluteFill, color: 'transparent', opacity: 0.02 },
});
