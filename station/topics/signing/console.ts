/*
 * Lets the console play the express company that turns down an uploaded sign. The form and the
 * button on a row both run failSign with a mailNo, which sets the parcel's sign state to failed.
 * The card's rows read that state back from the parcel table, and a parcel that has failed already
 * gets no button.
 */
import type { Request } from '@/station/plumbing/call';
import type { ConsolePart } from '@/station/plumbing/console/parts';
import { Refusal } from '@/station/plumbing/refusal';
import { change, waitingSql, type Parcel } from '@/station/topics/parcels/parcels';
import { signState, signStateNames } from './signStates';

function failSign(request: Request) {
  const { db } = request;
  // A mailNo may occur more than once: waiting parcels sort first, then the highest id.
  const parcel = db.get<Parcel>(
    `SELECT * FROM parcel WHERE mailNo = ? ORDER BY ${waitingSql} DESC, id DESC`,
    request.needed('mailNo', '运单号'),
  );
  if (!parcel) throw new Refusal('找不到此包裹');
  change(db, parcel, { signStatus: signState.failed });
}

export const consolePart: ConsolePart = {
  title: '签收上传',
  actions: { failSign },
  cards: [
    {
      title: '签收上传',
      note: '快递公司可以拒绝驿站上传的签收。',
      forms: [{ action: 'failSign', button: '拒绝签收', fields: [{ name: 'mailNo', label: '运单号' }] }],
      rows: ({ db }) =>
        db
          .all<Parcel>(`SELECT * FROM parcel WHERE signStatus != 0 AND ${waitingSql} ORDER BY id DESC LIMIT 20`)
          .map(({ mailNo, takeCode, signStatus }) => ({
            left: takeCode,
            right: signStateNames[signStatus],
            text: mailNo,
            buttons: signStatus === signState.failed ? [] : [{ title: '拒绝', action: 'failSign', fields: { mailNo } }],
          })),
    },
  ],
};
