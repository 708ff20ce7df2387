import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '../../common/base/theme';
import { CourierBadge, courierCodes } from '../../common/components/CourierBadge';
import { Icon } from '../../common/components/Icon';

const names = ['陈志远', '欧阳晓晓晓晓晓', '未命名', '林小满', '王建国', '周雨', '沈一鸣'];
const tags = ['', '到付', '', '拦截', '', '生鲜', ''];
const remarks = ['', '', '备注：放3幢2单元门口，先打电话', '', '', '', '', '备注：外包装破损，本人拒收'];
const pick = <Entry,>(entries: readonly Entry[], index: number) => entries[index % entries.length]!;

export const sampleParcels = (count: number, from = 0) =>
  Array.from({ length: count }, (_, position) => {
    const index = from + position;
    return {
      id: String(index),
      company: pick(courierCodes, index * 5),
      phone: String(13857120000 + ((index * 7919) % 9999)),
      name: pick(names, index),
      waybill: String(78912045563317 + index),
      tag: pick(tags, index),
      code: `${pick(['A', 'B', 'C'], index)}-${1 + (index % 12)}-${1 + (index % 5)}-${String(index + 1).padStart(4, '0')}`,
      remark: pick(remarks, index),
    };
  });

export type SampleParcel = ReturnType<typeof sampleParcels>[number];

export function SampleParcelRow({ parcel }: { parcel: SampleParcel }) {
  return (
    <View style={styles.row} testID="parcel">
      <CourierBadge company={parcel.company} />
      <View style={styles.middle}>
        <Text style={styles.phone} numberOfLines={1}>
          {parcel.phone.slice(0, 7)}
          <Text style={styles.tail}>{parcel.phone.slice(7)}</Text> <Text style={styles.name}>{parcel.name}</Text>
        </Text>
        <View style={styles.line}>
          <Text style={styles.small}>{parcel.waybill}</Text>
          {parcel.tag ? <Text style={styles.tag}>{parcel.tag}</Text> : null}
        </View>
        <View style={styles.line}>
          <Icon name="chat" size={18} color="#3BAE49" />
          <Icon name="sms" size={18} color="#0A7CF0" />
        </View>
        {parcel.remark ? <Text style={styles.remark}>{parcel.remark}</Text> : null}
      </View>
      <View style={styles.right}>
        <Text style={styles.code}>{parcel.code}</Text>
        <Text style={styles.small}>12/26 14:21入</Text>
        <Text style={[styles.status, { color: ThemeColors.getThemeColor() }]}>待出库</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', minHeight: 90, padding: 10, marginTop: 10, backgroundColor: 'white' },
  middle: { flex: 1, marginLeft: 10 },
  phone: { fontSize: 16, lineHeight: 24, color: '#333333', fontVariant: ['tabular-nums'] },
  tail: { fontWeight: '700' },
  name: { fontSize: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, height: 20, marginTop: 3 },
  small: { fontSize: 13, lineHeight: 20, marginTop: 1, color: '#666666', fontVariant: ['tabular-nums'] },
  tag: { height: 16, paddingHorizontal: 4, borderRadius: 2, fontSize: 11, lineHeight: 16, fontWeight: '700', color: '#8A5200', backgroundColor: '#FFF4DC' },
  remark: { marginTop: 6, fontSize: 13, lineHeight: 18, color: '#666666' },
  right: { alignItems: 'flex-end' },
  code: { fontSize: 20, lineHeight: 24, fontWeight: '700', color: '#333333', fontVariant: ['tabular-nums'] },
  status: { marginTop: 3, fontSize: 14, lineHeight: 20 },
});
