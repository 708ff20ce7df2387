/*
 * Exercises coupon activities from creation to redemption against the demo station. create goes
 * through the gateway action and claim through the public page, while redeem calls the function
 * directly on the same database. The tests that redeem use mobile numbers of their own, because
 * redeemBestCoupon chooses among all unused coupons a number holds at the station.
 */
import type { CouponActivity } from '@/business/domain/types/coupon';
import { call, onConsole, station } from '@/station/demoStation';
import { dayFromNow } from './activities';
import { giveBackCoupon, redeemBestCoupon } from './claims';

const ask = <Reply = CouponActivity>(action: string, fields = {}) =>
  call<Reply>('tvSendAppApi/tvkfAppWeb', { actionName: `station/coupon/${action}`, ...fields });
const detail = (activityId: number) => ask('queryConponActityDetail', { activityId });

async function create(fields = {}) {
  const [today, later] = [dayFromNow(), dayFromNow(6)];
  await ask('createConponActity', {
    ...{ couponType: 1, limitMoney: 10, conponMoney: 2.3, totalCount: 5, getWay: 1, limitUserType: 1 },
    ...{ activityBeginTime: today, activityEndTime: later, couponBeginTime: today, couponEndTime: later },
    ...fields,
  });
  // The action returns no id, so the highest one is taken as that of the row just inserted.
  return station.platform.db.one<number>('SELECT max(id) FROM couponActivity')!;
}

/** What the claim page tells. */
async function claim(id: number, mobile: string) {
  const body = new URLSearchParams({ mobile });
  const page = await (
    await fetch(`${station.address}/coupon?couponActivityId=${id}`, { method: 'POST', body: String(body) })
  ).text();
  // Takes the text of the output element up to the next tag, or undefined when the page has none.
  return /<output.*?>(.*?)</.exec(page)?.[1];
}

/**
 * orderId is unique among claims, so each redemption needs a fresh number. No sendOrder row is
 * needed, as redeemBestCoupon just writes the id it is given.
 */
let lastOrder = 900_000;
const redeem = (mobile: string, money: number, stationId = 1001) =>
  redeemBestCoupon(station.platform.db, { id: ++lastOrder, stationId, mobile, money });

// Each case changes one field of an otherwise valid activity, so the refusal belongs to that
// field. A couponBeginTime seven days ahead, for example, falls after the default end, six days
// ahead.
test.each([
  [{ conponMoney: 10.01 }, '减金额不能大于满金额'],
  [{ conponMoney: 0 }, '大于0'],
  [{ conponMoney: 1.234 }, '两位小数'],
  [{ limitMoney: null }, '不能为空'],
  [{ totalCount: 10_001 }, '发券数量'],
  [{ activityBeginTime: dayFromNow(-1) }, '不能小于今天'],
  [{ couponBeginTime: dayFromNow(7) }, '不能小于开始日期'],
  [{ activityEndTime: dayFromNow(7) }, '不能小于活动结束日期'],
  [{ couponEndTime: '2999-02-31' }, '日期不正确'],
])('an activity with %j is refused', async (fields, reason) => {
  await expect(create(fields)).rejects.toThrow(reason);
});

test('the lists agree with the counts, and a stopped activity is lapsed and stays its own station’s', async () => {
  const activityId = await create();
  await ask('stopConponActity', { activityId });
  await expect(ask('stopConponActity', { activityId })).rejects.toThrow('已失效');
  const page = async (activityStatus: number, pageIndex: string) =>
    (await ask<{ data: CouponActivity[] }>('queryConponActityList', { activityStatus, pageIndex })).data;
  // Two pages hold up to 20 entries. The seeds alone give a station 12 running activities, more
  // than the ten on one page.
  const lists = await Promise.all([1, 2, 3].map(async tab => [...(await page(tab, '1')), ...(await page(tab, '2'))]));
  // Object.values relies on the reply naming its counts in the order of statuses 1, 2 and 3.
  expect(Object.values(await ask('queryConponActityCount'))).toEqual(lists.map(list => list.length));
  // Lists run newest first, so the activity just stopped leads the lapsed ones. Its 2.3 yuan has
  // been through 230 fen and back.
  expect(lists[2]![0]).toMatchObject({ couponActivityId: activityId, conponMoney: 2.3, limitMoney: 10 });
  await station.signIn('station2');
  await expect(detail(activityId)).rejects.toThrow('不存在');
  // Returns to the default account, which the tests below expect.
  await station.signIn();
});

test('the claim page tells why it refuses', async () => {
  // A sender with an order that the new-customer check counts, hence the same orderState
  // condition.
  const regular = station.platform.db.one<string>(
    'SELECT sendPhone FROM sendOrder WHERE stationId = 1001 AND orderState <> 3',
  )!;
  const last = await create({ totalCount: 2, limitUserType: 2 });
  const told = [];
  // The order matters. With two coupons in all, 19900000001 must ask again while one is left,
  // because objection looks at the remaining number before it looks at what the customer holds.
  for (const mobile of ['123', regular, '19900000001', '19900000001', '19900000002', '19900000003'])
    told.push(await claim(last, mobile));
  expect(told.join()).toMatch(/^手机号格式.*仅限新客户.*领取成功.*已领取.*领取成功.*已领完$/);
  expect(await claim(await create({ activityBeginTime: dayFromNow(1) }), regular)).toMatch('还没有开始');
  expect(await claim(await create({ getWay: 2 }), regular)).toMatch('支付成功后');
});

test('an order takes the coupon that saves most and leaves a fen; cancelling gives it back', async () => {
  const mobile = '19900000010';
  const small = await create({ couponType: 2, conponMoney: 3 });
  const large = await create({ limitMoney: 20, conponMoney: 5 });
  const later = await create({ couponType: 2, conponMoney: 9, couponBeginTime: dayFromNow(1) });
  for (const id of [small, large, later]) await claim(id, mobile);
  await ask('stopConponActity', { activityId: large });
  // Station 1002 has no claim to use. At 1001 an order of 2000 just meets the large coupon's
  // minimum and saves 500 rather than 300; stopping its activity doesn't matter, and the third
  // coupon isn't valid until tomorrow.
  expect([redeem(mobile, 2000, 1002), redeem(mobile, 2000)]).toEqual([0, 500]);
  expect(await detail(large)).toMatchObject({ getCount: 1, useCount: 1 });
  giveBackCoupon(station.platform.db, lastOrder);
  // The large coupon is free again but needs 2000. So 200 takes the small one, cut from 300 to
  // 199, and 1999 finds nothing left.
  expect([redeem(mobile, 200), redeem(mobile, 1999)]).toEqual([199, 0]);
  // The small coupon now lies on an order, so the customer may claim another.
  expect(await claim(small, mobile)).toMatch('领取成功');
});

test('following gives a coupon once, also when the first is used', async () => {
  const mobile = '19900000020';
  const activityId = await create({ getWay: 3, couponType: 2, conponMoney: 50 });
  await onConsole('follow', { mobile });
  // Using the coupon first shows that the second follow is refused for having had one, not for
  // holding an unused one.
  expect(redeem(mobile, 6000)).toBe(5000);
  await onConsole('follow', { mobile });
  expect(await detail(activityId)).toMatchObject({ getCount: 1, useCount: 1, limitMoney: null });
});
