import { parcelStatus } from '@/business/domain/codes';
import type { ParcelInView } from '@/native/browser/state';

/** A label to hold before the camera, as its list shows it. */
export interface ListedLabel extends ParcelInView {
  title: string;
  /** What is special about the parcel. */
  tag?: string;
}

/** A row of the console's parcels: those on their way have a company's name, those at the station a code and a state. */
export interface ParcelRow {
  mailNo: string;
  recipientName: string;
  recipientMobile: string;
  type: number;
  companyName?: string;
  takeCode?: string;
  parcelStatus?: number;
}

const waybillTags = [undefined, '到付', '代收', '拦截', '精准', '隐私', 'VIP', '生鲜', '电联'];
const problems: unknown[] = [parcelStatus.reject, parcelStatus.unusual];

export const labelsOf = (rows: ParcelRow[]): ListedLabel[] =>
  rows.map(row => ({
    code: row.mailNo,
    phone: row.recipientMobile,
    name: row.recipientName,
    company: row.companyName,
    title: row.takeCode ?? row.companyName?.replace(/快递|速递|速运|\/.*/, '') ?? '',
    tag: problems.includes(row.parcelStatus) ? '问题件' : waybillTags[row.type],
  }));
