/*
 * Tests the data centre's operations on a demo station of its own. One unfiltered list is fetched
 * before the tests, and most expectations are worked out from it in plain code and compared with
 * what the station answers to a query. The tests share that station and some change its parcels,
 * balance or session, so their order matters and they put back what later ones need.
 */
import { countBy } from 'es-toolkit';
import dayjs from 'dayjs';
import type { ParcelRecord } from '@/business/domain/types/parcel';
import type { ParcelHandleLogEntry, ParcelNoticeInfo, StationParcelList } from '@/business/domain/types/parcelData';
import { TestStation } from '@/station/testing';

const station = new TestStation();
/**
 * The arrow keeps station as the receiver, and the annotation keeps the generic result type of its
 * call.
 */
const call: typeof station.call = (path, body) => station.call(path, body);
/**
 * Written as YYYYMMDD, days compare as texts in the order of time, which the filters below use.
 */
const day = (ago: number) => dayjs().subtract(ago, 'day').format('YYYYMMDD');
const month = { startDate: day(30), endDate: day(0), pageSize: 1000 };
const list = async (query: object = {}) =>
  (await call<Required<StationParcelList>>('dataApi/parcelStatistics.do', { ...month, ...query })).resultList;
const ids = (parcels: ParcelRecord[]) => parcels.map(({ parcelId }) => parcelId);

const isWaiting = ({ parcelStatus }: ParcelRecord) => [0, 2, 5].includes(parcelStatus!);

/**
 * A snapshot from before the first test: it does not follow the notices sent later on, so a test
 * that needs the present state asks for the list again.
 */
let all: ParcelRecord[];
beforeAll(async () => {
  await station.start('demo');
  await station.signIn();
  all = await list();
});
afterAll(() => station.stop());

test('pages cut one list, newest first', async () => {
  // The three pages of 20 must give the first 60 of the whole list in the same order, while count
  // stays the number of all matches rather than of the rows on a page.
  const page = (curPage: string) =>
    call<StationParcelList>('dataApi/parcelStatistics.do', { ...month, curPage, pageSize: '20' });
  const pages = await Promise.all(['1', '2', '3'].map(page));
  expect(all.length).toBeGreaterThan(200);
  expect(pages.map(({ count }) => count)).toEqual([all.length, all.length, all.length]);
  expect(ids(pages.flatMap(({ resultList = [] }) => resultList))).toEqual(ids(all.slice(0, 60)));
  // The order goes by the time that a row shows: the arrival while a parcel waits, its last change
  // after that. Sorting by arrival alone would put a parcel handed out today too far down.
  const times = all.map(parcel => Number(isWaiting(parcel) ? parcel.arriveTimestamp : parcel.lastTimestamp));
  expect(times).toEqual([...times].sort((one, other) => other - one));
});

// Each case pairs a query with the same rule in code. The order is compared too, so a filter may
// not disturb the sorting.
test.each<[string, object, (parcel: ParcelRecord) => boolean]>([
  ['days', { startDate: day(2), endDate: day(1) }, ({ arriveTime }) => arriveTime! >= day(2) && arriveTime! <= day(1)],
  ['states', { parcelStatus: '0,2,5' }, isWaiting],
  ['company', { companyId: 2 }, ({ companyId }) => companyId === 2],
  ['shelf layer', { frameCode: '3-2' }, ({ frameCode }) => frameCode!.slice(1) === '3-2-'],
  ['failed notices', { noticeStatus: '5' }, ({ noticeStatus }) => noticeStatus === 5],
  ['delivered', { sendMode: '1' }, ({ sendType }) => sendType === 4],
  [
    'collected, on the red list',
    { sendMode: '0', recipientType: '1' },
    ({ sendType, recipientType }) => sendType !== 4 && recipientType === 1,
  ],
  ['tag', { parcelType: '1' }, ({ type }) => type === 1],
  [
    'empty texts are all',
    {
      noticeStatus: '',
      sendMode: '',
      sendType: '',
      recipientType: '',
      voiceStatus: '',
      expressBox: '',
      parcelStatus: '',
    },
    () => true,
  ],
])('filter: %s', async (_name, query, fits) => {
  const expected = ids(all.filter(fits));
  // Without a match both sides would be empty and the case would prove nothing.
  expect(expected.length).toBeGreaterThan(0);
  expect(ids(await list(query))).toEqual(expected);
});

