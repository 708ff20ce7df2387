/*
 * Checks that the inbound settings change what a scan or a save does, and that they outlast a
 * restart. Each switch is tried three times: as it stands at first, after flipping it with the
 * inbound page open underneath, and after a restart. The tests run in order and share one account,
 * so the later ones start from the settings the earlier ones left.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestApp } from './app';
import { openPage } from './openPage';
import { readStored, untilStored } from './readStored';
import { locators } from './locators';
import { quietTime, until } from './waits';

interface Label {
  mailNo: string;
  recipientMobile: string;
}

interface Parcel extends Label {
  stationId: number;
  type: number;
  takeCode: string;
  sendType: number;
}

let app: TestApp;
let arrivals: Parcel[];
before(async () => {
  app = await TestApp.start();
  // Open bills would bring up a question at the first scan and hide the effect under test.
  for (const { expId, openBills } of await app.console<{ expId: number; openBills: number }[]>('couriers')) {
    if (openBills) await app.console('bills', { expId, count: 0 });
  }
  arrivals = (await app.console<Parcel[]>('arrivals')).filter(({ stationId }) => stationId === 1001);
  await app.signIn();
  await shows('幸福里店');
  await openPage(app.page, 'BatchInputGoodsHHPage', { type: 'one' });
  await press('取消'); // the full-screen mode
  // The answer about the full-screen mode must be in storage before the first restart, or the
  // question could come back and cover the page.
  await untilStored(app.page, '1001/scanModelInfoModal', Boolean);
});
after(() => app.stop());

const { shows, switchOf, press } = locators(() => app);
const tagged = (tag: number) => arrivals.filter(({ type }) => type === tag);

async function startAgain() {
  // Recognises the reply by the body of its request, which may be null. The wait is set up before
  // the restart, because the reply could otherwise arrive unnoticed.
  const loaded = app.page.waitForResponse(reply => reply.request().postData()?.includes('needFrameCode') ?? false);
  await app.restart();
  await loaded; // the last of the switches
  await shows('幸福里店');
}

async function openInbound() {
  await startAgain();
  await openPage(app.page, 'BatchInputGoodsHHPage', { type: 'one' });
  await shows('提交入库');
}

/** Waits for what a scan leads to, or long enough to see that it doesn't. */
async function scanLeadsTo({ mailNo, recipientMobile }: Label, effect: RegExp, isExpected: boolean) {
  // Listening has to begin before the scan is sent, so that a quick reply is not lost.
  const checked = app.page.waitForResponse(/checkMailNo/);
  const baiduResult = JSON.stringify({ reciverOne: recipientMobile });
  await app.emit('ScanView_result', { type: 'barcode', data: mailNo, baiduResult });
  await checked;
  // Joins everything spoken with the content of the phone field, so one pattern serves for effects
  // that are heard and for those that are seen. As earlier speech would count too, each first scan
  // follows a restart.
  const happened = async () =>
    effect.test(
      (await app.page.evaluate(() => window.device.spoken.join())) +
        (await app.phone.getByPlaceholder('请输入手机号或后四位').inputValue()),
    );
  // An expected effect ends the wait as soon as it shows. Its absence can only be judged after a
  // while, here 1.5 seconds.
  await (isExpected ? until(String(effect), happened) : quietTime(1500));
  assert.equal(await happened(), isExpected);
}

/**
 * The labels are functions because the loop below registers its tests while the module loads, when
 * neither `app` nor `arrivals` is set. The last effect looks for four asterisks, the masked phone
 * that fills the field although the label carries none.
 */
const switches: [title: string, isOnAtFirst: boolean, label: () => Label, effect: RegExp][] = [
  ['提示拦截件', true, () => tagged(1)[0]!, /到付件/],
  ['提示代收货款件', true, () => tagged(2)[0]!, /代收货款件/],
  ['联系人匹配', true, () => ({ mailNo: '78300000000001', recipientMobile: maskedContact() }), /匹配的联系人/],
  ['代发短信', false, () => ({ mailNo: notifiedByCompany(), recipientMobile: '' }), /\*{4}/],
];

/**
 * The lookbehind keeps the first three digits out of the match, so only the next four are
 * replaced: 19912340001 becomes 199****0001.
 */
const maskedContact = () =>
  app.station.platform.db
    .one<string>('SELECT recipientMobile FROM recipient WHERE userId = 1001 AND status = 0')!
    .replace(/(?<=^...)..../, '****');

