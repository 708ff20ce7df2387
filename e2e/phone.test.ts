/*
 * Tests the phone around the app: its keys, camera, system dialogs, sounds, updates and the panel
 * beside it. The tests act through the panel and `window.device`, then look at the app, at the
 * device's record of calls, or at the events it emits. One app lives through the whole run with
 * nothing reset between tests, so their order counts: the first accepts the privacy terms, a later
 * one signs in, and those after it rely on that. A test that goes deep into the app therefore ends
 * with `restart` or `goBack`.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { openPage } from './openPage';
import { locators } from './locators';
import { quietTime, until } from './waits';

let app: TestApp;
before(async () => {
  app = await TestApp.start();
  await oweBills(0); // they would put a question before each parcel
  app.station.platform.db.run('UPDATE recipient SET status = 0'); // so would marked recipients
  await app.page.setViewportSize({ width: 1280, height: 800 });
});
after(() => app.stop());

/**
 * The name of the station serves as the sign that someone is signed in and the home tab is up.
 */
const home = () => app.phone.getByText('幸福里店').waitFor();
const { button, shows, switchOf, tab, text } = locators(() => app);
/**
 * Without `exact` a name matches any longer one that contains it. `panelButton` also takes a
 * regular expression, for which `exact` has no effect.
 */
const panel = (name: string) => app.page.getByRole('article', { name, exact: true });
const panelButton = (name: string | RegExp) => app.page.getByRole('button', { name, exact: true });
/** Lists what the phone tells the app from now on. */
const listen = () =>
  app.page.evaluateHandle(() => {
    // The array lives in the page and the caller holds a handle to it; each `jsonValue` copies
    // what has been told up to then. A reload of the page would end the recording.
    const told: string[] = [];
    const { device } = window;
    // Bound to its device, the former `emit` still works when called as a plain function. The new
    // one notes the event and passes it on, so the app hears everything as before, even with
    // several recorders on top of each other.
    const emit = device.emit.bind(device);
    device.emit = (event, payload) => {
      told.push(event);
      emit(event, payload);
    };
    return told;
  });
const openTab = (name: string) => app.page.getByRole('tab', { name, exact: true }).click();
const firstOf = async (list: string) => (await app.console<{ mailNo: string }[]>(`${list}?stationId=1001`))[0]!.mailNo;

/**
 * Gives each courier company `count` unpaid bills; 0 takes the question about them away again.
 */
async function oweBills(count: number) {
  for (const { expId } of await app.console<{ expId: number }[]>('couriers'))
    await app.console('bills', { expId, count });
}

/**
 * Needs a signed-in app, since it waits for a counter of the home tab.
 */
async function restart() {
  await panelButton('重启').click();
  await shows('今日入库');
}

test('Escape and the browser’s back button are the back key, which leaves the app on its last page', async () => {
  await app.acceptPrivacy();
  // The list holds functions, so the second key is pressed only after the app has come back from
  // the first. The button 回到应用 is the proof that the app was left.
  for (const press of [() => app.page.keyboard.press('Escape'), () => app.page.goBack()]) {
    await press();
    await panelButton('回到应用').click();
  }
});

test('in a low window the sign-in page scrolls only as far as the clock', async () => {
  await app.page.setViewportSize({ width: 1280, height: 480 });
  await app.page.reload(); // one that opened in a narrow window has no clock
  const title = app.phone.getByText('登录Tovik快收');
  // Asks for the title at the very top of the window, which would put it under the clock if the
  // page scrolled that far.
  await title.evaluate(element => element.scrollIntoView());
  const clock = (await app.page.locator('.status').boundingBox())!;
  assert.ok((await title.boundingBox())!.y >= clock.y + clock.height);
  // The page is shared, so the height is set back for the tests that follow.
  await app.page.setViewportSize({ width: 1280, height: 800 });
});

test('the panel tells a newcomer how to sign in', async () => {
  // The name and the password are read from the panel itself, in that order. This is the sign-in
  // on which the later tests rest.
  const [userName = '', password = ''] = await panel('先登录').locator('kbd').allTextContents();
  await app.screenshot('panel-first-sight');
  await app.phone.getByPlaceholder('请输入账号').fill(userName);
  await app.phone.getByPlaceholder('请输入密码').fill(password);
  await button('登录').click();
  await home();
  await panel('先登录').waitFor({ state: 'detached' });
});

test('an unknown page in a link is named in sight of the phone', async () => {
  await app.followLink('rnpage:NoSuchPage');
  const line = await panel('记录').getByText('NoSuchPage').boundingBox();
  // 800 is the height of the window, so the whole line must be visible without scrolling the
  // panel.
  assert.ok(line && line.y + line.height < 800);
});

