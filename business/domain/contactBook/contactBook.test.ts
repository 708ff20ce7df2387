/*
 * Tests the contact book through its exported functions, and once through a `Collection` of its
 * own, while the server is replaced by a mock. The contacts outlive a single test, so each test
 * begins by emptying them and clearing the time of the last copy. Tests of the download first lay
 * out the server's pages, then run a copy and compare what the book, the stored time and the mock
 * hold afterwards.
 */
import { apiDeps } from '@/app/request/apiDeps';
import { fetchAPI } from '@/app/request/transport';
import { getDeSerializer, setSerializer } from '@/app/storage/storage';
import { deviceStore } from '@/native/deviceStore';
import { Collection } from './collection';
import {
  addCustomerData,
  findCustomerByName,
  getCustomerData,
  getPhoneUser,
  removeCustomer,
  updateCustomerData,
  updateInsertCustomerInfomById,
  type Contact,
} from './contactBook';
import { containing, fittingPhone } from './query';

// Jest moves this call above the imports, so the contact book gets the mocked transport too.
jest.mock('@/app/request/transport');
const request = jest.mocked(fetchAPI);

const station = 7;
/**
 * `more` is spread last and can therefore override the station and the type as well.
 */
const contact = (recipientMobile: string, more: Partial<Contact> = {}): Contact => ({
  userId: station,
  customerType: 1,
  recipientName: '',
  recipientMobile,
  ...more,
});
const phones = async (query: Parameters<typeof findCustomerByName>[0] = { userId: station }) =>
  (await findCustomerByName(query)).map(found => found.recipientMobile);
const lastCopy = { userId: station, key: 'lastCustomer' };

/** The server answers these pages; a text stands for a refusal, undefined for a page that never came. */
function servePages(...pages: (Contact[] | string | undefined)[]) {
  // Also forgets earlier calls, so that counts of requests start here.
  request.mockReset();
  request.mockImplementation(async ({ params }) => {
    // `curPage` counts from 1, the array from 0.
    const page = pages[Number(params?.curPage) - 1];
    if (page === undefined) throw new Error('no answer');
    // The count is 5 whatever the pages hold; with two contacts a page, progress therefore speaks
    // of 3 pages.
    return typeof page === 'string'
      ? { e: '500', m: page, d: '' }
      : { e: '200', m: '', d: '', data: { resultList: page, count: 5 } };
  });
}

beforeEach(async () => {
  // Without `multi` only the first contact would go.
  await removeCustomer({}, { multi: true });
  await setSerializer({ ...lastCopy, value: '' });
});

test('searches take typed text literally and understand masked phones', async () => {
  await addCustomerData([
    contact('13812345678', { recipientName: '王(小)明' }),
    contact('13912345678', { recipientName: 'A.Li' }),
    contact('13800005678', { customerType: 2 }),
    contact('13812345678', { userId: 8 }),
  ]);
  // The station is asked for as a text though it is stored as a number, and must match all the
  // same. Type 1 leaves out 13800005678.
  const find = (typed: string) => phones({ userId: '7', customerType: 1, $text: typed });
  expect(await find('(小)')).toEqual(['13812345678']);
  expect(await find('a.l')).toEqual(['13912345678']);
  // As a pattern, the dot would match every contact; taken literally, it is only in "A.Li".
  expect(await find('.')).toEqual(['13912345678']);
  expect(await find('1234')).toEqual(['13812345678', '13912345678']);
  // An empty text is no text search, so the other conditions alone decide.
  expect(await find('')).toEqual(['13812345678', '13912345678']);
  expect(await phones({ recipientName: containing('.'), recipientMobile: containing('3912') })).toEqual([
    '13912345678',
  ]);
  // The first contact matches by its name, the third by the zeros inside its phone.
  const $or = [{ recipientName: containing('小') }, { recipientMobile: containing('0000') }];
  expect(await phones({ userId: station, $or })).toEqual(['13812345678', '13800005678']);
  const fit = (masked: string) => phones({ userId: station, recipientMobile: fittingPhone(masked) });
  expect(await fit('5678')).toEqual(['13812345678', '13912345678', '13800005678']);
  // Both ends must fit: 13912345678 has the right last four digits but the wrong start.
  expect(await fit('138****5678')).toEqual(['13812345678', '13800005678']);
  // 13800005678 contains 0000, but not at its end.
  expect(await fit('*******0000')).toEqual([]);
  expect(await getPhoneUser('13812345678', station)).toMatchObject({ recipientName: '王(小)明' });
  // This number is stored, but with type 2, and gives an empty object; the four digits below are
  // no whole number and give undefined.
  expect(await getPhoneUser('13800005678', station)).toEqual({});
  expect(await getPhoneUser('5678', station)).toBeUndefined();
});

