/*
 * Takes an order from reading through editing and confirming to payment. `open` fills the state
 * from the server's copy, the field handlers change it, and a press checks both fields and waits
 * for the price before it confirms. Cash and pushed payments finish at once, while a scan shows a
 * code and is polled each second. `workWith` must have run before `open`. The price, `toldAt` and
 * the identity of the state object together decide whether a press still stands for what was on
 * screen.
 */
import { pick } from 'es-toolkit/object';
import { isEqual } from 'es-toolkit/predicate';
import { delay } from 'es-toolkit/promise';
import { isNumberStrToFix } from '@/app/format/validators';
import { passOnFault } from '@/app/hooks/failures';
import { appCheckIsPaidActionName, queryAppSendDetailActionName } from '@/business/domain/sendOrder/sendApi';
import type { PaymentRequest, PaymentWay, SendOrder } from '@/business/domain/types/sendOperations';
import type { ApiEnvelope } from '@/app/request/types';
import { isFromMiniProgram, standingOf } from '@/business/domain/sendOrder/codes';
import type { Id } from '@/business/domain/types/ids';
import { StateHolder } from '@/common/base/StateHolder';
import { taps } from '@/common/base/taps';
import { Toast } from '@/common/base/toast';
import { pressTime, sumYuan } from '../amounts';
import { FreightPrice } from '../FreightPrice';
import type { SendService } from '../useSendService';

export interface CollectionServices {
  send: SendService;
  confirm: (request: {
    sendId: Id;
    weight: string;
    money: string;
    paymentWay: PaymentWay;
  }) => Promise<ApiEnvelope<PaymentRequest>>;
  /** Shows the order as it has just been read. */
  show: (order: SendOrder) => void;
  reload: () => unknown;
  /** Prints, and reloads when that has ended. */
  print: (order: SendOrder) => unknown;
  /** Keeps the buttons from printing the order, and its page from printing at all, until this has ended. */
  printPaid: (order: SendOrder, print: () => Promise<unknown>) => Promise<unknown>;
}

/** How the two collecting pages differ. */
export const collectingPages = {
  list: { checkToast: 'showShortTop', foldsWays: true, keepsTyped: false },
  detail: { checkToast: 'showShortCenter', foldsWays: false, keepsTyped: true },
} as const;

const fields = {
  payWeight: {
    // 99.99 is within the limit, 100 is not.
    isSound: (text: string) => isNumberStrToFix(text) && Number(text) < 100,
    refusal: '请输入小于100的有效数值,最多2位小数～',
  },
  totalMoney: { isSound: (text: string) => isNumberStrToFix(text), refusal: '请输入有效的数值,最多2位小数～' },
};
export type CollectionField = keyof typeof fields;

export interface CollectionState extends Record<CollectionField, string> {
  order: SendOrder;
  /** After the coupon, where `totalMoney` is before it. */
  payMoney: string;
  payType: PaymentWay;
  payTypeTitle: '微信' | '支付宝';
  codeUrl: string;
  showMorePayType: boolean;
  paySelectViewShow: boolean;
  payViewShow: boolean;
}

type Amounts = Pick<CollectionState, CollectionField | 'payMoney'>;

/**
 * The server's `money` is already less the coupon, so the total adds it back: 10.1 and 2.2 give a
 * `totalMoney` of 12.30 and a `payMoney` of 10.10.
 */
const amountsOf = ({ weight, money, couponMoney }: SendOrder): Amounts => ({
  payWeight: String(weight ?? ''),
  totalMoney: sumYuan(money, couponMoney),
  payMoney: sumYuan(money),
});

const second = 1000;

/** Confirms an order's weight and freight, and waits for the customer to pay. */
export class FreightCollection extends StateHolder<CollectionState> {
  private services!: CollectionServices;
  private payTimer?: ReturnType<typeof setInterval>;
  /**
   * The services are looked up at each call, because this field is set before `workWith` has run.
   */
  private readonly price = new FreightPrice(
    (...request) => this.services.send(...request),
    money => this.takePrice(money),
  );
  /** When the sheet last told another amount or a refusal. A press that began before it doesn't count. */
  private toldAt = -Infinity;
  private isOnTop = true;
  /** Of a confirmation that failed: what the order itself held, and what was to be confirmed. */
  private unconfirmed?: { own: Amounts; typed: Amounts };

