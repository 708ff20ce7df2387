/*
 * Takes parcels into the stock by scanner, voice and typing, first on a plain phone and then on a
 * terminal. The tests share one app and build on each other: a row left in the batch list, the
 * printer chosen in before() and the switches turned on later are all carried forward, so their
 * order matters. Scans go in through the inbound desk helpers, and the outcome is read from the
 * page's form, the list stored on the device and the station's own parcels.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { setTimeout as sleep } from 'node:timers/promises';
import { TestApp } from './app';
import { inboundDesk, type Label, type StoredParcel } from './inboundDesk';
import { locators } from './locators';
import { openPage } from './openPage';
import { untilStored } from './readStored';
import { pastDoubleTap, quietTime, until } from './waits';

let app: TestApp;
const { button, field, shows, text, switchOf } = locators(() => app);
const { scan, scanShelf, speak, stored, holds, swipe, setBills } = inboundDesk(() => app);

let known: string[];
before(async () => {
  app = await TestApp.start();
  await setBills(1001, { count: 0 });
  // Phone numbers of up to ten recipients that the station already knows. Their parcels can be
  // stored without a press, unlike those of strangers.
  known = app.station.platform.db
    .all<{ phone: string }>(
      'SELECT recipientMobile AS phone FROM recipient WHERE userId = 1001 AND status = 0 AND customerType = 1 LIMIT 10',
    )
    .map(({ phone }) => phone);
  await app.signIn();
  await shows('今日入库');
  await openPage(app.page, 'PrintListPage');
  // Chooses the printer once for the whole file; later tests wait for 打印成功.
  await button(/HM-A300-2C41/).click();
  await button(/HM-A300-2C41/).waitFor({ state: 'detached' });
});
after(() => app.stop());

/**
 * Pads to 12 digits after the 78, so waybill(1) is 78000040000001. Equal lengths also make the
 * text order the same as the number order.
 */
const waybill = (number: number) => `78${String(40000000 + number).padStart(12, '0')}`;
/**
 * stranger(1) has the phone 19912300001. Numbers up to 99999 keep it at 11 digits.
 */
const stranger = (number: number) => ({ code: waybill(number), phone: `199123${String(number).padStart(5, '0')}` });
/**
 * Pages below stay in the document, so the last field is the one on top. An empty value doesn't
 * count, so this waits until a number has been filled in.
 */
const isReady = () => until('a parcel number', () => app.phone.getByLabel('包裹编号').last().inputValue());
/**
 * A list that isn't there yet has no length and doesn't pass for 0, so rowsAre(0) needs a stored
 * list that is empty.
 */
const rowsAre = (count: number) =>
  untilStored<unknown[]>(app.page, '1001/localScanResultList', rows => rows?.length === count);
const parcelsOf = async (labels: Label[]) =>
  (await app.console<StoredParcel[]>('parcels')).filter(({ mailNo }) => labels.some(({ code }) => code === mailNo));
async function scanFast(labels: Label[]) {
  // Labels start at least 200 ms apart, and later if the scan itself takes longer.
  for (const label of labels) await Promise.all([scan(label), sleep(200)]);
}
const setInBackground = (is: boolean) => app.page.evaluate(`window.device.setInBackground(${is})`);

test('a plain phone takes a parcel in without a camera view: scanned on another page, the phone spoken', async () => {
  const { code, phone } = stranger(1);
  await openPage(app.page, 'SimpleInputGoodsPage', {});
  await isReady();
  await app.phone.getByLabel('包裹编号').fill('901');
  assert.equal(await text('连扫自动入库').count(), 0);
  await button('提交入库').click();
  await shows('请选择快递品牌');
  await button('扫描').click();
  await pastDoubleTap();
  // The scan comes while the scanner page is open, and its code must land in the form underneath.
  await scan({ code });
  await holds('运单号', code);
  await button('语音输入手机号').click();
  await shows('正在仔细聆听');
  await speak(phone);
  await shows('新用户');
  await button('提交入库').click();
  await until('it is stored', async () => (await stored(code))?.recipientMobile === phone);
  await shows('打印成功');
  await app.goBack();
});

