/*
 * Gives orders their express number, prints waybills, and prints the stickers through which
 * customers place orders. A sticker begins as a row without an order; once a customer has ordered
 * with it, scanning leads from its code to that order. Printed output of both kinds passes through
 * deliver, which returns the commands for the reply.
 */
import type { Call } from '@/station/plumbing/call';
import { editionNamed } from '@/station/plumbing/layout';
import { Refusal } from '@/station/plumbing/refusal';
import { companyName } from '@/station/topics/brands/catalogue';
import { printCommands } from '@/station/topics/printing/commands';
import { languageOf } from '@/station/topics/printing/labelPrints';
import { deliver } from '@/station/topics/printing/printBoxes';
import { drawSticker } from '@/station/topics/printing/sticker';
import { hotline, openCourier, stockReminder } from './couriers';
import { bindElectronicNumber, findOrder, notCancelled, openOrder, orderState } from './orders';
import { printWaybill } from './waybills';

/** The order that a customer placed with a sticker. */
function orderOfSticker(call: Call) {
  const orderId = call.db.one<number>(
    'SELECT orderId FROM sticker WHERE id = ? AND stationId = ?',
    call.number('mailCode'),
    call.stationId,
  );
  // No row means that the code is unknown or belongs to another station. A row without an order id
  // is a sticker that nobody has used yet.
  if (orderId === undefined) throw new Refusal('找不到此寄件码');
  if (!orderId) throw new Refusal('客户还没有下单');
  return notCancelled(findOrder(call.db, orderId));
}

export const orderPrints = {
  /** Asked again, an order keeps its number. */
  'onlineExpressApi/directPrintOnlineExpressOrderNew.do'(call: Call) {
    const order = openOrder(call);
    // Noted before the binding, which may fill in the order's number.
    const takesNumber = !order.expressNum;
    const { expressId, expressNum, expressNumType } = takesNumber ? bindElectronicNumber(call.db, order) : order;
    // The courier is opened after the number was taken, so the reminder judges the stock that is
    // left: with one number in stock, the order that takes it gets the reminder. An order that
    // kept its number gets none, since spreading false adds no fields.
    const reminder = takesNumber && stockReminder(openCourier(call.db, call.stationId, expressId));
    return {
      expressId,
      expressName: companyName(expressId),
      expressTel: hotline(expressId),
      expressNum,
      expressNumType,
      ...reminder,
    };
  },

  'OrderInfoPrintApi/orderinfoprint.do'(call: Call) {
    const order = openOrder(call);
    const commands = deliver(call, order.expressNum, printWaybill(call.platform, order, languageOf(call)));
    return { data: commands.map(cmd => ({ status: 'success', cmd })) };
  },
};

export const stickerActions = {
  'scanCode/print'(call: Call) {
    const { db, stationId, origin } = call;
    const { stationName = '', userPhone = '' } =
      db.get<Record<string, string>>('SELECT stationName, userPhone FROM station WHERE id = ?', stationId) ?? {};
    // The row is inserted first because its id is the number on the sticker: id 42 is printed as
    // 00000042.
    const number = String(db.insert('sticker', { stationId })).padStart(8, '0');
    const sticker = drawSticker({
      number,
      address: `${origin}/mailcode?idCode=${number}`,
      brand: editionNamed(call.text('appType')).name,
      stationName,
      stationPhone: userPhone,
    });
    const [cmd] = deliver(call, `寄件贴纸 ${number}`, [printCommands(sticker, languageOf(call))]);
    return { cmd };
  },

  'scanCode/appScan': (call: Call) => orderOfSticker(call).id,

  'scanCode/scanAndPrint'(call: Call) {
    const order = orderOfSticker(call);
    // Without an express number the status is noNumber, whatever state the order is in.
    return { id: order.id, expressNumStatus: String(order.expressNum ? order.orderState : orderState.noNumber) };
  },
};
