/*
 * Moves parcels from status to status through the station's API and checks which moves are
 * accepted, how refusals read and what is logged. The tests save their own parcels on the shared
 * demo station and read the outcome back through look-ups or straight from the database. `call`
 * rejects when the station refuses, while `station.ask` resolves to the raw answer with its code
 * in `e` and its data in `d`, so checks of codes use the latter.
 */
import { call, find, save, station, type Parcel } from '@/station/demoStation';
import { signOvernight } from '@/station/topics/signing/overnight';

test('a parcel moves between the groups, and only along its road', async () => {
  const mailNo = '78000000000020';
  const { parcelId } = await save({ mailNo, recipientMobile: '13722220000' });
  const packetIds = String(parcelId);
  // Names the groups that list the waybill. One that showed up in two groups would give '0,1' and
  // fail the comparison.
  const group = async () => {
    const found = await Promise.all(
      ['0', '1', '3'].map(async status => [status, (await find(mailNo, '3', status)).length] as const),
    );
    return found
      .filter(([, count]) => count)
      .map(([status]) => status)
      .join();
  };
  // The order matters, as each step starts from the status that the one before it left. `expected`
  // is either the refusal or the group in which the parcel lies afterwards: a returned problem
  // parcel stays in group 3, and returning it once more is refused.
  const steps: [path: string, body: object, expected: string][] = [
    ['parcelApi/pickPacketForReject.do', { packetIds, status: 6 }, '只有拒收件和异常件才能退回'],
    ['parcelApi/rejectPacketV2.do', { packetIds, status: '3', content: '客户拒收' }, '3'],
    ['parcelApi/pickPacket.do', { packetIds, outWay: 2 }, '所选包裹都已不在待出库状态'],
    ['parcelApi/rejectPacketV2.do', { packetIds, status: '4' }, '只有待出库的包裹才能设为问题件'],
    ['parcelApi/batchPickPacketForReject.do', { packets: [{ parcelId, status: '6' }] }, '3'],
    ['parcelApi/batchPickPacketForReject.do', { packets: [{ parcelId, status: '6' }] }, '只有拒收件和异常件才能退回'],
    ['parcelApi/reStorageByParcelId', { parcelId: packetIds }, '只有已出库的包裹才能重新入库'],
  ];
  for (const [path, body, expected] of steps) {
    const refusal = await call(path, body).then(
      () => '',
      (failure: Error) => failure.message,
    );
    // A refusal is compared without its leading number. An empty message means that the step
    // succeeded, and then the group is looked up instead. The path is compared too, so that a
    // failure shows its step.
    expect([path, refusal.replace(/^\d+：/, '') || (await group())]).toEqual([path, expected]);
  }
  // The waybill left the station, so it may come again.
  const handOut = () => call<{ parcel: Parcel }>('parcelApi/pickParcelByMailNo.do', { mailNo, outWay: 2 });
  await expect(save({ mailNo })).resolves.toMatchObject({ lstParcelReturn: [] });
  const { parcel } = await handOut();
  expect(parcel.parcelStatus).toBe(1);
  await save({ mailNo });
  // The parcel handed out can't come back while a newer one with the same waybill is in stock.
  await expect(call('parcelApi/reStorageByParcelId', { parcelId: String(parcel.parcelId) })).rejects.toThrow(
    '运单号重复',
  );
  await handOut();
  // Several parcels have carried this waybill by now and none is waiting, so the scan judges the
  // latest, which was handed out.
  await expect(station.ask('parcelApi/pickParcelByMailNo.do', { mailNo, outWay: 2 })).resolves.toMatchObject({
    e: 'T0002',
  });
  await expect(station.ask('parcelApi/pickParcelByMailNo.do', { mailNo: 'none' })).resolves.toMatchObject({
    e: 'T0001',
  });
});

test('a batch does what can still be done, unless it names a parcel of another station', async () => {
  // The saves are awaited in turn, so the ids rise in the order of the names below. The queries
  // sorted by id depend on that.
  const ids = [await save({ comment: '易碎' }), await save(), await save(), await save()].map(
    ({ parcelId }) => parcelId!,
  );
  const [handedOut, refused, abnormal, waiting] = ids;
  const packetIds = ids.join();
  const states = async () =>
    (await call<Parcel[]>('parcelApi/queryParcelByIds.do', { parcelIds: packetIds })).map(
      parcel => parcel.parcelStatus,
    );
  const foreign = station.platform.db.one<number>('SELECT id FROM parcel WHERE stationId = 1002 AND parcelStatus = 0');
  // One foreign id refuses the whole request, and the parcel named beside it stays in stock, as
  // the log at the end confirms.
  await expect(call('parcelApi/pickPacket.do', { packetIds: `${handedOut},${foreign}` })).rejects.toThrow('包裹不存在');

  // A super password is neither needed nor of any use.
  await call('parcelApi/pickPacket.do', {
    packetIds: `${handedOut},${handedOut}`,
    outWay: 2,
    outSource: '1',
    superPwd: '1',
    comment: '',
  });
  // The parcel already handed out is passed over, and only the second one becomes 3. In the next
  // call that one is passed over in turn, and the third becomes 4.
  await call('parcelApi/rejectPacketV2.do', { packetIds: `${handedOut},${refused}`, status: '3' });
  await call('parcelApi/rejectPacketV2.do', { packetIds: `${refused},${abnormal}`, status: '4' });
  expect(await states()).toEqual([1, 3, 4, 0]);
  // The status sent along has no effect: every entry says '7', yet the parcel at 3 goes to 6 and
  // only the one at 4 goes to 7.
  await call('parcelApi/batchPickPacketForReject.do', {
    packets: ids.map(parcelId => ({ parcelId, status: '7' })),
    content: '退回',
  });
  expect(await states()).toEqual([1, 6, 7, 0]);
  await call('parcelApi/pickPacket.do', { packetIds, outWay: 2, comment: '本人签收' });
  expect(await states()).toEqual([1, 6, 7, 1]);

  const { db } = station.platform;
  // Its id was sent twice in one request and again in later ones, but the hand-out is logged once.
  expect(db.all('SELECT handleType FROM parcelLog WHERE parcelId = ? ORDER BY id', handedOut)).toEqual([
    { handleType: 0 },
    { handleType: 1 },
  ]);
  // The empty comment sent with the first hand-out left the stored one alone, while a comment with
  // text was taken over.
  expect(db.all('SELECT comment FROM parcel WHERE id IN (?, ?) ORDER BY id', handedOut, waiting)).toEqual([
    { comment: '易碎' },
    { comment: '本人签收' },
  ]);
});

