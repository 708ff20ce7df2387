/*
 * Runs the operations of a station that was started with demo data and signed in once, and
 * compares replies, stored rows and sent texts. The tests share this station, so what one saves or
 * sets is still there for the next: hand-written waybills and numbers have to differ between
 * tests, and some settings are put back at the end. Where time would have to pass, a test moves
 * dates in the database and runs the job itself. The test that restarts the station leaves its
 * choices in force for those after it.
 */
import { sendDueNotices } from '../notices';
import { signOvernight } from '../parcels';
import { TestStation } from '../testing';

const station = new TestStation();
/**
 * The arrow function keeps `this` bound to the station, and the annotation keeps the type
 * parameter for the reply. A refusal rejects here, whereas station.ask resolves with the reply and
 * its code `e`.
 */
const call: typeof station.call = (path, body) => station.call(path, body);

interface Parcel {
  parcelId: number;
  parcelStatus: number;
  takeCode: string;
  recipientMobile: string;
}

beforeAll(async () => {
  await station.start('demo');
  await station.signIn();
});
afterAll(() => station.stop());

let waybills = 0;
/**
 * The number is read before the waybill raises the counter, so the first packet gets 90000 and
 * 781000000000000. These waybills have 15 digits and cannot meet the 14-digit ones written out
 * below. The counter moves even when `fields` replaces the waybill.
 */
const packet = (fields: object = {}) => ({
  frameCode: 'A3-2',
  num: String(90_000 + waybills),
  mailNo: `78${String(10 ** 11 + waybills++)}0`,
  recipientMobile: '13912345678',
  recipientName: '林小满',
  type: '0',
  encodeType: '2',
  ...fields,
});
/**
 * Saves one packet: `fields` changes the packet and `request` what surrounds it. A repeated
 * waybill or code does not reject; the reply then lists it in lstParcelReturn and has no parcelId.
 */
const save = (fields?: object, request: object = {}) =>
  call<{ parcelId?: number; lstParcelReturn: { mailNo: string; repeatType: string }[] }>('parcelApi/savePacket.do', {
    goodsGoingType: '1',
    inputWay: '0',
    companyId: 1,
    packetInfo: [packet(fields)],
    ...request,
  });
/**
 * `type` says what the text is matched with: '0' a code for handing out, '1' a parcel number, '2'
 * a phone number, '3' a waybill. `parcelStatus` names a group and not one state: group '3' holds
 * parcels in state 3 and also in state 6.
 */
const find = (combinedNo: string, type: string, parcelStatus = '0') =>
  call<Parcel[]>('parcelApi/queryParcelByType.do', { combinedNo, type, parcelStatus });
const ids = (parcels: Parcel[]) => parcels.map(({ parcelId }) => parcelId);

/** What a number was sent by SMS, newest first. */
async function texts(mobile: string) {
  const sent = (await (await fetch(`${station.address}/console/api/sms`)).json()) as {
    mobile: string;
    content: string;
  }[];
  return sent.filter(sms => sms.mobile === mobile).map(({ content }) => content);
}

test('a saved parcel raises the shelf maximum, enters the contact book and is announced', async () => {
  await save({ frameCode: '4-1', num: '95000', mailNo: '78000000000001', recipientMobile: '13711110000' });
  await save({ frameCode: 'A4-1', num: '26007', encodeType: '5', mailNo: '78000000000002' });
  // Both frames, 4-1 and A4-1, count under the key 4-1. Numbers of encodeType '5' are kept in a
  // map of their own, where 26007 counts as 7, while 95000 stays whole.
  await expect(call('shelfApi/queryShelfMaxNumDetail.do')).resolves.toMatchObject({
    goodShelvesSerialMap: { '4-1': '95000' },
    goodShelvesDateSerialMap: { '4-1': '7' },
  });
  const { count } = await call<{ count: number }>('recipientApi/queryRecipientPageList.do', {
    curPage: 1,
    pageSize: 1,
  });
  // With a page size of 1 each page holds one contact, so the count from the first query tells
  // which page to ask for.
  const last = await call<{ resultList: object[] }>('recipientApi/queryRecipientPageList.do', {
    curPage: count - 1,
    pageSize: 1,
  });
  expect(last.resultList).toMatchObject([
    { recipientMobile: '13711110000', recipientName: '林小满', sendType: 1, status: 0 },
  ]);
  // The frame was saved as 4-1 and is announced with the letter A in front.
  expect(await texts('13711110000')).toEqual([expect.stringContaining('取件码A4-1-95000')]);
  await save({ frameCode: 'A', num: '95003', mailNo: '78000000000003', recipientMobile: '13711110003' });
  expect(await texts('13711110003')).toEqual([expect.stringContaining('取件码A-95003，')]); // as its label says
  await expect(call('parcelApi/checkMailNo.do', { mailNo: '78000000000001', companyId: 1 })).resolves.toMatchObject({
    repeatNo: true,
  });
});

