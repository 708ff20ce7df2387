/*
 * Plays whole parcels through an inbound page: labels are scanned, fields typed, saves pressed,
 * and then the engine's state is compared along with what the harness recorded, such as saved
 * packets, uploads, labels, phrases and alerts. The options passed to open set what the server,
 * the contacts and the settings hold. Where timing matters, a reply is kept back with hold or an
 * open promise, so that scans and presses can fall between request and answer. Such a reply has to
 * be held before the scan or press that asks for it.
 */
import { Platform } from 'react-native';
import type { SavePacketResult } from '@/business/domain/types/parcel';
import { Device, openInbound, rest, zhongtong } from './testing';
import { frameSelect, fullScreen, privacy, terminalBatch, terminalSingle, type InboundSwitches } from './switches';

const [w1, w2] = ['78108489537401', '78108489537402'];
const [mobile, other] = ['13857128642', '15968130317'];
const one = { type: 'one' };

/**
 * Spreading world last lets a test replace the route parameters as a whole.
 */
const open = (world: Parameters<typeof openInbound>[1] = {}, page = frameSelect) =>
  openInbound(page, { params: one, ...world });

test('a saved parcel gets its label and photo, and the form the next number', async () => {
  const { engine, scan, saved, labels, uploads, spoken, camera } = open({
    contacts: [{ recipientMobile: mobile, recipientName: '陈志远', recipientLabel: '三楼' }],
  });
  await scan(w1, mobile);
  engine.photo.takePhotoCallback(JSON.stringify({ path: '/1.jpg', mailNo: w1 }));
  await scan(w2, other); // the parcel at hand isn't saved yet
  await engine.saving.savePacket();
  // toMatchObject ignores further fields, but the array must have exactly one entry, so a second
  // save would fail here.
  expect(saved).toMatchObject([
    {
      goodsGoingType: '1',
      inputWay: '0',
      privacySheet: '0',
      companyId: 1,
      expId: 7,
      packetInfo: [
        {
          frameCode: 'A1-1',
          num: '17001',
          mailNo: w1,
          recipientMobile: mobile,
          name: '陈志远',
          comment: '三楼',
          repeatType: 0,
          type: '0',
          encodeType: '2',
        },
      ],
    },
  ]);
  // The printed text joins shelf code and number: A1-1 and 17001 give A1-1-17001. The camera is
  // told once to clear, with the waybill and phone that were saved.
  expect([labels, uploads, spoken.at(-1), camera]).toEqual([
    ['A1-1-17001'],
    [`/1.jpg ${w1}`],
    '入库成功',
    [`clear ${w1} ${mobile}`],
  ]);
  // 17001 is used up by the accepted parcel, so the emptied form already shows 17002.
  expect(engine.state).toMatchObject({ barcode: '', inputPhone: '', inputName: '', autoNumber: '17002' });
  // This is the very scan that was refused above. Being held up mustn't mark it as seen, or the
  // parcel could not be read after the save.
  await scan(w2, other);
  expect(engine.state.barcode).toBe(w2);
});

