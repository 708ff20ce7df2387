/*
 * Checks that batch rows survive a phone whose storage is full or slow, on the batch page and on
 * the page of unsent parcels that it opens. The device store is wrapped so that writingTime delays
 * a write and isFull makes it fail. The tests scan a few parcels, turn these two switches around
 * leaving, submitting or going back, and compare the rows in memory with what onDevice finds in
 * the store.
 */
import { setToastView } from '@/common/base/toast';
import { deviceStore } from '@/native/deviceStore';
import { frameSelect, terminalBatch } from './engine/switches';
import { openInbound, phone, rest, stopClock, waybill } from './engine/testing';
import { readScanList, storeScanList, writeScanList, type ScanResultItem } from './scanList';
import { UnsentBatch } from './unsent/UnsentBatch';

jest.mock('@/app/voice/playSound');

const noRoom = '手机存储空间不足，请清理后再操作';
const [w1, w2, w3] = [waybill(1), waybill(2), waybill(3)];
const pass = stopClock();

/**
 * A new account for each test keeps the lists apart, since their key starts with the user's id.
 */
let userId = 0;
let isFull = false;
let writingTime = 0;
beforeEach(() => {
  userId++;
  isFull = false;
  writingTime = 0;
  const { setItem } = deviceStore;
  jest.spyOn(deviceStore, 'setItem').mockImplementation(async (key, text) => {
    if (writingTime) await new Promise(resolve => setTimeout(resolve, writingTime));
    // Looked at after the delay, so a write succeeds or fails by the room there is when it ends,
    // not when it was asked for.
    if (isFull) throw new Error('database or disk is full');
    return setItem(key, text);
  });
});
afterEach(() => jest.restoreAllMocks());

const codes = (rows: ScanResultItem[]) => rows.map(({ barcode }) => barcode);

/** What a start of the app would find. */
async function onDevice() {
  // Read straight from the store, because readScanList can return newer rows that were never
  // written and would hide the difference.
  const { wrapValue } = JSON.parse((await deviceStore.getItem(`${userId}/localScanResultList`))!) as {
    wrapValue: string;
  };
  return codes(JSON.parse(wrapValue) as ScanResultItem[]);
}

const list = () => ({
  readScanList: () => readScanList(userId),
  writeScanList: (rows: ScanResultItem[]) => writeScanList(userId, rows),
  storeScanList: () => storeScanList(userId),
});

async function openWithRow(page = frameSelect) {
  const opened = openInbound(page);
  Object.assign(opened.engine.services.storage, list());
  // A parcel becomes a row when the next one is scanned: after these two, w1 is in the batch and
  // w2 still in the form.
  for (const number of [1, 2]) await opened.scan(waybill(number), phone(number));
  return opened;
}

/** The phone holds the first row when it runs full, and the second joins. */
async function openBatch(page = frameSelect) {
  const opened = await openWithRow(page);
  // From here on w2 joins the rows in memory but its write fails, hence [w2, w1] on the page
  // against [w1] on the device.
  isFull = true;
  await opened.scan(w3, phone(3));
  expect([opened.told, opened.rows(), await onDevice()]).toEqual([[noRoom], [w2, w1], [w1]]);
  return opened;
}

test.each([frameSelect, terminalBatch])('"稍后处理" leaves only once the phone has room for the batch', async page => {
  const { engine, told, opened } = await openBatch(page);
  engine.life.onBackPressed();
  await rest();
  // Emptied in place, as the page pushes into this same array. The toast from the scan then
  // doesn't count.
  told.length = 0;
  engine.life.leave();
  await rest();
  expect([opened, told]).toEqual([[], [noRoom]]);
  isFull = false;
  engine.life.leave();
  await rest();
  expect([opened, await onDevice()]).toEqual([[{ page: 'back' }], [w3, w2, w1]]);
});

test('it waits also for a parcel that was scanned under the question', async () => {
  const { engine, scan, rows, opened } = await openWithRow();
  engine.life.onBackPressed();
  await rest();
  await scan(w3, phone(3));
  // Room runs out after w3 was scanned, so the writes that succeeded earlier can't stand in for
  // the one that leaving needs.
  isFull = true;
  engine.life.leave();
  await rest();
  expect([opened, rows()]).toEqual([[], [w3, w2, w1]]);
});

test.each([frameSelect, terminalBatch])('what is read while a slow phone stores the batch isn’t lost', async page => {
  const { engine, scan, rows, opened } = await openBatch(page);
  engine.life.onBackPressed();
  await rest();
  isFull = false;
  writingTime = 1000;
  engine.life.leave();
  await rest();
  await scan(waybill(4), phone(4));
  void engine.batch.complete(); // the press before counts
  // The first write ends without parcel 4, so the page may not leave yet. A second one takes the
  // other 1000 ms and carries all four rows.
  await pass(1000);
  expect([opened, rows()]).toEqual([[], [waybill(4), w3, w2, w1]]);
  await pass(1000);
  expect([opened, await onDevice()]).toEqual([[{ page: 'back' }], rows()]);
});