test('a waybill that was handed out is known, and may come in again', async () => {
  const mailNo = '78000000000009';
  const { parcelId } = await save({ mailNo, num: '95009' });
  await call('parcelApi/pickPacket.do', { packetIds: parcelId, outWay: 2 });
  // For checkMailNo a parcel that has left still makes the waybill a repeated one, yet saving it
  // again succeeds.
  await expect(call('parcelApi/checkMailNo.do', { mailNo })).resolves.toMatchObject({ repeatNo: true });
  // The number differs from the first one, so that the waybill alone is put to the test.
  await expect(save({ mailNo, num: '95008' })).resolves.toMatchObject({ parcelId: expect.any(Number) as number });
});

test('waybills in stock and codes of the day are refused, also without their letter', async () => {
  const taken = { mailNo: '78000000000010', frameCode: 'A1-1', num: '95010' };
  await save(taken);
  // The frame and number are fresh here, so the refusal is due to the waybill: repeatType '1'.
  await expect(save({ mailNo: taken.mailNo })).resolves.toEqual({
    lstParcelReturn: [{ mailNo: taken.mailNo, repeatType: '1' }],
  });
  // The waybill is new, but 1-1 with 95010 is the same code as A1-1 with 95010, which gives
  // repeatType '2'.
  const sameCode = { frameCode: '1-1', num: '95010', mailNo: '78000000000011' };
  await expect(save(sameCode)).resolves.toEqual({ lstParcelReturn: [{ mailNo: sameCode.mailNo, repeatType: '2' }] });
  // The first packet repeats a code. The other two share a waybill, so the second is saved and the
  // third refused; the reply lists just the two refusals, and one refusal does not stop the rest.
  const batch = [packet(sameCode), packet({ mailNo: '78000000000012' }), packet({ mailNo: '78000000000012' })];
  const saveBatch = () =>
    call('parcelApi/savePacketForBatch.do', { inputWay: '1', goodsGoingType: '1', packetInfo: batch });
  await expect(saveBatch()).resolves.toEqual([
    { mailNo: sameCode.mailNo, repeatType: '2' },
    { mailNo: '78000000000012', repeatType: '1' },
  ]);
  await call('userApi/changeUserPacketnumRepeat.do', { packetnumRepeat: '1' });
  await expect(save(sameCode)).resolves.toMatchObject({ lstParcelReturn: [] });
  // Back to refusing repeated codes, which a later test on editing parcels relies on.
  await call('userApi/changeUserPacketnumRepeat.do', { packetnumRepeat: '2' });
});

