/*
 * Records runs of labels through the app's own operations and checks which are refused and how the
 * others are listed. The steps build on each other: runs recorded early are still counted at the
 * end.
 */
import { call } from '@/station/demoStation';

test('runs are taken with every kind of prefix, and listed by its letter', async () => {
  const record = (type: string, startNum = '1', endNum = '20') =>
    call('commonApi/printLabel.do', { type, startNum, endNum });
  const listed = async (type: string) =>
    (await call<{ label: string }[]>('commonApi/queryPrintLabel.do', { type })).map(({ label }) => label);
  for (const type of ['A', 'F3-2', '3-2']) await record(type);
  await expect(record('A3')).rejects.toThrow('标签类型不正确');
  for (const start of ['1.5', '-5', '21']) await expect(record('A', start)).rejects.toThrow('请输入正确的编号范围');
  expect(await listed('A')).toEqual(['3-2：1-20', 'A：1-20']);
  expect(await listed('F')).toEqual(['F3-2：1-20']);
  expect(await listed('')).toHaveLength(3);
  // From here on new runs are filed under A, whatever their prefix, while earlier ones keep their
  // letter.
  await call('configApi/setUserConfig.do', { configCode: 'needFrameCode', status: '0' });
  await record('F3-2', '21', '40');
  expect([(await listed('F')).length, (await listed('A'))[0]]).toEqual([1, 'F3-2：21-40']);
});
