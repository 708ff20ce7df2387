/*
 * Renders one row of a batch: pick-up code, waybill with its company, and recipient. The marks are
 * worked out from the row at each render and not stored, so a corrected row loses its warning by
 * itself. It changes nothing; a long press is handed to the owner.
 */
import { Text, TouchableOpacity, View } from 'react-native';
import { PlatformStyleSheet, StateColors, ThemeColors } from '@/common/base/theme';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { PhoneText } from '@/common/components/rows/PhoneText';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { getBrandLogo } from '@/business/domain/companyLogo';
import { RedListMark } from '@/business/components/parcel/RedListMark';
import { isSameId } from '@/business/domain/types/ids';
import { shownCodeOf, type ScanResultItem as ScannedParcel } from './scanList';

interface ScanResultItemProps {
  item: ScannedParcel;
  /**
   * Replaces the row's own name. The default steps in only for undefined, so an empty string
   * passed here shows no name.
   */
  inputName?: string;
  /** Where the company's badge is looked up. */
  expressCompanyList: ExpressCompany[];
  /** On a long press. */
  deleteItemPress?: () => void;
}

/** One scanned parcel of a batch. What the station refused about it is red; a parcel that lacks something has a red ground. */
export function ScanResultItem({
  item,
  inputName = item.inputName,
  expressCompanyList,
  deleteItemPress,
}: ScanResultItemProps) {
  const { autoNumber, barcode, inputPhone, selectCompany, repeatType, status } = item;
  // Tests for null, undefined and empty text one by one, because a plain truth test would let a
  // numeric 0 pass as not refused.
  const isRefused = repeatType != null && repeatType !== '';
  // Decides what turns red: 1 or "1" colours the waybill, any other refusal, say "2", the code.
  // The two are never red together.
  const isWaybillRefused = String(repeatType) === '1';
  // Needed for the badge only, as the name is taken from the row itself. A company that is no
  // longer in the list gives undefined, which the lookup below allows for.
  const company = expressCompanyList.find(({ companyId }) => isSameId(companyId, selectCompany.companyId));
  // Number, waybill, company name and phone all have to be there; a missing recipient name doesn't
  // count. The result is one of these values and not a boolean, so use it only as a condition.
  const isComplete = autoNumber && barcode && selectCompany.companyName && inputPhone;
  // `activeOpacity` 1 keeps the row solid while pressed; otherwise the buttons that lie under it
  // in the list would show through. The waybill is shortened at its head, so its last digits stay
  // readable.
  return (
    <TouchableOpacity
      activeOpacity={1}
      onLongPress={deleteItemPress}
      style={[styles.row, !isComplete && styles.incomplete]}
    >
      <Text
        numberOfLines={2}
        adjustsFontSizeToFit
        style={[styles.code, isRefused && !isWaybillRefused && styles.refused]}
      >
        {shownCodeOf(item)}
      </Text>
      <View style={styles.middle}>
        <Text numberOfLines={1} ellipsizeMode="head" style={[styles.waybill, isWaybillRefused && styles.refused]}>
          {barcode}
        </Text>
        <View style={styles.line}>
          <CourierBadge size={16} company={getBrandLogo(company?.acPinyin)} />
          <Text numberOfLines={1} style={styles.company}>
            {selectCompany.companyName || '快递类型'}
          </Text>
        </View>
      </View>
      <View style={styles.recipient}>
        <PhoneText allowFontScaling={false} phone={inputPhone} style={styles.phone} />
        <View style={styles.line}>
          {status === '2' && <RedListMark size={15} />}
          <Text numberOfLines={1} style={styles.name}>
            {inputName}
          </Text>
        </View>
      </View>
    </TouchableOpacity>
  );
}

/**
 * `incomplete` and `refused` only override a colour, so they have to come after the basic style in
 * the arrays above.
 */
const styles = PlatformStyleSheet.create({
  row: {
    height: 58,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 10,
    backgroundColor: 'white',
    borderBottomWidth: 0.5,
    borderBottomColor: ThemeColors.lineColor,
  },
  incomplete: { backgroundColor: '#FFCCCC' }, // the pale red of 20 %, which lets no button under the row shine through
  code: { width: 100, fontSize: 16, lineHeight: 22, fontWeight: '700', color: '#000', fontVariant: ['tabular-nums'] },
  middle: { flex: 1, gap: 3 },
  waybill: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor, fontVariant: ['tabular-nums'] },
  line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  company: { flexShrink: 1, fontSize: 12, lineHeight: 17, color: ThemeColors.contentColor },
  recipient: { width: 100, gap: 3 },
  phone: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  name: { flexShrink: 1, fontSize: 12, lineHeight: 17, color: ThemeColors.contentColor },
  refused: { color: StateColors.failure.text },
});
