/*
 * Carries out what operators do with stored parcels: hand them out, set them aside as problems,
 * return them or take them in again. A handler gathers parcels of the calling station and passes
 * each to `move`, with a deed that records who acted and how. Selections from a list are first
 * narrowed to the parcels whose status permits the step, whereas a scan is about one parcel and
 * answers with a code for each reason to refuse.
 */
import type { PickedByMailNo } from '@/business/domain/types/parcel';
import type { Call } from '@/station/plumbing/call';
import { listedParcel, shownColumns } from './parcelRecord';
import { handleType, move, ownParcels, parcelStatus, waitingSql, waitingStatuses, type Parcel } from './parcels';
import { byRecipient } from './parcelSearch';
import { Refusal } from '@/station/plumbing/refusal';
import { handler, parcelsOf, requireNewMailNo } from './chosen';

/**
 * The chosen parcels that are in one of these states. What another phone has changed meanwhile stays as it is, and only
 * when nothing is left to do the request is refused.
 */
function chosenIn(parcels: Parcel[], statuses: readonly number[], refusal: string) {
  const found = parcels.filter(parcel => statuses.includes(parcel.parcelStatus));
  if (!found.length) throw new Refusal(refusal);
  return found;
}

function handOut(call: Call) {
  const deed = {
    ...handler(call),
    outWay: call.number('outWay'),
    outSource: call.text('outSource'),
    comment: call.text('comment'),
  };
  // The selection is checked in full before the first move, so a refusal here leaves every parcel
  // untouched.
  for (const parcel of chosenIn(parcelsOf(call), waitingStatuses, '所选包裹都已不在待出库状态'))
    move(call.platform, parcel, parcelStatus.pickup, deed);
}

function reject(call: Call) {
  // The choice admits just the two problem states, and its text is turned into the status itself.
  const status = Number(call.choice('status', '3', '4'));
  const deed = { ...handler(call), comment: call.text('content') };
  for (const parcel of chosenIn(parcelsOf(call), waitingStatuses, '只有待出库的包裹才能设为问题件'))
    move(call.platform, parcel, status, deed);
}

/** Where a problem parcel goes when it leaves. */
export const returnStatuses: Record<number, number> = {
  [parcelStatus.reject]: parcelStatus.rejectPickup,
  [parcelStatus.unusual]: parcelStatus.unusualPickup,
};

function returnProblems(call: Call, parcels: Parcel[]) {
  const deed = { ...handler(call), outWay: call.number('outWay'), outSource: '13', comment: call.text('content') };
  // Object keys are strings, and without Number the strict comparison with a parcel's status would
  // match nothing.
  for (const parcel of chosenIn(parcels, Object.keys(returnStatuses).map(Number), '只有拒收件和异常件才能退回')) {
    move(call.platform, parcel, returnStatuses[parcel.parcelStatus]!, deed);
  }
}

export const moves = {
  'parcelApi/pickPacket.do': handOut,

  /** Hands out by a scan alone, and names what else waits for the same recipient. */
  'parcelApi/pickParcelByMailNo.do'(call: Call): PickedByMailNo {
    const { db, stationId } = call;
    // A waybill can have several records, since it may come again after it left. Sorting waiting
    // ones first keeps an old record from hiding the parcel on the shelf.
    const parcel = db.get<Parcel>(
      `SELECT * FROM parcel WHERE stationId = ? AND mailNo = ? ORDER BY ${waitingSql} DESC, lastTimestamp DESC, id DESC LIMIT 1`,
      stationId,
      call.needed('mailNo', '运单号'),
    );
    if (!parcel) throw new Refusal('包裹未入库', 'T0001');
    // This has to come before the next check, which a parcel handed out would fail too and then be
    // called a problem parcel.
    if (parcel.parcelStatus === parcelStatus.pickup) throw new Refusal('包裹已出库', 'T0002');
    if (!waitingStatuses.includes(parcel.parcelStatus)) throw new Refusal('该包裹是问题件', 'T0003');
    move(call.platform, parcel, parcelStatus.pickup, {
      ...handler(call),
      outWay: call.number('outWay'),
      outSource: '2',
      how: handleType.handOutByPhoto,
    });
    // Looked up after the move, so the scanned parcel no longer counts as waiting and can't name
    // itself.
    const { sql, values = [] } = byRecipient(parcel.recipientMobile);
    // An empty number would match every waiting parcel that has none, so nobody else is named
    // then.
    const others = parcel.recipientMobile
      ? db.all<Parcel>(
          `SELECT ${shownColumns} FROM parcel WHERE stationId = ? AND ${sql} AND ${waitingSql}`,
          stationId,
          ...values,
        )
      : [];
    return { parcel: listedParcel(parcel), resultParcel: others.map(listedParcel) };
  },

  'parcelApi/reStorageByParcelId'(call: Call) {
    for (const parcel of parcelsOf(call, 'parcelId')) {
      // The waybill may have come in again since, and it must not be in stock twice.
      requireNewMailNo(call, parcel, parcel.mailNo);
      move(call.platform, parcel, parcelStatus.arrive, handler(call));
    }
  },

  'parcelApi/rejectPacket.do': reject,
  'parcelApi/rejectPacketV2.do': reject,

  'parcelApi/pickPacketForReject.do': (call: Call) => returnProblems(call, parcelsOf(call)),
  'parcelApi/batchPickPacketForReject.do'(call: Call) {
    // Only the ids are read from the records; where each parcel goes follows from its own status.
    const ids = call.records('packets').map(packet => packet.number('parcelId'));
    returnProblems(call, ownParcels(call.db, call.stationId, ids));
  },
};
