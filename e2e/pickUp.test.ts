/*
 * Goes through the pick-up page: finding a recipient's parcels by typing or scanning, marking
 * them, and handing them out, noting a remark or sending them back. Tests put parcels into the
 * stock, act on the page, and then read the station's data, because what the screen says does not
 * prove what was stored. Each test starts in a narrow window on a restarted home screen, but the
 * stock is shared and grows, so tests use recipients of their own or compare counts before and
 * after. The last test widens the window for the panel and turns the phone into a scanner
 * terminal.
 */
import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import type { Parcel } from '@/station/topics/parcels/parcels';
import { TestApp } from './app';
import { Stock } from './Stock';
import { locators } from './locators';
import { pastDoubleTap, until } from './waits';

let app: TestApp;
let stock: Stock;
before(async () => {
  app = await TestApp.start();
  stock = await Stock.signedIn(app);
  await app.signIn();
});
beforeEach(async () => {
  // The scanning test widens the window, so the size is set each time and does not depend on the
  // order of tests.
  await app.page.setViewportSize({ width: 390, height: 844 });
  await app.restart();
  await textWith('今日入库').waitFor();
});
after(() => app.stop());

const { button, checkbox, field, tabWith, textWith } = locators(() => app);
/**
 * The home screen has a field with a slightly different hint, so this one is found only on the
 * pick-up page.
 */
const searchField = () => field('包裹编号/手机尾号/运单号');

/**
 * Both numbers end in 8642, so a search for these four digits brings up two people.
 */
const chen = { recipientMobile: '13857128642', recipientName: '陈志远' };
const zhuge = { recipientMobile: '17706508642', recipientName: '诸葛明月' };

/**
 * Reads the states from the station in the order of the arguments, ready to compare with a plain
 * list.
 */
const states = (...parcels: Parcel[]) => parcels.map(parcel => stock.read(parcel).parcelStatus);

async function searchFromHome(words: string) {
  const home = app.phone.getByPlaceholder('包裹编号/运单号/手机尾号');
  await home.fill(words);
  await home.press('Enter');
  await button('确认出库').waitFor();
}

/**
 * Without a type, Enter leaves it to the app to make out what the words are. With one, the button
 * that names the current kind of search is opened and the type chosen by hand.
 */
async function search(words: string, type?: string) {
  await searchField().fill(words);
  await pastDoubleTap(100); // a second Enter at once counts as a double tap
  if (!type) return searchField().press('Enter');
  await button(/搜索$/).click();
  await button(type).click();
}

/** The number over a label of the home screen. */
const count = async (label: string) => parseInt(await button(new RegExp(`${label}$`)).innerText(), 10);

test('a recipient gets all parcels at once, another with the same last digits keeps the own ones', async () => {
  // One person's parcels with different shelves, types and companies, which must still be handed
  // out together.
  const parcels = [
    await stock.take(chen),
    await stock.take({ ...chen, frameCode: 'A5-2', type: 7, comment: '易碎，当面验货', companyId: 3 }),
    await stock.take({ ...chen, frameCode: 'A12-3', type: 1, companyId: 2 }),
  ];
  const others = await stock.take({ frameCode: 'A7-1', ...zhuge, companyId: 4 });
  // The stock was changed behind the app's back, and the reload brings the counts up to date
  // before they are noted.
  await app.page.reload();
  await textWith('今日入库').waitFor();
  // A counter that is not yet filled gives 0 or no number, and neither ends the wait.
  await until('the counts', async () => (await count('库存量')) > 0);
  const [wentOut, inStock] = [await count('今日出库'), await count('库存量')];

  await searchFromHome('8642');
  await textWith('全选(4/4)').waitFor();
  // All four are marked at first, so this click takes the mark off the other person's parcel.
  await checkbox(zhuge.recipientMobile).click();
  await textWith('已选(3/4)').waitFor();
  await app.screenshot('pick-up');
  await button('确认出库').click();
  // Both conditions belong together: the rows must be gone and the field cleared for the next
  // recipient.
  await until(
    'the list is empty',
    async () => (await searchField().inputValue()) === '' && (await app.phone.getByTestId('parcel').count()) === 0,
  );
  assert.deepEqual(states(...parcels, others), [1, 1, 1, 0]);
  // A hand-out also records how and by whom it was done, and must leave the remark untouched.
  const { outWay, outSource, outAccount, comment } = stock.read(parcels[1]!);
  assert.deepEqual(
    { outWay, outSource, outAccount, comment },
    { outWay: 2, outSource: '3', outAccount: 'station1', comment: '易碎，当面验货' },
  );
  assert.equal(await app.page.evaluate(() => window.device.spoken.at(-1)), '出库成功');

  await app.goBack();
  // The counters move by exactly three, as the fourth parcel stays in stock.
  await until(
    'the home screen counts them',
    async () => (await count('今日出库')) === wentOut + 3 && (await count('库存量')) === inStock - 3,
  );
});

