/*
 * Tries out the basic building blocks of the screens, such as lists, tabs, wheels and embedded web
 * pages, on a page of samples. Each test loads that page anew, so what one does on the screen does
 * not carry over to the next. The embedded pages get their content from routes set up here, and
 * errors raised in the browser gather in `app.errors` until the last test looks at them.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { TestApp } from './app';
import { quietTime, until } from './waits';

let app: TestApp;
let page: Page;

before(async () => {
  globalThis.buildSettings = { hostType: 'test' }; // other builds carry no samples
  app = await TestApp.start();
  // A page of its own with touch switched on, which `tap()` requires. Its width of 390 is the edge
  // the tab strip is measured against.
  page = await app.browser.newPage({ viewport: { width: 390, height: 844 }, hasTouch: true });
  page.setDefaultTimeout(30_000);
  page.on('pageerror', error => app.errors.push(String(error)));
});
after(() => app.stop());

async function openSamples(title: string) {
  await page.goto(`${app.station.address}/app/?app=Samples`);
  await page.getByText(title, { exact: true }).click();
}

/**
 * The scrolling element has no name of its own, so the first div inside whose computed style
 * scrolls vertically is taken. A position beyond the end is cut to the end by the browser, which
 * is what `scrollUntil` uses.
 */
const scrollList = (list: Locator, top: number) =>
  list.evaluate((area, to) => {
    const scroller = [...area.querySelectorAll('div')].find(part => getComputedStyle(part).overflowY === 'auto');
    scroller!.scrollTop = to;
  }, top);

/** Scrolls on as long as the list brings further pages. */
async function scrollUntil(list: Locator, text: string) {
  // Each round jumps to the present end, which makes the list fetch its next page; the end then
  // moves on and the next round follows it.
  await until(text, async () => {
    if (await list.getByText(text).isVisible()) return true;
    await scrollList(list, 100000);
  });
  assert.ok(await list.getByText(text).isVisible(), `${text} never came`);
}

/**
 * The script stands ahead of the body, so its message goes out while the page is still being read.
 * Routes stay on the shared page, and for the same address the one registered last answers, so a
 * later test can replace the content.
 */
const serve = (address: string, title: string, body = '') =>
  page.route(address, route =>
    route.fulfill({
      contentType: 'text/html; charset=utf-8',
      body: `<title>${title}</title><script>ReactNativeWebView.postMessage('早')</script>${body}`,
    }),
  );

/**
 * Starts in the middle of the element and moves in 12 steps, so that the gesture sees a course and
 * not a jump. A negative x slides to the left, a positive y pulls down.
 */
async function drag(from: Locator, x: number, y: number) {
  const box = (await from.boundingBox())!;
  const [left, top] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.mouse.move(left, top);
  await page.mouse.down();
  await page.mouse.move(left + x, top + y, { steps: 12 });
  await page.mouse.up();
}

test('a list loads page by page, and begins again when it is pulled down', async () => {
  await openSamples('列表');
  const list = page.getByTestId('paged');
  const code = (text: string) => list.getByText(text, { exact: true });
  await code('A-1-1-0001').waitFor();
  await scrollUntil(list, 'B-2-5-0050');
  // Pulling down starts a reload only from the top of the list.
  await scrollList(list, 0);
  await drag(code('B-2-2-0002'), 0, 150);
  // The indicator must be seen to appear before its end is awaited; waiting only for its absence
  // would succeed before the reload had begun.
  await page.getByRole('progressbar').waitFor();
  await page.getByRole('progressbar').waitFor({ state: 'detached' });
  assert.ok(await code('A-1-1-0001').isVisible());
});

test('a row slides aside for its buttons, and the next row does not take over', async () => {
  await openSamples('列表');
  const row = page.getByTestId('swiped').getByTestId('parcel').filter({ hasText: 'C-3-3-0003' });
  await row.scrollIntoViewIfNeeded();
  await drag(row, -160, 0);
  // Leaves time for a late tap to open the parcel, so that the count of zero means something.
  await quietTime();
  assert.equal(await page.getByText('打开包裹').count(), 0); // a slide is no tap
  await page.getByText('删除', { exact: true }).click();
  // When the row has gone, the next one moves into its place and must not show up slid aside. The
  // tap that follows proves that rows still open normally.
  await page.getByText('删除', { exact: true }).waitFor({ state: 'detached' });
  await page.getByTestId('swiped').getByText('A-4-4-0004').click();
  await page.getByText('打开包裹').waitFor();
});

test('a first page that barely overflows its list is followed by the others', async () => {
  await openSamples('列表');
  // Rows beyond the first page come only if the small overflow is enough to ask for them.
  await scrollUntil(page.getByTestId('swiped'), 'C-3-5-0015');
});