test('notices follow the station: by channel, merged, at a set time, hidden letter', async () => {
  const recipientMobile = '13733330000';
  const codes = ['95051', '95052', '95053'];
  const batch = (...nums: string[]) =>
    call('parcelApi/savePacketForBatch.do', {
      inputWay: '1',
      goodsGoingType: '1',
      packetInfo: nums.map(num => packet({ num, recipientMobile })),
    });
  await call('configApi/instorageNoticeSetting.do', { setting: { noticeWay: 2 } });
  await call('configApi/smsMergeSetting.do', { setting: { open: true } });
  await call('configApi/setUserConfig.do', { configCode: 'needFrameCode', status: '0' });
  await batch(codes[0]!, codes[1]!);
  // Two parcels saved together for one phone number give a single text with both codes, and the A
  // of the frame A3-2 is left out.
  expect(await texts(recipientMobile)).toEqual([expect.stringContaining('取件码3-2-95051、3-2-95052，')]);

  // From here a notice waits for the set time, so the parcel saved next adds no text yet.
  await call('userApi/updateNoticeConfig.do', { noticeType: '2', noticeTime: '23:59' });
  await batch(codes[2]!);
  expect(await texts(recipientMobile)).toHaveLength(1);
  // Puts the due time of the waiting notices (noticeStatus 6) into the past, so that the job below
  // finds them due without waiting for the clock.
  station.platform.db.run("UPDATE parcel SET delayTime = '2000-01-01 08:00:00' WHERE noticeStatus = 6");
  sendDueNotices(station.platform);
  expect(await texts(recipientMobile)).toHaveLength(2);

  await call('parcelApi/savePacket.do', { goodsGoingType: '2', packetInfo: [packet({ recipientMobile })] });
  expect(await texts(recipientMobile)).toHaveLength(2);
  // Ends the set time and the hidden letter for the tests that follow. The channel and the merging
  // stay as set here.
  await call('userApi/updateNoticeConfig.do', { noticeType: '1' });
  await call('configApi/setUserConfig.do', { configCode: 'needFrameCode', status: '1' });
});

test('a parcel moves between the groups, and only along its road', async () => {
  const mailNo = '78000000000020';
  const { parcelId } = await save({ mailNo, recipientMobile: '13722220000' });
  const packetIds = String(parcelId);
  // Names the groups in which the waybill is found. One parcel gives a single name such as '3';
  // had it been in two groups at once, the result would be '0,1' or the like.
  const group = async () => {
    const found = await Promise.all(
      ['0', '1', '3'].map(async status => [status, (await find(mailNo, '3', status)).length] as const),
    );
    return found
      .filter(([, count]) => count)
      .map(([status]) => status)
      .join();
  };
  // The steps run in order on one parcel, each starting from the state the last one left.
  // `expected` is the refusal, or the group the parcel is in after a step that succeeded. Its road
  // here is 0, then 3, then 6, and state 6 is still found in group '3'.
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
    // Success gives an empty refusal, so the group is asked for instead. The pattern takes off a
    // leading number with its full-width colon, leaving the words.
    expect([path, refusal.replace(/^\d+：/, '') || (await group())]).toEqual([path, expected]);
  }
  // The waybill left the station, so it may come again.
  const handOut = () => call<{ parcel: Parcel }>('parcelApi/pickParcelByMailNo.do', { mailNo, outWay: 2 });
  await expect(save({ mailNo })).resolves.toMatchObject({ lstParcelReturn: [] });
  // Two parcels now bear this waybill, one sent back and one waiting; handing out by waybill takes
  // the waiting one.
  const { parcel } = await handOut();
  expect(parcel.parcelStatus).toBe(1);
  // Brings the waybill into stock a third time, so putting the handed-out parcel back would leave
  // two waiting with the same waybill, and that is refused.
  await save({ mailNo });
  await expect(call('parcelApi/reStorageByParcelId', { parcelId: String(parcel.parcelId) })).rejects.toThrow(
    '运单号重复',
  );
  await handOut();
  // Nothing with this waybill is waiting any more. A known waybill answers T0002, one that the
  // station has not seen T0001.
  await expect(station.ask('parcelApi/pickParcelByMailNo.do', { mailNo, outWay: 2 })).resolves.toMatchObject({
    e: 'T0002',
  });
  await expect(station.ask('parcelApi/pickParcelByMailNo.do', { mailNo: 'none' })).resolves.toMatchObject({
    e: 'T0001',
  });
});

