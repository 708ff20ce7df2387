/*
 * Drives the coupon and advert income screens and compares what they show with the station's own
 * books. The tests share one app and run in order: each starts on the screen the last one left,
 * and the coupon totals build on one another. Faults are set just before the press that should
 * meet them, so the screens are also checked after refused, lost and slow requests.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { incomeOf } from '@/station/topics/adIncome/income';
import { dayFromNow } from '@/station/topics/coupons/activities';
import { held } from '@/station/topics/money/ledger';
import { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { savedQrCode, sharedQrCode } from './qrPictures';
import { asCustomer } from './shopSteps';
import { pastDoubleTap, until } from './waits';

let app: TestApp;
/**
 * No app exists yet when this line runs, so the locators get a function that looks it up at each
 * use.
 */
const { button, checkbox, option, shows, tab, tabWith, text } = locators(() => app);
const cards = () => app.phone.getByTestId('coupon').filter({ visible: true });
const box = (label: string) => app.phone.getByLabel(label, { exact: true });

before(async () => {
  app = await TestApp.start();
  await app.signIn();
  await button('更多').waitFor();
});
after(() => app.stop());

async function pick(row: string, label: string) {
  await text(row).click();
  await option(label).click();
  await button('确定').click();
}

test('activities are listed by their state, page by page; lapsed ones do not react', async () => {
  await openPage(app.page, 'CouponPage');
  await tab('进行中(12)').waitFor();
  await app.screenshot('coupons');
  // The wheel turns whatever lies under the pointer, so the pointer is put over the list first.
  await cards().nth(2).hover();
  await app.page.mouse.wheel(0, 3000);
  await shows('没有更多');
  await app.fault('station/coupon/queryConponActityList');
  await tab('已失效(3)').click();
  await shows('系统繁忙');
  assert.equal(await cards().count(), 0);
  // The failed load left the tab without cards; pressing the same tab again loads them.
  await tab('已失效(3)').click();
  await cards().first().click();
  assert.equal(await button('分享').first().isDisabled(), true);
  await app.screenshot('coupons-lapsed');
});

test('a coupon is created, claimed from its poster and stopped', async () => {
  await button('创建优惠券').click();
  await box('满 ￥').fill('10');
  await box('减 ￥').fill('12.345');
  await button('提交').click();
  await shows('减金额不能大于满金额');
  // Focus empties the box but doesn't lose the entry: moving on to the next box brings it back
  // with two decimals, 12.345 as 12.34.
  await box('减 ￥').click();
  assert.equal(await box('减 ￥').inputValue(), '');
  await box('发券数量').fill('3张');
  assert.equal(await box('减 ￥').inputValue(), '12.34');
  await box('减 ￥').fill('6.5');
  await app.fault('station/coupon/createConponActity');
  await button('提交').click();
  await shows('系统繁忙');
  await app.screenshot('coupon-create');
  // The coupon is submitted again after this lost reply, and then with a double click.
  await app.fault('station/coupon/createConponActity', 'drop-reply');
  await button('提交').click();
  await shows('无法连接网络');
  await button('提交').dblclick();
  // There were 12 running coupons. One refusal, one lost reply and a double click add exactly one.
  await tab('进行中(13)').waitFor();
  await cards().first().getByText('满10元减6.5元').waitFor();

  await button('分享').first().click();
  await app.screenshot('coupon-poster');
  // The picture is read back as a QR code, and the customer below opens the address found in it,
  // so the poster itself is tested.
  const address = await savedQrCode(app.page, () => text('保存图片').click());
  await shows('保存相册成功');
  await button('分享').first().click();
  assert.equal((await sharedQrCode(app.page, () => text('朋友圈').click())).code, address);
  assert.match(await asCustomer(app, address, '19900001234'), /领取成功/);

  await cards().first().click();
  await text('减 ￥6.5').waitFor();
  await app.screenshot('coupon-detail');
  await button('规则说明').click();
  await app.screenshot('coupon-rules');
  await app.page.keyboard.press('Escape');
  await button('停止发放').click();
  await button('确定').click();
  await tab('已失效(4)').click();
  await text('已领取数量: 1').waitFor();
  // This phone hasn't claimed the coupon before, so the refusal comes from the stop and not from
  // an earlier claim.
  assert.match(await asCustomer(app, address, '19900001235'), /活动已结束/);
});

