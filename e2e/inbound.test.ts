/*
 * Drives the inbound pages of one running app against one station, from scans and speech through
 * saving, printing and warnings to a change of station. The tests share the app, its storage and
 * the station's database, so they build on each other in the written order: parcels stored, print
 * jobs counted and bills set by one are the starting point of later ones, and some go on in a page
 * that an earlier one left open. Input enters through the simulated phone; outcomes are read from
 * the screen, the phone's storage and the station's own records.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { now } from '@/station/plumbing/time';
import { TestApp } from './app';
import { inboundDesk, type Label, type StoredParcel as Parcel } from './inboundDesk';
import { openPage } from './openPage';
import { readStored, untilStored } from './readStored';
import { locators } from './locators';
import { pastDoubleTap, until } from './waits';

/**
 * An expected parcel as the station's console lists it. A `type` of 0 marks one without special
 * treatment, which `plain` relies on.
 */
interface Arrival {
  stationId: number;
  mailNo: string;
  companyName: string;
  recipientName: string;
  recipientMobile: string;
  type: number;
}

let app: TestApp;
let arrivals: Arrival[];
// The hook may use `setBills` and `atHome`, declared further down, because it runs only after the
// whole module has been evaluated. Bills are set to 0 first, so that no question about them gets
// in the way of the first scans.
before(async () => {
  app = await TestApp.start();
  await setBills(1001, { count: 0 });
  arrivals = (await app.console<Arrival[]>('arrivals')).filter(({ stationId }) => stationId === 1001);
  await app.signIn();
  await atHome();
});
after(() => app.stop());

/**
 * The helpers take a function instead of the app itself, since `app` is still unset when this line
 * runs and is assigned in `before`.
 */
const { button, field, shows } = locators(() => app);
const { scan, speak, stored, holds, swipe, setBills } = inboundDesk(() => app);
const atHome = () => shows('今日入库');
/** The home screen's count of today's parcels. */
const cameIn = async () =>
  parseInt(
    await button(/今日入库/)
      .first()
      .innerText(),
    10,
  );

const spoken = () => app.page.evaluate(() => window.device.spoken);
/**
 * Turns the station's field names into those a scanned label carries, so the result can go
 * straight to `scan`.
 */
const labelOf = ({
  mailNo: code,
  recipientMobile: phone,
  recipientName: name,
  companyName: company,
}: Arrival): Label => ({ code, phone, name, company });

/**
 * Compares whole phrases, not parts of one, and accepts any that is still in the list, whenever it
 * was spoken.
 */
const says = (phrase: string) => app.page.waitForFunction(text => window.device.spoken.includes(text), phrase);
/**
 * Compares the waiting parcels as text, newest scan first: after scanning 71 and then 72 it is 72,
 * 71. A missing list becomes "undefined" and an empty one "", so `batchIs([])` waits for a list
 * that was really stored empty.
 */
const batchIs = (codes: string[]) =>
  untilStored<{ barcode: string }[]>(
    app.page,
    '1001/localScanResultList',
    rows => String(rows?.map(({ barcode }) => barcode)) === String(codes),
  );

/** Opens an inbound page from the home screen, ready to scan. */
async function open(page: 'BatchInputGoodsPage' | 'BatchInputGoodsHHPage', type: 'one' | 'more') {
  // Both pages give out a parcel number once they are ready, so a filled number field ends the
  // wait. `last()` picks the page on top when another lies beneath it.
  await openPage(app.page, page, { type });
  await until('a parcel number', () => app.phone.getByLabel('包裹编号').last().inputValue());
}

/** Scans a label and waits until it is on the form. */
async function take(label: Label) {
  await scan(label);
  await holds('运单号', label.code);
}

/** From the screen's edge, as phones go back. */
async function swipeBack() {
  const { mouse } = app.page;
  // Without this pause the gesture could be taken for the second half of a double tap.
  await pastDoubleTap();
  await mouse.move(5, 200);
  await mouse.down();
  await mouse.move(300, 200, { steps: 10 });
  await mouse.up();
}

