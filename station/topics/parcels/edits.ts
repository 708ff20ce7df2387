/*
 * Changes parcels that are already recorded: their place, their details, their comment and their
 * pictures. Moves and detail edits first check that the parcel is in stock, then write through
 * change, and last emit parcelEdited with the state before and after. A move that gives the parcel
 * another code also starts new notices to the recipient. Checks come ahead of the writes they
 * guard, because change updates both the row and the parcel object in hand.
 */
import type { Call } from '@/station/plumbing/call';
import { isMobile } from '@/station/plumbing/mobile';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';
import { companyName } from '@/station/topics/brands/catalogue';
import { couriersOf, namedCourier } from '@/station/topics/couriers/couriers';
import { sendType, startArrivalNotices } from '@/station/topics/notices/notices';
import { getSetting } from '@/station/topics/settings/settings';
import { handler, parcelsOf, requireNewMailNo } from './chosen';
import { parcelEdited } from './events';
import {
  change,
  handleType,
  inStockStatuses,
  isCodeTaken,
  log,
  readParcel,
  renewExtractCode,
  waitingStatuses,
  withLetter,
  type Parcel,
} from './parcels';

/** Gives a parcel another code, unless another parcel of its day or of today has it. A code without a letter keeps the parcel's own. */
function changeCode(call: Call, parcel: Parcel) {
  // The letter comes from the current code: "5-0" on a parcel at F3-2 becomes "F5-0".
  const frameCode = withLetter(call.text('frameCode'), parcel.frameCode.charAt(0));
  const num = call.needed('num', '包裹编号');
  // Checked only while the setting is "2" and the code really changes, since the parcel would
  // otherwise collide with itself. A parcel that arrived on an earlier day is compared with the
  // codes of that day and with today's.
  const isTaken =
    getSetting(call.db, call.stationId, 'packetnumRepeat') === '2' &&
    (frameCode !== parcel.frameCode || num !== parcel.num) &&
    [parcel.arriveTimestamp, now()].some(at => isCodeTaken(call.db, call.stationId, frameCode, num, at));
  if (isTaken) throw new Refusal('包裹编号重复');
  const isMoved = frameCode !== parcel.frameCode;
  // placedAtMs is renewed only when the shelf changes; a new number on the same shelf leaves it
  // alone.
  change(call.db, parcel, { frameCode, num, lastTimestamp: now(), ...(isMoved && { placedAtMs: Date.now() }) });
}

/** "1" goes to the door. A parcel that is collected already keeps its way of notice. */
function takenBy(takeType: string, parcel: Parcel) {
  // "0" only takes back a delivery: such a parcel goes to sendType.any, and other ways stay as
  // they are.
  if (takeType === '1') return sendType.delivery;
  return parcel.sendType === sendType.delivery ? sendType.any : parcel.sendType;
}

/** Another company's parcel was brought by one of its own couriers. */
function broughtBy(call: Call, companyId: number, { expId, companyId: known }: Parcel) {
  if (companyId === known) return {};
  // A courier who also works for the new company stays. Otherwise its usual courier takes over, or
  // 0 if it has none.
  const { expNames, expId: usual = 0 } = couriersOf(call, companyId);
  return { companyId, expId: expNames.some(courier => courier.expId === expId) ? expId : usual };
}

function requireInStock(parcel: Parcel) {
  if (!inStockStatuses.includes(parcel.parcelStatus)) throw new Refusal('包裹已出库，不能修改');
}

/**
 * The app may send back a number that it was shown with stars: 138****8642 has 11 characters and
 * passes, while 138 is too short. At least one digit must follow the stars.
 */
const isMasked = (phone: string) => phone.length === 11 && /^\d*\*+\d+$/.test(phone);

function requireFittingMove(call: Call, parcel: Parcel) {
  if (call.has('mailNo') && call.text('mailNo').trim() !== parcel.mailNo) throw new Refusal('运单号与包裹不符');
  const phone = call.text('recipientMobile');
  // The number on record passes unchanged whatever its form, so a move isn't blocked by an older
  // entry.
  if (phone && phone !== parcel.recipientMobile && !isMobile(phone) && !isMasked(phone))
    throw new Refusal('手机号不正确');
}

/** The recipient must hear where the parcel is now. */
function announceMove({ platform, db, stationId }: Call, parcel: Parcel) {
  // Renewed before the parcel is read again below, so that the notice carries the new extract
  // code.
  if (getSetting(db, stationId, 'transferEncodeType') === '1') renewExtractCode(db, parcel);
  // Parcels in stock that no longer wait for their recipient are moved without a notice.
  if (waitingStatuses.includes(parcel.parcelStatus)) startArrivalNotices(platform, [readParcel(db, parcel.id)]);
}