test('a parcel’s edits show in every list, and keep what was left out', async () => {
  const { parcelId } = await save({ frameCode: 'F3-2', num: '95110', mailNo: '78000000000110', comment: '易碎' });
  await save({ num: '95111', mailNo: '78000000000111' });
  // Sends just the changed fields, so each edit below also checks that the earlier ones and the
  // comment survive.
  const edit = (changes: object) => call('parcelApi/modifyParcelInfo.do', { parcelId, date: '202001', ...changes });
  const found = async () => (await find('78000000000112', '3'))[0];

  await edit({ mailNo: '78000000000112', companyId: 2 });
  // The courier belongs to the company, so changing the company has to change the parcel's expId
  // as well.
  const { expId } = await call<{ expId: number }>('expressApi/getCooperationCourier.do', { companyId: 2 });
  await edit({ recipientName: '欧阳晓晓' });
  // takeType '1' shows up in the lists as sendType 4.
  await edit({ takeType: '1' });
  // The new frame comes without a letter, and the code still carries the F of F3-2: F5-0-95119.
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
  await expect(call('shelfApi/queryShelfMaxNumDetail.do')).resolves.toMatchObject({
    goodShelvesSerialMap: { '5-0': '95119' },
  });
  // A3-2 with 95111 is the code of the second parcel saved above, which has the default frame.
  await expect(edit({ frameCode: 'A3-2', num: '95111' })).rejects.toThrow('包裹编号重复');
  await expect(edit({ mailNo: '78000000000111' })).rejects.toThrow('运单号重复');
  await expect(edit({ mailNo: ' ' })).rejects.toThrow('运单号不能为空');

  const photo = { parcelId, signPic: 'http://photos/1.jpg', arriveTime: '', type: 2 };
  await call('parcelApi/updateParcelPic.do', photo);
  await call('parcelApi/updateParcelPic.do', photo); // sent again after a lost reply
  const log = await call<{ handleType: string }[]>('dataApi/getParcelHandleLog.do', { parcelId });
  // The log runs from newest to oldest: one entry 16 although the photo came twice, then the
  // inbound entry 0. The edits leave no entry.
  expect(log.map(({ handleType }) => handleType)).toEqual(['16', '0']);
});

test('a photo that is added leaves the first one to be seen', async () => {
  // The address is read before the second photo is added, since the old address is what has to go
  // on answering.
  const { id, putPicUrl } = station.platform.db.get<{ id: number; putPicUrl: string }>(
    "SELECT * FROM parcel WHERE stationId = 1001 AND putPicUrl <> ''",
  )!;
  await call('parcelApi/updateParcelPic.do', { parcelId: id, signPic: 'http://photos/2.jpg', type: 2 });
  expect((await fetch(station.address + putPicUrl)).status).toBe(200);
});

test('a batch does what can still be done, unless it names a parcel of another station', async () => {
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
  // One foreign parcel refuses the whole call. Had the first parcel been handed out all the same,
  // the next call would find nothing waiting and reject.
  await expect(call('parcelApi/pickPacket.do', { packetIds: `${handedOut},${foreign}` })).rejects.toThrow('包裹不存在');

  // A super password is neither needed nor of any use.
  await call('parcelApi/pickPacket.do', {
    packetIds: `${handedOut},${handedOut}`,
    outWay: 2,
    outSource: '1',
    superPwd: '1',
    comment: '',
  });
  // The first parcel is already handed out and is passed over; the second one becomes 3.
  await call('parcelApi/rejectPacketV2.do', { packetIds: `${handedOut},${refused}`, status: '3' });
  // The second parcel is no longer waiting, so it stays at 3 and just the third becomes 4.
  await call('parcelApi/rejectPacketV2.do', { packetIds: `${refused},${abnormal}`, status: '4' });
  expect(await states()).toEqual([1, 3, 4, 0]);
  await call('parcelApi/batchPickPacketForReject.do', {
    packets: ids.map(parcelId => ({ parcelId, status: '7' })),
    content: '退回',
  });
  // Status 7 was asked for all four, but the state a parcel is in decides: 3 becomes 6, 4 becomes
  // 7, and those handed out or waiting stay as they are.
  expect(await states()).toEqual([1, 6, 7, 0]);
  await call('parcelApi/pickPacket.do', { packetIds, outWay: 2, comment: '本人签收' });
  expect(await states()).toEqual([1, 6, 7, 1]);

  const { db } = station.platform;
  // One entry for handing out, although the id was sent twice in one call and again in later ones.
  expect(db.all('SELECT handleType FROM parcelLog WHERE parcelId = ? ORDER BY id', handedOut)).toEqual([
    { handleType: 0 },
    { handleType: 1 },
  ]);
  // The empty comment left the first parcel's own in place, and so did the later call that passed
  // it over. The waiting parcel took the comment it was handed out with.
  expect(db.all('SELECT comment FROM parcel WHERE id IN (?, ?) ORDER BY id', handedOut, waiting)).toEqual([
    { comment: '易碎' },
    { comment: '本人签收' },
  ]);
});

