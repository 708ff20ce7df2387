/*
 * Takes the demo station through its pick-up queue: task lists, work status, storage fees, and
 * when customers keep or lose their place. Customers come in over the customer page or the
 * console, phones over the web socket, and the app's requests through call. The tests share one
 * station and its data, so their order matters: the third expects code 4 because the second queued
 * three customers, and it relies on the socket opened there.
 */
import { createHash } from 'node:crypto';
import { once } from 'node:events';
import WebSocket from 'ws';
import type { PickTaskHistory, PickTaskLists } from '@/business/domain/types/pickTask';
import { call, onConsole, save, station, type Parcel } from '@/station/demoStation';
import { dayOf, now } from '@/station/plumbing/time';
import { reportTask } from './pickTasks';

/**
 * The record is turned into text once, so the signature covers exactly what is sent. It is an MD5
 * of that text, userId, clientCode, clientId, timestamp and userPwd, joined without separators;
 * passing another userPwd yields a signature that must be rejected.
 */
function signed(record: object, userPwd = station.session!.userPwd) {
  const bizData = JSON.stringify(record);
  const sign = createHash('md5').update(`${bizData}1001phoneclient17${userPwd}`).digest('hex');
  return { bizData, userId: 1001, clientCode: 'phone', clientId: 'client', timestamp: '17', sign };
}
const lists = () => call<Required<PickTaskLists>>('getPickTaskList', signed({ type: '' }));
const history = async (curPage: number) =>
  (await call<Required<PickTaskHistory>>('getHistoryPickTaskList', signed({ curPage, pageSize: 10 }))).resultList;
/**
 * Status 1 takes the phones of this clientCode off work and 2 puts them back.
 */
const setWork = (status: number, clientCode = 'phone') =>
  call('smartApi/setPickStationWorkStatus.do', { clientCode, status });
const queueAs = async (mobile: string) =>
  (
    await fetch(`${station.address}/share/mypackage?id=1001`, { method: 'POST', body: JSON.stringify({ mobile }) })
  ).json();

/**
 * Waits for the server's first message, which is sent after the phone has joined the queue.
 * Without that wait a test could ask for parcels before the station is at work.
 */
async function connect() {
  const socket = new WebSocket(`${station.address.replace('http', 'ws')}/smartStation`);
  await once(socket, 'open');
  socket.send(JSON.stringify({ type: 'connect', userId: 1001, token: station.session!.token, clientCode: 'phone' }));
  await once(socket, 'message');
}

test('finished tasks come last first, off work too, and only for a signed body', async () => {
  const [first, second] = [await history(1), await history(2)];
  const ends = [...first, ...second].map(task => task.endTime!);
  // A full first page and a second one that isn't empty make sure that the order is checked across
  // the page boundary.
  expect([first.length, second.length > 0]).toEqual([10, true]);
  expect(ends).toEqual(ends.toSorted((one, other) => other - one));
  expect((await lists()).history).toEqual(first.slice(0, 5));
  for (const path of ['getPickTaskList', 'getHistoryPickTaskList'])
    await expect(call(path, signed({}, 'another'))).rejects.toThrow('签名不正确');
});

test('a phone off work hears of no task, and open tasks stay', async () => {
  await connect();
  await onConsole('queue', { count: 3 });
  // No phone joined under this clientCode, so the station stays at work.
  await setWork(1, 'another phone');
  expect(station.platform.queue.isAtWork(1001)).toBe(true);
  await setWork(1);
  // With its only phone off work the station takes no customers, and askForParcels refuses.
  expect((await onConsole('queue', { count: 1 })).status).toBe(400);
  await expect(setWork(3)).rejects.toThrow();
  await setWork(2);

  const [taken, finished, waiting] = (await lists()).unDeal;
  reportTask(station.platform, 1001, Number(taken!.id), '2');
  // Reported done without having been taken in hand: startTime must then be filled in together
  // with endTime, as the last check shows.
  reportTask(station.platform, 1001, Number(finished!.id), '3');
  const {
    unDeal,
    dealing,
    history: [last],
  } = await lists();
  expect([unDeal, dealing].map(tasks => tasks.map(({ id }) => id))).toEqual([[waiting!.id], [taken!.id]]);
  expect(last).toMatchObject({ id: finished!.id, startTime: expect.any(Number) });
});