test('while a save is under way no second press and no scan counts, so nothing is saved twice or cleared with it', async () => {
  const shelf = JSON.stringify({ type: 'hj', code: '3-2' });
  // Does nothing until the save request has reached the server stub, which puts the real resolver
  // here.
  let answer = () => {};
  const page = open({ save: () => new Promise(resolve => (answer = () => resolve({ parcelId: 5 }))) });
  await page.scan(w1, mobile);
  // The second press comes in the same tick, before any promise callback of the first can run, so
  // the guard has to be set synchronously.
  const saves = [page.engine.saving.savePacket(), page.engine.saving.savePacket()];
  // Lets the first press get as far as the server. Otherwise answer would still be the empty
  // function and the saves would never settle.
  await rest();
  await page.scan(w2, other);
  page.engine.intake.scanHjCallback(shelf);
  await page.scan('0A1B2C3DC284');
  // A press in the middle of the request is ignored like the one in the same tick.
  void page.engine.saving.savePacket();
  answer();
  await Promise.all(saves);
  expect([page.saved.length, page.engine.state.barcode]).toEqual([1, '']);
  // The shelf code that came during the save left no trace: the picker still stands at shelf 1,
  // layer 1, and the number went up by one.
  expect(page.engine.state).toMatchObject({ selectPickerValue: ['A', '1', '1'], autoNumber: '17002' });
  // The same two codes count once the save is over. "3-2" splits into shelf 3 and layer 2, where
  // numbering starts at 17001 again, and the light's code is recognised by its twelve characters
  // ending in C284.
  page.engine.intake.scanHjCallback(shelf);
  await page.scan('0A1B2C3DC284');
  expect(page.engine.state).toMatchObject({
    selectPickerValue: ['A', '3', '2'],
    autoNumber: '17001',
    qjcode: '0A1B2C3DC284',
  });
  await page.scan(w2, other);
  expect(page.engine.state.barcode).toBe(w2);
});

// The columns after the name are the phone on the label, the phone that the look-up returns, and
// the phone that must still be on the form at the end.
test.each<[string, string, string, string]>([
  ['on the label', mobile, '', mobile],
  ['known to the express company', '', mobile, mobile],
  ['typed', '', '', mobile],
])('no label takes the place of a whole parcel whose phone was %s', async (_, onLabel, known, inputPhone) => {
  const { engine, scan } = open({ phones: { [w1]: { mobile: known } } });
  await scan(w1, onLabel);
  // Typing is left to the row where neither the label nor the look-up has brought a phone.
  if (!engine.state.inputPhone) engine.form.typePhone(inputPhone);
  await scan(w2, other);
  expect(engine.state).toMatchObject({ barcode: w1, inputPhone });
});

// The first row cuts the last digit off a whole number, leaving ten; the second has just begun.
// Both count as unfinished typing.
test.each<[string, string, string]>([
  ['corrected', mobile, mobile.slice(0, -1)],
  ['missing, and being typed', '', '1'],
])('no label before the camera touches a phone that is %s', async (_, onLabel, typed) => {
  const { engine, scan } = open();
  await scan(w1, onLabel);
  engine.form.typePhone(typed);
  // Two labels try in turn: a strange one, which must not replace the parcel, and the parcel's
  // own, which must not overwrite the digits being typed.
  await scan(w2, other);
  await scan(w1, other);
  expect(engine.state).toMatchObject({ barcode: w1, inputPhone: typed });
  // Emptying the field ends the typing, and with no phone left the parcel's own label may supply
  // one again.
  engine.form.typePhone('');
  await scan(w1, other);
  expect(engine.state.inputPhone).toBe(other);
});

// Photos are kept by waybill, not by the parcel that is on the form when they arrive.
test('the photo of a label that is turned away waits for that label’s own scan', async () => {
  const { engine, scan, uploads } = open();
  const remove = jest.spyOn(engine.services.files, 'remove');
  const photograph = (mailNo: string) =>
    engine.photo.takePhotoCallback(JSON.stringify({ path: `/${mailNo}.jpg`, mailNo }));
  await scan(w1);
  photograph(w1);
  // This photo comes before its label is turned away, which happens on the next line because w1
  // still lacks a phone.
  photograph(w2);
  await scan(w2, other);
  engine.form.typePhone(mobile);
  await engine.saving.savePacket();
  // Now that w1 is saved, the label is accepted and finds the photo taken earlier.
  await scan(w2, other);
  await engine.saving.savePacket();
  expect(uploads).toEqual([w1, w2].map(mailNo => `/${mailNo}.jpg ${mailNo}`));
  await scan('78108489537403');
  photograph('78108489537404');
  // Forgets the removals made so far, so that the last check sees those caused by closing the
  // page.
  remove.mockClear();
  engine.life.componentWillUnmount();
  // The photo belongs to a waybill that was never scanned, so no save could have used it, and its
  // file is deleted on closing.
  expect(remove.mock.calls).toEqual([['/78108489537404.jpg']]);
});

