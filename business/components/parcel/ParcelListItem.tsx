/*
 * Draws one parcel as a pressable row, with the courier's logo and an optional tick at the left
 * and the text lines beside it. The row keeps no state: what it shows is worked out from the
 * parcel and the props on each render. Taps go back to the page as `{ itemData }`, except on the
 * phone, which goes straight to `callPhone`, and on the picture. The origin page decides between
 * notice marks and an upload state. `Tick` takes no taps itself, so whoever uses it wraps it in
 * something pressable.
 */
import { Pressable, Text, TouchableOpacity, View } from 'react-native';
import { callPhone } from '@/app/device/callPhone';
import type { ExpressCompany } from '@/app/store/companyRecords';
import type { RkSettingData } from '@/app/store/settingRecords';
import { PlatformStyleSheet, StateColors, ThemeColors } from '@/common/base/theme';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { Icon } from '@/common/components/media/Icon';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { parcelStatus } from '@/business/domain/codes';
import { getParcelTime, getPracelStatusType, getSignNoOutputStatus } from '@/business/domain/statusNames';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { ChannelIcons } from './ChannelIcons';
import { parcelLogo } from './parcelLogo';
import { recipientNameOf, recipientPhoneOf, shelfCodeOf, timeTextOf, type ParcelRowOrigin } from './parcelTexts';
import { RedListMark } from './RedListMark';
import { WaybillTag } from './WaybillTag';

/**
 * The parcel type is a parameter so that a page with a wider record gets that same type back in
 * its callbacks.
 */
export interface ParcelListItemProps<Parcel extends ParcelRecord = ParcelRecord> {
  item: Parcel;
  /**
   * Gets the taps that no inner touchable takes. The left block catches its own, so even with
   * `isCanSelect` off a tap on the logo does not open the parcel.
   */
  itemOnPress?: (pressed: { itemData: Parcel }) => void;
  /** Shows the tick, and makes the left block switch it. */
  isCanSelect?: boolean;
  /**
   * Called only while `isCanSelect` is on. The tick follows `item.isSelected`, so it changes only
   * when the page hands in a changed parcel.
   */
  itemBatchSelectPress?: (pressed: { itemData: Parcel }) => void;
  isShowPic?: boolean;
  /**
   * Unlike the other callbacks it is not handed the parcel, so a page that needs to know which one
   * was meant must bind it for each row.
   */
  picOnPress?: () => void;
  /** Lets the recipient take the parcel at its lit place. */
  qjPress?: (pressed: { itemData: Parcel }) => void;
  /**
   * Turning this off removes the status name; outside "SignNoOutputPage" the line itself stays,
   * because it also carries the notice marks.
   */
  isNeedShowStatus?: boolean;
  /** In place of "已出库". */
  outWayName?: string;
  /**
   * "SignNoOutputPage" swaps the notice marks for the upload state, and "HomeNoticeListPage" adds
   * when the notice goes out. The shelf code and the time text depend on it too.
   */
  originType?: ParcelRowOrigin;
  isShowComment?: boolean;
  /**
   * Only the one setting that can hide the letter of the shelf code is needed, so a page may pass
   * a small object instead of all settings.
   */
  rkSettingData?: Pick<RkSettingData, 'noShowCharacter'>;
  /**
   * `parcelLogo` gets this list along with the parcel to find the badge; without it the row works
   * with an empty list.
   */
  expressCompanyList?: readonly ExpressCompany[];
}

/**
 * One shared array, so that a row without companies gets the same default on each render instead
 * of a new one.
 */
const noCompanies: readonly ExpressCompany[] = [];