test('finds a parcel by its pick-up code, number, phone and waybill, on the tab where it belongs', async () => {
  const parcel = await stock.take({ frameCode: 'D4-1', recipientMobile: '13912340001', recipientName: '欧阳晓晓晓晓' });
  await button('出库').click();
  // After each hit a number that fits nothing empties the list, so that the next search cannot
  // succeed on a row left over from the last.
  const finds = async (words: string, type?: string) => {
    await search(words, type);
    await textWith(parcel.takeCode).waitFor();
    await search('00000000000000');
    await textWith('暂无数据').waitFor();
  };
  await finds(parcel.extractCode);
  await finds(parcel.num);
  // Without its first character the code is no longer recognised by its form, so the type is
  // given.
  await finds(parcel.takeCode.slice(1), '提货码');
  await finds('0001');
  await finds(parcel.recipientMobile);
  await finds(parcel.mailNo);

  await search(parcel.mailNo);
  await textWith(parcel.takeCode).waitFor();
  await tabWith('已出库').click();
  // A parcel still waiting must not show under 已出库, even though the search words match it.
  await textWith('暂无数据').waitFor();
  await stock.handOut(parcel);
  // The hand-out happened outside the app; clicking the tab that is already open has to ask the
  // station again.
  await tabWith('已出库').click();
  await textWith(parcel.takeCode).waitFor();
  assert.equal(await button('确认出库').count(), 0);
});

test('a remark stays with the parcels', async () => {
  const wang = { recipientMobile: '13588410729', recipientName: '王建国' };
  const [one, other] = [await stock.take(wang), await stock.take(wang)];
  await searchFromHome(wang.recipientMobile);
  // Takes the mark off one, so only the other may get the remark.
  await checkbox(one.mailNo).click();
  await button('备注').click();
  await app.phone.getByRole('radio', { name: '父母代收' }).click();
  await app.screenshot('pick-up-remark');
  await button('确定').click();
  await textWith('备注：父母代收').waitFor();
  assert.deepEqual([stock.read(one).comment, stock.read(other).comment], ['', '父母代收']);
  await textWith('已选(1/2)').waitFor();

  // Puts the mark back, so that both are chosen now.
  await checkbox(one.mailNo).click();
  await button('备注').click();
  // Eight characters are typed and six are kept: 放在门口的快递柜 ends up as 放在门口的快. It also replaces the
  // earlier remark of the second parcel.
  await app.phone.getByPlaceholder('备注(不超过6个字)').fill('放在门口的快递柜');
  await button('确定').click();
  await until(
    'all carry it',
    () => stock.read(one).comment === '放在门口的快' && stock.read(other).comment === '放在门口的快',
  );
});

