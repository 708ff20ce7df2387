/*
 * Answers the app's requests about the people on an order: reading an address from a text or
 * picture, checking whether a mobile is verified, and saving sender and receiver as customers.
 * Both ways of reading end in parseAddress. Saving uses one INSERT that becomes an update when the
 * station already has the mobile, so a person who sends or receives again keeps a single row.
 */
import { decode as decodeJpeg } from 'jpeg-js';
import jsQR from 'jsqr';
import { PNG } from 'pngjs';
import type { ParsedContact, SendCustomer } from '@/business/domain/types/sendOperations';
import type { Call } from '@/station/plumbing/call';
import { isMobile } from '@/station/plumbing/mobile';
import { Refusal } from '@/station/plumbing/refusal';
import { timeText } from '@/station/plumbing/time';
import { parseAddress } from './addresses';
import { isVerified } from './orderForm';
import { ownOrder } from './orders';
import { firstNumber } from './values';

/** The text of the QR code on a PNG or JPEG. */
function readCode(picture: Buffer) {
  try {
    // The letters PNG stand in bytes 1 to 3 of such a file; anything else is tried as a JPEG.
    const isPng = picture.toString('latin1', 1, 4) === 'PNG';
    const { data, width, height } = isPng ? PNG.sync.read(picture) : decodeJpeg(picture, { maxResolutionInMP: 16 });
    return jsQR(new Uint8ClampedArray(data), width, height)?.data;
  } catch {
    // A picture that can't be decoded is treated like one without a code.
    return undefined;
  }
}

/**
 * Ends inside DO UPDATE SET so that a caller can append a WHERE or more assignments. customerType
 * and authentication are left out of the update, so an existing row keeps them unless the caller
 * adds them.
 */
const keepContact = `INSERT INTO recipient
  (userId, createTime, customerType, authentication, recipientMobile, recipientName, provinceName, cityName, areaName, address)
  VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?) ON CONFLICT (userId, recipientMobile)
  DO UPDATE SET recipientName = excluded.recipientName, provinceName = excluded.provinceName,
    cityName = excluded.cityName, areaName = excluded.areaName, address = excluded.address`;

export const customerActions = {
  'appSend/generalInput': (call: Call): ParsedContact => parseAddress(call.needed('word', '识别内容')),

  /** Reads no writing: the console's address slips carry their text as a QR code too. */
  'appSend/photoDistinguish'(call: Call): ParsedContact {
    const text = readCode(Buffer.from(call.text('base64PcData'), 'base64'));
    const parsed = text ? parseAddress(text) : undefined;
    // Either a province or a mobile is enough, so a slip with only one of them still gets through.
    if (!parsed?.provinceName && !parsed?.mobile) throw new Refusal('图片中没有识别到地址');
    return parsed;
  },

  'appSend/verifyRealNameByPhone': (call: Call) => ({
    isPass: Number(isVerified(call.db, call.stationId, call.text('mobile'))),
  }),

  'appSend/updateCustomer'(call: Call): SendCustomer | undefined {
    const { db, stationId } = call;
    const order = ownOrder(call, 'sendId');
    const [sender, receiver] = [firstNumber(order.sendPhone), firstNumber(order.receivePhone)];
    // The receiver is written before the sender: if both have the same mobile, the row ends with
    // the sender's details and type 1.
    if (isMobile(receiver)) {
      const { receiveName, receiveProvince, receivePlace, receiveArea, receiveDetailPlace } = order;
      // Must follow the columns of keepContact from recipientMobile on, as must the sender's
      // values below.
      const person = [receiver, receiveName, receiveProvince, receivePlace, receiveArea, receiveDetailPlace];
      db.run(`${keepContact} WHERE customerType <> 1`, stationId, timeText(), 2, 0, ...person); // customers keep their data
    }
    if (!isMobile(sender)) return undefined;
    // Makes a customer of someone known only as a receiver. max never lowers an authentication: a
    // stored 1 stays 1 when the order brings 0.
    return db.get(
      `${keepContact}, customerType = 1, authentication = max(authentication, excluded.authentication)
       RETURNING id, recipientName, recipientMobile, provinceName, cityName, areaName, address, status, customerType`,
      stationId,
      timeText(),
      1,
      order.status,
      sender,
      ...[order.sendName, order.sendProvince, order.sendCity, order.sendArea, order.sendAddress],
    );
  },
};
