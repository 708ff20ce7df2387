/*
 * Plays both sides of the pick-up queue: Stock and a POST to the share page put customers in line,
 * while the phone calls them, hands out parcels and ends tasks. Later tests cover the fees and
 * signing for parcels that stay in stock. Results are checked on the screen and in the station's
 * own records. One app serves the tests in order: work begun in the first goes on until the
 * restart test ends it, so the queue tests between them rely on it. Customers queued by number get
 * different mobiles, which keeps their tasks apart.
 */
import assert from 'node:assert/strict';
import { after, afterEach, before, test } from 'node:test';
import type { Parcel } from '@/station/topics/parcels/parcels';
import type { PickTask } from '@/station/topics/pickQueue/pickTasks';
import { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { savedQrCode, sharedQrCode } from './qrPictures';
import { Stock } from './Stock';
import { dialogAtRest, pastDoubleTap, quietTime, until } from './waits';

let app: TestApp;
let stock: Stock;
const { button, buttonWith, checkbox, radio, text, shows, field, parcelRows, switchOf, labelled } = locators(() => app);
/**
 * Cards that are in the DOM but hidden are left out of the count.
 */
const cards = () => app.phone.getByTestId('task').filter({ visible: true });
/**
 * Looks inside the alert dialog only, so a 确定 elsewhere on the page is not hit.
 */
const confirm = () => app.phone.getByRole('alertdialog').getByText('确定', { exact: true }).click();
/**
 * Both sides are joined with commas, so the phrases must have been spoken directly after one
 * another: spoken('1', '号请取件') looks for "1,号请取件". Phrases stay in the list until a test empties
 * it, so an earlier utterance can match too.
 */
const spoken = (...phrases: string[]) =>
  until(phrases.join(), () => app.page.evaluate(all => window.device.spoken.join().includes(all), phrases.join()));
const taskOf = async (mobile: string) =>
  (await app.console<PickTask[]>('pickTasks')).find(task => task.customerMobile === mobile);

/**
 * The parcels are taken in one by one before the POST, so they are in stock by the time the
 * customer joins the queue.
 */
async function queueWith(recipientMobile: string, count: number) {
  const parcels: Parcel[] = [];
  while (parcels.length < count) parcels.push(await stock.take({ recipientMobile, recipientName: '林小满' }));
  const body = JSON.stringify({ mobile: recipientMobile });
  await fetch(`${app.station.address}/share/mypackage?id=1001`, { method: 'POST', body });
  return parcels;
}

async function finished(mobile: string) {
  // endTime is undefined while there is no such task and null while it is open; both keep the wait
  // going.
  await until('the task ends', async () => (await taskOf(mobile))?.endTime);
  await shows('暂无处理中的包裹！');
}

before(async () => {
  app = await TestApp.start();
  stock = await Stock.signedIn(app);
  await app.signIn();
});
// Runs after each test, so an error is reported with the test in which it turned up.
afterEach(() => assert.deepEqual(app.errors, []));
after(() => app.stop());

test('a queued customer is called, served in two steps, and found in the history', async () => {
  await buttonWith('扫码取件').click();
  await button('开工').click();
  await until('at work', () => app.station.platform.queue.isAtWork(1001));
  const [one, other] = await queueWith('13900001111', 2);
  await shows(/已等待 \d\d:\d\d/);
  await spoken('取件任务已接收', '1', '人');

  await button('处理').click();
  await button('点击叫号').click();
  await spoken('1', '号请取件');
  // Parcels start out ticked, so this click leaves the second one out, and 已选(1/2) follows.
  await checkbox(other!.mailNo).click();
  await app.screenshot('queue-task');
  await button('备注').click();
  await radio('朋友代收').click();
  await app.screenshot('queue-remark');
  await button('确定').click();
  await shows('备注：朋友代收');
  await shows('已选(1/2)');

  await button('问题件').click();
  // Once this reason is visible the list is there, and the count of 0 for 客户拒收 says something.
  await radio('其他原因').waitFor();
  assert.equal(await radio('客户拒收').count(), 0);
  // The tap picks no reason: the hand-out that follows still stores status 1 with the remark
  // chosen earlier.
  await app.page.mouse.click(20, 120); // leaves a reason over
  await button('确认出库').click();
  await confirm();
  await shows('已出库');
  await shows('全选(2/2)');
  assert.deepEqual([stock.read(one!).parcelStatus, stock.read(one!).comment], [1, '朋友代收']);
  await spoken('出库成功');

  await app.goBack();
  await button('查看').click();
  await shows('全选(2/2)');
  // Handing out the remaining parcel ends the task by itself; 结束任务 is not pressed.
  await button('确认出库').click();
  await confirm();
  await finished('13900001111');

  await button('更多历史').click();
  await until('ten tasks', async () => (await cards().count()) === 10);
  await app.screenshot('queue-history');
  await button('查看详情').first().click();
  // The first entry of the history holds this parcel, so the task that has just ended is listed
  // first.
  await shows(other!.mailNo);
  await app.screenshot('queue-history-parcels');
  await app.goBack();
  await app.goBack();
});

test('a task also ends when all its parcels are problems, or by hand; a refusal changes nothing', async () => {
  const [parcel] = await queueWith('13900002222', 1);
  await button('处理').click();
  await shows('全选(1/1)');
  await app.fault('parcelApi/pickPacket.do');
  await button('确认出库').click();
  await confirm();
  await shows('系统繁忙');
  // Strictly null: a missing task would give undefined and fail here, so this proves that the task
  // exists and is still open.
  assert.equal((await taskOf('13900002222'))?.endTime, null);
  await button('问题件').click();
  await dialogAtRest();
  await radio('异常件').click();
  await button('确定').click();
  await finished('13900002222');
  // A problem parcel gets status 4 where a hand-out gives 1. The stored comment is 无人取件, although
  // the reason picked on the screen reads 异常件.
  assert.deepEqual([stock.read(parcel!).parcelStatus, stock.read(parcel!).comment], [4, '无人取件']);

  await queueWith('13900003333', 1);
  await button('处理').click();
  await button('结束任务').click();
  await confirm();
  await finished('13900003333');
});

test('what is unticked stays in stock when the list could not load anew after a part hand-out', async () => {
  const [first, second, left] = await queueWith('13900006666', 3);
  await button('处理').click();
  await shows('全选(3/3)');
  await checkbox(second!.mailNo).click();
  await checkbox(left!.mailNo).click();
  // Set after the list has loaded once, so the fault hits the reload that follows the hand-out.
  // The page then has to go on from the ticks it already holds: the first parcel is out, the
  // second gets ticked again, the third stays unticked.
  await app.fault('parcelApi/queryParcelByType.do');
  await button('确认出库').click();
  await confirm();
  await shows('系统繁忙');
  await checkbox(second!.mailNo).click();
  await button('备注').click();
  await button('确定').click();
  await shows('备注：本人签收');
  await button('确认出库').click();
  await confirm();
  // Waits for the second hand-out before reading the others; a 0 for the third parcel would mean
  // nothing while the request was still under way.
  await until('the second is out', () => stock.read(second!).parcelStatus === 1);
  assert.deepEqual([stock.read(first!).parcelStatus, stock.read(left!).parcelStatus], [1, 0]);
  // One parcel is still in stock, so the task has not ended by itself.
  await button('结束任务').click();
  await confirm();
  await finished('13900006666');
});

test("yesterday's customer on a page left open gives way as soon as somebody queues today", async () => {
  // In seconds, not milliseconds: 86400 of them put the task exactly one day back.
  const createTime = Date.now() / 1000 - 86400;
  await openPage(app.page, 'QueuingTaskListPage', { taskInfo: { id: 0, code: 1, createTime } });
  await shows('1号处理中');
  await queueWith('13900007777', 1);
  await button('处理').click();
  await shows('全选(1/1)');
  await button('结束任务').click();
  await confirm();
  await finished('13900007777');
});

test('counter and queue lead to each other without piling up; the code is saved and shared', async () => {
  await labelled('设置').click();
  await switchOf('跳转到出库页', false).click();
  await switchOf('语音提醒', true).click();
  await app.screenshot('queue-settings');
  await app.goBack();
  await button('返回出库').click();
  await pastDoubleTap();
  await buttonWith('扫码取件').click();
  await button('返回出库').waitFor();
  // Emptied in place, so that only what is said about the three customers queued next can end up
  // in it.
  await app.page.evaluate(() => (window.device.spoken.length = 0));
  await app.console('queue', { count: 3 });
  // The third button shows that the new tasks have arrived; only then does silence prove that the
  // voice is off.
  await button('处理').nth(2).waitFor();
  assert.deepEqual(await app.page.evaluate(() => window.device.spoken), []);

  const link = `${app.station.address}/share/mypackage?id=1001`;
  await labelled('查件二维码').click();
  await app.screenshot('queue-code');
  await labelled('更多').click();
  assert.equal(await savedQrCode(app.page, () => button('下载二维码').click()), link);
  await labelled('更多').click();
  await button('分享二维码').click();
  assert.equal((await sharedQrCode(app.page, () => text('微信').click())).code, link);
  await app.goBack();
  await button('处理').first().click();
  await app.goBack();
  await shows(/已等待 \d\d:\d\d/);
  await app.screenshot('queue');
  // A single step back reaches the page with the 扫码取件 button, although counter and queue were
  // opened from each other above.
  await app.goBack();
  // Three customers were queued and one was taken up, which leaves 2 waiting.
  await buttonWith('扫码取件').getByText('2', { exact: true }).waitFor();
});

test('work goes on after a restart until it is ended', async () => {
  await app.restart();
  await buttonWith('扫码取件').click();
  // 开工 is not pressed again after the restart: the station still counts as at work.
  await until('at work', () => app.station.platform.queue.isAtWork(1001));
  await button('收工').click();
  await shows('收工后新任务不再推送');
  // The page's own 收工 button is still there, so the last match is the one that confirms.
  await button('收工').last().click();
  await until('off work', () => !app.station.platform.queue.isAtWork(1001));
  await app.goBack();
  await buttonWith('扫码取件').getByText('未开工').waitFor();
});

test('a wrong fee is never saved as 0; a right one is read back', async () => {
  await openPage(app.page, 'SettingPage');
  await text('微信扫描取件').click();
  await text('收费').click();
  await labelled('寄存期限内收费 A').fill('1.234');
  await button('确定').click();
  await shows('小数点后最多2位~');
  // Gives a save that should not have been sent the time to arrive before the stored fee is read.
  await quietTime();
  const saved = () => stock.call<{ status: string; serviceValue: string }>('configApi/queryWechatPickParcel.do');
  assert.equal((await saved()).status, '0');

  await labelled('寄存期限内收费 A').fill('0.29');
  await button('确定').click();
  await text('寄存期限（天）').waitFor({ state: 'hidden' });
  // The fee is stored in hundredths: 0.29 becomes "29". In floating point 0.29 * 100 is
  // 28.999999999999996, so cutting off the decimals instead of rounding would store 28.
  assert.match((await saved()).serviceValue, /"withinDepositFreeA":"29"/);
  await pastDoubleTap(2000);
  await text('收费').click();
  assert.equal(await labelled('寄存期限内收费 A').inputValue(), '0.29');
  await app.screenshot('queue-fees');
  await text('用户微信扫码取件时无需支付费用').click();
  await text('寄存期限（天）').waitFor({ state: 'hidden' });
  await until('free again', async () => (await saved()).status === '0');
  await shows('退出登录');
  await app.goBack();
});

test('parcels are signed for and stay; a refused upload is found from the list of functions', async () => {
  const parcels: Parcel[] = [];
  // One more than the 20 that the page shows at first, so there is a second page to load.
  while (parcels.length < 21) parcels.push(await stock.take({ recipientMobile: '13900004444', companyId: 190 }));
  const parcel = parcels.at(-1)!;
  await openPage(app.page, 'SignNoOutputPage');
  await button('极兔快递').waitFor();
  await shows('(0/20)');
  await checkbox(parcel.mailNo).click();
  await app.screenshot('sign');
  await button('签收不出库').click();
  await shows('已签收1件');
  // Signing sets signStatus and must leave parcelStatus as it was when the parcel was taken in.
  assert.deepEqual([stock.read(parcel).signStatus, stock.read(parcel).parcelStatus], [1, parcel.parcelStatus]);
  await until('the next page', async () => {
    await parcelRows().last().scrollIntoViewIfNeeded();
    // Matches totals from 21 to 49 but not the 20 of the first page, so the exact number in stock
    // does not matter. The scroll is repeated on each try.
    return app.phone.getByText(/\(0\/(2[1-9]|[34]\d)\)/).isVisible();
  });

  await app.console('failSign', { mailNo: parcel.mailNo });
  await button('推送状态').click();
  await app.screenshot('sign-states');
  await button('上传失败').click();
  await parcelRows().first().getByText('上传失败').waitFor();
  await checkbox(parcel.mailNo).click();
  // The list fails to load after the change of courier. The parcel ticked before must not stay
  // selected unseen, so signing has to ask for a choice.
  await app.fault('stationParcelSignApi/list.do');
  await button('极兔快递').click();
  await text('其他全部快递').click();
  await checkbox(parcel.mailNo).waitFor({ state: 'detached' });
  await button('签收不出库').click();
  await shows('请选择需要做签收的包裹');
  await buttonWith('风险提示').click();
  await app.screenshot('sign-risk');
  await button('知道了').click();
  await app.goBack();

  await button('更多').click();
  await text('签收上传').click();
  // A frame locator is resolved at each use, so it also finds the iframe of the page opened again
  // further down.
  const web = app.phone.frameLocator('iframe');
  await web.getByText(parcel.mailNo).waitFor();
  await app.goBack();
  await text('编辑').click();
  await button('添加签收上传').click();
  await text('完成').click();
  await shows('保存成功');
  await app.goBack();
  await buttonWith('签收上传').getByText(/\d/).click();
  await web.getByText(parcel.mailNo).waitFor();
  await app.screenshot('sign-uploads');
  await labelled('搜索运单').click();
  await web.getByText('请输入运单号').waitFor();
  await button('搜索').click();
  await shows('请输入搜索条件~');
  // If this went into a query string unescaped, it would split into two parameters. It has to be
  // searched for as one text, which finds nothing.
  await field('运单号').fill('1&search=1');
  await button('搜索').click();
  await web.getByText('没有找到').waitFor();
  await labelled('扫描').click();
  await shows('扫描单号');
  await app.emit('scanZbarResult', { code: parcel.mailNo, type: 'barcode', typeName: 'CODE-128' });
  await web.getByText(parcel.mailNo).waitFor();
  await app.screenshot('sign-search');
  await web.getByText(parcel.mailNo).click();
  await shows('基本信息');
});
