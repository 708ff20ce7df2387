import type { RkSettingData } from '@/app/store/settingRecords';
import { deliveryType } from '@/business/domain/codes';
import type { PacketInfo, SavePacketRequest } from '@/business/domain/types/parcel';
import type { ScanResultItem } from '../scanList';

const packetOf = (row: ScanResultItem): PacketInfo => ({
  recipientMobile: row.inputPhone || `${row.sevenPhone ?? ''}${row.lastPhone ?? ''}`,
  mailNo: row.barcode,
  recipientName: row.inputName,
  autoNumber: row.autoNumber,
  frameCode: row.pickerValue,
  companyName: row.selectCompany?.companyName,
  companyId: row.selectCompany?.companyId,
  num: row.number,
  type: row.type,
  encodeType: row.encodeType,
});

/** Tells whether a row is still what a save has sent. */
export const sentAs = (row: ScanResultItem) => JSON.stringify(packetOf(row));

/** Takes all rows in at one go. */
export const batchRequest = (
  rows: ScanResultItem[],
  { deliveryType: way }: RkSettingData,
): Omit<SavePacketRequest, 'stationId' | 'stationName' | 'source'> => ({
  goodsGoingType: way === deliveryType.close ? '1' : '2',
  inputWay: '1',
  privacySheet: '0',
  submitPoint: 'localBatch',
  packetInfo: rows.map(row => ({ ...packetOf(row), expId: row.selectCourier?.expId })), // without one, the usual courier is billed
});
