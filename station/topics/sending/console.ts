/*
 * Gives the console its cards for sending parcels, where an operator can play the customer who
 * orders and pays or the courier who collects. Rows and actions are tied by the order's id alone:
 * a button sends it, and the action looks the order up again before it passes it to pay or
 * markCollected. Orders placed here are made up by inventOrder but go through placeOrder.
 */
import { randomInt } from 'node:crypto';
import type { Request } from '@/station/plumbing/call';
import {
  choiceField,
  chosenStation,
  shortTime,
  stationField,
  type ConsolePart,
  type Row,
} from '@/station/plumbing/console/parts';
import type { Platform } from '@/station/plumbing/platform';
import { Random } from '@/station/plumbing/random';
import { Refusal } from '@/station/plumbing/refusal';
import { yuanText } from '@/station/plumbing/yuan';
import { openCouriers } from './couriers';
import { findOrder, markCollected, orderState, paymentNames, placeOrder, stateNames, type Order } from './orders';
import { withClaimedCoupon } from './orderCoupons';
import { pay, payPath } from './payments';
import { inventOrder } from './seeds';

/** Orders that customers placed with a sticker, with the text of its QR code. */
const listStickers = ({ db }: Platform) =>
  db.all<Record<'code' | 'expressNum' | 'sendName' | 'receiveName', string>>(
    `SELECT printf('/mailcode?idCode=%08d', sticker.id) AS code, sendOrder.stationId, orderId, orderNum, orderState, expressNum, sendName, receiveName
     FROM sticker JOIN sendOrder ON sendOrder.id = orderId ORDER BY sticker.id DESC LIMIT 100`,
  );

/**
 * A stationId of 0 stands for every station, since 0 IN (0, stationId) holds for each row; 7
 * matches only rows of station 7. Orders of the same time are listed with the higher id first, and
 * payLink is added for orderRow to use.
 */
const listOrders = ({ db }: Platform, stationId = 0) =>
  db
    .all<Order>('SELECT * FROM sendOrder WHERE ? IN (0, stationId) ORDER BY time DESC, id DESC LIMIT 100', stationId)
    .map(order => ({ ...order, payLink: payPath(order) }));

function orderRow(order: ReturnType<typeof listOrders>[number]): Row {
  const fields = { id: order.id };
  // The state alone doesn't settle it: a printed order that already has a sendTime gets no button
  // for collection.
  const waitsForCourier = order.orderState === orderState.printed && !order.sendTime;
  return {
    left: `${order.orderNum} · ${stateNames[order.orderState]} · ${paymentNames[order.paymentState]}`,
    right: shortTime(order.time),
    text: `${order.sendName} 寄给 ${order.receiveName} ¥${yuanText(order.money)} ${order.expressNum}`,
    link: order.payLink,
    buttons: [
      ...(order.payLink ? [{ title: '客户付款', action: 'payOrder', fields }] : []),
      ...(waitsForCourier ? [{ title: '快递员揽收', action: 'collectOrder', fields }] : []),
    ],
  };
}

/**
 * The columns of the second SELECT must stand in the order left, text, link, because a UNION takes
 * its names from the first. The stickers are wrapped in a SELECT of their own since SQLite allows
 * ORDER BY and LIMIT only after a whole UNION; this way the limit of 10 counts stickers and not
 * stations. Sticker 42 is written 00000042.
 */
const customerLinks = ({ db }: Platform) =>
  db.all<Row>(
    `SELECT '扫码下单' AS left, stationName AS text, '/share/mysend?id=' || id AS link FROM station
     WHERE id IN (SELECT stationId FROM sendCourier WHERE isOpen)
     UNION ALL SELECT * FROM (SELECT '还没用过的寄件贴纸', printf('%08d', id), printf('/mailcode?idCode=%08d', id)
       FROM sticker WHERE orderId = 0 ORDER BY id DESC LIMIT 10)`,
  );

function placeCustomerOrder(request: Request) {
  const { platform } = request;
  const stationId = chosenStation(request);
  // Checked before anything is made up, so a station without an open courier gets no order.
  if (!openCouriers(platform.db, stationId).length) throw new Refusal('该门店暂未开通寄件');
  // A request without a source counts as 2, 小程序; otherwise it is read as one of the three that the
  // card offers.
  const source = request.has('source') ? Number(request.choice('source', '2', '3', '4')) : 2;
  const order = placeOrder(
    platform,
    stationId,
    inventOrder(platform, stationId, new Random(randomInt(2 ** 31))),
    source,
  );
  // Comes last because the coupon is put on an order that already exists.
  if (request.text('coupon') === '1') withClaimedCoupon(platform.db, order);
}

/**
 * Isn't limited to a station, which suits the card, as that lists the orders of all of them.
 */
const chosenOrder = (request: Request) => findOrder(request.db, request.number('id'));

export const consolePart: ConsolePart = {
  title: '寄件',
  lists: { stickers: listStickers, sendOrders: listOrders },
  actions: {
    placeOrder: placeCustomerOrder,
    payOrder: request => pay(request.platform, chosenOrder(request)),
    collectOrder: request => void markCollected(request.platform, chosenOrder(request)),
  },
  cards: [
    {
      title: '寄件订单',
      note: '待付款的订单链接到客户的付款页。',
      forms: [
        {
          action: 'placeOrder',
          button: '客户下单',
          fields: [
            stationField,
            choiceField('source', '来源', { 2: '小程序', 3: '极兔小程序', 4: '门店电脑端' }),
            choiceField('coupon', '优惠券', { 0: '不用', 1: '使用' }),
          ],
        },
      ],
      rows: platform => listOrders(platform).map(orderRow),
    },
    {
      title: '客户的页面',
      rows: platform => [
        { left: '拍照识别', text: '生成地址条图片', link: '/addressSlip' },
        ...customerLinks(platform),
      ],
    },
    {
      title: '客户扫寄件贴纸下的单',
      // The path with the sticker's code serves as both text and link, and an order without a
      // waybill number shows 未取号.
      rows: platform =>
        listStickers(platform).map(order => ({
          left: `${order.sendName} 寄给 ${order.receiveName}`,
          right: order.expressNum || '未取号',
          text: order.code,
          link: order.code,
        })),
    },
  ],
};
