/*
 * Checks the pure helpers of the parcel lists without rendering anything: shelf codes, names,
 * times, company logos, marked photo addresses and filter options. Small partial records go in and
 * exact texts or objects come out, so a changed separator, suffix or group order fails here. The
 * filter cases replay taps through `tapOption` before `filterFields` turns the selection into
 * request fields.
 */
import type { ParcelRecord } from '@/business/domain/types/parcel';
import {
  filterFields,
  getSortStatusList,
  getWaitOutBoundSortList,
  tapOption,
  type FilterSelection,
} from './listFilters';
import { parcelLogo } from './parcelLogo';
import { withWatermark } from './parcelPhotos';
import { recipientNameOf, shelfCodeOf, timeTextOf } from './parcelTexts';

const parcel = (fields: Partial<ParcelRecord>): ParcelRecord => ({ parcelId: 1, ...fields });

// Columns are `frameCode`, `num`, options and expected code. The number is appended after a
// trailing dash, after a single character or on the pick-up page; otherwise `frameCode` counts as
// whole, so "A5" with "5" stays "A5". An empty `frameCode` drops the number too.
test.each<[string, string, Parameters<typeof shelfCodeOf>[1], string]>([
  ['', '5', {}, ''],
  ['A3-2-', '0005', {}, 'A3-2-0005'],
  ['A3-2-', '0005', { hidesLetter: true }, '3-2-0005'],
  ['A', '0012', {}, 'A0012'],
  ['A', '0012', { hidesLetter: true }, '0012'],
  ['A5', '5', {}, 'A5'],
  ['3-2', '7', {}, '3-2'],
  ['3-2', '7', { originType: 'HomePickupGoodsPage' }, '3-27'],
])('code of %p and %p with %j', (frameCode, num, options, code) => {
  expect(shelfCodeOf(parcel({ frameCode, num }), options)).toBe(code);
});

test('names of more than five characters are cut, missing ones named', () => {
  // Five characters are the longest name kept whole; the sixth brings the cut. The empty string
  // has to reach the fallback just as a missing name does.
  const names = ['欧阳晓晓晓', '欧阳晓晓晓晓', ''].map(recipientName => recipientNameOf(parcel({ recipientName })));
  expect([...names, recipientNameOf(parcel({ recName: '林小满' }))]).toEqual([
    '欧阳晓晓晓',
    '欧阳晓晓晓...',
    '未命名',
    '林小满',
  ]);
});

test('the time is that of what happened last', () => {
  // Month 11 is December, and the helpers take seconds, hence the division. The three times lie an
  // hour apart so that the text tells which one was used.
  const at = (hour: number) => new Date(2026, 11, 26, hour, 30).getTime() / 1000;
  const times = { arriveTimestamp: at(9), outTimestamp: at(10), lastTimestamp: at(11) };
  const texts = [0, 5, 1, 3, 6].map(parcelStatus => timeTextOf(parcel({ ...times, parcelStatus })));
  expect(texts).toEqual(['12/26 09:30入', '12/26 09:30入', '12/26 10:30出', '12/26 11:30出', '12/26 11:30出']);
  // An `outTimestamp` of 0 counts as absent, so `lastTimestamp` (11:30) steps in, while the origin
  // page alone turns the suffix to "入".
  expect(timeTextOf(parcel({ ...times, outTimestamp: 0, parcelStatus: 1 }), 'SignNoOutputPage')).toBe('12/26 11:30入');
  expect(timeTextOf(parcel({ parcelStatus: 0, arriveTimestamp: 0 }))).toBe('入');
});

test('a company is found by its id, its name or its id as text, whichever stands first', () => {
  // One id is a number and the other a string, because lookup keys are built as text and must
  // match either.
  const companies = [
    { companyId: 1, companyName: '中通快递', acPinyin: 'zhongtong' },
    { companyId: '2', companyName: '圆通速递', acPinyin: 'yuantong' },
  ];
  // The second case matches place 1 by id and place 0 by name, and the lower place wins. Without a
  // match the minimum is Infinity, which finds no company and gives an empty logo.
  const found = [{ companyId: 2 }, { companyName: '中通快递', companyId: 2 }, { comId: '2' }, { companyId: 9 }, {}].map(
    fields => parcelLogo(fields, companies),
  );
  expect(found).toEqual(['yuantong', 'zhongtong', 'yuantong', '', '']);
});

test('photos get their lines once, and only web addresses are shown', () => {
  const lines = ['出库时间:2026-12-26 08:30:00', '操作人:station1', '快收驿站'] as const;
  const mark = withWatermark({ putPicUrl: 'http://h/a.jpg' }, lines).picUrlAll!.slice('http://h/a.jpg'.length);
  // Splitting at "/text/" leaves the prefix and three line parts. The replacement decodes what
  // stands before the first slash, which garbles the prefix, so that one is matched as any string.
  // The offsets grow by line: 50, 100, 150.
  expect(
    mark
      .split('/text/')
      .map(part => decodeURIComponent(part).replace(/^[^/]+/, text => Buffer.from(text, 'base64url').toString())),
  ).toEqual([
    expect.any(String) as string,
    ...lines.map(
      (line, index) => `${line}/fill/I0ZGMDAwMA==/gravity/NorthWest/dx/30/dy/${50 * (index + 1)}/fontsize/700`,
    ),
  ]);
  // Three addresses in one: a plain one with its own query, one that isn't a web address, and one
  // already marked, which must not be marked twice.
  const given = { picUrlAll: `http://h/a.jpg?v=2,file:///b.jpg,http://h/c.jpg${mark}`, errorPicUrl: 'http://h/d.jpg' };
  expect(withWatermark(given, lines).picUrlAll).toBe(`http://h/a.jpg?v=2${mark},http://h/c.jpg${mark}`);
  expect(withWatermark({ errorPicUrl: 'b.jpg' }, lines)).toEqual({ picUrlAll: '', errorPicUrl: 'b.jpg' });
});

test('filter panels offer what the list can use', () => {
  expect(Object.keys(getWaitOutBoundSortList())).toEqual([
    '通知状态',
    '提货方式',
    '通知类型',
    '滞留时间',
    '特殊件',
    '客户类型',
    '智能语音',
  ]);
  expect(getWaitOutBoundSortList({ type: '2', other: 'sendOn' })).not.toHaveProperty('通知状态');
  // Both exclusions apply together: "filter" removes 快递柜 and "sendOn" removes 通知类型, leaving five
  // of the seven groups in their order.
  expect(Object.keys(getSortStatusList({ type: 'filter', other: 'sendOn' }))).toEqual([
    '通知状态',
    '提货方式',
    '客户类型',
    '智能语音',
    '特殊件',
  ]);
});

test('delivered parcels are never filtered by their notice', () => {
  const taps = (...pairs: [code: string, group: string][]) =>
    pairs.reduce<FilterSelection>((selection, [code, group]) => tapOption(selection, code, group), {});
  // The order of taps must not matter: choosing delivery clears an earlier notice kind, and a
  // later one is cleared at once.
  expect(filterFields(taps(['2', '通知类型'], ['1', '提货方式']))).toEqual({ sendMode: '1' });
  expect(filterFields(taps(['1', '提货方式'], ['2', '通知类型']))).toEqual({ sendMode: '1' });
  // "all" is sent as an empty string, a double tap leaves no field, and 滞留时间 has no entry in
  // `filterParamKeys`.
  expect(filterFields(taps(['all', '通知状态'], ['3', '特殊件'], ['3', '特殊件'], ['1', '滞留时间']))).toEqual({
    noticeStatus: '',
  });
});