test('a hand-out whose reply was lost says nothing of success, and is not done twice', async () => {
  const parcel = await stock.take({ recipientMobile: '18267140386' });
  await searchFromHome(parcel.mailNo);
  await textWith('全选(1/1)').waitFor();
  await app.fault('parcelApi/pickPacket.do', 'drop-reply');
  await button('确认出库').click();
  // Either message is right here, depending on whether the request has been repeated by the time
  // the page answers.
  await textWith(/无法连接网络|都已不在待出库状态/).waitFor();
  const handedOut = textWith('所选包裹都已不在待出库状态');
  if (!(await handedOut.count())) await button('确认出库').click(); // else the browser has sent it again by itself
  await handedOut.waitFor();
  await textWith('全选(0/0)').waitFor();
  // The first answer never came and the second refused, so the app has no ground to announce a
  // success.
  assert.deepEqual(await app.page.evaluate(() => window.device.spoken), []);
  // The station writes a log entry for a hand-out; two of them would mean that the repetition was
  // carried out again.
  assert.equal(
    app.station.platform.db.one('SELECT count(*) FROM parcelLog WHERE parcelId = ? AND handleType = 1', parcel.id),
    1,
  );
});

test('problem parcels go back, those that are gone stay', async () => {
  const recipient = { recipientMobile: '15068031975', recipientName: '周雨' };
  const [refused, abnormal, gone] = [
    await stock.take(recipient),
    await stock.take(recipient),
    await stock.take(recipient),
  ];
  await stock.setAside(refused, '3');
  await stock.setAside(abnormal, '4');
  await stock.setAside(gone, '3');
  // This parcel is already sent back when the page opens, so its state is 6 from the start.
  await stock.call('parcelApi/pickPacketForReject.do', { packetIds: String(gone.id), status: 6 });

  await searchFromHome('1975');
  await tabWith('问题件').click();
  // Three are listed but only two can be chosen; the returned one has no checkbox at all.
  await textWith('已选(2/3)').waitFor();
  assert.equal(await checkbox(gone.mailNo).count(), 0);
  await button('问题件退回').click();
  await app.phone.getByPlaceholder('请输入备注').fill('退回网点');
  await app.screenshot('pick-up-return');
  await button('确定').click();
  await textWith('已选(0/3)').waitFor();
  // The return depends on the state before: 3 becomes 6 and 4 becomes 7, while the parcel that was
  // already gone keeps its 6.
  assert.deepEqual(states(refused, abnormal, gone), [6, 7, 6]);
  assert.equal(stock.read(refused).comment, '退回网点');
  await button('问题件退回').click();
  await textWith('请选择要退回的件~').waitFor();
});

test('a row opens its photos and its details, and the list is fresh afterwards', async () => {
  // Any waiting parcel with a photo will do, so one is picked from the station's data. The test
  // needs at least one such row.
  const parcel = app.station.platform.db.get<Parcel>(
    "SELECT * FROM parcel WHERE stationId = 1001 AND parcelStatus = 0 AND putPicUrl <> ''",
  )!;
  await searchFromHome(parcel.mailNo);
  await button('查看照片').click();
  const photo = app.phone.locator('img[src*="?watermark/3/text/"]');
  // An image element exists before its picture does; a width above 0 tells that it has really
  // loaded.
  await until('the photo is there', () =>
    photo.evaluateAll(images => images.some(image => (image as HTMLImageElement).naturalWidth > 0)),
  );
  await app.screenshot('pick-up-photo');
  await app.goBack();
  await textWith(parcel.mailNo).click();
  await textWith('包裹详情').waitFor();
  // Done while the details are open, so the list behind them is out of date and has to be fetched
  // anew on the way back.
  await stock.handOut(parcel);
  await app.goBack();
  await textWith('全选(0/0)').waitFor();
});