/** What the cloud box printed last, once it has had so many jobs. */
async function printedOnBox(jobs: number) {
  // The count covers all jobs since the station started and must match exactly, so one job too
  // many never satisfies the wait. Callers therefore have to add up the jobs of earlier tests.
  const prints = () => app.console<{ content: string }[]>('prints');
  await until(`${jobs} print jobs`, async () => (await prints()).length === jobs);
  return (await prints())[0]?.content;
}

/**
 * True for a number that station 1001 has in its contact book with status 0. `plain` leaves out
 * the other contacts, as they bring up warnings or questions of their own.
 */
const isPlainContact = (mobile: string) =>
  app.station.platform.db.one(
    'SELECT 1 FROM recipient WHERE userId = 1001 AND recipientMobile = ? AND status = 0',
    mobile,
  );
/** Parcels of a company that knows their waybills, for people without a note in the contact book. */
const plain = (from: number) =>
  arrivals.filter(
    ({ type, recipientMobile, companyName }) => !type && companyName === '中通快递' && isPlainContact(recipientMobile),
  )[from]!;
/** Labels of strangers: nothing is known of them but what stands on the label. */
const stranger = (number: number): Label => ({
  code: `7830000000${String(number).padStart(4, '0')}`,
  phone: `1991234${String(number).padStart(4, '0')}`,
});

test('a parcel is scanned, photographed, saved and gets its label', async () => {
  await button('扫描入库').click();
  await button('取消').click(); // the full-screen mode
  await app.phone.getByRole('switch', { name: '入库拍照' }).click();
  // These two become known waybills here. The speech test scans the first again on purpose, while
  // the cloud box test takes parcels 3 and 4 to stay clear of them.
  const [first, second] = [plain(0), plain(1)];
  await scan(labelOf(first));
  await holds('姓名（选填）', first.recipientName);
  await app.screenshot('inbound-single');
  await button('提交入库').click();

  // Saving with label printing on, but no printer connected, leads to this question. Once a
  // printer is chosen, the page returns and the first parcel is saved without a second press,
  // which the empty waybill field shows.
  await shows('当前开启了入库打印，是否去连接打印机？');
  for (const _ of [1, 2]) await app.page.keyboard.press('Escape'); // only a button answers it
  await button('确定').click();
  await button(/HM-A300-2C41/).click();
  await button('提交入库').waitFor();
  await holds('运单号', '');
  await scan(labelOf(second));
  await holds('姓名（选填）', second.recipientName);
  await button('提交入库').click();
  await shows('打印成功');

  // Two saves in a row must give two different pick-up codes, and the first parcel must have the
  // address of its photo.
  const [one, two] = [await stored(first.mailNo), await stored(second.mailNo)];
  assert.ok(one?.takeCode && two?.takeCode && one.takeCode !== two.takeCode);
  assert.match(one.putPicUrl, /^http/);
  // The label is read off the simulated printer's picture in a wide window. The phone size has to
  // follow, because the later tests use the same page.
  await app.page.setViewportSize({ width: 1440, height: 900 });
  const text = await app.page
    .getByRole('article', { name: '蓝牙打印机' })
    .getByRole('img')
    .first()
    .getAttribute('aria-label');
  assert.ok(text?.includes(two.takeCode), `${text} / ${two.takeCode}`);
  await app.page.setViewportSize({ width: 390, height: 844 });
});

