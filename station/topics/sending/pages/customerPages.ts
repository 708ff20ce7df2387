/*
 * Serves the pages that customers open: ordering from a station's code, ordering from a single
 * sticker, and paying the freight. Both ordering pages share orderForm and takeOrder, which turn
 * free-text addresses into order columns and work out the price on the server. The answer to a new
 * order may hold a second form with a print ticket, which is posted to the same address and ends
 * in printOwnOrder. Payment stands apart and finds its order by the token in the address.
 */
import { Request } from '@/station/plumbing/call';
import { escapeHtml } from '@/station/plumbing/layout';
import type { Platform } from '@/station/plumbing/platform';
import { Refusal } from '@/station/plumbing/refusal';
import { yuanText } from '@/station/plumbing/yuan';
import { companyName } from '@/station/topics/brands/catalogue';
import { defaultBox, printOnBox } from '@/station/topics/printing/printBoxes';
import { parseAddress } from '../addresses';
import { freight, openCourier, openCouriers } from '../couriers';
import { orderTrace } from '../logisticsReport';
import { withBestCoupon } from '../orderCoupons';
import { needsRealName, readContent, readParties } from '../orderForm';
import {
  bindElectronicNumber,
  findOrder,
  goodsNames,
  notCancelled,
  orderSource,
  placeOrder,
  type Order,
} from '../orders';
import { channels, pay } from '../payments';
import { isOn } from '../sendSettings';
import { idOfTicket, ticketFor } from '../tickets';
import { printWaybill } from '../waybills';
import { formPage, hidden, input, notice, select } from './forms';

/**
 * The name comes back escaped, so callers can put it straight into markup and must not escape it
 * again.
 */
function stationName({ db }: Platform, stationId: number) {
  const name = db.one<string>('SELECT stationName FROM station WHERE id = ?', stationId);
  if (name === undefined) throw new Refusal('找不到此驿站');
  return escapeHtml(name);
}

/**
 * The address is one free text field named sendWhere or receiveWhere, which takeOrder splits into
 * province, city, area and detail.
 */
const partyFields = (who: string, prefix: string) =>
  `<article>${input(who, `${prefix}Name`)}${input(`${who}电话`, `${prefix}Phone`, 'required inputmode="tel"')}
  <label>${who}地址<textarea name="${prefix}Where" rows="2" required placeholder="省市区和详细地址"></textarea></label></article>`;

function orderForm(platform: Platform, stationId: number) {
  const name = stationName(platform, stationId);
  const couriers = openCouriers(platform.db, stationId);
  // Without an open courier the company list would be empty and nothing could be ordered, so the
  // reason is shown in place of the form.
  if (!couriers.length) throw new Refusal('该门店暂未开通寄件');
  const realName = `<article><small>首次寄件请填写实名信息</small>${input('真实姓名', 'realName', '')}${input('身份证号', 'idCard', '')}</article>`;
  return `<form><article><h1>${name}</h1><small>下单后把包裹交给门店，称重后付款</small></article>
  ${partyFields('寄件人', 'send')}${partyFields('收件人', 'receive')}${needsRealName(platform.db, stationId) ? realName : ''}
  <article>${select(
    '快递公司',
    'expressId',
    couriers.map(({ expressId, firstPrice }) => [expressId, `${companyName(expressId)} ${yuanText(firstPrice)}元起`]),
  )}
  ${select('物品类型', 'orderType', Object.entries(goodsNames).slice(1), 2)}${input('重量(kg)', 'weight', 'required inputmode="decimal" value="1"')}
  ${input('备注', 'note', 'maxlength="50"')}<button class="main">提交订单</button></article></form>`;
}

function takeOrder({ platform, origin, body, db }: Request, stationId: number) {
  // The spread copies the posted fields and the later key wins, so a posted isUseStationName is
  // replaced by 0.
  const request = new Request(platform, origin, { ...body, isUseStationName: 0 }); // only the station lends its name
  // The parsed parts feed the address columns below; detail and name are joined, because the order
  // has one column for both.
  const [from, to] = [parseAddress(request.text('sendWhere')), parseAddress(request.text('receiveWhere'))];
  const parties = readParties(
    request,
    {},
    {
      sendProvince: from.provinceName,
      sendCity: from.cityName,
      sendArea: from.areaName,
      sendAddress: from.address + from.name,
      receiveProvince: to.provinceName,
      receivePlace: to.cityName,
      receiveArea: to.areaName,
      receiveDetailPlace: to.address + to.name,
    },
  );
  const content = readContent(request, stationId, parties);
  // The freight depends on the courier, the receiving province and the weight. It is spread after
  // the content, so it replaces whatever money the content holds.
  const money = freight(db, openCourier(db, stationId, content.expressId), content.receivePlace, content.weight);
  return withBestCoupon(db, placeOrder(platform, stationId, { ...content, money }, orderSource.customer));
}

/**
 * Gives undefined while the station has self-printing switched off, so callers need only test for
 * a box.
 */