test.each([false, true])('a slow phone writes only the newest of the lists that wait, full or not: %s', async full => {
  isFull = full;
  writingTime = 1000;
  const write = (barcode: string) => writeScanList(userId, [{ barcode } as ScanResultItem]);
  const written = [write(w1)];
  await rest();
  // w1 is being written while these two wait. Each list replaces the one before, so w2 can be
  // skipped: the store sees two calls for three writes, and the promise for w2 still settles with
  // the same outcome.
  written.push(write(w2), write(w3));
  await pass(1000);
  await pass(1000);
  const outcome = full ? 'rejected' : 'fulfilled';
  expect((await Promise.allSettled(written)).map(({ status }) => status)).toEqual([outcome, outcome, outcome]);
  expect(
    jest.mocked(deviceStore.setItem).mock.calls.map(([, text]) => [w1, w2, w3].filter(w => text.includes(w))),
  ).toEqual([[w1], [w3]]);
});

test('a row that is deleted just when the page reads the list doesn’t come back', async () => {
  const rows = [w2, w1].map(barcode => ({ barcode }) as ScanResultItem);
  await writeScanList(userId, rows);
  const { getItem } = deviceStore;
  jest.spyOn(deviceStore, 'getItem').mockImplementationOnce(async key => {
    const text = await getItem(key);
    writingTime = 1000;
    // The deletion starts after the old text was read but before it is handed on. That text still
    // has w2, so the reader must prefer the newer list although its write isn't finished.
    void writeScanList(userId, rows.slice(1));
    return text;
  });
  expect(codes(await readScanList(userId))).toEqual([w1]);
  await pass(1000);
});

/** The page of unsent parcels, which the batch page opens. */
async function openUnsent() {
  const batchPage = await openBatch();
  const { engine, opened } = batchPage;
  // This opens the page of unsent parcels, and opened[0] then carries the rows as
  // localScanResultList.
  await engine.batch.complete();
  engine.life.componentWillDisappear();
  const told: string[] = [];
  setToastView(text => void told.push(text));
  const leave = jest.fn();
  const unsent = new UnsentBatch(opened[0]?.params?.localScanResultList as ScanResultItem[], {
    ...list(),
    savePackets: async () => [],
    findInStock: async () => undefined,
    clearOldList: async () => {},
    printLabels() {},
    clearOpener() {},
    leave,
  });
  const goBack = async () => {
    engine.life.componentWillAppear();
    await rest();
    return batchPage.rows();
  };
  return { unsent, told, leave, goBack };
}

test('the back key from the unsent parcels finds all of them, with what was changed there', async () => {
  const { unsent, told, goBack } = await openUnsent();
  // Index 1 of [w3, w2, w1] is w2. The full phone can't store the deletion, yet going back must
  // show it, so it has to come from memory.
  unsent.deleteItemPress(unsent.state.originLocalScanResultList[1]!, 'left');
  await rest();
  await pass(100); // as each toast does
  expect(told).toEqual([noRoom]);
  expect(await goBack()).toEqual([w3, w1]);
});

test('"保存退出" waits for room too', async () => {
  const { unsent, told } = await openUnsent();
  expect(await unsent.isKept()).toBe(false);
  await pass(100);
  expect(told).toEqual([noRoom]);
  isFull = false;
  expect([await unsent.isKept(), await onDevice()]).toEqual([true, [w3, w2, w1]]);
});

test('"保存退出" gives way to "提交入库" while a slow phone still writes', async () => {
  const { unsent, leave } = await openUnsent();
  isFull = false;
  writingTime = 1000;
  const kept = unsent.isKept();
  void unsent.submit();
  await rest();
  await pass(1000);
  // Submitting during the write turns the pending answer to false, so the page isn't left twice.
  // The submit itself leaves only after a further 1000 ms.
  expect([await kept, leave.mock.calls.length]).toEqual([false, 0]);
  await pass(1000);
  expect(leave).toHaveBeenCalled();
});

test('a batch that was taken in doesn’t come back, nor once there is room again', async () => {
  const { unsent, told, leave, goBack } = await openUnsent();
  await unsent.submit();
  await pass(100);
  // The device still holds w1 from before it was full, and the emptied list in memory has to
  // outweigh it. Once there is room, going back leaves the device empty as well.
  expect([leave.mock.calls.length, told, await goBack(), await onDevice()]).toEqual([1, [noRoom], [], [w1]]);
  isFull = false;
  expect([await goBack(), await onDevice()]).toEqual([[], []]);
});

test('another account sees nothing of it', async () => {
  await openBatch();
  expect(await readScanList(userId + 1)).toEqual([]);
  // The device has just w1, so w2 comes from memory, which therefore must be kept per account.
  expect(codes(await readScanList(userId))).toEqual([w2, w1]);
});
