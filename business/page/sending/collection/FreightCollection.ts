import { isNumberStrToFix } from '@/app/format/validators';
import { passOnFault } from '@/app/hooks/failures';
import { appCheckIsPaidActionName, calculationMoneyActionName } from '@/app/request/sendGateway';
import type { PaymentRequest, PaymentWay, SendOrder } from '@/app/request/sendOperations';
import type { ApiEnvelope } from '@/app/request/types';
import type { Id } from '@/business/domain/types/ids';
import { StateHolder } from '@/common/base/StateHolder';
import { Toast } from '@/common/base/toast';
import { pressTime, sumYuan, freightOf } from '../amounts';
import type { SendService } from '../useSendService';

export interface CollectionServices {
  send: SendService;
  confirm: (request: {
    sendId: Id;
    weight: string;
    money: string;
    paymentWay: PaymentWay;
  }) => Promise<ApiEnvelope<PaymentRequest>>;
  reload: () => unknown;
  /** Prints, and reloads when that has ended. */
  print: (order: SendOrder) => unknown;
}

/** How the two collecting pages differ. */
export const collectingPages = {
  list: { checkToast: 'showShortTop', foldsWays: true, keepsTyped: false },
  detail: { checkToast: 'showShortCenter', foldsWays: false, keepsTyped: true },
} as const;

const fields = {
  payWeight: {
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

export const isFromMiniProgram = (order: SendOrder) => String(order.orderSource) === '2';

const second = 1000;

/** Confirms an order's weight and freight, and waits for the customer to pay. */
export class FreightCollection extends StateHolder<CollectionState> {
  private services!: CollectionServices;
  private payTimer?: ReturnType<typeof setInterval>;
  /** Only the newest price that was asked for counts, and none once the sheet has closed. */
  private priceTurn = 0;
  private refusedAt = -Infinity;
  private isOnTop = true;
  /** The order whose confirmation was refused or lost. */
  private unconfirmed?: SendOrder;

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

  open = (order: SendOrder) => {
    if (!this.page.keepsTyped || order !== this.unconfirmed)
      this.set({
        payWeight: String(order.weight ?? ''),
        totalMoney: sumYuan(order.money, order.couponMoney),
        payMoney: sumYuan(order.money),
      });
    this.set({ order, payType: isFromMiniProgram(order) ? 'pushCustomer' : 'wechatScan', paySelectViewShow: true });
  };

  closeSheet = () => {
    this.priceTurn++;
    this.set({ paySelectViewShow: false, ...(this.page.foldsWays && { showMorePayType: false }) });
  };

  valChange = (field: CollectionField, text: string) => {
    this.refusedAt = -Infinity;
    this.set({ [field]: text });
  };

  selectChange = (payType: PaymentWay) => this.set({ payType });

  showMorePayTypePress = () => this.set({ showMorePayType: true });

  valWeightCheck = () => {
    if (!this.state.paySelectViewShow) return;
    this.check('payWeight');
    this.getOrderPrice().catch(passOnFault);
  };

  valMoneyCheck = () => void (this.state.paySelectViewShow && this.check('totalMoney'));

  submitPress = (flag: string) => {
    if (!this.state.paySelectViewShow || Date.now() - this.refusedAt < pressTime) return;
    if (!this.check('payWeight') || !this.check('totalMoney')) return;
    this.closeSheet();
    this.confirmSendPrice(flag).catch(passOnFault);
  };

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

  private check(field: CollectionField) {
    if (fields[field].isSound(this.state[field])) return true;
    Toast[this.page.checkToast](fields[field].refusal);
    this.refusedAt = Date.now();
    this.set({ [field]: '0.00' });
    return false;
  }

  private async getOrderPrice() {
    const turn = ++this.priceTurn;
    const { expressId = '', receivePlace = '', sendPhone = '', couponMoney } = this.state.order;
    const request = { expressId, receiveCityName: receivePlace, sendPhone, weight: this.state.payWeight };
    const money = freightOf(await this.services.send(calculationMoneyActionName, request));
    if (money && turn === this.priceTurn) this.set({ payMoney: money, totalMoney: sumYuan(money, couponMoney) });
  }

  private async confirmSendPrice(flag: string) {
    const { order, payType, payWeight, totalMoney } = this.state;
    const request = { sendId: order.id, money: totalMoney, weight: payWeight, paymentWay: payType };
    this.unconfirmed = order;
    const { e, m, data = {} } = await this.services.confirm(request);
    if (e !== '200') return Toast.showLongTop(m);
    this.unconfirmed = undefined;
    if (payType === 'cash') return this.finish('现金收款成功~', order, flag);
    if (payType === 'pushCustomer') return this.finish('成功推送给客户收款~', order, flag);
    const isWeChat = payType === 'wechatScan';
    this.set({
      payTypeTitle: isWeChat ? '微信' : '支付宝',
      codeUrl: String((isWeChat ? data.weChatCodeUrl : data.aliCodeUrl) || '1'),
      payMoney: String(data.money ?? this.state.payMoney),
      payViewShow: true,
    });
    if (this.isOnTop) this.checkPayStatus(order, flag);
  }

  private checkPayStatus(order: SendOrder, flag: string) {
    this.stopPoll();
    const check = async () => {
      const reply = await this.services.send(appCheckIsPaidActionName, { sendId: order.id });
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
    if (flag === 'needPrint') setTimeout(() => this.services.print(order), second);
  }
}
