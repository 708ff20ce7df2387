/*
 * Runs the home screen against a real demo station: first the counts, then the customers' queue
 * over a web socket. Both tests share one station and its database, so the counts are compared as
 * differences rather than totals. The parcels saved by the first test belong to the mobile number
 * that the second one queues with, so the order of the tests matters.
 */
import { once } from 'node:events';
import { WebSocket } from 'ws';
import { TestStation, type Session } from '@/station/testing';

const station = new TestStation();
/**
 * Wrapped in a function so that the method keeps its station when called by its bare name.
 */
const call: typeof station.call = (path, body) => station.call(path, body);

beforeAll(async () => {
  await station.start('demo');
  await station.signIn();
});
afterAll(() => station.stop());

const recipientMobile = '13912345678';
let parcels = 0;
/**
 * The counter gives each parcel its own waybill and pick-up number: the first gets 78000000001000
 * and 70001, the second 78000000001001 and 70002.
 */
async function save(fields: object = {}) {
  const mailNo = `7800000000${String(1000 + parcels++)}`;
  const packet = {
    frameCode: 'A3-2',
    num: String(70_000 + parcels),
    mailNo,
    recipientMobile,
    recipientName: '林小满',
    type: '0',
    encodeType: '2',
    ...fields,
  };
  const saved = await call<{ parcelId: number }>('parcelApi/savePacket.do', {
    goodsGoingType: '1',
    inputWay: '0',
    companyId: 1,
    packetInfo: [packet],
  });
  return saved.parcelId;
}

type Counts = Record<string, number>;
const counts = async () => ({
  ...(await call<Counts>('dataApi/getTodayPacelCount.do')),
  ...(await call<Counts>('dataApi/getTodayNoticeCount.do')),
});

/** What a deed changes in the counts of the home screen. */
async function changes(deed: () => Promise<unknown>) {
  const before = await counts();
  await deed();
  const after = await counts();
  // Counts that stay the same are dropped, so toEqual also proves that no other count moved.
  return Object.fromEntries(
    Object.keys(after)
      .map(name => [name, after[name]! - before[name]!])
      .filter(([, change]) => change),
  );
}

test('the counts of the home screen follow every parcel', async () => {
  // Saved before anything is measured, so the later pick-up and refusal show only their own
  // effect.
  const [fetched, refused] = [await save(), await save()];
  expect(await changes(() => save())).toEqual({ parcelInputNum: 1, parcelStockNum: 1 });
  // A masked number can't be notified, so the parcel enters the stock and counts as a failed
  // notice too.
  expect(await changes(() => save({ recipientMobile: '139****5678' }))).toEqual({
    parcelInputNum: 1,
    parcelStockNum: 1,
    noticeFailCount: 1,
  });
  expect(await changes(() => call('parcelApi/pickPacket.do', { packetIds: String(fetched) }))).toEqual({
    parcelOutputNum: 1,
    parcelStockNum: -1,
  });
  const reject = () =>
    call('parcelApi/rejectPacket.do', { packetIds: String(refused), status: '3', content: '客户拒收' });
  // The refused parcel is counted as unusual but does not leave the stock count.
  expect(await changes(reject)).toEqual({ parcelUnusualNum: 1 });
  const plan = (noticeTime: string) =>
    call('userApi/updateNoticeConfig.do', { noticeType: noticeTime ? '2' : '1', noticeTime });
  // Sets the clock to the nine o'clock hour of today; a run at the very end of the day would
  // otherwise find 23:59 already past.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(new Date().setHours(9)); // the planned time lies ahead
  await plan('23:59');
  expect(await changes(() => save())).toEqual({ parcelInputNum: 1, parcelStockNum: 1, parcelDelayNoticeCount: 1 });
  clock.mockRestore();
  // Goes back to notices without a planned time, so the delay doesn't reach into later steps.
  await plan('');
  const wait = (retentionDay: string) =>
    changes(() => call('configApi/setRetentionConfig.do', { companyId: 1, retentionDay }));
  // Only the direction is checked, because the amount depends on the seeded parcels.
  expect((await wait('7')).parcelRetentionCount).toBeLessThan(0);
});

/** A phone on the queue socket, and what it hears. */
async function connect({ userId, token }: Partial<Session>) {
  const phone = new WebSocket(`${station.address.replace('http', 'ws')}/smartStation`);
  const heard: { type: string; content: Record<string, unknown> }[] = [];
  phone.on('message', data => heard.push(JSON.parse(String(data)) as (typeof heard)[number]));
  await once(phone, 'open');
  phone.send(JSON.stringify({ type: 'connect', userId, token }));
  await Promise.race([once(phone, 'message'), once(phone, 'close')]);
  return { phone, heard };
}

const ask = async (mobile: string) => {
  const reply = await fetch(`${station.address}/share/mypackage?id=1001`, {
    method: 'POST',
    body: JSON.stringify({ mobile }),
  });
  return (await reply.json()) as { code?: number; count?: number; error?: string };
};

test('customers queue while the station is at work, and only its own phones hear of them', async () => {
  // No phone has connected yet, so the station does not count as being at work.
  await expect(ask(recipientMobile)).resolves.toEqual({ error: expect.stringContaining('未开工') });
  const other = await connect(await station.signIn('station2'));
  const own = await station.signIn();
  // A real user with a wrong token, to show that the user id alone opens nothing.
  const stranger = await connect({ userId: own.userId, token: 'guessed' });
  const { phone, heard } = await connect(own);
  const place = await ask(recipientMobile);
  expect(place).toEqual({ code: 1, count: expect.any(Number) });
  // Asking again returns the same place and creates no second task, as the single createTask below
  // confirms.
  await expect(ask(recipientMobile)).resolves.toEqual(place);
  await expect(ask('13900000000')).resolves.toEqual({ error: expect.stringContaining('没有查到') });
  const id = station.platform.db.one<number>('SELECT id FROM pickTask WHERE endTime IS NULL');
  phone.send(JSON.stringify({ type: 'updateTaskStatus', packageId: String(id), status: '2' }));
  await once(phone, 'message');
  // The customer raises the number waiting to 1, and finishing the task brings it back to 0.
  expect(heard.map(({ type, content }) => [type, content.waitNum])).toEqual([
    ['connectSuccess', undefined],
    ['createTask', 1],
    ['updateTaskStatus', 0],
  ]);
  // The other station's phone heard only its own connectSuccess, the refused one nothing at all.
  expect([other.heard.length, stranger.heard.length]).toEqual([1, 0]);
  [phone, other.phone, stranger.phone].forEach(socket => socket.terminate());
});
