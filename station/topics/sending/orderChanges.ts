/*
 * Places, edits, copies, cancels and deletes orders, and gives them numbers that were typed or
 * drawn from a courier. Each action first fetches the order for the call, then refuses what its
 * state forbids, and writes last. The two confirmations share confirmContent, which saves the
 * edited content and hands back the chosen courier for the binding step.
 */
import { pick } from 'es-toolkit';
import type { Call } from '@/station/plumbing/call';
import { Refusal } from '@/station/plumbing/refusal';
import { findCompany } from '@/station/topics/brands/catalogue';
import { openCourier } from './couriers';
import { withBestCoupon } from './orderCoupons';
import { readCounterOrder, readParties } from './orderForm';
import {
  bindElectronicNumber,
  bindTypedNumber,
  change,
  editOrder,
  numberType,
  openOrder,
  orderSource,
  orderState,
  ownOrder,
  partyColumns,
  paymentState,
  placeOrder,
} from './orders';
import { cancelOrder } from './payments';
import { readFen, readGrams } from './values';

/**
 * The bound itself is excluded: 29 copies go through, 30 are refused.
 */
const largestRun = 30;

/** What both confirmations of the modify page change, before they bind a number. */
function confirmContent(call: Call, courierField: string) {
  const order = openOrder(call);
  if (order.orderState === orderState.printed) throw new Refusal('订单已打印，不能修改');
  // The chosen courier isn't part of the edit but is returned beside the order, so that the caller
  // can still compare it with the courier the order had.
  const { expressId } = openCourier(call.db, call.stationId, call.number(courierField));
  // The sender's name is taken from the stored order, whatever the request says.
  const parties = readParties(call, { sendAddress: 'sendDetailPlace' }, { sendName: order.sendName });
  return { expressId, order: editOrder(call.db, order, { ...parties, weight: readGrams(call), money: readFen(call) }) };
}

export const orderChangeActions = {
  'appSend/simpleSend'(call: Call) {
    const order = placeOrder(
      call.platform,
      call.stationId,
      readCounterOrder(call, call.stationId),
      orderSource.counter,
    );
    // The order must exist before a coupon can be redeemed for it, so the price is lowered in a
    // second step.
    return { sendId: withBestCoupon(call.db, order).id };
  },

  'appSend/modifySend'(call: Call) {
    const order = openOrder(call, 'sendId');
    if (order.paymentState === paymentState.paid) throw new Refusal('订单已付款，不能修改');
    if (order.expressNum) throw new Refusal('订单已取号，不能修改');
    editOrder(call.db, order, readCounterOrder(call, call.stationId));
  },

  /** Each copy is an order of its own, at the price before the coupon. */
  'appSend/copyOrder'(call: Call) {
    const order = openOrder(call, 'sendId');
    const copies = call.number('copyNum');
    if (!Number.isInteger(copies) || copies < 1 || copies >= largestRun) throw new Refusal('打印份数不正确');
    // Payment and express number aren't picked, so a copy starts without them. With 1000 fen left
    // after a coupon of 300, each copy costs 1300.
    const content = {
      ...pick(order, [...partyColumns, 'expressId', 'orderType', 'weight', 'status', 'isUsedStationName', 'note']),
      money: order.money + order.couponMoney,
    };
    return Array.from(
      { length: copies },
      () => placeOrder(call.platform, order.stationId, content, order.orderSource).id,
    );
  },

  'appSend/appSupplyExpressNum'(call: Call) {
    const order = openOrder(call, 'sendId');
    if (order.expressNum) throw new Refusal('订单已有运单号');
    // The company is looked up in the catalogue, not among the station's open couriers, so a
    // number can be filled in for a courier the station hasn't opened.
    const company = findCompany(call.number('expressId'));
    if (!company) throw new Refusal('请选择快递公司');
    bindTypedNumber(call.db, order, company.companyId, call.text('expressNum'), numberType.filledIn);
  },
};

export const orderChanges = {
  'onlineExpressApi/comfirmAndPrintOnlineExpressOrder.do'(call: Call) {
    const { order, expressId } = confirmContent(call, 'companyId');
    // Confirming again for the same courier must not use up another electronic number. A paper or
    // filled-in number, or a change of courier, does lead to a new one.
    const keepsNumber = order.expressNumType === numberType.electronic && order.expressId === expressId;
    if (!keepsNumber) bindElectronicNumber(call.db, order, expressId);
  },

  'onlineExpressApi/comfirmOnlineExpressOrder.do'(call: Call) {
    const { order, expressId } = confirmContent(call, 'expressId');
    bindTypedNumber(call.db, order, expressId, call.text('expressNum'), numberType.paper);
  },

  'onlineExpressApi/cancelOnlineExpressOrder.do': (call: Call) => cancelOrder(call.platform, ownOrder(call)),

  'onlineExpressApi/delOnlineExpressOrder.do'(call: Call) {
    const order = ownOrder(call);
    // Deleting removes the row for good, so the order has to be cancelled first. Its payments stay
    // in freightPayment.
    if (order.orderState !== orderState.cancelled) throw new Refusal('只能删除已取消的订单');
    call.db.run('DELETE FROM sendOrder WHERE id = ?', order.id);
  },

  'onlineExpressApi/uploadTakePhotos.do'(call: Call) {
    change(call.db, openOrder(call), { takePhotos: call.needed('takePhotos', '照片') });
  },
};