// 15968130317 can't be the number masked as 139****0000, so it is taken off the form and the
// camera is told to forget it. 13912340000 fits the mask and stays.
test('a phone that the express company contradicts goes, and the label may be read again', async () => {
  const { engine, scan, camera } = open({ phones: { [w1]: { mobile: '139****0000' } } });
  await scan(w1, other);
  expect([engine.state.inputPhone, camera]).toEqual(['', ['forget']]);
  await scan(w1, '13912340000');
  expect(engine.state.inputPhone).toBe('13912340000');
});

// The reply may be a bare list or wrap it in lstParcelReturn, and repeatType may be text or
// number. A repeated waybill keeps its number 17001; a repeated parcel number moves on to 17002,
// since 17001 is taken.
test.each([
  [{ lstParcelReturn: [{ mailNo: w1, repeatType: '1' }] }, '运单号重复', '17001'],
  [{ lstParcelReturn: [{ mailNo: w1, repeatType: 2 }] }, '包裹编号重复', '17002'],
  [[{ mailNo: w1, repeatType: 1 }], '运单号重复', '17001'],
])('refused with %j, the parcel stays for correction and prints nothing', async (reply, reason, number) => {
  const { engine, scan, told, spoken, labels } = open({ save: async () => reply });
  await scan(w1, mobile);
  await engine.saving.savePacket();
  // The reason is shown once and also spoken, and the waybill stays on the form so that it can be
  // corrected.
  expect([told, spoken.at(-1), labels, engine.state.barcode, engine.state.autoNumber]).toEqual([
    [reason],
    reason,
    [],
    w1,
    number,
  ]);
});

// The columns after the name are the waybills photographed in turn, the waybill that is finally
// saved, and the uploads. In the fourth row the photo was taken under w1 but is stored under the
// corrected number, so a photo follows its parcel through a correction.
test.each<[string, string[], string, string[]]>([
  ['of the saved waybill, before another label passed the camera', [w1, w2], w1, [`/1.jpg ${w1}`]],
  ['of the saved waybill', [w1], w1, [`/1.jpg ${w1}`]],
  ['without a waybill', [''], w1, [`/1.jpg ${w1}`]],
  ['of the waybill as it was read before its correction', [w1], '78108489537409', ['/1.jpg 78108489537409']],
  ['of another parcel', [w2], w1, []],
])('a photo %s', async (_, photographed, typed, expected) => {
  const { engine, scan, uploads } = open();
  await scan(w1, mobile);
  // File names count from 1, so /1.jpg is the first photo taken.
  photographed.forEach((mailNo, index) =>
    engine.photo.takePhotoCallback(JSON.stringify({ path: `/${index + 1}.jpg`, mailNo })),
  );
  if (typed !== w1) engine.form.typeWaybill(typed);
  await engine.saving.savePacket();
  expect(uploads).toEqual(expected);
});

// Typing alone starts no check here, so the press has to run it and wait for the outcome before it
// sends anything.
test('a waybill typed into a field that keeps the focus is checked before it is saved', async () => {
  const { engine, scan, saved, overlays } = open({ checks: { [w2]: { tag: 3, forbidInput: 1 } } });
  await scan(w1, mobile);
  engine.form.typeWaybill(w2);
  const saving = engine.saving.savePacket();
  await rest();
  // The overlay has gone again by the time the warning is open; it would otherwise cover the page
  // while the operator has to answer.
  expect([engine.state.commonErrorModal, overlays]).toEqual([true, [true, false]]);
  // Removing the parcel is the answer that the pending save waits for. It then settles without a
  // request.
  engine.waybills.removeParcel();
  await saving;
  expect(saved).toEqual([]);
});

