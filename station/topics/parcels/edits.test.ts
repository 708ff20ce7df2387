/*
 * Runs parcel edits and shelf moves through the public calls and checks what the lists, logs and
 * messages show afterwards. The tests use waybills and numbers of their own, so that parcels saved
 * by one don't clash with those of another. Where a state can't be reached by a call, such as an
 * old arrival, the row is changed in the database.
 */
import { call, find, save, station } from '@/station/demoStation';

test('a parcel’s edits show in every list, and keep what was left out', async () => {
  const { parcelId } = await save({ frameCode: 'F3-2', num: '95110', mailNo: '78000000000110', comment: '易碎' });
  await save({ num: '95111', mailNo: '78000000000111' });
  // Each call sends just the changed fields, so whatever is missing must survive the edit.
  const edit = (changes: object) => call('parcelApi/modifyParcelInfo.do', { parcelId, date: '202001', ...changes });
  const found = async () => (await find('78000000000112', '3'))[0];

  await edit({ mailNo: '78000000000112', companyId: 2 });
  // The parcel's first courier doesn't work for company 2, so the edit is expected to bring in
  // that company's usual one.
  const { expId } = await call<{ expId: number }>('expressApi/getCooperationCourier.do', { companyId: 2 });
  await edit({ recipientName: '欧阳晓晓' });
  await edit({ takeType: '1' });
  // Sent without a letter, the code keeps the F of F3-2 and becomes F5-0.
  await edit({ frameCode: '5-0', num: '95119' });
  await expect(found()).resolves.toMatchObject({
    parcelId,
    companyName: '圆通速递',
    expId,
    recipientName: '欧阳晓晓',
    comment: '易碎',
    sendType: 4,
    takeCode: 'F5-0-95119',
  });
  // The shelf's highest number must follow the edit, under the code without its letter.
  await expect(call('shelfApi/queryShelfMaxNumDetail.do')).resolves.toMatchObject({
    goodShelvesSerialMap: { '5-0': '95119' },
  });
  // The second parcel holds this code and the waybill of the next line, so both edits must be
  // refused.
  await expect(edit({ frameCode: 'A3-2', num: '95111' })).rejects.toThrow('包裹编号重复');
  await expect(edit({ mailNo: '78000000000111' })).rejects.toThrow('运单号重复');
  await expect(edit({ mailNo: ' ' })).rejects.toThrow('运单号不能为空');

  const photo = { parcelId, signPic: 'http://photos/1.jpg', arriveTime: '', type: 2 };
  await call('parcelApi/updateParcelPic.do', photo);
  await call('parcelApi/updateParcelPic.do', photo); // sent again after a lost reply
  const log = await call<{ handleType: string }[]>('dataApi/getParcelHandleLog.do', { parcelId });
  // A single "16" shows that the repeated photo was neither added nor logged again.
  expect(log.map(({ handleType }) => handleType)).toEqual(['16', '0']);
});

test('a photo that is added leaves the first one to be seen', async () => {
  // Takes a seeded parcel that already has a label photo.
  const { id, putPicUrl } = station.platform.db.get<{ id: number; putPicUrl: string }>(
    "SELECT * FROM parcel WHERE stationId = 1001 AND putPicUrl <> ''",
  )!;
  await call('parcelApi/updateParcelPic.do', { parcelId: id, signPic: 'http://photos/2.jpg', type: 2 });
  // The address read before the edit must still be served.
  expect((await fetch(station.address + putPicUrl)).status).toBe(200);
});

test('an older parcel moves to another shelf, but not onto a code of today', async () => {
  const mailNo = '78000000000120';
  const { parcelId } = await save({ frameCode: 'A1-1', num: '95120', mailNo });
  // Sets the arrival back to 2020, so that the parcel's own day and today are two different days
  // for the check on codes.
  station.platform.db.run(
    "UPDATE parcel SET arriveDay = '20200101', arriveTimestamp = 1577880000 WHERE id = ?",
    parcelId,
  );
  // This parcel takes the code today, not on the old parcel's day, so the refusal below proves
  // that today is checked too.
  await save({ frameCode: 'A2-1', num: '95120' });
  const transfer = (frameCode: string) => call('parcelApi/transferParcel.do', { parcelId, frameCode, num: '95120' });
  await expect(transfer('A2-1')).rejects.toThrow('包裹编号重复');
  await transfer('A2-2');
  // Moving to the place it already has must pass: a parcel's own code doesn't count as taken.
  await transfer('A2-2');
  await expect(call('parcelApi/getParcelInfoByMailNo.do', { mailNo })).resolves.toMatchObject({
    parcelId,
    frameCode: 'A2-2',
    num: '95120',
  });
});

// Setting "1" gives the parcel a new extract code on a move, "2" keeps the old one.
test.each([
  ['1', true],
  ['2', false],
])('with the setting %s a move tells the recipient once; a new extract code: %s', async (transferEncodeType, isNew) => {
  const { db } = station.platform;
  // The setting's digit ends both values, 95131 and 95132 for instance, which keeps the two runs
  // from sharing a code or a waybill.
  const [num, mailNo] = [`9513${transferEncodeType}`, `7800000000013${transferEncodeType}`];
  await call('configApi/setTransferEncodeType.do', { transferEncodeType });
  const { parcelId } = await save({ frameCode: 'A1-1', num, mailNo });
  const codeNow = () => db.one<string>('SELECT extractCode FROM parcel WHERE id = ?', parcelId)!;
  const told = () => db.one<number>('SELECT count(*) FROM messageParcel WHERE parcelId = ?', parcelId)!;
  const move = (more = {}) =>
    call('parcelApi/transferParcel.do', { parcelId, mailNo, frameCode: 'A2-2', num, ...more });
  // Saving the parcel may already have sent notices, so the move is measured against this count.
  const [oldCode, atArrival] = [codeNow(), told()];

  // Both refusals come before anything is written, which leaves the parcel at A1-1 for the move
  // that follows.
  await expect(move({ mailNo: '78000000000999' })).rejects.toThrow('运单号与包裹不符');
  await expect(move({ recipientMobile: '138' })).rejects.toThrow('手机号不正确');
  await move();
  const [code, notices] = [codeNow(), told()];
  expect(notices).toBeGreaterThan(atArrival);
  // With a new code the old one finds nothing and the new one finds the parcel; with a kept code
  // both searches find it.
  expect([code !== oldCode, (await find(oldCode, '0')).length, (await find(code, '0')).length]).toEqual([
    isNew,
    isNew ? 0 : 1,
    1,
  ]);
  // The parcel already lies at A2-2, so this call changes no place and must neither renew the code
  // nor send another notice. The masked number has to be accepted.
  await move({ recipientMobile: '138****8642' });
  expect([codeNow(), told()]).toEqual([code, notices]);
});