const notifiedByCompany = () =>
  app.station.platform.db.one<string>(
    "SELECT mailNo FROM announced WHERE stationId = 1001 AND substituteSms = '1' AND virtualNumber = '2'",
  )!;

for (const [title, isOnAtFirst, label, effect] of switches) {
  test(`${title} changes the next scan of the page below, also after a restart`, async () => {
    await openInbound();
    // The parcel is scanned but not saved, so the same label can be used for all three rounds.
    await scanLeadsTo(label(), effect, isOnAtFirst);

    await openInbound();
    await openPage(app.page, 'InputGoodsSettingPage');
    await switchOf(title, isOnAtFirst).click();
    await switchOf(title, !isOnAtFirst).waitFor();
    // Goes back to the inbound page that was opened before the change; it has to follow the new
    // setting without being loaded again.
    await app.goBack();
    await shows('单件入库');
    await scanLeadsTo(label(), effect, !isOnAtFirst);

    await openInbound();
    await scanLeadsTo(label(), effect, !isOnAtFirst);
  });
}

test('a change that the server refuses is none; a slow one closes no page but its own', async () => {
  await startAgain();
  await openPage(app.page, 'InputGoodsSettingPage');
  // The loop above left this switch off. The refused click must leave it off, both on the screen
  // and in storage.
  await app.fault('configApi/openMatchLocalMobile.do');
  await switchOf('联系人匹配', false).click();
  await shows(/系统繁忙/);
  await switchOf('联系人匹配', false).waitFor();
  assert.equal(await readStored(app.page, '1001/matchLocalMobile'), 0);
  await app.screenshot('inbound-settings');

  await press('允许包裹编号重复');
  // The reply is held back long enough for Escape to close the list of choices first. When it
  // arrives, it must not close the settings page beneath, which the last line confirms.
  await app.fault('userApi/changeUserPacketnumRepeat.do', 'delay', 2500);
  const saved = app.page.waitForResponse(/changeUserPacketnumRepeat/);
  await press('允许');
  await app.page.keyboard.press('Escape');
  await saved;
  await quietTime();
  await switchOf('联系人匹配', false).waitFor();
});

test('choices hold for the next save, also after a restart', async () => {
  await startAgain();
  await openPage(app.page, 'InputGoodsSettingPage');
  await press('提货方式');
  await press('派送');
  await press('拍照入库设置');
  // Asking for the unchecked switch makes sure that the click turns it on.
  await app.phone.getByRole('switch', { name: '入库拍照', checked: false }).click();
  await app.phone.getByRole('switch', { name: '照片本地存储' }).click();
  await app.screenshot('photo-settings');
  await app.goBack();
  // Waits for the phone's storage, as the restart that follows would cut off a write still under
  // way.
  await untilStored<{ localSave: string }>(app.page, '1001/inputGoodsSetting', flags => flags?.localSave === 'open');

  await startAgain();
  // Rows in the shape the batch page passes on, built by hand to skip the scanning. Both carry the
  // number A9-9-7, which works because the test before allowed repeated numbers.
  const rows = tagged(0)
    .slice(0, 2)
    .map(({ mailNo, recipientMobile }) => ({
      barcode: mailNo,
      inputPhone: recipientMobile,
      inputName: '',
      selectCompany: { companyId: 2, companyName: '圆通速递' },
      pickerValue: 'A9-9',
      number: '7',
      autoNumber: 'A9-9-7',
    }));
  await openPage(app.page, 'BatchLocalNoUploadPage', { localScanResultList: rows });
  await shows('派送（不通知）');
  await press('提交入库（2）');
  await shows('幸福里店');
  const saved = (await app.console<Parcel[]>('parcels')).filter(({ takeCode }) => takeCode === 'A9-9-7');
  const delivered = 4;
  // Comparing the whole list also checks the count: both parcels must be saved, and both with the
  // chosen way of delivery.
  assert.deepEqual(
    saved.map(({ sendType }) => sendType),
    [delivered, delivered],
  );

  await openPage(app.page, 'InputGoodsSettingPage');
  for (const value of ['允许', '派送']) await app.phone.getByText(value, { exact: true }).waitFor();
  await press('拍照入库设置');
  for (const name of ['入库拍照', '照片本地存储'])
    await app.phone.getByRole('switch', { name, checked: true }).waitFor();
  assert.deepEqual(app.errors, []);
});