const pictureColumns: Record<string, 'picUrlAll' | 'putPicUrl' | 'errorPicUrl'> = {
  1: 'picUrlAll',
  2: 'putPicUrl',
  3: 'errorPicUrl',
};

/**
 * Operations on one or several parcels of the calling station; parcelsOf picks them by the ids in
 * the request.
 */
export const edits = {
  /** Another place on the shelves, with what the operator corrected on the way. */
  'parcelApi/transferParcel.do'(call: Call) {
    for (const parcel of parcelsOf(call, 'parcelId')) {
      requireInStock(parcel);
      requireFittingMove(call, parcel);
      // A copy, because change writes into parcel itself; the comparison after the edit would
      // otherwise find no difference.
      const before = { ...parcel };
      changeCode(call, parcel);
      // An unknown company is passed over here, whereas modifyParcelInfo refuses it. Spreading a
      // false condition adds no field, so what wasn't sent stays as it was.
      change(call.db, parcel, {
        ...(companyName(call.number('companyId')) && broughtBy(call, call.number('companyId'), parcel)),
        ...(call.has('recipientName') && { recipientName: call.text('recipientName') }),
        ...(call.has('recipientMobile') && { recipientMobile: call.text('recipientMobile') }),
      });
      parcelEdited.emit(call.platform, { parcel, before });
      // Corrections to the name, phone or company alone don't send a notice.
      if (parcel.frameCode !== before.frameCode || parcel.num !== before.num) announceMove(call, parcel);
    }
  },

  'parcelApi/modifyParcelInfo.do'(call: Call) {
    for (const parcel of parcelsOf(call, 'parcelId')) {
      requireInStock(parcel);
      const before = { ...parcel };
      // The code is changed only when num is sent; a frameCode without it has no effect.
      if (call.has('num')) changeCode(call, parcel);
      // Tested against undefined so that a blank waybill reaches needed and is refused, while one
      // left out keeps the old number.
      if (call.body.mailNo !== undefined) requireNewMailNo(call, parcel, call.needed('mailNo', '运单号'));
      if (call.has('companyId') && !companyName(call.number('companyId'))) throw new Refusal('快递公司不存在');
      // Text fields count as sent even when empty, so an empty comment clears the old one. A
      // courier named in the request is spread after broughtBy and therefore wins over the
      // company's usual one.
      change(call.db, parcel, {
        ...Object.fromEntries(
          (['mailNo', 'recipientName', 'recipientMobile', 'comment'] as const)
            .filter(name => call.body[name] !== undefined)
            .map(name => [name, call.text(name).trim()]),
        ),
        ...(call.has('companyId') && broughtBy(call, call.number('companyId'), parcel)),
        ...(call.has('expId') && { expId: namedCourier(call, call) }),
        ...(call.has('takeType') && { sendType: takenBy(call.choice('takeType', '0', '1'), parcel) }),
      });
      parcelEdited.emit(call.platform, { parcel, before });
    }
  },

  'parcelApi/addComment.do'(call: Call) {
    for (const parcel of parcelsOf(call)) change(call.db, parcel, { comment: call.text('content') });
  },

  /** The data centre shows them by kind: 1 hand-out, 2 label, 3 problem. */
  'parcelApi/updateParcelPic.do'(call: Call) {
    // choice admits just the three keys of pictureColumns, which is why the lookup can't miss.
    const column = pictureColumns[call.choice('type', '1', '2', '3')]!;
    for (const parcel of parcelsOf(call, 'parcelId')) {
      // A hand-over photo that is tried again comes under a new address.
      const known = column === 'picUrlAll' ? [] : parcel[column].split(',').filter(Boolean);
      // The Set drops addresses that are already there and keeps the order, so new pictures go to
      // the end. Hand-out pictures start from an empty list and replace the earlier ones.
      const pictures = new Set([...known, ...call.texts('signPic')]);
      // The same size means nothing new: one known picture sent again gives 1 and 1, so a repeated
      // request writes and logs nothing.
      if (pictures.size === known.length) continue;
      change(call.db, parcel, { [column]: [...pictures].join(',') });
      // Of the three kinds, only the label photo leaves an entry in the parcel's log.
      if (column === 'putPicUrl') log(call.db, parcel.id, handleType.takePhoto, handler(call));
    }
  },
};
