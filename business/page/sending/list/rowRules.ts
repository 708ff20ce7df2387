/*
 * Pure rules for the rows of the order list: how they fall into days, which courier company they
 * belong to and which buttons they offer. The page groups with them, and `useRowActions` checks a
 * batch and types its actions by them.
 */
import { groupBy } from 'es-toolkit/array';
import { dateFormatFunc } from '@/app/format/dates';
import type { SendOrderRow } from '@/business/domain/types/sendOperations';
import type { ExpressCompany } from '@/app/store/companyRecords';
import { isSameId } from '@/business/domain/types/ids';

/** The days keep the order in which they first occur. */
export const newFlatListhandleOrderToGroup = (rows: readonly SendOrderRow[]) =>
  Object.entries(groupBy(rows, row => dateFormatFunc(row.time, 'MM-DD'))).map(([date, data]) => ({
    key: date,
    date,
    data,
  }));

/** "杭州市" without its "市". */
export const filterText = (text = '', mark: string) =>
  text.lastIndexOf(mark) > 0 ? text.slice(0, text.lastIndexOf(mark)) : text;

/**
 * Ids are compared as strings, so 1 and '1' are one company. No rows give a size of 0 and thus
 * `false`, so an empty batch is refused as well.
 */
export const judgeIsOneCompany = (rows: readonly SendOrderRow[]) =>
  new Set(rows.map(row => String(row.expressId))).size === 1;

/**
 * Tries `expressId` first, then the exact name, and `comId` last; `undefined` if none fits.
 */
export function companyOf({ expressId, expressName, comId }: SendOrderRow, companies: readonly ExpressCompany[]) {
  const withId = (id?: string | number) => companies.find(({ companyId }) => isSameId(companyId, id));
  return withId(expressId) ?? companies.find(({ companyName }) => companyName === expressName) ?? withId(comId);
}

export type RowButton = '收款' | '收款并打印' | '预打印' | '打印' | '再次打印' | '查物流' | '删除';

/** By `orderState`, then by `paymentState`. */
const buttons: Partial<Record<string, RowButton[][]>> = {
  5: [['收款并打印'], ['收款', '预打印', '打印'], ['预打印', '打印']],
  6: [['打印', '收款'], ['收款', '打印'], ['打印']],
  2: [
    ['查物流', '再次打印', '收款'],
    ['收款', '查物流', '再次打印'],
    ['查物流', '再次打印'],
  ],
  3: [['删除'], ['删除'], ['删除']],
};

/**
 * State 5 with payment 1 gives 收款, 预打印 and 打印. An unknown state or a missing payment state gives
 * no buttons.
 */
export const buttonsOf = ({ orderState, paymentState }: SendOrderRow) =>
  buttons[String(orderState)]?.[Number(paymentState)] ?? [];