test('search kinds', async () => {
  // Takes a parcel with a whole phone number and with a shelf layer: a plain code stands in
  // frameCode undivided, as dataRecord puts it there.
  const parcel = all.find(
    ({ recipientMobile, frameCode }) => /^\d{11}$/.test(recipientMobile!) && frameCode!.endsWith('-'),
  )!;
  const { mailNo = '', num = '', takeCode = '', recipientMobile = '', parcelId } = parcel;
  // Kind 2 takes the number alone, the whole code and the code without its first character. Kind 5
  // takes the last four digits or the whole phone, and an empty kind tries everything.
  const kinds: [combinedNo: string, combinedNoType: string][] = [
    [mailNo, '1'],
    [num, '2'],
    [takeCode, '2'],
    [takeCode.slice(1), '2'],
    [recipientMobile, '3'],
    [recipientMobile.slice(-4), '5'],
    [recipientMobile, '5'],
    [takeCode, ''],
    [recipientMobile.slice(-4), ''],
  ];
  for (const [combinedNo, combinedNoType] of kinds) {
    const found = await list({ combinedNo, combinedNoType });
    // Under 30 hits show that the text narrowed the list, as an ignored search would give more
    // than 200. The text stands in the compared value so that a failure names its case.
    expect([combinedNo, ids(found).includes(parcelId), found.length < 30]).toEqual([combinedNo, true, true]);
  }
  // Kind 1 looks for a mail number or a code, and the number alone is neither.
  await expect(list({ combinedNo: num, combinedNoType: '1' })).resolves.toEqual([]);
});

test('lists of parcels handed out go by that day, statistics by arrival', async () => {
  // Handed out yesterday but arrived on another day: only these tell the two ways of counting days
  // apart.
  const late = all.filter(
    ({ parcelStatus, outTimestamp, arriveTime }) =>
      parcelStatus === 1 && dayjs.unix(Number(outTimestamp)).format('YYYYMMDD') === day(1) && arriveTime !== day(1),
  );
  expect(late.length).toBeGreaterThan(0);
  const query = { startDate: day(1), endDate: day(1), parcelStatus: 1, pageSize: 1000 };
  const { resultList, count } = await call<Required<StationParcelList>>('dataApi/parcelStatisticsForStation.do', query);
  expect(ids(resultList)).toEqual(expect.arrayContaining(ids(late)));
  // The counts by company go by the hand-out as well, so together they must give the count of the
  // list.
  const companies = await call<{ count: number }[]>('dataApi/countCompanyParcel.do', query);
  expect(companies.reduce((sum, company) => sum + company.count, 0)).toBe(count);
  // Here month overwrites the days and both are set again; parcelStatus 1 stays from query. The
  // list still goes by arrival, so the late parcels are missing.
  expect(ids(await list({ ...query, ...month, startDate: day(1), endDate: day(1) }))).not.toEqual(
    expect.arrayContaining(ids(late)),
  );
});

test('a notice sent again changes the states and is logged; whoever has the parcel is left alone', async () => {
  const { parcelId } = all.find(
    parcel => isWaiting(parcel) && parcel.sendType === 1 && /^\d{11}$/.test(parcel.recipientMobile!),
  )!;
  const notices = () => call<Required<ParcelNoticeInfo>>('dataApi/getNewNoticeLog.do', { parcelId });
  const before = await notices();
  await call('dataApi/reSendRetentionNotice.do', {
    parcelIds: String(parcelId),
    smsOpen: true,
    wechatOpen: false,
    voiceOpen: true,
  });
  const after = await notices();
  // WeChat was not chosen, so its state must be the one from before.
  expect(after).toMatchObject({
    smsNoticeStatus: 1,
    voiceNoticeStatus: 1,
    weixinNoticeStatus: before.weixinNoticeStatus,
  });
  // One message for each of the two open channels. The log is newest first, so the message written
  // last stands on top.
  expect(after.noticeLog.slice(0, 2)).toMatchObject([
    { type: 3 },
    { type: 2, noticeStatus: 1, content: expect.stringContaining('取件码') as string },
  ]);
  expect(after.noticeLog).toHaveLength(before.noticeLog.length + 2);

  // A given way sends by that way alone: one message more, three in all.
  await call('dataApi/reSendArrivalNotice.do', { parcelIds: String(parcelId), reSendNoticeType: 2 });
  expect((await notices()).noticeLog).toHaveLength(before.noticeLog.length + 3);
  const handedOut = all.find(({ parcelStatus }) => parcelStatus === 1)!;
  await expect(call('dataApi/reSendArrivalNotice.do', { parcelIds: String(handedOut.parcelId) })).rejects.toThrow(
    '只有待出库的包裹才能重发通知',
  );
});

