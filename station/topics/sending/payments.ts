/*
 * Takes an order from an agreed price to payment and, when it is cancelled, to a refund.
 * confirmPrice stores the money and a payToken, pay needs that token and clears it, and
 * cancelOrder reverses a payment already made. The steps share the order's own fields, written
 * through change, while moveMoney records every movement of freight with its sign. For cash,
 * confirmPrice calls pay itself.
 */
import { randomUUID } from 'node:crypto';
import type { PaymentWay } from '@/business/domain/types/sendOperations';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { now } from '@/station/plumbing/time';
import { getWay } from '@/station/topics/coupons/activities';
import { giveBackCoupon, grantCoupons } from '@/station/topics/coupons/claims';
import { book } from '@/station/topics/money/ledger';
import { change, notCancelled, orderSource, orderState, paymentState, type Order } from './orders';
import { firstNumber } from './values';

/** The order's `online` for each way. */
export const channels: Record<PaymentWay, number> = { pushCustomer: 0, cash: 1, wechatScan: 3, aliScan: 4 };

export const payPath = ({ payToken }: Order) => (payToken ? `/payFreight?token=${payToken}` : '');

interface Confirmation {
  way: PaymentWay;
  weight: number;
  /** Before the coupon. */
  total: number;
}

/** Cash is paid at once; for the other ways the order gets a new pay page. */
export function confirmPrice(platform: Platform, order: Order, { way, weight, total }: Confirmation, at = now()) {
  // A total of 1200 with a couponMoney of 150 leaves 1050. Exactly 0 is accepted for cash alone,
  // as the other ways would ask the customer to pay nothing.
  const money = total - notCancelled(order).couponMoney;
  if (order.paymentState === paymentState.paid) throw new Refusal('订单已付款');
  if (money < 0) throw new Refusal('运费不能低于优惠金额');
  if (money === 0 && way !== 'cash') throw new Refusal('运费为0，无需在线支付');
  if (way === 'pushCustomer' && order.orderSource !== orderSource.customer)
    throw new Refusal('只有小程序下的订单可以推送给客户');
  // Confirming again while the order is unpaid replaces payToken, so an earlier pay page no longer
  // finds the order.
  change(platform.db, order, {
    weight,
    money,
    online: channels[way],
    paymentState: paymentState.open,
    payToken: randomUUID(),
    confirmPriceTime: at,
  });
  // This has to follow the change above, because pay refuses an order without a payToken.
  if (way === 'cash') pay(platform, order, at);
}

/**
 * The amount is positive for a payment and negative for a refund, so a paid and then cancelled
 * order sums to 0 in freightPayment.
 */
function moveMoney(platform: Platform, order: Order, amount: number, what: string, at: number) {
  const { id: orderId, stationId, online, expressId, expressNum, orderNum } = order;
  // Cash stays out of the station's balance in both directions, but still gets its freightPayment
  // row below.
  if (online !== channels.cash) book(platform, stationId, 'balance', amount, `${what} ${orderNum}`, at);
  platform.db.insert('freightPayment', { stationId, orderId, online, amount, expressId, expressNum, at });
}

export function pay(platform: Platform, order: Order, at = now()) {
  if (!order.payToken) throw new Refusal('订单现在不需要付款');
  // Clearing the token together with setting the paid state makes a repeated call stop at the
  // check above, before money moves twice.
  change(platform.db, order, { paymentState: paymentState.paid, payToken: null, payTime: at });
  moveMoney(platform, order, order.money, '寄件收款', at);
  grantCoupons(platform.db, order.stationId, getWay.afterPayment, {
    mobile: firstNumber(order.sendPhone),
    orderId: order.id,
  });
}

/** What was paid goes back, and so does the coupon. */
export function cancelOrder(platform: Platform, order: Order, at = now()) {
  const isPaid = notCancelled(order).paymentState === paymentState.paid;
  if (isPaid) moveMoney(platform, order, -order.money, '寄件退款', at);
  // Cancelling leaves paymentState at paid, so this field is what marks the refund. The string '0'
  // is truthy, and the statement's payment column relies on that.
  const refundStatus = isPaid ? '0' : '';
  change(platform.db, order, { orderState: orderState.cancelled, cancelTime: at, payToken: null, refundStatus });
  giveBackCoupon(platform.db, order.id);
}
