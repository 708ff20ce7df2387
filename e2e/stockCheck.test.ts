/*
 * Drives stocktaking through the app's own pages: by camera on a phone, by label reader on a
 * terminal, and from the device panel beside the phone. The tests run in order on one TestApp and
 * one signed-in Stock, so parcels that one test leaves on a shelf are still there for the next.
 * Each test puts parcels on shelves through the station's API, feeds scans in as device events,
 * and compares what the pages show with what the station has stored. Faults set just before a step
 * make the next call of that name fail, lose its reply or come late.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { CheckOrder } from '@/business/domain/types/stockCheck';
import { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { Stock } from './Stock';
import { pastDoubleTap, quietTime, until } from './waits';

let app: TestApp;
let stock: Stock;
/**
 * The locators get a function, not the app itself, because app is still unset when this line runs
 * and is filled in by before().
 */
const { button, field, parcelRows, shows, text } = locators(() => app);

before(async () => {
  app = await TestApp.start();
  stock = await Stock.signedIn(app);
  const shelves = await stock.call<object[]>('shelfApi/queryShelf.do');
  const empty = ['8', '9'].map(shelfCode => ({ shelfCode, layersNum: 2 }));
  // The shelves read above are sent along with 8 and 9. Both new ones start empty, so the stock
  // counts in the tests follow from the parcels that the tests take in.
  await stock.call('shelfApi/updateShelf.do', { shelfInfo: JSON.stringify([...shelves, ...empty]) });
  await app.signIn();
});
after(async () => {
  await app.stop();
  // Errors gathered during the tests fail the run here, even if every test passed.
  assert.deepEqual(app.errors, []);
});

const take = (frameCode: string, type = 0) =>
  stock.take({ frameCode, type, recipientMobile: '19900001310', recipientName: '林小满' });
const checks = () => stock.call<CheckOrder[]>('checkParcelApi/selectCheckOrder.do');
const fault = (name: string, kind?: 'drop-reply' | 'delay') => app.fault(`checkParcelApi/${name}.do`, kind);
/**
 * Looks through the whole list of spoken phrases, so a phrase that was already spoken earlier also
 * satisfies it.
 */
const spoken = (phrase: string) =>
  until(phrase, () => app.page.evaluate(words => window.device.spoken.includes(words), phrase));
const setPhone = (settings: object) => app.page.evaluate(given => window.device.set(given), settings);
const showCamera = ({ mailNo: code }: { mailNo: string }) => app.emit('scanZbarResult', { code, type: 'barcode' });

async function startAnew() {
  await app.restart();
  await text('盘库').click();
  await button('全库存盘点').waitFor();
}

/**
 * 是 keeps the check so that it can be continued later, 否 drops it.
 */
async function leave(answer: '是' | '否') {
  await button('返回').click();
  await button(answer).click();
}

test('a layer is checked with the camera, goes on after a kill, and what is missing leaves the stock', async () => {
  const [first, second, missing, elsewhere] = [
    await take('A8-1'),
    await take('D8-1'),
    await take('A8-1', 1),
    await take('A8-2'),
  ];
  // The wait for 全库存盘点 to go makes sure that the search result is on screen before the shelf is
  // clicked. Shelf 8 holds all four parcels, its first layer three: A8-1 twice and D8-1.
  const openLayer = async () => {
    await field('请输入货架号').fill('8');
    await button('搜索').click();
    await button('全库存盘点').waitFor({ state: 'detached' });
    await text('8号货架（4件）').click();
    await button('盘点该层').first().click();
  };
  await setPhone({ refusedPermissions: ['camera'] });
  await startAnew();
  await app.screenshot('check-scope');
  await openLayer();
  await shows('开启相机权限');
  await setPhone({ refusedPermissions: [] });
  await button('盘点该层').first().click();
  await shows('【8号货架-1层】库存3件');
  await text('盘库扫描').click();
  await until('the torch', () => app.page.evaluate(() => (window.device.state as { isTorchOn?: boolean }).isTorchOn));
  // This parcel lies on layer 2, so it is shown but not counted: after the next scan the button
  // reads 完成(1), not 完成(2).
  await showCamera(elsewhere);
  await shows(elsewhere.takeCode);
  await spoken('未查询到包裹');
  await showCamera(first);
  await button('完成(1)').waitFor();
  // The first 是 meets the fault and must leave the check open; the second one saves it.
  await fault('insertCheckOrder');
  await leave('是');
  await shows('系统繁忙');
  await quietTime();
  await leave('是');
  await shows('选择盘点范围');

  await startAnew();
  await openLayer();
  await shows('是否继续');
  await app.screenshot('check-question');
  await button('是').click();
  await button('完成(1)').waitFor();
  // A label that is already counted is only announced as a repeat; the count stays at 1.
  await showCamera(first);
  await spoken('运单号重复');
  await button('输入运单号').click();
  await field('请输入运单号').fill(second.mailNo);
  // A camera reading that comes while a number is being typed must not count. The total goes to 2
  // for the typed parcel, and this one is still missing at the end.
  await showCamera(missing);
  await app.screenshot('check-typing');
  await button('确认').click();
  await button('完成(2)').waitFor();
  await app.screenshot('check-camera');
  await button('完成(2)').click();
  await shows('盘点范围：8号货架1层');
  await app.screenshot('check-result');
  await text('8号货架1层，未扫描到包裹').click();
  await shows('到付件');
  await app.screenshot('check-missing');
  await parcelRows().click();
  await shows('基本信息');
  // Two steps back: from the parcel's details to the list of missing parcels, then to the result.
  await app.goBack();
  await app.goBack();
  await button('出库未扫描到的包裹').click();
  await shows('选择盘点范围');
  await spoken('出库成功');
  // Only the parcel missing from the checked layer leaves the stock (status 1). The one on layer 2
  // was outside the range and stays.
  assert.deepEqual(
    [first, second, missing, elsewhere].map(parcel => stock.read(parcel).parcelStatus),
    [0, 0, 1, 0],
  );

  await button('盘点记录').click();
  await shows('8号货架1层');
  await app.screenshot('check-history');
  await text('未出库包裹').click();
  await shows(first.mailNo);
  await app.screenshot('check-history-parcels');
  await field('运单号、包裹编号').fill(second.num);
  await button('搜索').click();
  await text(first.mailNo).waitFor({ state: 'detached' });
  await shows(second.mailNo);
  await openPage(app.page, 'InventoryNoOutPage', { type: '1', selectItem: (await checks())[0] });
  await shows(missing.mailNo);
  await text('8号货架').waitFor();
});