test('notices that no SMS balance is left for are refused and leave no trace, unless somebody was told', async () => {
  const { db } = station.platform;
  // Without a WHERE this sets the balance of all stations; the money goes to 0 so that the count
  // alone decides.
  const setBalance = (count: number) => db.run('UPDATE station SET consumeMoney = 0, buyCount = ?', count);
  setBalance(0);
  const waiting = all.filter(parcel => isWaiting(parcel) && /^\d{11}$/.test(parcel.recipientMobile!));
  // The first has weixinNoticeStatus 2 and cannot be told without SMS, the second has 1 and can,
  // which the joint call below relies on.
  const [unpaid, fan] = [2, 1].map(
    weixinNoticeStatus => waiting.find(parcel => parcel.weixinNoticeStatus === weixinNoticeStatus)!.parcelId,
  );
  // Compared after the refusals: the operations ask for the balance only after sending, so a
  // refused call must not leave its messages behind.
  const messages = () => db.one('SELECT count(*) FROM message');
  const before = messages();
  await expect(
    call('dataApi/reSendArrivalNotice.do', { parcelIds: String(unpaid), reSendNoticeType: 1 }),
  ).rejects.toThrow('短信余额不足');
  await expect(call('dataApi/reSendRetentionNotice.do', { parcelIds: String(unpaid), smsOpen: true })).rejects.toThrow(
    '短信余额不足',
  );
  // With no channel open the refusal is about the choice, not the balance, because that is looked
  // at first.
  await expect(call('dataApi/reSendRetentionNotice.do', { parcelIds: String(unpaid), smsOpen: false })).rejects.toThrow(
    '请选择通知方式',
  );
  expect(messages()).toBe(before);
  // The fan is told, so the call goes through, and the other parcel keeps the failure as its
  // notice state.
  await call('dataApi/reSendArrivalNotice.do', { parcelIds: `${unpaid},${fan}`, reSendNoticeType: 1 });
  expect((await list()).find(({ parcelId }) => parcelId === unpaid)).toMatchObject({
    parcelStatus: 5,
    noticeStatus: 5,
    smsErrorMsg: '短信余额不足',
  });
  // The station is shared by the tests, so it gets a balance again.
  setBalance(1000);
});

test('one parcel: its whole code, its log newest first, nothing of another station', async () => {
  const { parcelId, takeCode } = all.find(
    ({ parcelStatus, isHavePic, isPutPic }) => parcelStatus === 1 && isHavePic === 3 && isPutPic === 1,
  )!;
  await expect(call('dataApi/getParceInfoDetail.do', { parcelId })).resolves.toMatchObject({
    parcelId,
    num: takeCode,
    is_sign_not_out: 0,
    arriveTime: expect.any(String) as string,
  });
  const log = await call<ParcelHandleLogEntry[]>('dataApi/getParcelHandleLog.do', { parcelId });
  // Three steps, the latest first, with the types as texts although the table holds numbers.
  expect(log.map(({ handleType }) => handleType)).toEqual(['9', '16', '0']);
  // The same parcelId, asked for by another station, must look like one that does not exist.
  await station.signIn('station2');
  for (const path of ['getParceInfoDetail', 'getParcelHandleLog', 'getNewNoticeLog', 'getParcelPic']) {
    await expect(call(`dataApi/${path}.do`, { parcelId })).rejects.toThrow('包裹不存在');
  }
  await station.signIn();
});

test('recipients are counted by their waiting parcels, and listed apart when they have several', async () => {
  // The empty startDate replaces the one of month, so parcels waiting longer than 30 days are
  // counted too, as in the list by phone.
  const waiting = await list({ parcelStatus: '0,2,5', startDate: '' });
  const counts = countBy(waiting, ({ recipientMobile = '' }) => recipientMobile);
  const { resultList } = await station.call<{ resultList: { phone: string; num: number }[] }>(
    'dataApi/getParcelPhoneForStation.do',
    { pageSize: 1000 },
  );
  expect(Object.fromEntries(resultList.map(({ phone, num }) => [phone, num]))).toEqual(counts);
  const several = resultList.filter(({ num }) => num > 1);
  expect(several.length).toBeGreaterThan(2);
  // With one row to a page, page 2 is the second entry. Both lists sort by number and then by
  // phone, so it must be several[1].
  await expect(
    station.call('parcelApi/queryParcelByMobileSort', { currPage: '2', pageSize: 1 }),
  ).resolves.toMatchObject({
    data: [{ recipientMobile: several[1]!.phone, parcelCount: several[1]!.num }],
    totalCount: several.length,
  });
});
