/*
 * Drives the two terminal pages, the single-parcel one and the batch one, through simulated scans,
 * typing and presses, and checks what is saved, shown, spoken and told. Each test opens its own
 * page with a made-up world of contacts, server replies and settings, then reads labels in a fixed
 * order. Several hold back a waybill's check, so that later scans arrive while the parcel before
 * them is still open. The order of awaits matters: it decides which scan meets a finished form and
 * which has to wait.
 */
import type { InboundEngine } from './InboundEngine';
import { terminalBatch, terminalSingle, type InboundSwitches } from './switches';
import { openInbound, phone, rest, waybill } from './testing';

const [w1, w2, w3] = [waybill(1), waybill(2), waybill(3)];
const contacts = [1, 2, 3].map(number => ({ recipientMobile: phone(number), recipientName: `客户${number}` }));

/**
 * Opens the single-parcel page and switches saving by itself on once the opening has settled. A
 * `contacts` in `world` replaces the three known recipients rather than adding to them, which is
 * how a test makes phone(1) a stranger.
 */
async function openAutomatic(world: Parameters<typeof openInbound>[1] = {}) {
  const page = openInbound(terminalSingle, { contacts, ...world });
  await rest();
  page.engine.saving.setAutoPacket(true);
  // A function, so that each call reads what has been saved up to then; a single save carries its
  // parcel as the first element of `packetInfo`.
  const packets = () => page.saved.map(({ packetInfo }) => packetInfo[0]!);
  const photograph = (mailNo: string) =>
    page.engine.photo.takePhotoCallback(JSON.stringify({ path: `${mailNo}.jpg`, mailNo }));
  return { ...page, packets, photograph };
}

// With w1's check held, everything read later must queue in its order. The light read behind w2
// joins w2 and doesn't pass on to w3, whereas the shelf code 3-2 read after it counts from w3 on:
// w1 and w2 keep A1-1, w3 gets A3-2. Photos are matched by waybill, so they may come before their
// label's scan.
test('scans wait for the parcel before them, each with its photo, and so do the codes behind them', async () => {
  const { engine, scan, hold, packets, photograph, uploads } = await openAutomatic();
  const check = hold('check', w1);
  for (const label of [w1, w2]) photograph(label);
  await scan(w1, phone(1));
  await scan(w2, phone(2));
  await scan('0A1B2C3DC284');
  engine.intake.scanHjCallback(JSON.stringify({ type: 'hj', code: '3-2' }));
  photograph(w3);
  await scan(w3, phone(3));
  expect([engine.state.barcode, packets()]).toEqual([w1, []]);
  await check();
  expect(
    packets().map(packet => [packet.mailNo, packet.recipientMobile, packet.frameCode, packet.lightDeviceCode]),
  ).toEqual([
    [w1, phone(1), 'A1-1', ''],
    [w2, phone(2), 'A1-1', '0A1B2C3DC284'],
    [w3, phone(3), 'A3-2', ''],
  ]);
  expect(uploads).toEqual([w1, w2, w3].map(mailNo => `${mailNo}.jpg ${mailNo}`));
});

test("a shelf's light that was read for a parcel isn't that of the next one, which may get it anew", async () => {
  const { engine, scan, alerts } = openInbound(terminalSingle, {
    contacts: [{ recipientMobile: phone(1), status: 2 }],
  });
  const light = '0A1B2C3DC284';
  const lights = [];
  // The first light is read with no waybill on the form and stays for w1; w2 then starts without
  // one. Taking w2 out with "剔除" drops its light too, and the same code read right afterwards must
  // count again, though it equals the last light read.
  for (const code of [light, w1, w2, light, '剔除', light, w3]) {
    if (code === '剔除') alerts.at(-1)?.press(code);
    else await scan(code, code === light ? '' : phone(1));
    lights.push(engine.state.qjcode);
  }
  expect(lights).toEqual([light, light, '', light, '', light, light]);
});

