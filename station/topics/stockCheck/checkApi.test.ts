/*
 * Plays stock checks through the calls of a demo station, from opening a scope over saving and
 * cancelling to taking out what is missing. The helpers put parcels on shelves, open and save
 * checks and read the results back. The tests share one database, and a check saved today is
 * resumed for the same scope, so each test works on shelf numbers of its own.
 */
import dayjs from 'dayjs';
import type { CheckOrder, CheckParcel, OpenCheck, ShelfStockCount } from '@/business/domain/types/stockCheck';
import { call, save, station } from '@/station/demoStation';
import { StationClient } from '@/station/testing';
import { readParcel } from '@/station/topics/parcels/parcels';

const api = (name: string) => `checkParcelApi/${name}.do`;
/**
 * Without a layer the scope is the whole shelf.
 */
const shelf = (shelfCode: string, layersNum: string | number = '') => ({ checkscope: '1', shelfCode, layersNum });
/**
 * Reads the row anew, since a parcel object taken earlier doesn't follow later moves.
 */
const read = ({ id }: { id: number }) => readParcel(station.platform.db, id);
const take = async (frameCode: string, fields = {}) => read({ id: (await save({ frameCode, ...fields })).parcelId! });
/**
 * Gives the whole reply with its code and message, where call gives the data alone and throws on a
 * refusal.
 */
const open = (scope: object) => station.ask<OpenCheck>(api('selectCheckShelfHave'), scope);
/**
 * Keeps just the id, in the form in which it is spread into later calls.
 */
const newCheck = async (scope: object) => ({ checkorderid: (await open(scope)).d!.checkorderid });
const saveCheck = (check: object, ...parcels: { id: number }[]) =>
  call(api('insertCheckOrder'), { ...check, checkOrderInfo: parcels.map(({ id }) => ({ fParcelId: id })) });
/**
 * Type 0 asks for the scanned parcels and 1 for the missing ones.
 */
const group = (check: object, type: number, nummailmobile = '') =>
  call<CheckParcel[]>('checkParcelInfoApi/selectCheckParcelInfo.do', { ...check, type, nummailmobile });
const idsOf = (parcels: CheckParcel[] = []) => parcels.map(parcel => parcel.f_parcel_id);
const handOut = ({ id }: { id: number }) => call('parcelApi/pickPacket.do', { packetIds: id });

beforeAll(() => {
  // Shelves 7 and 71 show that a code isn't matched by its beginning. Each shelf has two layers,
  // which makes layer 3 unknown below.
  const shelves = ['7', '71', '8', '9', '20', '21', '22', '23'].map(shelfCode => ({ shelfCode, layersNum: 2 }));
  return call('shelfApi/updateShelf.do', { shelfInfo: JSON.stringify(shelves) });
});

test('a parcel lies at the shelf and layer of its code, whatever its letter', async () => {
  // The letters D and A both lead to shelf 7, one parcel on each layer. The fourth would make it
  // two on layer 1, but it is handed out before the count.
  const [here, below, far, gone] = [await take('D7-1'), await take('A7-2'), await take('A71-1'), await take('A7-1')];
  await handOut(gone);
  const counts = await call<ShelfStockCount[]>(api('selectEveryShelfNumber'));
  const { parcelStockNum } = await call('dataApi/getTodayPacelCount.do');
  expect(counts.slice(0, 3)).toMatchObject([
    { shelfCode: 'ALL', count: parcelStockNum },
    { shelfCode: '7', count: 2, layersNum: [{ count: 1 }, { count: 1 }] },
    { shelfCode: '71', count: 1 },
  ]);
  expect(await call(api('selectEveryShelfNumber'), { shelfCode: '7' })).toEqual([counts[1]]);

  const lookUp = (mailNo: string, scope = shelf('7')) => call(api('selectCheckParcel'), { ...scope, mailNo });
  expect(await lookUp(here.mailNo, shelf('7', 1))).toMatchObject({ f_frame_code: here.takeCode });
  // A parcel that lies elsewhere is refused with its own code, so that the reader learns where to
  // look.
  await expect(lookUp(below.mailNo, shelf('7', 1))).rejects.toThrow(below.takeCode);
  await expect(lookUp(far.mailNo)).rejects.toThrow(far.takeCode);
  await expect(lookUp(gone.mailNo)).rejects.toThrow('已出库');
  await expect(lookUp('00000000')).rejects.toThrow('未入库');
  for (const unknown of [shelf('6'), shelf('7', 3)]) expect((await open(unknown)).m).toContain('不存在');
});

