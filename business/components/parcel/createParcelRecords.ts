import { PagedRecords } from '@/common/components/lists/pagedRecords';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { ParcelList, ParcelListQuery } from '@/business/domain/types/parcelData';

export type FetchParcels = (query: Omit<ParcelListQuery, 'stationId'>) => Promise<ParcelList>;

const parcelPageSize = 20;

interface ParcelPage {
  rows: ParcelRecord[];
  count: number;
}

/** The rows of a parcel list, page by page, and how many parcels there are. */
export const createParcelRecords = (fetchParcels: FetchParcels) =>
  new PagedRecords({
    pageSize: parcelPageSize,
    keyOf: ({ parcelId }) => parcelId,
    async fetchPage(curPage: string, query: Partial<ParcelListQuery>): Promise<ParcelPage> {
      const { resultList, count } = await fetchParcels({ ...query, curPage, pageSize: String(parcelPageSize) });
      return { rows: resultList ?? [], count: count ?? 0 };
    },
  });

export type ParcelRecords = ReturnType<typeof createParcelRecords>;
