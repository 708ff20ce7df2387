import type * as CoMatch from '@/business/domain/types/coMatch';
import { call, onConsole, save, station } from '@/station/demoStation';
import { today } from '@/station/plumbing/time';

const ask = <Payload>(name: string, body: object = {}) => call<Required<Payload>>(`gpApiV2/${name}`, body);
const records = (query: object) =>
  ask<CoMatch.CoMatchRecordPage>('queryParclListByDate', { date: today(), companyId: null, mailType: null, ...query });
const daily = (filter: object) =>
  ask<CoMatch.CoMatchStatistics>('queryDailyParcelData', { beginDate: today(), endDate: today(), ...filter });
const free = { cooperationCode: '164837', expId: 7003 };

test('counts, days and lists tell of the same records', async () => {
  const counts = await ask<CoMatch.CoMatchTodayCounts>('queryTodayData');
  const listed = await Promise.all(['arr', 'disp', 'abnormal'].map(mailType => records({ mailType })));
  expect(listed.map(({ totalCount }) => totalCount)).toEqual([counts.arrivalNum, counts.dispatchNum, 64]);
  expect(await daily({})).toMatchObject({ arrivalTotalNum: counts.arrivalNum, dispatchTotalNum: counts.dispatchNum });
  const { data } = await records({ mailType: 'abnormal', companyId: 125 });
  expect([...new Set(data.map(({ companyName }) => companyName))]).toEqual(['中通快递']);
  expect((await records({ mailType: 'abnormal', companyId: 1 })).totalCount).toBe(0);
});

test('records go to the first account that works for the brand, fail with its warehouse, and outlive it', async () => {
  for (const expName of ['别人', '再一次']) await ask('bindAccount', { ...free, expName });
  expect((await ask<object[]>('gpAccountList')).slice(2)).toMatchObject([{ expName: '唐海燕', companySetting: [] }]);
  for (const companyId of [1, 6]) await onConsole('coMatchBrand', { expId: 7003, companyId, opreationType: 1 });
  await onConsole('warehouse', { expId: 7003, reason: '仓库停电' });
  await save({ mailNo: '78COMATCH0001' }, { companyId: 1 });
  await save({ mailNo: '98COMATCH0002' }, { companyId: 6 });
  await save({ mailNo: '46COMATCH0003' }, { companyId: 3 });
  const { data } = await records({ mailNo: 'COMATCH' });
  expect(data.map(record => record.mailNo.slice(-1) + record.dispatchReturnMsg).join()).toBe(
    '3,2仓库停电,2仓库停电,1,1',
  );

  const failed = async () => (await records({ mailNo: 'COMATCH', mailType: 'abnormal' })).totalCount;
  const parcelIds = data.map(({ parcelId }) => parcelId);
  await ask('reuploadParcelByIds', { parcelIds });
  await onConsole('warehouse', { expId: 7003, reason: '系统升级' });
  await expect(ask('reuploadParcelByIds', { parcelIds: parcelIds.slice(1, 3) })).rejects.toThrow('系统升级');
  expect((await records({ mailNo: 'COMATCH' })).data[1]?.dispatchReturnMsg).toBe('系统升级');
  expect(await failed()).toBe(2);
  await onConsole('warehouse', { expId: 7003, reason: '' });
  await ask('reuploadParcelByIds', { parcelIds });
  expect(await failed()).toBe(0);

  for (const _ of [1, 2]) await ask('unboundAccount', { expId: 7003 });
  await save({}, { companyId: 6 });
  expect(await daily({ expId: 7003, companyId: 181 })).toMatchObject({ arrivalTotalNum: 1, dispatchTotalNum: 1 });
});

test.each([
  ['getAccountByCooperationCode', { cooperationCode: '000000' }, '不存在'],
  ['bindAccount', { ...free, expId: 7004 }, '不符'],
  ['bindAccount', { cooperationCode: '582016', expId: 7001 }, '其他驿站'],
  ['unboundAccount', { expId: 7001 }, '其他驿站'],
  ['reuploadParcelByIds', { parcelIds: [] }, '请选择'],
  ['reuploadParcelByIds', { parcelIds: Array(51).fill(1) }, '最多'],
  ['reuploadParcelByIds', { parcelIds: [1] }, '不存在'],
])('%s refuses another station %j', async (name, request, reason) => {
  await station.signIn('station2');
  await expect(ask(name, request)).rejects.toThrow(reason);
});