test('taps lead a strip of tabs to its very end, and it stays there', async () => {
  await openSamples('选择、菜单与筛选');
  // Each tap brings the next tabs into reach, and the last tab is deliberately not tapped: it has
  // to come into view through the movement of the strip alone.
  for (const name of ['通知失败', '已通知', '已读', '自主联系']) {
    await page.getByRole('tab', { name }).tap();
    await page.waitForTimeout(700); // the strip has come to rest
  }
  const last = (await page.getByRole('tab', { name: '黑名单' }).boundingBox())!;
  // The right edge of the last tab must meet the right edge of the screen, 390, after rounding off
  // fractions of a pixel.
  assert.equal(Math.round(last.x + last.width), 390);
});

test('linked wheels follow a tap, and the choice comes back', async () => {
  await openSamples('选择、菜单与筛选');
  await page.getByText('货架', { exact: true }).click();
  await page.getByRole('option', { name: '1号货架' }).click();
  await page.getByRole('option', { name: '2层' }).click();
  // The second wheel depends on the first: with this shelf chosen, a fourth level must not be on
  // offer.
  assert.equal(await page.getByRole('option', { name: '4层' }).count(), 0);
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByText('1号货架 2层', { exact: true }).waitFor();
});

test('a web page of the server talks with the app, which decides on every link', async () => {
  await serve(
    '**/index.php?*privateProtocol*',
    '协议',
    `<a href="/next">下一页</a><a href="rnpage:SettingPage" target="_blank">设置</a><button onclick="location.href='share:abc'">分享</button>`,
  );
  await serve('**/next', '第二页');
  await openSamples('网页');
  const web = page.frameLocator('iframe').first();
  await page.getByText('早', { exact: true }).waitFor(); // sent before the page had loaded
  // One link asks for a new window, the other changes the address by script. Both addresses must
  // reach the app, which shows them, and the web page must stay where it is for the next click.
  for (const [link, address] of [
    ['设置', 'rnpage:SettingPage'],
    ['分享', 'share:abc'],
  ] as const) {
    await web.getByText(link).click();
    await page.getByText(address).waitFor();
  }
  await web.getByText('下一页').click();
  await page.getByText('第二页', { exact: true }).waitFor();
  // Goes back within the web page, not out of the screen: the first page's title returns.
  await page.keyboard.press('Escape');
  await page.getByText('协议', { exact: true }).waitFor();
  await page.getByText('读取网页标题').click();
  // The title already stands on the screen once, so the second match is the answer to the button.
  await page.getByText('协议', { exact: true }).nth(1).waitFor();
});

test('steps within a web page are walked back before the screen closes, and leave the browser its own history', async () => {
  await serve(
    '**/index.php?*privateProtocol*',
    '协议',
    `<a href="#/help">帮助</a><button onclick="history.pushState(null, '', '#/more'); show()">更多</button><p></p>
     <script>
       const show = () => (document.querySelector('p').textContent = '在' + location.hash);
       addEventListener('hashchange', show);
       if (!location.hash) history.replaceState(null, '', '#/home');
       show();
     </script>`,
  );
  await openSamples('网页');
  const web = page.frameLocator('iframe').first();
  const entries = () => page.evaluate(() => history.length);
  // Taken after the sample has opened, so that only steps inside the web page could raise it.
  const entriesBefore = await entries();
  await web.getByText('在#/home').waitFor();
  await web.getByText('帮助').click();
  await web.getByText('在#/help').waitFor();
  await web.getByText('更多').click();
  await web.getByText('在#/more').waitFor();
  // Steps in an embedded frame normally count in the history of the whole tab. An equal length
  // shows that neither the link nor `pushState` added an entry there.
  assert.equal(await entries(), entriesBefore);
  // Two steps were made, from home to help and on to more, so two presses undo them in reverse
  // order. Only the third, with nothing left to go back to, closes the screen.
  for (const place of ['在#/help', '在#/home']) {
    await page.keyboard.press('Escape');
    await web.getByText(place).waitFor();
  }
  await page.keyboard.press('Escape');
  await page.getByText('读取网页标题').waitFor({ state: 'detached' });
});

test('HTML that came as text can reach neither the app nor its storage', async () => {
  await openSamples('网页');
  const given = page.frameLocator('iframe[srcdoc]').getByText('支付订单');
  // Runs inside the embedded document itself, with the rights that its own scripts would have.
  const reached = await given.evaluate(() => {
    // In a frame cut off from the app's origin, the browser throws at each of these three
    // accesses. The filter keeps those that did not throw, so 0 means that all were refused.
    const tries = [() => parent.document.title, () => localStorage.length, () => document.cookie];
    return tries.filter(attempt => {
      try {
        attempt();
        return true;
      } catch {
        return false;
      }
    }).length;
  });
  assert.equal(reached, 0);
  // Placed at the end so that it also covers errors gathered during the tests before.
  assert.deepEqual(app.errors, []);
});