test('a cloud box prints what either page saves', async () => {
  await openPage(app.page, 'PrintListPage');
  await app.phone.getByText('云打印', { exact: true }).click();
  await button('添加云打印机').click();
  // The box's code comes from the station, so the scan names a device that exists there.
  const [box] = await app.console<{ code: string; deviceName: string }[]>('printBoxes');
  await pastDoubleTap();
  await app.emit('scanZbarResult', { code: box!.code, type: 'barcode', typeName: 'QR-Code' });
  await pastDoubleTap(); // a page that closes within this time after another is taken for a double tap
  await app.phone.getByText(box!.deviceName).click();
  const upperNumber = app.phone.getByLabel('包裹编号').nth(1); // an inbound page is open underneath
  // The index picks the parcel and the expected number of jobs: the first page saves parcel 3 as
  // job 1, the second saves parcel 4 as job 2.
  for (const [index, page] of (['BatchInputGoodsHHPage', 'BatchInputGoodsPage'] as const).entries()) {
    const parcel = plain(3 + index);
    await openPage(app.page, page, { type: 'one' });
    await until('a parcel number', () => upperNumber.inputValue());
    await scan(labelOf(parcel));
    await holds('姓名（选填）', parcel.recipientName);
    await button('提交入库').last().click();
    // Arguments are evaluated from left to right, so the print job is awaited first and the parcel
    // is looked up when its label has already come out.
    assert.equal(await printedOnBox(index + 1), (await stored(parcel.mailNo))?.takeCode);
    await app.goBack();
    // The closing page must be gone before the next one opens, or `upperNumber` could still match
    // the old page's field and end the wait too early.
    await upperNumber.waitFor({ state: 'detached' });
  }
  await pastDoubleTap();
});

test('waybill and phone are spoken; a known waybill is asked about', async () => {
  // The first test stored this parcel, which is why the station has a record to ask about.
  const { mailNo } = plain(0);
  await button('语音输入运单号').click();
  await shows('正在仔细聆听, 请开始语音输入');
  await speak(mailNo);
  await shows('该包裹已有出入库记录，是否允许该包裹再次入库？');
  await button('不允许').click();
  await holds('运单号', '');

  await button('语音输入手机号').click();
  // This is the phone that `stranger(1)` will carry. No parcel has been saved for it yet, so it
  // counts as a new customer.
  await speak('19912340001');
  await shows('新用户');
  await holds('请输入手机号或后四位', '19912340001');
  await button('重置').click();
  await pastDoubleTap();
  await button('返回').last().click();
  await atHome();
});