// The pick belongs to one waybill: a recognition that finds nothing must keep it for that waybill,
// and clear it for the next.
test('a company picked for an unknown waybill stays when its field is left, but not for the next unknown one', async () => {
  const { engine, saved } = open();
  engine.form.typeWaybill('XY12345678');
  engine.companies.pick({ expressId: 1 });
  engine.form.typePhone(mobile);
  await engine.saving.savePacket();
  expect(saved).toMatchObject([{ companyId: 1, expId: 7 }]);
  // enterWaybill hands over a finished waybill, unlike typeWaybill, so recognition runs without a
  // press.
  engine.form.enterWaybill('XY12345679');
  await rest();
  expect(engine.state.selectCompany).toEqual({});
});

test('iOS asks once for the waybill when a shot brings only the phone', async () => {
  const { engine, scan, told } = open();
  Object.assign(Platform, { OS: 'ios' });
  // Both shots carry the same phone and no code. The operator hears the request once, and the
  // phone isn't put on a form without a waybill.
  for (let shot = 0; shot < 2; shot++) await scan('', mobile);
  expect([told, engine.state.inputPhone]).toEqual([['请先扫描单号'], '']);
});

// The server may send a flag as text or as number. Each row uses the form that a strict comparison
// with the other would miss, and expects the usual effect.
test.each<[string, object, object]>([
  [
    'a tag as a text',
    { checks: { [w1]: { tag: '2' } }, settings: { interceptConfig: '2' } },
    { commonErrorTitle: '代收货款件，请谨慎处理' },
  ],
  [
    'a number for "sends no SMS"',
    { phones: { [w1]: { mobile: '138****8642', substituteSms: 2 } }, settings: { substituteSms: '1' } },
    { inputPhone: '' },
  ],
  [
    'a number for "virtual"',
    { phones: { [w1]: { mobile: '95013000123', virtualNumber: 1 } } },
    { inputPhone: '95013000123' },
  ],
])('a reply with %s means the same', async (_, world, state) => {
  const { engine, scan } = open(world);
  await scan(w1);
  expect(engine.state).toMatchObject(state);
});

test('bill counts that are no list hold no parcel up', async () => {
  const { engine, scan, saved } = open({ stationType: 4 });
  // The cast gets an object past the type where a list is expected; the page must treat it as if
  // no bills were open.
  engine.services.server.getUnsettledParcelAccountNum = async () => ({ e: '200', data: {} as never });
  await engine.bills.load();
  await scan(w1, mobile);
  await engine.saving.savePacket();
  expect(saved).toHaveLength(1);
});

test('a page that closes while it listens lets the microphone go', async () => {
  const { engine } = open();
  // spyOn counts the calls and still runs the original stop.
  const stop = jest.spyOn(engine.services.speech, 'stop');
  await engine.voiceInput.startSpeechRecognition('phone');
  engine.life.componentWillUnmount();
  expect(stop).toHaveBeenCalledTimes(1);
});

test('a lost upload token is asked for again, and one that failed is forgotten', async () => {
  const { engine, scan } = open();
  const { server } = engine.services;
  // One answer for each request: the empty one must lead to another request, and the third is
  // needed after the second has failed.
  const tokens = ['', 'expired', 'fresh'];
  const used: string[] = [];
  server.getUploadToken = async () => tokens.shift() ?? '';
  // An empty address means that the photo wasn't stored, so both uploads fail here.
  server.uploadPhoto = async token => (used.push(token), '');
  for (const mailNo of [w1, w2]) {
    await scan(mailNo, mobile);
    engine.photo.takePhotoCallback(JSON.stringify({ path: `/${mailNo}.jpg`, mailNo }));
    await engine.saving.savePacket();
    await rest();
  }
  // One upload for each parcel. The empty token was never used, and the one that failed with the
  // first parcel wasn't tried again with the second.
  expect(used).toEqual(['expired', 'fresh']);
});

