/*
 * Fills a `ParcelListItem` from the store and the navigation, so that a page need pass little more
 * than the parcel.
 */
import { useNavigation } from '@/app/navigation/hooks';
import { useAppSelector } from '@/app/store/hooks';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { ParcelListItem, type ParcelListItemProps } from './ParcelListItem';

/** A `ParcelListItem` as the station is set, with its remark; it opens the parcel's detail. */
export function ParcelRow<Parcel extends ParcelRecord>(props: ParcelListItemProps<Parcel>) {
  const { pushTo } = useNavigation();
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  const expressCompanyList = useAppSelector(({ express }) => express.expressCompanyList);
  // The caller's props come last and win over these defaults. An `itemOnPress` passed as undefined
  // also wins, and the row then opens nothing.
  return (
    <ParcelListItem
      rkSettingData={rkSettingData}
      expressCompanyList={expressCompanyList}
      isShowComment={Boolean(props.item.comment)}
      itemOnPress={({ itemData }) => void pushTo({ page: 'ParcelDetailPage', params: { detailData: itemData } })}
      {...props}
    />
  );
}
