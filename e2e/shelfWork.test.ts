/*
 * Works through a station's shelf tasks in the app: moving a parcel, keeping intercepted waybills,
 * setting up shelves, and printing labels by Bluetooth or cloud box. The tests share one signed-in
 * app and one station database, and must run in order: the shelves 2 and 3 that one test saves are
 * those the printing tests choose, and each label run starts at the number the last one reached.
 * Outcomes are read from the screen, from the station's tables and from the native calls recorded
 * in the page.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { inboundDesk } from './inboundDesk';
import { locators } from './locators';
import { openPage } from './openPage';
import { untilStored } from './readStored';
import { pastDoubleTap, quietTime, until } from './waits';

let app: TestApp;
const { button, buttonWith, checkbox, radio, option, field, shows, text, textWith, switchOf, web } = locators(
  () => app,
);
const { scan, stored, holds, swipe, setBills } = inboundDesk(() => app);

before(async () => {
  app = await TestApp.start();
  await setBills(1001, { count: 0 });
  await app.signIn();
  await shows('今日入库');
});
after(() => app.stop());

const db = () => app.station.platform.db;
/**
 * Hidden elements with the same label are left out, so `first()` and `nth()` count only what is on
 * screen.
 */
const labelled = (name: string) => app.phone.getByLabel(name, { exact: true }).filter({ visible: true });
/**
 * This also passes at once if the words were never there, so it proves a disappearance only after
 * they have been seen.
 */
const isGone = (words: string | RegExp) => textWith(words).waitFor({ state: 'hidden' });
/**
 * The page underneath may have a 确定 of its own; the sheet's button is taken as the last one in the
 * document.
 */
async function pick(choice: string) {
  await option(choice).click();
  await button('确定').last().click();
}
/** The labels that the Bluetooth printer was sent. */
const printed = () =>
  app.page.evaluate(() =>
    window.device.calls
      .filter(({ operation }) => operation === 'printData')
      .map(({ args }) => (args[0] as { cmd: string[] }).cmd.length),
  );
/**
 * Needs at least one print job in the list, so wait for `printed` to show the job before calling
 * it.
 */
const lastLabel = () =>
  app.page.evaluate(() =>
    (window.device.calls.findLast(({ operation }) => operation === 'printData')!.args[0] as { cmd: string[] }).cmd.at(
      -1,
    )!,
  );

test('a parcel is fetched, moved and corrected; a lost reply keeps the form and moves nothing twice', async () => {
  const { mailNo, extractCode } = db().get<{ mailNo: string; extractCode: string }>(
    'SELECT * FROM parcel WHERE stationId = 1001 AND parcelStatus = 0 ORDER BY id DESC',
  )!;
  const codeNow = () => db().one<string>('SELECT extractCode FROM parcel WHERE mailNo = ?', mailNo);
  await openPage(app.page, 'MoveDataBasePage');
  await field('运单号').fill('78000000009999');
  await button('提交').click();
  await shows('非到站包裹，无法移库');
  await field('运单号').fill('78000000009998');
  await app.pressAsAThumb(button(/语音/).first()); // leaves the field, whose search covers the page
  await shows('正在仔细聆听');
  // The spoken text is sent again on each attempt, so one that arrives before the page listens
  // does no harm.
  await until('the spoken waybill', async () => {
    await app.emit('onSpeechRecognitionText', { value: mailNo });
    return (await field('运单号').inputValue()) === mailNo;
  });
  await holds('手机号', (await stored(mailNo))!.recipientMobile);
  await button('重置').click();
  await button('扫描').click();
  await pastDoubleTap();
  await scan({ code: mailNo });
  await holds('手机号', (await stored(mailNo))!.recipientMobile);
  await button('选择货架').click();
  await text('2号货架').click();
  await text('3层').click();
  await button('确定').click();
  await labelled('包裹编号').fill('9876');
  await field('运单号').click(); // leaving it fetches the parcel again
  await field('姓名').fill('欧阳晓晓');
  await app.screenshot('move');
  // The station carries out this request but its answer is lost, so the app can't tell whether the
  // parcel was moved.
  await app.fault('parcelApi/transferParcel.do', 'drop-reply');
  await button('提交').click();
  await shows('无法连接网络');
  // Read between the two submissions: the first has already given the parcel a new code, which the
  // second must leave alone.
  const renewed = codeNow();
  await button('提交').click();
  await shows('移库成功');
  await holds('运单号', '');
  const { takeCode, recipientName } = (await stored(mailNo))!;
  // `slice(1)` drops the leading character of the take code, leaving shelf 2, layer 3 and number
  // 9876. An unchanged `codeNow()` shows that the repeated submission didn't move the parcel
  // again.
  assert.deepEqual([takeCode.slice(1), recipientName, codeNow()], ['2-3-9876', '欧阳晓晓', renewed]);
  assert.notEqual(renewed, extractCode);
  await app.goBack();
});

