import { StyleSheet } from 'react-native';
import { ThemeColors } from '@/common/base/theme';

/** What the pages of the fund account have in common. */
export const fundStyles = StyleSheet.create({
  block: { marginTop: 10, padding: 15, gap: 10, backgroundColor: 'white' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  grow: { flex: 1, minWidth: 0 },
  text: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  caption: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  amount: {
    fontSize: 32,
    lineHeight: 44,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
  },
  button: { marginTop: 30, marginHorizontal: 15 },
  buttonTitle: { color: 'white' },
});