test('a hundred parcels of one name scroll, fold and keep their marks', async () => {
  // Every eight parcels share a phone number: places 0 to 7 get 13810007788, places 8 to 15 get
  // 13810017788, and the last four, 96 to 99, stand alone. All numbers end in 7788, so one search
  // finds the hundred.
  const packetInfo = Array.from({ length: 100 }, (_, place) => ({
    frameCode: 'A2-1',
    num: String(70_000 + place),
    mailNo: `SF16044829${70_000 + place}`,
    recipientMobile: `138${String(10_000_000 + Math.floor(place / 8) * 10_000 + 7788)}`,
    recipientName: '沈一鸣',
    companyId: 7,
  }));
  await stock.call('parcelApi/savePacketForBatch.do', { inputWay: '1', goodsGoingType: '1', packetInfo });
  await searchFromHome('7788');
  await textWith('全选(100/100)').waitFor();
  await app.screenshot('pick-up-many');
  // Folding hides the rows of two recipients, and the count afterwards shows that hidden parcels
  // keep their marks.
  await button(/^13810007788/).click();
  await button(/^13810017788/).click();
  await app.screenshot('pick-up-folded');
  await textWith('全选(100/100)').waitFor();
  await textWith('13810007788').hover();
  await app.page.mouse.wheel(0, 20_000);
  // This is place 99, the very last row, which is reached only if the list scrolls to its end.
  await textWith('SF1604482970099').waitFor();
  await app.screenshot('pick-up-end');

  await search('13810057788');
  await textWith('全选(8/8)').waitFor();
  // The list was at its end a moment ago. If it kept that place, the first row of the new result
  // would lie above 130 pixels or out of the window.
  await until(
    'the next search begins at its first row',
    async () => (await checkbox('13810057788').boundingBox())!.y > 130,
  );
  await search('7788');
  await textWith('全选(100/100)').waitFor();
  await button('确认出库').click();
  // One click hands out all hundred; the station is asked until none of them is waiting.
  await until(
    'all are gone',
    () =>
      app.station.platform.db.one("SELECT count(*) FROM parcel WHERE recipientTail = '7788' AND parcelStatus = 0") ===
      0,
  );
});

test('scans by camera and by a scanner terminal find the parcel', async () => {
  const lin = { recipientMobile: '17738205514', recipientName: '林小满' };
  // Only the third has a light on its shelf, which decides what the self-service step at the end
  // takes.
  const [first, second, third] = [
    await stock.take(lin),
    await stock.take(lin),
    await stock.take({ ...lin, frameCode: 'A1-1', lightDeviceCode: 'L1-1', lightDeviceColor: '7' }),
  ];
  // The panel needs the room beside the phone, and scans are entered there.
  await app.page.setViewportSize({ width: 1440, height: 900 });
  const scan = async ({ mailNo }: Parcel) => {
    const panel = app.page.getByRole('article', { name: '扫码' });
    await panel.getByLabel('单号或二维码内容').fill(mailNo);
    await panel.getByRole('button', { name: '扫描', exact: true }).click();
  };
  await button('扫一扫').click();
  await app.page.getByText('扫码相机已打开').waitFor();
  await scan(first);
  await textWith(first.takeCode).waitFor();
  // The second scan starts from the pick-up page, which has a scan button of its own.
  await button('扫描').click();
  await app.page.getByText('扫码相机已打开').waitFor();
  await scan(second);
  await textWith(second.takeCode).waitFor();

  // The app looks at the model when it starts, so the reload is needed before the scanner head
  // comes on.
  await app.page.evaluate(() => window.device.set({ model: 'H40', serialNumber: 'SN40' }));
  await app.page.reload();
  await textWith('今日入库').waitFor();
  await app.page.getByText('扫描头已开启').waitFor();
  await button('更多').click();
  await scan(first); // nobody hears it here
  await app.goBack();
  // The same code counts now, because the home screen is in front again and listens.
  await scan(first);
  await textWith(first.takeCode).waitFor();
  await scan(third);
  await textWith(third.takeCode).waitFor();

  await button('自助取件').click();
  await textWith('已提交').waitFor();
  // The parcels whose lights are on are taken from the shelf, so the third goes out and the first
  // two stay, although they were scanned as well.
  await app.console('takeLitParcels', {});
  assert.deepEqual(states(first, second, third), [0, 0, 1]);
  assert.deepEqual(app.errors, []);
});