test('a contact is added once and then changed, its other fields kept', async () => {
  // Neither call waits for the other. The second must still find what the first added, or there
  // would be two contacts.
  await Promise.all([
    updateInsertCustomerInfomById(contact('13812345678', { recipientLabel: '熟客' })),
    updateInsertCustomerInfomById(contact('13812345678', { status: -1 })),
  ]);
  expect(await findCustomerByName({})).toEqual([
    { ...contact('13812345678'), recipientLabel: '熟客', status: -1, _id: expect.any(String) },
  ]);
});

test('a status that comes as a text is read as its number', async () => {
  // One contact is less than the page size of 2, which ends the download; a request for a second
  // page would fail.
  servePages([{ ...contact('13812345678'), status: '-1' as never }]);
  await updateCustomerData(1, station, 2);
  expect(await getPhoneUser('13812345678', station)).toMatchObject({ status: -1 });
});

test('what was written is there after a restart', async () => {
  // A second `Collection` of the same name starts with empty memory and reads what the first one
  // stored, as after a restart. The name keeps these chunks apart from the contact book's.
  const open = () =>
    new Collection<Contact>(
      'restart',
      { indexed: 'recipientMobile', searched: [], identitiesOf: () => [] },
      deviceStore,
    );
  const book = open();
  // With 512 documents a chunk, these fill two chunks and put 76 into a third.
  const added = await book.insert(Array.from({ length: 1100 }, (_, index) => contact(String(13800000000 + index))));
  await book.replace(added[600]!._id, contact('13900000000'));
  // The numbers ending in 000 to 999 match, less number 600, which was just replaced: 999. The 100
  // from 13800001000 on, the replaced one and the one inserted next make 102.
  expect(await book.remove({ recipientMobile: containing('13800000') }, { multi: true })).toBe(999);
  await book.insert([contact('13700000000')]);
  const all = await book.find({});
  expect(all).toHaveLength(102);
  expect(await open().find({})).toEqual(all);
  // Only 13900000000 and 13700000000 end in four zeros; 13800000000 was removed.
  expect(await open().find({ recipientMobile: fittingPhone('0000') })).toHaveLength(2);
});

test("the server's contacts replace the station's own, page by page", async () => {
  await addCustomerData([contact('13800000001'), contact('13800000002', { userId: 8 })]);
  servePages([contact('1'), contact('2')], [contact('3'), contact('4')], []);
  const progress: string[] = [];
  await updateCustomerData(1, station, 2, text => progress.push(text));
  expect(await phones()).toEqual(['1', '2', '3', '4']);
  expect(await phones({ userId: 8 })).toEqual(['13800000002']);
  expect(progress).toEqual(['同步第1页联系人，总页数3页', '同步第2页联系人，总页数3页', '同步第3页联系人，总页数3页']);
  expect(await getDeSerializer(lastCopy)).toMatch(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/);
});