test('a saved check goes on until it is cancelled, and then begins anew', async () => {
  // The second parcel has tag 7, which the check reports as type 4.
  const [one, two, three] = [await take('A8-1'), await take('A8-1', { type: '7' }), await take('A8-2')];
  const check = await newCheck(shelf('8'));
  await expect(call(api('outNocheckParcel'), check)).rejects.toThrow('未保存');
  // One parcel is sent twice and must be kept once, at its first place.
  await saveCheck(check, three, one, two, one);
  await handOut(two);
  const again = await open(shelf('8'));
  expect(again).toMatchObject({ e: '201', d: check });
  // The parcel handed out since the save is gone from the resumed list, and the rest keep the
  // order in which they were scanned.
  expect(idsOf(again.d?.checkOrderInfo)).toEqual([three.id, one.id]);
  // The saved group is a copy, so it still shows the parcel that has left.
  expect(await group(check, 0, two.num)).toMatchObject([{ f_parcel_id: two.id, type: 4 }]);
  // One layer of the shelf is a scope of its own and doesn't resume the check of the whole shelf.
  expect((await open(shelf('8', 1))).e).toBe('200');

  await call(api('cancelCheckOrder'), check);
  // Cancelling twice does no harm.
  await call(api('cancelCheckOrder'), check);
  expect(await call(api('selectCheckOrder'), check)).toEqual([]);
  await expect(call(api('outNocheckParcel'), check)).rejects.toThrow('已取消');
  await saveCheck(check, one);
  // Saving revives the cancelled check without its former scans: one parcel is scanned now, and
  // the one on layer 2, scanned before, counts as missing.
  expect(await call<CheckOrder[]>(api('selectCheckOrder'), check)).toMatchObject([{ checknum: 1, nochecknum: 1 }]);
  expect(await call(api('selectCheckOrder'), { starttime: '20200101', endtime: '20200102' })).toEqual([]);

  const other = new StationClient(station.address);
  await other.signIn('station2');
  await expect(other.call(api('outNocheckParcel'), check)).rejects.toThrow('不存在');
  // Neither another station's check nor another station's parcel can be used; both are answered as
  // if they didn't exist.
  const foreign = station.platform.db.get<{ id: number }>('SELECT id FROM parcel WHERE stationId = 1002')!;
  await expect(saveCheck(check, foreign)).rejects.toThrow('不存在');
});

test('a check that was left unsettled goes on only on its own day; the next day counts what lies there by then', async () => {
  const old = await take('A22-1');
  const check = await newCheck(shelf('22'));
  await saveCheck(check, old);
  expect((await open(shelf('22'))).e).toBe('201');
  // One millisecond before today's midnight, the latest time that no longer counts as today.
  const yesterday = dayjs().startOf('day').valueOf() - 1;
  station.platform.db.run(
    'UPDATE checkOrder SET openedAtMs = ?1, savedAtMs = ?1 WHERE id = ?2',
    yesterday,
    check.checkorderid!,
  );
  const since = await take('A22-1');
  const next = await open(shelf('22'));
  expect(next).toMatchObject({ e: '200', d: { checkOrderInfo: [] } });
  await saveCheck(next.d!, old);
  // The new check opened after this parcel came, so it may be missing; under yesterday's opening
  // time it would have been passed over.
  expect(idsOf(await group(next.d!, 1))).toEqual([since.id]);
});

test('two phones that go on with one check each add what they have found', async () => {
  const [one, two, three, gone, missing] = [
    await take('A23-1'),
    await take('A23-1'),
    await take('A23-1'),
    await take('A23-1'),
    await take('A23-1'),
  ];
  const check = await newCheck(shelf('23'));
  await saveCheck(check, one, gone);
  await saveCheck(check, two, one);
  await handOut(gone);
  await saveCheck(check, three, one);
  // The second save keeps two, one, gone. The third puts its own scans first and adds those that
  // still lie there: three, one, two.
  expect(idsOf(await group(check, 0))).toEqual([three.id, one.id, two.id]);
  expect(idsOf(await group(check, 1))).toEqual([missing.id]);
});

