/*
 * Checks how a carrier's receipt, held back and given later, changes the parcel and the message
 * log. Parcels are taken in while the console holds receipts, other things may happen to them, and
 * then the receipt arrives. The expected lists mix two sets of codes: the first two numbers are
 * states of the parcel and its notice, the rest are states of single messages.
 */
import type { ParcelNoticeInfo } from '@/business/domain/types/parcelData';
import { call, onConsole, save, station } from '@/station/demoStation';
import { readParcel } from '@/station/topics/parcels/parcels';

const carrier = (outcome: string) => onConsole('smsReceipts', { outcome });
const take = async (fields?: object) => (await save(fields)).parcelId!;

/** The parcel's state, that of its notice and of its SMS, then those of its SMS in the log. */
async function statesOf(parcelId: number) {
  // Read from the database at each call, so a state asked for after a receipt is the current one.
  const { parcelStatus, noticeStatus, smsNoticeStatus } = readParcel(station.platform.db, parcelId);
  const { noticeLog = [] } = await call<ParcelNoticeInfo>('dataApi/getNewNoticeLog.do', { parcelId });
  const log = noticeLog.filter(({ type }) => type === 2).map(entry => entry.noticeStatus);
  return [parcelStatus, noticeStatus, smsNoticeStatus, log];
}

test('the demo has notices that are planned, on their way and failed, and a receipt settles those on their way', async () => {
  const counts = () => call<Record<string, number>>('dataApi/getTodayNoticeCount.do');
  const { parcelDelayNoticeCount = 0, noticeSendingCount = 0, noticeFailCount = 0 } = await counts();
  expect(Math.min(parcelDelayNoticeCount, noticeSendingCount, noticeFailCount)).toBeGreaterThan(0);
  await carrier('fail');
  // What was on its way now counts as failed: 3 sending and 2 failed would become 0 and 5.
  expect(await counts()).toMatchObject({
    noticeSendingCount: 0,
    noticeFailCount: noticeFailCount + noticeSendingCount,
  });
});

test.each([
  ['deliver', [0, 0, 1, [1]]],
  ['fail', [5, 5, 2, [2]]],
])('a held SMS stays on its way until "%s", which ends the hold', async (outcome, settled) => {
  await carrier('hold');
  const parcel = await take();
  // "On its way" is 2 for the parcel and its notice, but 3 for the SMS and its log entry.
  expect(await statesOf(parcel)).toEqual([2, 2, 3, [3]]);
  await carrier(outcome);
  expect(await statesOf(parcel)).toEqual(settled);
  // Holds after "fail" too: that outcome settles only what was held, and later SMS get through.
  expect(await statesOf(await take())).toEqual([0, 0, 1, [1]]);
});

test('a failure undoes no hand-out, no newer notice and no other channel', async () => {
  // A fan without a fixed channel, so that WeChat can succeed while the SMS is held.
  const recipientMobile = station.platform.db.one(
    'SELECT recipientMobile FROM recipient WHERE userId = 1001 AND isFan = 1 AND sendType = 1',
  );
  await carrier('hold');
  const [gone, reminded, fan] = [await take(), await take(), await take({ recipientMobile })];
  await call('parcelApi/pickPacket.do', { packetIds: gone });
  await call('dataApi/reSendRetentionNotice.do', { parcelIds: reminded, smsOpen: true });
  await call('dataApi/reSendArrivalNotice.do', { parcelIds: fan, reSendNoticeType: 5 });
  await carrier('fail');
  // Handed out meanwhile, so only the log learns of the failure.
  expect(await statesOf(gone)).toEqual([1, 2, 3, [2]]);
  // The reminder's success stands; the failure lands on the older log entry alone.
  expect(await statesOf(reminded)).toEqual([0, 0, 1, [1, 2]]);
  // WeChat got through, so the notice stays 0 and just the SMS turns to 2.
  expect(await statesOf(fan)).toEqual([0, 0, 2, [2]]);
});