test('a coupon without a threshold that starts later comes back on its own tab', async () => {
  await button('创建优惠券').click();
  await pick('券类型', '立减券');
  await box('立减 ￥').fill('4');
  await pick('领取方式', '支付成功后发放');
  // Picks the days by their distance from today, so the test doesn't depend on the date it runs
  // on. The pause comes first because a second call presses the same row again.
  const chooseDays = async (...days: number[]) => {
    await pastDoubleTap(2000);
    await text('活动有效期').click();
    for (const day of days) await app.phone.getByTestId(dayFromNow(day)).click();
    await text('确定').click();
  };
  // Days 1 to 7 are refused as running past the coupon's own end; days 1 to 3 fit.
  await chooseDays(1, 7);
  await shows('活动结束日期不能大于券结束日期~');
  await chooseDays(1, 3);
  // The slow reply leaves time to go back while the coupon is still being saved.
  await app.fault('station/coupon/createConponActity', 'delay', 2000);
  await button('提交').click();
  await app.goBack(); // the list doesn't wait for the coupon's page to close
  // Still 12, since a coupon that starts tomorrow isn't running yet. It appears on the tab
  // selected below.
  await tab('进行中(12)').waitFor();
  await cards().first().getByText('立减4元').waitFor();
  assert.equal(await tab('未开始(3)').getAttribute('aria-selected'), 'true');
  assert.equal(await cards().first().getByText('分享').count(), 0);
});

test('ads count up to their limit, also across a restart', async () => {
  // Read before the first advert, because the sums below count from here.
  const earlier = incomeOf(app.station.platform, 1001).sms;
  const openAds = async () => {
    await app.restart();
    await tabWith('我').click();
    await text('点点赚').click();
    await text(/^1\d条$/).waitFor();
  };
  const watch = async (title: string, count: string) => {
    await button(title).click();
    await app.page.getByRole('button', { name: '看完' }).click();
    await text(count).waitFor();
  };
  await openAds();
  await watch('点广告赚收益', '次数：1/5次');
  for (const count of [1, 2, 3, 4]) {
    await app.emit('onAdClick', { page: 'RewardVideoActivity', type: 'reward' });
    // The watched advert brings one message and each click one more, so the four rounds wait for
    // earlier + 2, + 3, + 4 and + 5. Waiting for each report keeps the clicks apart.
    await until('the report', () => incomeOf(app.station.platform, 1001).sms === earlier + 1 + count);
  }
  await openAds();
  await watch('视频广告收益多多', '次数：5/5次');
  await pastDoubleTap(3000);
  await button('视频广告收益多多').click();
  await shows('观看次数已用完');
  // The four clicks raised the income but not this count, which also came through the restart.
  await text('次数：1/5次').waitFor();
  await app.screenshot('ads');
});

test('the income is moved out as free SMS and as cash', async () => {
  const { platform } = app.station;
  // A function, so that each comparison reads the books afresh; the values taken on the next line
  // stay as the starting point.
  const accounts = () => [held(platform, 1001, 'balance'), held(platform, 1001, 'buyCount')] as const;
  const [money, sms] = accounts();
  const income = incomeOf(platform, 1001);
  const moveOut = async (togglesCash: boolean) => {
    await button('转出').click();
    if (togglesCash) await checkbox('转到可提现账号').click();
    await app.screenshot('ad-transfer');
    await button('确定转出').click();
  };
  await text('昨日获取免费短信').click();
  await shows(`${income.sms}条(`);
  await moveOut(true);
  await button('知道了').click();
  // The first attempt ends in a notice. The second toggles the cash box once more, and the
  // messages move while the balance stays as it was.
  await moveOut(true);
  await text('0条(0.00元)').waitFor();
  assert.deepEqual(accounts(), [money, sms + income.sms]);

  // New income of 200 messages or 1000 fen, which the screen shows as 10.00 yuan.
  await app.console('adIncome', { sms: 200, fen: 1000 });
  await app.goBack();
  await text('昨日获取免费短信').click();
  await text('200条(10.00元)').waitFor();
  await moveOut(true);
  await text('0条(0.00元)').waitFor();
  // Income leaves one way, not both: the 1000 fen join the balance, while the 200 messages are not
  // added to buyCount. That account still holds the first transfer.
  assert.deepEqual(accounts(), [money + 1000, sms + income.sms]);
  await app.screenshot('ad-income');
  assert.deepEqual(app.errors, []);
});
