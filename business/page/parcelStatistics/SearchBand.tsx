/*
 * Draws a coloured band with the range of days on the left, a text field in the middle and a
 * microphone on the right. The range and the text belong to the caller: a tap on the days calls
 * `openCalendar`, and the field reports through the props in `field`. The only thing held here is
 * a reference to the input.
 */
import { useRef } from 'react';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput, type BaseTextInputProps } from '@/common/components/inputs/BaseTextInput';
import { Icon } from '@/common/components/media/Icon';
import type { DateRange } from '@/common/components/pickers/Days';
import { IconButton } from '@/common/components/inputs/IconButton';

interface SearchBandProps {
  /** Days as "YYYYMMDD". */
  range: DateRange;
  openCalendar: () => void;
  /**
   * Spread last onto the input, so it can override the placeholder, the return key and the other
   * settings made here.
   */
  field: BaseTextInputProps;
}

/** The range and the search text of the statistics list. The microphone leads to the keyboard, which has its own. */
export function SearchBand({ range, openCalendar, field }: SearchBandProps) {
  // Lets the microphone button put the focus into the field, which brings up the keyboard.
  const input = useRef<TextInput>(null);
  // The year is cut off to save room: a range from "20240315" to "20240402" reads "起0315" above
  // "止0402".
  return (
    <View style={[styles.band, { backgroundColor: ThemeColors.getThemeColor() }]}>
      <View style={styles.box}>
        <TouchableOpacity style={styles.range} onPress={openCalendar} accessibilityRole="button">
          <Text style={styles.days}>{`起${range.startDate.slice(4)}\n止${range.endDate.slice(4)}`}</Text>
          <Icon name="down" size={12} color={ThemeColors.contentColor} />
          <Icon name="search" size={18} color={ThemeColors.fontGray} />
        </TouchableOpacity>
        <BaseTextInput
          ref={input}
          style={styles.field}
          placeholder="请输入包裹编号/运单号/手机号"
          returnKeyType="search"
          autoCapitalize="characters"
          {...field}
        />
        <IconButton
          name="mic"
          label="语音输入"
          color={ThemeColors.contentColor}
          onPress={() => input.current?.focus()}
        />
      </View>
    </View>
  );
}

/**
 * The range and the field are as high as the box, 44, so a tap anywhere in its height reaches
 * them. The field takes the width that the range and the microphone leave.
 */
const styles = StyleSheet.create({
  band: { padding: 10 },
  box: { height: 44, flexDirection: 'row', alignItems: 'center', borderRadius: 4, backgroundColor: 'white' },
  range: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 8 },
  days: { fontSize: 12, lineHeight: 17, color: ThemeColors.titleColor, fontVariant: ['tabular-nums'] },
  field: { flex: 1, minWidth: 0, height: 44, fontSize: 13 },
});
