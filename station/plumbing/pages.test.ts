/*
 * Reads the web pages as the app's web view would and checks what they show, to whom, and what
 * reading them changes. All tests share one station with the demo data. `sign` makes the signed
 * part of an address from the session, so signing in must come before it.
 */
import { createHash } from 'node:crypto';
import { settings } from '@/settings';
import { TestStation } from '../testing';

const station = new TestStation();
beforeAll(async () => {
  await station.start('demo');
  await station.signIn();
});
afterAll(() => station.stop());

const read = async (path: string) => (await fetch(station.address + path)).text();

/** Signed as the app does it: the Base64 text goes into the address as it is. */
function sign(userId = station.session!.userId, isWanted = (_appSign: string) => true) {
  // Counts the time up until the signature is one the test wants; by default the first will do.
  for (let time = 1; ; time++) {
    const appSign = createHash('md5').update(`${userId}${time}${station.session!.userPwd}`).digest('base64');
    if (isWanted(appSign)) return `userId=${userId}&appTimeStamp=${time}&appSign=${appSign}`;
  }
}

test("the statistics show the numbers that the operations count, and lead to the station's management page", async () => {
  const { parcelInputNum, parcelStockNum } = await call();
  // A + in a query is normally decoded as a space, so a signature containing one shows whether the
  // page copes with unescaped Base64.
  const page = await read(`/Statistics?${sign(undefined, appSign => appSign.includes('+'))}`);
  expect(page).toContain(`<b>${parcelInputNum}</b><small>今日入库</small>`);
  expect(page).toContain(`<b>${parcelStockNum}</b><small>库存量</small>`);

  // Takes the query out of the link, up to the closing quote, and turns &amp; back into & as a
  // browser would.
  const link = page
    .split(`https://${settings.statisticsLinks.management}/?`)[1]!
    .split('"')[0]!
    .replaceAll('&amp;', '&');
  expect(link).toMatch(/^stationId=1001&tab=2&/);
  // Follows the link with the signature the statistics page gave it, which the report has to
  // accept.
  expect(await read(`/Management/report?${link}`)).toMatch(/快递员<\/th>.*<td>/);
});

const call = () => station.call<{ parcelInputNum: number; parcelStockNum: number }>('dataApi/getTodayPacelCount.do');

test.each(['/Statistics', '/Management/report', '/orderPrice/index.html'])(
  "%s tells nothing to who didn't sign for the station",
  async path => {
    // The id is exchanged after signing, so the signature still belongs to station 1001.
    const foreign = sign().replace('userId=1001', 'userId=1002');
    // With the s flag the dot also matches line breaks, so no table cell may follow anywhere after
    // the message.
    for (const query of ['', foreign]) expect(await read(`${path}?${query}`)).toMatch(/登录已失效(?!.*<td>)/s);
    expect(await read(`${path}?${sign()}`)).toContain('<td>');
  },
);

test('who reads the messages has no unread ones left', async () => {
  const unread = async () =>
    (await station.call<{ notReadCount: number }>('pushRecordApi/getNotReadCount')).notReadCount;
  expect(await unread()).toBeGreaterThan(0);
  expect(await read('/h5/updatePushRecord/index.html?userId=1001')).toContain('登录已失效');
  // A visit that was turned away must not mark anything as read.
  expect(await unread()).toBeGreaterThan(0);
  // The visit that marks the messages as read still shows them as new.
  expect(await read(`/h5/updatePushRecord/index.html?${sign()}`)).toContain('新</small>');
  expect(await unread()).toBe(0);
});

test('what an address says is text on the page, never markup', async () => {
  const page = await read(`/index.php?a=sendLogistics&${sign()}&expressCompany=%3Cscript%3Ealert(1)%3C/script%3E`);
  expect(page).toContain('&lt;script&gt;alert(1)');
  expect(page).not.toContain('<script>alert');
});

test("a waybill's trace tells where it was, to anybody, and nothing of its recipient", async () => {
  const { resultList } = await station.call<{ resultList: { mailNo: string; recipientName: string }[] }>(
    'dataApi/parcelStatistics.do',
    { parcelStatus: '1' },
  );
  // Needs a parcel with a recipient's name: every text contains the empty one, so the last check
  // on the trace would fail.
  const { mailNo, recipientName } = resultList.find(parcel => parcel.recipientName)!;
  // Carries no signature, since the trace is open to anybody.
  const trace = await read(`/newSearchParcel/index.html?expressNum=${mailNo}&expressId=1&tt=1`);
  expect(trace).toMatch(/中通快递.*取走.*已到达【.+】/s);
  expect(trace).not.toContain(recipientName);
  // A number without a trace is still shown, and escaped.
  expect(await read('/newSearchParcel/index.html?expressNum=%3Cb%3E0')).toMatch(/&lt;b&gt;0.*暂无物流信息/s);
});
