/*
 * Draws the parcels found so far in a check, for the camera page and the terminal page alike. It
 * keeps the order of the array it is given and doesn't sort, so the newest parcel is on top only
 * because the check puts it there. Each row fetches the couriers from the store itself to find its
 * badge.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { RowList } from '@/common/components/lists/RowList';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { parcelLogo } from '@/business/components/parcel/parcelLogo';
import type { CheckParcel } from '@/business/domain/types/stockCheck';

function CheckScanItem({ item }: { item: CheckParcel }) {
  // Selected in the row and not in the list, so couriers that arrive later redraw the badges,
  // while `renderItem` needs nothing but the item.
  const companies = useAppSelector(({ express }) => express.expressCompanyList);
  return (
    <View style={styles.row} testID="scanned">
      <Text style={styles.code}>{item.f_frame_code}</Text>
      <View style={styles.waybill}>
        <Text style={styles.text} numberOfLines={1} ellipsizeMode="head">
          {item.f_mail_no}
        </Text>
        <View style={styles.company}>
          <CourierBadge company={parcelLogo({ companyId: item.f_company_id }, companies)} size={16} />
          <Text style={styles.small} numberOfLines={1}>
            {item.f_company_name || '快递类型'}
          </Text>
        </View>
      </View>
      <View style={styles.recipient}>
        <PhoneText phone={item.f_recipient_mobile} style={styles.text} />
        <Text style={[styles.small, styles.name]} numberOfLines={1}>
          {item.f_recipient_name || '未命名'}
        </Text>
      </View>
    </View>
  );
}

/**
 * List keys must be strings, while the ids in the parcels may be numbers: parcel 12 gets the key
 * '12'. Being made from the id and not the position, a key stays with its parcel when a new one is
 * put on top.
 */
export const idOf = ({ f_parcel_id }: CheckParcel) => String(f_parcel_id);
/**
 * Defined once outside the component, so the list gets the same function at every render and not a
 * new one with each scan.
 */
const renderItem = ({ item }: { item: CheckParcel }) => <CheckScanItem item={item} />;

/** What has been scanned, newest first. */
export const ScanList = ({ parcelList }: { parcelList: readonly CheckParcel[] }) => (
  <RowList
    data={parcelList}
    keyExtractor={idOf}
    renderItem={renderItem}
    style={styles.list}
    contentContainerStyle={styles.content}
  />
);

/**
 * The row's height is fixed at 60, and its texts are held to it: two lines of text with a gap of 3
 * take 41 on the recipient's side. The waybill column takes the free width, and `name` stops at 90
 * so that a long recipient can't squeeze it.
 */
const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: 'white' },
  content: { paddingBottom: iosBottom },
  row: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: ThemeColors.lineColor,
  },
  code: { minWidth: 100, fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  waybill: { flex: 1, gap: 3 },
  company: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  recipient: { alignItems: 'flex-end', gap: 3 },
  text: { fontSize: 13, lineHeight: 20, color: ThemeColors.titleColor, fontVariant: ['tabular-nums'] },
  small: { flexShrink: 1, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  name: { maxWidth: 90 },
});
