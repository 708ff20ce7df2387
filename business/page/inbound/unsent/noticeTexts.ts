/*
 * Turns the notice and delivery settings into one phrase for the way and a list of short chips.
 * Delivery to the door overrides the notice way, and a timing chip needs both a daily notice and
 * parcels that are collected.
 */
import type { NoticeSetData, RkSettingData } from '@/app/store/settingRecords';
import { deliveryType, notice, voiceNoticeRange } from '@/business/domain/codes';

const noticeWays: Record<number, string> = { 1: '微信/短信', 2: '短信' };
const voiceChips: Record<string, string> = {
  [voiceNoticeRange.newNotice]: '新用户语音通知',
  [voiceNoticeRange.allNotice]: '全部语音通知',
};

/** How recipients will hear of the parcels. `clock` is the time of day, "HH:mm". */
export function noticeTexts(
  { instorageNoticeConfig, openIntelligentVoice, noticeType }: NoticeSetData,
  { deliveryType: way }: RkSettingData,
  clock: string,
) {
  const { time = '' } = noticeType ?? {};
  const isScheduled = noticeType?.noticeType === notice.定时通知 && way === deliveryType.close;
  // Comparing as text works because "HH:mm" has a fixed width: "18:30" comes before "18:31". An
  // empty time sorts before any clock and gives 立即通知.
  const timing = clock >= time ? '立即通知' : `定时：今日${time}`;
  return {
    way:
      way === deliveryType.open
        ? '派送（不通知）'
        : `${noticeWays[instorageNoticeConfig?.noticeWay ?? 1] ?? '微信+短信'}通知`,
    chips: [voiceChips[String(openIntelligentVoice)], isScheduled && timing].filter(text => typeof text === 'string'),
  };
}
