import { book } from '@/station/topics/money/ledger';
import type { Platform } from '@/station/plumbing/platform';
import { dayOf, now } from '@/station/plumbing/time';
import type { Contact } from '@/station/topics/contacts/seeds';
import { homeAddress, mobileNumber, personName, usualCompany, waybill } from '@/station/topics/contacts/people';
import type { Random } from '@/station/plumbing/random';

const hour = 3600;
const day = 24 * hour;
const state = { printed: 2, cancelled: 3, noNumber: 5, numbered: 6 };
const payment = { unconfirmed: 0, open: 1, paid: 2 };

const destinations = [
  ['上海市', '上海市', '浦东新区'],
  ['江苏省', '南京市', '鼓楼区'],
  ['广东省', '深圳市', '南山区'],
  ['广东省', '广州市', '天河区'],
  ['湖北省', '武汉市', '洪山区'],
  ['四川省', '成都市', '锦江区'],
  ['北京市', '北京市', '海淀区'],
  ['山东省', '青岛市', '市南区'],
  ['陕西省', '西安市', '雁塔区'],
] as const;

interface Sender {
  [field: string]: string | number;
  stationId: number;
  days: number;
  perDay: number;
}

/** Orders that customers placed, with what they paid; the older ones are on their way. */
export function addOrders(
  platform: Platform,
  { stationId, days, perDay, ...station }: Sender,
  contacts: Contact[],
  random: Random,
) {
  const midnight = new Date().setHours(0, 0, 0, 0) / 1000;
  let serial = 0;
  for (let daysAgo = days - 1; daysAgo >= 0; daysAgo--) {
    const start = midnight - daysAgo * day;
    const closing = Math.min(start + 19 * hour, now());
    const opening = Math.min(start + 9 * hour, closing - 60);
    for (let left = Math.round(perDay * (0.5 + random.next())); left > 0; left--) {
      const time = random.between(opening, closing);
      addOrder(
        platform,
        {
          stationId,
          time,
          isFresh: now() - time < 4 * hour,
          orderNum: `S${dayOf(time)}${stationId}${String(++serial).padStart(4, '0')}`,
          station,
        },
        contacts,
        random,
      );
    }
  }
  for (let weeks = Math.floor(days / 7); weeks > 0; weeks--) {
    const at = now() - weeks * 7 * day;
    book(platform, stationId, 'consumeMoney', 20_000, '账户充值', at);
    book(platform, stationId, 'consumeMoney', -random.between(120, 180) * 100, '短信充值', at + hour);
  }
}

interface Placed {
  stationId: number;
  time: number;
  isFresh: boolean;
  orderNum: string;
  station: Record<string, string | number>;
}

function addOrder(
  platform: Platform,
  { stationId, time, isFresh, orderNum, station }: Placed,
  contacts: Contact[],
  random: Random,
) {
  const company = usualCompany(random);
  const [receiveProvince, receivePlace, receiveArea] = random.pick(destinations);
  const sender = random.pick(contacts);
  const weight = random.between(3, 60) * 100;
  const money =
    800 + Math.max(0, Math.ceil(weight / 1000) - 1) * 300 + (receiveProvince === station.provinceName ? 0 : 200);
  const isCancelled = random.chance(0.05);
  const orderState = isCancelled
    ? state.cancelled
    : isFresh
      ? random.pick([state.noNumber, state.numbered])
      : state.printed;
  const hasNumber = orderState === state.numbered || orderState === state.printed;
  const isPaid = orderState === state.printed || (hasNumber && random.chance(0.5));
  const online = random.pick([0, 0, 1, 4]);
  const orderId = platform.db.insert('sendOrder', {
    stationId,
    orderNum,
    orderState,
    paymentState: isPaid ? payment.paid : random.pick([payment.unconfirmed, payment.open]),
    online,
    status: Number(random.chance(0.8)),
    orderSource: random.pick([1, 1, 2, 4]),
    orderType: random.between(1, 8),
    weight,
    money,
    sendName: sender.recipientName || '匿名客户',
    sendPhone: sender.recipientMobile,
    sendProvince: station.provinceName,
    sendCity: station.cityName,
    sendArea: station.areaName,
    sendAddress: homeAddress(random),
    receiveName: personName(random),
    receivePhone: mobileNumber(random),
    receiveProvince,
    receivePlace,
    receiveArea,
    receiveDetailPlace: homeAddress(random),
    expressId: company.companyId,
    ...(hasNumber && { expressNum: waybill(random, company), expressNumType: 1 }),
    time,
    ...(isPaid && { payTime: time + 300, confirmPriceTime: time + 240 }),
    ...(orderState === state.printed && { printTime: time + 360, sendTime: time + 3 * hour }),
    ...(isCancelled && { cancelTime: time + 600 }),
    updateTime: time + 600,
  });
  if (isFresh && !isCancelled) platform.db.insert('sticker', { stationId, orderId });
  const isOnline = online === 0 || online === 4;
  if (isPaid && isOnline) book(platform, stationId, 'balance', money, `寄件收款 ${orderNum}`, time + 300);
}
