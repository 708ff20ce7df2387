/*
 * Draws one parcel as a row, in a full form for the station's lists and a shorter one for lists
 * under a phone number. The full row divides its presses: the checkbox reports a selection, the
 * phone number starts a call, the picture link calls `picOnPress`, and the rest of the body goes
 * to `itemOnPress`. Its content comes from the record, and the page's props add to it or override
 * the state text. Neither form holds state, so a tick appears only when the page passes a record
 * with `isSelected` set. Both share the time format, the channel icons and most styles.
 */
import { Pressable, Text, TouchableOpacity, View } from 'react-native';
import { callPhone } from '@/app/device/callPhone';
import { dateFormatFunc } from '@/app/format/dates';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { getScreenWidth } from '@/common/base/screen';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { getNoticeStatus } from '@/business/domain/statusNames';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { ChannelIcons } from './ChannelIcons';
import { RedListMark } from './RedListMark';

/**
 * Generic so that the callbacks hand back the page's own kind of parcel, with any fields it has
 * added.
 */
export interface ArriveStationItemProps<Parcel extends ParcelRecord> {
  item: Parcel;
  itemOnPress: (pressed: { itemData: Parcel }) => void;
  /**
   * Adds the checkbox column, and the body gets narrower by the same 40.
   */
  isCanSelect?: boolean;
  /**
   * Without it the checkbox still shows, but a press on it does nothing.
   */
  itemBatchSelectPress?: (pressed: { itemData: Parcel }) => void;
  /** The first of these that isn't empty tells the state, else the state of the notice. */
  outWayName?: string;
  parcelStatusName?: string;
  /** The recipient gets no notice. */
  needSendType?: boolean;
  /**
   * This or `isShowPic` is enough to add the bottom line; a parcel without a comment then shows
   * the bare "备注:".
   */
  isShowComment?: boolean;
  isShowPic?: boolean;
  picOnPress?: () => void;
  /**
   * Searched for an entry whose `companyKqnName` equals the parcel's company name, to show that
   * entry's `companyName`. A name that isn't found, or whose entry has no `companyName`, is shown
   * as the record has it.
   */
  expressCompanyList?: readonly ExpressCompany[];
}

const minuteOf = (seconds?: number | string) => dateFormatFunc(seconds, 'YYYY-MM-DD HH:mm');

/** Partners may know a company by another name. */
const companyNameOf = (companies: readonly ExpressCompany[], name = '') =>
  (name && companies.find(({ companyKqnName }) => companyKqnName === name)?.companyName) || name;

/**
 * One shared array as the default, so that rows without a list get the same reference on each
 * render.
 */
const noCompanies: readonly ExpressCompany[] = [];

/** A parcel in the lists of what arrived, was collected or made trouble. */
export function ArriveStationItem<Parcel extends ParcelRecord & { isSelected?: boolean }>({
  item,
  itemOnPress,
  isCanSelect = false,
  itemBatchSelectPress,
  outWayName = '',
  parcelStatusName = '',
  needSendType = false,
  isShowComment = false,
  isShowPic = false,
  picOnPress,
  expressCompanyList = noCompanies,
}: ArriveStationItemProps<Parcel>) {
  // Both callbacks get this same object. The body's style function renames its own `pressed` to
  // `isPressed` to keep the two apart.
  const pressed = { itemData: item };
  // A `frameCode` that ends in "-" is only a prefix and gets the number added: "A-1-" with "25"
  // shows "A-1-25". Any other is shown alone, without `num`. The defaults make sure that
  // `endsWith` and the call have a string when a field is undefined.
  const { frameCode = '', num = '', recipientName, recipientMobile = '' } = item;
  // `needSendType` wins over the names. The `||` matters, since both names default to an empty
  // string, which `??` would accept as the state.
  const state = needSendType ? '不通知' : outWayName || parcelStatusName || getNoticeStatus(item.noticeStatus).name;
  // The phone number and the picture link lie inside the pressable body, and the innermost one
  // takes a touch, so a call doesn't open the parcel as well. The body has an explicit width: on a
  // screen of 375 it is 335 beside a checkbox, else 375. A recipient named "未命名" counts as having
  // no name. With a picture but no comment, the comment's text is still laid out, empty, and its
  // flex keeps the link at the right edge.
  return (
    <View style={styles.row}>
      {isCanSelect && (
        <TouchableOpacity
          style={styles.selecting}
          onPress={() => itemBatchSelectPress?.(pressed)}
          accessibilityRole="checkbox"
          accessibilityLabel={item.mailNo}
          aria-checked={Boolean(item.isSelected)}
        >
          <Icon
            name={item.isSelected ? 'ok' : 'off'}
            size={22}
            color={item.isSelected ? '#E02B20' : ThemeColors.lightAssistColor}
          />
        </TouchableOpacity>
      )}
      <Pressable
        style={({ pressed: isPressed }) => [
          styles.body,
          { width: getScreenWidth() - (isCanSelect ? 40 : 0) },
          isPressed && styles.pressed,
        ]}
        onPress={() => itemOnPress(pressed)}
        testID="parcel"
      >
        <View style={[styles.line, styles.head]}>
          <View style={styles.start}>
            <Text style={styles.code}>{frameCode.endsWith('-') ? frameCode + num : frameCode}</Text>
            {item.sendType === 4 && <Text style={styles.delivered}>派送</Text>}
          </View>
          <Text style={styles.state}>{state}</Text>
        </View>
        <View style={styles.line}>
          <View style={styles.start}>
            {recipientName && recipientName !== '未命名' ? (
              <Text style={styles.name} numberOfLines={1}>
                {recipientName}
              </Text>
            ) : null}
            {item.recipientType === 1 && <RedListMark />}
            <TouchableOpacity
              style={styles.phone}
              hitSlop={slop}
              onPress={() => void callPhone({ num: recipientMobile })}
              accessibilityRole="link"
            >
              <PhoneText phone={recipientMobile} style={styles.phoneText} />
              <Icon name="call" size={16} color={ThemeColors.getThemeColor()} />
            </TouchableOpacity>
          </View>
          <View style={styles.channels}>
            <ChannelIcons voice={item.voiceNoticeStatus} weixin={item.weixinNoticeStatus} sms={item.smsNoticeStatus} />
          </View>
        </View>
        <View style={styles.line}>
          <View style={styles.start}>
            <Text style={[styles.small, styles.company]}>{companyNameOf(expressCompanyList, item.companyName)}</Text>
            <Text style={[styles.small, styles.waybill]} numberOfLines={1}>
              {item.mailNo}
            </Text>
          </View>
          <Text style={styles.time}>{minuteOf(item.lastTimestamp)}</Text>
        </View>
        {(isShowComment || isShowPic) && (
          <View style={styles.line}>
            <Text style={[styles.small, styles.comment]}>{isShowComment && `备注:${item.comment ?? ''}`}</Text>
            {isShowPic && (
              <TouchableOpacity hitSlop={slop} onPress={picOnPress} accessibilityRole="button">
                <Text style={styles.link}>查看拍照</Text>
              </TouchableOpacity>
            )}
          </View>
        )}
      </Pressable>
    </View>
  );
}

