/*
 * Chooses ways, times and templates of notices on the phone, then takes in parcels through `stock`
 * and reads what their recipients got, so a setting is judged by its effect as well as by its
 * display. `stored` looks up the setting in the database and `received` the messages for one
 * number. App and station are shared and the tests run in order, some of them starting on the page
 * where the last one stopped. Each parcel has a mobile number of its own, which keeps earlier
 * messages out of the comparison.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { Stock } from './Stock';
import { pastDoubleTap, until } from './waits';

let app: TestApp;
let stock: Stock;
const { button, buttonWith, field, option, shows, switchOf, tab, tabWith, text, textWith, press, web } = locators(
  () => app,
);

before(async () => {
  app = await TestApp.start();
  stock = await Stock.signedIn(app);
  await app.signIn();
  await shows('幸福里店');
});
after(() => app.stop());

const stored = (name: string) =>
  app.station.platform.db.one<string>('SELECT value FROM setting WHERE stationId = 1001 AND name = ?', name);
/**
 * Only the texts for this number, in the order the console lists them. With none, `[0]` is
 * undefined and the match on it fails.
 */
const received = async (list: 'sms' | 'notices', mobile: string) =>
  (await app.console<{ mobile: string; content: string }[]>(list))
    .filter(sent => sent.mobile === mobile)
    .map(({ content }) => content);
const template = (words: string) => app.phone.getByTestId('template').filter({ hasText: words, visible: true });

test('a message raises the unread count, and reading it clears the count', async () => {
  await app.console('message', { userName: 'station1', title: '周末停电', content: '周六上午检修', rotates: 1 });
  await app.restart();
  await button('消息').getByText('5').waitFor();
  await button('消息').click();
  await web().getByText('周六上午检修').waitFor();
  await app.screenshot('notice-messages');
  await app.goBack();
  await button('消息').waitFor();
  // The count may go a moment after the page is back, so this asks repeatedly; without a count the
  // button has no text at all.
  await until('no count', async () => (await button('消息').innerText()) === '');
});

test('way, calls, pick-up notice and reminders act on the next parcel, and outlive a restart', async () => {
  await tabWith('我').click();
  await press('设置');
  await press('通知设置');
  await press('短信通知');
  await switchOf('合并短信通知', false).click();
  await press('语音通知');
  await app.screenshot('notice-voice-range');
  await press('新用户通知');
  await press('出库微信通知');
  await shows('出库不给用户提货成功通知');
  await press('否');
  await press('催提通知');
  await switchOf('滞留件自动发送通知(可多选)', false).click();
  await button('保存').click();
  // Saving without a chosen time is refused with this dialog, and the page stays open for the rows
  // below.
  await app.phone.getByRole('alertdialog').filter({ hasText: '请选择通知时间' }).getByRole('button').click();
  for (const row of ['72小时未提', '24小时未提', '短信通知']) await press(row);
  await app.screenshot('notice-reminders');
  await button('保存').click();
  await text('开启').waitFor();
  // The reminder rows for 72 and 24 hours are kept together in one value, `3,1`.
  assert.deepEqual(['noticeWay', 'smsMerge', 'outParcelNotice', 'retentionEncodeType'].map(stored), [
    '2',
    '1',
    '2',
    '3,1',
  ]);

  await app.console('passHours', { hours: 72 }); // or the older parcels' reminders would fill the list
  await stock.take({ recipientMobile: '13700000001' });
  assert.match((await received('notices', '13700000001'))[0]!, /送货上门请按2/);
  // Brings the new parcel to its first reminder, at 24 hours, and not yet to the one at 72.
  await app.console('passHours', { hours: 24 });
  assert.match((await received('sms', '13700000001'))[0]!, /已到站24小时/);

  await app.restart();
  await shows('幸福里店');
  await openPage(app.page, 'NoticeSettingPage');
  await switchOf('合并短信通知', true).waitFor();
  await text('新用户通知').waitFor();
  await app.screenshot('notice-settings');
});

test('a set time is picked on wheels, and a refused change leaves it', async () => {
  // Still on the settings page that the test before opened.
  await press('入库通知时间');
  await press('定时通知');
  await button('今日00:00').click();
  // The wheels turn 00:00 into 02:10, which the button shows with the day and the setting keeps
  // without it.
  await option('2点').click();
  await option('10分').click();
  await app.screenshot('notice-time');
  await button('确定').click();
  await button('今日02:10').waitFor();
  // The switch to 立即通知 fails at the station, so both type and time have to stay as they were, on
  // the phone and in the database.
  await app.fault('userApi/updateNoticeConfig.do');
  await press('立即通知');
  await app.goBack();
  await shows('合并短信通知');
  await text('今日02:10').waitFor();
  assert.deepEqual(['noticeType', 'noticeTime'].map(stored), ['2', '02:10']);
  // Done past the phone, whose change was just refused. The next tests read a parcel's SMS right
  // after taking it in, which a notice set for 02:10 would hold up.
  await stock.call('userApi/updateNoticeConfig.do', { noticeType: '1' });
});

