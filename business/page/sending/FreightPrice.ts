import { passOnFault } from '@/app/hooks/failures';
import { calculationMoneyActionName } from '@/business/domain/sendOrder/sendApi';
import type { SendOperations } from '@/business/domain/types/sendOperations';
import { Toast } from '@/common/base/toast';
import { freightOf } from './amounts';
import type { SendService } from './useSendService';

export type PriceRequest = SendOperations[typeof calculationMoneyActionName]['request'];

const keyOf = ({ expressId, receiveCityName, sendPhone, weight, sendId }: PriceRequest) =>
  [expressId, receiveCityName, sendPhone, Number(weight), sendId].join('|');

const parcelKeyOf = (request: PriceRequest) => keyOf({ ...request, sendPhone: '' });

/** Knows what the freight on show belongs to, and asks for a price only when that has changed. */
export class FreightPrice {
  private settledFor?: string;
  /** The same without the sender's phone, while a typed or stored freight is on show. */
  private givenFor?: string;
  private lastNamed?: string;
  private asked?: { key: string; answer: Promise<void> };
  /** Only the newest price that was asked for counts. */
  private turn = 0;

  constructor(
    private readonly send: SendService,
    /** Hears the freight that a reply names, in yuan with two decimals. */
    private readonly take: (money: string) => void,
  ) {}

  /** The freight on show was stored with this, or typed for it. Without a request it belongs to nothing. */
  settle(request?: PriceRequest) {
    this.settledFor = this.lastNamed = request && keyOf(request);
    this.givenFor = request && parcelKeyOf(request);
    this.dropAsked();
  }

  /** For a field that was left or a choice: asks if that has changed something, and not again after a refusal. */
  follow(request: PriceRequest) {
    if (keyOf(request) !== this.lastNamed) void this.isAnswered(request);
  }

  /** For a press: whether the freight on show belongs to this, after asking if need be. A toast has told why it doesn't. */
  isSettled(request: PriceRequest) {
    if (parcelKeyOf(request) === this.givenFor) this.settle(request); // another freight would be sent unseen
    return this.isAnswered(request);
  }

  private async isAnswered(request: PriceRequest) {
    const key = keyOf(request);
    this.lastNamed = key;
    if (key === this.settledFor) this.dropAsked();
    else if (key !== this.asked?.key) this.asked = { key, answer: this.ask(key, request) };
    await this.asked?.answer;
    return key === this.settledFor;
  }

  private dropAsked() {
    this.turn++;
    this.asked = undefined;
  }

  private async ask(key: string, request: PriceRequest) {
    const turn = ++this.turn;
    try {
      const money = freightOf(await this.send(calculationMoneyActionName, request));
      if (turn !== this.turn) return;
      if (!money) return Toast.showShortCenter('未查到运费，请输入运费～');
      this.settledFor = key;
      this.givenFor = undefined;
      this.take(money);
    } catch (failure) {
      passOnFault(failure);
    } finally {
      if (turn === this.turn) this.asked = undefined;
    }
  }
}
