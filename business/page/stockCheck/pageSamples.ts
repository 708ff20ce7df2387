/*
 * Gives the pages of the stock check the parameters they are opened with as samples. The scanning
 * pages get a list with one scanned parcel and need no request, while the others first run a check
 * through the station's endpoints, so that their record exists there.
 */
import type { CheckOrder, OpenCheck } from '@/business/domain/types/stockCheck';
import type { PageSamples, SampleData } from '@/phones/samples';
import { scannedRecord } from '@/station/topics/stockCheck/checkParcels';

const checkscope = '0';

/** A saved check of the whole stock that has found one parcel. */
async function savedCheck({ station, parcel }: SampleData) {
  // The check has to be opened before the save, which needs its id.
  const { d } = await station.ask<OpenCheck>('checkParcelApi/selectCheckShelfHave.do', { checkscope });
  const request = { checkorderid: d?.checkorderid, checkOrderInfo: [{ fParcelId: parcel.id }] };
  await station.call('checkParcelApi/insertCheckOrder.do', request);
  // The save's request serves again as the filter: its `checkorderid` picks the check just saved,
  // hence the `!`.
  return (await station.call<CheckOrder[]>('checkParcelApi/selectCheckOrder.do', request))[0]!;
}

const scanning = ({ parcel }: SampleData) => ({
  params: { checkscope, count: 120, checkOrderList: [scannedRecord(parcel)] },
});
const recorded = async (data: SampleData) => ({ params: { type: '0' as const, selectItem: await savedCheck(data) } });

export const samples = {
  InventoryBarGunScanPage: scanning,
  InventoryHasOutPage: recorded,
  InventoryNoOutPage: recorded,
  InventoryResultPage: async data => ({ params: { checkscope, checkId: (await savedCheck(data)).id } }),
  InventoryScanPage: scanning,
  InventoryScanParcelPage: async data => ({ params: { title: '已扫到包裹', checkOrder: await savedCheck(data) } }),
} satisfies PageSamples;

/**
 * Merges these samples into the shared `Sampled` interface, so their types are known there without
 * an import of this module.
 */
declare module '@/phones/samples' {
  interface Sampled {
    stockCheck: typeof samples;
  }
}
