/*
 * Renders records of picked-up parcels for the month list and for the search, which both load them
 * with the `pickedUp` query. The caller owns the records; this component adds the row settings and
 * fetches a parcel's photo addresses when they are asked for.
 */
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useStationId } from '@/app/store/hooks';
import { ArrivedList } from '@/business/components/parcel/ArrivedList';
import { outWayNameOf } from '@/business/components/parcel/parcelTexts';
import type { PageRecords } from '@/business/components/parcel/useParcelRecords';
import { parcelStatus } from '@/business/domain/codes';
import { getParcelPicAction } from '@/business/domain/parcel/dataApi';
import type { ParcelRecord } from '@/business/domain/types/parcel';

/**
 * Shared by the pages that use this list, so that both ask for the same state of parcel.
 */
export const pickedUp = { retentionType: '0', parcelStatus: parcelStatus.pickup };

interface PickedUpListProps {
  records: PageRecords;
  emptyTitle?: string;
  /** Tells how each parcel left. */
  showsOutWay?: boolean;
}

/** Parcels that were picked up, with the way to their photos. */
export function PickedUpList({ records, emptyTitle, showsOutWay = false }: PickedUpListProps) {
  const stationId = useStationId();
  const ask = useAsk();
  const { pushTo } = useNavigation();
  // The addresses are fetched before the photo page opens, as it takes them as a parameter.
  // Without an answer it opens with an empty object.
  const openPhotos = useSubmit(async ({ parcelId, arriveTime }: ParcelRecord) => {
    const urls = (await ask(getParcelPicAction, { stationId, parcelId, arriveTime })) ?? {};
    await pushTo({ page: 'PicInfoPage', params: { urls } });
  });
  // The photo button depends on `isHavePic` being exactly 3. The way out is worked out only if
  // `showsOutWay` is set, otherwise the row gets an empty name.
  return (
    <ArrivedList
      records={records.source}
      emptyTitle={emptyTitle}
      rowProps={parcel => ({
        isShowComment: true,
        isShowPic: parcel.isHavePic === 3,
        picOnPress: () => openPhotos(parcel),
        outWayName: showsOutWay ? outWayNameOf(parcel, '提货') : '',
      })}
    />
  );
}
