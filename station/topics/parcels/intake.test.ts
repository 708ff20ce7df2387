/*
 * Runs parcel intake through the station's API calls and checks what a save stores, refuses,
 * announces and remembers. The tests share one demo station and its database, so they mostly pick
 * waybills, codes and mobile numbers of their own, and settings that one test changes outlast it,
 * which is why several are set back at the end. Where time matters, the tests mock the clock or
 * rewrite stored times instead of waiting.
 */
import { sendDueNotices } from '@/station/topics/notices/notices';
import { call, packet, save, station, texts } from '@/station/demoStation';
import { today } from '@/station/plumbing/time';

test('a saved parcel raises the shelf maximum, enters the contact book and is announced', async () => {
  await save({ frameCode: '4-1', num: '95000', mailNo: '78000000000001', recipientMobile: '13711110000' });
  // Numbers with encodeType 5 begin with the day of the month. On the 14th this is '14007', and
  // the shelf maximum is expected as '7', without the day and the leading zeros. Both parcels
  // count for one shelf, since '4-1' and 'A4-1' share the key '4-1', but in separate maps.
  await save({ frameCode: 'A4-1', num: `${today().slice(-2)}007`, encodeType: '5', mailNo: '78000000000002' });
  await expect(call('shelfApi/queryShelfMaxNumDetail.do')).resolves.toMatchObject({
    goodShelvesSerialMap: { '4-1': '95000' },
    goodShelvesDateSerialMap: { '4-1': '7' },
  });
  const { count } = await call<{ count: number }>('recipientApi/queryRecipientPageList.do', {
    curPage: 1,
    pageSize: 1,
  });
  // Pages count from 0 and hold one row here, so page `count - 1` is the last row, where the
  // contact just made is expected.
  const last = await call<{ resultList: object[] }>('recipientApi/queryRecipientPageList.do', {
    curPage: count - 1,
    pageSize: 1,
  });
  expect(last.resultList).toMatchObject([
    { recipientMobile: '13711110000', recipientName: '林小满', sendType: 1, status: 0 },
  ]);
  // The parcel was saved under '4-1', but the text names A4-1: the letter is added before the code
  // is stored.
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
  // The check looks at parcels of every status and so still reports the waybill, while a save
  // refuses it only as long as it is in stock. That is why the save below succeeds.
  await expect(call('parcelApi/checkMailNo.do', { mailNo })).resolves.toMatchObject({ repeatNo: true });
  await expect(save({ mailNo, num: '95008' })).resolves.toMatchObject({ parcelId: expect.any(Number) as number });
});

test('waybills in stock and codes of the day are refused, also without their letter', async () => {
  const taken = { mailNo: '78000000000010', frameCode: 'A1-1', num: '95010' };
  await save(taken);
  // A duplicate doesn't reject the promise: the refusal is part of the answer. repeatType '1'
  // stands for the waybill, '2' for the pick-up code.
  await expect(save({ mailNo: taken.mailNo })).resolves.toEqual({
    lstParcelReturn: [{ mailNo: taken.mailNo, repeatType: '1' }],
  });
  // Without its letter this is still the code stored above, because '1-1' becomes 'A1-1' before
  // the comparison.
  const sameCode = { frameCode: '1-1', num: '95010', mailNo: '78000000000011' };
  await expect(save(sameCode)).resolves.toEqual({ lstParcelReturn: [{ mailNo: sameCode.mailNo, repeatType: '2' }] });
  // The first packet fails on its code, the second is stored, and the third repeats the waybill of
  // the second. The answer therefore lists two refusals and leaves out the packet that was stored.
  const batch = [packet(sameCode), packet({ mailNo: '78000000000012' }), packet({ mailNo: '78000000000012' })];
  const saveBatch = () =>
    call('parcelApi/savePacketForBatch.do', { inputWay: '1', goodsGoingType: '1', packetInfo: batch });
  await expect(saveBatch()).resolves.toEqual([
    { mailNo: sameCode.mailNo, repeatType: '2' },
    { mailNo: '78000000000012', repeatType: '1' },
  ]);
  // Codes are compared only while this setting is '2', so the packet refused above now gets in.
  await call('userApi/changeUserPacketnumRepeat.do', { packetnumRepeat: '1' });
  await expect(save(sameCode)).resolves.toMatchObject({ lstParcelReturn: [] });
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
  // Both parcels go to the notices in one go, which lets them be merged into a single text for the
  // shared number. With needFrameCode at '0' the codes in it lack their letter.
  await batch(codes[0]!, codes[1]!);
  expect(await texts(recipientMobile)).toEqual([expect.stringContaining('取件码3-2-95051、3-2-95052，')]);

  const clock = jest.spyOn(Date, 'now').mockReturnValue(new Date().setHours(9)); // the set time lies ahead
  await call('userApi/updateNoticeConfig.do', { noticeType: '2', noticeTime: '23:59' });
  await batch(codes[2]!);
  // The third parcel is stored, but its notice waits for 23:59, so the merged text is still the
  // only one.
  expect(await texts(recipientMobile)).toHaveLength(1);
  clock.mockRestore();
  // Moving the stored time into the past makes the waiting notice due at once. The mocked clock
  // has to be gone by then, and the sending is started by hand.
  station.platform.db.run("UPDATE parcel SET delayTime = '2000-01-01 08:00:00' WHERE noticeStatus = 6");
  sendDueNotices(station.platform);
  expect(await texts(recipientMobile)).toHaveLength(2);

  // goodsGoingType '2' stores the parcel with the send type for delivery instead of the
  // recipient's own, and the count of texts is expected to stay at 2.
  await call('parcelApi/savePacket.do', { goodsGoingType: '2', packetInfo: [packet({ recipientMobile })] });
  expect(await texts(recipientMobile)).toHaveLength(2);
  await call('userApi/updateNoticeConfig.do', { noticeType: '1' });
  await call('configApi/setUserConfig.do', { configCode: 'needFrameCode', status: '1' });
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
  // toMatchObject also compares the length of an array, so exactly one company's rule may accept
  // the waybill. Two rules that overlap on it would fail here.
  expect(companies.filter(({ companyRule }) => new RegExp(companyRule).test(mailNo))).toMatchObject([
    { companyId, kdPinyin: pinyin },
  ]);
});

