/*
 * Lists the parcels of one company in one state and month, 15 to a page. Everything that narrows
 * the list comes as page parameters from `PickupGoodsStatisticsPage`, and nothing can be changed
 * here.
 */
import { Page } from '@/common/components/page/Page';
import { noParcelsYet } from '@/business/components/parcel/ArrivedList';
import { daysOf, type ChosenMonth } from '@/business/components/parcel/dayRanges';
import { ParcelList } from '@/business/components/parcel/ParcelList';
import { ParcelRow } from '@/business/components/parcel/ParcelRow';
import { useFetchStationParcels } from '@/business/components/parcel/useFetchParcels';
import { useParcelRecords } from '@/business/components/parcel/useParcelRecords';
import type { Id } from '@/business/domain/types/ids';

interface CompanyMonth extends ChosenMonth {
  companyId: Id;
  /** The company's name. */
  navName: string;
  /**
   * Shown in the title as it was handed over. It isn't counted again, so it can differ from the
   * list if parcels have changed since.
   */
  count: number;
  parcelStatus: number;
}

/** The parcels behind one company's count. */
export default function PickUpStatisticsDetailPage({
  companyId,
  navName,
  count,
  parcelStatus,
  ...month
}: CompanyMonth) {
  // `month` is what remains of the parameters once the named ones are taken out, and `daysOf`
  // turns it into the range of days.
  const { source } = useParcelRecords({
    fetchParcels: useFetchStationParcels(),
    pageSize: 15,
    days: daysOf(month),
    query: { isNeedCorner: 1, retentionType: 0, parcelStatus, companyId },
  });
  return (
    <Page title={`${navName}(${count})`}>
      <ParcelList
        records={source}
        emptyTitle={noParcelsYet}
        emptyKind="parcels"
        renderRow={({ item }) => <ParcelRow item={item} />}
      />
    </Page>
  );
}