// For the same shelf the usual page sends A1-1 and the privacy page 1-1, both with number 171.
test('with the letter hidden the server still gets one, and the label none; the privacy page sends what it shows', async () => {
  const hidden = { settings: { noShowCharacter: true, parcelEncodeType: '5' } };
  const [usual, ofPrivacy] = [open(hidden), open(hidden, privacy)];
  for (const { scan, engine } of [usual, ofPrivacy]) {
    await scan(w1, mobile);
    await engine.saving.savePacket();
  }
  expect(usual.saved[0]).toMatchObject({
    privacySheet: '0',
    packetInfo: [{ frameCode: 'A1-1', num: '171', encodeType: '5' }],
  });
  expect(ofPrivacy.saved[0]).toMatchObject({ privacySheet: '1', packetInfo: [{ frameCode: '1-1', num: '171' }] });
  // Checked separately, because toMatchObject would pass over an additional field.
  expect(ofPrivacy.saved[0]?.packetInfo[0]).not.toHaveProperty('encodeType');
});

// The shelf is called B3. Both pages must send AB3-2, even the privacy page, which leaves the A
// out for shelf 1.
test.each([frameSelect, privacy])('a hidden letter goes with a shelf whose own code begins with one', async page => {
  const { engine, scan, saved } = open({ settings: { noShowCharacter: true } }, page);
  await scan(w1, mobile);
  engine.numbers.selectPicker(['A普通', 'B3', '2']);
  await engine.saving.savePacket();
  expect(saved[0]?.packetInfo[0]?.frameCode).toBe('AB3-2');
});

test('a new waybill takes nothing of the last recipient along', async () => {
  const { engine, scan } = open(
    { contacts: [{ recipientMobile: mobile, recipientName: '陈志远', recipientLabel: '三楼' }], phones: { [w2]: {} } },
    terminalSingle,
  );
  await scan(w1, '138****8642');
  expect(engine.state).toMatchObject({ inputPhone: mobile, inputName: '陈志远' });
  // The phone is emptied and a masked one typed, so w1 stands there with a phone. On this page
  // that is enough for the next label to take its place unsaved.
  for (const typed of ['', '138****8642']) engine.form.typePhone(typed);
  await scan(w2, '');
  // The look-up for w2 answers with an empty record, so a value left in one of these fields could
  // only come from w1.
  expect(engine.state).toMatchObject({
    barcode: w2,
    inputPhone: '',
    inputName: '',
    recipientLabel: '',
    userStatus: '',
    sevenPhone: '',
    wayBillType: '0',
  });
});

// Status 2 raises a question and holds scans back until a button is pressed; status -1 clears the
// form without asking.
test('a red-listed recipient is asked about and scans wait for the answer; a black-listed one is turned away', async () => {
  const { engine, scan, alerts, spoken } = open({
    contacts: [
      { recipientMobile: mobile, status: 2, recipientName: '沈一鸣' },
      { recipientMobile: other, status: -1 },
    ],
  });
  await scan(w1, mobile);
  expect([engine.state.userStatus, engine.state.inputName, engine.stopScan, alerts[0]?.message]).toEqual([
    '2',
    '沈一鸣',
    true,
    '红名单客户',
  ]);
  alerts[0]?.press('继续入库');
  await scan(w2, other);
  expect(engine.state.barcode).toBe(w1); // it still has to be saved
  engine.form.reset();
  await scan(w1, mobile);
  // This button rejects the parcel: the form is emptied and scanning resumes. The alert is the
  // second one, as the same label was read anew after the reset.
  alerts[1]?.press('剔除');
  expect([engine.state.barcode, engine.stopScan]).toEqual(['', false]);
  await scan(w2, other);
  expect([engine.state.barcode, spoken.at(-1)]).toEqual(['', '黑名单客户']);
});

// The station's setting is on in both rows; the look-up's own flag decides. With "1" the masked
// number stays, with "2" it is dropped and the operator has to supply a whole one.
test.each([
  ['1', '138****8642'],
  ['2', ''],
])('a masked number stays only if the express company can notify it: %s', async (substituteSms, inputPhone) => {
  for (const page of [fullScreen, frameSelect]) {
    const { engine, scan } = open(
      { settings: { substituteSms: '1' }, phones: { [w1]: { mobile: '138****8642', substituteSms } } },
      page,
    );
    await scan(w1);
    expect(engine.state.inputPhone).toBe(inputPhone);
  }
});

