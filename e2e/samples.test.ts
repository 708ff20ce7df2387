/*
 * Opens the sample pages of the component kit in a browser page of its own, photographs them in
 * both theme colours and tries input, focus and dialogs on them. The tests share that page and
 * start from the list of samples, so each one before the last has to end with goBack. Uncaught
 * page errors gather in app.errors, which two of the tests check at their end.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';
import { TestApp } from './app';
import { keepScreenshot } from './browser';
import { pastDoubleTap, quietTime } from './waits';

const [width, height] = [390, 844];
let app: TestApp;
let page: Page;

before(async () => {
  globalThis.buildSettings = { hostType: 'test' }; // other builds carry no samples
  app = await TestApp.start();
  page = await app.browser.newPage({ viewport: { width, height }, deviceScaleFactor: 2 });
  page.setDefaultTimeout(30_000);
  // The test opens this page itself, so it also has to pass the page's errors on to the list that
  // is checked.
  page.on('pageerror', error => app.errors.push(String(error)));
  await page.goto(`${app.station.address}/app/?app=Samples`);
});
after(() => app.stop());

/** Pages below the top one stay in the document. */
const open = async (title: string) => {
  await page.getByText(title, { exact: true }).first().click();
  await pastDoubleTap(400);
};
const goBack = async () => {
  await page.getByLabel('返回').locator('visible=true').first().click();
  // This is met only when no back button is left in the document, so goBack serves pages opened
  // straight from the list.
  await page.getByLabel('返回').first().waitFor({ state: 'detached' });
  await pastDoubleTap(); // a second step back waits as long
};
const notGroups = ['组件样例', '换主题色', '网络检查', '相机'];

/** What a group's rows open, and the back key closes. */
const overlays: Record<string, string[]> = {
  弹窗与提示: ['对话框', '提示框', '三个按钮，长标题', '居中白框', '分享'],
  '选择、菜单与筛选': ['筛选', '下拉菜单', '修改通知时间', '出库方式', '选择快递员', '所在地区', '修改包裹编号'],
};

test('every component of the kit renders, in both theme colours', async () => {
  await page.getByText('组件样例').waitFor();
  // The titles are read once, while only the list is open; texts of the pages opened later must
  // not get among them.
  const titles = (await page.getByText(/./).allTextContents()).filter(text => !notGroups.includes(text));
  for (const colour of ['orange', 'blue']) {
    const picture = (name: string) => keepScreenshot(page, `samples-${name}-${colour}`);
    for (const title of titles) {
      await open(title);
      await page.setViewportSize({ width, height: 2600 }); // shows what is further down
      await picture(title);
      await page.setViewportSize({ width, height });
      for (const overlay of overlays[title] ?? []) {
        await open(overlay);
        await picture(overlay);
        await page.keyboard.press('Escape');
        // The next overlay is opened from the page below, so the closed one has to be gone first.
        await page.locator('[role=dialog]').waitFor({ state: 'detached' });
      }
      await goBack();
    }
    // This taps the theme switch after each pass, so the first pass shows the colour the app
    // starts with.
    await open('换主题色');
  }
  assert.deepEqual(app.errors, []);
});

test('an input method composes undisturbed, and only its result is reported', async () => {
  await open('输入');
  const name = page.getByPlaceholder('姓名（拼音输入）');
  const report = () => page.getByText(/^12\.5 /).textContent();
  await name.click();
  const keyboard = await page.context().newCDPSession(page);
  for (const text of ['c', 'ch', 'chen']) {
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
    // While letters are being composed the field shows them, but the reported text still ends
    // after 12.5; the name follows once insertText commits it.
    assert.deepEqual([await name.inputValue(), await report()], [text, '12.5 ']);
  }
  await keyboard.send('Input.insertText', { text: '陈' });
  assert.deepEqual([await name.inputValue(), await report()], ['陈', '12.5 陈']);

  await page.getByLabel('清除').last().click(); // the button must outlive the press that would take the focus away
  assert.deepEqual([await name.inputValue(), await report()], ['', '12.5 ']);
  await goBack();
});

test('typing goes on in the middle of a text, also behind a letter that the field refuses', async () => {
  await open('输入');
  const amount = page.getByPlaceholder('金额');
  await amount.fill('12.5');
  await amount.press('Home');
  // With the caret at the start, x is refused and 3 goes in front, giving 312.5. Had the refusal
  // moved the caret to the end, the result would be 12.53.
  await page.keyboard.type('x3');
  assert.equal(await amount.inputValue(), '312.5');
  await goBack();
});

test('a tap anywhere in the box of a field begins typing', async () => {
  await open('输入');
  for (const placeholder of ['金额', '请输入收件人姓名']) {
    // The height is that of the input itself, not of a box around it, since only a tap on the
    // input puts the caret there.
    const { height } = (await page.getByPlaceholder(placeholder).boundingBox())!;
    assert.ok(height >= 44, `${placeholder} is ${height} high`);
  }
  await goBack();
});

test('while a dialog is open the back key and taps beside it belong to the dialog', async () => {
  await open('弹窗与提示');
  const dialogs = page.locator('[role=dialog]');
  const tapBeside = () => page.mouse.click(20, 60);
  await open('对话框');
  await page.getByPlaceholder('退回原因').fill('外包装破损');
  await tapBeside();
  // Leaves a dialog that closes wrongly on the first tap the time to do so before the text is read
  // again.
  await quietTime();
  assert.equal(await page.getByPlaceholder('退回原因').inputValue(), '外包装破损'); // the tap only closed the keyboard
  await tapBeside();
  await dialogs.waitFor({ state: 'detached' });
  await open('分享');
  await page.keyboard.press('Escape');
  await dialogs.waitFor({ state: 'detached' });
  assert.ok(await page.getByText('系统提示框').isVisible()); // the page below stayed
  assert.deepEqual(app.errors, []);
});
