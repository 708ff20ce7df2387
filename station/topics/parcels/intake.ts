/*
 * Takes parcels into stock and tells beforehand what is known about a scanned waybill. Single and
 * batch saves share savePacket, which looks for duplicates, announces the offer, updates the
 * contact book, stores the parcel and then drops its advance announcement, in this order.
 * Duplicates are returned as data, so a batch carries on past them, while other refusals are
 * thrown. The callers start the arrival notices after storing, so that a batch hands over all its
 * parcels together.
 */
import type { MailNoCheck, RefusedPacket, SavedPacket } from '@/business/domain/types/parcel';
import type { Call, Request } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { rememberRecipient } from '@/station/topics/contacts/recipients';
import { bringingCourier } from '@/station/topics/couriers/couriers';
import { interceptTag } from '@/station/topics/intercepts/intercept';
import { sendType, startArrivalNotices } from '@/station/topics/notices/notices';
import { getSetting } from '@/station/topics/settings/settings';
import { handler } from './chosen';
import { parcelOffered } from './events';
import { handleType, isCodeTaken, stockedMailNo, takeIn, withLetter } from './parcels';

/**
 * Tells the app which check failed. The waybill is checked first, so a packet that fails on both
 * counts is answered with '1'.
 */
const repeatType = { mailNo: '1', code: '2' } as const;
/**
 * A waybill with this tag may not be entered, whether the tag comes from an intercept or from the
 * announcement.
 */
const stopTag = 3;

/** Stores one parcel, or says why it can't be stored. `bringer` is the record that names company and courier. */
function savePacket(call: Call, packet: Request, bringer: Request, how: number) {
  const { db, stationId } = call;
  const mailNo = packet.needed('mailNo', '运单号');
  // This has to precede both the comparison of codes and the storing, or 'A1-1' and '1-1' would
  // count as two places.
  const frameCode = withLetter(packet.text('frameCode'));
  const num = packet.needed('num', '包裹编号');
  if (stockedMailNo(db, stationId, mailNo)) return { refused: { mailNo, repeatType: repeatType.mailNo } };
  if (getSetting(db, stationId, 'packetnumRepeat') === '2' && isCodeTaken(db, stationId, frameCode, num)) {
    return { refused: { mailNo, repeatType: repeatType.code } };
  }
  // Duplicates never get this far, but the black list is consulted only afterwards, so an offer is
  // no proof that a parcel was stored.
  parcelOffered.emit(call.platform, { stationId, mailNo, companyId: bringer.number('companyId') });
  const recipientMobile = packet.text('recipientMobile').trim();
  const recipient = rememberRecipient(call, recipientMobile, packet.text('recipientName').trim());
  if (recipient.status === -1) throw new Refusal(`${recipientMobile}是黑名单客户，不能入库`);
  const isDelivered = call.text('goodsGoingType') === '2';
  // Gaps in the packet are filled here: an empty name from the contact book, an empty encodeType
  // from the station's settings. A delivery overrides the way of sending kept for the recipient.
  const parcel = takeIn(
    call.platform,
    {
      stationId,
      mailNo,
      frameCode,
      num,
      companyId: bringer.number('companyId'),
      expId: bringingCourier(call, bringer),
      recipientMobile,
      recipientName: packet.text('recipientName').trim() || recipient.recipientName,
      sendType: isDelivered ? sendType.delivery : recipient.sendType,
      type: packet.number('type'),
      encodeType: packet.text('encodeType') || getSetting(db, stationId, 'parcelEncodeType'),
      comment: packet.text('comment'),
      isPrivacy: Number(call.text('privacySheet') === '1'),
      lightDeviceCode: packet.text('lightDeviceCode'),
      lightDeviceColor: packet.text('lightDeviceColor'),
    },
    handler(call),
    how,
  );
  // Once in stock, the parcel is no longer on its way. Deleting after takeIn keeps the
  // announcement of a parcel that was refused.
  db.run('DELETE FROM announced WHERE mailNo = ? AND stationId = ?', mailNo, stationId);
  return { parcel };
}

export const intake = {
  'parcelApi/checkMailNo.do'(call: Call): MailNoCheck {
    const { db, stationId } = call;
    const mailNo = call.text('mailNo').trim();
    const announced = db.get<{ type: number; tagDesc: string; forbidInput: number }>(
      'SELECT type, tagDesc, forbidInput FROM announced WHERE mailNo = ? AND stationId = ?',
      mailNo,
      stationId,
    );
    // An intercept outranks the announcement: with intercept 3 and announced type 1 the tag is 3,
    // and tagDesc stays empty because it describes the other tag.
    const tag = interceptTag(db, stationId, mailNo) ?? announced?.type ?? 0;
    return {
      // One that has left may come again, and the operator decides.
      repeatNo: db.one('SELECT 1 FROM parcel WHERE stationId = ? AND mailNo = ? LIMIT 1', stationId, mailNo) === 1,
      tag,
      tagDesc: announced?.type === tag ? announced.tagDesc : '',
      forbidInput: Number(tag === stopTag || announced?.forbidInput === 1),
    };
  },

  'parcelApi/savePacket.do'(call: Call): SavedPacket {
    const [packet] = call.records('packetInfo');
    if (!packet) throw new Refusal('请扫描包裹');
    // The request itself is the bringer, as company and courier stand beside the single packet. In
    // a batch each packet names its own.
    const { parcel, refused } = savePacket(call, packet, call, handleType.takeIn);
    if (parcel) startArrivalNotices(call.platform, [parcel]);
    return refused ? { lstParcelReturn: [refused] } : { parcelId: parcel.id, lstParcelReturn: [] };
  },

  /** Stores all that can be stored and answers the others. */
  'parcelApi/savePacketForBatch.do'(call: Call): RefusedPacket[] {
    const packets = call.records('packetInfo');
    if (packets.length > 100) throw new Refusal('一次最多提交100个包裹');
    // Packets are stored one by one, so each is also checked against those before it in the same
    // batch.
    const outcomes = packets.map(packet => savePacket(call, packet, packet, handleType.takeInBatch));
    startArrivalNotices(
      call.platform,
      outcomes.flatMap(({ parcel }) => parcel ?? []),
    );
    return outcomes.flatMap(({ refused }) => refused ?? []);
  },
};
