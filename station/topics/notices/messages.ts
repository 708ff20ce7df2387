import type { Platform } from '@/station/plumbing/platform';
import { now } from '@/station/plumbing/time';

export const messageType = { wechat: 1, sms: 2, voice: 3 } as const;
export const sentStatus = { noSend: 0, success: 1, fail: 2, sending: 3 } as const;

export interface Message {
  mobile: string;
  content: string;
  type?: number;
  code?: string;
  stationId?: number;
  noticeStatus?: number;
  errorMsg?: string;
  sentAt?: number;
}

/** Nothing leaves this machine: the console page shows what people would have received. */
export function sendMessage({ db }: Platform, message: Message, parcels: { id: number }[] = []) {
  const messageId = db.insert('message', {
    type: messageType.sms,
    noticeStatus: sentStatus.success,
    sentAt: now(),
    ...message,
  });
  for (const { id: parcelId } of parcels) db.insert('messageParcel', { parcelId, messageId });
}