// The object list holds what each look-up sends besides waybill and company, one entry for each
// request in order. Full screen asks twice, the second time with the phone. The last column says
// whether the phrase for a virtual number is spoken.
test.each<[string, InboundSwitches, object[], boolean]>([
  ['full screen', fullScreen, [{}, { phone: other }], false],
  ['frame select', frameSelect, [{ alwaysOpen: true, phone: '' }], true],
  ['privacy', privacy, [{}], false],
  ['terminal batch', terminalBatch, [{}], false],
  ['terminal single', terminalSingle, [{ phone: '' }], false],
])('%s asks for a virtual number in its own way, and tells of it only from memory', async (_, page, fields, isTold) => {
  const { engine, scan, lookUps, spoken } = open(
    { settings: { substituteSms: '1' }, phones: { [w1]: { mobile: other, virtualNumber: '1' } } },
    page,
  );
  await scan(w1);
  expect(lookUps).toEqual(fields.map(more => ({ mailNo: w1, companyId: '1', ...more })));
  expect([engine.state.inputPhone, spoken.includes('隐私号面单')]).toEqual([other, isTold]);
});

// The contact's status and the waybill's check both want the operator's attention. The question
// comes first, and the warning must be kept, not lost, until it is answered.
test('the answer about a red-listed recipient brings up the warning that waited behind it', async () => {
  const { engine, scan, alerts } = open({
    contacts: [{ recipientMobile: mobile, status: 2 }],
    checks: { [w1]: { tag: 3 } },
  });
  await scan(w1, mobile);
  expect(engine.state.commonErrorModal).toBe(false);
  alerts[0]?.press('继续入库');
  expect(engine.state.commonErrorModal).toBe(true);
});

test('what the operator types while the phone is looked up stays', async () => {
  const { engine, scan, hold } = open({ phones: { [w1]: {} } });
  const lookUp = hold('phone', w1);
  await scan(w1);
  // The number is unfinished on purpose: the late and empty answer must not clear it.
  engine.form.typePhone('1385712');
  await lookUp();
  expect(engine.state.inputPhone).toBe('1385712');
});

// 138****8642 fits both 13857128642 and 13800008642. With one of them in the contacts the number
// is filled in; with both the phone stays empty and the two are offered as a list.
test('a masked label phone is completed when one contact fits, and offered when several do', async () => {
  const twins = [{ recipientMobile: mobile }, { recipientMobile: '13800008642' }];
  const [sure, unsure] = [open({ contacts: twins.slice(0, 1) }), open({ contacts: twins })];
  for (const { scan } of [sure, unsure]) await scan(w1, '138****8642');
  expect([sure.engine.state.inputPhone, sure.spoken.includes('匹配的联系人')]).toEqual([mobile, true]);
  expect([
    unsure.engine.state.inputPhone,
    unsure.engine.state.customerList.length,
    unsure.engine.state.showCommonContactList,
  ]).toEqual(['', 2, true]);
});

// The pick itself has to start the check of the contact's status, and with this encode type also
// turn the phone's last four digits, 8642, into the parcel number.
test('a contact picked for a masked label phone is checked at once: no field is left that could do it', async () => {
  const twins = [{ recipientMobile: mobile }, { recipientMobile: '13800008642', status: -1 }];
  const { engine, scan, spoken } = open({ contacts: twins, settings: { parcelEncodeType: '4' } });
  for (const place of [0, 1]) {
    await scan(w1, '138****8642');
    engine.form.pickContact(engine.state.customerList[place]!);
    await rest();
    if (!place) expect(engine.state).toMatchObject({ inputPhone: mobile, autoNumber: '8642', userStatus: '0' });
    else expect([engine.state.inputPhone, spoken.at(-1)]).toEqual(['', '黑名单客户']);
    // Clears the form so that the same label is accepted in the second round.
    engine.form.reset();
  }
});

