import { StyleSheet, Text, type StyleProp, type TextProps, type TextStyle } from 'react-native';

interface PhoneTextProps extends TextProps {
  phone?: string;
  /** Of the last four digits. */
  tailStyle?: StyleProp<TextStyle>;
}

/** A phone number with its last four digits in bold: that is what customers say. */
export function PhoneText({ phone = '', style, tailStyle, ...text }: PhoneTextProps) {
  return (
    <Text numberOfLines={1} {...text} style={[styles.phone, style]}>
      {phone.slice(0, -4)}
      <Text style={[styles.tail, tailStyle]}>{phone.slice(-4)}</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  phone: { fontVariant: ['tabular-nums'] },
  tail: { fontWeight: '700' },
});
