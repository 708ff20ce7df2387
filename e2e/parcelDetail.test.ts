/*
 * Corrects, moves, announces, prints and hands out a parcel from its detail page, and asks the
 * station afterwards what it has recorded. The app and the station's data last for the whole run,
 * but `beforeEach` takes in a new parcel, restarts the app and opens that parcel's page, so no
 * test needs another's parcel. `parcel` keeps the answer given at that moment and isn't updated;
 * later states come from `listed` and `operations`. Steps that open a page soon after another has
 * closed wait out the double tap first.
 */
import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import type { Parcel } from '@/station/topics/parcels/parcels';
import { TestApp } from './app';
import { Stock } from './Stock';
import { locators } from './locators';
import { dialogAtRest, pastDoubleTap, quietTime } from './waits';

let app: TestApp;
let stock: Stock;
let couriers: { expId: number; expName: string }[];
before(async () => {
  app = await TestApp.start();
  stock = await Stock.signedIn(app);
  // The parentheses let this assign to the outer `couriers`; without them the brace would open a
  // block. The tests need two couriers here: the first gets each new parcel, the second takes over
  // in the correction test.
  ({ expNames: couriers } = await stock.call<{ expNames: typeof couriers }>('expressApi/getCooperationCourier.do', {
    companyId: 1,
  }));
  await app.signIn();
});

/** Each flow begins on the page of a parcel and a recipient of its own. */
let parcel: Parcel;
/**
 * Raised before each use, so each test has its own recipient and can count that number's messages
 * without those of other tests.
 */
let phones = 13_612_340_000;
beforeEach(async () => {
  const recipient = { recipientMobile: String(++phones), recipientName: '林小满' };
  parcel = await stock.take({ ...recipient, type: 1, expId: couriers[0]!.expId });
  // The printing test widens the window; this sets it back to the size of a phone.
  await app.page.setViewportSize({ width: 390, height: 844 });
  await app.restart();
  await tab('包裹').click();
  await row(parcel.mailNo).click();
  await button('重发通知').waitFor();
});
after(() => app.stop());

const { button, checkbox, parcelRows, radio, tab, text } = locators(() => app);
const row = (number: string) => parcelRows().filter({ hasText: number });

/** The parcel as lists show it. */
async function listed() {
  type Listed = Parcel & { parcelId: number; companyName: string };
  const { resultList } = await stock.call<{ resultList: Listed[] }>('dataApi/parcelStatistics.do');
  // Matched by id, because the tests change the waybill number and the pick-up code. A parcel that
  // isn't listed gives undefined, and reading a field of it then throws.
  return resultList.find(({ parcelId }) => parcelId === parcel.id)!;
}
/**
 * The kinds of operation, newest first and joined by commas: a parcel taken in and then handed out
 * gives `1,0`.
 */
const operations = async () =>
  (await stock.call<{ handleType: string }[]>('dataApi/getParcelHandleLog.do', { parcelId: parcel.id }))
    .map(({ handleType }) => handleType)
    .join();

/** Opens a field's own page from its row, which a page that just closed would take for a double tap. */
async function open(title: string) {
  await pastDoubleTap();
  await text(title).click();
}