test('the guided template is switched, and system templates are only previewed', async () => {
  await tab('通知模板').click();
  await press('短信模板');
  await button('启用模板').click();
  await button('已启用').waitFor();
  await app.screenshot('templates-system');
  await stock.take({ recipientMobile: '13700000002' });
  assert.match((await received('sms', '13700000002'))[0]!, /关注微信公众号/);
  // The button was pressed a moment ago under its other name, and a second press too soon would
  // count as a double tap.
  await pastDoubleTap();
  await button('已启用').click();
  await template('ID:103').getByText('预览').click();
  // The preview puts a sample in place of the pick-up code but leaves `{pickLink}` as it stands.
  await shows(/凭提货码666666.*\{pickLink\}/);
  await button('编辑').click();
  await text('系统模板无法修改').waitFor();
  await button('好的').click();
  await textWith('未关注公众号的用户包裹').click();
  await text('302').waitFor();
  await app.screenshot('templates-guided');
  await app.goBack();
  await buttonWith('省钱小窍门').click();
  await web().getByText('微信').first().waitFor();
  await app.goBack();
});

test('an own template is written once despite a lost reply, approved, used and deleted', async () => {
  await tab('自定义').click();
  await button('添加模板').click();
  await button('确认添加').click();
  await text('模板内容不能为空').waitFor();
  await field('请输入模板内容').pressSequentially('请凭');
  // Pressing 提货码 adds a placeholder to the typed text: the template becomes 请凭{提货码}, and its
  // preview 请凭666666.
  await press('提货码');
  // The first save gets no answer and the user saves again, which must not leave two templates.
  await app.fault('userApi/updateSmsTemplate.do', 'drop-reply');
  await button('确认添加').click();
  await shows('】请凭666666');
  await app.screenshot('template-preview');
  await button('保存').click();
  await shows('网络');
  await button('确认添加').click();
  await button('保存').click();
  const own = template('请凭{提货码}');
  // Playwright refuses a locator that matches several elements, so a second copy of the template
  // would fail here.
  await own.getByText('审核中').waitFor();
  await app.screenshot('templates-own');

  // The id is read off the card: `ID:305` would give 305.
  await app.console('review', { kind: 'template', id: /ID:(\d+)/.exec(await own.innerText())![1] });
  // Leaving the tab and coming back fetches the list anew, now with the approval.
  await tab('系统模板').click();
  await tab('自定义').click();
  await own.getByText('设为默认').click();
  await own.getByText('默认模板').waitFor();
  const { extractCode } = await stock.take({ recipientMobile: '13700000003' });
  // Compares the whole list, so a second SMS for the same parcel would fail too.
  assert.deepEqual(await received('sms', '13700000003'), [`请凭${extractCode}`]);

  await pastDoubleTap(2000);
  await own.getByText('请凭').click();
  await button('确认添加').click(); // unchanged, it has its old text
  await shows('】请凭666666');
  await button('编辑').click();
  await app.screenshot('template-editor');
  await button('删除').click();
  // Another template has to be in sight first; on a covered page `own` would match nothing even if
  // it still existed.
  await template('到啦').waitFor();
  await own.waitFor({ state: 'detached' });
  await app.goBack();
});

test('the voice way follows the chosen voice template; the statistics count what was sent', async () => {
  await press('语音模板');
  await template('提醒您').getByText('设为默认').click();
  await text('设置成功~').waitFor();
  await app.screenshot('templates-voice');
  await openPage(app.page, 'VoiceNoticePage');
  // Two levels up from the words is the row that also holds the mark of the choice.
  await text('仅通知').locator('../..').getByLabel('已选').waitFor();
  await press('询问自提/派件');
  await template('ID:1001').getByText('默认模板').waitFor();

  await openPage(app.page, 'NoticeStatisticsPage');
  // `sentAt` counts seconds, so it is turned into a local day before it is compared with today.
  const sentToday = app.station.platform.db.one<number>(
    "SELECT count(*) FROM message WHERE stationId = 1001 AND type = 2 AND noticeStatus = 1 AND date(sentAt, 'unixepoch', 'localtime') = date('now', 'localtime')",
  );
  // Other figures on the page may happen to be the same number, hence the first.
  await web().getByText(String(sentToday), { exact: true }).first().waitFor();
  await app.screenshot('notice-statistics');
  assert.deepEqual(app.errors, []);
});