test('privacy waybills are taken in from "更多", and a batch of them waits for the other batch pages', async () => {
  await text('更多').click();
  await text('隐私入库').click();
  await button('取消').click();
  await isReady();
  await app.phone.getByLabel('包裹编号').fill('902');
  await scan(stranger(2));
  await shows('新用户');
  await app.screenshot('privacy-single');
  await button('提交入库').click();
  // Without the parcel or with a 0 this goes on waiting, so it passes only when the parcel is
  // stored with the mark set.
  await until('it is a privacy parcel', () =>
    app.station.platform.db.one('SELECT isPrivacy FROM parcel WHERE mailNo = ?', waybill(2)),
  );
  await holds('运单号', '');
  await app.goBack();

  await text('隐私批量入库').click();
  await button('我知道了').click();
  await app.phone.getByLabel('包裹编号').fill('903');
  await scanFast([stranger(3), stranger(4)]);
  // A scan moves the parcel before it from the form into the list. After two labels there is one
  // row, while the second is still in the form.
  await rowsAre(1);
  // The last four digits are enough to find a recipient who is already known.
  await field('请输入手机号').fill(known[0]!.slice(-4));
  await shows(known[0]!);
  await app.screenshot('privacy-batch');
});

test('a terminal’s batch over two shelves outlives a kill, and every parcel has its own phone and code', async () => {
  await app.page.evaluate(() => window.device.set({ model: 'IDP5004', serialNumber: 'SN50' }));
  await app.restart();
  await text('批量入库').click();
  // The row left by the privacy batch comes back here, because the batch pages share one stored
  // list.
  await shows(waybill(3));
  await isReady();
  const labels = Array.from({ length: 50 }, (_, index) => stranger(100 + index));
  await setInBackground(true);
  // Read while the app is in the background, so it must not be taken. The row count and the final
  // comparison both leave no room for it.
  await scan(stranger(98));
  await setInBackground(false);
  await scanShelf('2-1');
  await scanFast(labels.slice(0, 26));
  await scanShelf('3-2');
  await scanFast([...labels.slice(26), stranger(99)]);
  // One row from the privacy batch and the 50 labels. stranger(99) only pushes the last label out
  // of the form and stays there itself.
  await rowsAre(51);
  await app.screenshot('terminal-batch');
  await swipe(waybill(148));
  await button('删除').click();
  await button('是').click();
  await rowsAre(50);

  await app.restart();
  await text('批量入库').click();
  await button('完成（50）').click();
  await shows('未入库包裹');
  await scan(stranger(97)); // nobody takes it under another page
  await button('提交入库（50）').click();
  await rowsAre(0);
  const parcels = await parcelsOf([...labels, stranger(97), stranger(98)]);
  // Label 25 was scanned before the shelf changed but was still in the form, so it belongs to A3-2
  // and the split is at 25, not 26. Only the stored side needs sorting, since the labels are
  // already in waybill order.
  assert.deepEqual(
    parcels.map(({ mailNo, recipientMobile, takeCode }) => [mailNo, recipientMobile, takeCode.slice(0, 4)]).sort(),
    labels
      .map(({ code, phone }, index) => [code, phone, index < 25 ? 'A2-1' : 'A3-2'])
      .filter(([code]) => code !== waybill(148)),
  );
  // 50 labels less the deleted one; the fiftieth parcel submitted is the privacy row.
  assert.equal(new Set(parcels.map(({ takeCode }) => takeCode)).size, 49);
});

test('a terminal reports a label each time that it is read: for its phone, and after another page took it', async () => {
  const [first, second] = [stranger(6), stranger(7)];
  await app.page.evaluate(() => window.device.set({ model: 'IDP5004', serialNumber: 'SN50' }));
  await app.restart();
  for (const page of ['扫描入库', '批量入库']) {
    await (page === '扫描入库' ? button(page) : text(page)).click();
    await isReady();
    // The first reading has no phone. The second reading of the same label must not be dropped as
    // a repeat, since it brings the phone.
    await scan({ code: first.code });
    await holds('运单号', first.code);
    await scan(first);
    await holds('请输入手机号', first.phone);
    // The batch page stays open, because the steps after the loop go on from it.
    if (page === '扫描入库') await app.goBack();
  }
  await button('完成（0）').click();
  await shows('未入库包裹');
  await scan(second);
  await app.goBack();
  // The label was first read while the list of waiting parcels was open. Having been read there
  // must not stop the form from taking it now.
  await scan(second);
  await holds('运单号', second.code);
});

test('the terminal’s batch page saves single parcels when it is opened for them', async () => {
  await app.restart();
  await shows('今日入库');
  await openPage(app.page, 'BatchBarGunInputGoodsPage', { type: 'one' });
  await isReady();
  await button('提交入库').click();
  await shows('请选择快递品牌');
  await scan(stranger(5));
  await shows('新用户');
  await button('提交入库').click();
  await shows('打印成功');
  assert.equal((await stored(waybill(5)))?.recipientMobile, stranger(5).phone);
});

