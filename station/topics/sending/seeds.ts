/*
 * Fills a demo station with couriers, orders, a statement and ledger entries. addOrders first
 * inserts the couriers, since inventOrder picks among the open ones, then collects stories from
 * history and recent and lets live play them in order of time. live uses the same functions that
 * serve real orders, so payments, refunds and waybill numbers arise along the way instead of being
 * written by hand. The random source is handed through all of it, and every time is relative to
 * now.
 */
import dayjs from 'dayjs';
import { range } from 'es-toolkit';
import type { PaymentWay } from '@/business/domain/types/sendOperations';
import { Request } from '@/station/plumbing/call';
import type { Platform } from '@/station/plumbing/platform';
import type { Random } from '@/station/plumbing/random';
import type { Seed } from '@/station/plumbing/scenarios';
import { now, hour, day } from '@/station/plumbing/time';
import { findCompany } from '@/station/topics/brands/catalogue';
import { homeAddress, mobileNumber, personName, waybill } from '@/station/topics/contacts/people';
import { book } from '@/station/topics/money/ledger';
import { freight, openCouriers } from './couriers';
import { takeOff } from './orderCoupons';
import {
  bindElectronicNumber,
  bindTypedNumber,
  markCollected,
  markPrinted,
  numberType,
  orderSource,
  orderState,
  paymentState,
  placeOrder,
  type Order,
  type OrderContent,
} from './orders';
import { cancelOrder, confirmPrice, pay } from './payments';
import { makeStatement } from './statements';

const destinations = [
  ['上海市', '上海市', '浦东新区'],
  ['江苏省', '南京市', '鼓楼区'],
  ['浙江省', '宁波市', '海曙区'],
  ['广东省', '深圳市', '南山区'],
  ['广东省', '广州市', '天河区'],
  ['湖北省', '武汉市', '洪山区'],
  ['四川省', '成都市', '锦江区'],
  ['北京市', '北京市', '海淀区'],
  ['山东省', '青岛市', '市南区'],
  ['陕西省', '西安市', '雁塔区'],
] as const;

/** The last one is low on numbers. */
const couriers = [
  { expressId: 1, expressNumSource: 0, stock: 480 },
  { expressId: 2, expressNumSource: 1, stock: 260 },
  { expressId: 3, expressNumSource: 4, stock: 150, firstPrice: 700 },
  { expressId: 190, expressNumSource: 5, stock: 320, firstPrice: 600, furtherPrice: 200 },
  { expressId: 7, expressNumSource: 0, stock: 6, firstPrice: 1300, furtherPrice: 500, surcharge: 500 },
];

/** An order of one of the station's contacts, at the station's price. */
export function inventOrder({ db }: Platform, stationId: number, random: Random): OrderContent {
  // This needs at least one open courier, so the station's couriers must be inserted before the
  // first order.
  const courier = random.pick(openCouriers(db, stationId));
  const [receiveProvince, receivePlace, receiveArea] = random.pick(destinations);
  // The offset picks one of the first 80 contacts. A station with fewer may get no row, and then
  // the name and phone are invented below.
  const contact = db.get<{ recipientName: string; recipientMobile: string; authentication: number }>(
    'SELECT * FROM recipient WHERE userId = ? ORDER BY id LIMIT 1 OFFSET ?',
    stationId,
    random.between(0, 79),
  );
  const home = db.get<Pick<Order, 'sendProvince' | 'sendCity' | 'sendArea'>>(
    'SELECT provinceName AS sendProvince, cityName AS sendCity, areaName AS sendArea FROM station WHERE id = ?',
    stationId,
  )!;
  // Grams in steps of 100: a draw of 27 gives 2700, which is 2.7 kg.
  const weight = random.between(3, 60) * 100;
  const sendPhone = contact?.recipientMobile ?? mobileNumber(random);
  // A contact with authentication 1 is always verified; for others chance decides. The result is
  // stored as 1 or 0.
  const status = Number(contact?.authentication === 1 || random.chance(0.7));
  // The same contact can be drawn for several orders, and the table holds a phone once per
  // station, hence OR IGNORE.
  if (status) db.run('INSERT OR IGNORE INTO verifiedSender (stationId, phone) VALUES (?, ?)', stationId, sendPhone);
  return {
    ...home,
    sendName: contact?.recipientName || personName(random),
    sendPhone,
    sendAddress: homeAddress(random),
    receiveName: personName(random),
    receivePhone: mobileNumber(random),
    receiveProvince,
    receivePlace,
    receiveArea,
    receiveDetailPlace: homeAddress(random),
    expressId: courier.expressId,
    orderType: random.between(1, 8),
    weight,
    money: freight(db, courier, receivePlace, weight),
    status,
    isUsedStationName: 0,
    note: random.chance(0.2) ? '易碎，请轻拿轻放' : '',
  };
}

/** How far an order has come. */
interface Story {
  time: number;
  source: number;
  state: number;
  payment: number;
  way: PaymentWay;
  kind: number;
  hasCoupon: boolean;
}

/**
 * Plays one story from placing the order up to the state it should reach, returning early once
 * there. Payment comes before the state, so a cancelled story that was paid also gets its refund.
 */