test('intercepted waybills are added, warned of, filtered and deleted in both ways', async () => {
  // The numbers end in 00 to 16. Seventeen of them are enough to need a second page in the list,
  // which the batch deletion below depends on.
  const mailNos = Array.from({ length: 17 }, (_, index) => `780000000088${String(index).padStart(2, '0')}`);
  const left = () => db().one<number>("SELECT count(*) FROM intercept WHERE mailNo LIKE '780000000088%'");
  // Clears earlier rows of this type, so that the totals below count only the seventeen added
  // here.
  db().run('DELETE FROM intercept WHERE stationId = 1001 AND interceptType = 2');
  await openPage(app.page, 'InputGoodsInterceptHomePage');
  await button('手动新增').click();
  // Line breaks, spaces and commas all separate entries. The seventeen waybills are saved, while
  // 123 and 单号 are no waybills and stay in the field.
  await field('请输入拦截单号').fill(`${mailNos.join('\n')} 123,单号`);
  await text('拦截标签').click();
  await pick('代收货款');
  await text('快递公司').click();
  await buttonWith('中通').click();
  await app.screenshot('intercept-add');
  await button('确定').click();
  await button('保存').click();
  await holds('请输入拦截单号', '123,单号');
  await app.goBack();

  await button('筛选').click();
  await buttonWith('中通').click();
  await button('代收货款').click();
  await app.screenshot('intercept-filter');
  await button('确认').click();
  await shows('共17条');
  const first = await app.phone
    .getByText(/^780000000088/)
    .first()
    .innerText();
  await swipe(first);
  await app.screenshot('intercepts');
  await button('删除').click();
  await shows('共16条');

  await openPage(app.page, 'SimpleInputGoodsPage', {});
  await field('运单号').fill(mailNos.find(mailNo => mailNo !== first)!);
  await field('运单号').blur();
  await button('剔除').click();
  await field('运单号').fill(first);
  await field('运单号').blur();
  await shows('中通');
  // An absent button proves something only after the warning has had time to appear; the previous
  // number, still intercepted, did bring it up.
  await quietTime();
  assert.equal(await button('剔除').count(), 0);
  await app.goBack();

  await button('批量删除').click();
  await buttonWith('删除(').click();
  await shows('选择要删除的数据');
  // The wheel acts on whatever lies under the pointer, so the pointer is put on the list first.
  await textWith(/^780000000088/).hover();
  await app.page.mouse.wheel(0, 2000);
  await shows(mailNos[0]!); // of the second page
  await shows(mailNos[1]!); // which the deletion has moved onto the first
  await checkbox(mailNos[0]!).click(); // the last row isn't under the bar
  for (const _ of ['off', 'on']) await button('批量删除').click(); // which gives the tick up
  await checkbox(/全选/).click();
  await app.screenshot('intercepts-batch');
  await buttonWith('删除(').click();
  await shows('共0条');
  // The list is still filtered, so its zero speaks only for the filter; the table is asked as
  // well.
  assert.equal(left(), 0);
  await button('筛选').click();
  await button('重置').click();
  // With the filter gone other waybills are still listed, so 全选 took only the filtered ones.
  await shows(/共[1-9]\d*条/);
  await text('使用说明').click();
  await web().getByText(/拦截/).first().waitFor();
  await app.restart();
  await shows('今日入库');
});

