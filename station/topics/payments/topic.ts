/*
 * Connects payments to the rest of the station: it supplies the table, routes the checkout and
 * top-up pages, and lets the console settle open orders by hand. Completing an order goes through
 * endOrder, whose event comes back to the reaction here, and that books a top-up into the
 * station's ledger.
 */
import { yuanText } from '@/station/plumbing/yuan';
import { shortTime } from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import type { Topic } from '@/station/plumbing/topic';
import { book } from '@/station/topics/money/ledger';
import { answerCheckout } from './checkout';
import { payOrderPaid } from './events';
import { endOrder, providers, tables, type PayOrder } from './orders';
import { answerTopUp } from './topUpPage';

/**
 * A stationId of 0 stands for all stations: "0 IN (0, stationId)" holds for each row, while 5
 * matches only the rows of station 5.
 */
const listOpenOrders = ({ db }: Platform, stationId: number) =>
  db.all<PayOrder & { stationName: string }>(
    `SELECT payOrder.*, stationName FROM payOrder JOIN station ON station.id = stationId
     WHERE state = 'open' AND ? IN (0, stationId) ORDER BY payOrder.id DESC`,
    stationId,
  );

/** What stations pay through the payment providers. */
export const payments: Topic = {
  tables,
  routes: {
    [providers[1].path]: answerCheckout,
    [providers[2].path]: answerCheckout,
    '/index.php?a=payment': answerTopUp,
  },
  reactions: [
    payOrderPaid.on((platform, { kind, stationId, amount, payType }) => {
      // Orders of the kinds "fee" and "member" pass by here without being booked. The amount is
      // handed on in fen, as the order stores it.
      if (kind === 'topUp') book(platform, stationId, 'consumeMoney', amount, `${providers[payType].name}充值`);
    }),
  ],
  console: {
    title: '支付',
    lists: { openPayments: listOpenOrders },
    actions: {
      // endOrder refuses an order that is no longer open, so pressing twice doesn't book the money
      // twice.
      completePayment: request => endOrder(request.platform, request.number('id'), 'paid'),
      cancelPayment: request => endOrder(request.platform, request.number('id'), 'cancelled'),
    },
    cards: [
      {
        title: '待支付的订单',
        rows: platform =>
          listOpenOrders(platform, 0).map(({ id, stationName, title, amount, payType, at }) => ({
            left: stationName,
            right: shortTime(at),
            big: `${yuanText(amount)}元`,
            text: `${title}（${providers[payType].name}）`,
            buttons: [
              { title: '取消', action: 'cancelPayment', fields: { id } },
              { title: '支付', action: 'completePayment', fields: { id } },
            ],
          })),
      },
    ],
  },
};
