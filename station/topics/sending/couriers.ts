/*
 * Covers the express companies that a station sends with: which are open, what a parcel costs and
 * which waybill number comes next. openCourier turns a chosen company into its sendCourier row,
 * the form in which freight and drawNumber take it. The stock in that row is lowered by drawNumber
 * and judged by stockReminder.
 */
import { randomInt } from 'node:crypto';
import type { Database } from '@/station/plumbing/database';
import { Random } from '@/station/plumbing/random';
import { Refusal } from '@/station/plumbing/refusal';
import { companyName, findCompany } from '@/station/topics/brands/catalogue';
import { waybill } from '@/station/topics/contacts/people';
import { provinceOfCity } from './addresses';

export interface Courier {
  id: number;
  stationId: number;
  expressId: number;
  isOpen: number;
  expressNumSource: number;
  /**
   * Waybill numbers left to draw.
   */
  stock: number;
  /**
   * Covers the first kilogram, or any part of it.
   */
  firstPrice: number;
  furtherPrice: number;
  /** Outside the station's province. */
  surcharge: number;
}

export const numberSources: Record<string, string> = { 0: '快递公司', 1: '菜鸟', 3: '拼多多', 4: '淘宝', 5: '抖音' };

/** Made up, like the companies' waybill numbers. */
export const hotline = (expressId: number) => `400-800-${String(expressId).padStart(4, '0')}`;

export const openCouriers = (db: Database, stationId: number) =>
  db.all<Courier>('SELECT * FROM sendCourier WHERE stationId = ? AND isOpen ORDER BY id', stationId);

export function openCourier(db: Database, stationId: number, expressId: number) {
  const courier = openCouriers(db, stationId).find(open => open.expressId === expressId);
  // A company in the catalogue is named as not open; an unknown id asks for a choice instead.
  if (!courier) throw new Refusal(findCompany(expressId) ? `门店未开通${companyName(expressId)}` : '请选择快递公司');
  return courier;
}

/** In fen. Each kilogram that is begun counts. */
export function freight(db: Database, courier: Courier, city: string, grams: number) {
  // The surcharge depends on the province, so a city that can't be placed is refused rather than
  // priced.
  const province = provinceOfCity(city);
  if (!province) throw new Refusal('找不到收件城市，无法计算运费');
  const isAtHome = province === db.one('SELECT provinceName FROM station WHERE id = ?', courier.stationId);
  // 2300 g round up to 3 kg, which leaves 2 further ones. Exactly 1000 g leave 0, and max keeps 0
  // g from giving -1.
  const further = Math.max(0, Math.ceil(grams / 1000) - 1);
  return courier.firstPrice + further * courier.furtherPrice + (isAtHome ? 0 : courier.surcharge);
}

/** Takes a free waybill number from the courier's stock. */
export function drawNumber(db: Database, courier: Courier, random = new Random(randomInt(2 ** 31))) {
  if (courier.stock < 1) throw new Refusal(`${companyName(courier.expressId)}单号已用完，请到单号源设置补充`);
  // Counts down from the row that was passed in and doesn't change that object, so a further draw
  // needs a row read afresh.
  db.update('sendCourier', courier.id, { stock: courier.stock - 1 });
  // Random numbers can repeat, so it draws until no order has the number.
  let number: string;
  do number = waybill(random, findCompany(courier.expressId)!);
  while (db.one('SELECT 1 FROM sendOrder WHERE expressNum = ?', number));
  return number;
}

const lowStock = 10;

/**
 * A stock of 9 gives a reminder; 10 gives an empty object.
 */
export function stockReminder({ expressId, stock }: Courier) {
  const remindMessage = `${companyName(expressId)}单号仅剩${stock}个，请及时补充`;
  return stock < lowStock ? { remindType: 'faceNoteEnough', remindMessage } : {};
}