test('what is read while another app is in front changes neither parcel nor shelf, and counts when it is read here', async () => {
  const { engine, scan } = openInbound(terminalBatch);
  const read = async () => {
    engine.intake.scanHjCallback(JSON.stringify({ type: 'hj', code: '3-2' }));
    await scan(w1, phone(1));
    return [engine.state.selectPickerValue.join(), engine.state.barcode];
  };
  engine.services.isAppActive = () => false;
  // The same two reads run twice. The first time they must leave the starting shelf and an empty
  // waybill; the second time both count, so an ignored read may not be remembered as already seen.
  expect(await read()).toEqual(['A,1,1', '']);
  engine.services.isAppActive = () => true;
  expect(await read()).toEqual(['A,3,2', w1]);
});

/**
 * Puts asterisks in place of digits four to seven and keeps the last four, giving the form
 * 138****8642.
 */
const masked = (number: number) => phone(number).replace(/^(...)..../, '$1****');

// In each row something about w1 keeps it from being saved by itself, while w2's recipient is
// known and w2 could be. The last row differs by its label alone: a phone completed from the
// contacts is a guess that the operator has to confirm.
test.each<[string, Parameters<typeof openInbound>[1], string]>([
  ['its recipient is new', { contacts: [contacts[1]!] }, phone(1)],
  [
    'its recipient is on the red list',
    { contacts: [{ recipientMobile: phone(1), status: 2 }, contacts[1]!] },
    phone(1),
  ],
  ['of a warning', { checks: { [w1]: { tag: 3 } } }, phone(1)],
  ['its phone was completed from the contacts', {}, masked(1)],
])('no label takes the place of a parcel that waits for a press since %s', async (_, world, onLabel) => {
  const { engine, scan, packets, spoken, told, alerts, opened } = await openAutomatic(world);
  const readNext = async () => {
    await scan(w2, phone(2));
    engine.intake.scanCodeCallback(JSON.stringify({ barcode: '3-2', type: 'hj' }));
    await rest();
  };
  await scan(w1, onLabel);
  const [phrases, toasts] = [spoken.length, told.length];
  await readNext();
  // Keeping the parcel or answering its alert settles the question but isn't the press that saves.
  // Two reads before and two after, a label and a shelf code each time, therefore give four error
  // voices and four toasts. The alert is pressed only where the row raised one.
  engine.waybills.keepParcel();
  alerts[0]?.press('继续入库');
  await readNext();
  expect([spoken.slice(phrases), told.slice(toasts)]).toEqual([
    Array(4).fill('错误'),
    Array(4).fill(`单号：${w1},请提交入库`),
  ]);
  engine.life.onBackPressed();
  await rest();
  expect([spoken.at(-1), opened]).toEqual(['错误', []]);
  await engine.saving.savePacket();
  await readNext();
  // A1-1 shows that the refused shelf codes never reached w1. After the save by hand the same
  // label of w2 is taken and saved without a press.
  expect(packets()).toMatchObject([{ mailNo: w1, recipientMobile: phone(1), frameCode: 'A1-1' }, { mailNo: w2 }]);
});

test('the question about a label that was read twice goes with its parcel, and doesn’t hold up the next', async () => {
  const { engine, scan, packets } = await openAutomatic({ checks: { [w1]: { repeatNo: true } } });
  await scan(w1, phone(1));
  expect(engine.state.repeatModalShow).toBe(true);
  await scan(w2, phone(2));
  // w1 leaves the form unsaved, and its question closes with it; left open, the dialog would stand
  // over w2.
  expect([engine.state.repeatModalShow, packets().map(({ mailNo }) => mailNo)]).toEqual([false, [w2]]);
});

test('a masked phone that the express company gives whole is no guess', async () => {
  const { scan, packets } = await openAutomatic({ phones: { [w1]: { mobile: phone(1) } } });
  await scan(w1, masked(1));
  expect(packets()).toMatchObject([{ mailNo: w1, recipientMobile: phone(1) }]);
});

