/*
 * Draws a text in small bold warning colours on a tint; it has no hidden state, so the caller
 * leaves it out when there is nothing to mark.
 */
import { StyleSheet, Text } from 'react-native';
import { StateColors } from '@/common/base/theme';

/** A short mark beside a row or an amount. */
export const Tag = ({ text }: { text: string }) => <Text style={styles.tag}>{text}</Text>;

const styles = StyleSheet.create({
  tag: {
    paddingHorizontal: 5,
    borderRadius: 2,
    fontSize: 11,
    lineHeight: 16,
    fontWeight: '700',
    overflow: 'hidden',
    color: StateColors.warning.text,
    backgroundColor: StateColors.warning.tint,
  },
});