test('each field is corrected on a page of its own, and every list shows it', async () => {
  await app.screenshot('parcel-detail');
  for (const [title, typed] of [
    ['姓名', '欧阳晓晓'],
    ['手机号码', '13712348642'],
    ['备注', '易碎，当面验货'],
  ] as const) {
    await open(title);
    await app.phone.getByRole('textbox').locator('visible=true').fill(typed);
    await app.screenshot(`parcel-edit-${title}`);
    await button('完成').click();
    // The edit page's heading shortens one title: 手机号码 becomes 编辑手机号, while 姓名 gives 编辑姓名. It must
    // be gone before the value is looked for on the parcel's page.
    await text(`编辑${title.replace('号码', '号')}`).waitFor({ state: 'hidden' });
    await text(typed).waitFor();
  }
  await open('提货方式');
  await app.screenshot('parcel-edit-way');
  await text('派送').click();
  await text('自提').waitFor({ state: 'hidden' });
  await open('快递员');
  await text(couriers[1]!.expName).waitFor();
  await app.screenshot('parcel-edit-courier');
  await text(couriers[1]!.expName).click();
  await text('修改成功~').waitFor();
  assert.equal((await listed()).expId, couriers[1]!.expId);

  await pastDoubleTap();
  await app.phone.getByLabel('编辑运单号').click();
  // The scans below are sent only once the edit page is there to receive them.
  await button('完成').waitFor();
  await app.emit('ScanView_result', JSON.stringify({ barcode: 'YT7800000088002' }));
  // This second code must not replace the first, which the field still has to hold.
  await app.emit('ScanView_result', JSON.stringify({ barcode: 'SF7' }));
  await app.phone.locator('input[value="YT7800000088002"]').waitFor();
  await text('快递公司').click();
  await text('圆通速递').click();
  await app.screenshot('parcel-edit-waybill');
  await pastDoubleTap();
  await button('完成').click();
  await text('YT7800000088002').waitFor();

  // With the company the courier changes too: the parcel goes to the one that the station names
  // for company 2, not to the one picked above.
  const { expId: newCourier } = await stock.call<{ expId: number }>('expressApi/getCooperationCourier.do', {
    companyId: 2,
  });
  const { recipientName, recipientMobile, comment, sendType, expId, companyName, mailNo: number } = await listed();
  // Compared in one go, so a later correction that undid an earlier one would show.
  assert.deepEqual(
    { recipientName, recipientMobile, comment, sendType, expId, companyName, number },
    {
      recipientName: '欧阳晓晓',
      recipientMobile: '13712348642',
      comment: '易碎，当面验货',
      sendType: 4,
      expId: newCourier,
      companyName: '圆通速递',
      number: 'YT7800000088002',
    },
  );

  await pastDoubleTap();
  await app.phone.getByLabel('编辑运单号').click();
  // Typed in small letters, the number has to come back in capitals.
  await app.phone.getByRole('textbox').locator('visible=true').fill('yt7800000088003');
  await button('完成').click();
  await text('YT7800000088003').waitFor();
});

test('the parcel moves to another shelf and number, unless that place is taken', async () => {
  const move = async (number: string) => {
    await open('包裹编号');
    await app.phone.getByText('F防水袋').click();
    await app.phone.getByText('3号货架').click();
    await app.phone.getByLabel('编号').fill(number);
    await app.screenshot('parcel-move');
    await button('确定').click();
  };
  // Without a number the move is refused and the page stays open with its shelf, so only the
  // number is filled in next.
  await move('');
  await text('请输入有效的编号~').waitFor();
  await app.phone.getByLabel('编号').fill('88002');
  await button('确定').click();
  await text('F3-1-88002').waitFor();
  assert.equal((await listed()).takeCode, 'F3-1-88002');

  // Another parcel takes F3-1-88003, so the move there must fail and leave this one at F3-1-88002.
  await stock.take({ frameCode: 'F3-1', num: '88003', recipientMobile: '13900000000' });
  await move('88003');
  await text('包裹编号重复').waitFor();
  assert.equal((await listed()).takeCode, 'F3-1-88002');
});

test('a parcel that another phone has moved stays there when its number is corrected', async () => {
  // Moved past the phone, whose open page still knows the old place. Correcting the number alone
  // must keep the new shelf: A5-1-88011 becomes A5-1-88012.
  await stock.call('parcelApi/transferParcel.do', { parcelId: parcel.id, frameCode: 'A5-1', num: '88011' });
  await open('包裹编号');
  await app.phone.getByLabel('编号').fill('88012');
  await button('确定').click();
  await text('A5-1-88012').waitFor();
  assert.equal((await listed()).takeCode, 'A5-1-88012');
});

test('a notice goes out again as its preview says, and costs what was estimated', async () => {
  const balance = () => app.station.platform.db.one<number>('SELECT buyCount FROM station WHERE id = 1001')!;
  const sms = async () =>
    (await app.console<{ mobile: string; content: string }[]>('sms')).filter(
      ({ mobile }) => mobile === parcel.recipientMobile,
    );
  const before = balance();
  await button('重发通知').click();
  await radio('短信').click();
  const preview = await app.phone.getByText(/^【Tovik快收】/).innerText();
  await text(`短信字数：${preview.length}`).waitFor();
  await text('预计发送：2条/件').waitFor();
  await app.screenshot('parcel-resend-arrival');
  await button('确定').click();
  await text('操作成功~').waitFor();
  // The preview has XX快递 where the SMS names the real company, so the two are matched separately.
  assert.match(preview, /XX快递.*文三路138号/);
  const [arrival] = await sms();
  assert.match(arrival?.content ?? '', new RegExp(`中通快递.*文三路138号.*${parcel.takeCode}`));
  // The single SMS costs the two units that were estimated.
  assert.equal(balance(), before - 2);

  await button('重发通知').click();
  await app.phone.getByText('催提通知').click();
  await checkbox('语音').click();
  await checkbox('微信').click();
  await app.phone.getByText(/^【Tovik快收】.*请尽快/).waitFor();
  await text('预计发送：2条/件').waitFor(); // an SMS and a call
  await app.screenshot('parcel-resend-reminder');
  // The reminder goes out although its reply is lost; the log of notices, not a success message,
  // shows that it did.
  await app.fault('dataApi/reSendRetentionNotice.do', 'drop-reply');
  await button('确定').click();
  await tab('通知记录').click();
  await text('语音通知成功').waitFor();
  await app.screenshot('parcel-notices');
  const { smsNoticeStatus, voiceNoticeStatus } = await listed();
  // Three SMS: one at take-in, the arrival notice sent again, and the reminder. A fourth would
  // mean that the lost reply had caused a second sending.
  assert.deepEqual([smsNoticeStatus, voiceNoticeStatus, (await sms()).length], [1, 1, 3]);
});

