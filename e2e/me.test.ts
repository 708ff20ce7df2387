/*
 * Walks one running app through the home menu, the data tab, the personal tab and the settings,
 * and holds what the phone shows against the station's own database. The tests share `app` and run
 * in the order written, so where one ends matters to the next: the customer service test needs the
 * personal tab that the money test left open. Figures that depend on the station's data are read
 * with `number` when they are needed. Signing out comes near the end, because the member's sign-in
 * follows it.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { setSetting } from '@/station/topics/settings/settings';
import { TestApp } from './app';
import { openPage } from './openPage';
import { untilStored } from './readStored';
import { locators } from './locators';
import { pastDoubleTap } from './waits';

let app: TestApp;
before(async () => {
  app = await TestApp.start();
  await app.signIn();
});
after(() => app.stop());

const stationId = 1001;
/**
 * The query needs exactly one `?`, which takes the station's id; a missing value counts as 0.
 */
const number = (sql: string) => app.station.platform.db.one<number>(sql, stationId) ?? 0;
const { button, tabWith, text, web } = locators(() => app);

/** The functions on the home screen, as they stand there. */
async function homeMenu(names: string[]) {
  await tabWith('首页').click();
  // Reading the labels below doesn't wait for anything, so the home screen has to be there first
  // or the list could come out empty.
  await button('更多').waitFor();
  const labels = await app.phone
    .getByRole('button')
    .evaluateAll(buttons => buttons.map(each => each.getAttribute('aria-label') ?? ''));
  // The order is that of the screen, not of `names`, so one comparison covers both which functions
  // are there and how they are arranged.
  return labels.filter(label => names.includes(label));
}

/**
 * Both places are measured before the button goes down, as entries may shift once the drag is on.
 * The grip is 5 pixels inside the top left corner, and the ten steps give the app moves to follow
 * instead of one jump.
 */
async function drag(name: string, target: string) {
  const [from, to] = await Promise.all([text(name).boundingBox(), text(target).boundingBox()]);
  const { mouse } = app.page;
  await mouse.move(from!.x + 5, from!.y + 5);
  await mouse.down();
  await app.page.waitForTimeout(600); // well past the hold that starts a drag
  await mouse.move(to!.x + 5, to!.y + 5, { steps: 10 });
  await mouse.up();
}

test('the home menu is chosen and ordered by hand, and is back after a new start', async () => {
  const names = ['批量入库', '盘库', '移库'];
  assert.deepEqual(await homeMenu(names), ['批量入库', '盘库']);
  await button('更多').click();
  await text('编辑').click();
  await drag('盘库', '批量入库');
  await button('添加移库').click();
  await button('移除Tovik学堂').click();
  await button('添加Tovik学堂').waitFor();
  await app.screenshot('menu-editor');
  // What is changed while the answer is awaited must not look saved.
  let answer = () => {};
  const isChanged = new Promise<void>(resolve => (answer = resolve));
  // Holds only the first save, until `answer()` is called; later saves pass untouched.
  await app.page.route('**/updateConfigure.do', route => isChanged.then(() => route.continue()), { times: 1 });
  await text('完成').click();
  await button('添加Tovik学堂').click();
  answer();
  await text('保存成功').waitFor();
  const top = async (name: string) => (await text(name).boundingBox())!.y;
  // A larger y is further down. The entry added while the save was held has to stand below 助手 once
  // the save is through.
  assert.ok((await top('Tovik学堂')) > (await top('助手')));
  await app.goBack();
  assert.deepEqual(await homeMenu(names), ['盘库', '批量入库', '移库']);
  await app.restart();
  // `homeMenu` waits for 更多 alone, so the added entry is awaited here, or the labels could be read
  // before the saved menu is in.
  await app.phone.getByRole('button', { name: '移库', exact: true }).waitFor();
  assert.deepEqual(await homeMenu(names), ['盘库', '批量入库', '移库']);
  assert.equal(await button('Tovik学堂').count(), 0);
});

test('the data tab shows what the station holds, and its links open pages of the app', async () => {
  const stock = number('SELECT count(*) FROM parcel WHERE stationId = ? AND parcelStatus IN (0, 2, 3, 4, 5)');
  // The day is taken in local time; in UTC it would be a different one for some hours around
  // midnight.
  const today = number(
    "SELECT count(*) FROM parcel WHERE stationId = ? AND arriveDay = strftime('%Y%m%d', 'now', 'localtime')",
  );
  await tabWith('数据').click();
  await web().getByText(`${stock}库存量`).waitFor();
  await web().getByText(`${today}今日入库`).waitFor();
  await app.screenshot('data');
  await web().getByText('快递员派件').click();
  // Sorted by number of parcels, so the courier with the most comes first.
  const courier = app.station.platform.db.one<string>(
    'SELECT expName FROM courier JOIN parcel USING (stationId, expId) WHERE stationId = ? GROUP BY expId ORDER BY count(*) DESC',
    stationId,
  );
  await web().getByText(courier!).waitFor();
  await app.screenshot('management');
  await app.goBack();
});

