/*
 * Watches the home screen react to what happens elsewhere: parcels, push notices, waiting
 * customers, pop-ups and a scanner terminal. A second client or the station's console causes the
 * events, and the app has to show them. One app serves all tests in order, and several restart it,
 * because some things are read only at the start. What the phone keeps, such as the open queue,
 * carries over from test to test.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { StationClient } from '@/station/testing';
import { TestApp } from './app';
import { untilStored } from './readStored';
import { locators } from './locators';
import { pastDoubleTap, quietTime, until } from './waits';

let app: TestApp;
let client: StationClient;
before(async () => {
  app = await TestApp.start();
  // Stands for another device of the same station, so that changes arrive without the app's own
  // doing.
  client = new StationClient(app.station.address);
  await client.signIn();
  await app.signIn();
  await textWith('今日入库').waitFor();
});
after(() => app.stop());

const { buttonWith, textWith, web } = locators(() => app);

/** The number over a label. */
const count = async (label: string) => parseInt(await buttonWith(label).first().innerText(), 10);
/**
 * Reads the number again and again, since a count may still be on its way when the home screen
 * returns.
 */
const shows = (label: string, number: number) =>
  until(`${label} ${number}`, async () => (await count(label)) === number);

/** Something covers the home screen for a while, as any work does. */
async function lookAway() {
  await buttonWith('扫一扫').click();
  await textWith('扫描').first().waitFor();
  await app.goBack();
  await buttonWith('今日入库').waitFor();
}

test('the counts follow the parcels that come and go', async () => {
  // The data set already has parcels, so only differences from these counts are checked.
  const [cameIn, wentOut, inStock] = [await count('今日入库'), await count('今日出库'), await count('库存量')];
  const packet = {
    frameCode: 'A3-2',
    num: '70001',
    mailNo: '78000000001001',
    recipientMobile: '13912345678',
    recipientName: '林小满',
    type: '0',
    encodeType: '2',
  };
  const { parcelId } = await client.call<{ parcelId: number }>('parcelApi/savePacket.do', {
    goodsGoingType: '1',
    inputWay: '0',
    companyId: 1,
    packetInfo: [packet],
  });
  // The counts are refreshed when the home screen comes back into view, which is why it must be
  // covered first.
  await lookAway();
  await shows('今日入库', cameIn + 1);
  await shows('库存量', inStock + 1);
  await client.call('parcelApi/pickPacket.do', { packetIds: String(parcelId) });
  await lookAway();
  await shows('今日出库', wentOut + 1);
  // Handing the parcel out takes it from the stock again.
  await shows('库存量', inStock);
  await app.screenshot('home');
});

test('a search needs a text, a count leads to its parcels', async () => {
  const field = app.phone.getByPlaceholder('包裹编号/运单号/手机尾号');
  await field.press('Enter');
  await textWith('查询信息不能为空').waitFor();
  await field.fill('8642');
  await field.press('Enter');
  await until('the search opens', () => app.opened('HomePickupGoodsPage'));
  await app.goBack();
  await buttonWith('今日问题件').waitFor();
  // The search text is gone on return, so it can't slip into the next search.
  assert.equal(await field.inputValue(), '');
  await buttonWith('今日问题件').click();
  await app.phone.getByRole('tab', { name: '包裹', selected: true }).waitFor();
  await app.phone.getByRole('tab', { name: '首页' }).click();
  await buttonWith('今日问题件').waitFor();
});

test('tips take turns, and so do adverts, each opening its own page', async () => {
  // The scrolling bar is three elements above the text. A change in the nesting breaks this path.
  const bar = textWith('短信通知省钱小窍门').locator('xpath=../../..');
  const position = () => bar.evaluate(element => element.scrollTop);
  const first = await position();
  await until('the next tip', async () => (await position()) !== first);

  const pictures = app.phone.locator('img[src*="/banners/"]');
  // The fifth ancestor counted from the picture outwards is the element that scrolls sideways.
  const pages = pictures.first().locator('xpath=ancestor::*[5]');
  // An advert counts as shown within two pixels of its place: at a width of 360, the second one
  // (place 1) needs a scroll position near 360.
  const isShown = (place: number) =>
    pages.evaluate((element, page) => Math.abs(element.scrollLeft - page * element.clientWidth) < 2, place);
  await until('the second advert', () => isShown(1));
  await pictures.nth(1).dispatchEvent('click'); // a real click could come a turn too late
  await textWith('短信省钱小窍门').waitFor();
  // The test device records each call, which shows what the app reported about the press.
  const clicks = await app.page.evaluate(() =>
    window.device.calls.filter(({ operation }) => operation === 'eventClick').map(({ args }) => args[0]),
  );
  assert.ok(
    clicks.some(click => JSON.stringify(click) === JSON.stringify({ event: 'WXTZBHDXF', label: '微信通知不花短信费' })),
  );
  await app.goBack();
});

test("a push notice opens its page; a single back key doesn't leave the app", async () => {
  await buttonWith('今日入库').waitFor();
  await pastDoubleTap(2000); // the same page again so soon would count as a double tap
  await app.emit('pushNotication', JSON.stringify({ aps: { url: `${app.station.address}/Consulting` } }));
  await web().getByText('没有找到答案').waitFor();
  await app.goBack();
  await buttonWith('今日入库').waitFor();
  // The first back closed the notice's page. This one, on the home screen, only brings the
  // warning.
  await app.goBack();
  await textWith('再点击一次退出应用').waitFor();
});

