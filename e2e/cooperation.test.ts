/*
 * Drives a station owner's dealings with express brands and couriers: adding and docking brands,
 * accepting a courier, pricing, billing and cancelling. The tests share one app and run in order,
 * the first four on a station that begins empty, until the fifth resets it to the demo data.
 * Console calls play the courier, the agent and the close of a day, and a restart then has the app
 * start afresh on what they changed. Outcomes are checked on screen and, where it matters, in the
 * station's own state.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { CooperationBill, CourierCooperation } from '@/business/domain/types/cooperation';
import { StationClient } from '@/station/testing';
import { brandState } from '@/station/topics/brands/docking';
import { TestApp } from './app';
import { cooperationSteps } from './cooperationSteps';
import { locators } from './locators';
import { openPage } from './openPage';
import { savedQrCode } from './qrPictures';
import { pastDoubleTap, until } from './waits';

let app: TestApp;
before(async () => {
  app = await TestApp.start({ scenario: 'empty' });
  await app.signIn();
  await shows('今日入库');
});
after(() => app.stop());

const { button, checkbox, field, shows, switchOf, tab, tabWith, text, textWith, web } = locators(() => app);
const { openFromMe, setPrice } = cooperationSteps(() => app);
const stateOf = (companyId: number) => brandState(app.station.platform.db, 1001, companyId);
const row = (name: string) => app.phone.getByTestId('cooperation').filter({ hasText: name, visible: true });
/**
 * Finds a courier by name. If nobody bears it the result is undefined despite the exclamation
 * mark, and the caller fails on reading from it.
 */
const cooperation = async (name: string) =>
  (await app.console<(CourierCooperation & { bills: CooperationBill[] })[]>('cooperations')).find(
    ({ expName }) => expName === name,
  )!;
const restart = async () => {
  await app.restart();
  await shows('今日入库');
};

test('a new station adds its brands from the inbound page, and takes its first parcel in', async () => {
  await openPage(app.page, 'BatchInputGoodsPage', { type: 'one' });
  // An empty value counts as not yet, so the scan waits until the form has been given its parcel
  // number.
  await until('a parcel number', () => app.phone.getByLabel('包裹编号').last().inputValue());
  const scan = () => app.page.evaluate("window.device.scan({ code: '78300000000001', phone: '19912340001' })");
  await scan();
  await button('去添加').click();
  await button('确定增加').click();
  await shows('请选择要添加的合作快递品牌～');
  for (const name of ['中通快递', '圆通速递', '顺丰速运', '众邮快递']) await checkbox(name).click();
  // Two of the four brands can be docked, so a question comes between the button and the request,
  // and the lost reply is felt after 立即开通. The four ticks must outlast it, as 4/22 shows, for the
  // second try to send them again.
  await app.fault('userExpressCooperationApi/add.do', 'drop-reply');
  await button('确定增加').click();
  await shows('品牌中，中通快递、圆通速递可开通');
  await button('立即开通').click();
  await shows('无法连接');
  await shows('（4/22）');
  await app.screenshot('brands-add');
  await button('确定增加').click();
  await button('暂不开通').click();
  await shows('新增成功～');
  await button('确定增加').waitFor({ state: 'hidden' });
  // The same scan that led to 去添加 above now finds its brand.
  await scan();
  await shows('中通快递');
  await button('提交入库').click();
  await until('the parcel', async () => (await app.console('parcels')).length === 1);
});

test('docking is switched on by agreement or account, and off again; a removed brand is gone', async () => {
  await restart();
  await openFromMe('快递管理');
  await text('合作快递品牌').click();
  await switchOf('中通快递', false).click();
  await web().getByText('中通快递对接协议').waitFor();
  await app.screenshot('brands-agreement');
  await web().getByRole('button', { name: '同意并开通' }).click();
  await switchOf('中通快递', true).waitFor();

  await switchOf('众邮快递', false).click();
  // Pressed with the account still empty, to see that it is refused before anything is switched
  // on.
  await button('确定').click();
  await shows('请输入正确的手机号～');
  await field('请输入账号').fill('13912345678');
  await app.screenshot('brands-account');
  await button('确定').click();
  await button('确认').click();
  await switchOf('众邮快递', true).waitFor();

  // A single refusal is set up, so the first round ends in 系统繁忙 and the second really switches
  // docking off.
  await app.fault('userExpressCooperationApi/operatorRegisterExpress.do', 'refuse');
  for (const outcome of ['系统繁忙', '站点关闭']) {
    await switchOf('众邮快递', true).click();
    await button('确认').click();
    await shows(outcome);
  }
  // 中通, 圆通, 顺丰 and 众邮, in the order they were ticked. 众邮, switched off again, ends in 4 and does
  // not return to the 0 of 圆通, which this test has not switched on.
  assert.deepEqual([1, 2, 7, 194].map(stateOf), ['1', '0', '99', '4']);
  await app.screenshot('brands');

  await button('删除').click();
  await checkbox('圆通速递').click();
  await button('确定删除').click();
  await button('确定').click();
  await switchOf('中通快递', true).waitFor();
  await switchOf('圆通速递', false).waitFor({ state: 'hidden' });
  // Going back loads the brands again. Waiting for that answer keeps the next page from being
  // opened while the old list is still in use.
  const refreshed = app.page.waitForResponse(/getExpressList/);
  await app.goBack();
  await refreshed;
  await text('自动签收').click();
  await shows('中通快递');
  // Counting does not wait, so 中通快递 has to be on the page first; on a list still loading, zero
  // would prove nothing.
  assert.equal(await textWith('圆通速递').count(), 0);
});

