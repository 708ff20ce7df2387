/*
 * Takes orders at the counter as the station does: typed, pasted, photographed, spoken, copied and
 * finally sent in by a customer. One app, signed in once and given a printer, serves all the
 * tests; they act on the phone's pages and compare the outcome with the platform's database. Order
 * matters, because the clipboard test edits the order that the photo test placed last, and the
 * last test resets the platform to an empty station.
 */
import assert from 'node:assert/strict';
import { after, afterEach, before, test } from 'node:test';
import { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { savedQrCode } from './qrPictures';
import { orderAsCustomer, sendDesk } from './sendDesk';
import { pastDoubleTap, until } from './waits';

let app: TestApp;
const { button, buttonWith, field, radio, shows, text, web } = locators(() => app);
const { db, newest, open, order, rows, input, printJobs, choosePrinter, openCourier, back } = sendDesk(() => app);
before(async () => {
  app = await TestApp.start();
  await app.signIn();
  await shows('今日入库');
  await choosePrinter();
});
// Taking the errors out of the list while checking them keeps one test's error from failing the
// tests after it.
afterEach(() => assert.deepEqual(app.errors.splice(0), []));
after(() => app.stop());

const block = (party: 'sender' | 'receiver') => app.phone.getByTestId(party).filter({ visible: true });
const orderCount = () => db().one<number>('SELECT count(*) FROM sendOrder')!;
const holds = (label: string, value: string) =>
  until(`${label} ${value}`, async () => (await input(label).inputValue()) === value);
/**
 * Stands between two presses of a submit or print button, so that the second counts as a new
 * attempt and not as a double tap.
 */
const pastGate = () => pastDoubleTap(3000);

/**
 * Leaves the words in the entry box unrecognised, which some tests want; pasteAndRecognise goes on
 * to fill the form.
 */
async function paste(party: 'sender' | 'receiver', words: string) {
  await block(party).getByText('智能录入').click();
  await field('依次输入地址').fill(words);
}

async function pasteAndRecognise(...pasted: Parameters<typeof paste>) {
  const [party] = pasted;
  await paste(...pasted);
  await button('识别').click();
  // The link that paste pressed is back once the form has replaced the entry box, so callers can
  // read the fields afterwards.
  await block(party).getByText('智能录入').waitFor();
}

test('from the home screen to printed waybills; a run that stops makes no further copies', async () => {
  await text('寄件业务').click();
  await shows('已付款未打印');
  await app.screenshot('send-hub');
  await button('寄快递').click();
  // An empty street keeps this waiting, so the flow goes on only after the position has filled the
  // sender's address.
  await until('the street of the position', () => block('sender').getByPlaceholder('详细地址').inputValue());
  const known = db().one<string>('SELECT recipientMobile FROM recipient WHERE userId = 1001 AND address <> ?', '')!;
  // The number is typed only in part, three digits and then ten. The complete one found in
  // sendPhone below can therefore come only from the suggestion that was tapped.
  await block('sender').getByPlaceholder('手机号').fill(known.slice(0, 3));
  await shows('常用联系人');
  await app.screenshot('send-suggestions');
  await block('sender').getByPlaceholder('手机号').fill(known.slice(0, 10));
  await buttonWith(new RegExp(known)).click();
  await app.phone.getByTestId('suggestions').waitFor({ state: 'detached' });
  await block('sender').getByPlaceholder('发件人').fill('林小满');
  await pasteAndRecognise('receiver', '周雨 13805170321 江苏南京鼓楼区中山北路88号');
  await holds('运费', '10.00');
  await text('生活用品').click();
  await app.screenshot('send-goods');
  await radio('鞋靴').click();
  await app.screenshot('send-entry');
  await input('重量').fill('2.5');
  await button('提交并打印').click();
  // The freight follows the weight: it stood at 10.00 before and is 16.00 once 2.5 is entered.
  await shows('运费：16.00元');
  const { id, sendPhone, orderType, receivePlace } = newest();
  // The pasted words say just 江苏南京, while the order holds the full name of the city.
  assert.deepEqual([sendPhone, orderType, receivePlace], [known, 8, '南京市']);

  const before = orderCount();
  await button('增加').click();
  await app.screenshot('send-print');
  // Three presses are needed: the first loses the reply to the copying, the second the reply that
  // carries the waybill number, and the third prints. The order count may rise by one only, so the
  // later presses have to go on with the copy already made.
  await app.fault('appSend/copyOrder', 'drop-reply');
  await button('打印面单').click();
  await shows('订单获取失败');
  await pastGate();
  await app.fault('onlineExpressApi/directPrintOnlineExpressOrderNew.do', 'drop-reply');
  await button('打印面单').click();
  await pastGate();
  // The copy has the highest id, so newest() finds it. Its number was given although the reply got
  // lost, and the waybill printed afterwards must bear that same number.
  const lostNumber = newest().expressNum;
  await button('打印面单').click();
  await rows().first().waitFor();
  assert.equal(orderCount(), before + 1);
  // The copy is printed before the order it was made from.
  const [copy, own] = await printJobs();
  assert.ok(lostNumber && copy?.includes(lostNumber) && own?.includes(order(id).expressNum));

  await back();
  await app.goBack();
  await button('暂不打印').click();
  await block('receiver').getByText('所在地区').waitFor();
});

test('an order whose form was left while it was sent is told of, and opens no page', async () => {
  const place = { province: '浙江省', city: '杭州市', area: '西湖区', address: '文三路1号' };
  const [senderData, receiverData] = ['林小满', '周雨'].map(name => ({ ...place, name, phone: '13805170321' }));
  await open('CreateOrderPage', { type: 'create', dataSource: { senderData, receiverData } });
  await holds('运费', '8.00');
  const before = orderCount();
  // The delay keeps the answer outstanding while goBack leaves the form. The order is placed all
  // the same, so the count rises by one, but the home screen stays in view.
  await app.fault('appSend/simpleSend', 'delay', 2000);
  await button('提交并打印').click();
  await app.goBack();
  await shows('订单已提交，请及时打印');
  await shows('今日入库');
  assert.equal(orderCount(), before + 1);
});

test('photo, speech, wheels and map fill the parties; a forced real name is asked for; a refusal keeps the form', async () => {
  await open('OrderSetPage');
  await app.phone.getByRole('switch').click();
  // The form opened next depends on this setting, so the flow waits until it is stored and not
  // just until the switch has moved.
  await until('the setting', () => db().one("SELECT 1 FROM setting WHERE name = 'isNeedRealName' AND value = '1'"));
  await app.screenshot('send-order-setting');
  await openPage(app.page, 'CreateOrderPage', { type: 'create' });

  const slip = await app.browser.newPage();
  // The photo is made on the spot: a page of the station draws the address on a canvas, and the
  // screenshot of that canvas goes to the file chooser as a picture.
  await slip.goto(
    `${app.station.address}/addressSlip?text=${encodeURIComponent('杭州市西湖区文三路1号 何田 13911110055')}`,
  );
  const buffer = await slip.locator('canvas').screenshot();
  await slip.close();
  await block('sender').getByLabel('图片识别').click();
  const [chooser] = await Promise.all([app.page.waitForEvent('filechooser'), button('从相册选择').click()]);
  await chooser.setFiles({ name: 'slip.png', mimeType: 'image/png', buffer });
  await input('身份证号').waitFor();
  await button('定位').click();
  await field('搜索地点').fill('药房');
  // Any name of two characters before 药房 will do; the last check cuts the same two characters off
  // sendAddress.
  await text(/^..药房$/).click();
  await button('确定').click();
  await field('搜索地点').waitFor({ state: 'hidden' });

  await block('receiver').getByLabel('语音录入').click();
  await shows('请依次读出');
  // The spoken words name no city, so the region is chosen on the wheels afterwards. Confirming
  // them unturned gives 北京市-北京市-东城区, hence the 东城区 in the order.
  await app.emit('onSpeechRecognitionText', JSON.stringify({ value: '中山北路88号 周雨 13805170321' }));
  await button('说完了').click();
  await app.screenshot('send-smart-entry');
  await button('识别').click();
  await block('receiver').getByText('所在地区').click();
  await button('确定').click();
  await shows('北京市-北京市-东城区');
  await button('提交').click();
  await shows('实名信息不完整');
  // The lower edge of the last field must not reach past the upper edge of the button. A box that
  // is still missing counts as not yet, so the check repeats until the page has settled.
  await until('the real-name fields above the buttons', async () => {
    const [last, submit] = [await input('身份证号').boundingBox(), await button('提交').boundingBox()];
    return !!last && !!submit && last.y + last.height <= submit.y;
  });

  await input('真实姓名').fill('何田');
  await input('身份证号').fill('123');
  await pastGate();
  // The refused number leaves the rest of the form as it was: only the number is typed again
  // before the next attempt.
  await button('提交').click();
  await shows('身份证号不正确');
  await input('身份证号').fill('330106199001011234');
  await pastGate();
  await button('提交').click();
  await rows().first().getByText('何田').waitFor();
  const { status, sendAddress, receiveArea, money } = newest();
  assert.deepEqual([status, sendAddress.slice(2), receiveArea, money], [1, '药房', '东城区', 1000]);
});

test('an edit from the clipboard reaches the row; the order is placed again and pre-printed', async () => {
  // This is the order of 何田 from the test before, whose list is still open.
  const { id } = newest();
  await rows().first().getByText('何田').click();
  await button('更多').click();
  // Puts an address on the simulated device's clipboard before the form opens, which then offers
  // to parse it.
  await app.page.evaluate(() =>
    (window.device as unknown as { update(state: object): void }).update({
      clipboard: '许诺 13700001234 四川省成都市锦江区春熙路9号',
    }),
  );
  await pastDoubleTap(2000); // an entry page is on the stack already
  await button('修改订单').click();
  await paste('receiver', '周雨');
  await buttonWith('点击解析地址').click();
  await shows('省市区:四川省-成都市-锦江区');
  await app.screenshot('send-clipboard');
  await button('用作收件地址').click();
  await button('提交').click();
  await shows('订单详情');
  await back();
  await rows().first().getByText('四川成都').click();
  // The name from the clipboard counts, not the 周雨 that was typed into the entry box.
  assert.equal(order(id).receiveName, '许诺');

  await button('更多').click();
  await pastDoubleTap(2000);
  await button('再来一单').click();
  await shows('四川省-成都市-锦江区');
  // The words stay unrecognised, so the form is refused as incomplete; going back to 手动录入 makes it
  // ready to submit again.
  await paste('receiver', '周雨 13805170321 江苏南京鼓楼区中山北路88号');
  await button('提交并打印').click();
  await shows('收件人信息填写不完整');
  await block('receiver').getByText('手动录入').click();
  await pastGate();
  // The order reaches the platform but the form hears nothing of it and reports a network failure.
  // The second press must lead to that same order, which the id checked below, just one above the
  // old order's, confirms.
  await app.fault('appSend/simpleSend', 'drop-reply');
  await button('提交并打印').click();
  await shows('无法连接网络');
  await pastGate();
  await button('提交并打印').click();
  await shows('打印运单数');
  await button('预打印').click();
  await shows('提交成功～');
  assert.deepEqual([newest().id, newest().orderState, order(id).orderState], [id + 1, 6, 5]);
});

test('a new station opens a courier, authorises a source, and gets its first order from its code', async () => {
  // From here on nothing of the earlier orders or couriers is left, so this test has to stay
  // behind those that need them.
  await app.console('reset', { scenario: 'empty' });
  await open('SendExpressOrderListPage');
  await shows('您还没有开通寄件快递');
  await app.screenshot('send-not-opened');
  await openCourier('圆通速递');

  await openPage(app.page, 'OrderPage');
  await button('单号源设置').click();
  await web().getByText('去授权').waitFor();
  await app.screenshot('send-sources');
  // Each pair holds a link and the title of the page it leads to.
  for (const [link, title] of [
    ['去授权', '拼多多授权'],
    ['同意授权', '登录电子面单'],
    ['使用店铺账号登录', '店铺登录'],
  ] as const) {
    await web().getByRole('link', { name: link }).click();
    await text(title).waitFor();
  }
  await web().getByText('登录并授权').click();
  await web().getByText('授权成功').waitFor();
  // One step back for each of the three pages that the links opened.
  for (let page = 0; page < 3; page++) await back();
  await web().getByText('已授权').waitFor();
  await web().getByLabel('单号源').selectOption('3');
  // The newly opened courier had 50 numbers left, so adding 25 must give 75.
  await web().getByLabel('补充单号').fill('25');
  await web().getByRole('button', { name: '保存', exact: true }).click();
  await web().getByText('剩余单号 75').waitFor();
  await back();
  await button('定价单').click();
  await web().getByLabel('首重').fill('9');
  await web().getByText('保存价格').click();
  await web().getByRole('cell', { name: '9.00' }).waitFor();
  await app.screenshot('send-prices');

  await openPage(app.page, 'CreateOrderQrcodePage');
  await button('更多').click();
  // The customer arrives by the link that the saved picture holds, as someone scanning the code
  // would.
  const link = await savedQrCode(app.page, () => button('下载二维码').click());
  await app.screenshot('send-qr-code');
  const customer = await app.browser.newPage({ viewport: { width: 390, height: 844 } });
  await customer.goto(link!);
  await orderAsCustomer(customer, { 收件人地址: '宁波市海曙区中山路8号' });
  // This is the price for the first weight entered above, now seen from the customer's side.
  await customer.getByText('预估运费9.00元').waitFor();
  await open('SendExpressOrderListPage');
  await rows().getByText('周雨').click();
  await button('预打印').click();
  await shows('(拼多多面单)');
});