/** A parcel under the phone number of its recipient. */
export function ArrivePhoneParcelItem({
  item = {},
  onItemPress,
}: {
  /**
   * May be left out or lack fields: the code then comes out empty instead of failing.
   */
  item?: Partial<ParcelRecord>;
  onItemPress?: () => void;
}) {
  // Shortens the code to its first character and the number, so "A-1-" with "25" shows "A25". The
  // channel states come from the `voice_status`, `weixin_status` and `sms_status` fields, not from
  // those that the full row reads, and the time is that of arrival. The company's name is shown
  // without a lookup.
  return (
    <Pressable style={styles.phoneParcel} onPress={onItemPress}>
      <View style={styles.line}>
        <Text style={styles.phoneCode}>{(item.frameCode ?? '').charAt(0) + (item.num ?? '')}</Text>
        <View style={styles.channels}>
          <ChannelIcons voice={item.voice_status} weixin={item.weixin_status} sms={item.sms_status} />
          <Text style={styles.state}>{getNoticeStatus(item.noticeStatus).name}</Text>
        </View>
      </View>
      <View style={styles.line}>
        <Text style={[styles.small, styles.company]}>{item.companyName}</Text>
        <Text style={[styles.small, styles.waybill]} numberOfLines={1}>
          {item.mailNo}
        </Text>
        <Text style={styles.time}>{minuteOf(item.arriveTimestamp)}</Text>
      </View>
    </Pressable>
  );
}

/**
 * Makes small links easier to hit without moving the layout. The reach of 5 to the left stays
 * within the gap of 6 to whatever stands before the phone number.
 */
const slop = { top: 10, bottom: 10, left: 5, right: 10 };
/**
 * Digits of equal width keep codes and times aligned from row to row. `as const` stands on the
 * string alone, which keeps its literal type while the array stays mutable.
 */
const digits = ['tabular-nums' as const];

/**
 * The width of `selecting` must stay equal to the 40 that the row takes off its body, or the two
 * no longer fill the screen exactly. The gap between rows is the bottom margin of `row`.
 */
const styles = PlatformStyleSheet.create({
  row: { flexDirection: 'row', marginBottom: 10, backgroundColor: 'white' },
  selecting: { width: 40, alignItems: 'flex-end', justifyContent: 'center' },
  body: { gap: 6, paddingHorizontal: 10, paddingBottom: 10, backgroundColor: 'white' },
  pressed: { backgroundColor: '#f2f2f2' },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8, minHeight: 22 },
  head: { height: 44, borderBottomWidth: 0.5, borderBottomColor: ThemeColors.lineColor },
  start: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  code: { fontSize: 20, lineHeight: 24, fontWeight: '700', color: '#000000', fontVariant: digits },
  phoneCode: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: '#000000', fontVariant: digits },
  delivered: {
    paddingHorizontal: 5,
    borderRadius: 2,
    overflow: 'hidden',
    fontSize: 11,
    lineHeight: 16,
    fontWeight: '700',
    color: 'white',
    backgroundColor: '#018FDD',
  },
  state: { fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
  name: { flexShrink: 1, fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  phone: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  phoneText: { fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  channels: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  small: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor, fontVariant: digits },
  company: { flexShrink: 0 },
  waybill: { flexShrink: 1 },
  time: { flexShrink: 0, fontSize: 12, lineHeight: 17, color: ThemeColors.contentColor, fontVariant: digits },
  comment: { flex: 1 },
  link: { fontSize: 14, lineHeight: 20, color: '#0062CC' },
  phoneParcel: {
    height: 71,
    justifyContent: 'center',
    gap: 3,
    paddingHorizontal: 10,
    backgroundColor: 'white',
    borderTopWidth: 1,
    borderTopColor: ThemeColors.lineColor,
  },
});
