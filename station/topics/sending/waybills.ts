/*
 * Turns an order into printer commands and, on its first print, informs the people involved by
 * SMS. printWaybill marks the order printed, sends the notices that the station has switched on,
 * and then draws the waybill from waybillOf with the template chosen for the courier company.
 * Settings are read anew at each print, so a reprint follows the current ones. A failed notice is
 * recorded, and printing goes on.
 */
import { isMobile } from '@/station/plumbing/mobile';
import type { Platform } from '@/station/plumbing/platform';
import { now, timeText } from '@/station/plumbing/time';
import { yuanText } from '@/station/plumbing/yuan';
import { companyName } from '@/station/topics/brands/catalogue';
import { canPaySms, paySms } from '@/station/topics/money/sms';
import { sendMessage, sentStatus } from '@/station/topics/notices/messages';
import { smsCost } from '@/station/topics/notices/notices';
import { printCommands, type PrinterLanguage } from '@/station/topics/printing/commands';
import { drawWaybill, type Waybill } from '@/station/topics/printing/waybill';
import { goodsNames, markPrinted, type Order } from './orders';
import { isOn, templateOf } from './sendSettings';
import { firstNumber } from './values';

/**
 * A name that occurs twice is kept once: 上海市, 上海市, 浦东新区 becomes 上海市浦东新区.
 */
const regionOf = (...names: string[]) => [...new Set(names)].join('');

/** What stands on the order's waybill, by the station's settings. */
export function waybillOf({ db }: Platform, order: Order): Waybill {
  const { stationId, expressNum, orderNum, note } = order;
  // 1500 grams give " 1.5kg", with the space in front because it is appended to the name of the
  // goods.
  const weight = isOn(db, stationId, 'isShowWeight') ? ` ${order.weight / 1000}kg` : '';
  return {
    expressNum,
    orderNum,
    note,
    companyName: companyName(order.expressId),
    sender: {
      name: order.sendName,
      phone: order.sendPhone,
      region: regionOf(order.sendProvince, order.sendCity, order.sendArea),
      address: order.sendAddress,
    },
    receiver: {
      name: order.receiveName,
      phone: order.receivePhone,
      region: regionOf(order.receiveProvince, order.receivePlace, order.receiveArea),
      address: order.receiveDetailPlace,
    },
    goods: goodsNames[order.orderType] + weight,
    freight: isOn(db, stationId, 'faceSheetShowPrice') ? yuanText(order.money) : '',
    stationName: db.one<string>('SELECT stationName FROM station WHERE id = ?', stationId) ?? '',
    time: timeText(order.time).slice(0, 16),
  };
}

/** One that fails is noted as failed, and stops nothing. */
function sendSms(platform: Platform, { stationId, expressNum }: Order, phone: string, content: string) {
  const [mobile, cost] = [firstNumber(phone), smsCost(content)];
  // The number is checked before the balance, so an invalid one is reported as such even when the
  // station has no credit. An empty errorMsg means that the message can go out.
  const errorMsg = !isMobile(mobile) ? '手机号无效' : canPaySms(platform, stationId, cost) ? '' : '短信余额不足';
  // Only a message that can be sent is charged, while sendMessage below is called in either case
  // and carries the reason for a failure.
  if (!errorMsg) paySms(platform, stationId, cost, `短信通知 ${expressNum}`, now());
  const noticeStatus = errorMsg ? sentStatus.fail : sentStatus.success;
  sendMessage(platform, { stationId, mobile, content, noticeStatus, errorMsg });
}

/** Returns the printer's commands. The first print tells sender and receiver, where the station wants that. */
export function printWaybill(platform: Platform, order: Order, language: PrinterLanguage) {
  const { db } = platform;
  const { stationId, expressNum } = order;
  // This must be read before markPrinted, or the print being recorded now could pass for an
  // earlier one and no notice would go out.
  const isFirst = !order.printTime;
  markPrinted(db, order);
  // A reprint sends nothing, even if the switch was turned on after the first print.
  if (isFirst && isOn(db, stationId, 'printedNoticeSmsReceiver'))
    sendSms(platform, order, order.receivePhone, `从${order.sendCity}寄给您的${expressNum}已发出，请知悉`);
  if (isFirst && isOn(db, stationId, 'printedNoticeSmsSender'))
    sendSms(platform, order, order.sendPhone, `发往${order.receivePlace}的${expressNum}已发出，请知悉`);
  const { printLogo, selectSendListType } = templateOf(db, stationId, order.expressId);
  // The two settings count in opposite senses: 1 turns the mark on, but 0 is what selects two
  // parts.
  const choices = { hasPrintedMark: printLogo === 1, isTwoPart: selectSendListType === 0 };
  return [printCommands(drawWaybill(waybillOf(platform, order), choices), language)];
}
