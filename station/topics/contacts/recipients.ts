import type { Call } from '@/station/plumbing/call';
import { isMobile } from '@/station/plumbing/mobile';
import { sendType } from '@/station/topics/notices/notices';
import { timeText } from '@/station/plumbing/time';

interface Known {
  recipientName: string;
  status: number;
  sendType: number;
}

/** Whoever gets a parcel is in the station's book from then on; a new name replaces a missing one. */
export function rememberRecipient({ db, stationId }: Call, recipientMobile: string, recipientName: string): Known {
  const known = db.get<Known & { id: number }>(
    'SELECT id, recipientName, status, sendType FROM recipient WHERE userId = ? AND recipientMobile = ?',
    stationId,
    recipientMobile,
  );
  if (known) {
    if (recipientName && !known.recipientName) db.update('recipient', known.id, { recipientName });
    db.run('UPDATE recipient SET customerType = 1 WHERE id = ? AND customerType <> 1', known.id);
    return known;
  }
  if (isMobile(recipientMobile))
    db.insert('recipient', { userId: stationId, recipientMobile, recipientName, createTime: timeText() });
  return { recipientName, status: 0, sendType: sendType.any };
}