  constructor(private readonly page: (typeof collectingPages)[keyof typeof collectingPages]) {
    super({
      order: { id: '' },
      payWeight: '',
      totalMoney: '',
      payMoney: '',
      payType: 'wechatScan',
      payTypeTitle: '微信',
      codeUrl: '1',
      showMorePayType: false,
      paySelectViewShow: false,
      payViewShow: false,
    });
  }

  workWith(services: CollectionServices) {
    this.services = services;
  }

  /** The order may have changed since it was listed, also on another phone. Without an answer the sheet stays closed. */
  open = async ({ id }: SendOrder) => {
    const order = await this.services.send(queryAppSendDetailActionName, { id });
    if (!order?.id) return;
    // Comes before the checks below, so the page also learns of an order that was paid or
    // cancelled elsewhere.
    this.services.show(order);
    const { isPaid, isCancelled } = standingOf(order);
    if (isCancelled || isPaid) return Toast.showShortCenter(isCancelled ? '订单已取消' : '订单已付款');
    // The page may have been covered while the order was being read.
    if (!this.isOnTop) return;
    const own = amountsOf(order);
    // Amounts from a failed confirmation return only if the order still holds what it held then.
    // Any change on the server makes its own amounts win.
    this.set({
      ...(isEqual(own, this.unconfirmed?.own) ? this.unconfirmed?.typed : own),
      order,
      payType: isFromMiniProgram(order) ? 'pushCustomer' : 'wechatScan',
      paySelectViewShow: true,
    });
    // Must follow `set`, as the request is built from the state. An existing freight counts as the
    // price of its weight; a total of 0 leaves the price to be asked for.
    this.price.settle(Number(this.state.totalMoney) ? this.priceRequest() : undefined);
  };

  closeSheet = () => {
    this.price.settle();
    this.set({ paySelectViewShow: false, ...(this.page.foldsWays && { showMorePayType: false }) });
  };

  valChange = (field: CollectionField, text: string) => {
    // New text makes an earlier refusal or price irrelevant, so a press right after typing counts.
    this.toldAt = -Infinity;
    this.set({ [field]: text });
    // A typed freight stands for the weight now in the field. Another weight asks for a price
    // again.
    if (field === 'totalMoney') this.price.settle(this.priceRequest());
  };

  selectChange = (payType: PaymentWay) => this.set({ payType });

  showMorePayTypePress = () => this.set({ showMorePayType: true });

  valWeightCheck = () => {
    // A field can lose its focus because the sheet closes; that must not raise a refusal.
    if (!this.state.paySelectViewShow) return;
    this.check('payWeight');
    void this.price.isSettled(this.priceRequest());
  };

  valMoneyCheck = () => void (this.state.paySelectViewShow && this.check('totalMoney'));

  submitPress = (flag: string) => this.submit(flag).catch(passOnFault);

  closeCode = () => {
    this.stopPoll();
    this.set({ payViewShow: false });
    this.services.reload();
  };

  /** A page that is covered or closed doesn't poll, not even for a confirmation that is still under way. */
  setOnTop(isOnTop: boolean) {
    this.isOnTop = isOnTop;
    if (!isOnTop) this.stopPoll();
  }

  /** Confirms what the operator has read: a press that brings another amount only shows it. */
  private async submit(flag: string) {
    // Told at 1000 ms, a press whose touch began at 990 and that lands at 1080 is dropped, while
    // one begun at 1001 counts.
    const beganBefore = taps.startedAt <= this.toldAt && Date.now() - this.toldAt < pressTime;
    if (!this.state.paySelectViewShow || beganBefore) return;
    if (!this.check('payWeight') || !this.check('totalMoney')) return;
    // Relies on each `set` making a new state object. Typing, another way of payment, a new price
    // or a reopened sheet during the wait thus all cancel this press.
    const confirmed = this.state;
    if (!(await this.price.isSettled(this.priceRequest())) || confirmed !== this.state) return;
    // Closing before the request goes out keeps a second press from confirming again.
    this.closeSheet();
    await this.confirmSendPrice(flag);
  }

