import type { Call } from '@/station/plumbing/call';
import { change, move, ownParcels, parcelStatus, waitingSql, waitingStatuses, type Parcel } from './parcels';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';

export const parcelSmartApi = {
  /** The light at the parcel's place goes on: its recipient may take it there. */
  'parcelSmartApi/pickParcelOneSelf.do'(call: Call) {
    const parcels = ownParcels(call.db, call.stationId, call.ids('parcelIds')).filter(
      parcel => parcel.lightDeviceCode && waitingStatuses.includes(parcel.parcelStatus),
    );
    if (!parcels.length) throw new Refusal('包裹不在亮灯货架上，不能自助取件');
    for (const parcel of parcels) change(call.db, parcel, { isSelfPick: 1 });
  },
};

const byWechat = 5;

/** Recipients fetch what they may take themselves. */
export function takeLitParcels(platform: Platform) {
  const lit = platform.db.all<Parcel>(`SELECT * FROM parcel WHERE isSelfPick = 1 AND ${waitingSql}`);
  for (const parcel of lit) move(platform, parcel, parcelStatus.pickup, { account: '', outWay: byWechat });
}