test("what the phone added, changed or deleted during the download stays, and the server's older record doesn't return", async () => {
  const old = [
    contact('13800000001', { id: 1, recipientName: '改名前' }),
    contact('13800000002', { id: 2 }),
    contact('13800000003', { id: 3 }),
    contact('13800000004', { id: 4 }),
  ];
  await addCustomerData(old);
  servePages([...old, contact('13800000006', { id: 6, recipientName: '旧名', status: -1 })]);
  // The progress callback runs during the download, so these changes come after the copy began and
  // before its contacts are put in place. Nothing awaits them, since the collection keeps their
  // order.
  const copying = updateCustomerData(1, station, 6, () => {
    void updateInsertCustomerInfomById(contact('13800000001', { recipientName: '改名后', status: -1 }));
    void removeCustomer({ userId: station, id: 2 }, { multi: true });
    void removeCustomer({ userId: station, id: 3 }, { multi: true }); // its number is changed
    void updateInsertCustomerInfomById(contact('13900000003', { id: 3 }));
    void addCustomerData(contact('13800000005'));
    // Leaves out the type, status and `id`, which the server's older record has to fill in, while
    // the new name wins.
    void updateInsertCustomerInfomById({ userId: station, recipientMobile: '13800000006', recipientName: '新名' });
  });
  await copying;
  const kept = ['13800000001', '13800000004', '13800000005', '13800000006', '13900000003'];
  // Contacts changed meanwhile are added behind the downloaded ones, so the order differs and is
  // sorted away.
  expect((await phones()).sort()).toEqual(kept);
  expect(await getPhoneUser('13800000006', station)).toMatchObject({ id: 6, recipientName: '新名', status: -1 });
  expect(await getPhoneUser('13800000001', station)).toMatchObject({ id: 1, recipientName: '改名后', status: -1 });

  // Nothing changes during this second copy, so the server's list replaces everything, and
  // 13800000005 and 13800000006 disappear.
  servePages(old);
  await updateCustomerData(1, station, 5);
  expect(await phones()).toEqual(old.map(({ recipientMobile }) => recipientMobile));
});

test.each([
  ['refused', '没有权限'],
  ['not answered', undefined],
])('a page that is %s leaves the contacts as they were', async (_, page) => {
  await addCustomerData(contact('13800000001'));
  await setSerializer({ ...lastCopy, value: '2026-12-25 08:00:00' });
  // The first page is full and arrives, so the failure comes when part of the data is already
  // there; none of it may show.
  servePages([contact('1'), contact('2')], page);
  await expect(updateCustomerData(1, station, 2)).rejects.toThrow(page ?? 'no answer');
  expect(await phones()).toEqual(['13800000001']);
  expect(await getDeSerializer(lastCopy)).toBe('2026-12-25 08:00:00');
  expect(request.mock.lastCall?.[0].shouldHandleError).toBe(false);
});

test("a copy that the device can't store is no finished copy", async () => {
  await setSerializer({ ...lastCopy, value: '2026-12-25 08:00:00' });
  servePages([contact('1')]);
  // Only writes of contacts fail; other keys are accepted without being stored, and the spy
  // records them.
  const setItem = jest.spyOn(deviceStore, 'setItem').mockImplementation(async (key: string) => {
    if (key.startsWith('customer_info')) throw new Error('The device is full');
  });
  await expect(updateCustomerData(1, station, 2)).rejects.toThrow('The device is full');
  // Unlike after a failed download, the time of the last copy is cleared. The value set above was
  // written before the spy existed, so this call comes from the copy itself.
  expect(setItem).toHaveBeenCalledWith('7/lastCustomer', '{"wrapValue":""}');
  setItem.mockRestore();
});

test.each([
  // hours since the last copy, contacts held, scanner terminal: copies again
  [undefined, 1, '', true],
  [23, 1, '', false],
  [23, 0, '', true],
  [25, 1, '', true],
  [25, 10001, 'DT50', false],
  [25, 10000, 'DT50', true],
])('%p hours after a copy, %i contacts, terminal "%s": copies again %p', async (hours, count, deviceName, copies) => {
  apiDeps.deviceName = deviceName;
  servePages([]);
  await addCustomerData(Array.from({ length: count }, (_, index) => contact(String(index))));
  // `toISOString` writes UTC, but the stored time is local, so the offset is taken off first: at
  // UTC+8 it is -480 minutes, which moves the clock 8 hours ahead.
  const copied = new Date(
    Date.now() - (hours ?? 0) * 3_600_000 - new Date().getTimezoneOffset() * 60_000,
  ).toISOString();
  // Cuts off milliseconds and the Z. Without hours, the time stays cleared, as if there had never
  // been a copy.
  if (hours) await setSerializer({ ...lastCopy, value: copied.slice(0, 19).replace('T', ' ') });
  getCustomerData({ userId: station });
  // The copy isn't awaited above, so this gives it time to send its request. The empty page ends
  // it after one.
  await new Promise(resolve => setTimeout(resolve, 50));
  expect(request).toHaveBeenCalledTimes(copies ? 1 : 0);
});