test('the clock keeps its ground while the tab 我 scrolls', async () => {
  await tab('我').click();
  await shows('可提现金额');
  const bar = (await app.page.locator('.status').boundingBox())!;
  // Leaves out 100 pixels at either end: of a bar 390 wide, the strip from 100 to 290 remains. The
  // two pictures are compared byte for byte, so nothing that changes by itself may lie in it.
  const besideClock = { ...bar, x: bar.x + 100, width: bar.width - 200 };
  const ground = () => app.page.screenshot({ clip: besideClock });
  const atTop = await ground();
  await text('关于').scrollIntoViewIfNeeded();
  assert.deepEqual(await ground(), atTop);
  await tab('首页').click();
});

test('a parcel picked in the panel is read by the open camera, unless the app is in the background', async () => {
  const mailNo = await firstOf('arrivals');
  const pick = () => panel('扫码').getByText(mailNo).click();
  const isUnread = () => panel('扫码').getByText('应用现在没有在扫码').waitFor();
  // No page with a camera is open yet, so the code reaches nobody.
  await pick();
  await isUnread();

  await openPage(app.page, 'Example');
  await panel('扫码').getByText('相机已打开').waitFor();
  // The camera page is still open behind the desktop, yet the parcel must not be read until the
  // app is back.
  await panelButton('桌面').click();
  await pick();
  await isUnread();
  await panelButton('回到应用').click();
  await pick();
  await shows(mailNo);
  await app.goBack();
});

test('a parcel that is taken in changes over to the list of the station', async () => {
  // The number is fetched once, but the row is looked up at each use. The same locator can thus
  // vanish from the arrivals and turn up in the list of the station.
  const row = panel('扫码').getByRole('button', { name: await firstOf('arrivals') });
  await button('扫描入库').click();
  await button('取消').click(); // the full-screen mode
  await row.click();
  // The company appears once the form has made out the waybill; only then is there something to
  // submit.
  await app.phone
    .getByText(/快递$|速递$|速运$|邮政/)
    .first()
    .waitFor();
  await button('提交入库').click();
  await row.waitFor({ state: 'detached' });
  await openTab('驿站的包裹');
  await row.waitFor();
  await restart();
});

test('a run of labels fills a batch, and waits while the app asks', async () => {
  // One bill is enough to raise the question in the middle of the run.
  await oweBills(1);
  await app.phone.getByText('批量入库').click();
  await button('我知道了').click();
  const run = panelButton(/^连扫/);
  await panel('扫码').getByText('框选相机已打开').waitFor();
  await panel('扫码').getByLabel('单号或二维码内容').fill('SF');
  // The button says how many labels it will send. If that is 20, the batch has to show 19 when the
  // run is over; labels lost while the question stood open would leave it short.
  const [count] = /\d+/.exec(await run.innerText()) ?? [];
  await run.click();
  await shows(/未结算的账单/);
  await quietTime(1000); // five labels' time
  await button('是').click();
  await app.phone.getByText(`完成（${Number(count) - 1}）`).waitFor({ timeout: 40000 }); // the last stays on the form
  await app.screenshot('panel-scan-run');
  await oweBills(0);
  await restart();
});

test('a page without label photos gets none, also after one that takes them lay over it', async () => {
  // Each call records anew, scans, and looks whether the phone told the app of a photo. `until`
  // may repeat it, because the code is refused and leaves no parcel behind.
  const isPhotographed = async () => {
    const told = await listen();
    await app.page.evaluate(() => window.device.scan({ code: '1234567' })); // no waybill, which would stay on the form
    return (await told.jsonValue()).includes('takePhoto');
  };
  await openPage(app.page, 'BatchInputGoodsPage', { type: 'more' });
  // An empty field counts as not yet, so this waits until the page has filled in a number.
  await until('a parcel number', () => app.phone.getByLabel('包裹编号').inputValue());
  // The second page lies over the first, which stays alive below and must not take over the photo
  // switch.
  await openPage(app.page, 'BatchInputGoodsPage', { type: 'one' });
  await switchOf('入库拍照', false).click();
  await until('a photo', isPhotographed);
  await app.goBack();
  await until('no photo', async () => !(await isPhotographed()));
  await restart();
});

test('the scanner page lights, starts and stops its camera, and takes a typed number like a scanned one', async () => {
  // Runs inside the page, so it can use nothing from this file. `trim` drops the blank that a
  // command without arguments leaves at the end.
  const commands = () =>
    window.device.calls
      .filter(({ module }) => module === 'ZBarView')
      .map(({ operation, args }) => `${operation} ${args.join()}`.trim());
  const enter = async (number: string) => {
    await button('手动输入').click();
    await app.phone.getByPlaceholder('请输入运单号').fill(number);
    await button('确认').click();
  };
  await button('扫一扫').click();
  // The scanner has to have had its first command before the page is used, as the list of commands
  // is compared in full at the end.
  await app.page.waitForFunction(() => window.device.calls.some(({ module }) => module === 'ZBarView'));
  await app.phone.getByText('扫描单号').click();
  await enter('1234567');
  await shows('单号格式不正确');
  // Typed in small letters, the number has to arrive in capitals on the next page.
  await enter('yt00000001');
  await button('手动输入').waitFor({ state: 'detached' });
  assert.ok(await app.opened('HomePickupGoodsPage'));
  await app.phone.locator('input[value="YT00000001"]').waitFor();
  // The device notes calls in order and the comparison is exact, so a command sent twice or out of
  // turn fails as well.
  assert.deepEqual(await app.page.evaluate(commands), ['command 6', 'command 4 open', 'command 5']);
  await restart();
});

