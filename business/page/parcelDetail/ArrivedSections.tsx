/*
 * Draws the facts, the notices and the handling log of an arrived parcel as rows under section
 * titles. None of the parts keeps state: records come in as props, and presses go back to the page
 * through callbacks. Whether a row of the facts can be pressed hangs on edits alone, which leading
 * turns into either an onPress or an empty right side.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { ResizeImage } from '@/common/components/media/images';
import { Spacer } from '@/common/components/rows/lines';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { SectionTitle } from '@/common/components/rows/SectionTitle';
import { SettingRow } from '@/common/components/rows/SettingRow';
import { outWayNameOf } from '@/business/components/parcel/parcelTexts';
import { RedListMark } from '@/business/components/parcel/RedListMark';
import { parcelStatus } from '@/business/domain/codes';
import { getParcelStatus, getSmsNoticeStatus, getWeixinNoticeStatus } from '@/business/domain/statusNames';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { ParcelHandleLogEntry, ParcelNoticeInfo } from '@/business/domain/types/parcelData';
import { getNoticeType, getSendStatus } from './noticeTexts';
import type { EditTitle } from './editedFields';
import { HandleLogEntry } from './HandleLog';
import { ChannelBadge } from './NoticeRecord';

/**
 * The spacer comes first, so a section is set off from whatever stands above it, even when a
 * section before it is left out.
 */
const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <>
    <Spacer />
    <SectionTitle title={title} />
    {children}
  </>
);

interface ArrivedFactsProps {
  parcel: ParcelRecord;
  noticeInfo: ParcelNoticeInfo;
  /** None for a parcel that can't be changed. */
  edits?: Record<'code' | 'company' | 'courier' | 'way', () => void> & {
    /**
     * The content is the field's present text, and is missing when the parcel has none.
     */
    text: (title: EditTitle, content?: string) => void;
  };
}

/** A row leads on only where there is something to press. */
const leading = (onPress?: () => void) => (onPress ? { onPress } : { right: null });

/**
 * The status text follows parcelStatus, while the presses follow edits, so the caller has to leave
 * edits out for a parcel that must not change.
 */
export function ArrivedFacts({ parcel, noticeInfo, edits }: ArrivedFactsProps) {
  // A sendType of 4 reads as delivery, and any other value, a missing one included, as self
  // pick-up. Without an expName the courier row is left out altogether.
  const { num, companyName, mailNo, expName, sendType, recipientName, recipientMobile, comment } = parcel;
  // Ties a row to the text editor for one field. With edits, editing('备注', '易碎') gives an onPress
  // that calls edits.text('备注', '易碎'); without them, undefined reaches leading, and the row gets
  // no press and nothing on its right.
  const editing = (title: EditTitle, content?: string) => leading(edits && (() => edits.text(title, content)));
  // A picked-up parcel shows how it went out, where others show the name of their status.
  const isPickedUp = parcel.parcelStatus === parcelStatus.pickup;
  return (
    <>
      <Section title="基本信息">
        <SettingRow title="门店包裹编号" contentEl={<Text style={styles.code}>{num}</Text>} {...leading(edits?.code)} />
        <SettingRow title="快递公司" value={companyName} {...leading(edits?.company)} />
        <SettingRow title="运单号" value={mailNo} {...editing('运单号', mailNo)} />
        {expName ? <SettingRow title="快递员" value={expName} {...leading(edits?.courier)} /> : null}
        <SettingRow
          title="包裹状态"
          value={isPickedUp ? outWayNameOf(parcel, '提货') : getParcelStatus(parcel.parcelStatus).name}
          right={null}
        />
        <SettingRow title="提货方式" value={sendType === 4 ? '派送' : '自提'} {...leading(edits?.way)} />
        <SettingRow title="通知方式" value={getNoticeType(noticeInfo, sendType)} right={null} isLast />
      </Section>
      <Section title="联系人">
        <SettingRow
          title="姓名"
          value={recipientName}
          contentEl={parcel.recipientType === 1 && <RedListMark />}
          {...editing('姓名', recipientName)}
        />
        <SettingRow
          title="手机号码"
          contentEl={<PhoneText phone={recipientMobile} style={styles.phone} />}
          isLast
          {...editing('手机号', recipientMobile)}
        />
      </Section>
      <Spacer />
      <SettingRow title="门店备注" value={comment} isLast {...editing('备注', comment)} />
    </>
  );
}

