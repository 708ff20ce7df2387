import type { UserInfo } from '@/app/store/userInfo';
import { isIos } from '@/native/platform';
import { outWayStatus } from '../codes';
import { getPracelStatusType } from '../statusNames';
import type { BatchProblemReturnRequest, ParcelRecord, PickPacketRequest } from '../types/parcel';

/** Why a parcel is refused, and what makes it abnormal. */
export const rejectArray = ['包裹破损', '包裹遗失', '延迟通知', '服务态度', '客户拒收', '其他原因'].map(name => ({
  name,
}));
export const issueArray = ['无人取件', '快递员带走', '改派/错分', '发件退回', '二派', '其他原因'].map(name => ({
  name,
}));
/** What a problem parcel becomes, by the place of its kind: refused or abnormal. */
export const status = { 0: '3', 1: '4' } as const;

/** Who took a parcel for its recipient. */
export const pickupRemarks = ['本人签收', '配偶代收', '父母代收', '朋友代收'] as const;

/** This device, as the one that hands out. */
export const getOutWay = () => (isIos() ? outWayStatus.out_way_ios : outWayStatus.out_way_android);

export const joinIds = (parcels: ParcelRecord[]) => parcels.map(({ parcelId }) => parcelId).join(',');

/** A remark that isn't stored yet, and the parcels that it was chosen for. */
export interface OpenRemark {
  text: string;
  parcels: ParcelRecord[];
}

/** A hand-out to someone at the counter. The last parcel tells the recipient, and none gets another's remark. */
export function pickPacketOf(
  parcels: ParcelRecord[],
  { userId = '', stationName, superPwd, professional }: UserInfo,
  remark: OpenRemark,
): Omit<PickPacketRequest, 'outSource'> {
  const last = parcels.at(-1);
  const remarked = new Set(remark.parcels.map(({ parcelId }) => parcelId));
  return {
    stationId: userId,
    stationName,
    packetIds: joinIds(parcels),
    outWay: getOutWay(),
    superPwd: superPwd || '',
    takeCode: professional === 0 ? (last?.takeCode ?? '') : '-1',
    mobile: last?.recipientMobile ?? '',
    comment: parcels.every(({ parcelId }) => remarked.has(parcelId)) ? remark.text : '',
  };
}

/** A hand-out from the parcel lists and details, where nobody named a code or a phone. */
export const listPickPacketOf = (
  parcels: ParcelRecord[],
  comment: string,
  { userId = '', stationName }: UserInfo,
): PickPacketRequest => ({
  stationId: userId,
  stationName,
  packetIds: joinIds(parcels),
  outWay: getOutWay(),
  outSource: '12',
  superPwd: '1',
  takeCode: '',
  mobile: '',
  comment,
});

/** Problem parcels that go back to their express companies. */
export const problemReturnOf = (
  parcels: ParcelRecord[],
  content: string,
  stationId: BatchProblemReturnRequest['stationId'],
): BatchProblemReturnRequest => ({
  stationId,
  content,
  outWay: getOutWay(),
  packets: parcels.map(({ parcelId, parcelStatus }) => ({
    parcelId,
    status: getPracelStatusType(parcelStatus).name === '拒收件' ? '6' : '7',
  })),
});
