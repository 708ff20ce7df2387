/*
 * Names a waybill's type through `getType` and colors the tag by what the type asks of the staff.
 */
import { StyleSheet, Text } from 'react-native';
import { StateColors } from '@/common/base/theme';
import { getType, interceptType } from '@/business/domain/parcel/waybillTags';

/**
 * The keys are Chinese labels, so they get short names for the comparisons below.
 */
const { 到付件: collect, 代收货款: cash, 拦截件: stopped } = interceptType;

/** The tag of a special waybill: red stops the hand-out, amber means money, blue care. */
export function WaybillTag({ type }: { type?: number }) {
  // A type without a name gets no tag at all, so the row keeps no empty place for it.
  const name = getType(type);
  if (!name) return null;
  // An intercepted parcel also gets a pair here, but the style below uses `stop` instead.
  const { text, tint } = type === collect || type === cash ? StateColors.warning : StateColors.information;
  return (
    <Text style={[styles.tag, type === stopped ? styles.stop : { color: text, backgroundColor: tint }]}>{name}</Text>
  );
}

const styles = StyleSheet.create({
  tag: {
    flexShrink: 0,
    height: 16,
    paddingHorizontal: 4,
    borderRadius: 2,
    overflow: 'hidden',
    fontSize: 11,
    lineHeight: 16,
    fontWeight: '700',
    includeFontPadding: false,
  },
  stop: { color: 'white', backgroundColor: '#E02B20' },
});