test('fifty labels at five a second outlive the page, and are in stock and labelled after one press', async () => {
  // Earlier tests have stored parcels too, so only the difference to this count means anything.
  const before = await cameIn();
  await openPage(app.page, 'BatchInputGoodsHHPage', { type: 'more' });
  await button('我知道了').click();
  // Numbers are padded to four digits: `stranger(7)` has the code 78300000000007 and the phone
  // 19912340007. Each test takes numbers of its own, since a waybill already in stock would bring
  // up a question.
  const labels = Array.from({ length: 50 }, (_, number) => stranger(number));
  for (const label of labels.slice(0, 49)) {
    // The clock starts before the scan, so the scan's own time is part of the 200 ms and not added
    // to it.
    const next = app.page.waitForTimeout(200); // five labels a second
    await scan(label);
    await next;
  }
  // Each scan moves the parcel on the form into the batch. After 49 scans 48 are in the batch and
  // the last is still on the form.
  await button('完成（48）').waitFor();
  await app.screenshot('inbound-batch');
  const rows =
    (await readStored<{ barcode: string; autoNumber: string }[]>(app.page, '1001/localScanResultList')) ?? [];
  // The stored list has the newest first, so it is turned round before it is compared with the
  // order of the scans.
  assert.deepEqual(
    rows.map(({ barcode }) => barcode).reverse(),
    labels.slice(0, 48).map(({ code }) => code),
  );

  await app.page.keyboard.press('Escape'); // the parcel on the form joins them
  await shows('您有保存后未提交入库的包裹，请及时提交入库?');
  // That the station prints labels is told neither at the app's start nor when the page opens.
  await app.console('fault', { path: 'userApi/getUserPrintLabel.do', kind: 'drop-reply', times: 1000 });
  // A reload drops everything the page had in memory; the 49 parcels can only come back from the
  // phone's storage.
  await app.page.reload();
  await atHome();
  await openPage(app.page, 'BatchInputGoodsPage', { type: 'more' });
  await button('完成（49）').waitFor();
  await scan(labels[49]!);
  await holds('运单号', labels[49]!.code);
  // Finishing takes the parcel on the form along: 49 waiting and 1 on the form make the 50 to
  // submit.
  await button('完成（49）').click();
  await button('提交入库（50）').waitFor();
  // Lifted right before the press, so the page has to find out about label printing while it
  // submits.
  app.station.platform.faults.clear();
  await button('提交入库（50）').click();
  await button('完成（0）').waitFor();

  const inStock = (await app.console<Parcel[]>('parcels')).filter(({ mailNo }) =>
    labels.some(({ code }) => code === mailNo),
  );
  assert.equal(inStock.length, 50);
  const codes = labels.map(({ code }) => inStock.find(({ mailNo }) => mailNo === code)?.takeCode);
  // A set drops duplicates, so 50 entries mean that no two parcels got the same code.
  assert.equal(new Set(codes).size, 50);
  // The cloud box test left two jobs behind, which makes this the third. A job for each parcel
  // would overshoot the count, and the wait would not end.
  assert.equal(await printedOnBox(3), codes.join(',')); // one job, in the order of the scans
  assert.ok(
    inStock.every(({ mailNo, recipientMobile }) =>
      labels.some(({ code, phone }) => code === mailNo && phone === recipientMobile),
    ),
  );
  await pastDoubleTap();
  await button('返回').last().click();
  // The wait accepts a higher count as well, so the exact comparison after it is what catches
  // parcels counted twice: from 4 the screen must reach 54, not 104.
  await until('the count on the home screen', async () => (await cameIn()) >= before + 50);
  assert.equal(await cameIn(), before + 50);
});

test('a slow, a refused and a lost reply to a save store each parcel once', async () => {
  const path = 'parcelApi/savePacket.do';
  const [slow, lost] = [stranger(60), stranger(61)];
  await open('BatchInputGoodsHHPage', 'one');
  // The look-up of the phone takes far longer than the steps that follow, so a save that waited
  // for it would show.
  await app.fault('commonApi/getPhoneByMailNo.do', 'delay', 12_000);
  await take(slow);
  await app.fault(path);
  await button('提交入库').click();
  await shows('正在加载...'); // the label gave the whole phone, so that the save won't wait for the look-up
  await shows(/系统繁忙/);
  assert.equal(await stored(slow.code), undefined);

  // The second click and the next scan both fall into the two seconds of the running save. Neither
  // may lead to another save or a complaint about a duplicate, and the scan made meanwhile is not
  // kept: the form ends up empty.
  await app.fault(path, 'delay', 2000);
  await button('提交入库').dblclick();
  await scan(lost);
  await holds('运单号', '');
  assert.equal((await stored(slow.code))?.recipientMobile, slow.phone);
  assert.ok(!(await spoken()).includes('运单号重复'));

  // The label has to be scanned again, because the form did not take it during the save.
  await take(lost);
  // The station stores the parcel but its answer is lost, so the app reports a failure. Pressing
  // again must be accepted and still leave a single record.
  await app.fault(path, 'drop-reply');
  await button('提交入库').click();
  await shows('无法连接网络，请检查WiFi或移动网络是否可用。');
  await button('提交入库').click();
  await holds('运单号', ''); // the station had it all along
  assert.equal((await app.console<Parcel[]>('parcels')).filter(({ mailNo }) => mailNo === lost.code).length, 1);
  await app.goBack();
  await atHome();
});