test("a task has its own parcels and its fee, and is no other station's", async () => {
  const recipientMobile = '13900007777';
  const ids = [
    (await save({ recipientMobile })).parcelId!,
    (await save({ recipientMobile, frameCode: 'D1-1' })).parcelId!,
  ];
  // Five days on the shelf, two more than the durationDeposit of 3 set below.
  station.platform.db.update('parcel', ids[1]!, { arriveDay: dayOf(now() - 5 * 86400) });
  expect(await queueAs(recipientMobile)).toEqual({ code: 4, count: 2 });
  const fees = { withinDepositFreeA: '10', withinDepositFreeD: '200', outDepositFreeA: '1', outDepositFreeD: '1000' };
  await call('configApi/setWechatPickParcel.do', { wechatPickParcel: '1', durationDeposit: '3', ...fees });
  // 10 for the parcel that arrived today, and for the one on shelf D 200 plus 2 × 1000 for the two
  // days beyond the third: 2210.
  expect(await queueAs(recipientMobile)).toMatchObject({ fee: 2210 });

  // Saved after queueing, so it waits under the same number but isn't in the task, and the search
  // by taskId must leave it out.
  await save({ recipientMobile });
  const search = {
    combinedNo: recipientMobile,
    type: '2',
    parcelStatus: '0,1,3',
    taskId: (await lists()).unDeal.at(-1)!.id,
  };
  const found = await call<Parcel[]>('parcelApi/queryParcelByType.do', search);
  expect(found.map(({ parcelId }) => parcelId).sort()).toEqual(ids.sort());
  await station.signIn('station2');
  await expect(call('parcelApi/queryParcelByType.do', search)).rejects.toThrow('取件任务不存在');
});

test('who asks again keeps the place until a parcel is fetched, the turn has come or the day is over', async () => {
  // The test before this one ended signed in as station2.
  await station.signIn();
  await connect();
  const recipientMobile = '13900008888';
  const { db } = station.platform;
  const take = async (mobile = recipientMobile) => (await save({ recipientMobile: mobile })).parcelId;
  const fetchParcel = (packetIds?: number) => call('parcelApi/pickPacket.do', { packetIds });
  const waiting = async () => (await lists()).unDeal.filter(task => task.customerMobile === recipientMobile);

  const first = await take();
  // A masked number that fits counts as this customer's, hence the 2 below.
  await take('139****8888');
  const { code, count } = await queueAs(recipientMobile);
  expect(count).toBe(2);
  await take();
  expect(await queueAs(recipientMobile)).toMatchObject({ code, count: 3 });
  // The task still lists this parcel, which no longer waits, so the customer loses the place and
  // gets the next number.
  await fetchParcel(first);
  expect(await queueAs(recipientMobile)).toMatchObject({ code: code + 1, count: 2 });

  const id = Number((await waiting())[0]!.id);
  reportTask(station.platform, 1001, id, '2');
  expect(await queueAs(recipientMobile)).toMatchObject({ code: code + 2, count: 2 });
  // The id is unchanged: asking again after the turn has come renews the same task and adds no
  // second one.
  expect(await waiting()).toMatchObject([{ id, code: code + 2 }]);
  reportTask(station.platform, 1001, id, '3');
  expect(await waiting()).toEqual([]);

  await queueAs(recipientMobile);
  // Moves all tasks to yesterday, so today has no highest code and numbering begins at 1.
  db.run('UPDATE pickTask SET createTime = createTime - 86400');
  expect(await queueAs(recipientMobile)).toMatchObject({ code: 1, count: 2 });
  expect(await waiting()).toHaveLength(1);
});

test("who is left over from yesterday's queue doesn't pass for today's customer of the same number", async () => {
  const [yesterdays, todays] = ['13900008881', '13900008882'] as const;
  for (const recipientMobile of [yesterdays, todays]) await save({ recipientMobile });
  const { code } = await queueAs(yesterdays);
  // The test before left code 1 for today and this customer got 2. Once that task is moved to
  // yesterday, the next customer gets 2 as well, and only the newer task may show up in the list.
  station.platform.db.run('UPDATE pickTask SET createTime = createTime - 86400 WHERE customerMobile = ?', yesterdays);
  expect(await queueAs(todays)).toMatchObject({ code });
  const waiting = (await lists()).unDeal.filter(task => task.code === code);
  expect(waiting.map(({ customerMobile }) => customerMobile)).toEqual([todays]);
});