test('what lies under a light may be fetched by its recipient', async () => {
  const [{ parcelId: lit }, { parcelId: dark }] = [await save({ lightDeviceCode: 'L1-1' }), await save()];
  const allow = (id?: number) => call('parcelSmartApi/pickParcelOneSelf.do', { parcelIds: id });
  // A parcel saved without a light device code is refused; it must still be waiting at the end.
  await expect(allow(dark)).rejects.toThrow('不能自助取件');
  await allow(lit);
  // The console action plays the recipient who takes the parcels that were allowed; they end as
  // handed out with outWay 5.
  await fetch(`${station.address}/console/api/takeLitParcels`, { method: 'POST' });
  await expect(call('parcelApi/queryParcelByIds.do', { parcelIds: `${lit},${dark}` })).resolves.toMatchObject([
    { parcelStatus: 1, outWay: 5 },
    { parcelStatus: 0 },
  ]);
});

test('the super password that a station sets reaches its phones', async () => {
  const mobile = '13800010001';
  const { verifyId } = await call<{ verifyId: string }>('commonApi/sendVerifyCode.do', { mobile });
  // The code is read from the database, where the test can find it by the verifyId from the reply.
  const verifyCode = station.platform.db.one<string>('SELECT code FROM verification WHERE id = ?', verifyId);
  await call('userApi/setSuperPassword.do', { verifyId, verifyCode, userMobile: mobile, superPassword: '8866' });
  await expect(call('userApi/getUserInfo.do')).resolves.toMatchObject({ superPwd: '8866' });
});

test('finds parcels by what people type, and shows their codes so that every row is right', async () => {
  const shelved = await save({
    frameCode: 'D2-3',
    num: '95302',
    mailNo: '78000000000030',
    recipientMobile: '13755556677',
  });
  const plain = await save({ frameCode: 'A', num: '95303', mailNo: '78000000000031' });
  const { extractCode } = station.platform.db.get<{ extractCode: string }>(
    'SELECT extractCode FROM parcel WHERE id = ?',
    shelved.parcelId,
  )!;
  // Each row is the text, the type and the parcel it should find, or null for no result at all.
  // Type '0' wants the whole code, so 95302 finds nothing while it lies on D2-3, but 95303 is
  // enough on the plain frame A. Type '1' takes the number alone but not its tail 302, and a
  // percent sign is no wildcard.
  const texts: [string, string, typeof plain | null][] = [
    [extractCode, '0', shelved],
    ['D2-3-95302', '0', shelved],
    ['95302', '0', null],
    ['95303', '0', plain], // a label without its letter
    ['95302', '1', shelved],
    ['302', '1', null],
    ['D2-3-95302', '1', shelved],
    ['2-3-95302', '1', shelved],
    ['95303', '1', plain],
    ['A95303', '1', plain],
    ['6677', '2', shelved],
    ['13755556677', '2', shelved],
    ['78000000000030', '3', shelved],
    ['%', '1', null],
  ];
  for (const [text, type, expected] of texts) {
    const found = ids(await find(text, type));
    // A search may also find other parcels, so a hit is checked by membership. For null the whole
    // list is compared with an empty one.
    expect([text, type, expected ? found.includes(expected.parcelId!) : found]).toEqual([
      text,
      type,
      expected ? true : [],
    ]);
  }
  // The frame is returned with its final dash, so that frameCode followed by num gives takeCode:
  // D2-3- and 95302. The plain frame A below has no dash, which gives A95303.
  await expect(find('78000000000030', '3')).resolves.toMatchObject([
    { frameCode: 'D2-3-', num: '95302', takeCode: 'D2-3-95302' },
  ]);
  await expect(find('78000000000031', '3')).resolves.toMatchObject([
    { frameCode: 'A', num: '95303', takeCode: 'A95303' },
  ]);
});

