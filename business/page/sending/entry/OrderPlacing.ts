import dayjs from 'dayjs';
import { isEqual } from 'es-toolkit/predicate';
import { formatArray } from '@/app/format/json';
import { gotNoReply } from '@/app/hooks/failures';
import { modifySendActionName, querySendPageListActionName, simpleSendActionName } from '@/app/request/sendGateway';
import type { SendOrderForm, SendOrderRow } from '@/app/request/sendOperations';
import { serverNow } from '@/app/request/serverClock';
import { standingOf } from '@/business/domain/sendOrder/codes';
import { isSameId, type Id } from '@/business/domain/types/ids';
import { afterCoupon } from '../amounts';
import type { SendService } from '../useSendService';

const pageSize = 10;
const mostPages = 50;
/** The server's clock is known to within a slow reply. */
const clockDrift = 60;

const seconds = () => serverNow() / 1000;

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
  /** The last order that may or may not have arrived, and when the first of them was sent. */
  private unanswered?: { since: number; request: SendOrderForm };

  constructor(private readonly send: SendService) {}

  /** Returns the order's id. */
  async place(request: SendOrderForm): Promise<Id> {
    const found = await this.findUnanswered(request);
    if (found && !isEqual(request, this.unanswered?.request)) await this.correct(found, request);
    const id = found?.id ?? (await this.submit(request));
    placed.add(String(id));
    this.unanswered = undefined;
    return id;
  }

  private async submit(request: SendOrderForm) {
    const since = this.unanswered?.since ?? seconds();
    try {
      return (await this.send(simpleSendActionName, request))?.sendId ?? '';
    } catch (failure) {
      if (gotNoReply(failure)) this.unanswered = { since, request };
      throw failure;
    }
  }

  /** Freight, goods or remark were changed since it was sent. */
  private correct({ id, couponMoney }: SendOrderRow, request: SendOrderForm) {
    const money = afterCoupon(request.money, couponMoney);
    return this.send(modifySendActionName, { ...request, money, sendId: id });
  }

  private async findUnanswered(request: SendOrderForm) {
    if (!this.unanswered) return undefined;
    const since = this.unanswered.since - clockDrift;
    const [startDate, endDate] = [since, seconds() + clockDrift].map(at => dayjs.unix(at).format('YYYYMMDD'));
    for (let page = 1; page <= mostPages; page++) {
      const query = { startDate: startDate!, endDate: endDate!, expressId: request.expressId, orderState: '' };
      const reply = await this.send(querySendPageListActionName, { ...query, pageSize, pageIndex: String(page) });
      const rows = formatArray(reply?.records);
      const isOurs = (row: SendOrderRow) =>
        Number(row.time) >= since && !placed.has(String(row.id)) && !standingOf(row).isCancelled;
      const found = rows.find(row => isOurs(row) && isOrderOf(request, row));
      if (found || rows.length < pageSize) return found;
    }
    return undefined;
  }
}
