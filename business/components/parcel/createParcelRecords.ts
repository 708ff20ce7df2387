/*
 * Binds a request for parcels to a `PagedRecords` and turns each answer into the rows and count
 * that it works with.
 */
import { PagedRecords } from '@/common/components/lists/pagedRecords';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { ParcelListQuery, StationParcelList } from '@/business/domain/types/parcelData';

/**
 * The query lacks `stationId`, so the function passed in has to supply it.
 */
export type FetchParcels = (query: Omit<ParcelListQuery, 'stationId'>) => Promise<StationParcelList>;

interface ParcelPage extends Omit<StationParcelList, 'resultList'> {
  rows: ParcelRecord[];
  count: number;
}

/** The rows of a parcel list, page by page, and how many parcels there are. */
export const createParcelRecords = (fetchParcels: FetchParcels, pageSize = 20) =>
  new PagedRecords({
    pageSize,
    keyOf: ({ parcelId }) => parcelId,
    async fetchPage(curPage: string, query: Partial<ParcelListQuery>): Promise<ParcelPage> {
      // `curPage` and `pageSize` come after the query, so a filter cannot override the paging.
      const { resultList, count, ...corners } = await fetchParcels({ ...query, curPage, pageSize: String(pageSize) });
      // A missing list becomes no rows and a missing count 0; the other fields pass through
      // unchanged.
      return { ...corners, rows: resultList ?? [], count: count ?? 0 };
    },
  });

export type ParcelRecords = ReturnType<typeof createParcelRecords>;