const selfPrintBox = ({ db }: Platform, stationId: number) =>
  isOn(db, stationId, 'userCanSelfPrint') ? defaultBox(db, stationId) : undefined;

function placed(platform: Platform, order: Order) {
  const coupon = order.couponMoney ? `，已优惠${yuanText(order.couponMoney)}元` : '';
  // The sealed ticket names the order, so the print form needs no order number and the customer no
  // login.
  const print = `<form>${hidden('ticket', ticketFor(platform.seal, 'print', order.id))}<button class="main">打印快递单</button></form>`;
  return `<article><h1>下单成功</h1><p class="faint">订单号 ${order.orderNum}</p><p>预估运费${yuanText(order.money)}元${coupon}，以门店称重为准</p>
  ${selfPrintBox(platform, order.stationId) ? print : ''}</article>`;
}

function printOwnOrder(request: Request) {
  const { platform, db } = request;
  // No station is passed to findOrder, as the ticket alone decides which order is meant.
  const order = notCancelled(findOrder(db, idOfTicket(platform.seal, 'print', request.text('ticket'))));
  const box = selfPrintBox(platform, order.stationId);
  if (!box) throw new Refusal('门店未开启自助打印');
  // Once the order has a print time, the customer can't print it again, even though the ticket
  // still names it.
  if (order.printTime) throw new Refusal('快递单已打印');
  // A number that is already bound is used again and none is drawn. Otherwise binding writes the
  // new number into this same order object, so the next lines can read it.
  if (!order.expressNum) bindElectronicNumber(db, order);
  printOnBox(db, box, order.expressNum, printWaybill(platform, order, 'TSPL'));
  return notice(`快递单${order.expressNum}已打印，请贴在包裹上`);
}

/**
 * A missing or non-numeric id becomes 0, and stationName refuses when no station has that id.
 */
const stationOf = ({ searchParams }: URL) => Number(searchParams.get('id')) || 0;

/** Behind the station's own QR code. */
export const mySendPage = formPage({
  title: '寄快递',
  show: (platform, address) => orderForm(platform, stationOf(address)),
  // Two forms post to this address. Only the print button's form has a ticket field; anything else
  // is taken as a new order.
  submit: (request, address) =>
    request.has('ticket') ? printOwnOrder(request) : placed(request.platform, takeOrder(request, stationOf(address))),
});

function stickerOf({ db }: Platform, { searchParams }: URL) {
  const id = Number(searchParams.get('idCode')) || 0;
  const sticker = db.get<Record<'id' | 'stationId' | 'orderId', number>>('SELECT * FROM sticker WHERE id = ?', id);
  if (!sticker) throw new Refusal('找不到此寄件码');
  return sticker;
}

/** A sticker takes one order, and then follows it. */
export const stickerPage = formPage({
  title: '扫码寄',
  show(platform, address) {
    const { stationId, orderId } = stickerOf(platform, address);
    // An unused sticker shows the order form for its own station, and a used one shows the
    // progress of its order.
    if (!orderId) return orderForm(platform, stationId);
    const order = findOrder(platform.db, orderId);
    return orderTrace(`${companyName(order.expressId)} ${order.expressNum}`, order);
  },
  submit(request, address) {
    // This comes before the sticker check: the order just placed has already filled the sticker's
    // orderId, so its print form would otherwise be refused.
    if (request.has('ticket')) return printOwnOrder(request);
    const sticker = stickerOf(request.platform, address);
    if (sticker.orderId) throw new Refusal('此寄件码已下过单');
    const order = takeOrder(request, sticker.stationId);
    // The link needs the new order's id, so it is written last. formPage runs the whole submit in
    // one transaction, which therefore covers the order and the link.
    request.db.update('sticker', sticker.id, { orderId: order.id });
    return placed(request.platform, order);
  },
});

function orderToPay({ db }: Platform, { searchParams }: URL) {
  // An address without a token passes null, and in SQL a comparison with null matches no row, so
  // orders whose payToken is empty aren't found.
  const order = db.get<Order>('SELECT * FROM sendOrder WHERE payToken = ?', searchParams.get('token'));
  if (!order) throw new Refusal('付款码已使用或已失效');
  return order;
}

/** Stands in for the customer's wallet. */
export const payPage = formPage({
  title: '支付运费',
  show(platform, address) {
    const order = orderToPay(platform, address);
    // The weight is stored in grams: 1500 is shown as 1.5kg.
    return `<form><article><h1>${stationName(platform, order.stationId)}</h1>
    <small>${companyName(order.expressId)} 寄往${escapeHtml(order.receivePlace)} ${order.weight / 1000}kg</small>
    <div class="amount">¥${yuanText(order.money)}</div>
    <button class="main">${order.online === channels.aliScan ? '支付宝' : '微信'}支付</button></article></form>`;
  },
  submit({ platform }, address) {
    // The order is looked up again, because an edit may have voided the token since the page was
    // shown.
    const order = orderToPay(platform, address);
    pay(platform, order);
    return notice(`支付成功，已付运费${yuanText(order.money)}元`);
  },
});
