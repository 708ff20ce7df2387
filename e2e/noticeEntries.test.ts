/*
 * Changes notice settings and templates from the pages that lead to them, and checks that the page
 * underneath shows the change once it is on top again. One app serves the whole run and the tests
 * keep their order: the voice template test goes back to the template tab, where the next one
 * presses 催提模板. Tests that need another starting point go there with `openPage`.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';

let app: TestApp;
const { button, buttonWith, field, shows, switchOf, tab, text, press } = locators(() => app);

before(async () => {
  app = await TestApp.start();
  await app.signIn();
  await shows('幸福里店');
});
after(() => app.stop());

/**
 * Any text on the card will do to pick it: its wording, its `ID:` or a state such as 审核中.
 */
const template = (words: string) => app.phone.getByTestId('template').filter({ hasText: words, visible: true });

test('the unsent list and inbound show a changed setting as soon as they are on top again', async () => {
  await openPage(app.page, 'BatchLocalNoUploadPage');
  await button('修改').click();
  await press('微信+短信');
  await press('语音通知');
  await press('全部通知');
  await press('入库通知时间');
  await press('定时通知'); // 00:00, which has passed at any hour
  await shows('修改成功～');
  // One step back leaves the time page, the second the settings, which uncovers the unsent list.
  await app.goBack();
  await app.goBack();
  await shows('微信+短信通知');
  await shows('全部语音通知');
  await app.goBack();

  await openPage(app.page, 'BatchInputGoodsPage', { type: 'one' });
  await buttonWith('立即通知').click();
  await press('开启后，入库后立即发送通知');
  await shows('修改成功～');
  await app.goBack();
  // Inbound must be on top first: the button also counts as hidden while another page covers it.
  await shows('提交入库');
  await buttonWith('立即通知').waitFor({ state: 'hidden' });
  await app.goBack();
});

test('reminders are switched on and off from the inbound settings', async () => {
  const reminders = (isOn: boolean) => switchOf('滞留件自动发送通知(可多选)', isOn);
  await openPage(app.page, 'InputGoodsSettingPage');
  await press('通知设置');
  await press('催提通知');
  await reminders(false).click();
  await press('48小时未提');
  await button('保存').click();
  await press('开启');
  // 保存 isn't pressed this time; switching off has to be enough for 关闭 to appear.
  await reminders(true).click();
  await text('关闭').waitFor();
});

test('a voice template is written and changed within its limit', async () => {
  await tab('通知模板').click();
  await app.screenshot('notice-template-tab');
  await press('语音模板');
  await button('添加模板').click();
  // One character more than the 60 allowed.
  await field('请输入模板内容').fill('喂'.repeat(61));
  await button('确认添加').click();
  await shows('语音模板最多60个字');
  await field('请输入模板内容').fill('请来取件');
  await button('确认添加').click();
  await button('保存').click();
  await template('请来取件').getByText('预览').click();
  await shows('语音预览');
  await app.screenshot('template-voice-preview');
  await button('编辑').click();
  await field('请输入模板内容').fill('请尽快取件');
  await button('确认添加').click();
  await button('保存').click();
  await template('请尽快取件').getByText('审核中').waitFor();
  // The old wording must be gone, or the change would have added a second template.
  assert.equal(await template('请来取件').count(), 0);
  await app.goBack();
});

test('a late list of the tab that was left is dropped', async () => {
  const path = 'smsTemplateApi/getSmsTemplateList.do';
  await press('催提模板');
  await template('ID:201').waitFor();
  let release = () => {};
  const held = new Promise<void>(resolve => (release = resolve));
  // Holds the request for the 自定义 list; the one for 系统模板 comes second and passes, so the answers
  // arrive in the opposite order.
  await app.page.route(`**/${path}`, route => held.then(() => route.continue()), { times: 1 });
  await tab('自定义').click();
  const system = app.page.waitForResponse(`**/${path}`);
  await tab('系统模板').click();
  await system;
  // Listening starts before the release, or the answer could slip by unnoticed.
  const late = app.page.waitForResponse(`**/${path}`);
  release();
  await (await late).finished();
  // Opening and closing a preview gives a wrongly accepted list time to be drawn before the count,
  // which doesn't wait.
  await template('ID:201').getByText('预览').click();
  await button('好的').click();
  assert.equal(await template('审核中').count(), 0);
});

test('the statistics lead to the SMS records, the contacts to the shop code', async () => {
  await openPage(app.page, 'NoticeStatisticsPage');
  await button('短信记录').click();
  await shows('资金明细');
  await openPage(app.page, 'CustomerManagePage');
  await button('店铺二维码').click();
  await text('微信粉丝').waitFor({ state: 'hidden' });
  assert.deepEqual(app.errors, []);
});
