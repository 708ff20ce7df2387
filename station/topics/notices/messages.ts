import type { Database } from '@/station/plumbing/database';
import type { Platform } from '@/station/plumbing/platform';
import { now } from '@/station/plumbing/time';
import { settingsOf } from '@/station/topics/settings/settings';

export const messageType = { wechat: 1, sms: 2, voice: 3 } as const;
export const sentStatus = { noSend: 0, success: 1, fail: 2, sending: 3 } as const;

const ofPlatform = settingsOf({ holdsSmsReceipts: '0' });

/** While it holds its receipts, arrival SMS of all stations stay on their way. */
export const carrier = {
  isHolding: (db: Database) => ofPlatform.get(db, 0, 'holdsSmsReceipts') === '1',
  setHolding: (db: Database, isHolding: boolean) => ofPlatform.set(db, 0, 'holdsSmsReceipts', isHolding ? '1' : '0'),
};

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
  return messageId;
}
