import type { OrderToPrint } from '@/business/components/printing/useSendOrderPrint';
import type { Id } from '@/business/domain/types/ids';

export const mostCopies = 30;

const typedCount = (text: string) => Number(text.replace(/\D/g, ''));

export const copiesOf = (text: string) => Math.min(mostCopies, Math.max(1, typedCount(text)));

export const copiesRefusal = (text: string) =>
  typedCount(text) > mostCopies ? '最多打印30条' : typedCount(text) < 1 ? '最少打印1条' : '';

/** The copy orders of one print page. Those of a run that stopped serve the next one. */
export class OrderCopies {
  private made: Id[] = [];
  private readonly numbered = new Set<Id>();

  /** `copy` returns the new ids and then the copied order's own, or an empty list after a failure. */
  constructor(private readonly copy: (copyNum: number) => Promise<Id[]>) {}

  /** The copies, then the order itself; empty when the copies can't be had. */
  async idsFor(count: number, id: Id) {
    const missing = count - 1 - this.made.length;
    if (missing > 0) {
      const ids = await this.copy(missing);
      if (!ids.length) return [];
      this.made.push(...ids.slice(0, -1));
    }
    return [...this.made.slice(0, count - 1), id];
  }

  /** The same, with what each still needs. */
  async ordersFor(count: number, { id, expressNum }: { id: Id; expressNum?: string }): Promise<OrderToPrint[]> {
    if (expressNum) this.keepNumber(id);
    return (await this.idsFor(count, id)).map(each => ({ id: each, needsNumber: !this.numbered.has(each) }));
  }

  /** The order has a waybill number now, even if its print fails. */
  keepNumber = (id: Id) => void this.numbered.add(id);

  /** A run of so many has come to its end. */
  spend(count: number) {
    this.made = this.made.slice(count - 1);
  }
}
