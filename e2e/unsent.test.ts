/*
 * Drives the batch upload page through refusals, lost replies, restarts and a full storage, and
 * checks that each parcel ends up in stock once or stays in the list on the phone. One app and one
 * station serve all the tests, which run in order and build on each other's state. Rows reach the
 * page either ready-made, through scan() and open(), or as scanner events, through scanLabels().
 * keeps() then reads the list stored on the phone, and inStock() asks the station what it holds.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { ScanResultItem } from '@/business/page/inbound/scanList';
import { TestApp } from './app';
import { openPage } from './openPage';
import { readStored, untilStored } from './readStored';
import { locators } from './locators';
import { pastDoubleTap, until } from './waits';

interface Arrival {
  stationId: number;
  mailNo: string;
  companyId: number;
  companyName: string;
  recipientName: string;
  recipientMobile: string;
}

let app: TestApp;
/**
 * Read once and shared. The tests take separate slices (0 to 31, 40 to 43, 50 to 51), because a
 * parcel that one test saved would count as repeated in the next.
 */
let arrivals: Arrival[];
before(async () => {
  app = await TestApp.start();
  arrivals = await app.console<Arrival[]>('arrivals');
  await app.signIn();
  await app.phone.getByText('幸福里店').waitFor();
});
after(() => app.stop());

const { buttonWith, shows } = locators(() => app);
const inStock = async () => (await app.console<{ mailNo: string }[]>('parcels')).map(({ mailNo }) => mailNo);

/** Parcels on their way, as a batch page stores them. */
const scan = (from: number, to: number, firstNumber: number) =>
  arrivals.slice(from, to).map(({ mailNo, companyId, companyName, recipientMobile, recipientName }, index) => ({
    barcode: mailNo,
    inputPhone: recipientMobile,
    inputName: recipientName,
    selectCompany: { companyId, companyName },
    pickerValue: 'A9-1',
    number: String(firstNumber - index),
    autoNumber: `A9-1-${firstNumber - index}`,
    type: '0',
    encodeType: '2',
  }));

const open = (rows: object[]) =>
  openPage(app.page, 'BatchLocalNoUploadPage', { localScanResultList: rows as ScanResultItem[] });

const savePath = 'parcelApi/savePacketForBatch.do';

type StoredRows = { barcode: string; pickerValue: string; number: string }[];
const listKey = '1001/localScanResultList';
/**
 * Compares the numbers as one joined string, so their order matters too. For keeps([]) an empty
 * list must be stored: if nothing is stored, the left side is undefined and the wait goes on.
 */
const keeps = (mailNos: string[]) =>
  untilStored<StoredRows>(app.page, listKey, rows => rows?.map(({ barcode }) => barcode).join() === mailNos.join());

/**
 * Drags a row 200 pixels to the left to uncover its buttons. The move goes in ten steps, so the
 * page sees a drag and not a single jump.
 */
async function slideOpen(mailNo: string) {
  const box = await app.phone.getByText(mailNo).boundingBox();
  assert.ok(box);
  await app.page.mouse.move(box.x + 100, box.y + 5);
  await app.page.mouse.down();
  await app.page.mouse.move(box.x - 100, box.y + 5, { steps: 10 });
  await app.page.mouse.up();
}

