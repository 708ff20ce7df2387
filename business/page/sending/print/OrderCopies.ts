import { serverTime } from '@/app/request/serverClock';
import type { OrderToPrint } from '@/business/components/printing/useSendOrderPrint';
import { queryAppSendDetailActionName } from '@/business/domain/sendOrder/sendApi';
import type { Id } from '@/business/domain/types/ids';
import type { SendOrder } from '@/business/domain/types/sendOperations';
import { findPlaced, keepPlaced } from '../placedOrders';
import type { SendService } from '../useSendService';

export const mostCopies = 30;

const typedCount = (text: string) => Number(text.replace(/\D/g, ''));

export const copiesOf = (text: string) => Math.min(mostCopies, Math.max(1, typedCount(text)));

export const copiesRefusal = (text: string) =>
  typedCount(text) > mostCopies ? '最多打印30条' : typedCount(text) < 1 ? '最少打印1条' : '';

/** The copy orders of one print page. Those of a run that stopped serve the next one. */
export class OrderCopies {
  private made: Id[] = [];
  private readonly numbered = new Set<Id>();
  /** When copies were first asked for in vain, until some are there. Their reply may have been lost. */
  private failedAt?: number;

  constructor(
    private readonly send: SendService,
    /** Returns the new ids and then the copied order's own, or an empty list after a failure. */
    private readonly copy: (copyNum: number) => Promise<Id[]>,
  ) {}

  /** The copies, then the order itself; empty when the copies can't be had. */
  async idsFor(count: number, { id }: Pick<SendOrder, 'id'>) {
    keepPlaced([id]);
    const missing = () => count - 1 - this.made.length;
    if (missing() > 0 && this.failedAt) {
      const order = await this.send(queryAppSendDetailActionName, { id }); // the page may lack it
      const lost = await findPlaced(this.send, { ...order, sendPlace: order?.sendCity }, this.failedAt);
      this.take(lost.map(copy => copy.id));
    }
    if (missing() > 0) {
      const askedAt = serverTime().earliest;
      const ids = await this.copy(missing());
      if (!ids.length) {
        this.failedAt ??= askedAt;
        return [];
      }
      this.take(ids.slice(0, -1));
    }
    return [...this.made.slice(0, count - 1), id];
  }

  /** The same, with what each still needs. */
  async ordersFor(count: number, order: Pick<SendOrder, 'id' | 'expressNum'>): Promise<OrderToPrint[]> {
    if (order.expressNum) this.keepNumber(order.id);
    return (await this.idsFor(count, order)).map(id => ({ id, needsNumber: !this.numbered.has(id) }));
  }

  /** The order has a waybill number now, even if its print fails. */
  keepNumber = (id: Id) => void this.numbered.add(id);

  /** Their waybills have come out. */
  spend(printed: Id[]) {
    this.made = this.made.filter(id => !printed.includes(id));
  }

  private take(ids: Id[]) {
    if (ids.length) this.failedAt = undefined;
    keepPlaced(ids);
    this.made.push(...ids);
  }
}