test('the out-store takes only what was missing at the save and still lies there, once and quietly', async () => {
  const { db } = station.platform;
  // The missing parcel goes to a recipient marked as a fan, and the count of messages must stay
  // the same when it is taken out.
  const recipientMobile = db.one<string>('SELECT recipientMobile FROM recipient WHERE userId = 1001 AND isFan = 1');
  const missing = await take('A9-1', { recipientMobile });
  const [found, refused, moved, back] = [
    await take('A9-1'),
    await take('A9-1'),
    await take('A9-1'),
    await take('A9-1'),
  ];
  await call('parcelApi/addComment.do', { packetIds: missing.id, content: '易碎' });
  await call('parcelApi/rejectPacket.do', { packetIds: refused.id, status: '3' });
  const check = await newCheck(shelf('9', '1'));
  await saveCheck(check, found);
  // After the save one parcel moves to layer 2 and another leaves and comes back. Both were kept
  // as missing, yet neither may be taken out.
  await call('parcelApi/modifyParcelInfo.do', { parcelId: moved.id, frameCode: 'A9-2', num: '1' });
  await handOut(back);
  await call('parcelApi/reStorageByParcelId', { parcelId: back.id });
  const late = await take('A9-1');
  const messages = db.one('SELECT count(*) FROM message');

  await station.ask(api('outNocheckParcel'), check, { appVersion: 'iOS6812' });
  // The repeated call is accepted and changes nothing: two log entries remain, one for each parcel
  // taken out.
  await call(api('outNocheckParcel'), check);
  const statuses = [missing, refused, found, moved, back, late].map(parcel => read(parcel).parcelStatus);
  // An ordinary missing parcel ends in status 1 and the refused one in 6; the other four stay in
  // stock.
  expect(statuses).toEqual([1, 6, 0, 0, 0, 0]);
  expect(read(missing)).toMatchObject({ comment: '易碎', outWay: 1 });
  expect(db.one("SELECT count(*) FROM parcelLog WHERE comment = '盘库出库'")).toBe(2);
  expect(db.one('SELECT count(*) FROM message')).toBe(messages);
  await expect(saveCheck(check, found)).rejects.toThrow('已出库');
  await expect(call(api('cancelCheckOrder'), check)).rejects.toThrow('已出库');
});

test('what came, came back or was moved there while the check ran is not missing', async () => {
  const [missing, back, moved, found] = [
    await take('A20-1'),
    await take('A20-1'),
    await take('A20-2'),
    await take('A20-1'),
  ];
  // Covers layer 1 only, so the parcel on layer 2 enters the scope by its later transfer.
  const check = await newCheck(shelf('20', '1'));
  const late = await take('A20-1');
  await handOut(back);
  await call('parcelApi/reStorageByParcelId', { parcelId: back.id });
  await call('parcelApi/transferParcel.do', { parcelId: moved.id, frameCode: 'A20-1', num: moved.num });
  await saveCheck(check, found);
  // The late, returned and transferred parcels all reached this place after the opening, so one
  // parcel is left as missing.
  expect(idsOf(await group(check, 1))).toEqual([missing.id]);
  await call(api('outNocheckParcel'), check);
  expect([missing, back, moved, late].map(parcel => read(parcel).parcelStatus)).toEqual([1, 0, 0, 0]);
});

test('a parcel of the scope is also found by its code, and by a phone that no other one there has', async () => {
  const [one, two, three] = [
    await take('A21-1', { recipientMobile: '19900005001' }),
    await take('A21-1', { recipientMobile: '19900005002' }),
    await take('A21-2', { recipientMobile: '19900005002' }),
  ];
  const lookUp = (mailNo: string, scope = shelf('21')) =>
    call<CheckParcel>(api('selectCheckParcel'), { ...scope, mailNo });
  for (const text of [one.takeCode, one.takeCode.slice(1), one.recipientMobile])
    expect(await lookUp(text)).toMatchObject({ f_parcel_id: one.id });
  // Two parcels share this phone, but one of them lies on layer 2, and that is enough to choose
  // it. Over the whole shelf the same phone is refused.
  expect(await lookUp('19900005002', shelf('21', '2'))).toMatchObject({ f_parcel_id: three.id });
  await expect(lookUp('19900005002')).rejects.toThrow('请输入运单号');
  await expect(lookUp(two.takeCode, shelf('21', '2'))).rejects.toThrow('不在本次盘点范围');
});
