/*
 * Turns notice codes into display text; a send code that is missing or not listed gives undefined.
 */
import { noticeType } from '@/business/domain/codes';
import type { ParcelRecord } from '@/business/domain/types/parcel';

const sendStates: Record<number, string> = { 0: '未发送', 1: '通知发送成功', 2: '通知发送失败' };

export const getSendStatus = (code?: number) => (code === undefined ? undefined : sendStates[code]);

/** The channels by which a recipient was told. */
export function getNoticeType(
  {
    weixinNoticeStatus,
    smsNoticeStatus,
    voiceNoticeStatus,
  }: Pick<ParcelRecord, 'weixinNoticeStatus' | 'smsNoticeStatus' | 'voiceNoticeStatus'>,
  sendType?: number,
) {
  // Comes first because delivery hides the channels, whatever their statuses are.
  if (sendType === 4) return '派送(不通知)';
  const channels = [
    weixinNoticeStatus && noticeType[1],
    smsNoticeStatus && noticeType[2],
    voiceNoticeStatus && noticeType[3],
  ];
  // Statuses of 0 or undefined drop out: 0, 1 and 3 give '短信/语音'.
  return channels.filter(Boolean).join('/') || '自主联系';
}