test.each<[string, () => Promise<SavePacketResult>, string]>([
  ['isn’t cleared with the saved parcel', async () => ({ parcelId: 5 }), w2],
  ['gets nothing of a parcel that wasn’t stored', () => Promise.reject(new Error('系统繁忙')), w1],
])('a waybill that another page reads while a save runs %s', async (_, reply, onForm) => {
  let answer = () => {};
  // reply is called when the answer is due, so the rejected promise doesn't exist before the save
  // is there to handle it.
  const { engine, scan } = open({ save: () => new Promise(resolve => (answer = () => resolve(reply()))) });
  await scan(w1, mobile);
  void engine.saving.savePacket();
  await rest();
  // Unlike a scan, a waybill entered from another page arrives during a save. If the save succeeds
  // it is what remains on the form; if it fails, w1 remains, still to be saved.
  engine.form.enterWaybill(w2);
  answer();
  await rest();
  expect(engine.state.barcode).toBe(onForm);
});

test('a phone entered on the contact’s page is checked too, and the name given there stays with it', async () => {
  const { engine, scan, opened, spoken } = open({
    contacts: [
      { recipientMobile: mobile, recipientName: '陈志远', recipientLabel: '三楼' },
      { recipientMobile: other, status: -1 },
    ],
  });
  const enter = async (recipientMobile: string) => {
    engine.form.openContact();
    // Calls what the contact's page calls on saving, with the callback that the form passed when
    // it opened that page.
    (opened.at(-1)?.params?.callback as (saved: object) => void)({ recipientMobile, recipientName: '李雷' });
    await rest();
  };
  await scan(w1, '13800001111');
  await enter(mobile);
  // The name from the contact's page wins over the stored 陈志远, while the label 三楼 and the status
  // still come from the contact that was found.
  expect(engine.state).toMatchObject({ inputName: '李雷', recipientLabel: '三楼', userStatus: '0' });
  await enter(other);
  expect([engine.state.barcode, spoken.at(-1)]).toEqual(['', '黑名单客户']);
  await scan(w2);
  // The callback was handed out for w1, but w2 is on the form by now, so its phone must not land
  // there.
  (opened.at(-1)?.params?.callback as (saved: object) => void)({ recipientMobile: mobile });
  expect(engine.state).toMatchObject({ barcode: w2, inputPhone: '' });
});

describe('at a terminal', () => {
  const known = { contacts: [{ recipientMobile: mobile, recipientName: '陈志远' }] };
  // The number is how many saves are expected. The last two rows have the same contradicting
  // phone: it stops the automatic save on Android but not on iOS.
  test.each<[string, object, number, string?]>([
    ['a known recipient’s parcel is saved by itself', {}, 1],
    ['not while it is warned of', { checks: { [w1]: { tag: 3 } } }, 0],
    ['nor for a stranger', { contacts: [] }, 0],
    ['nor when the express company holds another phone', { phones: { [w1]: { mobile: '139****0000' } } }, 0],
    ['which iOS leaves to the operator', { phones: { [w1]: { mobile: '139****0000' } } }, 1, 'ios'],
  ])('%s', async (_, world, count, OS = 'android') => {
    // Both pages share the device. The first one stores the automatic saving, and the second finds
    // it there when it opens.
    const device = new Device();
    open({ device }, terminalSingle).engine.saving.setAutoPacket(true);
    // world comes after known, so a row with an empty contact list replaces the known recipient.
    const { scan, saved, hold } = open({ device, ...known, ...world }, terminalSingle);
    Object.assign(Platform, { OS });
    const check = hold('check', w1);
    await scan(w1, mobile);
    // Phone and recipient are settled, yet nothing may be sent until the waybill's check has
    // answered.
    expect(saved).toHaveLength(0);
    await check();
    expect(saved).toHaveLength(count);
  });

  test.each([
    ['138****8642', 1],
    ['17012345678-22', 0],
    ['8642', 0],
  ])('of phones that are looked up, only whole and masked ones are saved by themselves: %s', async (looked, count) => {
    const { engine, scan, saved } = open(
      { settings: { substituteSms: '1' }, phones: { [w1]: { mobile: looked, substituteSms: '1' } } },
      terminalSingle,
    );
    await rest();
    engine.saving.setAutoPacket(true);
    await scan(w1);
    // A save empties the form, so the phone is then taken from the saved packet; without a save it
    // is still on the form.
    expect([engine.state.inputPhone || saved[0]?.packetInfo[0]?.recipientMobile, saved.length]).toEqual([
      looked,
      count,
    ]);
  });

  // A waiting parcel blocks other waybills, but these codes just set the light and the shelf and
  // leave w1 where it is.
  test('light and shelf codes are taken at any time', async () => {
    const { engine, scan } = open({}, terminalSingle);
    await scan(w1, mobile);
    await scan('0A1B2C3DC284');
    engine.intake.scanCodeCallback(JSON.stringify({ barcode: '3-2', type: 'hj' }));
    await rest();
    expect(engine.state).toMatchObject({ barcode: w1, qjcode: '0A1B2C3DC284', selectPickerValue: ['A', '3', '2'] });
  });
});

