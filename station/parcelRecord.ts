import type { ParcelRecord } from '../business/domain/types/parcel';
import { companyName } from './catalogue';
import type { Parcel } from './parcels';

/** A parcel as look-ups show it: its code's first part is such that the number may follow, "A3-2-" or "A". */
export function listedParcel(parcel: Parcel) {
  const { id, frameCode, outTimestamp, outWay, signStatus, companyId, picUrlAll, errorPicUrl, putPicUrl, layer, arriveDay, ...rest } = parcel;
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
    status: signStatus,
    sms_status: parcel.smsNoticeStatus,
    weixin_status: parcel.weixinNoticeStatus,
    voice_status: parcel.voiceNoticeStatus,
    isHavePic: picUrlAll || errorPicUrl ? 3 : 0,
    isPutPic: putPicUrl ? 1 : 0,
  } satisfies ParcelRecord;
}
