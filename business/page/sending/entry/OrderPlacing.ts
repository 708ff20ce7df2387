import { uniqWith } from 'es-toolkit/array';
import { isEqual } from 'es-toolkit/predicate';
import { notingNoReply } from '@/app/hooks/failures';
import { serverTime } from '@/app/request/serverClock';
import { isFromMiniProgram } from '@/business/domain/sendOrder/codes';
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

const parcelOf = ({ expressId, weight }: SendOrderForm) => ({ expressId, weight });

/** Places the orders of one form, and none twice because a reply was lost. */
export class OrderPlacing {
  /** What has got no answer since the first of it was sent. The order that has come of it holds any of these. */
  private unanswered?: { since: number; requests: SendOrderForm[] };

  constructor(
    private readonly send: SendService,
    private readonly isLeft: () => boolean,
  ) {}

  /** Returns the order's id, or nothing when the form was left while a lost order was looked for in vain. */
  async place(request: SendOrderForm): Promise<Id | undefined> {
    const found = await this.takeUnanswered(request);
    if (found === undefined && this.isLeft()) return undefined;
    const id = found ?? (await this.submit(request));
    keepPlaced([id]);
    this.unanswered = undefined;
    return id;
  }

  private async submit(request: SendOrderForm) {
    const reply = await this.noting(request, () => this.send(simpleSendActionName, request));
    return reply?.sendId ?? '';
  }

  private async takeUnanswered(request: SendOrderForm) {
    if (!this.unanswered) return undefined;
    const { since, requests } = this.unanswered;
    const sentParcels = uniqWith(requests.map(parcelOf), isEqual);
    for (const parcel of sentParcels) {
      const likely = await findPlaced(this.send, { ...listed(request), ...parcel }, since);
      const found = likely.find(order => !isFromMiniProgram(order));
      if (!found) continue;
      if (!requests.every(sent => isEqual(sent, request))) await this.correct(found, request);
      return found.id;
    }
  }

  /** All but the parties may have been changed since it was sent. */
  private correct({ id, couponMoney }: SendOrderRow, request: SendOrderForm) {
    const money = afterCoupon(request.money, couponMoney);
    return this.noting(request, () => this.send(modifySendActionName, { ...request, money, sendId: id }));
  }

  private noting<Reply>(request: SendOrderForm, ask: () => Promise<Reply>) {
    const { since, requests } = this.unanswered ?? { since: serverTime().earliest, requests: [] };
    return notingNoReply(ask(), () => (this.unanswered = { since, requests: [...requests, request] }));
  }
}
