/*
 * Shows by which channels a parcel's recipient was notified, with what result, and the log of
 * single notices. `channelsOf` turns the three statuses of `noticeInfo` into names, icons and
 * coloured results, and both the result row and the log look their channels up there by code.
 * `NoticeRecord` puts the parts together with the parcel's notice settings, while results and log
 * can also be used alone.
 */
import { StyleSheet, Text, View } from 'react-native';
import { dateFormatFunc } from '@/app/format/dates';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import type { IconName } from '@/common/components/media/drawings';
import { ListEmptyComponent } from '@/common/components/lists/ListEmptyComponent';
import { Spacer } from '@/common/components/rows/lines';
import { SectionTitle } from '@/common/components/rows/SectionTitle';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { noticeType } from '@/business/domain/codes';
import { getSmsNoticeStatus, getVoiceNoticeStatus, getWeixinNoticeStatus } from '@/business/domain/statusNames';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { NoticeLogEntry, ParcelNoticeInfo } from '@/business/domain/types/parcelData';
import { getNoticeType } from './noticeTexts';

interface Channel {
  name: string;
  icon: IconName;
  /**
   * The colour fills the channel's badge, in the results and in the log.
   */
  result: { name: string; color: string };
}

/** By the codes of the notice log. */
const channelsOf = ({
  weixinNoticeStatus,
  smsNoticeStatus,
  voiceNoticeStatus,
}: ParcelNoticeInfo): Record<number, Channel> => ({
  1: { name: noticeType[1], icon: 'chat', result: getWeixinNoticeStatus(weixinNoticeStatus) },
  2: { name: noticeType[2], icon: 'sms', result: getSmsNoticeStatus(smsNoticeStatus) },
  3: { name: noticeType[3], icon: 'mic', result: getVoiceNoticeStatus(voiceNoticeStatus) },
});

/**
 * Type 1 reads "立即通知", whether it comes as number or text. Another type with a `delayTime` of
 * "18:30" reads "定时18:30".
 */
const timeOf = ({ parcelNoticeType, delayTime = '' }: ParcelRecord) =>
  String(parcelNoticeType) === '1' ? '立即通知' : `定时${delayTime}`;

/** How the recipient was told, and each notice that was sent. */
export function NoticeRecord({ parcel, noticeInfo }: { parcel: ParcelRecord; noticeInfo: ParcelNoticeInfo }) {
  // Type 0 has no time row, so the row above it has to be the last one then.
  const hasTime = String(parcel.parcelNoticeType) !== '0';
  return (
    <>
      <SettingRow title="通知方式" right={null} value={getNoticeType(noticeInfo, parcel.sendType)} isLast={!hasTime} />
      {hasTime && <SettingRow title="通知时间" right={null} value={timeOf(parcel)} isLast />}
      <Spacer />
      <SectionTitle title="通知结果" needBottomLine={false} />
      <NoticeResults noticeInfo={noticeInfo} />
      <Spacer />
      <NoticeLog noticeInfo={noticeInfo} />
    </>
  );
}

export function NoticeResults({ noticeInfo }: { noticeInfo: ParcelNoticeInfo }) {
  const channels = channelsOf(noticeInfo);
  return (
    <View style={styles.results}>
      {[2, 1, 3].map(type => {
        // The order on screen is 2, 1, 3. It is spelt out because an object's number keys would be
        // walked as 1, 2, 3. All three are keys of `channelsOf`, which is what the `!` relies on.
        const { name, icon, result } = channels[type]!;
        return (
          <View key={type} style={styles.result}>
            <ChannelBadge icon={icon} color={result.color} size={42} />
            <Text style={styles.resultText}>
              {name}
              {result.name}
            </Text>
          </View>
        );
      })}
    </View>
  );
}

export function NoticeLog({ noticeInfo }: { noticeInfo: ParcelNoticeInfo }) {
  const channels = channelsOf(noticeInfo);
  // A missing log and an empty one differ: undefined draws neither rows nor the empty message,
  // while an empty array draws the message.
  const log = noticeInfo.noticeLog;
  // Stands in for a `type` that has no channel. It borrows icon and colour from channel 3 but has
  // no name, so the entry's title is its status alone.
  const unknown = { ...channels[3]!, name: '' };
  return (
    <>
      <ListEmptyComponent whenRender={log?.length === 0} kind="records" />
      {log?.map((entry, index) => (
        <LogEntry key={index} entry={entry} channel={channels[entry.type] ?? unknown} isFirst={index === 0} />
      ))}
    </>
  );
}

/**
 * The badge takes its colour from the channel's result in `noticeInfo`; the words beside it come
 * from the entry's own `noticeStatus`.
 */
function LogEntry({ entry, channel, isFirst }: { entry: NoticeLogEntry; channel: Channel; isFirst: boolean }) {
  const { noticeStatus, noticeSendTimeStamp, content, errorMsg } = entry;
  return (
    <View style={[styles.entry, !isFirst && styles.line]}>
      <View style={styles.entryHead}>
        <ChannelBadge icon={channel.icon} color={channel.result.color} size={20} />
        <Text style={styles.entryTitle}>
          {channel.name}
          {getSmsNoticeStatus(noticeStatus).name}
        </Text>
        <Text style={styles.time}>{dateFormatFunc(noticeSendTimeStamp)}</Text>
      </View>
      {content ? <Text style={styles.text}>{content}</Text> : null}
      {errorMsg ? <Text style={styles.text}>{errorMsg}</Text> : null}
    </View>
  );
}

/**
 * A radius of half the size makes a circle. The icon takes 0.6 of it, rounded to whole units: 25
 * in a badge of 42, 12 in one of 20.
 */
export function ChannelBadge({ icon, color, size }: { icon: IconName; color: string; size: number }) {
  return (
    <View style={[styles.badge, { width: size, height: size, borderRadius: size / 2, backgroundColor: color }]}>
      <Icon name={icon} size={Math.round(size * 0.6)} color="white" groundColor={color} />
    </View>
  );
}

/**
 * The 28 before an entry's `text` is the small badge's 20 plus the head's gap of 8, so the content
 * starts right under the title. Change them together.
 */
const styles = StyleSheet.create({
  results: { flexDirection: 'row', paddingTop: 5, paddingBottom: 20, backgroundColor: 'white' },
  result: { flex: 1, alignItems: 'center', gap: 8 },
  resultText: { fontSize: 13, lineHeight: 18, color: ThemeColors.titleColor },
  badge: { alignItems: 'center', justifyContent: 'center' },
  entry: { padding: 10, gap: 6, backgroundColor: 'white' },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: ThemeColors.lineColor },
  entryHead: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  entryTitle: { flex: 1, fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  time: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor, fontVariant: ['tabular-nums'] },
  text: { marginLeft: 28, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
});
