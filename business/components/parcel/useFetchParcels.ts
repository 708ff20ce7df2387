import { useAsk } from '@/app/hooks/useAsk';
import { useStationId } from '@/app/store/hooks';
import {
  parcelStatisticsAction,
  parcelStatisticsForStationAction,
  parcelStatisticsNoLoadingAction,
} from '@/business/domain/parcel/dataApi';
import type { ParcelList, ParcelListQuery } from '@/business/domain/types/parcelData';
import type { FetchParcels } from './createParcelRecords';

/** Asks for a page of the station's parcels, for `usePagedRecords`. Fails when it can't be had, after a toast. */
export function useFetchParcels() {
  const stationId = useStationId();
  const ask = useAsk();
  return async (query: Omit<ParcelListQuery, 'stationId'>, hasOverlay = true): Promise<ParcelList> =>
    (await ask(hasOverlay ? parcelStatisticsAction : parcelStatisticsNoLoadingAction, { ...query, stationId })) ?? {};
}

/** The same for the data centre's lists, which also count notices and go by the day of the hand-out. */
export function useFetchStationParcels(): FetchParcels {
  const stationId = String(useStationId());
  const ask = useAsk();
  return async query => (await ask(parcelStatisticsForStationAction, { ...query, stationId })) ?? {};
}
