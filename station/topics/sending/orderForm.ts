/*
 * Turns the fields of a request into the content of an order and throws a Refusal at the first one
 * that doesn't fit. The parties are read first, because the sender's phone decides whether a real
 * name is still needed. readContent adds what counter and customer orders have in common, and the
 * counter form then adds the price it was sent.
 */
import type { Request } from '@/station/plumbing/call';
import type { Database } from '@/station/plumbing/database';
import { isMobile } from '@/station/plumbing/mobile';
import { Refusal } from '@/station/plumbing/refusal';
import { getSetting } from '@/station/topics/settings/settings';
import { openCourier } from './couriers';
import { goodsNames, partyColumns, type OrderContent, type Parties } from './orders';
import { firstNumber, isFixedLine, readFen, readGrams } from './values';

/** `sentAs` gives the fields that the request names otherwise than the order. */
export function readParties(request: Request, sentAs: Partial<Parties>, given: Partial<Parties> = {}) {
  // A given value wins over the request. Otherwise the field is read under its name in sentAs, or
  // under the column's own name: receivePlace comes from receiveCityName, receivePhone from
  // receivePhone. Trimming makes a blank count as missing.
  const read = (column: keyof Parties) => (given[column] ?? request.text(sentAs[column] ?? column)).trim();
  const parties = Object.fromEntries(partyColumns.map(column => [column, read(column)])) as Parties;
  for (const column of partyColumns) {
    const [who, text] = [column.startsWith('send') ? '寄件人' : '收件人', parties[column]];
    if (!text) throw new Refusal(`${who}信息不完整`);
    if (text.length > 100) throw new Refusal(`${who}信息过长`);
    // A phone field may hold several numbers parted by spaces, and each must pass: "13911110001
    // 0571-88886666" does, "13911110001 123" doesn't.
    if (column.endsWith('Phone') && !text.split(/ +/).every(number => isMobile(number) || isFixedLine(number)))
      throw new Refusal(`${who}号码不正确`);
  }
  return parties;
}

/**
 * Either table is enough. UNION merges two hits into one row, and just the first number of the
 * phone field is compared.
 */
export const isVerified = (db: Database, stationId: number, phone: string) =>
  db.one(
    `SELECT 1 FROM verifiedSender WHERE stationId = ?1 AND phone = ?2
     UNION SELECT 1 FROM recipient WHERE userId = ?1 AND recipientMobile = ?2 AND authentication = 1`,
    stationId,
    firstNumber(phone),
  ) === 1;

export const needsRealName = (db: Database, stationId: number) => getSetting(db, stationId, 'isNeedRealName') === '1';

/** Name and identity card verify the sender's phone, for later orders too. */
function checkRealName(request: Request, stationId: number, phone: string) {
  const { db } = request;
  const idCard = request.text('idCard').trim();
  if (idCard && !/^(\d{15}|\d{17}[\dXx])$/.test(idCard)) throw new Refusal('身份证号不正确');
  // The insert comes before the check below, so name and card count for this very order. The card
  // number itself isn't written.
  if (idCard && request.text('realName').trim())
    db.run('INSERT OR IGNORE INTO verifiedSender (stationId, phone) VALUES (?, ?)', stationId, firstNumber(phone));
  const status = Number(isVerified(db, stationId, phone));
  const isUsedStationName = Number(request.text('isUseStationName') === '1');
  if (!status && !isUsedStationName && needsRealName(db, stationId))
    throw new Refusal('寄件人未实名，请填写姓名和身份证号');
  return { status, isUsedStationName };
}

/** All of an order but its parties and its price, from the counter or from a customer. */
export function readContent(request: Request, stationId: number, parties: Parties): Omit<OrderContent, 'money'> {
  const orderType = request.number('orderType', 2);
  if (!goodsNames[orderType]) throw new Refusal('物品类型不正确');
  // Fields are evaluated from top to bottom, so a refused weight or courier stops the request
  // before checkRealName can record a verified sender.
  return {
    ...parties,
    orderType,
    weight: readGrams(request),
    note: request.text('note').trim().slice(0, 100),
    expressId: openCourier(request.db, stationId, request.number('expressId')).expressId,
    ...checkRealName(request, stationId, parties.sendPhone),
  };
}

export function readCounterOrder(request: Request, stationId: number): OrderContent {
  const parties = readParties(request, {
    sendProvince: 'sendProvinceName',
    sendCity: 'sendCityName',
    sendArea: 'sendAreaName',
    sendAddress: 'sendDetailPlace',
    receiveProvince: 'receiveProvinceName',
    receivePlace: 'receiveCityName',
    receiveArea: 'receiveAreaName',
  });
  return { ...readContent(request, stationId, parties), money: readFen(request) };
}
