// The README's tour, with mouse and keyboard on the phone and the panel alone.
import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { startAtNoon } from './day/clock';
import { locators } from './locators';
import { pastDoubleTap, until } from './waits';

/**
 * The m flag ties ^ and $ to single lines and s lets the dot cross them, so the lazy group takes
 * the text from the tour's heading to the next "## " heading. The tour therefore needs another
 * such heading after it. The path is relative, so the tests must run from the project's root.
 */
const tour = /^## A five-minute tour$(.*?)^## /ms.exec(readFileSync('README.md', 'utf8'))?.[1] ?? '';

/** A label stands there in bold, a Chinese one with its meaning behind it. */
function label(words: string) {
  // A label with Chinese characters must be followed by an opening bracket: 同意 has to stand as
  // "**同意** (", while HM-A300-2C41 needs only the bold.
  const written = /\p{Script=Han}/u.test(words) ? `**${words}** (` : `**${words}**`;
  assert.ok(tour.includes(written), `The README's tour lacks the label ${words}`);
  return words;
}

function typed(words: string) {
  assert.ok(tour.includes(`\`${words}\``), `The README's tour doesn't say to type ${words}`);
  return words;
}

let app: TestApp;
before(async () => {
  startAtNoon(); // the counters start anew at midnight
  app = await TestApp.start();
  await app.page.setViewportSize({ width: 1366, height: 860 });
});
after(() => app.stop());

/**
 * The locators get a function, not the app itself, because `app` has no value until before() has
 * run.
 */
const { button, buttonWith, field, text, textWith } = locators(() => app);
const panel = () => app.page.getByRole('main');
const card = (title: string) => panel().getByRole('article', { name: label(title) });
const sees = (words: string) => textWith(label(words)).waitFor();
const press = (words: string) => text(label(words)).click();
const pressInPanel = (words: string) =>
  panel()
    .getByRole('button', { name: label(words), exact: true })
    .click();
const type = (place: string, words: string) => field(label(place)).fill(typed(words));
const typeInPanel = (place: string, words: string) => panel().getByLabel(label(place)).fill(typed(words));
/**
 * parseInt reads the digits at the start of the button's text and stops at the name behind them.
 * Without a leading number it gives NaN, which is not above 0, so the wait for the counters goes
 * on.
 */
const counter = async (name: string) => parseInt(await buttonWith(label(name)).innerText(), 10);
/**
 * `words` is a function so that each poll asks the database again, and finds a record that was
 * written after the wait began.
 */
const printed = (words: () => string) =>
  until('the print', () => card('蓝牙打印机').getByRole('img', { name: words() }).count());

async function goBack() {
  await pastDoubleTap();
  await app.page.getByRole('navigation').getByText(label('返回')).click();
}

test('a newcomer signs in, takes parcels in, prints, hands out and sends as the README tells', async () => {
  const { db } = app.station.platform;
  await press('同意');
  await type('请输入账号', 'station1');
  await type('请输入密码', 'abc123456');
  await press('登录');
  await until('the counters', async () => (await counter('库存量')) > 0);
  // Read only once the counters have loaded, since the check after the handout compares against
  // these two numbers.
  const [cameIn, wentOut] = [await counter('今日入库'), await counter('今日出库')];

  await press('入库');
  await sees('开启全屏扫描模式？');
  await press('取消');
  await typeInPanel('单号或二维码内容', '78000012345678');
  await typeInPanel('面单上的手机号', '13912345678');
  await pressInPanel('扫描');
  await sees('新用户');
  await press('提交入库');

  await sees('是否去连接打印机？');
  await press('确定');
  await buttonWith(label('HM-A300-2C41')).click();
  await button('提交入库').hover();
  await pressInPanel('扫一件新包裹');
  await sees('新用户');
  await press('提交入库');
  await printed(() => db.one<string>('SELECT takeCode FROM parcel ORDER BY id DESC LIMIT 1')!);
  await goBack();

  await press('出库');
  // 5678 ends both the parcel number 78000012345678 and the phone number 13912345678 that were
  // typed above.
  await type('包裹编号/手机尾号/运单号', '5678');
  await app.page.keyboard.press('Enter');
  await text('78000012345678').waitFor();
  await press('确认出库');
  await card('声音').getByText(label('出库成功')).waitFor();
  await goBack();
  // The typed parcel and the one scanned after the printer was connected make two; the handout
  // makes one.
  await until(
    'two more in and one more out',
    async () => (await counter('今日入库')) === cameIn + 2 && (await counter('今日出库')) === wentOut + 1,
  );

  await press('寄件');
  await app.phone.getByTestId('order').first().getByText(label('收款并打印')).click();
  await press('更多收款方式');
  await press('现金收款');
  await press('收款并打印');
  await printed(() => db.one<string>('SELECT receivePhone FROM sendOrder WHERE stationId = 1001 ORDER BY time DESC')!);
  assert.deepEqual(app.errors, []);
});