/**
 * The three channels are listed whatever their status. Where getSendStatus gives nothing, the
 * channel's name stands alone instead of having 'undefined' behind it.
 */
export function ArrivedNotices({ noticeInfo, morePress }: { noticeInfo: ParcelNoticeInfo; morePress: () => void }) {
  const { weixinNoticeStatus: weixin, smsNoticeStatus: sms, voiceNoticeStatus: voice } = noticeInfo;
  // WeChat and SMS take their colours from the status helpers. Voice is decided here: amber for 1,
  // grey for everything else, also for a missing status. The const assertion keeps the icon names
  // as literals rather than widening them to string.
  const channels = [
    { name: '微信', icon: 'chat', status: weixin, color: getWeixinNoticeStatus(weixin).color },
    { name: '短信', icon: 'sms', status: sms, color: getSmsNoticeStatus(sms).color },
    { name: '语音', icon: 'mic', status: voice, color: voice === 1 ? '#FFA800' : '#CCCCCC' },
  ] as const;
  return (
    <Section title="通知记录">
      {channels.map(({ name, icon, status, color }) => (
        <SettingRow
          key={name}
          title={name + (getSendStatus(status) ?? '')}
          leftEl={
            <View style={styles.channel}>
              <ChannelBadge icon={icon} color={color} size={24} />
            </View>
          }
          right={null}
        />
      ))}
      <SettingRow title="查看更多" onPress={morePress} isLast />
    </Section>
  );
}

interface ArrivedHandleLogProps {
  handleList: ParcelHandleLogEntry[];
  /**
   * Without it the log is still shown, but no entry gets a photo.
   */
  picUrl?: string;
  photoPress: () => void;
}

/**
 * Entries are compared with this as text, so a handleType of 9 matches too.
 */
const handOutByPhoto = '9';

/**
 * There is one picUrl for the whole log, so every entry of the photo type shows the same picture.
 * The entries keep the order they come in, and the one at index 0 is marked as first.
 */
export function ArrivedHandleLog({ handleList, picUrl, photoPress }: ArrivedHandleLogProps) {
  // Leaves out the section title and spacer too, not just the entries.
  if (!handleList.length) return null;
  return (
    <Section title="操作记录">
      {handleList.map((entry, index) => (
        <HandleLogEntry key={index} {...entry} isFirst={index === 0}>
          {picUrl && String(entry.handleType) === handOutByPhoto ? (
            <TouchableOpacity
              style={styles.photo}
              hitSlop={10}
              onPress={photoPress}
              accessibilityRole="button"
              accessibilityLabel="查看照片"
            >
              <ResizeImage style={styles.photo} resizeMode="cover" source={{ uri: picUrl }} />
            </TouchableOpacity>
          ) : null}
        </HandleLogEntry>
      ))}
    </Section>
  );
}

/**
 * The photo style serves the touchable and the image inside it, so both are 60 by 30 and the
 * touchable's background fills the place of the picture.
 */
const styles = StyleSheet.create({
  code: { marginRight: 5, fontSize: 20, lineHeight: 24, fontWeight: '700', color: ThemeColors.titleColor },
  phone: { marginRight: 5, fontSize: 16, lineHeight: 22, color: ThemeColors.titleColor },
  channel: { marginRight: 10 },
  photo: { width: 60, height: 30, borderRadius: 2, backgroundColor: ThemeColors.inputBgColor },
});
