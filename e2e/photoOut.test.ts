/*
 * Follows a parcel handed out with a photo from the scan to the picture on its record at the
 * station, and a problem parcel from its marking to its return. A scan enters through
 * `window.device`; the app speaks, takes the photo, keeps it in a stored queue and uploads it, and
 * the tests watch each of these stages. Nothing is reset between tests: the second goes on from
 * the page where the first stopped, and changed settings stay until they are flipped again. Album
 * copies are only ever counted up, so later tests compare with an earlier count.
 */
import assert from 'node:assert/strict';
import { after, afterEach, before, test } from 'node:test';
import type { Parcel } from '@/station/topics/parcels/parcels';
import { TestApp } from './app';
import { locators } from './locators';
import { openPage } from './openPage';
import { readStored, untilStored } from './readStored';
import { Stock } from './Stock';
import { outOfSight, pastDoubleTap, quietTime, until } from './waits';

let app: TestApp;
let stock: Stock;
let customers = 0;
let albumCopies = 0;
const { button, buttonWith, radio, shows, field, switchOf, labelled } = locators(() => app);
/**
 * Each call without a number makes a new recipient, 13900005000, then 13900005001 and so on.
 * Parcels of one test thus never turn up as others waiting for the same person.
 */
const take = (recipientMobile = String(13900005000 + customers++)) =>
  stock.take({ recipientMobile, recipientName: '林小满' });
/**
 * Scans again and again until something in the app takes the code, so a page that is still opening
 * does no harm. The number is written into the script as it is and must not contain a quote.
 */
const scan = ({ mailNo }: { mailNo: string }) =>
  until('a reader', () => app.page.evaluate(`window.device.scan({ code: '${mailNo}' })`));
/**
 * Looks at the last phrase only, so it has to be called before the next scan makes the app speak
 * again.
 */
const said = (phrase: string) =>
  until(phrase, () => app.page.evaluate(last => window.device.spoken.at(-1) === last, phrase));
/**
 * The pattern allows no comma, so it holds for exactly one photo; a second upload of the same
 * picture would fail here.
 */
const photographed = (parcel: Parcel) =>
  until('its photo', () => new RegExp(`^[^,]*/out_${parcel.mailNo}_\\d+1001[^,]*$`).test(stock.read(parcel).picUrlAll));
const queueKey = '1001/certificate_uploadData';
/**
 * An empty queue must be stored as an empty list: with nothing under the key the length is
 * undefined, which does not equal 0.
 */
const queued = (count: number) => untilStored<unknown[]>(app.page, queueKey, list => list?.length === count);

/**
 * Each pair names a switch and the state it has before the click. The caller must know that state,
 * since a click only turns it over.
 */
async function flip(...switches: [name: string, from: boolean][]) {
  await labelled('设置').click();
  for (const [name, from] of switches) await switchOf(name, from).click();
  await app.screenshot(`photo-settings-${switches.length}`);
  await app.page.keyboard.press('Escape');
  await button('手动输入').waitFor();
}

before(async () => {
  app = await TestApp.start();
  app.page.on('download', () => albumCopies++);
  stock = await Stock.signedIn(app);
  await app.signIn();
});
afterEach(() => assert.deepEqual(app.errors, []));
after(() => app.stop());

test('a scan hands out, photographs, and shows what else waits; refusals are spoken', async () => {
  // With the next line, three parcels share one phone number, so handing out the first leaves the
  // two that the page announces. The problem parcel has a recipient of its own and does not count.
  const [parcel, other, problem] = [await take('13900006666'), await take('13900006666'), await take()];
  await take('13900006666');
  await stock.setAside(problem, '3');
  await buttonWith('拍照出库').click();
  await shows('已开启-自动拍照，【设置】中可修改');
  await scan(parcel);
  await shows('其他未出库的件(2)');
  await shows(other.mailNo);
  await said('其他包裹未出库');
  await app.screenshot('photo-others');
  await photographed(parcel);
  await until('its album copy', () => albumCopies === 1);

  // An unknown number, a problem parcel, and the parcel that was handed out a moment ago.
  for (const [refused, phrase] of [
    [{ mailNo: '7000000000' }, '包裹未入库'],
    [problem, '问题件'],
    [parcel, '包裹已出库'],
  ] as const) {
    await scan(refused);
    await said(phrase);
  }

  const lost = await take();
  // The station does its work but the answer is lost: the app reports a failure although the
  // parcel is already out.
  await app.fault('parcelApi/pickParcelByMailNo.do', 'drop-reply');
  await scan(lost);
  await shows('无法连接网络');
  assert.equal(stock.read(lost).parcelStatus, 1);
  await app.fault('parcelApi/pickParcelByMailNo.do', 'delay');
  // The same parcel again is not refused as handed out, but gets the photo that it still lacks.
  await scan(lost);
  await shows(lost.mailNo);
  await app.screenshot('photo-handling');
  await photographed(lost);
  await until('its album copy', () => albumCopies === 2);
});

