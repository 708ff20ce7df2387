import { PagedRecords } from '../../../common/components/pagedRecords';
import type { ParcelRecord } from '../../domain/types/parcel';
import type { ParcelList, ParcelListQuery } from '../../domain/types/parcelData';

export type FetchParcels = (query: Omit<ParcelListQuery, 'stationId'>) => Promise<ParcelList>;

export const parcelPageSize = 20;

/** The rows of a parcel list, page by page, and how many parcels there are. */
export const createParcelRecords = (fetchParcels: FetchParcels) =>
  new PagedRecords({
    pageSize: parcelPageSize,
    keyOf: ({ parcelId }) => parcelId,
    async fetchPage(
      curPage: string,
      query: Partial<ParcelListQuery>,
    ): Promise<{ rows: ParcelRecord[]; count: number }> {
      const { resultList, count } = await fetchParcels({ ...query, curPage, pageSize: String(parcelPageSize) });
      return { rows: resultList ?? [], count: count ?? 0 };
    },
  });
