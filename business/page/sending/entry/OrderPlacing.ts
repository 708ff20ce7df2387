import { isEqual } from 'es-toolkit/predicate';
import { notingNoReply } from '@/app/hooks/failures';
import { serverNow } from '@/app/request/serverClock';
import { modifySendActionName, simpleSendActionName } from '@/business/domain/sendOrder/sendApi';
import type { Id } from '@/business/domain/types/ids';
import type { SendOrderForm, SendOrderRow } from '@/business/domain/types/sendOperations';
import { afterCoupon } from '../amounts';
import { findPlaced, keepPlaced } from '../placedOrders';
import type { SendService } from '../useSendService';

/** As the list names its fields. */
const listed = (request: SendOrderForm) => ({
  ...request,
  sendPlace: request.sendCityName,
  sendAddress: request.sendDetailPlace,
  receiveProvince: request.receiveProvinceName,
  receivePlace: request.receiveCityName,
  receiveArea: request.receiveAreaName,
});

/** Places the orders of one form, and none twice because a reply was lost. */
export class OrderPlacing {
  /** The last order that may or may not have arrived, and when the first of them was sent. */
  private unanswered?: { since: number; request: SendOrderForm };

  constructor(private readonly send: SendService) {}

  /** Returns the order's id. */
  async place(request: SendOrderForm): Promise<Id> {
    const id = (await this.takeUnanswered(request)) ?? (await this.submit(request));
    keepPlaced([id]);
    this.unanswered = undefined;
    return id;
  }

  private async submit(request: SendOrderForm) {
    const since = this.unanswered?.since ?? serverNow();
    const placing = this.send(simpleSendActionName, request);
    return (await notingNoReply(placing, () => (this.unanswered = { since, request })))?.sendId ?? '';
  }

  private async takeUnanswered(request: SendOrderForm) {
    if (!this.unanswered) return undefined;
    const [found] = await findPlaced(this.send, listed(request), this.unanswered.since);
    if (found && !isEqual(request, this.unanswered.request)) await this.correct(found, request);
    return found?.id;
  }

  /** Freight, goods or remark were changed since it was sent. */
  private correct({ id, couponMoney }: SendOrderRow, request: SendOrderForm) {
    const money = afterCoupon(request.money, couponMoney);
    return this.send(modifySendActionName, { ...request, money, sendId: id });
  }
}
