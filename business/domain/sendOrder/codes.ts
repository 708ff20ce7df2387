/*
 * Maps order codes to the labels that pages show and to flags that they can test. Lookups and
 * comparisons turn a code into text first, so 2 and '2' behave alike, and an unlisted or missing
 * code gives an empty label or false flags rather than an error.
 */
import { appNameAlias } from '@/common/base/edition';
import type { SendOrder } from '../types/sendOperations';

/** Labels by code. Codes come as numbers or texts; one that isn't listed has no label. */
type Labels = Partial<Record<string, string>>;

export const orderStatus: Labels = {
  0: '待支付',
  1: '已支付',
  2: '已打印',
  3: '已取消',
  4: '待线下支付',
  5: '未取号',
  6: '已取号',
};
export const orderType: Labels = {
  1: '文件',
  2: '生活用品',
  3: '数码产品',
  4: '其他',
  5: '衣物箱包',
  6: '食物',
  7: '配饰',
  8: '鞋靴',
};
/** @public */
export const paymentStatus: Labels = { 0: '待确认收款', 1: '待付款', 2: '已付款' };
/**
 * Several codes share a label, 1 and 2 both being cash, so a code can't be recovered from its
 * label.
 */
export const onLineStatus: Labels = { 0: '微信支付', 1: '现金支付', 2: '现金支付', 3: '微信支付', 4: '支付宝支付' };
export const onLineRefundStatus: Labels = { 0: '微信', 1: '现金', 2: '现金', 3: '微信', 4: '支付宝' };
export const refundWayStatus: Labels = { 0: '退款成功', 1: '退款中', 2: '退款失败' };
export const realNameStatus: Labels = { 1: '已实名', 0: '未实名' };
export const orderSourceName: Labels = {
  1: `${appNameAlias}APP`,
  2: `${appNameAlias}小程序`,
  3: '极兔小程序',
  4: '门店电脑端',
};
/** @public */
export const PayMethod = { Monthly: 1, CashPay: 0, ArrivePay: 3 } as const;

const typedNumberTags: Labels = { 2: '（纸质面单）', 3: '（回填单号）' };
/**
 * Keyed by `expressNumSource`, while the tags above are keyed by `expressNumType`; `waybillTag`
 * picks the table.
 */
const sourceTags: Labels = {
  0: '(快递公司面单)',
  1: '(菜鸟面单)',
  3: '(拼多多面单)',
  4: '(淘宝面单)',
  5: '(抖音面单)',
};

/**
 * A missing code becomes the key 'undefined', which no table here lists, and so gives ''.
 */
export const labelOf = (labels: Labels, code?: string | number) => labels[String(code)] ?? '';

/** Stands after the waybill number. */
export const waybillTag = ({ expressNum, expressNumType, expressNumSource }: Partial<SendOrder>) =>
  String(expressNumType) === '1' && expressNum
    ? labelOf(sourceTags, expressNumSource)
    : labelOf(typedNumberTags, expressNumType);

/** Placed by the customer, without the station. */
export const isFromMiniProgram = ({ orderSource }: Partial<SendOrder>) => String(orderSource) === '2';

/** Where an order stands, in the words by which pages decide. */
export function standingOf(order: Partial<SendOrder>) {
  // Other values set no flag: an order with state 1 and payment 2 yields `isPaid` alone.
  const [state, payment] = [String(order.orderState), String(order.paymentState)];
  return {
    hasNoNumber: state === '5',
    isNumbered: state === '6',
    isPrinted: state === '2',
    isCancelled: state === '3',
    isUnconfirmed: payment === '0',
    awaitsPayment: payment === '1',
    isPaid: payment === '2',
  };
}