test("the server's docking page is loaded anew when it says so", async () => {
  await openPage(app.page, 'ExpressButtPage', { uri: `${app.station.address}/gongpei/index.html?a=1` });
  await web().getByText('怎样绑定').waitFor();
  // The address already has a query, so the time-like digits must be joined to it with an
  // ampersand and a=1 must survive.
  const reloaded = app.page.waitForRequest(/a=1&date11=\d+$/);
  // Opening this address is the web page's signal to the app, which answers by loading the docking
  // page again.
  await web()
    .locator('body')
    .evaluate(() => window.open('http://gobackandrefresh/'));
  await reloaded;
});

test('a courier is accepted, adds a brand, is billed to the fen, and is cancelled', async () => {
  // Unescaped in a web address, & and # would cut the name short.
  const name = '周&勇#';
  await app.console('courierApplies', { userName: 'station1', expName: name, companyIds: [1] });
  await restart();
  await openFromMe('合作快递员');
  await button('合作码').click();
  await app.screenshot('cooperation-code');
  const link = await savedQrCode(app.page, () => button('下载二维码').click());
  assert.equal(link, `${app.station.address}/share/mysend?id=1001`);
  await shows('保存相册成功');
  await tab('审核中').click();
  await button('去审核').click();
  // JavaScript reads 1e2 as the number 100, yet as a price it has to be refused. The dialog stays
  // open after that, so the next price is typed straight into it.
  await setPrice('大件', '1e2');
  await shows('请输入有效的数字~');
  await app.phone.getByRole('textbox', { name: '定价' }).fill('1.1');
  await app.screenshot('cooperation-price');
  await button('确定').click();
  await shows('1.1元/件');
  await setPrice('小件', '0.29');
  await shows('0.29元/件');
  await button('同意合作').click();
  await shows('暂无相关信息~');

  const { expId } = await cooperation(name);
  // A second sign-in to the same station, which calls the server directly beside the app.
  const client = new StationClient(app.station.address);
  await client.signIn();
  assert.deepEqual((await client.call('expressApi/getCooperationCourier.do', { companyId: 1 })).expId, expId);
  const packetInfo = [{ frameCode: 'D1-1', num: '7', mailNo: '78300000000002', recipientMobile: '19912340002' }];
  // One parcel from the station and three from the courier make the 4 in the statistics below.
  // They must be in before the day is closed, as the closing makes the bill.
  await client.call('parcelApi/savePacket.do', { companyId: 1, expId, packetInfo });
  await app.console('courierPutsIn', { expId, count: 3 });
  await app.console('closeDay', { expId });
  await app.console('courierWants', { expId, companyIds: [7] });
  await openPage(app.page, 'BatchInputGoodsPage', { type: 'one' });
  await until('a parcel number', () => app.phone.getByLabel('包裹编号').last().inputValue());
  await app.page.evaluate("window.device.scan({ code: '78300000000003', phone: '19912340003' })");
  await button('选择快递员').getByText(name).waitFor();
  await shows('该快递员有1个未结算的账单');
  await restart();
  await openFromMe('合作快递员');
  await button('包裹统计').click();
  await web().getByText('4今日入库').waitFor();
  await app.goBack();
  await button('账单管理').click();
  await tabWith(/待结算\s*1/).click();
  // One large parcel at 1.10 and three small ones at 0.29: 1.10 + 0.87 = 1.97.
  await shows('代收费：1.97元');
  await app.screenshot('cooperation-bills');
  await app.goBack();

  await text('申请增加：顺丰速运').click();
  await button('同意').click();
  await button('确定').click();
  await shows('顺丰速运,中通快递');
  await app.fault('v2/stationCooperationApi/updateExpressBranchComDz.do', 'drop-reply');
  // After the lost reply the switch still shows on, so the second round finds it in the same
  // position and can press it again.
  for (const outcome of ['无法连接', '设置成功~']) {
    await switchOf('入库权限', true).click();
    await shows(outcome);
  }
  await text('快递员账期').click();
  // One day over the limit of 30. Pressing 确定 afterwards saves nothing, whereas 05 is taken as 5
  // days.
  await field('请输入天数').fill('31');
  await shows('最大账期为30天');
  await button('确定').click();
  await shows('账单天数只能为整数');
  await field('请输入天数').fill('05');
  await app.fault('v2/stationCooperationApi/setAccountingPeriod.do');
  for (const outcome of ['系统繁忙', '修改成功']) {
    await button('确定').click();
    await shows(outcome);
  }
  await text('5天').waitFor();
  await field('请输入天数').waitFor({ state: 'hidden' });
  // The price is 0.29 already, so going by way of 29 makes the next step a real change.
  await setPrice('小件', '29');
  await shows('29元/件');
  await setPrice('小件', '0.29');
  await shows('0.29元/件');
  // Prices are kept in fen. In floating point 0.29 * 100 is 28.999999999999996, so cutting off the
  // fraction would store 28.
  assert.equal((await cooperation(name)).singlePrice, 29);

  await button('更多').click();
  await text('取消合作').click();
  // The bill from above is still open, so cancelling warns that it will count as paid offline. A
  // courier without one gets another wording, as the next test shows.
  await shows('视为相应账单已线下收款');
  await button('确定').click();
  await tab('已取消').click();
  await button('账单管理').click();
  await shows('线下结算');
  assert.deepEqual(app.errors, []);
});

