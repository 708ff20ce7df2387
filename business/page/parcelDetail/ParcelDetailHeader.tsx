/*
 * Draws the top block of the parcel page: the courier's badge beside a column with the company,
 * the waybill number, a copy button and the parcel's state, then a logistics link and a tag where
 * they apply. It keeps no state. The page hands in the record's fields, the company list and the
 * press handlers, and presses go straight back through those handlers. The link depends on its
 * handler being passed, the tag on getType giving a non-empty text for the type.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { ThemeColors } from '@/common/base/theme';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { Icon } from '@/common/components/media/Icon';
import { parcelLogo } from '@/business/components/parcel/parcelLogo';
import { WaybillTag } from '@/business/components/parcel/WaybillTag';
import { getType } from '@/business/domain/parcel/waybillTags';
import { getPracelStatusType } from '@/business/domain/statusNames';
import type { ParcelRecord } from '@/business/domain/types/parcel';

/**
 * Picked from ParcelRecord so that the field types follow the record and the page can spread a
 * whole record into the component.
 */
interface ParcelDetailHeaderProps extends Pick<
  ParcelRecord,
  'companyId' | 'companyName' | 'mailNo' | 'type' | 'parcelStatus'
> {
  expressCompanyList: readonly ExpressCompany[];
  /**
   * Receives '' when the record has no waybill number, because the component defaults mailNo to an
   * empty string.
   */
  copyPress: (mailNo: string) => void;
  /** Undefined when the company doesn't tell where its parcels are. */
  checkLogisticsPress?: () => void;
}

/** Whose parcel it is, and its state. */
export function ParcelDetailHeader({
  companyId,
  companyName,
  mailNo = '',
  type,
  parcelStatus,
  expressCompanyList,
  copyPress,
  checkLogisticsPress,
}: ParcelDetailHeaderProps) {
  // The word and its colour come from one lookup, so they can't disagree.
  const status = getPracelStatusType(parcelStatus);
  return (
    <View style={styles.header}>
      <CourierBadge company={parcelLogo({ companyId }, expressCompanyList)} size={40} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text style={styles.company} numberOfLines={1}>
            {companyName}
          </Text>
          <Text style={styles.waybill}>{mailNo}</Text>
          <TouchableOpacity
            hitSlop={12}
            onPress={() => copyPress(mailNo)}
            accessibilityRole="button"
            accessibilityLabel="复制运单号"
          >
            <Icon name="copy" size={18} color={ThemeColors.contentColor} />
          </TouchableOpacity>
          <Text style={[styles.status, { color: status.color }]}>{status.name}</Text>
        </View>
        {checkLogisticsPress && (
          <TouchableOpacity
            style={styles.logistics}
            hitSlop={{ top: 8, bottom: 14, right: 20 }}
            onPress={checkLogisticsPress}
            accessibilityRole="link"
          >
            <Text style={styles.logisticsText}>物流详情</Text>
            <Icon name="forward" size={14} color={ThemeColors.contentColor} />
          </TouchableOpacity>
        )}
        {getType(type) !== '' && (
          <View style={styles.tag}>
            <WaybillTag type={type} />
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * In the first row the company is capped at 35% of the width and the waybill is the text that may
 * shrink, so a long number gives way before the state does. The state grows into the width that is
 * left and aligns its text to the right edge.
 */
const styles = StyleSheet.create({
  header: {
    minHeight: 70,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 10,
    paddingVertical: 15,
    backgroundColor: 'white',
  },
  texts: { flex: 1, gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  company: { flexShrink: 0, maxWidth: '35%', fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  waybill: {
    flexShrink: 1,
    fontSize: 14,
    lineHeight: 20,
    fontWeight: '700',
    color: ThemeColors.titleColor,
    fontVariant: ['tabular-nums'],
  },
  status: { flexGrow: 1, flexShrink: 0, fontSize: 13, lineHeight: 20, fontWeight: '700', textAlign: 'right' },
  logistics: { alignSelf: 'flex-start', flexDirection: 'row', alignItems: 'center', gap: 2 },
  logisticsText: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  tag: { flexDirection: 'row' },
});