test('a batch is partly refused, corrected and submitted again', async () => {
  // Makes 31 rows numbered from 26030 down to 26000. The first goes in alone, so that its parcel
  // number and its shelf number are both taken when the other 30 follow.
  const [known, ...rows] = scan(0, 31, 26030);
  assert.ok(known && rows[1] && rows[4]);
  await open([known]);
  await buttonWith('提交入库（1）').click();
  await app.phone.getByRole('tab', { name: '我' }).waitFor();

  // Two rows are spoilt in different ways: one repeats the known parcel's number, the other its
  // place on the shelf. The true numbers are kept for the correction and the checks. Of the 30
  // rows, 28 go in and these two stay.
  const [misread, reused] = [rows[1].barcode, rows[4].barcode];
  rows[1].barcode = known.barcode;
  Object.assign(rows[4], { number: known.number, autoNumber: known.autoNumber });
  await open(rows);
  await shows('未入库包裹（共30件）');
  await buttonWith('预览').click();
  await shows('1条/件');
  await app.screenshot('unsent-preview');
  await buttonWith('预览').click();
  await app.screenshot('unsent');

  await buttonWith('提交入库（30）').click();
  await shows('运单号重复');
  await app.screenshot('unsent-refused');
  await shows('未入库包裹（共2件）');
  await keeps([known.barcode, reused]);

  await slideOpen(known.barcode);
  await app.screenshot('unsent-open-row');
  // Two rows are left in the order in which they were submitted, so first() finds the buttons of
  // the misread one and last(), below, those of the reused one.
  await buttonWith('编辑').first().click();
  await app.phone.getByPlaceholder('单号', { exact: true }).fill(misread);
  await app.screenshot('unsent-edit');
  await buttonWith('确定').click();
  await shows('修改成功');
  await slideOpen(reused);
  await buttonWith('删除').last().click();
  await shows('未入库包裹（共1件）');
  await keeps([misread]);

  await buttonWith('提交入库（1）').click();
  await app.phone.getByRole('tab', { name: '我' }).waitFor();
  await keeps([]);
  // Of the 31 parcels only the deleted one is missing. The stock holds others as well, so it is
  // narrowed to the arrivals before the two are compared.
  const expected = arrivals.slice(0, 31).flatMap(({ mailNo }) => (mailNo === reused ? [] : mailNo));
  assert.deepEqual(
    (await inStock()).filter(mailNo => arrivals.some(parcel => parcel.mailNo === mailNo)).sort(),
    expected.sort(),
  );
});

test('parcels whose confirmation was lost count as saved, and only one that was changed since as repeated', async () => {
  const rows = scan(40, 43, 26903);
  const [changed] = rows;
  assert.ok(changed);
  await open(rows);
  // The station saves the batch but its answer gets lost, so the page still lists three parcels
  // that are already in stock.
  await app.console('fault', { path: savePath, kind: 'drop-reply' });
  await buttonWith('提交入库（3）').click();
  await shows(/无法连接网络/);
  await slideOpen(changed.barcode);
  await buttonWith('编辑').first().click();
  await app.phone.getByPlaceholder('姓名', { exact: true }).fill('欧阳晓晓');
  await buttonWith('确定').click();
  await shows('修改成功');
  // All three are sent again. The two unchanged ones count as saved and leave the list; the
  // renamed one differs from what the station holds and is refused as repeated.
  await buttonWith('提交入库（3）').click();
  await shows('运单号重复');
  await shows('未入库包裹（共1件）');
  await keeps([changed.barcode]);
  assert.equal((await app.page.evaluate(() => window.device.spoken)).at(-1), '运单号重复');
  const stock = await inStock();
  // Sending twice must not store a parcel twice.
  for (const { barcode } of rows) assert.equal(stock.filter(mailNo => mailNo === barcode).length, 1);

  await buttonWith('全部清除').click();
  await buttonWith('确认').click();
  await shows('未入库包裹（共0件）');
  await keeps([]);
  assert.deepEqual(app.errors, []);
});

/** Labels of people whom nobody knows. */
const strangers = (...numbers: number[]) => numbers.map(number => `783000000000${number}`);

async function scanLabels(mailNos: string[]) {
  for (const data of mailNos) {
    // The label's phone number ends in the last two digits of the parcel number: 78300000000011
    // gives 19912340011. So each of these parcels has a recipient of its own.
    const baiduResult = JSON.stringify({ reciverOne: `199123400${data.slice(-2)}` });
    await app.emit('ScanView_result', { type: 'barcode', data, baiduResult });
  }
}

async function startAgain() {
  await app.restart();
  await shows('今日入库');
  await app.phone.getByText('批量入库').click(); // this way loads the numbers that the shelves have given out
}

async function assertInStockOnce(mailNos: string[]) {
  // The filter keeps duplicates, so a parcel stored twice fails here. The stock is sorted and
  // `mailNos` is not, so callers must pass it in ascending order.
  assert.deepEqual((await inStock()).filter(mailNo => mailNos.includes(mailNo)).sort(), mailNos);
}

test('scanned parcels survive the end of the app, before they were sent and while they are', async () => {
  const mailNos = strangers(11, 12, 13);
  await startAgain();
  for (const hint of ['我知道了', '取消']) await buttonWith(hint).click();
  await scanLabels(mailNos);
  await buttonWith('完成（2）').click(); // the third is still on the form
  await shows('未入库包裹（共3件）');

  await startAgain();
  await buttonWith('完成（3）').click();
  await app.console('fault', { path: savePath, kind: 'delay', milliseconds: 2000 });
  // The wait for the request begins together with the click, so the request can't slip by unseen.
  // The delay of two seconds then leaves time to restart the app before the answer comes.
  await Promise.all([app.page.waitForRequest(/savePacketForBatch/), buttonWith('提交入库（3）').click()]);

  await startAgain();
  // The station finishes the save although the app that asked has gone. Only then does the next
  // submission test parcels that are both in stock and still in the list.
  await until('the first parcel in stock', async () => (await inStock()).includes(mailNos[0]!));
  await buttonWith('完成（3）').click();
  await buttonWith('提交入库（3）').click();
  await buttonWith('完成（0）').waitFor();
  await keeps([]);
  await assertInStockOnce(mailNos);
});