test('under the agreement a price waits for the agent; a courier without open bills just leaves', async () => {
  await app.console('reset', { scenario: 'demo' });
  await app.console('courierApplies', { userName: 'station2', expName: '孙立', companyIds: [1], viaAgent: true });
  const { expId } = await cooperation('孙立');
  // Twenty fen a parcel. A price must lie at least 0.10 above that, so 0.29 is refused below and
  // 0.30 is just enough.
  await app.console('setSubsidy', { expId, fen: 20 });
  await restart();
  await app.signOut();
  await app.signIn('station2');
  await openFromMe('合作快递员');
  await tab('审核中').click();
  await app.screenshot('cooperation-applications');
  await row('孙立').getByRole('button', { name: '修改' }).click();
  await button('提交审核').click();
  await row('孙立').getByText('代理审核').waitFor();
  // The agent can decide only after the station has submitted its prices, and the courier then
  // moves to 已合作.
  await app.console('agentDecides', { expId, approve: true });
  await tab('已合作').click();
  await row('孙立').getByText('补贴期间实付：大件0.8元/件;小件0.3元/件').click();
  await setPrice('小件', '0.29');
  await shows('包裹定价至少高于包裹补贴0.10元');
  await button('知道了').click();
  await app.phone.getByRole('textbox', { name: '定价' }).fill('0.30');
  await button('确定').click();
  await shows('已提交！代理商审核通过后次日生效');
  await button('知道了').click();
  // A second price while 0.30 still waits for the agent; the newer one takes its place, in the
  // detail and in the list.
  await setPrice('小件', '0.5');
  await button('知道了').click();
  await shows('0.5元/件(代理审核中)');
  await app.goBack();
  await row('孙立').getByText('小件0.5元/件(代理审核)').waitFor();
  await app.screenshot('cooperation-list');
  await row('孙立').getByText('定价').click();
  await shows('0.5元/件(代理审核中)');
  await app.screenshot('cooperation-detail');
  await button('更多').click();
  await text('取消合作').click();
  await shows('入库包裹不再生成账单');
  await button('确定').click();
  await until('the end', async () => (await cooperation('孙立')).branchState === '1');
});

test('an unverified operator cannot stay on the brand list', async () => {
  await restart();
  await app.signOut();
  await app.signIn('newcomer');
  await openFromMe('快递管理');
  await text('合作快递品牌').click();
  await button('去实名').click();
  await pastDoubleTap();
  await button('返回').click();
  // Back from the verification without having done it, the user is asked again, and declining
  // leads off the brand list to the page before it.
  await button('取消').click();
  await text('滞留时间').waitFor();
  assert.deepEqual(app.errors, []);
});
