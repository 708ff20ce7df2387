/*
 * Fetches the parcels of one phone on demand and keeps them as the open group. Opening another
 * phone replaces the group once its reply is there; until then the earlier one stays on show.
 */
import { useRef, useState } from 'react';
import { passOnFault } from '@/app/hooks/failures';
import { useAsk } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import { queryParcelByTypeAction } from '@/business/domain/parcel/parcelApi';
import type { ParcelRecord } from '@/business/domain/types/parcel';

/** The one recipient whose waiting parcels are shown. A reply counts only while nothing newer was asked or closed. */
export function useOpenGroup(boxType: string) {
  const stationId = useStationId();
  const ask = useAsk();
  const [group, setGroup] = useState<{ phone: string; parcels: ParcelRecord[] }>();
  const newest = useRef(0);
  return {
    isOpen: (phone: string) => group !== undefined && group.phone === phone,
    parcelsOf: (phone: string) => (group && group.phone === phone ? group.parcels : []),
    open(phone: string) {
      // If phone A takes turn 1 and phone B turn 2, a late reply for A finds 1 against 2 and is
      // dropped.
      const turn = ++newest.current;
      ask(queryParcelByTypeAction, { stationId, parcelStatus: '0', combinedNo: phone, boxType, type: '2' }).then(
        parcels => turn === newest.current && setGroup({ phone, parcels: parcels ?? [] }),
        passOnFault,
      );
    },
    close() {
      // Without this step a reply still under way would open the group again.
      newest.current++;
      setGroup(undefined);
    },
  };
}
