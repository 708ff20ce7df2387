import { dateFormatFunc } from '@/app/format/dates';
import type { RkSettingData } from '@/app/store/settingRecords';
import { withoutLetter } from '@/business/domain/pickupCode/storedCode';
import { getOutSourceStatus, getOutWayStatus, getParcelTime } from '@/business/domain/statusNames';
import type { ParcelRecord } from '@/business/domain/types/parcel';

/** The page that a row stands on, where the row differs by it. */
export type ParcelRowOrigin = '' | 'HomePickupGoodsPage' | 'SignNoOutputPage' | 'HomeNoticeListPage';

export function recipientNameOf({ recipientName, recName }: ParcelRecord) {
  const name = recipientName || recName || '未命名';
  return name.length > 5 ? `${name.slice(0, 5)}...` : name;
}

export const recipientPhoneOf = ({ recipientMobile, recMobile }: ParcelRecord) => recipientMobile || recMobile || '';

/** Lists give the code in two parts or whole; the counter always in two. */
export function shelfCodeOf(
  { frameCode = '', num = '' }: ParcelRecord,
  { originType, hidesLetter }: { originType?: ParcelRowOrigin; hidesLetter?: RkSettingData['noShowCharacter'] } = {},
) {
  const isInParts = frameCode.endsWith('-') || frameCode.length === 1 || originType === 'HomePickupGoodsPage';
  const code = frameCode && isInParts ? frameCode + num : frameCode;
  return hidesLetter ? withoutLetter(code) : code;
}

const isWaiting = ({ parcelStatus }: ParcelRecord) => getParcelTime(parcelStatus).name === '待出库';

function shownTime(parcel: ParcelRecord) {
  const { arriveTimestamp, outTimestamp, lastTimestamp, storageTime } = parcel;
  switch (getParcelTime(parcel.parcelStatus).name) {
    case '待出库':
      return arriveTimestamp;
    case '已出库':
      return Number(outTimestamp) ? outTimestamp : lastTimestamp;
    case '问题件':
      return lastTimestamp;
    default:
      return storageTime;
  }
}

/** When the parcel came, or when it left or was set aside: "12/26 14:21入". */
export function timeTextOf(parcel: ParcelRecord, originType?: ParcelRowOrigin) {
  const suffix = isWaiting(parcel) || originType === 'SignNoOutputPage' ? '入' : '出';
  return dateFormatFunc(shownTime(parcel), 'MM/DD HH:mm') + suffix;
}

/** What handed the parcel out and how it was found; lists add "出库" or "提货". */
export const outWayNameOf = ({ outWay, outSource }: ParcelRecord, ending: string) =>
  getOutWayStatus(outWay).name + getOutSourceStatus(outSource).name + ending;
