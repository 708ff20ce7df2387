import type { ParcelRecord } from '@/business/domain/types/parcel';
import { companyName } from '@/station/topics/brands/catalogue';
import type { Database } from '@/station/plumbing/database';
import { noticeStatus } from '@/station/topics/notices/notices';
import type { Parcel } from './parcels';

export const isRedListedSql =
  'EXISTS (SELECT 1 FROM recipient WHERE userId = parcel.stationId AND recipientMobile = parcel.recipientMobile AND status = 2)';

/** A parcel's columns, its station's name, and whether its recipient is on the red list. */
export const shownColumns = `parcel.*, ${isRedListedSql} AS recipientType,
  (SELECT stationName FROM station WHERE id = parcel.stationId) AS stationName`;

export const withShownColumns = (db: Database, { id }: Pick<Parcel, 'id'>) =>
  db.get<Parcel>(`SELECT ${shownColumns} FROM parcel WHERE id = ?`, id)!;

/** A parcel as look-ups show it: its code's first part is such that the number may follow, "A3-2-" or "A". */
export function listedParcel(parcel: Parcel) {
  const {
    id,
    frameCode,
    outTimestamp,
    outWay,
    signStatus,
    companyId,
    picUrlAll,
    errorPicUrl,
    putPicUrl,
    layer,
    arriveDay,
    extractSerial,
    ...rest
  } = parcel;
  return {
    ...rest,
    parcelId: id,
    companyId,
    companyName: companyName(companyId),
    comId: String(companyId),
    frameCode: layer ? `${frameCode}-` : frameCode,
    arriveTime: arriveDay,
    storageTime: parcel.arriveTimestamp,
    ...(outTimestamp && { outTimestamp }),
    ...(outWay !== null && { outWay }),
    outSource: Number(parcel.outSource) || '',
    // One channel that failed is no news while another got through.
    ...(parcel.noticeStatus !== noticeStatus.fail && { smsErrorMsg: '', weixinErrorMsg: '' }),
    status: signStatus,
    sms_status: parcel.smsNoticeStatus,
    weixin_status: parcel.weixinNoticeStatus,
    voice_status: parcel.voiceNoticeStatus,
    isHavePic: picUrlAll || errorPicUrl ? 3 : 0,
    isPutPic: putPicUrl ? 1 : 0,
  } satisfies ParcelRecord;
}
