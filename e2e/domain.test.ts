import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { openPage } from './openPage';
import { untilStored } from './readStored';
import { locators } from './locators';

let app: TestApp;
before(async () => {
  app = await TestApp.start();
  await app.signIn();
  await app.phone.getByText('幸福里店').last().waitFor();
});
after(() => app.stop());

const { switchOf, text } = locators(() => app);

test('the numbering mode and the hidden letter hold after a new start; a refused mode changes nothing', async () => {
  await openPage(app.page, 'InputGoodsSettingPage');
  await text('编号模式').click();
  // The wait starts before the click, since a quick response could otherwise pass unseen.
  const hidden = app.page.waitForResponse(/setUserConfig/);
  await switchOf('隐藏取件码首字母', false).click();
  await hidden;

  // The fault is set before the click that will meet it.
  await app.fault('configApi/setParcelEncodeType.do');
  await text('日期+按序编号').click();
  await text('系统繁忙，请稍后再试').waitFor();
  await text('货架+日期+按序编号').click();
  await switchOf('隐藏取件码首字母', true).waitFor({ state: 'detached' });

  await app.restart();
  await app.phone.getByText('幸福里店').last().waitFor();
  await openPage(app.page, 'InputGoodsSettingPage');
  await text('货架+日期+按序编号').click();
  await switchOf('隐藏取件码首字母', true).waitFor();
  assert.deepEqual(app.errors, []);
});

test("the station's contacts are copied to the phone when the home screen opens", async () => {
  await untilStored(app.page, '1001/lastCustomer', Boolean);
  const mobile = app.station.platform.db.one<string>('SELECT max(recipientMobile) FROM recipient WHERE userId = 1001');
  // An empty number would be found in any text, so it is ruled out first.
  assert.ok(mobile && (await app.storedTexts()).includes(mobile));
});
