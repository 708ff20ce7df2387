import { call, save, station } from '@/station/demoStation';

test('couriers are billed for the parcels of finished days until the cooperation ends', async () => {
  interface Bill {
    accountId: string;
    largeParcelInputNum: number;
    parcelInputNum: number;
    frozenAmount: number;
  }
  const open = () =>
    call<{ expId: number; unsettledParcelAccountNum: number; totalPrice: number }[]>(
      'v2/stationCooperationApi/getUnsettledParcelAccountNum.do',
    );
  const couriers = await open();
  expect(couriers).toContainEqual(
    expect.objectContaining({ unsettledParcelAccountNum: 0, totalPrice: 0, expMoney: expect.any(Number) as number }),
  );
  const { expId, unsettledParcelAccountNum, totalPrice } = couriers.find(courier => courier.unsettledParcelAccountNum)!;
  const bills = await call<Bill[]>('v2/stationCooperationApi/getUnsettledParcelAccount.do', { expId });
  expect([bills.length, bills.reduce((sum, bill) => sum + bill.frozenAmount, 0)]).toEqual([
    unsettledParcelAccountNum,
    totalPrice,
  ]);
  const { day, count } = station.platform.db.get<{ day: string; count: number }>(
    'SELECT arriveDay AS day, count(*) AS count FROM parcel WHERE expId = ? GROUP BY day HAVING day = ?',
    expId,
    bills[0]!.accountId.slice(0, 8),
  )!;
  expect([day, bills[0]!.largeParcelInputNum + bills[0]!.parcelInputNum]).toEqual([day, count]);

  const { resultList } = await call<{ resultList: { id: number; expId: number }[] }>(
    'v2/stationCooperationApi/queryCooperationExpress.do',
    { branchState: '0', pageSize: 100 },
  );
  await call('v2/stationCooperationApi/confirmCancelCooperation.do', {
    id: resultList.find(courier => courier.expId === expId)?.id,
  });
  expect((await open()).map(row => row.expId)).not.toContain(expId);
});

test('a new price leaves the days before it at the old one', async () => {
  const { db } = station.platform;
  const { id, expId, singlePrice } = db.get<{ id: number; expId: number; singlePrice: number }>(
    "SELECT * FROM courier WHERE stationId = 1001 AND branchState = '0'",
  )!;
  const { parcelId } = await save({}, { expId });
  db.run("UPDATE parcel SET arriveDay = '20200101' WHERE id = ?", parcelId);
  db.run('DELETE FROM bill');
  await call('v2/stationCooperationApi/updateExpressBranchComDz.do', { id, modifiedPrice: 999 });
  await expect(
    call('v2/stationCooperationApi/queryParcelAccount.do', { expId, status: '1,2,3', endDate: '20200101' }),
  ).resolves.toMatchObject({ resultList: [{ parcelInputNum: 1, frozenAmount: singlePrice }] });
});