test("the card shows the station's money and hides it on request", async () => {
  await tabWith('我').click();
  // Money is stored in hundredths. The balance drops trailing zeros and the spending keeps two
  // places: 1250 shows as ￥12.5 here but as ¥12.50 below. The two signs are different characters
  // as well.
  const balance = `￥${number('SELECT balance FROM station WHERE id = ?') / 100}`;
  await text(balance).waitFor();
  await text(`¥${(number('SELECT consumeMoney FROM station WHERE id = ?') / 100).toFixed(2)}`).waitFor();
  await app.screenshot('me');
  await button('隐藏金额').click();
  await text('****').waitFor();
  // `count()` doesn't wait, so the stars must have been seen before it.
  assert.equal(await text(balance).count(), 0);
  await button('显示金额').click();
  await text(balance).waitFor();
});

test('customer service can be called, and the app goes on afterwards', async () => {
  await button('客服电话').click();
  await app.page.getByRole('alertdialog').getByRole('button', { name: '返回' }).click();
  await button('在线客服').click();
  await web().getByText('没有找到答案').waitFor();
  await app.goBack();
});

test('an invitation is shared from its web page', async () => {
  await pastDoubleTap(2000); // another web page so soon would count as a double tap
  await text('邀请得奖励').click();
  await web().getByText('立即邀请').click();
  await text('复制链接').click();
  await text('复制成功,快去分享吧~').waitFor();
  await app.goBack();
});

test('retention days and automatic signing hold after a new start', async () => {
  const first = (role: 'switch' | 'option') => app.phone.getByRole(role).first();
  // Run after a reload, so that both values have to come from what was kept and not from the pages
  // that set them.
  const openBoth = async (days: string, isSigned: boolean) => {
    await openPage(app.page, 'HoldupDateSettingPage');
    await app.phone.getByText(days, { exact: true }).first().waitFor();
    await openPage(app.page, 'AutoPickupPage');
    await app.phone.getByRole('switch', { checked: isSigned }).first().waitFor();
  };
  await app.followLink('rnpage:HoldupDateSettingPage');
  await app.phone.getByText('3天', { exact: true }).first().click();
  await app.phone.getByRole('option', { name: '7天' }).click();
  await app.screenshot('retention-days');
  await text('确定').click();
  await text('设置成功~').waitFor();
  await text('7天').waitFor();

  await app.followLink('rnpage:AutoPickupPage');
  await first('switch').click();
  await text('设置成功').waitFor();
  // The first click has switched signing on; this one is made to fail, and the switch must stay
  // on.
  await app.fault('configApi/openAutoSign.do');
  await first('switch').click();
  await app.phone.getByText('系统繁忙，请稍后再试').waitFor();
  assert.equal(await first('switch').getAttribute('aria-checked'), 'true');
  await app.screenshot('automatic-signing');

  await app.page.reload();
  await button('更多').waitFor();
  await openBoth('7天', true);
  // Drops the two pages opened above, since the next test starts from the tabs.
  await app.page.reload();
});

test('the settings show what the station has chosen, and sign out', async () => {
  // The cast lets other setting names through as well. Values go straight into the database,
  // before the settings page is opened and reads them.
  const setting = (name: string, value: string) =>
    setSetting(app.station.platform.db, stationId, name as 'transferEncodeType', value);
  setting('transferEncodeType', '2');
  setting('wechatPickParcel', '1');
  await tabWith('我').click();
  await text('设置').click();
  await text('移库不改变提货码').waitFor();
  await text(`${number('SELECT count(*) FROM shelf WHERE stationId = ?')}个`).waitFor();
  await text('收费').waitFor();
  await app.screenshot('settings');
  await button('退出登录').click();
  await app.phone.getByPlaceholder('请输入账号').waitFor();
  // The login page may be up before the stored login is cleared; reloading sooner could bring the
  // old user back.
  await untilStored<{ userId?: number }>(app.page, 'userInfoLogin', login => !login?.userId);
  await app.page.reload();
  await app.phone.getByPlaceholder('请输入账号').waitFor();
});

test('a team member sees what can be spent, but not what can be withdrawn', async () => {
  await app.signInAsMember('13800010001', '01');
  await button('更多').waitFor();
  await tabWith('我').click();
  await text('station1-01').waitFor();
  await text('****').waitFor();
  // Only an amount with two decimals fits, such as ¥12.50; the amount that can be withdrawn shows
  // as stars.
  await text(/^¥\d+\.\d\d$/).click();
  await text('可提现金额').click();
  // A trial click makes the checks of a real one, including that nothing covers the target, but
  // doesn't press.
  await text('设置').click({ trial: true }); // no other page has come up
  assert.deepEqual(app.errors, []);
});
