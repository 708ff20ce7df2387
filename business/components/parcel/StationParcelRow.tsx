import { useAppSelector } from '@/app/store/hooks';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import { ParcelListItem, type ParcelListItemProps } from './ParcelListItem';

/** A parcel's row with its remark, shown as the station's settings and companies want it. */
export function StationParcelRow<Parcel extends ParcelRecord>(row: ParcelListItemProps<Parcel>) {
  const rkSettingData = useAppSelector(({ setting }) => setting.rkSettingData);
  const expressCompanyList = useAppSelector(({ express }) => express.expressCompanyList);
  return (
    <ParcelListItem
      rkSettingData={rkSettingData}
      expressCompanyList={expressCompanyList}
      isShowComment={Boolean(row.item.comment)}
      {...row}
    />
  );
}