test('companies know the waybills that couriers are bringing', async () => {
  const arrivals = (await (await fetch(`${station.address}/console/api/arrivals`)).json()) as {
    mailNo: string;
    companyId: number;
    recipientMobile: string;
    type: number;
    virtualNumber: string;
  }[];
  const { mailNo, companyId, recipientMobile, type } = arrivals.find(parcel => parcel.virtualNumber === '1')!;
  // The waybill is announced but not yet saved, so it brings its tag and is not a repeated one.
  await expect(call('parcelApi/checkMailNo.do', { mailNo, companyId })).resolves.toMatchObject({
    tag: type,
    repeatNo: false,
  });
  await expect(call('commonApi/getPhoneByMailNo.do', { mailNo, companyId })).resolves.toMatchObject({
    mobile: recipientMobile,
    virtualNumber: '1',
  });
  const { pinyin } = await call<{ pinyin: string }>('expressApi/getExpressFromMailNo.do', { mailNo });
  const companies = await call<{ companyId: number; kdPinyin: string; companyRule: string }[]>(
    'expressApi/queryDeliveryCompany.do',
  );
  // The rule of each company is a regular expression. The match needs equal lengths, so exactly
  // one company may recognise the waybill, and it has to be the one found by the other query.
  expect(companies.filter(({ companyRule }) => new RegExp(companyRule).test(mailNo))).toMatchObject([
    { companyId, kdPinyin: pinyin },
  ]);
});

test('intercepts warn at inbound until they are removed or a week old', async () => {
  const mailNos = ['78000000000041', '78000000000042'];
  const tag = async (mailNo = mailNos[0]) => (await call<{ tag: number }>('parcelApi/checkMailNo.do', { mailNo })).tag;
  await call('intercept/addList', { companyId: 1, interceptType: 3, mailNos });
  // Page numbers are sent as text here. The newest entry comes first, so the waybill added last
  // leads, and the total includes entries from before this test.
  await expect(call('intercept/queryList', { pageSize: '2', currPage: '1' })).resolves.toMatchObject({
    totalCount: 20,
    data: [{ mailNo: mailNos[1], companyName: '中通快递' }, { mailNo: mailNos[0] }],
  });
  expect(await tag()).toBe(3);
  await call('intercept/removeList', { mailNos: [mailNos[0]] });
  expect([await tag(), await tag(mailNos[1])]).toEqual([0, 3]);
  // createdAt counts seconds, so this makes every intercept eight days older, one more than a
  // week. The second waybill then loses its tag without being removed.
  station.platform.db.run('UPDATE intercept SET createdAt = createdAt - 8 * 86400');
  expect(await tag(mailNos[1])).toBe(0);
});

test('where a company is signed for automatically, its parcels are from the next day on', async () => {
  // The first parcel belongs to company 1 by default, the second to company 2, for which automatic
  // signing is not turned on.
  const [known, other] = [await save(), await save({}, { companyId: 2 })].map(({ parcelId }) => parcelId);
  const signed = async () =>
    (await call<{ status: number }[]>('parcelApi/queryParcelByIds.do', { parcelIds: `${known},${other}` })).map(
      ({ status }) => status,
    );
  await call('configApi/openAutoSign.do', { companyId: 1, status: '1' });
  signOvernight(station.platform);
  // Both parcels arrived today, so the first run signs neither.
  expect(await signed()).toEqual([0, 0]);
  // Both parcels get an earlier day of arrival, so that after the second run the company alone
  // makes the difference.
  station.platform.db.run("UPDATE parcel SET arriveDay = '20200101' WHERE id IN (?, ?)", known, other);
  signOvernight(station.platform);
  expect(await signed()).toEqual([1, 0]);
});

