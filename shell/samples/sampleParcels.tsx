/*
 * Generates parcel records by arithmetic on the index, so the same count gives the same data on
 * each run, and draws one as a list row. Records refer to couriers by a position in `companies`,
 * the same array the row passes on for the lookup.
 */
import { StyleSheet, View } from 'react-native';
import { ParcelListItem } from '@/business/components/parcel/ParcelListItem';
import { parcelStatus } from '@/business/domain/codes';
import { getBrandLogo } from '@/business/domain/companyLogo';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { courierCodes } from '@/common/components/media/CourierBadge';

/**
 * Includes an empty and an overlong name to try the row's layout.
 */
const names = ['陈志远', '欧阳晓晓晓晓', '', '林小满', '王建国', '周雨', '沈一鸣'];
const comments = ['', '', '放3幢2单元门口，先打电话', '', '', '', '', '外包装破损，本人拒收'];
/**
 * Ids are assigned after the filter, so they run from 0 without gaps and equal the array position.
 */
const companies = courierCodes
  .filter(code => getBrandLogo(code))
  .map((acPinyin, companyId) => ({ companyId, companyName: acPinyin, acPinyin }));
/**
 * Wraps round the list: index 9 of seven entries gives entry 2. The list must not be empty, or the
 * result is undefined despite the `!`.
 */
const pick = <Entry,>(entries: readonly Entry[], index: number) => entries[index % entries.length]!;

/**
 * Index 13 gives parcel 14 with frame code B-2-4-0014. Timestamps fall by 60 per row, so the
 * newest comes first.
 */
export const sampleParcels = (count: number): ParcelRecord[] =>
  Array.from({ length: count }, (_, index) => ({
    parcelId: index + 1,
    companyId: (index * 5) % companies.length,
    mailNo: String(78912045563317 + index),
    frameCode: `${pick(['A', 'B', 'C'], index)}-${1 + (index % 12)}-${1 + (index % 5)}-${String(index + 1).padStart(4, '0')}`,
    recipientName: pick(names, index),
    recipientMobile: String(13857120000 + ((index * 7919) % 9999)),
    recipientType: index % 9 === 1 ? 1 : 0,
    parcelStatus: parcelStatus.arrive,
    type: pick([0, 1, 0, 2, 0, 3], index),
    weixinNoticeStatus: pick([1, 1, 0, 2], index),
    smsNoticeStatus: 1,
    arriveTimestamp: 1798266060 - index * 60,
    comment: pick(comments, index),
  }));

export const SampleParcelRow = ({ parcel, onPress }: { parcel: ParcelRecord; onPress?: () => void }) => (
  <View style={styles.row}>
    <ParcelListItem
      itemOnPress={onPress}
      item={parcel}
      expressCompanyList={companies}
      isShowComment={Boolean(parcel.comment)}
    />
  </View>
);

const styles = StyleSheet.create({ row: { marginTop: 10 } });
