import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { TestApp } from './app';

let app: TestApp;
let page: Page;

before(async () => {
  globalThis.buildSettings = { hostType: 'test' }; // other builds carry no samples
  app = await TestApp.start();
  page = await app.browser.newPage({ viewport: { width: 390, height: 844 } });
  page.setDefaultTimeout(10000);
  page.on('pageerror', error => app.errors.push(String(error)));
});
after(() => app.stop());

async function openSamples(title: string) {
  await page.goto(`${app.station.address}/app/?app=Samples`);
  await page.getByText(title, { exact: true }).click();
}

const scrollList = (top: number) =>
  page.evaluate(to => {
    let list = document.querySelector('[data-testid=paged] [data-testid=parcel]')!;
    while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!;
    list.scrollTop = to;
  }, top);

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
  const code = (text: string) => page.getByTestId('paged').getByText(text, { exact: true });
  await code('A-1-1-0001').waitFor();
  for (let tries = 0; tries < 50 && !(await code('B-2-5-0050').isVisible()); tries++) {
    await scrollList(100000);
    await page.waitForTimeout(100);
  }
  await code('B-2-5-0050').waitFor();
  await scrollList(0);
  await drag(code('B-2-2-0002'), 0, 150);
  await page.getByRole('progressbar').waitFor();
  await page.getByRole('progressbar').waitFor({ state: 'detached' });
  assert.ok(await code('A-1-1-0001').isVisible());
});

test('a row slides aside for its buttons, and the next row does not take over', async () => {
  const row = page.getByTestId('parcel').filter({ hasText: 'C-3-3-0003' }).nth(1);
  await row.scrollIntoViewIfNeeded();
  await drag(row, -160, 0);
  await page.getByText('删除', { exact: true }).click();
  await page.getByText('删除', { exact: true }).waitFor({ state: 'detached' });
});

test('linked wheels follow a tap, and the choice comes back', async () => {
  await openSamples('选择、菜单与筛选');
  await page.getByText('货架', { exact: true }).click();
  await page.getByRole('option', { name: '1号货架' }).click();
  await page.getByRole('option', { name: '2层' }).click();
  assert.equal(await page.getByRole('option', { name: '4层' }).count(), 0);
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByText('1号货架 2层', { exact: true }).waitFor();
});

test('a web page of the server talks with the app, which decides on every link', async () => {
  const serve = (address: string, title: string, body = '') =>
    page.route(address, route =>
      route.fulfill({
        contentType: 'text/html; charset=utf-8',
        body: `<title>${title}</title><script>ReactNativeWebView.postMessage('早')</script>${body}`,
      }),
    );
  await serve(
    '**/index.php?*privateProtocol*',
    '协议',
    `<a href="/next">下一页</a><a href="rnpage:SettingPage" target="_blank">设置</a><button onclick="location.href='share:abc'">分享</button>`,
  );
  await serve('**/next', '第二页');
  await openSamples('网页');
  const web = page.frameLocator('iframe').first();
  await page.getByText('早', { exact: true }).waitFor(); // sent before the page had loaded
  for (const [link, address] of [
    ['设置', 'rnpage:SettingPage'],
    ['分享', 'share:abc'],
  ] as const) {
    await web.getByText(link).click();
    await page.getByText(address).waitFor();
  }
  await web.getByText('下一页').click();
  await page.getByText('第二页', { exact: true }).waitFor();
  await page.keyboard.press('Escape');
  await page.getByText('协议', { exact: true }).waitFor();
  await page.getByText('读取网页标题').click();
  await page.getByText('协议', { exact: true }).nth(1).waitFor();
});

test('HTML that came as text can reach neither the app nor its storage', async () => {
  const given = page.frames().find(frame => frame.url() === 'about:srcdoc')!;
  const reached = await given.evaluate(() => {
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
  assert.deepEqual(app.errors, []);
});
