/*
 * Shared colours and text and layout styles, which the send pages combine in style arrays, where a
 * later entry wins. The theme colour in `look.themed` is read once, when the module loads, unlike
 * in `ActionButton`, which asks for it at each render.
 */
import { StyleSheet } from 'react-native';
import { ThemeColors } from '@/common/base/theme';

/**
 * Kept apart from `look.amount` for places that need the bare colour.
 */
export const amountColor = '#FF4400';
/** The same in every edition. */
export const warningOrange = '#FF5E24';
export const sheetDim = 'rgba(49,49,49,0.8)';

/** What the send pages' layouts have in common. */
export const look = StyleSheet.create({
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  block: { marginTop: 10, padding: 15, gap: 6, backgroundColor: 'white' },
  rows: { marginTop: 10, paddingHorizontal: 15, backgroundColor: 'white' },
  strong: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  label: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  value: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  small: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  centred: { textAlign: 'center' },
  atRight: { textAlign: 'right' },
  shrinks: { flexShrink: 1 },
  amount: { color: amountColor },
  themed: { color: ThemeColors.getThemeColor() },
});
