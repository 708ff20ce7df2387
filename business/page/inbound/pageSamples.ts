/*
 * Supplies the inbound pages with sample data to start from. Announced parcels from the sample
 * database are turned into scan rows, which reach a page either as kept JSON text or directly in
 * its params. Numbers fall with the index, so the rows stand newest first: the first is A9-1-1003,
 * the second A9-1-1002.
 */
import type { PageSamples, SampleData } from '@/phones/samples';
import { companyName } from '@/station/topics/brands/catalogue';
import type { Parcel } from '@/station/topics/parcels/parcels';
import type { ScanResultItem } from './scanList';

/** Three parcels on their way, scanned and not yet submitted; the second is for someone on the red list. */
const scans = ({ station }: SampleData): ScanResultItem[] =>
  station.platform.db
    .all<Parcel>('SELECT * FROM announced WHERE stationId = 1001 LIMIT 3')
    .map(({ mailNo, recipientMobile, recipientName, companyId }, index) => ({
      barcode: mailNo,
      inputPhone: recipientMobile,
      inputName: recipientName,
      selectCompany: { companyId, companyName: companyName(companyId) },
      pickerValue: 'A9-1',
      number: String(1003 - index),
      autoNumber: `A9-1-${1003 - index}`,
      type: '0',
      encodeType: '2',
      status: index === 1 ? '2' : undefined,
    }));

/**
 * The list is text here because `readScanList` parses what the device holds under
 * `localScanResultList`.
 */
const batch = (data: SampleData) => ({
  params: { type: 'more' as const },
  kept: { localScanResultList: JSON.stringify(scans(data)), scanModelInfoModal: 'close' },
});

export const samples = {
  BatchBarGunInputGoodsPage: batch,
  BatchInputGoodsHHPage: batch,
  BatchInputGoodsPage: batch,
  // This page takes its rows as an array in the params.
  BatchLocalNoUploadPage: data => ({ params: { localScanResultList: scans(data) } }),
  PrivacyInputGoodsPage: batch,
} satisfies PageSamples;

/**
 * Merges these samples into the shared interface, so their types follow from the object above.
 */
declare module '@/phones/samples' {
  interface Sampled {
    inbound: typeof samples;
  }
}
