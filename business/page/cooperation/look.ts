import { StyleSheet } from 'react-native';
import { ThemeColors } from '@/common/base/theme';

/** Texts and layouts that the rows and cards of these pages share. */
export const look = StyleSheet.create({
  name: { flexShrink: 1, fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  label: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor, fontVariant: ['tabular-nums'] },
  value: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor, fontVariant: ['tabular-nums'] },
  note: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor, fontVariant: ['tabular-nums'] },
  accent: { color: ThemeColors.getThemeColor() },
  /** A price that doesn't hold yet. */
  waiting: { color: '#D95F00' },
  /** Above a group, on the page's ground. */
  caption: { paddingHorizontal: 10, paddingTop: 15, paddingBottom: 5 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  spread: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  fill: { flex: 1 },
  card: { marginTop: 10, backgroundColor: 'white' },
  padded: { padding: 10, gap: 5 },
});