test('intercepts warn at inbound until they are removed or a week old', async () => {
  const mailNos = ['78000000000041', '78000000000042'];
  const tag = async (mailNo = mailNos[0]) => (await call<{ tag: number }>('parcelApi/checkMailNo.do', { mailNo })).tag;
  await call('intercept/addList', { companyId: 1, interceptType: 3, mailNos });
  await expect(call('intercept/queryList', { pageSize: '2', currPage: '1' })).resolves.toMatchObject({
    totalCount: 20,
    data: [{ mailNo: mailNos[1], companyName: '中通快递' }, { mailNo: mailNos[0] }],
  });
  expect(await tag()).toBe(3);
  await call('intercept/removeList', { mailNos: [mailNos[0]] });
  // The removed waybill falls back to 0, as it is neither intercepted nor announced, while the
  // other keeps its tag.
  expect([await tag(), await tag(mailNos[1])]).toEqual([0, 3]);
  // createdAt counts seconds: 8 * 86400 takes off eight days, one more than the week for which an
  // intercept warns.
  station.platform.db.run('UPDATE intercept SET createdAt = createdAt - 8 * 86400');
  expect(await tag(mailNos[1])).toBe(0);
});

test('the black list bars parcels', async () => {
  const recipientMobile = '13766660000';
  const saved = await call<{ id: number }>('recipientApi/updateRecipient.do', {
    recipientName: '周岚',
    recipientMobile,
    status: 0,
    sendType: '3',
  });
  // The same recipient is accepted first, so the refusal below can only come from the change of
  // status to -1.
  await expect(save({ recipientMobile })).resolves.toMatchObject({ lstParcelReturn: [] });
  await call('recipientApi/updateBlackList.do', { recipientId: saved.id, status: -1, recipientMobile });
  // Unlike a duplicate, a barred recipient makes the whole call fail, so there is no
  // lstParcelReturn to look at.
  await expect(save({ recipientMobile })).rejects.toThrow('黑名单客户');
});

test('a parcel that names no numbering mode counts in that of its station', async () => {
  // With no encodeType in the packet, the save falls back on the station's parcelEncodeType
  // setting. The number then has to show up in the serial map, not in the one for numbers by date.
  await save({ frameCode: 'A9-1', num: '95200', encodeType: undefined });
  await expect(call('shelfApi/queryShelfMaxNumDetail.do')).resolves.toMatchObject({
    goodShelvesSerialMap: { '9-1': '95200' },
  });
});

test.each([
  ['0', 2],
  ['1', 1],
])('with substitute SMS set to %s, the SMS to a hidden number has state %i', async (status, smsNoticeStatus) => {
  await call('configApi/openSubstituteSms.do', { status });
  // The middle of the number is masked, as companies may deliver it. Only the setting differs
  // between the two runs.
  const { parcelId } = await save({ recipientMobile: '137****4321' });
  await expect(call('parcelApi/queryParcelByIds.do', { parcelIds: parcelId })).resolves.toMatchObject([
    { smsNoticeStatus },
  ]);
});

test('a new station tells the recipient of its first parcel', async () => {
  await station.signIn('newcomer');
  await call('userExpressCooperationApi/add.do', { expressList: [{ expressId: 1 }], isJoin: 0 });
  const { parcelId } = await save();
  await expect(call('parcelApi/queryParcelByIds.do', { parcelIds: parcelId })).resolves.toMatchObject([
    { parcelStatus: 0, smsNoticeStatus: 1 },
  ]);
  // Later calls would otherwise go on as the newcomer, whose station lacks the usual data.
  await station.signIn();
});
