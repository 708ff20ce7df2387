/*
 * Prices a parcel, confirms the price of an order and asks for its payment, tells whether it is
 * paid, and lists the payments of a span of days. Amounts stay whole fen throughout and become
 * yuan text in the replies. Confirming goes through confirmPrice, which must run before the amount
 * and the pay link are taken from the order. The log reads freightPayment rather than the orders,
 * so it outlives them.
 */
import { groupBy, sumBy } from 'es-toolkit';
import type { PaymentRequest, SettlementLogDay } from '@/business/domain/types/sendOperations';
import type { Call } from '@/station/plumbing/call';
import { timeText } from '@/station/plumbing/time';
import { yuanText } from '@/station/plumbing/yuan';
import { companyName } from '@/station/topics/brands/catalogue';
import { messageType, sendMessage } from '@/station/topics/notices/messages';
import { freight, openCourier } from './couriers';
import { ownOrder, paymentState } from './orders';
import { channels, confirmPrice, payPath } from './payments';
import { firstNumber, readFen, readGrams, readSpan } from './values';

type Entry = Record<'orderId' | 'online' | 'amount' | 'expressId' | 'at' | 'isDeleted', number> & {
  expressNum: string;
};

export const moneyActions = {
  /** The price less the coupon of the order that is named; the plain price for an order that is still to come. */
  'appSend/calculationMoney'(call: Call) {
    const { db, stationId } = call;
    const courier = openCourier(db, stationId, call.number('expressId'));
    const city = call.needed('receiveCityName', '收件城市');
    const couponMoney = call.text('sendId') ? ownOrder(call, 'sendId').couponMoney : 0;
    // A weight of 0 is accepted for a mere question about the price, while confirming an order
    // reads the weight without that option.
    const price = freight(db, courier, city, readGrams(call, { mayBeZero: true }));
    // A coupon can exceed the freight of another courier or city: 300 fen off 200 would be -100,
    // and the answer is then zero.
    return { money: yuanText(Math.max(0, price - couponMoney)) };
  },

  'appSend/appConfirmSendPriceAndWeight'(call: Call): PaymentRequest {
    const order = ownOrder(call, 'sendId');
    const way = call.choice('paymentWay', 'pushCustomer', 'wechatScan', 'aliScan', 'cash');
    confirmPrice(call.platform, order, { way, weight: readGrams(call), total: readFen(call) });
    // Amount and link come from the order as confirmPrice leaves it, so this line can't move above
    // that call.
    const [money, link] = [yuanText(order.money), call.origin + payPath(order)];
    if (way === 'pushCustomer') {
      const content = `您寄给${order.receiveName}的快递运费${money}元，请点击支付：${link}`;
      const mobile = firstNumber(order.sendPhone);
      sendMessage(call.platform, { stationId: call.stationId, mobile, type: messageType.wechat, content });
    }
    return {
      money,
      ...(way === 'wechatScan' && { weChatCodeUrl: link }),
      ...(way === 'aliScan' && { aliCodeUrl: link }),
    };
  },

  'appSend/appCheckIsPaid': (call: Call) => ({
    paid: ownOrder(call, 'sendId').paymentState === paymentState.paid ? '1' : '0',
  }),

  'appSettlementLog/selectSettlementLog'(call: Call): SettlementLogDay[] {
    // The left join keeps payments whose order was deleted, and they get flag -1. The line feed
    // between the joined fields stops a search from matching the end of one and the start of the
    // next.
    const entries = call.db.all<Entry>(
      `SELECT paid.*, sendOrder.id IS NULL AS isDeleted FROM freightPayment AS paid LEFT JOIN sendOrder ON sendOrder.id = orderId
       WHERE paid.stationId = ? AND at >= ? AND at < ? AND paid.online <> ${channels.cash}
       AND instr(lower(concat_ws(char(10), paid.expressNum, sendName, sendPhone, receiveName, receivePhone)), lower(?))
       ORDER BY at DESC, paid.id DESC`,
      call.stationId,
      ...readSpan(call, 'YYYY-MM-DD'),
      call.text('expressNumNamePhone').trim(),
    );
    // Groups keep the order of the rows, newest day first. A refund is a negative amount: 1300 and
    // -1300 on one day total 0.00, though each is listed as 13.00.
    return Object.entries(groupBy(entries, ({ at }) => timeText(at).slice(0, 10))).map(([payDate, ofDay]) => ({
      payDate,
      orderNum: ofDay.length,
      totalAmount: yuanText(sumBy(ofDay, ({ amount }) => amount)),
      settlementLogDetailVOList: ofDay.map(({ orderId, isDeleted, amount, online, expressId, expressNum, at }) => ({
        id: orderId,
        flag: isDeleted ? -1 : 0,
        settlementTypeInt: amount < 0 ? 23 : 0,
        payType: online,
        expressName: companyName(expressId),
        expressNum,
        placeDate: timeText(at),
        amount: yuanText(Math.abs(amount)),
      })),
    }));
  },
};