test('a terminal finds its shelf by the label, and has its list again after a cancel', async () => {
  const [first, second] = [await take('A9-1'), await take('A9-2')];
  const scan = (barcode: string, type = 'barcode') => app.emit('ScanView_result', { barcode, type });
  const saved = (await checks()).length;
  await setPhone({ model: 'H40', serialNumber: 'SN40' });
  await startAnew();
  // A label of type hj names a shelf. 9-2 opens the whole of shelf 9, which is why the stock is 2
  // and not the 1 on that layer.
  await scan('9-2', 'hj');
  await button('全库存盘点').waitFor({ state: 'detached' });
  await button('盘点').click();
  await shows('注：9号货架库存2件,');
  // The reply to the first lookup is lost, so the parcel isn't counted yet and the same label must
  // be accepted again, not refused as a repeat.
  await fault('selectCheckParcel', 'drop-reply');
  await scan(first.mailNo);
  await shows('无法连接网络');
  await scan(first.mailNo);
  await button('完成（1）').waitFor();
  await app.screenshot('check-terminal');
  // The second number is typed but not entered, and its lookup is slow. Pressing 完成（1） has to wait
  // for it, or checknum would be 1 and not 2.
  await fault('selectCheckParcel', 'delay');
  await field('运单号、包裹编号').fill(second.mailNo);
  await button('完成（1）').click();
  await shows('盘点范围：9号货架');
  assert.equal((await checks())[0]?.checknum, 2);

  await button('取消本次盘点').click();
  await button('确认').click();
  await button('完成（2）').waitFor();
  await pastDoubleTap();
  await leave('否');
  await shows('选择盘点范围');
  // Leaving with 否 after the cancel leaves no order behind, so the station has as many as before
  // the test.
  assert.equal((await checks()).length, saved);

  await button('盘点').click();
  await field('运单号、包裹编号').fill(first.takeCode);
  await field('运单号、包裹编号').press('Enter');
  await button('完成（1）').click();
  // Only the reply is lost, so the parcels have gone out although the app reports no network. The
  // check can then no longer be dropped, and leaving ends with 本次盘点已出库.
  await fault('outNocheckParcel', 'drop-reply');
  await button('出库未扫描到的包裹').click();
  await shows('无法连接网络');
  await app.goBack();
  await pastDoubleTap();
  await fault('cancelCheckOrder', 'drop-reply');
  await leave('否');
  await button('完成（1）').waitFor();
  await pastDoubleTap();
  await leave('否');
  await shows('本次盘点已出库');
  await shows('选择盘点范围');
});

test('the device panel scans the whole stock that its search finds', async () => {
  const parcels = [await take('A9-2', 3), await take('A9-2'), await take('A9-2')];
  await app.page.setViewportSize({ width: 1280, height: 900 });
  await startAnew();
  await button('全库存盘点').click();
  await shows('【全部库存】库存');
  await app.page.getByText('驿站的包裹', { exact: true }).click();
  await app.page.getByPlaceholder('也可查找下面的包裹').fill('A9-2');
  // The layer holds these three parcels and perhaps the one from the test before, so 3 or 4 are
  // accepted.
  await app.page.getByRole('button', { name: /^连扫 [34] 件/ }).click();
  for (const { mailNo } of parcels) await shows(mailNo);
});