test('a customer who queues is counted and announced', async () => {
  await buttonWith('扫码取件').getByText('未开工').waitFor();
  // The open queue is a value kept on the phone under the user's number, and the restart makes the
  // app read it.
  await app.keep('1001/openPickup', 'open');
  await app.restart();
  await textWith('今日入库').waitFor();
  await until('at work', async () => app.station.platform.queue.isAtWork(1001));
  // Needs someone with a parcel in stock and an unmasked number, who can queue for it.
  const [{ recipientMobile } = { recipientMobile: '' }] = app.station.platform.db.all<{ recipientMobile: string }>(
    "SELECT recipientMobile FROM parcel WHERE stationId = 1001 AND parcelStatus = 0 AND recipientMobile NOT LIKE '%*%'",
  );

  const world = await app.browser.newPage({ viewport: { width: 390, height: 844 } });
  await world.goto(`${app.station.address}/console`);
  await world.getByRole('link', { name: '排队取件' }).click();
  // The wait for the new window starts together with the click, or the window could open
  // unnoticed.
  const [customer] = await Promise.all([
    world.waitForEvent('popup'),
    world.getByRole('link', { name: 'Tovik快收幸福里店' }).click(),
  ]);
  await customer.getByLabel('收件人手机号').fill(recipientMobile);
  await customer.getByRole('button', { name: '马上取件' }).click();
  await customer.getByText('1号').waitFor();

  await buttonWith('扫码取件').getByText('1', { exact: true }).waitFor();
  // The sentence is spoken in pieces, so the last three are joined and compared.
  await until('announced', () =>
    app.page.evaluate(() => window.device.spoken.slice(-3).join() === '取件任务已接收,1,人'),
  );
  await world.close();
});

test('the queue stays joined after a sign-out, until another station comes', async () => {
  const isAtWork = () => app.station.platform.queue.isAtWork(1001);
  await app.signOut();
  // Signing out alone doesn't close the queue.
  assert.ok(isAtWork());
  await app.keep('1002/openPickup', 'open');
  await app.signIn('station2');
  await textWith('望江苑店').waitFor();
  // The old queue is left only once the other station has signed in, which then joins its own.
  await until('the queue is left', async () => !isAtWork());
  await until('its own queue is joined', async () => app.station.platform.queue.isAtWork(1002));
  assert.equal(await buttonWith('扫码取件').innerText(), '扫码取件'); // nobody waits here
  await app.signOut();
  await app.signIn();
  await textWith('今日入库').waitFor();
  await until('at work again', async () => isAtWork());
});

test('a pop-up shows once and leads on, whatever its length', async () => {
  const content = '年底补货有优惠，满十卷包邮，次日送达。'.repeat(60); // longer than the screen
  await app.console('popup', {
    title: '双旦活动',
    content,
    link: `${app.station.address}/index.php?m=Home&c=Static&a=instructions`,
  });
  // The pop-ups arrive when the counter is open.
  let answer = () => {};
  // Takes the resolver out of the promise, so that the test decides when the held request goes on.
  const isCounterOpen = new Promise<void>(resolve => (answer = resolve));
  // Only the first request is held back; later ones pass at once.
  await app.page.route('**/getAppIndexPopup.do', route => isCounterOpen.then(() => route.continue()), { times: 1 });
  await app.restart();
  await buttonWith(/^出库$/).click();
  // The counter must really cover the home screen before the pop-ups are let through.
  await buttonWith('今日入库').waitFor({ state: 'hidden' });
  answer();
  // The stored list shows that the app has dealt with the reply. Without this wait, finding no
  // pop-up below might just mean that it was too early.
  await untilStored<string[]>(app.page, '1001/homePop', shown => Boolean(shown?.length));
  assert.equal(await app.phone.getByText('双旦活动').count(), 0); // the counter is in use
  await app.goBack();
  await textWith('双旦活动').waitFor();
  await app.screenshot('home-popup');
  await buttonWith('去看看').click();
  await textWith('入库拦截使用说明').waitFor();
  await app.restart();
  await textWith('今日入库').waitFor();
  // Nothing signals that a pop-up stays away, so some time has to pass before looking.
  await quietTime();
  assert.equal(await app.phone.getByText('双旦活动').count(), 0);
});

test('the reminder to pay in leads to the recharge page', async () => {
  await app.console('rechargePop', { rechargePop: '1' });
  await app.restart();
  await textWith('您的可消费金额即将用完，请及时充值！').waitFor();
  await buttonWith('去充值').click();
  await until('the recharge page opens', () => app.opened('SmsRechargePage'));
  // Switched off again, or the reminder would return at the next restart.
  await app.console('rechargePop', { rechargePop: '' });
});

test('a scanner terminal reports itself, and its scans find parcels', async () => {
  // The device gets its model and serial number before the restart, because the app reports them
  // as it starts.
  await app.page.evaluate(() => window.device.set({ model: 'H40', serialNumber: 'SN40' }));
  await app.restart();
  await textWith('今日入库').waitFor();
  const calls = () =>
    app.page.evaluate(() =>
      window.device.calls
        .filter(({ module }) => module === 'HkUtils')
        .map(({ operation, args }) => [operation, args[0]]),
    );
  // Both calls must have been made before their order and contents are compared.
  await until('the scanner is ready', async () => (await calls()).length === 2);
  assert.deepEqual(await calls(), [
    ['openBoardcast', { deviceName: 'H40', boardcastList: ['com.qxj.scan.phonenumber'] }],
    ['setBoardcast', { deviceName: 'H40' }],
  ]);
  // The station files the model under the terminal's serial number.
  await until(
    'the platform knows it',
    async () =>
      app.station.platform.db.one("SELECT value FROM setting WHERE stationId = 1001 AND name = 'terminal:SN40'") ===
      'H40',
  );
  await app.phone.getByRole('button', { name: '扫描入库' }).click();
  // The same button leads to the page for single parcels on this terminal.
  await until('single parcels without a camera', () => app.opened('SimpleInputGoodsPage'));
  assert.deepEqual(app.errors, []);
});
