/*
 * Takes a station's user through co-delivery accounts: binding one, reading the counts of its
 * parcels, sending failed uploads again, unbinding it. The tests share one app and one sign-in and
 * run in order, going on from the page and the data that the one before left. Console calls play
 * the courier and the agent, while queries on the station's database tell what was really stored.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { locators } from './locators';
import { pastDoubleTap, until } from './waits';

let app: TestApp;
before(async () => {
  app = await TestApp.start();
  await app.signIn();
  await tab('我').click();
  await text('共配合作').click();
});
after(() => app.stop());

/**
 * The helpers take a function because app gets its value in the before hook, after this line has
 * run.
 */
const { button, buttonWith, checkbox, field, radio, shows, tab, text, web } = locators(() => app);
const records = () => app.phone.getByTestId('record').filter({ visible: true });
const listHas = (count: number) => until(`${count} records`, async () => (await records().count()) === count);
const failed = () =>
  app.station.platform.db.all<{ mailNo: string }>("SELECT mailNo FROM coMatchRecord WHERE failure <> '' ORDER BY id");
const expId = 7003;

test('an account is bound by its code, once the risks are known', async () => {
  await shows('马志强');
  await app.screenshot('co-match-accounts');
  await button('帮助').click();
  await web().getByText('怎样绑定').waitFor();
  await app.goBack();
  await button('添加绑定').click();
  await field('请输入').fill('905471');
  await button('确定').click();
  await checkbox('勾选即为您已阅读并知悉').click();
  await field('请输入').fill('164837');
  await button('确定').click();
  // The tick made for the first code does not carry over to the second, so binding is refused
  // until the box is ticked again.
  await button('确定绑定').click();
  await shows('您还没有勾选风险提示');
  await checkbox('勾选即为您已阅读并知悉').click();
  await text('《风险提示》').click();
  await web().getByText('请核对身份').waitFor();
  await app.goBack();
  await app.screenshot('co-match-binding');
  // The first answer gets lost, so the same binding is sent twice and has to end on the list of
  // accounts all the same.
  await app.fault('gpApiV2/bindAccount', 'drop-reply');
  await button('确定绑定').click();
  await shows('无法连接');
  await button('确定绑定').click();
  await button('添加绑定').waitFor();
  await shows('唐海燕');
});

test('parcels make records, which counts, days and lists tell alike', async () => {
  await app.console('coMatchBrand', { expId, companyId: 21, opreationType: 1 });
  await app.console('courierApplies', { userName: 'station1', expName: '何军', companyIds: [21], viaAgent: true });
  const [courier] = await app.console<{ expId: number }[]>('cooperations');
  await app.console('agentDecides', { expId: courier!.expId, approve: true });
  await app.console('courierPutsIn', { expId: courier!.expId, count: 3 });
  await tab('共配数据').click();
  await app.screenshot('co-match-data');
  await button('全部快递员').click();
  await app.screenshot('co-match-filter');
  await radio('唐海燕').click();
  await shows('到件 3');
  await text('派件 3').click();
  // A day with its count, such as 05-17 (6); the leading [1-9] refuses a count of zero.
  await shows(/^\d\d-\d\d \([1-9]\d*\)$/);
  await app.screenshot('co-match-day');
  await button('全部品牌').click();
  await radio('丰网快递').click();
  // The three arrivals and three deliveries make 6; choosing 到 below leaves 3.
  await shows(/\(6\)$/);
  await radio('丰网快递').waitFor({ state: 'hidden' });
  await button('全部操作').click();
  await radio('到').click();
  await shows(/\(3\)$/);
  await listHas(3);
  await app.goBack();

  await button(/\d\d\/\d\d-/).click();
  await button('近七天').click();
  // Listening starts before the click, or the request could be over before anyone waits for it.
  const asked = app.page.waitForRequest(/queryDailyParcelData/);
  await button('确定').click();
  const { expId: courierAsked, companyId } = (await asked).postDataJSON() as Record<string, unknown>;
  // The courier chosen earlier still applies here, while the brand picked on the day's page does
  // not: it goes out as null.
  assert.deepEqual([courierAsked, companyId], [expId, null]);
});

test('failed uploads are searched, chosen and sent again', async () => {
  await button(/64\s*异常件/).click();
  await button('重传').click();
  await shows('请选择要重传的异常件～');
  // The wheel turns what lies under the pointer, so the pointer has to be over the list first.
  await records().first().hover();
  await until('three pages', async () => {
    await app.page.mouse.wheel(0, 900);
    return text(/（0\/6\d）/).isVisible();
  });
  // This chooses the sixty-odd loaded records together, which is over the limit of 50.
  await text('已选').click();
  await button('重传').click();
  await shows('单次最多重传50条~');
  await app.screenshot('co-match-failed');

  const [typed, scanned] = failed();
  await field('运单号').fill(typed!.mailNo.slice(-8));
  await field('运单号').press('Enter');
  await listHas(1);
  await button('扫码').click();
  await pastDoubleTap();
  await app.emit('scanZbarResult', { code: scanned!.mailNo, type: 'barcode', typeName: 'Code128' });
  await records().getByText(scanned!.mailNo).click();
  // The fault is spent on the first press, so the second gets through and 64 failures become 63.
  await app.fault('gpApiV2/reuploadParcelByIds');
  await button('重传').click();
  await shows('系统繁忙');
  await button('重传').click();
  await shows('暂无数据~');
  assert.equal(failed().length, 63);

  await field('运单号').fill('');
  await radio('圆通').click();
  await records().first().getByText('圆通速递').waitFor();
  assert.equal(await records().filter({ hasNotText: '圆通速递' }).count(), 0);
  await app.goBack();
  await buttonWith(/63\s*异常件/).waitFor();
});

test('an account is unbound', async () => {
  await tab('共配快递员').click();
  await text('唐海燕').click();
  await app.screenshot('co-match-account');
  await button('解绑').click();
  await button('确定').click();
  await button('添加绑定').waitFor();
  await text('唐海燕').waitFor({ state: 'hidden' });
  assert.deepEqual(app.errors, []);
});
