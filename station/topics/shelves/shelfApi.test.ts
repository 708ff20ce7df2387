/*
 * Tests two rules of the shelf operations: a faulty list changes nothing, and the highest numbers
 * pass over yesterday's series.
 */
import dayjs from 'dayjs';
import { call, save } from '@/station/demoStation';

// The last case sends the code once as text and once as a number; both read as '7', so they count
// as duplicates.
test.each([
  [[{ shelfCode: '7', layersNum: '' }], '层数不正确'],
  [[{ shelfCode: '7', layersNum: '三' }], '层数不正确'],
  [[{ shelfCode: ' ', layersNum: 1 }], '不能为空'],
  [
    [
      { shelfCode: '7', layersNum: 1 },
      { shelfCode: 7, layersNum: 2 },
    ],
    '重复',
  ],
])('shelves %j are refused and the stored ones stay', async (shelves, reason) => {
  const before = await call('shelfApi/queryShelf.do');
  await expect(call('shelfApi/updateShelf.do', { shelfInfo: JSON.stringify(shelves) })).rejects.toThrow(reason);
  expect(await call('shelfApi/queryShelf.do')).toEqual(before);
});

test("a layer's highest numbers leave out what was numbered the day before and stored today", async () => {
  const yesterday = dayjs().subtract(1, 'day');
  // On the 5th, 4124 and 0437 belong to the 4th and drop out, though they are stored today. 95200
  // stays because 95 is no day of the month. The day is unpadded for encodeType 2 and has two
  // digits for 5.
  const rows: [layer: string, encodeType: string, num: string][] = [
    ['98-1', '2', `${yesterday.date()}124`],
    ['98-2', '2', '95200'],
    ['98-1', '5', `${yesterday.format('DD')}37`],
    ['98-2', '5', `${dayjs().format('DD')}12`],
  ];
  for (const [layer, encodeType, num] of rows) await save({ frameCode: `A${layer}`, encodeType, num });
  const maxima = await call<Record<string, Record<string, string>>>('shelfApi/queryShelfMaxNumDetail.do');
  // Layer 98-1 has only numbers of yesterday, so it is missing from both maps rather than present
  // with an empty value.
  expect(Object.values(maxima).map(map => [map['98-1'], map['98-2']])).toEqual([
    [undefined, '95200'],
    [undefined, '12'],
  ]);
});