test('the black list bars parcels', async () => {
  const recipientMobile = '13766660000';
  const saved = await call<{ id: number }>('recipientApi/updateRecipient.do', {
    recipientName: '周岚',
    recipientMobile,
    status: 0,
    sendType: '3',
  });
  // With status 0 the same number is accepted, which shows that the later refusal comes from the
  // status -1.
  await expect(save({ recipientMobile })).resolves.toMatchObject({ lstParcelReturn: [] });
  await call('recipientApi/updateBlackList.do', { recipientId: saved.id, status: -1, recipientMobile });
  // Unlike a repeated waybill, a barred recipient rejects the whole call.
  await expect(save({ recipientMobile })).rejects.toThrow('黑名单客户');
});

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
  // Couriers with nothing to settle are listed too, which is why the next step looks for one with
  // a count above zero.
  expect(couriers).toContainEqual(
    expect.objectContaining({ unsettledParcelAccountNum: 0, totalPrice: 0, expMoney: expect.any(Number) as number }),
  );
  const { expId, unsettledParcelAccountNum, totalPrice } = couriers.find(courier => courier.unsettledParcelAccountNum)!;
  const bills = await call<Bill[]>('v2/stationCooperationApi/getUnsettledParcelAccount.do', { expId });
  // The overview and the detailed bills must agree: as many bills as were counted, and amounts
  // that add up to the total.
  expect([bills.length, bills.reduce((sum, bill) => sum + bill.frozenAmount, 0)]).toEqual([
    unsettledParcelAccountNum,
    totalPrice,
  ]);
  // The first eight characters of accountId are the day of the bill, in the form of arriveDay, as
  // in 20200101.
  const { day, count } = station.platform.db.get<{ day: string; count: number }>(
    'SELECT arriveDay AS day, count(*) AS count FROM parcel WHERE expId = ? GROUP BY day HAVING day = ?',
    expId,
    bills[0]!.accountId.slice(0, 8),
  )!;
  // Large and ordinary parcels are counted apart on a bill; together they make up all that the
  // courier brought that day.
  expect([day, bills[0]!.largeParcelInputNum + bills[0]!.parcelInputNum]).toEqual([day, count]);

  const { resultList } = await call<{ resultList: { id: number; expId: number }[] }>(
    'v2/stationCooperationApi/queryCooperationExpress.do',
    { branchState: '0', pageSize: 100 },
  );
  // Cancelling takes the id of the cooperation, which has to be looked up from the courier's
  // expId.
  await call('v2/stationCooperationApi/confirmCancelCooperation.do', {
    id: resultList.find(courier => courier.expId === expId)?.id,
  });
  expect((await open()).map(row => row.expId)).not.toContain(expId);
});

