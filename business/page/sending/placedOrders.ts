import dayjs from 'dayjs';
import { formatArray } from '@/app/format/json';
import { querySendPageListActionName } from '@/business/domain/sendOrder/sendApi';
import type { SendOrderRow } from '@/business/domain/types/sendOperations';
import { serverTime } from '@/app/request/serverClock';
import { standingOf } from '@/business/domain/sendOrder/codes';
import { isSameId, type Id } from '@/business/domain/types/ids';
import type { SendService } from './useSendService';

const pageSize = 10;
const mostPages = 50;
const second = 1000;

const parties = [
  'sendName',
  'sendPhone',
  'sendPlace',
  'sendAddress',
  'receiveName',
  'receivePhone',
  'receiveProvince',
  'receivePlace',
  'receiveArea',
  'receiveDetailPlace',
] as const;
type OrderLikeness = Pick<SendOrderRow, (typeof parties)[number] | 'expressId' | 'weight'>;

const textOf = (value: Id = '') => String(value).trim();

/** A list may leave out what it doesn't show. */
const isLike = (order: OrderLikeness, row: SendOrderRow) =>
  isSameId(row.expressId, order.expressId) &&
  Number(row.weight) === Number(order.weight) &&
  parties.every(field => row[field] === undefined || textOf(row[field]) === textOf(order[field]));

/** Whichever page has placed or opened them: the customer's next parcel may be just like the last one. */
const known = new Set<string>();

export const keepPlaced = (ids: Id[]) => ids.forEach(id => known.add(String(id)));

/** Orders like this one that have reached the server since then, though no page has heard of them: their replies were lost. */
export async function findPlaced(send: SendService, order: OrderLikeness, since: number) {
  const [startDate, endDate] = [since, serverTime().latest].map(at => dayjs(at).format('YYYYMMDD'));
  const query = { startDate: startDate!, endDate: endDate!, expressId: textOf(order.expressId), orderState: '' };
  const isNew = ({ time }: SendOrderRow) => Number(time) >= Math.floor(since / second);
  const isLost = (row: SendOrderRow) =>
    isNew(row) && !known.has(String(row.id)) && !standingOf(row).isCancelled && isLike(order, row);
  const found = new Map<Id, SendOrderRow>();
  const read = async (page: number, searchName = '') => {
    const fields = { ...query, searchName, pageSize, pageIndex: String(page) } as const;
    const rows = formatArray((await send(querySendPageListActionName, fields))?.records);
    rows.filter(isLost).forEach(row => found.set(row.id, row));
    return rows;
  };

  for (let page = 1; page <= mostPages; page++) {
    const rows = await read(page, textOf(order.receivePhone));
    if (rows.length < pageSize || !rows.some(isNew)) break; // the newest come first
  }
  if (!found.size) await read(1); // the search may know the phone in another form
  return [...found.values()];
}