test('a parcel whose code was taken meanwhile outlives the app, and gets another when it is scanned again', async () => {
  const mailNos = strangers(21, 22, 23);
  const [, refused = ''] = mailNos;
  // There is no restart before this: the test goes on from the scanning page on which the one
  // before ended.
  await scanLabels(mailNos);
  await buttonWith('完成（2）').click();
  await shows('未入库包裹（共3件）');
  // The refused parcel is the middle one of three, so index 1 finds it whether the list runs from
  // the oldest or the newest.
  const { pickerValue, number } = (await readStored<StoredRows>(app.page, listKey))![1]!;
  // Gives the shelf and number of the waiting row to a parcel that the test before brought into
  // stock, so the station finds the code taken.
  app.station.platform.db.run(
    'UPDATE parcel SET frameCode = ?, num = ? WHERE mailNo = ?',
    pickerValue,
    number,
    ...strangers(11),
  );
  await buttonWith('提交入库（3）').click();
  await shows('包裹编号重复');
  await keeps([refused]);

  await startAgain();
  await buttonWith('完成（1）').click();
  await shows('未入库包裹（共1件）');
  // A press of one second, not a tap, brings up the question whether to remove the row.
  await app.phone.getByText(refused).last().click({ delay: 1000 });
  await buttonWith(/^是$/).click();
  await shows('未入库包裹（共0件）');
  await app.goBack();
  await buttonWith('完成（0）').waitFor();

  await Promise.all([app.page.waitForRequest(/checkMailNo/), scanLabels([refused])]);
  await buttonWith('完成（0）').click();
  // The double click tries to send the batch twice; assertInStockOnce() shows that it was saved
  // once.
  await buttonWith('提交入库（1）').dblclick();
  await buttonWith('完成（0）').waitFor();
  await keeps([]);
  await assertInStockOnce(mailNos);
});

test('nobody leaves a batch that is on its way', async () => {
  await app.restart();
  await shows('今日入库');
  await open(scan(50, 51, 26950));
  await app.console('fault', { path: savePath, kind: 'delay', milliseconds: 4000 });
  await buttonWith('提交入库（1）').click();
  // `force` skips Playwright's own checks, so the press is made even if the page blocks the button
  // at that moment.
  await buttonWith('保存退出').click({ force: true });
  await app.goBack();
  // isVisible() answers at once without waiting, so it shows that the page is still there while
  // the reply is held back for four seconds.
  assert.ok(await buttonWith('提交入库（1）').isVisible());
  await shows('今日入库');
  assert.deepEqual(app.errors, []);
});

test('a batch outlives a full phone: its page stays open until there is room for it', async () => {
  const noRoom = '手机存储空间不足，请清理后再操作';
  const mailNos = strangers(31, 32);
  await startAgain();
  await buttonWith('完成（0）').waitFor();
  // The app runs in a frame inside the page, and frames()[0] is the page itself. A frame has its
  // own IDBObjectStore, so the change must be made in there.
  const phone = app.page.frames()[1]!;
  // The handle keeps the returned function within reach in the browser; calling it later puts the
  // real put() back.
  const makeRoom = await phone.evaluateHandle(() => {
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('The phone is full', 'QuotaExceededError');
    };
    return () => (IDBObjectStore.prototype.put = put);
  });
  await scanLabels(mailNos);
  await shows(noRoom);
  await buttonWith('完成（1）').click();
  await app.goBack();
  await buttonWith('完成（2）').click();
  await pastDoubleTap();
  await buttonWith('保存退出').click();
  await shows(noRoom);
  await app.screenshot('unsent-full-phone');
  await makeRoom.evaluate(make => make());
  await buttonWith('保存退出').click();
  await shows('今日入库');
  // The list is stored with the newest scan first, so the parcel ending in 32 comes before the one
  // ending in 31.
  await keeps([...mailNos].reverse());
  assert.deepEqual(app.errors, []);
});
