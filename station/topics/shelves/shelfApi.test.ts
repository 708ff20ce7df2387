import { call } from '@/station/demoStation';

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