/** A parcel in a list. The page gives the room between rows. */
export function ParcelListItem<Parcel extends ParcelRecord & { isSelected?: boolean }>({
  item,
  itemOnPress,
  isCanSelect = false,
  itemBatchSelectPress,
  isShowPic = false,
  picOnPress,
  qjPress,
  isNeedShowStatus = true,
  outWayName = '',
  originType = '',
  isShowComment = false,
  rkSettingData,
  expressCompanyList = noCompanies,
}: ParcelListItemProps<Parcel>) {
  // The row, the tick and the self-pickup button all hand over this same object. The row's style
  // callback has a `pressed` of its own, which is renamed to `isPressed` there to keep the two
  // apart.
  const pressed = { itemData: item };
  // Worked out once, so that the number shown and the number called cannot differ.
  const phone = recipientPhoneOf(item);
  // Missing messages become empty texts, so the reason line appears as soon as one of the two has
  // something to say.
  const reasons = [item.smsErrorMsg ?? '', item.weixinErrorMsg ?? ''];
  const isRedListed = item.recipientType === 1;
  // Stays undefined on other pages, which is not the same as an empty state. The status line is
  // left out only when this page has an empty state and `isNeedShowStatus` is off.
  const uploadState = originType === 'SignNoOutputPage' ? getSignNoOutputStatus(item.status).status : undefined;
  // The self-pickup button needs three things together: a `qjPress` from the page, a
  // `lightDeviceCode` on the parcel, and "待出库" as the name that `getParcelTime` gives for its
  // status. If one is missing, the colored dot goes too.
  return (
    <Pressable
      style={({ pressed: isPressed }) => [styles.row, isPressed && styles.pressed]}
      onPress={() => itemOnPress?.(pressed)}
      testID="parcel"
    >
      <TouchableOpacity
        style={[styles.left, isCanSelect && styles.selecting]}
        activeOpacity={isCanSelect ? 0.6 : 1}
        focusable={isCanSelect}
        onPress={() => isCanSelect && itemBatchSelectPress?.(pressed)}
        {...(isCanSelect && {
          accessibilityRole: 'checkbox',
          accessibilityLabel: item.mailNo,
          'aria-checked': Boolean(item.isSelected),
        })}
      >
        {isCanSelect && <Tick isSelected={item.isSelected} />}
        <CourierBadge company={parcelLogo(item, expressCompanyList)} />
      </TouchableOpacity>
      <View style={styles.content}>
        <View style={styles.line}>
          <View style={[styles.start, styles.wrapping]}>
            <TouchableOpacity
              style={styles.fixed}
              hitSlop={phoneSlop}
              onPress={() => void callPhone({ num: phone })}
              accessibilityRole="link"
            >
              <PhoneText allowFontScaling={false} phone={phone} style={styles.phone} />
            </TouchableOpacity>
            <View style={styles.recipient}>
              <Text style={styles.name} numberOfLines={1}>
                {recipientNameOf(item)}
              </Text>
              {isRedListed && <RedListMark />}
            </View>
          </View>
          <Text allowFontScaling={false} style={styles.code}>
            {shelfCodeOf(item, { originType, hidesLetter: rkSettingData?.noShowCharacter })}
          </Text>
        </View>
        <View style={styles.line}>
          <View style={styles.start}>
            <Text style={styles.waybill} numberOfLines={1} ellipsizeMode="head">
              {item.mailNo}
            </Text>
            <WaybillTag type={item.type} />
            {isShowPic && (
              <TouchableOpacity
                hitSlop={pictureSlop}
                onPress={picOnPress}
                accessibilityRole="button"
                accessibilityLabel="查看照片"
              >
                <Icon name="picture" size={18} color={ThemeColors.contentColor} />
              </TouchableOpacity>
            )}
          </View>
          <Text style={styles.small}>{timeTextOf(item, originType)}</Text>
        </View>
        {(isNeedShowStatus || uploadState !== '') && (
          <View style={styles.line}>
            <View style={[styles.start, styles.channels]}>
              {originType !== 'SignNoOutputPage' && <NoticeMarks item={item} />}
            </View>
            <View style={styles.end}>
              {isNeedShowStatus && <StatusText status={item.parcelStatus} outWayName={outWayName} />}
              {uploadState ? <Text style={styles.status}>{uploadState}</Text> : null}
              {originType === 'HomeNoticeListPage' && (
                <Text style={styles.status}>
                  {String(item.parcelNoticeType) === '1' ? '立即通知' : `预计${item.delayTime ?? ''}通知`}
                </Text>
              )}
            </View>
          </View>
        )}
        {qjPress && item.lightDeviceCode && getParcelTime(item.parcelStatus).name === '待出库' ? (
          <View style={styles.light}>
            <View style={[styles.dot, { backgroundColor: lightColors[item.lightDeviceColor ?? ''] ?? '#007EFF' }]} />
            <TouchableOpacity
              style={styles.takeSelf}
              hitSlop={pictureSlop}
              onPress={() => qjPress(pressed)}
              accessibilityRole="button"
            >
              <Text style={styles.takeSelfText}>自助取件</Text>
            </TouchableOpacity>
          </View>
        ) : null}
        {isShowComment && <Text style={styles.note}>{`备注：${item.comment ?? ''}`}</Text>}
        {reasons.some(Boolean) && (
          <View style={styles.reason}>
            <Icon name="fail" size={16} color={StateColors.failure.text} style={styles.reasonMark} />
            <Text style={styles.reasonText}>{`原因：${reasons.join(',')}`}</Text>
          </View>
        )}
      </View>
    </Pressable>
  );
}

/**
 * Also marks the kinds in `ProblemDialog`, at size 20. The default of 22 is counted into the width
 * of the selecting left block below.
 */
export function Tick({ isSelected, size = 22 }: { isSelected?: boolean; size?: number }) {
  return (
    <Icon
      name={isSelected ? 'ok' : 'off'}
      size={size}
      color={isSelected ? ThemeColors.getThemeColor() : ThemeColors.lightAssistColor}
    />
  );
}