test('a late warning names its row, which can only be taken out; rows are corrected and deleted', async () => {
  const intercepted = stranger(70);
  // Written straight into the station's database, so the app learns of it only from the reply to
  // its waybill check.
  app.station.platform.db.insert('intercept', {
    stationId: 1001,
    mailNo: intercepted.code,
    companyId: 1,
    interceptType: 3,
    createdAt: now(),
  });
  const [second, third, fourth] = [stranger(71), stranger(72), stranger(73)];
  const corrected = 'YT8861234567';
  await open('BatchInputGoodsHHPage', 'more');
  // With the check's reply held back for 4 seconds, the other three labels can follow, and the
  // warned parcel has moved from the form into the batch when its warning arrives.
  await app.fault('parcelApi/checkMailNo.do', 'delay', 4000);
  for (const label of [intercepted, second, third, fourth]) await take(label);
  // The warning shows the end of the row's parcel number, a dash and digits, in front of the
  // waybill, which tells the rows apart.
  await shows(new RegExp(`-\\d+\\s+${intercepted.code}`));
  await says('拦截件请谨慎处理');
  assert.equal(await button('继续入库').count(), 0);
  await app.screenshot('inbound-warning');
  await button('剔除').click();
  // Only the named row goes. The fourth parcel was never in the batch and stays on the form.
  await batchIs([third.code, second.code]);
  await holds('运单号', fourth.code);

  await swipe(third.code);
  await button('编辑').click();
  // Typed in small letters and expected in capitals: the row editor has to convert the waybill
  // before it is stored.
  await field('单号').fill(corrected.toLowerCase());
  await app.screenshot('inbound-row-editor');
  await button('确定').click();
  await batchIs([corrected, second.code]);
  for (const code of [corrected, second.code]) {
    await swipe(code);
    await button('删除').click();
    await app.phone.getByText(code).waitFor({ state: 'hidden' });
  }
  await batchIs([]);
  // Clears the fourth parcel off the form. The page stays open, and the next test scans straight
  // into it.
  await button('重新识别').click();
  await holds('运单号', '');
});

test('the contact book completes a masked phone, asks about the red list and turns the black list away', async () => {
  // Status -1 stands for the black list, 2 for the red list and 0 for an ordinary contact, as the
  // reactions below show.
  const contact = (status: number) =>
    app.station.platform.db.one<string>(
      'SELECT recipientMobile FROM recipient WHERE userId = 1001 AND customerType = 1 AND status = ?',
      status,
    )!;
  const phoneField = '请输入手机号或后四位';
  await scan({ ...stranger(80), phone: contact(-1) });
  await says('黑名单客户');
  await holds('运单号', '');

  await scan({ ...stranger(81), phone: contact(2) });
  await shows('红名单客户');
  await button('剔除').click();
  await holds('运单号', '');

  // Hides the fourth to seventh digit, as masked labels do: 19912340001 becomes 199****0001. The
  // book has to find the full number from what is left.
  await scan({ ...stranger(82), phone: contact(0).replace(/^(...)..../, '$1****') });
  await says('匹配的联系人');
  await holds(phoneField, contact(0));

  // Drops the first seven digits and types the last four, 0001 for 19912340001, which must offer
  // the matching contact as a button.
  await field(phoneField).fill(contact(0).slice(7));
  await app.screenshot('inbound-contacts');
  await button(new RegExp(contact(0))).click();
  await holds(phoneField, contact(0));
  await button('重新识别').click();
  await holds('运单号', '');
});

test('a courier with open bills is asked about once, and his parcels follow', async () => {
  // The inbound page is still open from the test before, so the new bills have to take effect
  // without opening it again.
  await setBills(1001, { count: 2 });
  await take(stranger(90));
  await shows('该快递员有2个未结算的账单，是否允许继续入库？');
  await button('是').click();
  await take(stranger(91));
  // The second label went through without a new answer. It is on the form now, having pushed the
  // first into the batch.
  await batchIs([stranger(90).code]);
  await button('是').waitFor({ state: 'hidden' });
  await swipeBack();
  await button('稍后处理').click();
  await atHome();
  // Leaving the page with the batch put off moves the parcel on the form into it as well. Both
  // stay stored for station 1001.
  await batchIs([stranger(91).code, stranger(90).code]);
});