test('the back key closes what the system shows over the app, and nothing below it', async () => {
  await openPage(app.page, 'ChangeTestHostPage');
  // `void` keeps `evaluate` from waiting for the answer, which comes only when the dialog is
  // closed further down.
  await app.page.evaluate(() => void window.device.ask({ title: '10086', text: '', buttons: ['返回'] }));
  await app.goBack();
  await app.page.getByRole('alertdialog').waitFor({ state: 'detached' });
  await app.screenshot('test-hosts');
  // One press may close only one thing: the dialog is gone and the page under it still stands.
  assert.ok(await app.phone.getByText('修改测试请求地址').isVisible());
  await app.goBack();
});

test('a new launch picture waits for the next start', async () => {
  const picture = app.page.locator('img.launch');
  // Starting from no picture makes the next line a real change.
  await app.page.evaluate(() => window.device.set({ launchPicture: undefined }));
  await app.page.evaluate(() => window.device.set({ launchPicture: '/launch.png' }));
  // Lets a frame pass, so that a picture shown at once would be in the page before it is counted.
  await app.page.evaluate(() => new Promise(requestAnimationFrame));
  assert.equal(await picture.count(), 0);
  // The wait starts together with the restart, as the picture may be gone again by the time the
  // home tab is up.
  await Promise.all([picture.waitFor({ state: 'attached' }), restart()]);
});

test('a script update is installed at the start, but only with the right signature', async () => {
  const offer = async (name: string) => {
    await openTab('手机设置');
    await panel('手机').getByLabel('新脚本').selectOption({ label: name });
    await openTab('设备');
    // Empties the record in place. Otherwise the wait below would be content with an
    // `installUpdate` from the offer before.
    await app.page.evaluate(() => void window.device.calls.splice(0));
    await restart();
    await app.page.waitForFunction(() => window.device.calls.some(({ operation }) => operation === 'installUpdate'));
  };
  const isInstalled = async () => (await app.storedTexts()).includes('"need"');
  // The wrong signature has to come first: after a proper installation the stored text would be
  // there in either case.
  await offer('有，签名不符');
  await panel('记录').getByText('签名不符').waitFor();
  assert.equal(await isInstalled(), false);
  await offer('有，签名正确');
  await panel('记录').getByText('脚本 v1 已安装').waitFor();
  assert.equal(await isInstalled(), true);
});

test('a push notice brings the app back with its page', async () => {
  await panelButton('桌面').click();
  await openTab('手机设置');
  await panelButton('推送').click();
  await app.phone.frameLocator('iframe').getByText('练习驿站控制台').waitFor();
  // The button is offered only while the app is in the background, so its absence shows that the
  // notice brought it back.
  assert.equal(await panelButton('回到应用').count(), 0);
  await openTab('设备');
});

test('the end of a sound is told, also of one that the browser refuses to play', async () => {
  const told = await listen();
  const missing = await app.page.evaluate(async () => {
    const { device } = window as unknown as {
      device: { getModule(name: string): { playSoundFile(name: string, ending: string): Promise<void> } };
    };
    const player = device.getModule('RNAndroidSoundPlayerUtils');
    await player.playSoundFile('vos17', 'wav');
    // The error is turned into its message here, because a rejected promise would make `evaluate`
    // itself fail.
    return player.playSoundFile('nothing', 'wav').catch((error: Error) => error.message);
  });
  await until('the end of the sound', async () => (await told.jsonValue()).length);
  // A sound that plays reports its end once; the one without a file reports nothing and gives only
  // the error.
  assert.deepEqual([...(await told.jsonValue()), missing], ['FinishedPlaying', '应用里没有声音文件 nothing.wav']);
  assert.equal((await app.page.evaluate(() => window.device.spoken)).at(-1), '运单号重复');
});

test('an app that ends itself leaves an empty phone that starts it again, still signed in', async () => {
  await app.page.evaluate(() => (window as unknown as { device: { exit(): void } }).device.exit());
  await app.page.getByText('应用已退出').waitFor();
  await app.page.getByRole('button', { name: '重新打开' }).click();
  // Waits for the home tab without signing in, so the session must have outlived the exit.
  await home();
  assert.deepEqual(app.errors, []);
});
