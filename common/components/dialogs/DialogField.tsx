/*
 * Lays out a text input in a row between two optional pieces of text; an empty string is left out
 * like a missing one. The remaining props are spread after the default `style`, so a `style` from
 * the caller replaces the field's look instead of adding to it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput, type BaseTextInputProps } from '../inputs/BaseTextInput';

/** The input of an `AlertDialog`, with the fixed words that stand before and after it. */
export const DialogField = ({ before, after, ...input }: BaseTextInputProps & { before?: string; after?: string }) => (
  <View style={styles.line}>
    {!!before && <Text style={styles.words}>{before}</Text>}
    <BaseTextInput style={styles.field} {...input} />
    {!!after && <Text style={styles.words}>{after}</Text>}
  </View>
);

/**
 * With `flex: 1` the field takes the width the words leave, and `minWidth: 0` lets it shrink when
 * they are long.
 */
const styles = StyleSheet.create({
  line: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center', gap: 5 },
  words: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  field: {
    flex: 1,
    minWidth: 0,
    height: 44,
    paddingHorizontal: 10,
    borderRadius: 4,
    fontSize: 16,
    backgroundColor: ThemeColors.inputBgColor,
  },
});
