/*
 * Drives the app through pages that several features open: the date picker, the photo viewer, the
 * holder for web pages, and what appears in place of a page that throws. One app is started and
 * signed in for the whole file. Before each test it is restarted and the 包裹 tab awaited, so pages
 * left open by the previous test are gone. `app.errors` gathers across tests, so a test that
 * causes an error on purpose must empty it.
 */
import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import dayjs from 'dayjs';
import { TestApp } from './app';
import { openPage } from './openPage';
import { locators } from './locators';

let app: TestApp;
const { text } = locators(() => app);

before(async () => {
  app = await TestApp.start({ scenario: 'empty' });
  await app.signIn();
  await app.phone.getByRole('tab', { name: '包裹' }).waitFor();
});
beforeEach(async () => {
  await app.restart();
  await app.phone.getByRole('tab', { name: '包裹' }).waitFor();
});
after(() => app.stop());

/**
 * Going to the first of the month before subtracting keeps short months from shifting the date: 31
 * March becomes 1 March, 1 February, then 27 February.
 */
const lastMonth = (day: number) => dayjs().startOf('month').subtract(1, 'month').date(day);
const press = (day: dayjs.Dayjs) => app.phone.getByTestId(day.format('YYYY-MM-DD')).click();

test('the parcel tab gets its days from the calendar, across months; other pages must stay within one', async () => {
  const [start, end] = [lastMonth(27), dayjs().startOf('month')];
  await app.phone.getByRole('tab', { name: '包裹' }).click();
  await text(/^\d\d\/\d\d-\d\d\/\d\d$/).click();
  // The later day is pressed first, yet the label must read from early to late, in March
  // 02/27-03/01.
  await press(end);
  await press(start);
  await app.screenshot('date-range');
  await text('确定').click();
  await text(`${start.format('MM/DD')}-${end.format('MM/DD')}`).waitFor();
  await text('选择时间').waitFor({ state: 'hidden' });

  await openPage(app.page, 'SelectDatePage', { startDate: start.format('YYYYMMDD') });
  await text('确定').click();
  await text('抱歉，当前不支持跨月查询~').waitFor();
  assert.ok(await text('选择时间').isVisible());
});

test('a photo counts as saved only when the album has it', async () => {
  const photo = `${app.station.address}/photo.svg`;
  const body = '<svg xmlns="http://www.w3.org/2000/svg" width="3" height="4"><path d="M0 0h3v4H0z" fill="tan"/></svg>';
  // The route registered last answers first, so the 404 below overrides the 200 without removing
  // it.
  const serve = (reply: { status: number }) =>
    app.page.context().route(photo, route => route.fulfill({ contentType: 'image/svg+xml', body, ...reply }));
  await serve({ status: 200 });
  await openPage(app.page, 'PicInfoPage', { urls: { picUrlAll: '', errorPicUrl: `,${photo}` }, index: 1 });
  await text('2/2').waitFor();
  let saved = 0;
  app.page.on('download', () => saved++);
  await text('保存到相册').dblclick();
  await text('图片已存入相册').waitFor();
  // Waiting for the message to go gives a second download, from the other half of the double
  // click, time to be counted.
  await text('图片已存入相册').waitFor({ state: 'detached' });
  assert.equal(saved, 1);

  await serve({ status: 404 });
  await text('保存到相册').click();
  await text('图片保存失败').waitFor();
});

test('a web page that can not be had says so, and a failing script of ours leaves a page its title', async () => {
  await app.page.context().route('**/lost', route => route.abort());
  for (const uri of [`${app.station.address}/lost`, 'http://', 'javascript:alert(1)']) {
    await openPage(app.page, 'WebviewHelper', { uri, title: '通知' });
    await text('加载失败，请返回后重新打开').waitFor();
    await app.goBack();
    // Without this wait the next round could find the message of the page just closed.
    await text('加载失败，请返回后重新打开').waitFor({ state: 'detached' });
  }
  await openPage(app.page, 'WebviewHelper', {
    uri: `${app.station.address}/Management/index.html`,
    webViewProps: { injectedJavaScript: 'document.title += injectedAppInfo.platform; missing()' },
  });
  await text('经营管理android').waitFor();
  assert.deepEqual(app.errors, []);
});

test('a page that throws says so, is reported, and leaves the rest of the app alive', async () => {
  await openPage(app.page, 'PicInfoPage', {} as never); // as a link without params does
  await text('页面出错了').waitFor();
  await app.screenshot('page-failed');
  // `splice(0)` both counts the errors and empties the list, so the expected one isn't left for
  // later checks.
  assert.equal(app.errors.splice(0).length, 1);
  await app.phone.getByRole('button', { name: '返回', exact: true }).click();
  await app.phone.getByRole('tab', { name: '我' }).click();
  await text('快递管理').waitFor();
});