test.each<[string, string, (form: InboundEngine['form']) => void, string]>([
  ['waybill', phone(1), form => form.typeWaybill(waybill(9)), waybill(9)],
  ['phone', '', form => form.typePhone(phone(1)), w1],
])(
  'a parcel whose %s is still in the operator’s hands is saved before the next label',
  async (_, onLabel, type, mailNo) => {
    // Both orders must end alike: w2 read before the operator types and held in the queue, or read
    // after w1's check has come back. The typing itself happens while that check is still out, so
    // its reply must not undo or skip the change.
    for (const isWaiting of [true, false]) {
      const { engine, scan, hold, packets } = await openAutomatic();
      const check = hold('check', w1);
      await scan(w1, onLabel);
      if (isWaiting) await scan(w2, phone(2));
      type(engine.form);
      await check();
      if (!isWaiting) await scan(w2, phone(2));
      expect(packets().map(packet => packet.mailNo)).toEqual([mailNo, w2]);
    }
  },
);

test('a known recipient’s parcel is saved by itself also when companies are chosen by hand, and stays without one', async () => {
  const { engine, scan, packets, spoken, told, lookUps } = await openAutomatic({
    settings: { autoObtainCompany: '2' },
  });
  engine.companies.pick({ expressId: 1 });
  await scan(w1, phone(1));
  expect(packets().map(({ mailNo }) => mailNo)).toEqual([w1]);
  // The picked company left the form with w1, so w2 has none and can't be saved, although its
  // recipient is known. `lookUps` stays empty throughout.
  await scan(w2, phone(2));
  expect([engine.state.barcode, spoken.at(-1), told, lookUps]).toEqual([w2, '错误', ['请选择快递品牌'], []]);
});

// The waybill is typed first, so the scan is a further one of the parcel on the form and brings no
// phone. A masked substitute number is saved as it is; with `isPlainPhone` it is only filled in,
// and the result is read from the form instead of a packet. The bare 8642 is neither whole, masked
// nor virtual and is ignored.
test.each([
  ['138****8642', false, '138****8642', 1],
  ['138****8642', true, '138****8642', 0],
  ['8642', false, '', 0],
])('a further scan looks up %s; plain phone: %s', async (mobile, isPlainPhone, taken, count) => {
  const { engine, scan, packets } = await openAutomatic({
    isPlainPhone,
    settings: { substituteSms: '1' },
    phones: { [w1]: { mobile, substituteSms: '1' } },
  });
  engine.form.typeWaybill(w1);
  engine.companies.pick({ expressId: 1 });
  await scan(w1);
  expect([packets()[0]?.recipientMobile ?? engine.state.inputPhone, packets().length]).toEqual([taken, count]);
});

test('a parcel that is saved by itself waits for the shelf that is being chosen for it, and the next label with it', async () => {
  const { engine, scan, saved } = openInbound(terminalSingle, { contacts });
  await rest();
  engine.saving.setAutoPacket(true);
  const check = jest.spyOn(engine.services.server, 'checkMailNo');
  // Opens the shelf picker in the middle of w1's check, the moment when a save by itself would
  // otherwise follow. Other waybills just pass. The chosen shelf stays from parcel to parcel,
  // hence A3-2 for w2 as well.
  check.mockImplementation(async mailNo => void (mailNo === w1 && engine.setNow({ pickerNumberModal: true })));
  await scan(w1, phone(1));
  await scan(w2, phone(2));
  expect([engine.state.barcode, saved]).toEqual([w1, []]);
  engine.numbers.selectPicker(['A', '3', '2']);
  await rest();
  expect(saved.map(({ packetInfo: [packet] }) => [packet?.mailNo, packet?.frameCode])).toEqual([
    [w1, 'A3-2'],
    [w2, 'A3-2'],
  ]);
});

test('a scan’s changes are shown together, but typing shows at once', async () => {
  const { engine, scan, hold } = openInbound(terminalBatch, { contacts });
  await rest();
  const render = jest.fn();
  engine.renders.subscribe(render);
  // Timers stand still until they are run by hand, which separates the changes of a scan from
  // their one shared render. The held check keeps its reply from adding renders to the count.
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick'] });
  const check = hold('check', w1);
  await scan(w1, phone(1));
  expect(render).toHaveBeenCalledTimes(0);
  jest.runOnlyPendingTimers();
  expect(render).toHaveBeenCalledTimes(1);
  engine.form.typeName('陈');
  expect(render).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
  await check();
});

