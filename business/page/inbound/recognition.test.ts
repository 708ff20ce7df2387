/*
 * Checks how a waybill's company and a company's courier are chosen, and which type a search text
 * gets. The transport is mocked, so each test sets the server's reply, while the courier chosen
 * last is written with `setSerializer` and read back by the code under test.
 */
import { fetchAPI } from '@/app/request/transport';
import { setSerializer } from '@/app/storage/storage';
import { getSearchType } from '@/business/domain/parcel/searchType';
import { getCompanyByMail, getCooperationCourierList } from './recognition';

// Jest lifts this call above the imports, so `recognition` already gets the mocked transport.
jest.mock('@/app/request/transport');
/**
 * Without data there is no reply at all, not a reply with nothing in it.
 */
const serve = (data?: unknown) =>
  jest.mocked(fetchAPI).mockResolvedValue(data === undefined ? undefined : { e: '200', m: '', d: data, data });

/**
 * The order matters: the rule that can't be compiled stands first and mustn't stop the search, and
 * 2 has to win over 3, whose rule fits the same waybills.
 */
const expressCompanyList = [
  { companyId: 1, companyName: '坏规则', companyRule: '([' },
  { companyId: 2, companyName: '圆通', companyRule: '^YT', kdPinyin: 'yuantong' },
  { companyId: 3, companyName: '也是 YT', companyRule: 'YT' },
  { companyId: 4, companyName: '顺丰', companyRule: '', kdPinyin: 'shunfeng' },
];

// The first row shows that a company's own rule beats the server's answer. No rule fits the SF
// waybill, so there the server's pinyin decides, and an unknown or absent one leaves no company.
test.each([
  ['YT7203941185526', 'shunfeng', 2],
  ['SF7203941185526', 'shunfeng', 4],
  ['SF7203941185526', 'unknown', undefined],
  ['SF7203941185526', undefined, undefined],
])('the company of %s, which the server calls %s', async (mailNo, pinyin, companyId) => {
  serve(pinyin && { pinyin });
  expect((await getCompanyByMail({ expressCompanyList, mailNo })).companyId).toBe(companyId);
});

test("the courier chosen last comes before the server's, as long as the station has him", async () => {
  const expNames = [
    { expId: 11, expName: '张' },
    { expId: 12, expName: '李' },
  ];
  const choose = async () =>
    (await getCooperationCourierList({ selectCompany: { companyId: 2 }, userId: 7 })).selectCourier;
  serve({ expNames, expId: 12 });
  expect(await choose()).toEqual(expNames[1]);
  // The key is the company's id. The courier's id is stored as text and still has to match the
  // number 11.
  await setSerializer({ userId: 7, key: '2', value: '11' });
  expect(await choose()).toEqual(expNames[0]);
  // No courier has the id 99, so the server's 12 counts again.
  await setSerializer({ userId: 7, key: '2', value: '99' });
  expect(await choose()).toEqual(expNames[1]);
  // Now neither the stored 99 nor the server names a courier of the list.
  serve({ expNames });
  expect(await choose()).toEqual({});
});

test('a company without couriers isn’t one whose couriers the server refuses to tell', async () => {
  const ask = () => getCooperationCourierList({ selectCompany: { companyId: 2 }, userId: 7 });
  // Success without data means an empty list, whereas any code but 200 rejects with the server's
  // message.
  jest.mocked(fetchAPI).mockResolvedValue({ e: '200' });
  await expect(ask()).resolves.toEqual({ cooperationCourierList: [], selectCourier: {} });
  jest.mocked(fetchAPI).mockResolvedValue({ e: '500', m: '系统繁忙' });
  await expect(ask()).rejects.toThrow('系统繁忙');
});

// The same six digits change type with `professional`. Four digits count like a whole mobile
// number, but eleven digits that begin with 128 don't.
test.each([
  ['', undefined, '1'],
  ['123456', 0, '0'],
  ['123456', 1, '1'],
  ['5678', 1, '2'],
  ['13812345678', 1, '2'],
  ['12812345678', 1, '3'],
  ['12345678', 1, '1'],
  ['YT7203941', 1, '3'],
])('a search for "%s" with professional %p is of type %s', (text, professional, searchType) => {
  expect(getSearchType(text, professional)).toMatchObject({ combinedNo: text, searchType });
});
