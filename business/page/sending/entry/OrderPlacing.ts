import dayjs from 'dayjs';
import { formatArray } from '@/app/format/json';
import { gotNoReply } from '@/app/hooks/failures';
import { querySendPageListActionName, simpleSendActionName } from '@/app/request/sendGateway';
import type { SendOrderForm, SendOrderRow } from '@/app/request/sendOperations';
import { isSameId, type Id } from '@/business/domain/types/ids';
import type { SendService } from '../useSendService';

const pageSize = 10;
const mostPages = 50;
/** The clocks of phone and server differ a little. */
const clockDrift = 60;

const seconds = () => Date.now() / 1000;

/** A list may leave out what it doesn't show. */
function isOrderOf(request: SendOrderForm, row: SendOrderRow) {
  const parties: [Id | undefined, Id][] = [
    [row.sendName, request.sendName],
    [row.sendPhone, request.sendPhone],
    [row.sendPlace, request.sendCityName],
    [row.sendAddress, request.sendDetailPlace],
    [row.receiveName, request.receiveName],
    [row.receivePhone, request.receivePhone],
    [row.receiveProvince, request.receiveProvinceName],
    [row.receivePlace, request.receiveCityName],
    [row.receiveArea, request.receiveAreaName],
    [row.receiveDetailPlace, request.receiveDetailPlace],
  ];
  return (
    isSameId(row.expressId, request.expressId) &&
    Number(row.weight) === request.weight &&
    parties.every(([held, sent]) => held === undefined || String(held).trim() === String(sent).trim())
  );
}

/** Of all forms: the customer's next parcel may be just like the last one. */
const placed = new Set<string>();

/** Places the orders of one form, and none twice because a reply was lost. */
export class OrderPlacing {
  /** When the first order was sent that may or may not have arrived. */
  private unansweredSince?: number;

  constructor(private readonly send: SendService) {}

  /** Returns the order's id. */
  async place(request: SendOrderForm): Promise<Id> {
    const id = (await this.findUnanswered(request)) ?? (await this.submit(request));
    placed.add(String(id));
    this.unansweredSince = undefined;
    return id;
  }

  private async submit(request: SendOrderForm) {
    const sentAt = seconds();
    try {
      return (await this.send(simpleSendActionName, request))?.sendId ?? '';
    } catch (failure) {
      if (gotNoReply(failure)) this.unansweredSince ??= sentAt;
      throw failure;
    }
  }

  private async findUnanswered(request: SendOrderForm) {
    if (this.unansweredSince === undefined) return undefined;
    const since = this.unansweredSince - clockDrift;
    const [startDate, endDate] = [since, seconds() + clockDrift].map(at => dayjs.unix(at).format('YYYYMMDD'));
    for (let page = 1; page <= mostPages; page++) {
      const query = { startDate: startDate!, endDate: endDate!, expressId: request.expressId, orderState: '' };
      const reply = await this.send(querySendPageListActionName, { ...query, pageSize, pageIndex: String(page) });
      const rows = formatArray(reply?.records);
      const isOurs = (row: SendOrderRow) => Number(row.time) >= since && !placed.has(String(row.id));
      const found = rows.find(row => isOurs(row) && isOrderOf(request, row));
      if (found || rows.length < pageSize) return found?.id;
    }
    return undefined;
  }
}