/** 3 and 4 get no notice. */
function NoticeMarks({ item }: { item: ParcelRecord }) {
  // The theme color comes from a call at render time, so it is added here and not in the style
  // sheet, which is built once when the module loads.
  if (item.sendType === 3) return <Text style={[styles.status, { color: ThemeColors.getThemeColor() }]}>自主联系</Text>;
  // A parcel without a `sendType` comes this way too and shows its channels.
  if (item.sendType !== 4) {
    // Records carry these states under two spellings, and the camel-case one wins. Only null or
    // undefined falls through: with `voiceNoticeStatus` 0 and `voice_status` 2, the icon gets 0.
    const { voiceNoticeStatus, weixinNoticeStatus, smsNoticeStatus, voice_status, weixin_status, sms_status } = item;
    return (
      <ChannelIcons
        voice={voiceNoticeStatus ?? voice_status}
        weixin={weixinNoticeStatus ?? weixin_status}
        sms={smsNoticeStatus ?? sms_status}
      />
    );
  }
  // Only `sendType` 4 gets here: a delivery tag with a crossed bell in place of channel states.
  return (
    <>
      <Text style={styles.delivered}>派送</Text>
      <Icon name="bell-off" size={18} color={ThemeColors.darkAssistColor} />
    </>
  );
}

/**
 * States whose name is written in normal weight; a status that is not listed turns bold, so a new
 * ordinary status has to be added here. The element type admits undefined because a parcel may
 * lack a status.
 */
const quietStates: readonly (number | undefined)[] = [
  parcelStatus.arrive,
  parcelStatus.noticeing,
  parcelStatus.noticefail,
  parcelStatus.pickup,
];

/**
 * `outWayName` counts only for picked-up parcels, and an empty one falls back to the usual name.
 * For another status it is ignored, even if the page passes it.
 */
function StatusText({ status, outWayName }: { status?: number; outWayName: string }) {
  const { name, color } = getPracelStatusType(status);
  return (
    <Text numberOfLines={1} style={[styles.status, { color }, !quietStates.includes(status) && styles.problem]}>
      {status === parcelStatus.pickup ? outWayName || name : name}
    </Text>
  );
}

/**
 * Keyed by `lightDeviceColor`: 7 gives a red dot and 8 a green one. Another value, or none, finds
 * nothing here and gets the blue written at the place of use.
 */
const lightColors: Record<string, string> = { 7: '#E02B20', 8: '#44B549' };
/**
 * Widens the phone's touch area mostly upwards. To the right it adds only 3 of the 6 points of
 * gap, so a tap on the name beside it still opens the parcel.
 */
const phoneSlop = { top: 10, bottom: 2, left: 5, right: 3 };
/**
 * Brings small targets up to finger size: the 18-point picture icon grows to 18 + 10 + 14 = 42
 * points each way. The self-pickup button, 28 high, uses it too and reaches 52.
 */
const pictureSlop = { top: 10, bottom: 14, left: 10, right: 14 };
/**
 * Digits of equal width keep codes, waybill numbers and times aligned from row to row. The `as
 * const` keeps the literal type that `fontVariant` asks for.
 */
const digits = ['tabular-nums' as const];

/**
 * The widths in `left` and `selecting` belong together: 79 is 47 plus the 22 of the tick and the
 * gap of 10. Whoever changes the tick's size or that gap must change `selecting` as well, or the
 * badge loses or gains room when selection starts.
 */
const styles = PlatformStyleSheet.create({
  row: { flexDirection: 'row', backgroundColor: 'white' },
  pressed: { backgroundColor: '#f2f2f2' },
  left: { width: 47, flexDirection: 'row', paddingTop: 10, paddingLeft: 10, gap: 10, alignItems: 'flex-start' },
  selecting: { width: 79 },
  content: { flex: 1, gap: 3, paddingVertical: 10, paddingRight: 10 },
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 20, gap: 6 },
  start: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  // A tight line would leave one character of the name, which then goes below the phone.
  wrapping: { flexWrap: 'wrap', rowGap: 0 },
  recipient: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  channels: { gap: 10 },
  end: { flexDirection: 'row', gap: 8 },
  fixed: { flexShrink: 0 },
  phone: { fontSize: 16, lineHeight: 24, color: ThemeColors.titleColor },
  name: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  code: { fontSize: 20, lineHeight: 24, fontWeight: '700', color: ThemeColors.titleColor, fontVariant: digits },
  waybill: { flexShrink: 1, fontSize: 13, lineHeight: 20, color: ThemeColors.contentColor, fontVariant: digits },
  small: { fontSize: 13, lineHeight: 20, color: ThemeColors.contentColor, fontVariant: digits },
  status: { fontSize: 13, lineHeight: 20, color: ThemeColors.contentColor },
  problem: { fontWeight: '700' },
  delivered: {
    paddingHorizontal: 5,
    borderWidth: 1,
    borderRadius: 2,
    borderColor: '#007EFF',
    color: StateColors.information.text,
    fontSize: 11,
    lineHeight: 15,
    fontWeight: '700',
  },
  light: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 8, marginTop: 3 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  takeSelf: {
    height: 28,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: ThemeColors.lightAssistColor,
    justifyContent: 'center',
  },
  takeSelfText: { fontSize: 13, lineHeight: 18, color: ThemeColors.titleColor },
  note: { marginTop: 3, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  reason: { flexDirection: 'row', gap: 4, marginTop: 3 },
  reasonMark: { marginTop: 1 },
  reasonText: { flex: 1, fontSize: 13, lineHeight: 18, color: StateColors.failure.text },
});
