/*
 * Drives the parcel list in a browser page and holds what it shows and sends against the station's
 * own answers. One app and one stock serve the whole run; before each test the app is put online,
 * restarted and left on the tab 包裹 with a row in sight. `list` asks the station directly and
 * `whileListing` catches the request that the app sends, so a test can compare the two. Parcels
 * that one test takes in or hands out are still there for the next, which is why expected counts
 * are asked for each time and not written down.
 */
import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import dayjs from 'dayjs';
import type { Request } from 'playwright-core';
import { TestApp } from './app';
import { Stock } from './Stock';
import { locators } from './locators';
import { pastDoubleTap, quietTime, until } from './waits';

let app: TestApp;
let stock: Stock;
// The order matters: the stock is signed in with the started app, and both must exist before the
// page signs in.
before(async () => {
  app = await TestApp.start();
  stock = await Stock.signedIn(app);
  await app.signIn();
});
// The connection comes back first, because a test that failed while offline would leave the
// restart without one.
beforeEach(async () => {
  await app.page.context().setOffline(false);
  await app.restart();
  await openTab('包裹');
  await parcelRows().first().waitFor();
});
after(() => app.stop());

/**
 * Counts back from today as digits only: on the tenth of May `days(0)` ends in 0510 and `days(2)`
 * in 0508.
 */
const days = (ago: number) => dayjs().subtract(ago, 'day').format('YYYYMMDD');
/**
 * `app` has no value yet when this line runs, so the helpers get a function that reads it at each
 * use.
 */
const { button, option, parcelRows, shows, tab, text } = locators(() => app);
const openTab = (name: string) => tab(name).click();
/**
 * Waits instead of comparing: a count that comes late is accepted, a wrong one ends in a timeout.
 */
const total = (count: number) => text(`共${count}件`).waitFor();

/** What the station answers to the same question. */
const list = (query: object) =>
  stock.call<{ count: number; resultList: { mailNo: string }[] }>('dataApi/parcelStatistics.do', {
    startDate: days(2),
    endDate: days(0),
    pageSize: 1000,
    ...query,
  });

/** Does something and waits until this page of the list has been asked for. */
async function whileListing(work: () => Promise<unknown>, curPage = '1') {
  // The page number travels as a string in the posted body. Without comparing it, a late request
  // for page 1 could pass for the one for page 2.
  const isList = (request: Request) =>
    request.url().includes('parcelStatistics.do') &&
    (request.postDataJSON() as Record<string, unknown>).curPage === curPage;
  // The wait is set up before the work begins, since `Promise.all` gets its entries in order. The
  // other way round, a quick request could be over before anyone listened.
  const [request] = await Promise.all([app.page.waitForEvent('requestfinished', isList), work()]);
  return request.postDataJSON() as Record<string, unknown>;
}

test('each tab shows the parcels of its state, page by page to the last', async () => {
  // A tab stands for a set of state numbers that the station takes as one comma-separated string.
  // 全部 comes last because the scrolling below goes on from there.
  for (const [name, parcelStatus] of [
    ['待出库', '0,2,5'],
    ['已出库', '1'],
    ['问题件', '3,4,6,7'],
    ['全部', ''],
  ] as const) {
    await openTab(name);
    const { count } = await list({ parcelStatus });
    await total(count);
    assert.equal(await button('更多').count(), name === '全部' ? 0 : 1);
    await app.screenshot(`parcels-${name}`);
  }
  // Up to 1000 parcels come in this single answer, which is the yardstick for what the app gathers
  // page by page.
  const { resultList } = await list({});
  // The delay keeps the progress bar up long enough to be found.
  await app.fault('dataApi/parcelStatistics.do', 'delay', 500);
  // The wheel turns whatever lies under the mouse, so the mouse has to be over the list first.
  await parcelRows().first().hover();
  const second = await whileListing(async () => {
    await app.page.mouse.wheel(0, 5000);
    await app.phone.getByRole('progressbar').waitFor();
  }, '2');
  assert.equal(second.pageSize, '20');
  await app.phone.getByRole('progressbar').waitFor({ state: 'hidden' });
  // Collects waybill numbers over many turns; a row seen twice counts once. A number is a line of
  // optional capitals and at least ten digits, but not eleven digits that begin with 1, the form
  // of a mobile number: YT7891204550001 is taken, 13912340001 is passed over. A row without such a
  // line goes in with its whole text and so shows up in the comparison.
  const seen = new Set<string>();
  await app.page.mouse.wheel(0, -5000);
  // Ends once as many numbers are seen as the station named, or after 199 turns, so that a row
  // that never appears fails the comparison instead of hanging the test.
  for (let turns = 1; turns < 200 && seen.size < resultList.length; turns++) {
    await app.page.waitForTimeout(50);
    // A row that the list has put aside in that moment has no lines. It is there the next time.
    for (const text of (await parcelRows().allInnerTexts()).filter(text => text.includes('\n')))
      seen.add(text.split('\n').find(line => /^[A-Z]*\d{10,}$/.test(line) && !/^1\d{10}$/.test(line)) ?? text);
    // After 39 steps of 300 pixels down, the fortieth turn goes back to the top, which gives rows
    // that were skipped another chance.
    await app.page.mouse.wheel(0, turns % 40 ? 300 : -20_000);
  }
  // Both sides are sorted, so this proves that the same parcels are there, not that they stand in
  // the same order.
  assert.deepEqual([...seen].sort(), resultList.map(({ mailNo }) => mailNo).sort());
});