test('another station has a batch of its own, and takes nothing from a courier without money', async () => {
  await setBills(1002, { count: 1, expMoney: 0 });
  await app.signOut();
  await app.signIn('station2');
  await atHome();
  // Registered before the page opens, as a reply that came earlier would be missed. Its body must
  // have arrived before the scan, so that the page knows about the empty account.
  const bills = app.page.waitForResponse(/getUnsettledParcelAccountNum/);
  await open('BatchInputGoodsPage', 'more');
  await button('我知道了').click();
  await (await bills).finished();
  await take(stranger(92));
  await shows('该快递员账户余额不足,快递员充值后可继续入库');
  // The first message has to vanish, or the next `shows` would be content with the old one.
  await app.phone.getByText('余额不足').waitFor({ state: 'hidden' });
  // The zero shows that the two parcels left waiting at station 1001 do not appear here. Pressing
  // it must not carry the refused parcel into the batch either.
  await button('完成（0）').click();
  await shows('该快递员账户余额不足,快递员充值后可继续入库');
  await holds('运单号', stranger(92).code);
});

test('a station whose settings got lost at its start gives no code by those of the one before', async () => {
  const { db, faults } = app.station.platform;
  // Gives station 1001 a way of numbering that can be recognised in the stored parcel at the end.
  db.run("INSERT OR REPLACE INTO setting (stationId, name, value) VALUES (1001, 'parcelEncodeType', '1')");
  // An earlier test left two open bills on these couriers, whose question would interrupt the
  // scan.
  await setBills(1001, { count: 0 });
  await app.restart();
  await atHome();
  await app.phone.getByRole('tab', { name: '包裹' }).click();
  await openPage(app.page, 'ChangeAccountLoginPage');
  // Set only after the restart and just before the switch, so it is the newly chosen station whose
  // settings get lost.
  for (const path of ['configApi/queryParcelEncodeType.do', 'configApi/getUserConfig.do'])
    await app.console('fault', { path, kind: 'drop-reply', times: 1000 });
  await button(/幸福里店/).click();
  await atHome();
  const bills = app.page.waitForResponse(/getUnsettledParcelAccountNum/);
  await openPage(app.page, 'BatchInputGoodsHHPage', { type: 'one' });
  await (await bills).finished(); // no number tells that the page is ready
  await take(stranger(95));
  const failure = app.phone.getByText('无法连接网络，请检查WiFi或移动网络是否可用。');
  // A message about the lost settings may still be on the screen. Once it has gone, the next one
  // can only come from the press.
  await failure.waitFor({ state: 'detached' });
  await button('提交入库').click();
  await failure.waitFor();
  await holds('运单号', stranger(95).code);
  // The number stays empty: without settings the page must not invent one, nor use the way of the
  // station before.
  assert.equal(await app.phone.getByLabel('包裹编号').last().inputValue(), '');

  faults.clear();
  await button('提交入库').click();
  await until('it is stored', () => stored(stranger(95).code));
  const way = db.get<object>('SELECT encodeType, frameCode FROM parcel WHERE mailNo = ?', stranger(95).code);
  // The strict comparison also looks at prototypes, so the row is copied into a plain object
  // first.
  assert.deepEqual({ ...way }, { encodeType: '1', frameCode: 'A' });
  await holds('运单号', '');
  db.insert('intercept', {
    stationId: 1001,
    mailNo: stranger(96).code,
    companyId: 1,
    interceptType: 3,
    createdAt: now(),
  });
  await scan(stranger(96));
  await says('拦截件请谨慎处理');
  assert.deepEqual(app.errors, []);
});
