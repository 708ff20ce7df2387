import dayjs from 'dayjs';
import { formatArray } from '@/app/format/json';
import { querySendPageListActionName } from '@/business/domain/sendOrder/sendApi';
import type { SendOrderRow } from '@/business/domain/types/sendOperations';
import { serverNow } from '@/app/request/serverClock';
import { standingOf } from '@/business/domain/sendOrder/codes';
import { isSameId, type Id } from '@/business/domain/types/ids';
import type { SendService } from './useSendService';

const pageSize = 10;
const mostPages = 50;
const second = 1000;
/** The server's clock is known to within a slow reply. */
const clockDrift = 60 * second;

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

/** Whichever page has placed them: the customer's next parcel may be just like the last one. */
const known = new Set<string>();

export const keepPlaced = (ids: Id[]) => ids.forEach(id => known.add(String(id)));

/** Orders like this one that have reached the server since then, though no page has heard of them: their replies were lost. */
export async function findPlaced(send: SendService, order: OrderLikeness, since: number, count = 1) {
  const first = since - clockDrift;
  const [startDate, endDate] = [first, serverNow() + clockDrift].map(at => dayjs(at).format('YYYYMMDD'));
  const query = { startDate: startDate!, endDate: endDate!, expressId: textOf(order.expressId), orderState: '' };
  const isLost = (row: SendOrderRow) =>
    Number(row.time) * second >= first && !known.has(String(row.id)) && !standingOf(row).isCancelled;
  const found: SendOrderRow[] = [];
  for (let page = 1; page <= mostPages; page++) {
    const reply = await send(querySendPageListActionName, { ...query, pageSize, pageIndex: String(page) });
    const rows = formatArray(reply?.records);
    found.push(...rows.filter(row => isLost(row) && isLike(order, row)));
    if (found.length >= count || rows.length < pageSize) break;
  }
  return found.slice(0, count);
}