  private check(field: CollectionField) {
    if (fields[field].isSound(this.state[field])) return true;
    Toast[this.page.checkToast](fields[field].refusal);
    this.toldAt = Date.now();
    this.set({ [field]: '0.00' });
    // The freight that was settled is gone with the refused text.
    if (field === 'totalMoney') this.price.settle();
    return false;
  }

  private priceRequest() {
    const { order, payWeight: weight } = this.state;
    const { id: sendId, expressId = '', receivePlace: receiveCityName = '', sendPhone = '' } = order;
    return { sendId, expressId, receiveCityName, sendPhone, weight };
  }

  private takePrice(payMoney: string) {
    const totalMoney = sumYuan(payMoney, this.state.order.couponMoney);
    // Compared as numbers, so 12.3 and 12.30 are the same. Setting an equal amount would replace
    // the state and cancel the press that waits for this price.
    if (Number(totalMoney) === Number(this.state.totalMoney)) return;
    this.toldAt = Date.now();
    this.set({ payMoney, totalMoney });
  }

  private async confirmSendPrice(flag: string) {
    // Taken before the wait, since the sheet may be opened on another order before the reply
    // comes.
    const { order, payType } = this.state;
    const typed = pick(this.state, ['payWeight', 'totalMoney', 'payMoney']);
    const request = { sendId: order.id, money: typed.totalMoney, weight: typed.payWeight, paymentWay: payType };
    const reply = await this.services.confirm(request).catch(passOnFault);
    if (reply?.e !== '200') {
      // It may have been confirmed all the same, or by another phone.
      if (reply) Toast.showLongTop(reply.m);
      if (this.page.keepsTyped) this.unconfirmed = { own: amountsOf(order), typed };
      return this.services.reload();
    }
    this.unconfirmed = undefined;
    const { data = {} } = reply;
    if (payType === 'cash') return this.finish('现金收款成功~', order, flag);
    if (payType === 'pushCustomer') return this.finish('成功推送给客户收款~', order, flag);
    const isWeChat = payType === 'wechatScan';
    // Money named in the reply replaces the amount shown with the code.
    this.set({
      payTypeTitle: isWeChat ? '微信' : '支付宝',
      codeUrl: String((isWeChat ? data.weChatCodeUrl : data.aliCodeUrl) || '1'),
      payMoney: String(data.money ?? this.state.payMoney),
      payViewShow: true,
    });
    // If the page was covered during the confirmation, the code is set but no polling starts.
    if (this.isOnTop) this.checkPayStatus(order, flag);
  }

  private checkPayStatus(order: SendOrder, flag: string) {
    this.stopPoll();
    const check = async () => {
      const reply = await this.services.send(appCheckIsPaidActionName, { sendId: order.id });
      // A check can outlast the second between two of them. Comparing timers drops answers that
      // arrive after the code was closed, the poll stopped or another check succeeded. `paid` may
      // come as a number or a string.
      if (this.payTimer !== timer || String(reply?.paid) !== '1') return;
      this.stopPoll();
      this.set({ payViewShow: false });
      this.finish(`${this.state.payTypeTitle}收款成功`, order, flag);
    };
    const timer = setInterval(() => void check().catch(passOnFault), second);
    this.payTimer = timer;
  }

  private stopPoll() {
    clearInterval(this.payTimer);
    this.payTimer = undefined;
  }

  private finish(toast: string, order: SendOrder, flag: string) {
    Toast.showShortCenter(toast);
    this.services.reload();
    if (flag !== 'needPrint') return;
    // The delay lies inside the callback, so `printPaid` covers the second of waiting as well as
    // the print.
    const print = () => delay(second).then(() => this.services.print(order));
    this.services.printPaid(order, print).catch(passOnFault);
  }
}
