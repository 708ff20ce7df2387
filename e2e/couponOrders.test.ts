/*
 * Follows coupons from the offer to the orders that spend them, and checks the counts on the
 * station's coupon page. The station's offers, payment and cancellation go straight to the server
 * through the client, and customers act on web pages, so the app has to show what happened
 * elsewhere. The amounts 9, 8 and 7 differ on purpose: they tell which coupon an order or a card
 * is about.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { StationClient } from '@/station/testing';
import { dayFromNow } from '@/station/topics/coupons/activities';
import { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { orderAsCustomer } from './sendDesk';
import { asCustomer } from './shopSteps';

let app: TestApp;
let client: StationClient;
const { button, tabWith } = locators(() => app);
const mobile = '19900005678';

before(async () => {
  app = await TestApp.start();
  client = new StationClient(app.station.address);
  await Promise.all([client.signIn(), app.signIn()]);
  await button('更多').waitFor();
});
after(() => app.stop());

async function offer(getWay: number, conponMoney: number) {
  const [begin, end] = [dayFromNow(), dayFromNow(6)];
  await client.call('tvSendAppApi/tvkfAppWeb', {
    actionName: 'station/coupon/createConponActity',
    ...{ couponType: 2, limitUserType: 1, totalCount: 5, getWay, conponMoney },
    ...{ activityBeginTime: begin, activityEndTime: end, couponBeginTime: begin, couponEndTime: end },
  });
  // The highest id is the new activity's as long as offers are made one after another, which is
  // why they are awaited in turn.
  return app.station.platform.db.one<number>('SELECT max(id) FROM couponActivity');
}

/** On the page behind the station's code. Returns the order's id. */
async function order(saves: RegExp) {
  const page = await app.browser.newPage();
  await page.goto(`${app.station.address}/share/mysend?id=1001`);
  await orderAsCustomer(page, { 寄件人电话: mobile, '重量(kg)': '5' });
  // The saving on the page shows that the order went through; reading the highest id sooner could
  // give the order before it.
  await page.getByText(saves).waitFor();
  await page.close();
  return app.station.platform.db.one<number>('SELECT max(id) FROM sendOrder');
}

async function cardCounts(amount: number, claimed: number, used: number) {
  const card = app.phone.getByTestId('coupon').filter({ hasText: `立减${amount}元` });
  // The counts stand beside the card, not in it, so the search goes up to the parent.
  await card.locator('..').getByText(`已领取数量: ${claimed}已使用数量: ${used}`).waitFor();
}

test('a customer gets a coupon in each of the three ways and uses it; the cards count along', async () => {
  const [claimable] = [await offer(1, 9), await offer(3, 8), await offer(2, 7)];
  assert.match(
    await asCustomer(app, `${app.station.address}/coupon?couponActivityId=${claimable}`, mobile),
    /领取成功/,
  );
  assert.match(await asCustomer(app, `${app.station.address}/follow?id=1001`, mobile), /获得立减8元/);
  await order(/已优惠9(\.00)?元/);
  const sendId = await order(/已优惠8(\.00)?元/);
  const payment = { sendId, paymentWay: 'cash', weight: '5', money: '20.00' };
  // Paying for the second order comes before the third, which is the one that spends the 7 yuan
  // coupon.
  await client.call('tvSendAppApi/post', { actionName: 'appSend/appConfirmSendPriceAndWeight', ...payment });
  const id = await order(/已优惠7(\.00)?元/);
  await openPage(app.page, 'CouponPage');
  for (const amount of [9, 8, 7]) await cardCounts(amount, 1, 1);

  await client.call('onlineExpressApi/cancelOnlineExpressOrder.do', { id });
  await tabWith('进行中').click();
  // Cancelling gives the coupon back: used falls from 1 to 0 while claimed stays at 1.
  await cardCounts(7, 1, 0);
  assert.deepEqual(app.errors, []);
});