test('days, shelf, company and filters narrow the list, and "重置" clears them', async () => {
  await button('货架').click();
  await option('2号货架').click();
  await whileListing(() => button('确定').click());
  const onShelf = await list({ parcelStatus: '0,2,5', frameCode: '2-1' });
  await total(onShelf.count);
  await app.screenshot('parcels-shelf');

  // The button now carries the chosen shelf as its name, so 货架 would no longer find it. The
  // company button below behaves the same way.
  await button('2-1').click();
  await option('全部').click();
  await whileListing(() => button('确定').click());

  await button('快递公司').click();
  await app.phone.getByText('圆通速递').click();
  // A company applies as soon as it is tapped, without 确定, so the new total is what to wait for.
  await total((await list({ parcelStatus: '0,2,5', companyId: 2 })).count);
  await pastDoubleTap(); // a page that closes sooner after the last is taken for a double tap
  await button('圆通速递').click();
  await button('全部').click();
  await total((await list({ parcelStatus: '0,2,5' })).count);

  await button('筛选').click();
  await button('通知失败').first().click(); // the second is about voice calls
  await button('7天').scrollIntoViewIfNeeded();
  await button('7天').click();
  await app.screenshot('parcels-filter');
  const sent = await whileListing(() => button('确认').click());
  // Seven days include today, hence a start six days back. The state is still that of the tab, so
  // the filter adds to it and does not replace it.
  assert.deepEqual([sent.noticeStatus, sent.sendMode, sent.startDate, sent.parcelStatus], ['5', '', days(6), '0,2,5']);
  await total((await list({ parcelStatus: '0,2,5', noticeStatus: '5', startDate: days(6) })).count);
  await app.screenshot('parcels-filtered');

  await button('筛选').click();
  await button('重置').click();
  await whileListing(() => button('确认').click());
  // `list` falls back to its own start two days ago, so this total also shows that 重置 took back
  // the seven days.
  await total((await list({ parcelStatus: '0,2,5' })).count);

  await openTab('问题件');
  await button('筛选').click();
  await button('拒收件出库').click();
  // On this tab the filter does replace the states: 6 alone is sent instead of 3,4,6,7.
  assert.equal((await whileListing(() => button('确认').click())).parcelStatus, '6');
});

test('days are chosen in the calendar, three months back at most', async () => {
  await openTab('全部');
  // The button is named after the chosen range, month and day on both sides, such as 05/08-05/10
  // for the default three days.
  await button(`${days(2).slice(4, 6)}/${days(2).slice(6)}-${days(0).slice(4, 6)}/${days(0).slice(6)}`).click();
  await app.phone.getByText('近七天').click();
  await whileListing(() => button('确定').click());
  // 近七天 starts seven days back, one day earlier than 7天 in the filter, and so covers eight dates
  // with today.
  await total((await list({ startDate: days(7) })).count);
});

test('the list keeps its place while a parcel is looked at, another tab begins at the top', async () => {
  const row = parcelRows().filter({ hasText: (await list({ parcelStatus: '0,2,5' })).resultList[9]!.mailNo });
  // Reads the top edge of the row in the window. The tenth row starts below 750 pixels and gets
  // above that line only by scrolling.
  const isInSight = async () => (await row.boundingBox())!.y < 750;
  await parcelRows().first().hover();
  await app.page.mouse.wheel(0, 700);
  await until('the tenth row in sight', isInSight); // the click would scroll there too, and both together reach the end
  await row.click();
  await button('重发通知').waitFor();
  // Coming back asks for the first page again, and the place has to survive that fresh answer.
  await whileListing(() => app.goBack());
  await quietTime(); // time to jump
  assert.ok(await isInSight());
  await openTab('已出库');
  const first = parcelRows().filter({ hasText: (await list({ parcelStatus: '1' })).resultList[0]!.mailNo });
  await first.waitFor();
  // A row without a box counts as 0 and is looked for again. One that was still scrolled up would
  // lie above 100 pixels.
  await until('the first row at the top', async () => ((await first.boundingBox())?.y ?? 0) > 100);
});

test('a parcel handed out on its own page has left the list', async () => {
  const { count, resultList } = await list({ parcelStatus: '0,2,5' });
  const { mailNo } = resultList[0]!;
  await parcelRows().filter({ hasText: mailNo }).click();
  await app.phone.getByText('包裹详情').waitFor();
  await button('出库').click();
  await button('确定').click();
  // This button takes the place of 出库 once the hand-out is done; going back earlier could meet the
  // old state.
  await button('重新入库').waitFor();
  await app.goBack();
  // The lowered total tells that the list has been renewed. Only then does counting rows prove
  // anything, as the old rows might still stand there before.
  await total(count - 1);
  assert.equal(await parcelRows().filter({ hasText: mailNo }).count(), 0);
});

