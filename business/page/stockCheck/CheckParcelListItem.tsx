/*
 * Draws one parcel as a pressable row of three lines, with a fourth for the remark when asked. It
 * holds no state of its own: the selection comes in on the item, and presses go out through one
 * callback for the row and another for the tick box. The tick box and the phone number are
 * touchables inside the row, so a press on either is handled there and doesn't also count as a
 * press on the row.
 */
import { Pressable, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { callPhone } from '@/app/device/callPhone';
import { dateFormatFunc } from '@/app/format/dates';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { Tick } from '@/business/components/parcel/ParcelListItem';
import { parcelLogo } from '@/business/components/parcel/parcelLogo';
import { RedListMark } from '@/business/components/parcel/RedListMark';
import { getParcelType } from '@/business/domain/statusNames';
import type { CheckParcel } from '@/business/domain/types/stockCheck';

interface CheckParcelListItemProps {
  /**
   * `isSelected` is laid over the parcel by whoever owns the list. Left out, it counts as not
   * selected: `Boolean()` turns it into false for `aria-checked`.
   */
  item: CheckParcel & { isSelected?: boolean };
  /**
   * Gets the same object that came in as `item`, wrapped as `itemData`, so an `isSelected` laid
   * over it travels along.
   */
  itemOnPress: (pressed: { itemData: CheckParcel }) => void;
  isShowComment?: boolean;
  expressCompanyList: readonly ExpressCompany[];
  /**
   * Without this there is no tick box at all. With it but without `itemBatchSelectPress`, the box
   * is drawn and a press on it does nothing, because the call is optional.
   */
  isCanSelect?: boolean;
  itemBatchSelectPress?: (pressed: { itemData: CheckParcel }) => void;
}

/** A parcel of a saved check. */
export function CheckParcelListItem({
  item,
  itemOnPress,
  isShowComment,
  expressCompanyList,
  isCanSelect,
  itemBatchSelectPress,
}: CheckParcelListItemProps) {
  // A missing number becomes an empty string, so the text shown and the number to call start from
  // the same value.
  const { f_recipient_mobile: num = '' } = item;
  // An empty name draws no tag. The ternary below gives null then, because an empty string left
  // among the children of a View is an error in React Native.
  const tag = getParcelType(item.type).name;
  return (
    <Pressable
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={() => itemOnPress({ itemData: item })}
      testID="parcel"
    >
      <View style={styles.line}>
        {isCanSelect && (
          <TouchableOpacity
            hitSlop={11}
            onPress={() => itemBatchSelectPress?.({ itemData: item })}
            accessibilityRole="checkbox"
            aria-checked={Boolean(item.isSelected)}
          >
            <Tick isSelected={item.isSelected} />
          </TouchableOpacity>
        )}
        <Text style={styles.code}>{item.f_frame_code}</Text>
      </View>
      <View style={styles.line}>
        <TouchableOpacity hitSlop={8} onPress={() => void callPhone({ num })} accessibilityRole="link">
          <PhoneText phone={num} style={styles.phone} />
        </TouchableOpacity>
        <Text style={styles.name} numberOfLines={1}>
          {item.f_recipient_name || '未命名'}
        </Text>
        {item.recipientType === 1 && <RedListMark />}
        <Text
          style={[styles.small, styles.end, styles.whole]}
        >{`${dateFormatFunc(item.f_arrive_timestamp, 'MM/DD HH:mm:ss')}入`}</Text>
      </View>
      <View style={styles.line}>
        <CourierBadge company={parcelLogo({ companyId: item.f_company_id }, expressCompanyList)} size={20} />
        <Text style={styles.small}>{item.f_mail_no}</Text>
        {tag ? <Text style={[styles.tag, styles.end]}>{tag}</Text> : null}
      </View>
      {isShowComment && <Text style={styles.small}>{`备注：${item.remark ?? ''}`}</Text>}
    </Pressable>
  );
}

/**
 * `end` takes up the free width with its automatic margin and so pushes the arrival time and the
 * tag to the right edge. `whole` keeps the time from shrinking, which leaves a long recipient name
 * to give way on its single line. `overflow: 'hidden'` is what makes the rounded corners clip a
 * Text's background on iOS.
 */
const styles = StyleSheet.create({
  row: { gap: 6, marginTop: 10, padding: 10, backgroundColor: 'white' },
  pressed: { backgroundColor: ThemeColors.inputBgColor },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  whole: { flexShrink: 0 },
  end: { marginLeft: 'auto' },
  code: {
    paddingHorizontal: 8,
    borderRadius: 4,
    overflow: 'hidden',
    fontSize: 20,
    lineHeight: 30,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    backgroundColor: StateColors.warning.tint,
  },
  phone: { fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  name: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  small: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor, fontVariant: ['tabular-nums'] },
  tag: {
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: 2,
    borderColor: StateColors.warning.text,
    fontSize: 11,
    lineHeight: 15,
    fontWeight: '700',
    color: StateColors.warning.text,
  },
});
