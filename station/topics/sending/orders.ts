/*
 * Holds the shape of an order row and the steps that change it: placing, editing, binding a
 * waybill number, printing and collecting. Callers fetch an order through findOrder, which refuses
 * instead of returning nothing, and pass that object on to the steps. They write through change,
 * which updates the row and the object together, so later code in the same request can go on using
 * the order it holds. Checks come before the write, so a refused step leaves the order as it was.
 */
import type { Call } from '@/station/plumbing/call';
import type { Database } from '@/station/plumbing/database';
import type { Platform } from '@/station/plumbing/platform';
import type { Random } from '@/station/plumbing/random';
import { Refusal } from '@/station/plumbing/refusal';
import { dayOf, now } from '@/station/plumbing/time';
import { drawNumber, openCourier } from './couriers';
import { ticketFor } from './tickets';

// An order goes from no number over numbered to printed, and can be cancelled in each. Its payment is in payments.ts.
export const orderState = { printed: 2, cancelled: 3, noNumber: 5, numbered: 6 } as const;
export const paymentState = { unconfirmed: 0, open: 1, paid: 2 } as const;
export const orderSource = { counter: 1, customer: 2 } as const;
export const numberType = { electronic: 1, paper: 2, filledIn: 3 } as const;

export const stateNames: Record<number, string> = { 2: '已打印', 3: '已取消', 5: '未取号', 6: '已取号' };
export const paymentNames = ['待确认收款', '待付款', '已付款'];
/**
 * The customer form posts the index as orderType and drops the blank entry at 0 with slice(1).
 */
export const goodsNames = ['', '文件', '生活用品', '数码产品', '其他', '衣物箱包', '食物', '配饰', '鞋靴'];

/**
 * The list also defines the Parties type, so a name added here becomes a required text field of
 * the order content.
 */
export const partyColumns = [
  'sendName',
  'sendPhone',
  'sendProvince',
  'sendCity',
  'sendArea',
  'sendAddress',
  'receiveName',
  'receivePhone',
  'receiveProvince',
  'receivePlace',
  'receiveArea',
  'receiveDetailPlace',
] as const;
export type Parties = Record<(typeof partyColumns)[number], string>;

/** What whoever places an order says. */
export type OrderContent = Parties &
  Record<'expressId' | 'orderType' | 'weight' | 'money' | 'status' | 'isUsedStationName', number> & { note: string };

export type Order = OrderContent &
  Record<'id' | 'stationId' | 'orderState' | 'paymentState' | 'orderSource' | 'couponMoney' | 'time', number> &
  Record<'expressNumType' | 'expressNumSource', number> &
  Record<'orderNum' | 'expressNum' | 'refundStatus' | 'takePhotos' | 'expressPhotos', string> &
  Record<'printTime' | 'sendTime' | 'payTime' | 'cancelTime' | 'confirmPriceTime' | 'updateTime', number | null> & {
    /**
     * The pay page compares this with channels.aliScan to choose the wallet name on its button.
     */
    online: number | null;
    payToken: string | null;
  };

export function findOrder(db: Database, id: number, stationId?: number) {
  const order = db.get<Order>('SELECT * FROM sendOrder WHERE id = ?', id);
  // Without a stationId the order's own is compared with itself, so any station's order passes. An
  // order of another station gets the same refusal as a missing one.
  if (!order || order.stationId !== (stationId ?? order.stationId)) throw new Refusal('订单不存在');
  return order;
}

export const ownOrder = (call: Call, name = 'id') => findOrder(call.db, call.number(name), call.stationId);

export function notCancelled(order: Order) {
  if (order.orderState === orderState.cancelled) throw new Refusal('订单已取消');
  return order;
}

export const openOrder = (call: Call, name = 'id') => notCancelled(ownOrder(call, name));

/** Changes the row and the record in hand. */
export function change(db: Database, order: Order, changes: Partial<Order>) {
  db.update('sendOrder', order.id, changes);
  return Object.assign(order, changes);
}

export function placeOrder({ db }: Platform, stationId: number, content: OrderContent, source: number, time = now()) {
  const order = db.insertRow<Order>('sendOrder', { ...content, stationId, orderSource: source, time });
  // The order number contains the row's id, so the row has to be inserted first. Id 42 gives S,
  // the day and 000042; an id longer than six digits is kept whole.
  return change(db, order, { orderNum: `S${dayOf(time)}${String(order.id).padStart(6, '0')}` });
}

/** Any change of the content asks for a new confirmation of the price, and so voids the pay page. */
export function editOrder(db: Database, order: Order, content: Partial<OrderContent>) {
  const isPaid = order.paymentState === paymentState.paid;
  // Content for a paid order must repeat the same money, since a missing amount also differs from
  // the stored one.
  if (isPaid && content.money !== order.money) throw new Refusal('订单已付款，不能修改金额');
  const unconfirmed = { paymentState: paymentState.unconfirmed, online: null, payToken: null, confirmPriceTime: null };
  // Spreading false adds nothing, so a paid order keeps its payment fields. For others the cleared
  // payToken means that the pay page no longer finds the order under the old token.
  return change(db, order, { ...content, ...(!isPaid && unconfirmed), updateTime: now() });
}

type Waybill = Pick<Order, 'expressId' | 'expressNum' | 'expressNumType' | 'expressNumSource'>;

function bind(db: Database, order: Order, waybill: Waybill) {
  const { expressId, expressNum } = waybill;
  // The payment rows carry a copy of the company and number, which has to follow the order's.
  db.run('UPDATE freightPayment SET expressId = ?, expressNum = ? WHERE orderId = ?', expressId, expressNum, order.id);
  return change(db, order, { ...waybill, orderState: orderState.numbered });
}

export function bindElectronicNumber(db: Database, order: Order, expressId = order.expressId, random?: Random) {
  const courier = openCourier(db, order.stationId, expressId);
  const { expressNumSource } = courier;
  const expressNum = drawNumber(db, courier, random);
  return bind(db, order, { expressId, expressNum, expressNumType: numberType.electronic, expressNumSource });
}

export function bindTypedNumber(db: Database, order: Order, expressId: number, typed: string, expressNumType: number) {
  const expressNum = typed.trim();
  // The spaces around the number are gone by now, so the length of 8 to 32 counts only letters,
  // digits and hyphens.
  if (!/^[a-zA-Z0-9-]{8,32}$/.test(expressNum)) throw new Refusal('运单号格式不正确');
  // The order's own row is left out, so entering its present number again is accepted.
  if (db.one('SELECT 1 FROM sendOrder WHERE expressNum = ? AND id <> ?', expressNum, order.id))
    throw new Refusal('该运单号已被其他订单使用');
  return bind(db, order, { expressId, expressNum, expressNumType, expressNumSource: 0 });
}

export function markPrinted(db: Database, order: Order, at = now()) {
  if (!order.expressNum) throw new Refusal('订单还没有运单号');
  // The first print time stays: an order printed at 1000 and again at 2000 keeps 1000.
  return change(db, order, { orderState: orderState.printed, printTime: order.printTime ?? at });
}

/** The courier takes the parcel and leaves the waybill's bottom copy. */
export function markCollected({ db, seal }: Platform, order: Order, at = now()) {
  if (order.orderState !== orderState.printed) throw new Refusal('只有已打印的订单可以揽收');
  if (order.sendTime) throw new Refusal('快递员已揽收');
  // The ticket is sealed for the purpose 'copy', the same word with which bottomCopy reads it
  // back.
  const expressPhotos = `/bottomCopy?ticket=${ticketFor(seal, 'copy', order.id)}`;
  return change(db, order, { sendTime: at, expressPhotos });
}