test('its label is printed again, once a printer is chosen', async () => {
  // No printer is connected yet, so the first press leads to choosing one and the second prints.
  await button('重打取件码').click();
  await app.phone.getByText('当前开启了入库打印，是否去连接打印机？').waitFor();
  await button('确定').click();
  await app.phone.getByRole('button', { name: /HM-A300-2C41/ }).click();
  await pastDoubleTap();
  await button('重打取件码').click();
  await text('打印成功').waitFor();
  await app.page.setViewportSize({ width: 1440, height: 900 });
  // The labels appear beside the phone, not in it, so they are looked up in the whole page.
  const labels = app.page.getByRole('article', { name: '蓝牙打印机' }).getByRole('img');
  const comes = (code: string) => labels.and(app.page.getByLabel(code)).waitFor();
  await comes(parcel.takeCode);

  // Presses print right after confirming a new number, while the save is slow or its reply lost.
  // The label must carry the new number anyway. The pattern replaces only what follows the last
  // hyphen: A5-1-88011 with 88101 would give A5-1-88101.
  const moveAndPrint = async (number: string, fault: 'delay' | 'drop-reply') => {
    await app.fault('parcelApi/modifyParcelInfo.do', fault, 1500);
    await open('包裹编号');
    await app.phone.getByLabel('编号').fill(number);
    await button('确定').click();
    await button('重打取件码').click();
    await comes(parcel.takeCode.replace(/\w+$/, number));
  };
  await moveAndPrint('88101', 'delay');
  await moveAndPrint('88102', 'drop-reply');

  await pastDoubleTap();
  const count = await labels.count();
  // If the parcel's details can't be fetched, nothing may be printed. The quiet time lets a stray
  // label appear before the count, which doesn't wait.
  await app.fault('dataApi/getParceInfoDetail.do', 'drop-reply');
  await button('重打取件码').click();
  await text(/无法连接网络/).waitFor();
  await quietTime();
  assert.equal(await labels.count(), count);
});

test('the log tells the parcel’s whole life', async () => {
  await tab('操作记录').click();
  await button('出库').click();
  await app.phone.getByPlaceholder('备注').fill('放门口');
  await app.screenshot('parcel-hand-out');
  await button('确定').click();
  await text('出库成功~').waitFor();
  await text('放门口').waitFor();
  assert.equal(await operations(), '1,0');

  await button('重新入库').click();
  await app.screenshot('parcel-take-in-again');
  await button('确定').click();
  // Taking the parcel in again ends on the list, so its page has to be opened once more.
  await row(parcel.mailNo).click();
  await button('重发通知').waitFor();
  // Several buttons may have this name; the last is the one on top.
  await button('更多').last().click();
  await app.phone.getByText('问题件', { exact: true }).locator('visible=true').last().click();
  await dialogAtRest();
  await radio('异常件').click();
  await radio('其他原因').click();
  await app.phone.getByText('拍照出库').waitFor({ state: 'hidden' }); // the fading sheet takes the focus as it goes
  await app.phone.getByPlaceholder('备注(不超过6个字)').fill('地址不对');
  await app.screenshot('parcel-problem');
  await button('确定').click();
  await button('问题件退回').click();
  await button('确定').last().click(); // the dialog before may still be fading
  await text('异常出库').waitFor();
  await tab('操作记录').click();
  await text('地址不对').waitFor();
  await app.screenshot('parcel-log');
  // Read from the right: taken in (0), handed out (1), taken in again (17), marked as a problem
  // (4) and returned (7).
  assert.equal(await operations(), '7,4,17,1,0');
});

test('its trace opens as a page of the express company', async () => {
  // Handed out past the phone, so that the trace has its last entry, the pick-up, when it opens.
  await stock.handOut(parcel);
  await text('物流详情').click();
  await app.phone.frameLocator('iframe').getByText('快件已从【Tovik快收幸福里店】取走，感谢使用').waitFor();
  await app.screenshot('parcel-trace');
  assert.deepEqual(app.errors, []);
});
