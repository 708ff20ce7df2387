/*
 * Settles SMS that were sent but not yet confirmed, and seeds a demo station with notices in such
 * states. The table `awaitedSms` ties a parcel to the SMS it waits for: `noteResults` writes that
 * link, and `settle` reads and then removes it. An SMS may therefore be settled only after its
 * results were noted, or the parcel would miss the outcome.
 */
import dayjs from 'dayjs';
import type { Request } from '@/station/plumbing/call';
import type { Database } from '@/station/plumbing/database';
import type { Seed } from '@/station/plumbing/scenarios';
import { dayOf, timeText, daysAgo } from '@/station/plumbing/time';
import { change, waitingSql, type Parcel } from '@/station/topics/parcels/parcels';
import { carrier, sentStatus } from './messages';
import { noteResults, noticeStatus } from './notices';

const undelivered = '对方手机关机或停机';

/** A receipt changes a parcel only while that waits and this SMS is its newest notice. */
function settle(db: Database, messageId: number, isDelivered: boolean) {
  const status = isDelivered ? sentStatus.success : sentStatus.fail;
  const errorMsg = isDelivered ? '' : undelivered;
  // The log entry takes the outcome in any case, even when no parcel waits for this SMS any more.
  db.update('message', messageId, { noticeStatus: status, errorMsg });
  const parcels = db.all<Parcel>(
    `SELECT parcel.* FROM awaitedSms JOIN parcel ON parcel.id = parcelId WHERE messageId = ? AND ${waitingSql}`,
    messageId,
  );
  for (const parcel of parcels) {
    // Still "sending" means no other channel got through, so the outcome decides the whole notice.
    // Otherwise just the SMS fields change, as `noteResults` would turn a notice told by WeChat
    // into a failed one.
    if (parcel.noticeStatus === noticeStatus.sending)
      noteResults(db, [parcel], { sms: { status, errorMsg, messageId } });
    else change(db, parcel, { smsNoticeStatus: status, smsErrorMsg: errorMsg });
  }
  // Also clears the links of parcels that no longer wait, which the loop did not see.
  db.run('DELETE FROM awaitedSms WHERE messageId = ?', messageId);
}

/** The console plays the carrier: it holds its receipts back, or gives all that are due. */
export function smsReceipts(request: Request) {
  const { db } = request;
  const outcome = request.choice('outcome', 'hold', 'deliver', 'fail');
  // "deliver" and "fail" end the hold as well, so SMS sent afterwards no longer wait.
  carrier.setHolding(db, outcome === 'hold');
  if (outcome === 'hold') return;
  // Goes through the held SMS of all stations, not of one.
  for (const { id } of db.all<{ id: number }>('SELECT id FROM message WHERE type = 2 AND noticeStatus = 3'))
    settle(db, id, outcome === 'deliver');
}

/** Of the parcels that came lately, some notices are still on their way, some have failed, and some are planned. */
export function seedNoticeStates({ db, stationId }: Seed) {
  // Finds the newest parcels with exactly one successful message, of the given type. Failed
  // messages are filtered out before counting, so a failed WeChat message followed by a successful
  // SMS still qualifies for type 2.
  const toldOnlyBy = (type: number, count: number) =>
    db.all<Parcel & { messageId: number }>(
      `SELECT parcel.*, max(messageId) AS messageId
       FROM parcel JOIN messageParcel ON parcelId = parcel.id JOIN message ON message.id = messageId
       WHERE parcel.stationId = ? AND parcelStatus = 0 AND arriveDay >= ? AND message.noticeStatus = 1
       GROUP BY parcel.id HAVING count(*) = 1 AND max(message.type) = ? ORDER BY parcel.id DESC LIMIT ?`,
      stationId,
      dayOf(daysAgo(2)),
      type,
      count,
    );
  toldOnlyBy(2, 5).forEach(({ messageId, ...parcel }, index) => {
    db.update('message', messageId, { noticeStatus: sentStatus.sending });
    // Must precede `settle`, which finds the parcel through the link written here.
    noteResults(db, [parcel], { sms: { status: sentStatus.sending, errorMsg: '', messageId } });
    // Of five parcels, those at index 1 and 3 fail and the other three stay on their way.
    if (index % 2) settle(db, messageId, false);
  });
  const delayTime = timeText(dayjs().add(1, 'day').startOf('day').hour(9).unix());
  for (const { messageId, ...parcel } of toldOnlyBy(1, 3)) {
    // A planned notice has sent nothing yet, so its message must leave the log.
    db.run('DELETE FROM messageParcel WHERE messageId = ?', messageId);
    db.run('DELETE FROM message WHERE id = ?', messageId);
    change(db, parcel, {
      noticeStatus: noticeStatus.planned,
      parcelNoticeType: '2',
      delayTime,
      weixinNoticeStatus: sentStatus.noSend,
    });
  }
}
