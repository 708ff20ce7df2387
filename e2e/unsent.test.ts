import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { openPage } from './openPage';
import { readStored } from './readStored';

interface Arrival {
  stationId: number;
  mailNo: string;
  companyId: number;
  companyName: string;
  recipientName: string;
  recipientMobile: string;
}

let app: TestApp;
let arrivals: Arrival[];
before(async () => {
  app = await TestApp.start();
  arrivals = await app.console<Arrival[]>('arrivals');
  await app.signIn();
  await app.phone.getByText('幸福里店').waitFor();
});
after(() => app.stop());

const button = (name: string | RegExp) => app.phone.getByRole('button', { name });
const shows = (text: string | RegExp) => app.phone.getByText(text).first().waitFor();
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

const open = (localScanResultList: object[]) => openPage(app.page, 'BatchLocalNoUploadPage', { localScanResultList });

const stored = async () =>
  (await readStored<{ barcode: string }[]>(app.page, '1001/localScanResultList'))?.map(({ barcode }) => barcode);

async function slideOpen(mailNo: string) {
  const box = await app.phone.getByText(mailNo).boundingBox();
  assert.ok(box);
  await app.page.mouse.move(box.x + 100, box.y + 5);
  await app.page.mouse.down();
  await app.page.mouse.move(box.x - 100, box.y + 5, { steps: 10 });
  await app.page.mouse.up();
}

test('a batch is partly refused, corrected and submitted again', async () => {
  const [known, ...rows] = scan(0, 31, 26030);
  assert.ok(known && rows[1] && rows[4]);
  await open([known]);
  await button('提交入库（1）').click();
  await app.phone.getByRole('tab', { name: '我' }).waitFor();

  const [misread, reused] = [rows[1].barcode, rows[4].barcode];
  rows[1].barcode = known.barcode;
  Object.assign(rows[4], { number: known.number, autoNumber: known.autoNumber });
  await open(rows);
  await shows('未入库包裹（共30件）');
  await button('预览').click();
  await shows('1条/件');
  await app.screenshot('unsent-preview');
  await button('预览').click();
  await app.screenshot('unsent');

  await button('提交入库（30）').click();
  await shows('运单号重复');
  await app.screenshot('unsent-refused');
  await shows('未入库包裹（共2件）');
  assert.deepEqual(await stored(), [known.barcode, reused]);

  await slideOpen(known.barcode);
  await app.screenshot('unsent-open-row');
  await button('编辑').first().click();
  await app.phone.getByPlaceholder('单号', { exact: true }).fill(misread);
  await app.screenshot('unsent-edit');
  await button('确定').click();
  await shows('修改成功');
  await slideOpen(reused);
  await button('删除').last().click();
  await shows('未入库包裹（共1件）');
  assert.deepEqual(await stored(), [misread]);

  await button('提交入库（1）').click();
  await app.phone.getByRole('tab', { name: '我' }).waitFor();
  assert.deepEqual(await stored(), []);
  const expected = arrivals.slice(0, 31).flatMap(({ mailNo }) => (mailNo === reused ? [] : mailNo));
  assert.deepEqual(
    (await inStock()).filter(mailNo => arrivals.some(parcel => parcel.mailNo === mailNo)).sort(),
    expected.sort(),
  );
});

test('parcels whose confirmation was lost come back as repeated and are in stock once', async () => {
  const rows = scan(40, 43, 26903);
  await open(rows);
  await app.console('fault', { path: 'parcelApi/savePacketForBatch.do', kind: 'drop-reply' });
  await button('提交入库（3）').click();
  await shows(/无法连接网络/);
  await button('提交入库（3）').click();
  await shows('运单号重复');
  await shows('未入库包裹（共3件）');
  assert.equal((await app.page.evaluate(() => window.device.spoken)).at(-1), '运单号重复');
  const stock = await inStock();
  for (const { barcode } of rows) assert.equal(stock.filter(mailNo => mailNo === barcode).length, 1);

  await button('全部清除').click();
  await button('确认').click();
  await shows('未入库包裹（共0件）');
  assert.deepEqual(await stored(), []);
  assert.deepEqual(app.errors, []);
});

test('scanned parcels survive the end of the app, before and after they were sent', async () => {
  const rows = arrivals
    .filter(
      ({ companyId, recipientMobile, stationId }, index) =>
        index > 50 && stationId === 1001 && companyId === 3 && !recipientMobile.includes('*'),
    )
    .slice(0, 3);
  const reopen = async () => {
    await app.page.reload();
    await app.phone.getByText('幸福里店').waitFor();
    await openPage(app.page, 'BatchInputGoodsHHPage');
  };
  const finish = async () => {
    await button('完成（3）').click();
    await shows('未入库包裹（共3件）');
  };
  await reopen();
  for (const hint of ['我知道了', '取消']) await button(hint).click();
  for (const { mailNo, recipientMobile } of rows) {
    await app.emit(
      'ScanView_result',
      JSON.stringify({ type: 'barcode', data: mailNo, baiduResult: JSON.stringify({ reciverOne: recipientMobile }) }),
    );
  }
  await button('完成（2）').click(); // the third is still on the form
  await shows('未入库包裹（共3件）');

  await reopen();
  await finish();
  await app.console('fault', { path: 'parcelApi/savePacketForBatch.do', kind: 'drop-reply' });
  await button('提交入库（3）').click();
  await shows(/无法连接网络/);

  await reopen();
  await finish();
  await button('提交入库（3）').click();
  await shows('运单号重复');
  const stock = await inStock();
  for (const { mailNo } of rows) assert.equal(stock.filter(stocked => stocked === mailNo).length, 1);
  await button('全部清除').click();
  await button('确认').click();
  await shows('未入库包裹（共0件）');
  await app.page.keyboard.press('Escape');
  await button('完成（0）').waitFor();
  assert.deepEqual(app.errors, []);
});
