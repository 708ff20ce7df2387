/*
 * Stores the key pressed in a call and, for key 2, turns the call's waiting parcels into
 * deliveries, announcing each change.
 */
import type { Request } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { parcelEdited } from '@/station/topics/parcels/events';
import { change, waitingSql, type Parcel } from '@/station/topics/parcels/parcels';
import { sendType } from './notices';

export const callKeys = { 1: '按1 自提', 2: '按2 送货上门' };

/** The recipient presses a key in a call that asks "pick-up or delivery". */
export function answerCall(request: Request) {
  const { db, platform } = request;
  const id = request.number('id');
  const key = request.choice('key', ...Object.keys(callKeys));
  // A message without a row in askingCall changes nothing here, which is how a call that asks no
  // question is told apart.
  if (!db.run('UPDATE askingCall SET answer = ? WHERE messageId = ?', key, id).changes)
    throw new Refusal('此通知不能按键回复');
  if (key !== '2') return;
  const called = `SELECT * FROM parcel WHERE id IN (SELECT parcelId FROM messageParcel WHERE messageId = ?) AND ${waitingSql}`;
  for (const parcel of db.all<Parcel>(called, id)) {
    // Copied before `change` gets the parcel, so that listeners can compare both states.
    const before = { ...parcel };
    change(db, parcel, { sendType: sendType.delivery });
    parcelEdited.emit(platform, { parcel, before });
  }
}