test.each<[string, InboundSwitches, number, string]>([
  ['a parcel without its phone', terminalSingle, 0, `单号：${w1},请扫描手机号`],
  ['a courier’s open bills', terminalBatch, 1, ''],
])('a label behind %s is heard to wait each time it is read', async (_, page, openBills, toast) => {
  const { scan, spoken, told } = openInbound(page, { stationType: 2, openBills });
  await scan(w1, openBills ? phone(1) : '');
  const [phrases, toasts] = [spoken.length, told.length];
  // The single-parcel page drops an event that equals the last one, yet a label that was refused
  // must be heard again on its second read. Open bills give the voice without a toast.
  for (let read = 0; read < 2; read++) await scan(w2, phone(2));
  expect([spoken.slice(phrases), told.slice(toasts)]).toEqual([['错误', '错误'], toast ? [toast, toast] : []]);
});

test.each([
  ['one by one', terminalSingle],
  ['in a batch', terminalBatch],
])('a label that is read again since its phone wasn’t is heard to lack it still: %s', async (_, page) => {
  const { engine, scan, spoken } = openInbound(page);
  await scan(w1);
  for (let read = 0; read < 2; read++) {
    // Counted anew for each read, so that one read with two voices can't make up for a silent one.
    const phrases = spoken.length;
    await scan(w1);
    expect(spoken.slice(phrases)).toEqual(['错误']);
  }
  await scan(w1, phone(1));
  expect(engine.state.inputPhone).toBe(phone(1));
});

test('a label whose waybill was emptied by hand counts again', async () => {
  const { engine, scan } = openInbound(terminalSingle);
  await scan(w1);
  engine.form.typeWaybill('');
  // This event equals the one before, but the emptied form has to take it.
  await scan(w1);
  expect(engine.state.barcode).toBe(w1);
});

test('the label of a parcel whose waybill was corrected is heard to be its own', async () => {
  const { engine, scan, told } = openInbound(terminalSingle);
  await scan(w1);
  engine.form.enterWaybill(w2);
  await rest();
  for (let read = 0; read < 2; read++) await scan(w1);
  // The form holds w2 by now, yet w1 must still be known as this parcel's label; otherwise the
  // read would overwrite the correction or begin another parcel.
  expect([engine.state.barcode, told]).toEqual([w2, ['单号重复', '单号重复']]);
});

test('no label takes the place of a parcel whose missing phone is being typed', async () => {
  const { engine, scan, told } = openInbound(terminalSingle);
  await scan(w1);
  engine.form.typePhone('138');
  await scan(w2, phone(2));
  expect([engine.state.barcode, told]).toEqual([w1, [`单号：${w1},请扫描手机号`]]);
});

test('a single parcel’s emptied phone is sent as it stands', async () => {
  const { engine, scan, saved } = openInbound(terminalSingle, { contacts });
  await scan(w1, phone(1));
  engine.form.typePhone('');
  await engine.saving.savePacket();
  // The contact of phone(1) was found, but terminal pages don't let an emptied field stand for
  // that contact's phone.
  expect(saved[0]?.packetInfo[0]?.recipientMobile).toBe('');
});

test('the batch page takes no photos while it is open, and shows no "自主联系"', async () => {
  const { engine, scan, camera } = openInbound(terminalBatch, {
    contacts: [{ recipientMobile: phone(1), sendType: 3 }],
  });
  await scan(w1, phone(1));
  expect(engine.state).toMatchObject({ userStatus: '0', showSms: true, showSelf: false });
  engine.life.componentWillUnmount();
  // Photos are stopped on opening and must be allowed again on leaving, or the terminal would go
  // on without them on other pages.
  expect(camera).toEqual(['photos false', 'photos true']);
});
