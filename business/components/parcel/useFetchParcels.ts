import { useActions, useAppSelector } from '@/app/store/hooks';
import { parcelStatisticsAction, parcelStatisticsNoLoadingAction } from '@/business/domain/parcel/dataApi';
import type { ParcelList, ParcelListQuery } from '@/business/domain/types/parcelData';

const actions = { fetchTo: parcelStatisticsAction, fetchQuietlyTo: parcelStatisticsNoLoadingAction };

/** Asks for a page of the station's parcels, for `usePagedRecords`. Fails when it can't be had, which the user has been told. */
export function useFetchParcels() {
  const stationId = useAppSelector(({ user }) => user.userInfo.userId) ?? '';
  const { fetchTo, fetchQuietlyTo } = useActions(actions);
  return async (query: Omit<ParcelListQuery, 'stationId'>, hasOverlay = true) => {
    let list: ParcelList = {};
    const request = { ...query, stationId, callback: (reply: ParcelList | null) => void (list = reply ?? {}) };
    await (hasOverlay ? fetchTo(request) : fetchQuietlyTo(request));
    return list;
  };
}