// Runs on both kinds of page, since a recognition that ends late could overwrite the operator's
// pick on either.
describe.each<[string, InboundSwitches]>([
  ['camera', frameSelect],
  ['terminal', terminalSingle],
])('a company picked by hand stays with its courier, and its waybill is checked once: %s', (_, page) => {
  const yuantong = { companyId: 2, companyName: '圆通快递', acPinyin: 'yuantong' };
  const openWithTwo = () => {
    const opened = open({}, page);
    const { services } = opened.engine;
    const station = services.station();
    services.station = () => ({ ...station, expressCompanyList: [yuantong] });
    const checked: unknown[] = [];
    // Answers undefined, so no warning appears, and records the company that each check was made
    // for.
    services.server.checkMailNo = async (mailNo, company) => void checked.push([mailNo, company.companyId]);
    // The first courier is the one preselected, so picking 9 shows whether the choice by hand
    // survives.
    const couriers = [yuantong.companyId, 9].map(expId => ({ expId, expName: '范然' }));
    services.server.getCooperationCourierList = async () => ({
      cooperationCourierList: couriers,
      selectCourier: couriers[0]!,
    });
    const pick = async () => {
      opened.engine.companies.pick({ expressId: yuantong.companyId });
      // The courier list is loaded after the company is picked and has to be there before a
      // courier can be chosen from it.
      await rest();
      await opened.engine.companies.pickCourier(9);
    };
    return { ...opened, checked, pick };
  };

  test('after a late recognition', async () => {
    const { engine, scan, hold, pick, checked, saved } = openWithTwo();
    const recognise = hold('company', w1);
    await scan(w1, mobile);
    await pick();
    // The held answer names the recognised company after the pick. The packet must still carry
    // company 2 and courier 9, and the waybill must be checked once, for company 2.
    await recognise();
    await engine.saving.savePacket();
    expect([saved, checked]).toMatchObject([[{ companyId: 2, expId: 9 }], [[w1, 2]]]);
  });

  test('until its label is read anew', async () => {
    const { engine, scan, pick } = openWithTwo();
    await scan(w1, mobile);
    await pick();
    // Emptying the form ends the pick, so the same label is recognised afresh and brings its own
    // company back.
    engine.form.reset();
    await scan(w1, mobile);
    expect(engine.state.selectCompany).toEqual(zhongtong);
  });

  // The typed waybill hasn't been recognised when the company is picked. The press does that
  // first, and its result must neither replace the pick nor cause a second check.
  test('after the recognition that the press starts', async () => {
    const { engine, pick, checked, saved } = openWithTwo();
    engine.form.typeWaybill(w1);
    await pick();
    engine.form.typePhone(mobile);
    await engine.saving.savePacket();
    expect([saved, checked]).toMatchObject([[{ companyId: 2, expId: 9 }], [[w1, 2]]]);
  });
});
