import { checkIsPhoneNum } from '../../../app/format/phones';

/** What a typed or scanned text is, as the counter search names and asks for it. */
export function getSearchType(combinedNo: string, professional?: unknown) {
  const { length } = combinedNo;
  const as = (searchType: string, searchTitle: string) => ({ combinedNo, searchTitle, searchType });
  if (length === 6 && professional !== 1) return as('0', '提货码搜索');
  if (length === 4 || checkIsPhoneNum(combinedNo)) return as('2', '手机号搜索');
  return length > 8 ? as('3', '运单号搜索') : as('1', '包裹编号搜索');
}