test('what lies under a light may be fetched by its recipient', async () => {
  const [{ parcelId: lit }, { parcelId: dark }] = [await save({ lightDeviceCode: 'L1-1' }), await save()];
  const allow = (id?: number) => call('parcelSmartApi/pickParcelOneSelf.do', { parcelIds: id });
  await expect(allow(dark)).rejects.toThrow('不能自助取件');
  await allow(lit);
  // Allowing a parcel only marks it. This call lets the recipients fetch what is marked, recorded
  // as outWay 5, so the dark parcel stays.
  await fetch(`${station.address}/console/api/takeLitParcels`, { method: 'POST' });
  await expect(call('parcelApi/queryParcelByIds.do', { parcelIds: `${lit},${dark}` })).resolves.toMatchObject([
    { parcelStatus: 1, outWay: 5 },
    { parcelStatus: 0 },
  ]);
});

test('where a company is signed for automatically, its parcels are from the next day on', async () => {
  // The second argument goes beside the packet, where a single save looks for the company.
  const [known, other] = [await save(), await save({}, { companyId: 2 })].map(({ parcelId }) => parcelId);
  const signed = async () =>
    (await call<{ status: number }[]>('parcelApi/queryParcelByIds.do', { parcelIds: `${known},${other}` })).map(
      ({ status }) => status,
    );
  await call('configApi/openAutoSign.do', { companyId: 1, status: '1' });
  signOvernight(station.platform);
  // Both parcels arrived today, so even the company with automatic signing has nothing due yet.
  expect(await signed()).toEqual([0, 0]);
  // With the arrival moved back for both, only the setting of the company still tells them apart.
  station.platform.db.run("UPDATE parcel SET arriveDay = '20200101' WHERE id IN (?, ?)", known, other);
  signOvernight(station.platform);
  expect(await signed()).toEqual([1, 0]);
});

test('a scan alone hands out, names what else waits for the recipient, and tells why not by a code', async () => {
  const recipientMobile = '13700009001';
  const [scanned, other, refused] = ['78000000000901', '78000000000902', '78000000000903'];
  const { parcelId } = await save({ mailNo: scanned, recipientMobile });
  await save({ mailNo: other, recipientMobile });
  const { parcelId: packetIds } = await save({ mailNo: refused, recipientMobile });
  await call('parcelApi/rejectPacketV2.do', { packetIds, status: '3' });
  const scan = (mailNo: string) => station.ask('parcelApi/pickParcelByMailNo.do', { mailNo, outWay: 2 });

  // `arriveTime` is the day of arrival in eight digits, not a time. The refused parcel isn't
  // named, although it has the same recipient, because it isn't waiting.
  expect((await scan(scanned)).d).toMatchObject({
    parcel: { parcelId, parcelStatus: 1, arriveTime: expect.stringMatching(/^\d{8}$/) as string },
    resultParcel: [{ mailNo: other }],
  });
  const codes = await Promise.all(['78000000000900', scanned, refused].map(async mailNo => (await scan(mailNo)).e));
  expect(codes).toEqual(['T0001', 'T0002', 'T0003']);
  // The newest entry comes first. A hand-out by scan alone is logged as 9, one chosen from the
  // list as 1.
  await expect(call('dataApi/getParcelHandleLog.do', { parcelId })).resolves.toMatchObject([
    { handleType: '9' },
    { handleType: '0' },
  ]);
});

test.each([
  ['18512343160', '185****3160'],
  ['185****3160', '18512343160'],
])('after a scan of a parcel for %s the one for %s is named', async (recipientMobile, otherMobile) => {
  const { parcelId } = await save({ recipientMobile: otherMobile });
  // Both rows run on the same station, so each needs its own waybill: the masked number gets
  // 78000000000911, the full one 78000000000912.
  const mailNo = `7800000000${recipientMobile.includes('*') ? '0911' : '0912'}`;
  await save({ mailNo, recipientMobile });
  const { resultParcel } = await call<{ resultParcel: Parcel[] }>('parcelApi/pickParcelByMailNo.do', { mailNo });
  // Parcels from the other row may match as well, so the list only has to contain this one.
  expect(resultParcel.map(parcel => parcel.parcelId)).toContain(parcelId);
});