test('with "连扫自动入库" known recipients’ parcels are stored as they are scanned, each with its photo', async () => {
  await app.restart();
  await button('扫描入库').click();
  await isReady();
  await switchOf('入库拍照', false).click();
  await switchOf('连扫自动入库', false).click();
  // The first save is slow, so the labels after it arrive while it is still running and have to
  // wait their turn without being lost.
  await app.console('fault', { path: 'parcelApi/savePacket.do', kind: 'delay', times: 1 });
  const labels = known.map((phone, index) => ({ code: waybill(200 + index), phone }));
  // The known recipients use waybills 200 to 209 at most, so 210 is free for a stranger. That
  // parcel stays in the form, and the last code goes to 取件条码 instead of replacing its waybill.
  await scanFast([...labels, stranger(210), { code: '0A1B2C3DC284' }]);
  await holds('运单号', waybill(210));
  await holds('取件条码', '0A1B2C3DC284');
  await until('all have their own photos', async () => {
    const parcels = await parcelsOf(labels);
    // Each photo's address must contain the parcel's own waybill, which catches photos swapped
    // between parcels scanned in quick succession.
    return parcels.length === labels.length && parcels.every(({ mailNo, putPicUrl }) => putPicUrl.includes(mailNo));
  });
  await shows('新用户');
  await app.screenshot('terminal-single');
  const prints = () => app.page.evaluate(() => window.device.state.prints.length);
  await until('all are printed', async () => (await prints()) === labels.length); // or "打印成功" would hide the refusal
  await scan({ code: waybill(211), phone: known[1] });
  await shows(`单号：${waybill(210)},请提交入库`);
  // That something was not stored can only be checked after giving it the time to happen.
  await quietTime();
  assert.deepEqual(await parcelsOf([stranger(210), stranger(211)]), []);
  await button('提交入库').click();
  await until('the stranger’s parcel is stored by a press', () => stored(waybill(210)));
  // A parcel that is already stored is reported but must not block the form: the next label is
  // stored by itself.
  await scan(labels[0]!);
  await shows('该包裹已有出入库记录');
  await scan({ code: waybill(211), phone: known[1] });
  await until('the next one is stored', () => stored(waybill(211)));
  await text('该包裹已有出入库记录，是否允许该包裹再次入库？').waitFor({ state: 'hidden' });

  // Counts how often the scanner was set up. The operation's name is compared letter by letter, so
  // its spelling has to stay as it is.
  const opened = () =>
    app.page.evaluate(() => window.device.calls.filter(({ operation }) => operation === 'setBoardcast').length);
  const before = await opened();
  await button('无法扫描，点我').click();
  await until('the scanner is opened anew', async () => (await opened()) > before);
});

test('a parcel that couldn’t be stored by itself stays for the operator, and every label is heard to wait for it', async () => {
  // Goes on with the page that the test before left open and its automatic storing still on, so
  // this test can't run alone.
  const labels = known.slice(2, 8).map((phone, index) => ({ code: waybill(222 + index), phone }));
  const [first, second] = labels as [Label, Label];
  const errors = () => app.page.evaluate(() => window.device.spoken.filter(phrase => phrase === '错误').length);
  const before = await errors();
  // Another phone has given the next number to its own parcel.
  app.station.platform.db.run('UPDATE parcel SET num = num + 1 WHERE mailNo = ?', waybill(211));
  await app.console('fault', { path: 'parcelApi/savePacket.do', kind: 'delay', times: 1 });
  await scanFast(labels);
  // The number that the app was about to use now belongs to waybill 211, so the first save is
  // refused.
  await shows('包裹编号重复');
  // One 错误 for each label: six labels, six more than before. The later ones must not replace the
  // first in the form.
  await until('each label is heard to wait', async () => (await errors()) === before + labels.length);
  await holds('运单号', first.code);
  await quietTime();
  assert.deepEqual(await parcelsOf(labels), []);

  // The press finds a free number, and after it automatic storing goes on for the next scan.
  await button('提交入库').click();
  await until('the parcel is stored under a free number', () => stored(first.code));
  await holds('运单号', '');
  await scan(second);
  await until('and so is the next one', () => stored(second.code));
  // after() only stops the app here, so errors are checked at the end of the last test; a test
  // added below would not be covered.
  assert.deepEqual(app.errors, []);
});
