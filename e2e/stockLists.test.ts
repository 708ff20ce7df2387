/*
 * Works through the station's parcel lists: notices, arrived, retained, problem and picked-up
 * parcels, batches and statistics. The app is restarted before each test, but the station's stock
 * lives on, so tests find their own parcels by phone number or waybill and read totals from the
 * station instead of fixing them. Where the pages can't bring about a state, it is set through the
 * console or straight in the database. Several tests lose the reply to a call that has already
 * done its work, to prove that nothing is sent or handed out twice.
 */
import assert from 'node:assert/strict';
import { after, before, beforeEach, test } from 'node:test';
import { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { Stock } from './Stock';
import { pastDoubleTap, until } from './waits';

let app: TestApp;
let stock: Stock;
const { button, buttonWith, checkbox, field, option, parcelRows, shows, tab, tabWith, text } = locators(() => app);

before(async () => {
  app = await TestApp.start();
  stock = await Stock.signedIn(app);
  await app.signIn();
});
beforeEach(async () => {
  await app.restart();
  // The home page must be up before a test opens anything from it.
  await shows('今日入库');
});
after(async () => {
  await app.stop();
  assert.deepEqual(app.errors, []);
});

const counts = () => stock.call<Record<string, number>>('dataApi/getTodayNoticeCount.do');
/**
 * The tests count these messages exactly, so a number shared with another test that sends notices
 * would spoil the count.
 */
const smsTo = async (mobile: string) => (await app.console('sms')).filter(sms => sms.mobile === mobile);
/**
 * Waits for the exact number, so it serves for a list that is still filling as well as for one
 * that must become empty.
 */
const rowCount = (count: number) => until(`${count} rows`, async () => (await parcelRows().count()) === count);
/**
 * Playwright clicks the centre of an element by default. A fixed point near the top left is used
 * because rows also carry controls of their own.
 */
const openRow = () =>
  parcelRows()
    .first()
    .click({ position: { x: 200, y: 20 } });

async function search(placeholder: string, words: string) {
  await field(placeholder).fill(words);
  await field(placeholder).press('Enter');
}

async function openAssistant(name: string) {
  await text('更多').click();
  await text(name).click();
}

test('a notice that is on its way, then fails, is sent again from the home counter', async () => {
  // Has to come before the parcel is taken in, since that sends the first notice. With its receipt
  // held back the parcel stays under 通知中.
  await app.console('smsReceipts', { outcome: 'hold' });
  const { mailNo, recipientMobile } = await stock.take({ recipientMobile: '19900001301' });
  const { parcelDelayNoticeCount, noticeSendingCount } = await counts();
  await buttonWith('定时通知').click();
  await shows(`共${parcelDelayNoticeCount}件`);
  await shows(/^预计.*通知$/);
  await app.screenshot('lists-notice-planned');
  await tab('通知中').click();
  await shows(`共${noticeSendingCount}件`);
  await buttonWith('不需要您重新发送').click();
  await app.screenshot('lists-notice-help');
  await text(/客服热线4008000000/).click();
  await checkbox(mailNo).click();
  await buttonWith('重发通知').click();
  await button('继续').click();
  await button('确定发送').waitFor();
  await button('取消').click();

  await app.console('smsReceipts', { outcome: 'fail' });
  // Read after the receipt has failed, so this parcel is included. If the station says 5, the list
  // must show 共4件 once the notice has been sent again.
  const { noticeFailCount = 0 } = await counts();
  await tab('通知失败').click();
  await checkbox(mailNo).click();
  await app.screenshot('lists-notice-failed');
  await pastDoubleTap(1500);
  await button('重发通知(1)').click();
  // This request is refused outright, and the dialog must stay open so that 确定发送 can be pressed
  // again.
  await app.fault('dataApi/reSendArrivalNotice.do');
  await button('确定发送').click();
  await shows('系统繁忙');
  await app.screenshot('lists-notice-dialog');
  await app.fault('dataApi/reSendArrivalNotice.do', 'drop-reply');
  await button('确定发送').click();
  await shows(`共${noticeFailCount - 1}件`); // so nobody sends and pays it again
  // Two messages in all: the one on arrival and a single repeat. The refused request sent nothing,
  // and the one with the lost reply sent just once.
  assert.deepEqual(
    (await smsTo(recipientMobile)).map(sms => sms.noticeStatus),
    [1, 2],
  );
});

test('an arrived parcel is found, corrected and notified again', async () => {
  const parcel = await stock.take({ recipientMobile: '19900001302', recipientName: '林小满' });
  await openAssistant('已到站');
  // Waits until the tab carries a number, which means that the counts have arrived.
  await tabWith(/^通知失败\s*\d+$/).waitFor();
  await shows(parcel.mailNo);
  await app.screenshot('lists-arrived');
  await button('时间').click();
  await buttonWith(/\(\d+\)/)
    .first()
    .click();
  await shows(/^A\d{4,}$/);
  await app.screenshot('lists-arrived-phones');
  await app.fault('dataApi/parcelStatisticsForStation.do');
  await tab('已通知').click();
  await shows('系统繁忙');
  // When the new tab fails to load, the rows of the tab before must not stay on screen under its
  // name.
  await rowCount(0);

  await button('货架').click();
  await option('3号货架').click();
  await option('2层').click();
  await button('确定').click();
  await button('3-2').waitFor();
  await button('筛选').click();
  await app.screenshot('lists-arrived-filter');
  await button('派件').click();
  // 派件 has no notice type to filter by, so that group disappears; 重置 then clears the filter before
  // the search.
  await text('通知类型').waitFor({ state: 'detached' });
  await button('重置').click();
  await button('搜索').click();
  await search('请输入收件人手机号', parcel.recipientMobile);
  await rowCount(1);
  await checkbox(parcel.mailNo).click();
  await app.screenshot('lists-arrived-search');
  await app.fault('dataApi/reSendArrivalNotice.do', 'drop-reply');
  // Both the reply to the notice and the reload after it fail. The tick must still go, seen as
  // 重发通知(0), although the list couldn't be refreshed.
  await app.fault('dataApi/parcelStatisticsForStation.do');
  await button('重发通知(1)').click();
  await shows('系统繁忙');
  await button('重发通知(0)').waitFor(); // so nobody sends and pays it again

  await openRow();
  await text('门店包裹编号').click();
  // An empty number is refused. With 777 the shelf part stays as it was and only the last part
  // changes, which gives A3-2-777.
  await app.phone.getByLabel('编号').fill('');
  await button('确定').click();
  await shows('请输入有效的运单号~');
  await app.phone.getByLabel('编号').fill('777');
  await button('确定').click();
  await shows('A3-2-777');
  await text('快递公司').click();
  await button(/圆通速递/).click();
  // Polls the station's own record, because the page may show the new company before it is stored.
  await until('the company', () => stock.read(parcel).companyId === 2);
  await text('门店备注').click();
  await field('请输入备注').fill('放在里间');
  await button('完成').click();
  await shows('基本信息');
  await shows('放在里间');
  await app.screenshot('lists-arrived-detail');
  await text('查看更多').click();
  await shows('通知结果');
  await app.screenshot('lists-notice-detail');
  // The list underneath has a 重发通知 button too, so the last one is the one on the page on top.
  await button('重发通知').last().click();
  await shows('重发成功~');
  // One message on arrival, one from the list whose reply was lost, and one from the details page.
  assert.equal((await smsTo(parcel.recipientMobile)).length, 3);
});

test('every other field of an arrived parcel is corrected, a plain code too', async () => {
  // A frame code without shelf and layer gives a code with no dashes: A followed by the number, so
  // 61309 becomes A61309.
  const parcel = await stock.take({ recipientMobile: '19900001308', frameCode: 'A', num: '61308' });
  await openPage(app.page, 'ArriveStationDetailPage', {
    detailData: { parcelId: parcel.id, arriveTimestamp: parcel.arriveTimestamp, lastTimestamp: parcel.lastTimestamp },
  });
  await text('门店包裹编号').click();
  await app.phone.getByLabel('编号').fill('61309');
  await app.screenshot('lists-arrived-plain-code');
  await button('确定').click();
  await shows('A61309');
  for (const [title, typed] of [
    ['运单号', '78912045561309'],
    ['姓名', '欧阳晓晓'],
    ['手机号码', '19900001309'],
  ] as const) {
    await text(title).click();
    // Pages below stay in the document, so only the visible text box is filled.
    await app.phone.getByRole('textbox').filter({ visible: true }).fill(typed);
    await button('完成').click();
    // The edit page must be gone before the value is looked for, or the text could be sought while
    // the details are still covered.
    await button('完成').waitFor({ state: 'detached' });
    await shows(typed);
    await pastDoubleTap(2000); // the same page opens again
  }
  await text('提货方式').click();
  await text('派送').click();
  await shows('派送(不通知)');
});

test('the same range and the same company, chosen again, load a list that had failed', async () => {
  const parcel = await stock.take({ recipientMobile: '19900001310' });
  // The first load fails, so confirming the unchanged range has to load again. Skipping the call
  // because nothing changed would leave the list empty.
  await app.fault('dataApi/parcelStatistics.do');
  await openPage(app.page, 'GoodsStatisticsDetailPage');
  await shows('系统繁忙');
  await buttonWith(/^起/).click();
  await button('确定').click();
  await shows(parcel.mailNo);
  // Taken in after the list was loaded, so it can only appear if choosing 全部 once more really
  // fetches the list again.
  const later = await stock.take({ recipientMobile: '19900001310' });
  await button('快递公司').click();
  await pastDoubleTap();
  await text('全部').click();
  await shows(later.mailNo);

  const labelled = await stock.take({ recipientMobile: '19900001310', mailNo: 'YT7891204550002' });
  // The waybill is typed in lower case although it was stored with capital YT; the search must
  // still find exactly this one.
  await search('请输入包裹编号/运单号/手机号', labelled.mailNo.toLowerCase());
  await shows(labelled.mailNo);
  await rowCount(1);
});

test('retained parcels are reminded and handed out; a lost reply keeps the ticks and doubles nothing', async () => {
  const parcel = await stock.take({ recipientMobile: '19900001303' });
  const { db } = app.station.platform;
  // Timestamps are in seconds: 4 * 86400 = 345600 moves the arrival back four days, which the
  // reminder's text must repeat as 已到站4天. Type 6 is what the VIP filter finds.
  db.run('UPDATE parcel SET arriveTimestamp = arriveTimestamp - 4 * 86400, type = 6 WHERE id = ?', parcel.id);
  await buttonWith('超时滞留').click();
  await button('出库').click();
  await shows('请选择要出库的包裹~');
  await app.screenshot('lists-retained');
  await button('筛选').click();
  await button('VIP').click();
  await button('确认').click();
  await rowCount(1);
  await checkbox(parcel.mailNo).click();
  await button('重发通知').click();
  await tab('催提通知').click();
  await shows('X小时');
  await button('确定发送').click();
  // The tick is cleared after a reminder was sent, while the parcel stays in the list: none of 1
  // chosen.
  await shows('(0/1)');
  assert.match(String((await smsTo(parcel.recipientMobile))[0]?.content), /已到站4天/);

  await checkbox(parcel.mailNo).click();
  // The parcel is handed out, but the app doesn't learn of it. The tick stays, so the second
  // attempt is told that nothing chosen is still waiting, and the list empties.
  await app.fault('parcelApi/pickPacket.do', 'drop-reply');
  await button('出库').click();
  await field('备注').fill('邻居代收');
  await button('确定').click();
  await shows('无法连接网络');
  await button('出库').click();
  await button('确定').click();
  await shows('所选包裹都已不在待出库状态');
  await rowCount(0);
  // A single log entry with this remark shows that the repeated request handed nothing out again.
  assert.equal(db.one("SELECT count(*) FROM parcelLog WHERE comment = '邻居代收'"), 1);
  await button('滞留设置').click();
  await shows('滞留时间设置');
  await app.screenshot('lists-retained-settings');
});

test('the parcel tab leads to its batches and to recipients with several parcels', async () => {
  const take = () => stock.take({ recipientMobile: '19900001304' });
  const [told, waiting, refused, abnormal] = [await take(), await take(), await take(), await take()];
  await stock.setAside(refused, '3');
  await stock.setAside(abnormal, '4');
  await tab('包裹').click();
  await button('更多').click();
  await button('批量处理').click();
  await checkbox(told.mailNo).click();
  await app.screenshot('lists-batch');
  await button('重发通知').click();
  await button('确定发送').click();
  await shows('操作成功~');
  await checkbox(waiting.mailNo).click();
  await button('出库').click();
  await button('确定').click();
  await shows('出库成功~');
  await app.goBack();

  await tab('问题件').click();
  await button('更多').click();
  await button('批量处理').click();
  await checkbox(refused.mailNo).click();
  await checkbox(abnormal.mailNo).click();
  await app.screenshot('lists-batch-problems');
  await button('问题件退回').click();
  await button('确定').click();
  // This message ends in a full-width ～, while the one after the notices above ends in a plain ~.
  // The two texts are not interchangeable.
  await shows('操作成功～');
  // A notice alone leaves the status at 0 and handing out makes it 1. The two problem parcels end
  // differently after the same return, 6 for the one set aside with 3 and 7 for the one with 4.
  assert.deepEqual(
    [told, waiting, refused, abnormal].map(parcel => stock.read(parcel).parcelStatus),
    [0, 1, 6, 7],
  );
  await app.goBack();

  await tab('待出库').click();
  await button('多包裹用户').click();
  // parseInt takes the digits at the start of the button's text and ignores the words after them.
  // The recipient's list must then have that many rows.
  const count = Number.parseInt(await buttonWith('待取').first().innerText());
  await buttonWith('待取').first().click();
  await rowCount(count);
  await app.screenshot('lists-several');
  await openRow();
  await button('手机号搜索').waitFor();
});

test('a problem parcel is found by a scan and given back', async () => {
  const parcel = await stock.take({ recipientMobile: '19900001305' });
  await stock.setAside(parcel, '4');
  await openAssistant('异常件');
  await tab('异常件').click();
  await shows(parcel.mailNo);
  await app.screenshot('lists-problems');
  await button('扫描').click();
  await shows('手动输入');
  await app.emit('scanZbarResult', { code: parcel.mailNo, type: 'barcode' });
  await rowCount(1);
  await checkbox('全选').click();
  await button('问题件退回(1)').click();
  await button('确定').click();
  await shows('您还没有入库的包裹哦');
  // Once returned, the parcel leaves the first tab and has to turn up under 异常出库.
  await tab('异常出库').click();
  await shows(parcel.mailNo);
});

test("a month's count, its companies and their rows agree; a picked-up parcel opens no edit", async () => {
  const parcel = await stock.take({ recipientMobile: '19900001306' });
  await stock.handOut(parcel);
  const { db } = app.station.platform;
  // Gives the parcel a picture address already in the table, so that there is a photo for 查看拍照 to
  // open.
  db.run('UPDATE parcel SET picUrlAll = (SELECT max(picUrlAll) FROM parcel) WHERE id = ?', parcel.id);
  db.run('UPDATE parcelLog SET handleType = 9 WHERE parcelId = ? AND handleType = 1', parcel.id);
  await openAssistant('已提货');
  const total = Number.parseInt(await text(/^\d+个包裹$/).innerText());
  await app.screenshot('lists-picked-up');
  await button('统计').click();
  await shows(/^\d+件$/);
  const companies = await app.phone
    .getByText(/^\d+件$/)
    .filter({ visible: true })
    .allInnerTexts();
  // Each text reads like 5件, and parseInt drops the unit. With 12个包裹 in the month, companies of 5件
  // and 7件 would agree.
  assert.equal(
    companies.reduce((sum, count) => sum + Number.parseInt(count), 0),
    total,
  );
  await app.screenshot('lists-companies');
  await text('中通快递').click();
  await shows(parcel.mailNo);
  await app.screenshot('lists-company');
  await app.goBack();
  await app.goBack();

  await button('搜索').click();
  await field('请输入手机号').fill(parcel.recipientMobile);
  await button('搜索').click();
  await rowCount(1);
  await app.screenshot('lists-picked-up-search');
  await button('查看拍照').click();
  await shows('拍照详情');
  await app.goBack();
  await openRow();
  await text('运单号').click();
  await button('查看照片').scrollIntoViewIfNeeded();
  // Checked only after the photo button at the bottom has been scrolled to, so the details are
  // loaded and the missing button isn't just late.
  assert.equal(await button('重发通知').count(), 0);
  await app.screenshot('lists-picked-up-detail');
  await app.goBack();
  await app.goBack();

  await button(/^\d{4}-\d\d$/).click();
  await option(/^\d{4}年$/)
    .last()
    .click();
  await option(/^\d\d月$/)
    .last()
    .click();
  await button('确定').click();
  // The last year and month offered stand for a month other than that of the pick-up, so the
  // parcel must vanish.
  await text(parcel.mailNo).waitFor({ state: 'detached' });
});

test('both reports show, and the statistics list narrows by its two options', async () => {
  // The report is a table inside an iframe. The data tab has an iframe as well, so the last one
  // belongs to the page opened on top.
  const report = () => app.phone.locator('iframe').last().contentFrame().locator('table').first();
  await tab('数据').click();
  await app.phone.locator('iframe').contentFrame().getByText('寄件统计').click();
  await shows('快递收发统计');
  await report().waitFor();
  await app.screenshot('lists-report-sent');
  await app.restart();
  await shows('今日入库');
  await openAssistant('包裹统计');
  await report().waitFor();
  await app.screenshot('lists-report');
  // A masked number can't be reached by a notice, so this parcel is the one that the filter 通知失败
  // finds below.
  const parcel = await stock.take({ recipientMobile: '199****1307' });
  await button('筛选').click();
  await button('通知状态').click();
  // The notice state can only be chosen once the parcel state is 已到站.
  await shows('通知状态仅在已到站时可用~');
  const choose = (name: string) => app.phone.getByTestId('options').getByText(name).click();
  await button('包裹状态').click();
  await app.screenshot('lists-statistics');
  await choose('已到站');
  await button('通知状态').click();
  await choose('通知失败');
  await search('请输入包裹编号', parcel.mailNo);
  await shows('包裹统计(1件)');
  await button('已到站').click();
  await choose('已提货');
  // Changing the parcel state drops the chosen notice state, so the button shows its plain name
  // again.
  await button('通知状态').waitFor();
  await shows('您还没有任何包裹信息哦~');
});
