/*
 * Follows orders that customers have already placed through payment, printing, cancellation and
 * refund, and covers the list, the print settings, prices, stickers and statements. Orders mostly
 * come from placed(), which creates them on the platform without the phone; the tests then work
 * the pages and compare the database, the ledger and the simulated printer's jobs. One app and
 * database serve all the tests, so they go by ids and counts taken on the way. open() restarts the
 * app, and print jobs are counted from there.
 */
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { after, afterEach, before, test } from 'node:test';
import { read, utils } from '@e965/xlsx';
import { held } from '@/station/topics/money/ledger';
import { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { readQrCode } from './qrPictures';
import { sendDesk } from './sendDesk';
import { pastDoubleTap, quietTime, until } from './waits';

let app: TestApp;
const { button, buttonWith, checkbox, field, radio, shows, switchOf, tab, text, web } = locators(() => app);
const { db, open, order, placed, rows, input, printJobs, choosePrinter, back } = sendDesk(() => app);
before(async () => {
  app = await TestApp.start();
  await app.signIn();
  await shows('今日入库');
  await choosePrinter();
});
// The list is emptied by the check itself, so an error is charged to the test in which it came up
// and to no later one.
afterEach(() => assert.deepEqual(app.errors.splice(0), []));
after(() => app.stop());

/**
 * The ledger counts in hundredths of a yuan: a payment of 15.50 raises this by 1550.
 */
const balance = () => held(app.station.platform, 1001, 'balance');
const hasRows = (count: number) => until(`${count} rows`, async () => (await rows().count()) === count);

async function more(entry: string) {
  await button('更多').click();
  await button(entry).click();
}

test('freight is paid on the page of the QR code and printed once; the refund shows in the records', async () => {
  const { id } = await placed();
  const before = balance();
  await open('SendExpressOrderListPage');
  await rows().first().waitFor();
  await app.screenshot('send-list');
  await rows().first().getByText('收款并打印').click();
  await button('更多收款方式').click();
  await radio('支 支付宝扫码支付').click();
  await app.screenshot('send-collect');
  const amount = await input('实际运费').inputValue();
  await input('实际重量').fill('9');
  await button('收款并打印').last().click();
  // A changed weight turns the first press into a new calculation of the freight. Nothing may be
  // confirmed at a price the clerk has not yet seen, so confirmPriceTime has to be still null
  // after a quiet while.
  await until('the freight of nine kilograms', async () => (await input('实际运费').inputValue()) !== amount);
  await quietTime();
  assert.equal(order(id).confirmPriceTime, null);
  // Three decimals are more than an amount of money can have, so this one is refused and the field
  // can be corrected.
  await input('实际运费').fill('8.555');
  await button('收款并打印').last().click();
  await shows('请输入有效的数值');
  await input('实际运费').fill('15.5');
  await button('收款并打印').last().click();
  await shows('¥15.50');
  await app.screenshot('send-pay-code');
  // A second page plays the customer's phone: it opens the address read from the QR code on the
  // screenshot and pays there.
  const wallet = await app.browser.newPage();
  await wallet.goto((await readQrCode(await app.page.screenshot()))!);
  await wallet.getByText('支付宝支付').click();
  await until('the waybill', async () => (await printJobs()).length > 0);
  await wallet.close();
  // The first waybill ends the wait above; the extra time lets a second one show up, which the
  // count of 1 would then catch.
  await quietTime(1200);
  assert.deepEqual([(await printJobs()).length, order(id).orderState, balance()], [1, 2, before + 1550]);

  // Lets the courier collect the parcel, so that the tracking page has that step to show.
  await app.console('collectOrder', { id });
  await tab('已打印').click();
  await rows().first().getByText(order(id).expressNum).click();
  await shows('15.50元(已支付宝支付)');
  await button('查看更多').click();
  await app.screenshot('send-detail');
  await button('查看物流').click();
  await web().getByText('快递员已揽收').waitFor();
  await back();
  await more('查看底单');
  await app.screenshot('send-bottom-copy');
  await app.phone.getByLabel('底单').click();
  await more('取消订单');
  await shows('可提现账户');
  await button('确定').click();
  await shows('取消成功~');
  // The refund takes back exactly the 1550 that the payment brought.
  assert.equal(balance(), before);

  await openPage(app.page, 'CollectMoneyRecordPage');
  // One record must carry both the kind of entry and the waybill number, so a refund of another
  // order does not satisfy the wait.
  await buttonWith(new RegExp(`支付宝退款.*${order(id).expressNum}`)).waitFor();
  await app.screenshot('send-records');
  await buttonWith(new RegExp(`支付宝退款.*${order(id).expressNum}`)).click();
  await shows('已支付宝退款');
  assert.equal(await button('删除').count(), 0);
});

test('the detail pushes, keeps a stamped photo, and shows cash, number, cancellation and deletion whose replies were lost', async () => {
  const { id } = await placed();
  await open('SendExpressOrderListPage');
  await rows().first().getByText('打印时获取单号').click();
  await button('收款').last().click();
  await button('仅收款').click();
  await shows('(待微信支付)');
  // The cash is booked although the answer is lost. The detail has to show it as paid and offer no
  // further collecting.
  await app.fault('appSend/appConfirmSendPriceAndWeight', 'drop-reply');
  await button('收款').click();
  await button('更多收款方式').click();
  await text('现金收款').click();
  await button('仅收款').click();
  await shows('(已现金支付)');
  assert.equal(await button('收款').count(), 0);
  // There is a single payment row, although a WeChat payment was begun before the cash was taken.
  assert.equal(db().one('SELECT count(*) FROM freightPayment WHERE orderId = ?', id), 1);

  await more('回填单号');
  await button('扫码').click();
  await pastDoubleTap();
  // Stands in for the device's scanner, whose result fills the number field.
  await app.emit('scanZbarResult', { code: '78000000000099', type: 'barcode', typeName: 'CODE-128' });
  await input('运单号').waitFor();
  await app.screenshot('send-back-fill');
  await app.fault('appSend/appSupplyExpressNum', 'drop-reply');
  await button('确定').click();
  await shows('78000000000099（回填单号）');

  await more('拍摄包裹');
  await pastDoubleTap();
  await button('拍照').click();
  await button('重拍').waitFor();
  await app.screenshot('send-photo');
  await button('提交').click();
  await shows('拍照留存');
  // The stored photo carries the order's id in its name, which ties it to this order.
  assert.match(order(id).takePhotos, new RegExp(`order_${id}_`));
  await more('拍摄包裹');
  await shows('预览');
  await app.screenshot('send-photo-preview');
  await back();
  await app.fault('onlineExpressApi/cancelOnlineExpressOrder.do', 'drop-reply');
  await more('取消订单');
  await button('确定').click();
  await app.fault('onlineExpressApi/delOnlineExpressOrder.do', 'drop-reply');
  await button('删除').click();
  // The page and the dialog on top of it both have a button with this name; the last one is the
  // dialog's.
  await button('删除').last().click();
  await rows().first().getByText('78000000000099').waitFor();
});

test('a counter opens its orders; the list pages, filters, searches, deletes and prints a batch', async () => {
  // placed() gives both orders the same courier, which batch printing insists on.
  const batch = [await placed(), await placed()];
  await open('OrderPage');
  // The label's parent also holds the number. parseInt reads the digits at its start and gives NaN
  // when there are none, which the wait treats as not yet loaded.
  const counter = text('已付款未打印').locator('..');
  await until('the counter', async () => parseInt(await counter.innerText(), 10) > 0);
  const count = parseInt(await counter.innerText(), 10);
  await counter.click();
  await hasRows(count);

  await tab('筛选').click();
  await app.screenshot('send-filters');
  await button('重置').click();
  await tab('全部').click();
  // The list loads ten rows at first; scrolling to the last of them brings the next page.
  await hasRows(10);
  await rows().last().scrollIntoViewIfNeeded();
  await until('the second page', async () => (await rows().count()) > 10);
  await tab('筛选').click();
  await button('已取消').click();
  await button('确认').click();
  const orders = () => db().one<number>('SELECT count(*) FROM sendOrder')!;
  const before = orders();
  await rows().first().getByText('删除').click();
  await button('删除').last().click();
  await shows('删除成功~');
  assert.equal(orders(), before - 1);

  await tab('筛选').click();
  await button('重置').click();
  await tab('未打印').click();
  await tab('批量').click();
  await button('批量打印(0)').click();
  await shows('请选择同一家快递公司进行批量打印');
  // The first two rows have to be the orders placed at the start of this test, as the checks below
  // look for their numbers and names no others.
  for (const place of [0, 1]) await checkbox('选择').nth(place).click();
  await app.screenshot('send-batch');
  await button('批量打印(2)').click();
  await until('both waybills', async () => (await printJobs()).length === 2);
  // The order is read again by its id, because the copy in batch was taken before printing.
  await shows(order(batch[0]!.id).expressNum);
  await field('运单号、姓名').fill(batch[1]!.receivePhone);
  await tab('已打印').click();
  await hasRows(1);
  await button('批量再次打印(0)').waitFor({ state: 'detached' });
});

test('settings reach the waybill that the modify page prints', async () => {
  const { id } = await placed();
  await open('SendExpressPrintSettingPage');
  await switchOf('面单纸上打印快递费金额', true).click();
  await app.screenshot('send-print-settings');
  await text('打印模版设置').click();
  await text('中通快递').click();
  await text('两联面单').click();
  await shows('设置成功～');
  await app.screenshot('send-template');
  await openPage(app.page, 'PrintSurfaceSmsNotifyPage');
  await switchOf('订单打印后自动短信通知收件人', false).click();
  await app.screenshot('send-sms-settings');
  await shows('发往【收件地】');
  await text('通知内容：').click();
  await text('发给【收件人姓名】的【单号】已发出，请知悉').click();
  await app.screenshot('send-wording');

  await openPage(app.page, 'SendExpressModifyPage', {
    expressInfo: { ...order(id), weight: 1, money: '9.00', expressName: '中通快递' } as never,
  });
  await text(order(id).receiveName).click();
  // The new number differs from the one in the order, so finding it on the waybill and in the
  // message shows that the edit reached both.
  await field('请填写手机号或固话').fill('13700005678');
  await app.screenshot('send-edit-party');
  await button('确定').click();
  await button('确定并打印').waitFor();
  await app.screenshot('send-modify');
  await button('确定并打印').click();
  await shows('打印成功');
  const [waybill = ''] = await printJobs();
  assert.ok(waybill.includes('1kg') && waybill.includes('13700005678') && !waybill.includes('运费'));
  // Splitting gives one piece more than there are matches, so three pieces mean that the number
  // stands twice, once on each part of the 两联面单 chosen above.
  assert.equal(waybill.split('13700005678').length, 3, 'two parts');
  assert.ok(db().one("SELECT 1 FROM message WHERE mobile = '13700005678'"));
});

test('a paper waybill is bound to the number in its field', async () => {
  const { id } = await placed();
  await open('SendExpressModifyPage', {
    expressInfo: { ...order(id), weight: 1, money: '9.00', expressName: '中通快递' } as never,
  });
  await button('纸质面单').click();
  const number = field('请输入纸质面单运单号');
  await number.fill('78000000000123');
  // A space inside the number is refused. Spaces around it are cut off and small letters raised,
  // so the next entry is stored as YT78000000000124.
  await number.fill('7800000000012 4');
  await button('确定').click();
  await shows('单号格式不正确');
  await number.fill(' yt78000000000124 ');
  await pastDoubleTap();
  await button('确定').click();
  await until('the waybill', () => order(id).expressNum === 'YT78000000000124');
});

test('saving the prices of one courier keeps those typed for the next', async () => {
  await open('OrderPage');
  await button('定价单').click();
  const prices = { 圆通速递: '9.50', 韵达快递: '8.50' };
  const card = (name: string) => web().getByRole('form', { name }).filter({ visible: true });
  // Both prices are typed before either is saved. If the first saving reloaded the other card, the
  // second loop would store the old price there and its 8.50 would not appear.
  for (const [name, price] of Object.entries(prices)) await card(name).getByLabel('首重').fill(price);
  for (const [name, price] of Object.entries(prices)) {
    await card(name).getByText('保存价格').click();
    await web().getByRole('cell', { name: price }).waitFor();
  }
});

test('stickers are printed, and a statement becomes a spreadsheet of its orders', async () => {
  await open('ExpressQrCodePrintPage');
  await input('份数').fill('3');
  await app.screenshot('send-stickers');
  // Three stickers are asked for, and with this fault set two print jobs are expected.
  await app.fault('scanCode/print');
  await button('打印').click();
  await until('two stickers', async () => (await printJobs()).filter(job => job.includes('idCode=')).length === 2);
  await button('帮助').click();
  await app.screenshot('send-sticker-help');

  await openPage(app.page, 'OrderPillPage');
  await button('生成对账单').click();
  await text('生成中').waitFor();
  await app.screenshot('send-statements');
  // Making the statement older ends its 生成中 without a real wait; the page is then opened afresh to
  // show the download.
  db().run('UPDATE sendStatement SET createTime = createTime - 3');
  await open('OrderPillPage');
  const [download] = await Promise.all([app.page.waitForEvent('download'), button('下载').first().click()]);
  // The file name begins with the first and last day of the period, ten characters each, and the
  // query below takes both days in. A browser may replace the ~ between them, so _ is accepted
  // too.
  const [, first, last] = /^(.{10})[~_](.{10})\d+\.xls$/.exec(download.suggestedFilename()) ?? [];
  const lines = utils.sheet_to_json<{ 订单号: string }>(read(readFileSync(await download.path())).Sheets.对账单!);
  const sql =
    "SELECT orderNum FROM sendOrder WHERE stationId = 1001 AND date(time, 'unixepoch', 'localtime') BETWEEN ? AND ? ORDER BY time, id";
  // Without this check an empty sheet and an empty query would pass as equal.
  assert.ok(lines.length > 0);
  assert.deepEqual(
    lines.map(line => line.订单号),
    db()
      .all<{ orderNum: string }>(sql, first, last)
      .map(row => row.orderNum),
  );
});