test('a station without shelves is led to them; neither a failed load nor a refused save loses any', async () => {
  const shelves = () =>
    db().all<{ shelfCode: string; layersNum: number }>(
      'SELECT shelfCode, layersNum FROM shelf WHERE stationId = 1001 ORDER BY position',
    );
  const count = shelves().length;
  await app.fault('shelfApi/queryShelf.do');
  await openPage(app.page, 'ShelfconfigPage');
  await shows('加载失败，请重试');
  // Saving while the shelves have failed to load must not store an empty list. The shelves appear
  // after this click, and the table keeps its count.
  await button('保存').click();
  await labelled('货架编号').first().waitFor();
  assert.equal(shelves().length, count);
  await app.screenshot('shelves');
  await app.goBack();

  db().run('DELETE FROM shelf WHERE stationId = 1001');
  await openPage(app.page, 'PrintTagPage');
  await text('打印货架条码').click();
  await app.screenshot('print-tag');
  await pastDoubleTap(1200);
  await button('去配置').click();
  await button('新增').click();
  // Typed key by key, 03 has to count as 3. Three shelves are added, numbered 1 to 3.
  await labelled('新增数量').pressSequentially('03');
  await app.screenshot('shelves-add');
  await button('确定').click();
  await labelled('层数').nth(1).fill('x');
  // Holding for 900 ms makes this a long press, which offers to delete shelf 1. Shelf 2, with the
  // bad layer count x, then moves up to be the first row.
  await labelled('货架编号').first().click({ delay: 900 });
  await button('确定').click();
  await button('保存').click();
  await shows('2号货架的层数不正确');
  // The refused save has kept the rows, so only the wrong count needs correcting before saving
  // again.
  await labelled('层数').first().fill('3');
  await button('保存').click();
  await shows('保存成功～');
  assert.deepEqual(shelves(), [
    { shelfCode: '2', layersNum: 3 },
    { shelfCode: '3', layersNum: 0 },
  ]);
});

test('shelf labels lead to a printer first, then come singly and as a batch', async () => {
  await text('打印货架条码').click();
  await button('确认打印').click();
  await shows('请选择要打印的货架条码～');
  await button('选择货架').click();
  await pick('2');
  await button('选择货架层').click();
  await pick('3');
  // With no printer chosen yet this tap leads to the list of printers; the same button prints once
  // one is connected.
  await button('确认打印').click();
  await buttonWith(/HM-A300-2C41/).click();
  await shows('蓝牙打印|HM-A300-2C41');
  await app.screenshot('shelf-labels');
  await button('确认打印').click();
  await shows('打印成功');
  await radio('批量打印').click();
  await checkbox('2号货架-共3层').click();
  await checkbox('3号货架-共0层').click();
  await text('选择纸张尺寸').click();
  await text('40mm*60mm').click();
  await button('确认打印').click();
  // The single label was a job of 1. The batch is a job of 4: three for the layers of shelf 2 and
  // one for shelf 3, which has no layers.
  await until('both jobs', async () => String(await printed()) === '1,4');
  // Either form of command will do. The `^` belongs to `SIZE` alone, so `PAGE-WIDTH` may stand
  // anywhere in the text.
  assert.match(await lastLabel(), /^SIZE 60 mm,40 mm|PAGE-WIDTH 480/);
  await app.screenshot('shelf-labels-batch');
  await app.goBack();
});