function live(
  { platform, db, stationId, random }: Seed,
  { time, source, state, payment, way, kind, hasCoupon }: Story,
) {
  // Later steps are held at the present: for an order placed 5 minutes ago, after(600) gives now
  // and not a time 5 minutes ahead.
  const after = (seconds: number) => Math.min(time + seconds, now());
  const order = placeOrder(platform, stationId, inventOrder(platform, stationId, random), source, time);
  if (hasCoupon && stationId === 1001) takeOff(db, order, 150); // the coupons' seeds add its claim
  // Two ways can't be taken as they come. pushCustomer is refused for orders that no customer
  // placed, and cash is paid at once, so it can't leave an order open. Both become the online way
  // that suits the source: a cash story that should stay open becomes wechatScan at the counter.
  if (payment !== paymentState.unconfirmed) {
    const online = source === orderSource.customer ? 'pushCustomer' : 'wechatScan';
    const fitting = way === 'pushCustomer' || (way === 'cash' && payment === paymentState.open) ? online : way;
    // confirmPrice takes the coupon off the total, so it is added back first: money 1050 and
    // couponMoney 150 make 1200, which ends at 1050 again.
    confirmPrice(
      platform,
      order,
      { way: fitting, weight: order.weight, total: order.money + order.couponMoney },
      after(240),
    );
  }
  // A cash order was already paid inside confirmPrice and has no token left, so a second pay would
  // throw.
  if (payment === paymentState.paid && order.payToken) pay(platform, order, after(300));
  if (state === orderState.cancelled) return cancelOrder(platform, order, after(600));
  if (state === orderState.noNumber || state === orderState.numbered)
    db.insert('sticker', { stationId, orderId: order.id });
  if (state === orderState.noNumber) return;
  if (kind === numberType.electronic) bindElectronicNumber(db, order, order.expressId, random);
  else bindTypedNumber(db, order, order.expressId, waybill(random, findCompany(order.expressId)!), kind);
  if (state === orderState.numbered) return;
  markPrinted(db, order, after(360));
  // An order younger than three hours stays printed, as its collection would lie in the future.
  if (time + 3 * hour < now()) markCollected(platform, order, time + 3 * hour);
}

const ways = ['wechatScan', 'aliScan', 'cash', 'pushCustomer'] as const;

/** Orders of earlier days: nearly all are paid and on their way. */
function history(random: Random, days: number, perDay: number) {
  // With 30 days this counts from 29 down to 1, so today is left to recent.
  return range(days - 1, 0, -1).flatMap(daysAgo => {
    // Orders fall in the ten hours from nine in the morning, local time.
    const opening = dayjs().subtract(daysAgo, 'day').startOf('day').unix() + 9 * hour;
    // The count varies around perDay: with 10 a day, a draw of 0.25 gives 7.5, rounded to 8.
    // Source 1 is listed twice below to make it twice as likely.
    return range(Math.round(perDay * (0.5 + random.next()))).map((): Story => ({
      time: opening + random.between(0, 10 * hour),
      source: random.pick([1, 1, 2, 4]),
      state: random.chance(0.05) ? orderState.cancelled : orderState.printed,
      payment: paymentState.paid,
      way: random.pick(ways),
      kind: numberType.electronic,
      hasCoupon: false,
    }));
  });
}

/** The last hours hold every state with every payment, twice, in changing sources, ways and kinds of waybill. */
function recent(): Story[] {
  const states = [orderState.printed, orderState.cancelled, orderState.numbered, orderState.noNumber];
  // Four states times three payments make 12 mixes.
  const mixes = states.flatMap(state => [2, 1, 0].map(payment => ({ state, payment })));
  // The 24 stories lie 15 minutes apart, the first 6 hours ago and the last 15 minutes ago. The
  // cycles of 5, 4 and 7 run at different lengths, so source, way and kind of waybill keep
  // changing against each other.
  return [...mixes, ...mixes].map((mix, place, all) => ({
    ...mix,
    time: now() - (all.length - place) * 15 * 60,
    source: [2, 1, 3, 2, 4][(place + 2) % 5]!,
    way: ways[place % 4]!,
    kind: [numberType.paper, numberType.filledIn][place % 7] ?? numberType.electronic,
    hasCoupon: place % 5 === 1,
  }));
}

export function addOrders(seed: Seed) {
  const { platform, db, stationId, size, random } = seed;
  if (!size) return;
  // The stock is a million while the stories run, so that no courier runs out of numbers halfway.
  // The intended figures are written afterwards and don't depend on how many numbers were used.
  const ids = couriers.map(courier => db.insert('sendCourier', { ...courier, stationId, stock: 1_000_000 }));
  const stories = [...history(random, size.days, size.perDay / 8), ...recent()];
  // Both lists are merged by time, so that orders and ledger entries are created in the sequence
  // in which they would have happened.
  for (const story of stories.sort((one, other) => one.time - other.time)) live(seed, story);
  couriers.forEach(({ stock }, place) => db.update('sendCourier', ids[place]!, { stock }));

  const [startTime, endTime] = [14, 8].map(daysAgo => dayjs().subtract(daysAgo, 'day').format('YYYY-MM-DD'));
  // A statement copies the orders that exist when it is made, so this comes after the stories. It
  // covers the seven days from 14 to 8 days ago and is dated a week back.
  makeStatement(new Request(platform, '', { startTime, endTime }), stationId, now() - 7 * day);
  // From the oldest week to the latest; 30 days give 4 rounds. Each adds 20000 and an hour later
  // spends 12000 to 18000, so the account grows a little every week.
  for (let weeks = Math.floor(size.days / 7); weeks > 0; weeks--) {
    const at = now() - weeks * 7 * day;
    book(platform, stationId, 'consumeMoney', 20_000, '账户充值', at);
    book(platform, stationId, 'consumeMoney', -random.between(120, 180) * 100, '短信充值', at + hour);
  }
}
