/*
 * Small helpers that parcel operations share to pick a station's own parcels and check waybills.
 */
import type { Call } from '@/station/plumbing/call';
import { ownParcels, stockedMailNo, type Parcel } from './parcels';
import { Refusal } from '@/station/plumbing/refusal';

export const handler = (call: Call) => ({ account: call.login.account });

export const parcelsOf = (call: Call, name = 'packetIds') => ownParcels(call.db, call.stationId, call.ids(name));

/** No two parcels in stock share a waybill. */
export function requireNewMailNo({ db, stationId }: Call, { id }: Parcel, mailNo: string) {
  // A free number falls back to the parcel's own id, so it passes just as the parcel's unchanged
  // number does.
  if ((stockedMailNo(db, stationId, mailNo) ?? id) !== id) throw new Refusal('运单号重复');
}