test('labels are printed ahead in chunks; the range and the layout outlast a restart; the back key ends a run', async () => {
  await text('打印取件码').click();
  await text('打印方式').click();
  await app.screenshot('print-modes');
  await text('提前打印').click();
  await shows('60mm*40mm');
  await switchOf('取件尾号放大', false).click();
  await button('选择货架').click();
  await text('2号货架').click();
  await button('确定').click();
  await labelled('起始编号').fill('1');
  await labelled('结束编号').fill('60');
  await button('确定打印').click();
  // Labels 1 to 60 go out as jobs of 50 and 10, after the 1 and 4 of the previous test.
  await until('two chunks', async () => String(await printed()) === '1,4,50,10');
  assert.match(await lastLabel(), /^SIZE 60 mm,40 mm|PAGE-WIDTH 480/);
  await untilStored<{ startNumber: string }>(app.page, '1001/lastPrintCode2', range => range?.startNumber === '61');
  await button('打印预览').click();
  await app.screenshot('label-preview');

  await app.restart();
  await shows('今日入库');
  await openPage(app.page, 'PrintLabelPage', { originPage: 'homepage' });
  await shows('A2-1：1-60');
  await switchOf('取件尾号放大', true).waitFor();
  assert.equal(await labelled('起始编号').inputValue(), '61');
  await app.screenshot('labels-ahead');
  await labelled('结束编号').fill('180');
  // The range 61 to 180 holds 120 labels, more than two chunks. The delay leaves time to go back
  // while the first is still being fetched.
  await app.fault('NotePrintNewApi/noteprint.do', 'delay');
  await button('确定打印').click();
  await shows('开始获取1-50打印指令');
  await app.goBack();
  await isGone('开始获取1-50打印指令');
  await until('the chunk at hand', async () => (await printed()).length > 0);
  await quietTime();
  // The restart began a new list of calls, so this run stands alone. The chunk under way is
  // finished and, after a quiet while, no other has followed.
  assert.deepEqual(await printed(), [50]);
  // The start moves on only by what was printed: 61 + 50 = 111, not 181.
  await untilStored<{ startNumber: string }>(app.page, '1001/lastPrintCode2', range => range?.startNumber === '111');
  assert.deepEqual(app.errors, []);
});

test('a cloud box prints both kinds of label; a refused permission prints nothing', async () => {
  const prints = () =>
    db()
      .all<{ content: string }>('SELECT content FROM print WHERE stationId = 1001')
      .map(({ content }) => content);
  await pastDoubleTap(2000); // the same page isn't opened twice so soon
  await openPage(app.page, 'PrintLabelPage', { originPage: 'homepage' });
  // The start is still 111 from the stopped run, so this prints the three labels 111 to 113.
  await labelled('结束编号').fill('113');
  await text('打印机').click();
  await text('云打印').click();
  await button('添加云打印机').click();
  const [box] = await app.console<{ code: string; deviceName: string }[]>('printBoxes');
  await pastDoubleTap();
  await scan({ code: box!.code });
  await pastDoubleTap();
  await buttonWith(box!.deviceName).click();
  await shows('云打印|');
  await button('确定打印').click();
  await until('the pick-up labels', () => prints().includes('A2-1-111,A2-1-112,A2-1-113'));

  await openPage(app.page, 'PrintShelvesCodePage');
  await radio('批量打印').click();
  await checkbox('3号货架-共0层').click();
  await app.page.evaluate(() => window.device.set({ refusedPermissions: ['bluetooth'] }));
  await button('确认打印').click();
  await shows('-开启定位权限');
  await app.page.evaluate(() => window.device.set({ refusedPermissions: [] }));
  await button('确认打印').click();
  // Exactly one job for 3-0 shows that the attempt without permission left none behind.
  await until('the shelf label, once', () => prints().filter(content => content === '3-0').length === 1);
  await isGone(/开始打印/);
  await openPage(app.page, 'SettingPage');
  await text('2个').waitFor(); // the shelves that were configured
});
