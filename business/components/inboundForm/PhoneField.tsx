/*
 * Lays a formatted copy of the number over a text input that holds the same number. At rest the
 * input's own text is transparent and the copy is seen; on focus the copy goes and the input shows
 * its text in `color`. The phone itself is the owner's, changed through `onChangeText`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { PhoneText } from '@/common/components/rows/PhoneText';

interface PhoneFieldProps {
  phone: string;
  color?: string;
  placeholder?: string;
  onChangeText: (text: string) => void;
  onBlur: () => void;
}

/** The recipient's phone in large digits. At rest its last four are bold, which a field being typed into can't show. */
export function PhoneField({
  phone,
  color = ThemeColors.titleColor,
  placeholder = '请输入手机号或后四位',
  onChangeText,
  onBlur,
}: PhoneFieldProps) {
  const [isFocused, setFocused] = useState(false);
  // An empty field keeps its real colour and gets no copy, which leaves the placeholder to be
  // seen.
  const showsText = phone !== '' && !isFocused;
  return (
    <View style={styles.holder}>
      <BaseTextInput
        style={[styles.phone, phone === '' && styles.placeholder, { color: showsText ? 'transparent' : color }]}
        value={phone}
        placeholder={placeholder}
        placeholderTextColor={ThemeColors.fontGray}
        keyboardType="numeric"
        maxLength={11}
        clearButtonMode="never"
        onChangeText={onChangeText}
        onFocus={() => setFocused(true)}
        onBlur={() => {
          // The copy is brought back whatever the owner then does in its own handler.
          setFocused(false);
          onBlur();
        }}
      />
      {showsText && (
        <View style={styles.text}>
          <PhoneText phone={phone} style={[styles.phone, { color }]} />
        </View>
      )}
    </View>
  );
}

/**
 * Input and copy share the `phone` style, so that the digits stay in place when one replaces the
 * other. The copy ignores touches, which lets a tap reach the input below and focus it.
 */
const styles = StyleSheet.create({
  holder: { flex: 1, height: 48, justifyContent: 'center' },
  phone: { height: 48, fontSize: 22, lineHeight: 48, fontVariant: ['tabular-nums'] },
  placeholder: { fontSize: 16 },
  text: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