test('by shutter without an album copy, and typed without a photo', async () => {
  const shot = await take();
  const typed = await stock.take({ recipientMobile: '13900005999', mailNo: 'YT7891204550001' });
  const earlier = albumCopies;
  // From now on the shutter is pressed by hand, and photos that upload well leave no copy in the
  // album.
  await flip(['自动拍照', true], ['仅保存上传失败的照片', false]);
  await shows('已开启-手动拍照');
  await scan(shot);
  await shows('拍照签收');
  await app.screenshot('photo-shutter');
  await button('拍照').click();
  await photographed(shot);
  await queued(0);

  await flip(['出库拍照', true]);
  await button('手动输入').click();
  await field('请输入运单号').fill(typed.mailNo.toLowerCase());
  await app.screenshot('photo-typed');
  await button('确认').click();
  await until('handed out', () => stock.read(typed).parcelStatus === 1);
  // A photo or a copy would come late if at all, so the test gives it time before stating that
  // there is none.
  await quietTime(1200);
  assert.deepEqual([await readStored(app.page, queueKey), stock.read(typed).picUrlAll, albumCopies], [[], '', earlier]);
  // Photos and automatic release are put back for the next test; the album switch stays as it is
  // now.
  await flip(['出库拍照', false], ['自动拍照', false]);
});

test("photos that failed survive a kill, stay their station's, and reach their parcels from a terminal", async () => {
  // The three stations on a photo's way where it can fail: the upload itself, the token asked for
  // it, and the entry on the parcel.
  const troubles = [
    { path: 'upload', kind: 'drop-reply' },
    { path: 'commonApi/getQiniuUpToken.do', kind: 'refuse' },
    { path: 'parcelApi/updateParcelPic.do', kind: 'drop-reply' },
  ];
  const parcels: Parcel[] = [];
  for (const trouble of troubles) {
    await app.console('fault', trouble);
    parcels.push(await take());
    await scan(parcels.at(-1)!);
    // The next fault must not be set before this photo has had its turn, or it would hit the wrong
    // one. The wait therefore ends only when the new entry and all before it carry an
    // `uploadDate`.
    await untilStored<{ uploadDate?: number }[]>(
      app.page,
      queueKey,
      list => Boolean(list?.[parcels.length - 1]?.uploadDate) && list!.every(item => item.uploadDate),
    );
  }
  // Fifteen seconds hold the fourth photo under way while the test tries to leave the page. The
  // message then counts one, though four are queued.
  await app.fault('upload', 'delay', 15_000);
  parcels.push(await take());
  await scan(parcels.at(-1)!);
  await queued(4);
  await app.page.keyboard.press('Escape');
  await shows('照片上传中，还有1单未上传，请等待片刻');
  await quietTime(1100);

  await app.page.evaluate(() => window.device.set({ model: 'H40', serialNumber: 'SN40' }));
  // Restarting stands for the kill: what is left of the photos must come from storage.
  await app.restart();
  await app.signOut();
  await app.signIn('station2');
  await buttonWith('拍照出库').click();
  await shows('注：扫描后自动上传图片');
  await quietTime(1500);
  // The queue read here is that of the first station, and the second one must neither send nor
  // drop any of it.
  await queued(4);
  await app.goBack();
  await app.signOut();
  await app.signIn();

  await buttonWith('拍照出库').click();
  await shows('注：扫描后自动上传图片');
  parcels.push(await take());
  await scan(parcels.at(-1)!);
  await labelled('出库照片').waitFor();
  await app.screenshot('photo-terminal');
  // All five, including the three that failed and the one cut off, must have exactly one photo
  // each.
  for (const parcel of parcels) await photographed(parcel);
  await queued(0);
  await app.goBack();
});

test('a problem parcel is marked with a typed reason and photos, and then returned', async () => {
  const parcel = await take();
  await openPage(app.page, 'QuestionPhotographOutGoodsPage');
  await labelled('设置').click();
  await switchOf('照片本地存储', false).click();
  await button('返回').click();
  await button('手动输入').waitFor();
  await scan(parcel);
  await radio('其他原因').click();
  await app.phone.getByRole('textbox').filter({ visible: true }).fill('外包装被雨水泡烂了');
  await app.screenshot('problem-reason');
  await app.fault('parcelApi/rejectPacketV2.do', 'drop-reply');
  await button('确定').click();
  await shows('无法连接网络');
  // After the lost answer the same parcel can be taken up again, this time with photos.
  await scan(parcel);
  await button('拍照').click();
  await pastDoubleTap(2500);
  await button('继续拍照').click();
  // A second delete button means that two photos are in place.
  await button('删除照片').nth(1).waitFor();
  await app.screenshot('problem-photos');

  await app.fault('parcelApi/updateParcelPic.do');
  await button('提交').click();
  await shows('系统繁忙');
  // Counted after the failed attempt, so the difference is what the successful one saves.
  const earlier = albumCopies;
  await button('提交').click();
  await shows('图片已存入相册');
  await until('two album copies', () => albumCopies === earlier + 2);
  const { parcelStatus, comment, errorPicUrl } = stock.read(parcel);
  // Two pictures and not four: submitting twice must not attach them twice.
  assert.deepEqual([parcelStatus, comment, errorPicUrl.match(/\/question_/g)?.length], [3, '外包装被雨水泡烂了', 2]);

  await button('手动输入').waitFor();
  await outOfSight();
  await scan(parcel);
  // A parcel already set aside raises the question of its return instead of being marked once
  // more.
  await shows('该包裹为拒收件,是否确定包裹退回？');
  await field('请输入备注').fill('退回网点');
  await app.screenshot('problem-return');
  await button('确定').click();
  await field('请输入备注').waitFor({ state: 'hidden' });
  assert.equal(stock.read(parcel).parcelStatus, 6);
  await outOfSight();
  // After the return its state is 6, and a further scan only says so.
  await scan(parcel);
  await shows('拒收出库件');

  await openPage(app.page, 'ParcelDetailPage', { detailData: { parcelId: parcel.id } });
  await shows('问题件 2张');
});
