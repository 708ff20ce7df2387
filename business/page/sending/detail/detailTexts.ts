/*
 * Turns an order's standing into the words and action titles of the detail page. The functions are
 * pure and derive everything from the order passed in, so texts and buttons change as soon as the
 * page renders a newer record. The titles serve as button labels and handler keys alike.
 */
import type { SendOrder } from '@/business/domain/types/sendOperations';
import {
  labelOf,
  onLineRefundStatus,
  onLineStatus,
  refundWayStatus,
  standingOf,
} from '@/business/domain/sendOrder/codes';

type Order = Partial<SendOrder>;

/** Stands in brackets after the amount paid. */
export function paymentWord(order: Order) {
  const { isCancelled, isPaid, isUnconfirmed } = standingOf(order);
  // A paid and confirmed order gives '已' plus its payment label; an unpaid, unconfirmed one gives
  // '待确认'.
  if (!isCancelled) return (isPaid ? '已' : '待') + (isUnconfirmed ? '确认' : labelOf(onLineStatus, order.online));
  if (!isPaid) return '无需退款';
  return order.refundStatus === '0'
    ? `已${labelOf(onLineRefundStatus, order.online)}退款`
    : labelOf(refundWayStatus, order.refundStatus);
}

export const plainHint = '（请确保该运单号无物流信息）';

export function cancelHint(order: Order) {
  const { isPrinted, isUnconfirmed, awaitsPayment } = standingOf(order);
  // Cash is tested first, so a cash order gets the hint about settling in person even when it is
  // printed and paid.
  if (labelOf(onLineStatus, order.online) === '现金支付') return '（请确保该运单号无物流信息,并与客户线下协商退款）';
  return isPrinted && !isUnconfirmed && !awaitsPayment
    ? '（请确保该运单号无物流信息,且退款金额将从您的可提现账户里退到客户账户）'
    : plainHint;
}

/**
 * Keeps the titles whose condition is true, in the order they are written, which is thus the order
 * of the buttons.
 */
const offered = <Title extends string>(conditions: Record<Title, boolean>) =>
  (Object.keys(conditions) as Title[]).filter(title => conditions[title]);

export function barButtons(order: Order) {
  const { isCancelled, isPrinted, hasNoNumber, isPaid } = standingOf(order);
  if (isCancelled) return offered({ 删除: true, 再来一单: true });
  return offered({
    更多: true,
    查看物流: isPrinted,
    打印快递单: !isPrinted,
    再次打印: isPrinted,
    预打印: hasNoNumber,
    收款: !isPaid,
  });
}

export function sheetEntries(order: Order) {
  const { isPrinted, isNumbered, isPaid } = standingOf(order);
  // Either sign of a waybill rules out both editing and filling in a number; editing also ends
  // with payment.
  const hasWaybill = isNumbered || isPrinted;
  return offered({
    取消订单: true,
    修改订单: !isPaid && !hasWaybill,
    再来一单: true,
    回填单号: !hasWaybill,
    查看底单: isPrinted,
    拍摄包裹: true,
  });
}

/**
 * Derived from both lists, so a title added to either joins the type by itself.
 */
export type DetailAction = ReturnType<typeof barButtons | typeof sheetEntries>[number];