test('without a connection the user is told, and only the rows of the tab that is shown stay', async () => {
  await app.page.context().setOffline(true);
  await openTab('待出库');
  await shows('无法连接网络，请检查WiFi或移动网络是否可用。');
  // The tab was already open with rows, and a failed request must not take them away.
  assert.ok(await parcelRows().count());
  await openTab('已出库');
  // Rows left over here would pass for parcels that were handed out.
  await until('no rows of the other tab', async () => !(await parcelRows().count()));
  await app.page.context().setOffline(false);
  await openTab('待出库');
  await parcelRows().first().waitFor();
});

test('photos open with the time and the operator written on them', async () => {
  const isPhoto = (request: Request) => request.url().includes('?watermark/3');
  const [photo] = await Promise.all([
    app.page.waitForEvent('requestfinished', isPhoto),
    button('查看照片').first().click(),
  ]);
  // The picture arrives as markup, so the words written on it can be read as text. The `s` flag
  // lets the pattern run across line breaks.
  const picture = await (await photo.response())!.text();
  assert.match(picture, />入库时间\d{4}-\d\d-\d\d \d\d:\d\d:\d\d<.*>操作人:station1(-01)?<.*>Tovik快收幸福里店</s);
  await app.phone.getByText('1/1').waitFor();
  await app.screenshot('parcels-photo');
});

test('among all parcels, a refused one shows the photo of what was wrong with it', async () => {
  const parcel = await stock.take({ recipientMobile: '15068031975' });
  const { id: parcelId, mailNo } = parcel;
  await stock.setAside(parcel, '3');
  // Attaches a picture to the refused parcel, whose file name then tells its request from those
  // for other photos.
  await stock.call('parcelApi/updateParcelPic.do', {
    parcelId,
    type: 3,
    signPic: `${app.station.address}/pictures/question.jpg`,
  });
  await openTab('全部');
  const isPhoto = (request: Request) => request.url().includes('/question.jpg?watermark/3');
  // Being asked for is enough here, so the test waits for `request` and does not need the picture
  // to load.
  const photo = app.page.waitForEvent('request', isPhoto);
  await parcelRows().filter({ hasText: mailNo }).getByLabel('查看照片').click();
  await photo;
});

test('the search takes every kind of text', async () => {
  const parcel = await stock.take({ recipientMobile: '13777492061', recipientName: '沈一鸣' });
  await button('搜索').click();
  // The app may keep more than one page with such a field, and `visible=true` picks the one in
  // front.
  const field = app.phone.getByPlaceholder('包裹编号、运单号、手机号后四位').locator('visible=true');
  await field.press('Enter');
  await app.phone.getByText('请输入搜索条件~').waitFor();
  // The form of the text decides the title and the type that is sent: 2061 is taken for the end of
  // a phone number and goes as 5, all eleven digits go as 3.
  const kinds: [text: string, title: string, type: string][] = [
    [parcel.num, '包裹编号搜索', '2'],
    [parcel.recipientMobile.slice(-4), '手机号搜索', '5'],
    [parcel.recipientMobile, '手机号搜索', '3'],
    [parcel.mailNo, '运单号搜索', '1'],
  ];
  for (const [text, title, type] of kinds) {
    await pastDoubleTap(200); // a quicker second Enter is taken for a double tap
    await field.fill(text);
    await app.phone.getByText(title).locator('visible=true').waitFor();
    const sent = await whileListing(() => field.press('Enter'));
    assert.deepEqual([sent.combinedNo, sent.combinedNoType], [text, type]);
    // The field must lose the focus after a search.
    await app.phone.locator('input:focus').waitFor({ state: 'detached' });
    await parcelRows().filter({ hasText: parcel.mailNo }).waitFor();
  }
  await app.screenshot('parcels-search');
  await field.fill('1234');
  // Four digits are first taken for a phone number. Choosing 运单号 by hand overrules that, and the
  // same text goes out again as type 1.
  await button('手机号搜索').click();
  const sent = await whileListing(() => app.phone.getByRole('button', { name: '运单号', exact: true }).click());
  assert.deepEqual([sent.combinedNo, sent.combinedNoType], ['1234', '1']);
  await app.phone.getByText('暂无数据').locator('visible=true').waitFor();
});

test('a counter of the home tab turns the list; a link of a web page leads to the other search', async () => {
  await openTab('首页');
  await app.phone.getByText('今日问题件').click();
  // The tab has to be selected as well as present, which shows that the counter turned the list
  // and did not merely open it.
  await app.phone.getByRole('tab', { name: '问题件', selected: true }).locator('visible=true').waitFor();
  await total((await list({ parcelStatus: '3,4,6,7' })).count);

  await app.followLink(`${app.station.address}/index.php?m=Home&c=Static&a=instructions&from=home`);
  // The click happens inside the web page in the frame, and the app has to answer it with a page
  // of its own.
  await app.phone.frameLocator('iframe').getByText('搜索运单号').click();
  await openTab('待出库');
  await parcelRows().first().waitFor();
  await app.screenshot('parcels-link-search');
  assert.deepEqual(app.errors, []);
});
