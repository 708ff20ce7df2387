/*
 * Joins the paged `ParcelList` with `ArriveStationItem` rows for pages that list arrived parcels.
 * The page owns the `records` and adjusts its rows through `rowProps`, while a press leads to the
 * detail page through `useArrivedDetail`.
 */
import { useNavigation } from '@/app/navigation/hooks';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { ArriveStationItem, type ArriveStationItemProps } from './ArriveStationItem';
import type { ParcelRecords } from './createParcelRecords';
import { ParcelList } from './ParcelList';

export const noParcelsYet = '您还没有入库的包裹哦，赶快去入库吧';
export const noParcelsFound = '您还没有任何包裹信息哦~';

export function useArrivedDetail() {
  const { pushTo } = useNavigation();
  // The whole record travels as a parameter, so the detail page is handed the parcel as the list
  // had it.
  return (detailData: ParcelRecord) => void pushTo({ page: 'ArriveStationDetailPage', params: { detailData } });
}

interface ArrivedListProps {
  records: ParcelRecords;
  emptyTitle?: string;
  /** What this page's rows show and do besides. */
  rowProps: (parcel: ParcelRecord) => Partial<ArriveStationItemProps<ParcelRecord>>;
}

/** Rows of `ArriveStationItem`, page by page; each opens its detail. */
export function ArrivedList({ records, emptyTitle = noParcelsYet, rowProps }: ArrivedListProps) {
  const openDetail = useArrivedDetail();
  // `rowProps` runs for each row that is rendered and is spread last, so a page can even replace
  // `itemOnPress` and with it the step to the detail page.
  return (
    <ParcelList
      records={records}
      emptyTitle={emptyTitle}
      emptyKind="parcels"
      ItemSeparatorComponent={undefined} // these rows bring their own gap
      renderRow={({ item }) => (
        <ArriveStationItem item={item} itemOnPress={() => openDetail(item)} {...rowProps(item)} />
      )}
    />
  );
}