test('every choice is what its query answers after a restart', async () => {
  // Each row is the operation that sets, what it is sent, the query, what that is asked and the
  // answer. The names need not match: sendType '1' comes back as status '1', and the shelf's
  // layersNum '0' as the number 0.
  const choices: [set: string, sent: object, query: string, asked: object, answer: object][] = [
    [
      'configApi/setParcelEncodeType.do',
      { parcelEncodeType: '7' },
      'configApi/queryParcelEncodeType.do',
      {},
      { parcelEncodeType: '7' },
    ],
    [
      'configApi/openSubstituteSms.do',
      { status: '1' },
      'configApi/getUserConfig.do',
      { configCode: 'openSubstituteSms' },
      { status: '1' },
    ],
    [
      'configApi/setUserConfig.do',
      { configCode: 'needFrameCode', status: '0' },
      'configApi/getUserConfig.do',
      { configCode: 'needFrameCode' },
      { status: '0' },
    ],
    [
      'userApi/updateNoticeConfig.do',
      { noticeType: '2', noticeTime: '18:30' },
      'userApi/queryNoticeConfig.do',
      {},
      { noticeType: '2', noticeTime: '18:30' },
    ],
    [
      'configApi/instorageNoticeSetting.do',
      { setting: { noticeWay: 5 } },
      'configApi/queryStationServiceConfig',
      {},
      { instorageNoticeConfig: { noticeWay: 5 } },
    ],
    [
      'configApi/smsMergeSetting.do',
      { setting: { open: true } },
      'configApi/queryStationServiceConfig',
      {},
      { smsMergeConfig: { open: true } },
    ],
    [
      'configApi/pickTaskSetting.do',
      { status: 1, type: '2' },
      'configApi/getPickTaskSetting.do',
      {},
      { pickTaskVoiceOrder: 1 },
    ],
    [
      'configApi/setRetentionEncodeType.do',
      { type: 'new', retentionEncodeType: '3,1', sendType: '1', wechatOpen: true, smsOpen: false, voiceOpen: true },
      'configApi/queryRetentionEncodeType.do',
      {},
      { status: '1', retentionEncodeType: '3,1', wechatOpen: true, smsOpen: false, voiceOpen: true },
    ],
    [
      'configApi/setWechatPickParcel.do',
      { wechatPickParcel: '1', durationDeposit: '5', outDepositFreeA: '150' },
      'configApi/queryWechatPickParcel.do',
      {},
      { status: '1', serviceValue: expect.stringContaining('"outDepositFreeA":"150"') as string },
    ],
    [
      'configApi/setRetentionConfig.do',
      { companyId: 1, retentionDay: '6' },
      'configApi/getRetentionConfig.do',
      {},
      expect.arrayContaining([{ companyId: 1, companyName: '中通快递', retentionDay: '6' }]) as object,
    ],
    [
      'tvSendAppApi/post',
      { actionName: 'appSystem/modifyOrderSetting', isNeedRealName: '1' },
      'tvSendAppApi/post',
      { actionName: 'appSystem/queryOrderSetting' },
      { isNeedRealName: '1' },
    ],
    [
      'userExpressCooperationApi/remove.do',
      { expressList: [{ expressId: 3 }] },
      'userExpressCooperationApi/getExpressList.do',
      {},
      expect.not.arrayContaining([{ expressId: 3, expressName: '韵达快递' }]) as object,
    ],
    [
      'userExpressCooperationApi/add.do',
      { expressList: [{ expressId: 12 }], isJoin: 0 },
      'userExpressCooperationApi/getExpressList.do',
      {},
      expect.arrayContaining([{ expressId: 12, expressName: '百世快递' }]) as object,
    ],
    [
      'shelfApi/updateShelf.do',
      { shelfInfo: '[{"shelfCode":"7","layersNum":"0"}]' },
      'shelfApi/queryShelf.do',
      {},
      [{ shelfCode: '7', layersNum: 0, expressCompany: '无' }],
    ],
  ];
  for (const [set, sent] of choices) await call(set, sent);
  // All choices are set before this single restart, so the answers below have to come from what
  // was stored.
  await station.restart();
  // The query is compared along with its reply so that a failure names it.
  for (const [, , query, asked, answer] of choices)
    expect({ query, reply: await call(query, asked) }).toMatchObject({ query, reply: answer });
});

// A layer count has to be a number, and an empty one is not taken as 0. Codes are compared as
// text, so '7' and 7 repeat each other.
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

test('the gateway refuses what it does not know, in words', async () => {
  await expect(call('tvSendAppApi/post', { actionName: 'appSend/simpleSend' })).rejects.toThrow('暂不支持');
  // Every plain object inherits `constructor`, so a careless lookup by name would find a function
  // where no operation exists.
  await expect(call('constructor')).rejects.toThrow('暂不支持');
});
