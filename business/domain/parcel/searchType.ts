import { checkIsPhoneNum } from '@/app/format/phones';

/** What a typed or scanned text is, as the counter search names and asks for it. */
export function getSearchType(combinedNo: string, professional?: unknown) {
  const { length } = combinedNo;
  const as = (searchType: string, searchTitle: string) => ({ combinedNo, searchTitle, searchType });
  if (length === 6 && professional !== 1) return as('0', '提货码搜索');
  if (length === 4 || checkIsPhoneNum(combinedNo)) return as('2', '手机号搜索');
  return length > 8 ? as('3', '运单号搜索') : as('1', '包裹编号搜索');
}

/** What the user may search by instead. A professional station gives out no pick-up codes. */
export const selectType = [
  { name: '包裹编号', type: '1' },
  { name: '手机号', type: '2' },
  { name: '运单号', type: '3' },
];
export const selectTypeNormal = [
  { name: '手机号', type: '2' },
  { name: '提货码', type: '0' },
  { name: '运单号', type: '3' },
];
