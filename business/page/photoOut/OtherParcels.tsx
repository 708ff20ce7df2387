/*
 * Shows the recipient's remaining parcels in a sheet along the bottom of its parent. It keeps no
 * state: the caller mounts it, passes the list and removes it on onClose, which the whole head
 * triggers. The store adds the courier list that parcelLogo takes for each row's badge.
 */
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { parcelLogo } from '@/business/components/parcel/parcelLogo';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { getScreenHeight } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { Rising } from '@/common/components/dialogs/BottomSheet';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { Icon } from '@/common/components/media/Icon';
import { PhoneText } from '@/common/components/rows/PhoneText';

/** What else waits for the recipient. It is no dialog: scanning goes on above it. */
export function OtherParcels({ parcels, onClose }: { parcels: ParcelRecord[]; onClose: () => void }) {
  const companies = useAppSelector(({ express }) => express.expressCompanyList);
  // A row claims a touch that nothing inside it took, so a tap ends there, while the ScrollView
  // can still take over once it becomes a drag. The name falls back for an empty text as well as a
  // missing one. Frame code and number are joined without a separator: 'A3-' and '12' give
  // 'A3-12', and a missing part adds nothing.
  return (
    <View style={styles.place}>
      <Rising style={styles.sheet}>
        <TouchableOpacity style={styles.head} onPress={onClose} accessibilityRole="button">
          <Text style={styles.title}>{`其他未出库的件(${parcels.length})`}</Text>
          <Icon name="close" size={22} color={ThemeColors.contentColor} />
        </TouchableOpacity>
        <ScrollView>
          {parcels.map(parcel => (
            <View key={parcel.parcelId} style={styles.row} onStartShouldSetResponder={() => true}>
              <CourierBadge company={parcelLogo(parcel, companies)} />
              <View style={styles.texts}>
                <View style={styles.line}>
                  <PhoneText phone={parcel.recipientMobile ?? ''} style={styles.phone} />
                  <Text style={styles.name} numberOfLines={1}>
                    {parcel.recipientName || '未命名'}
                  </Text>
                  <Text style={styles.code}>{`${parcel.frameCode ?? ''}${parcel.num ?? ''}`}</Text>
                </View>
                <Text
                  style={styles.waybill}
                  numberOfLines={1}
                >{`${parcel.companyName || '快递类型'}  ${parcel.mailNo ?? ''}`}</Text>
              </View>
            </View>
          ))}
        </ScrollView>
      </Rising>
    </View>
  );
}

/**
 * The rule under the head and under each row. It is spread into them and is not the same as
 * styles.line, which lays out a row's first line.
 */
const line = { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: ThemeColors.lineColor };

/**
 * The sheet's height is worked out once, when the module loads, so a later change of the screen's
 * height doesn't reach it. A screen of 800 gives 400; below 560 the minimum of 160 holds.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  sheet: { height: Math.max(160, getScreenHeight() - 400) },
  head: { height: 50, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10, ...line },
  title: { flex: 1, fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  row: { flexDirection: 'row', gap: 10, padding: 10, ...line },
  texts: { flex: 1, gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  phone: { fontSize: 16, lineHeight: 24, color: ThemeColors.titleColor },
  name: { flex: 1, fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  code: {
    fontSize: 20,
    lineHeight: 24,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
  },
  waybill: { fontSize: 13, lineHeight: 20, color: ThemeColors.contentColor },
});
