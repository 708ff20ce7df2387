/*
 * Runs the inbound engine against a faked server and device to pin down what happens to a parcel
 * whose save, check or phone look-up didn't succeed. The tests open a page, scan waybills and
 * phones, let the save fail or go through, then compare the form's state, the spoken words, the
 * toasts and the save calls. A parcel that failed holds the form until it is saved, reset or loses
 * its waybill. The last group follows the parcel number that the form offers once the server has
 * refused one as a duplicate.
 */
import type { SavePacketResult } from '@/business/domain/types/parcel';
import { frameSelect, fullScreen, privacy, terminalSingle, type InboundSwitches } from './switches';
import { Device, openInbound, phone, rest, waybill } from './testing';

const [w1, w2, w3] = [waybill(1), waybill(2), waybill(3)];
const contacts = [1, 2, 3].map(number => ({ recipientMobile: phone(number), recipientName: `客户${number}` }));
const noConnection = '无法连接网络，请检查WiFi或移动网络是否可用。';
/**
 * This refusal resolves instead of rejecting: the refused parcel stands in the returned list, and
 * the engine has to tell it from a success.
 */
const taken: SavePacketResult = { lstParcelReturn: [{ mailNo: w1, repeatType: '2' }] };
/**
 * A shelf label as the scanner hands it over. Once it is accepted, code 3-2 shows up as frameCode
 * 'A3-2' in the saved packet.
 */
const shelf = JSON.stringify({ type: 'hj', code: '3-2' });

async function openTerminal(world: Parameters<typeof openInbound>[1] = {}, isAutomatic = true) {
  const page = openInbound(terminalSingle, { contacts, ...world });
  await rest();
  page.engine.saving.setAutoPacket(isAutomatic);
  // Worked out at each call, since page.saved grows with the save calls. Refused ones count too,
  // so this lists what was sent, not what the server took in.
  const stored = () => page.saved.map(({ packetInfo }) => packetInfo[0]?.mailNo);
  return { ...page, stored };
}

// Four ways for a save to fall through: refused in the reply, rejected, held up by a question,
// barred. With open bills, stationType 2 asks whether to go on, while 4 forbids it.
test.each<[string, string, Parameters<typeof openInbound>[1]]>([
  ['its number is taken', '包裹编号重复', { save: async () => taken }],
  ['no answer comes', noConnection, { save: () => Promise.reject(new Error(noConnection)) }],
  ['its courier has open bills', '该快递员有1个未结算的账单，是否允许继续入库？', { stationType: 2, openBills: 1 }],
  [
    'its courier is barred',
    '该快递员有4个未结算账单，合计金额¥123.45，快递员结算后可继续入库',
    { stationType: 4, openBills: 4 },
  ],
])(
  'a parcel that isn’t stored since %s holds its place, and each further scan hears of it',
  async (_, reason, world) => {
    const { engine, scan, spoken, told } = await openTerminal(world);
    await scan(w1, phone(1));
    expect(spoken.at(-1)).toBe('错误');
    // Noted after the first failure, so that the slices below hold just what the later scans
    // caused.
    const [phrases, toasts] = [spoken.length, told.length];
    // Waybill 2 twice, then the held parcel's own label: neither may pass in silence. These three
    // scans and the two shelf codes make the five voices and five toasts expected below.
    for (const number of [2, 2, 1]) await scan(waybill(number), phone(number));
    for (let read = 0; read < 2; read++) {
      engine.intake.scanHjCallback(shelf);
      await rest();
    }
    expect([spoken.slice(phrases), told.slice(toasts)]).toEqual([Array(5).fill('错误'), Array(5).fill(reason)]);
    // The shelf is still A-1-1 although 3-2 was read twice, so a read that is turned away leaves
    // no trace in the form.
    expect(engine.state).toMatchObject({ barcode: w1, inputPhone: phone(1), selectPickerValue: ['A', '1', '1'] });
  },
);

test.each<[string, InboundSwitches, boolean]>([
  ['saved by itself', terminalSingle, true],
  ['saved by a press', terminalSingle, false],
  ['saved on a camera page, by another courier than the usual one', frameSelect, false],
])('a parcel whose courier is let in despite open bills is %s', async (_, page, isAutomatic) => {
  // Number(true) is 1, so with automatic saving the question comes up on the scan itself. In the
  // other cases the courier starts without open bills.
  const world = { params: { type: 'one' }, contacts, stationType: 2, openBills: Number(isAutomatic) };
  const { engine, scan, saved, spoken } = openInbound(page, world);
  await rest();
  engine.saving.setAutoPacket(isAutomatic);
  await scan(w1, phone(1));
  if (!isAutomatic) {
    // Changed in place, in the object that the page was opened with: the test counts on the bills
    // being looked up for the other courier at the save, not taken over from the scan.
    world.openBills = 1;
    engine.set({ selectCourier: { expId: 9 } });
    await engine.saving.savePacket();
  }
  expect([engine.state.checkCanUploadModal, saved]).toEqual([true, []]);
  // A double press on the answer must not store the parcel twice, so saved ends with one entry.
  for (let press = 0; press < 2; press++) engine.bills.letInToday();
  await rest();
  expect([saved.length, engine.state.barcode, spoken.at(-1)]).toEqual([1, '', '入库成功']);
});

test.each<[string, 'checkMailNo' | 'getPhoneByMailNo']>([
  ['waybill’s check', 'checkMailNo'],
  ['phone’s look-up', 'getPhoneByMailNo'],
])('a parcel that can’t be saved by itself since its %s got lost holds its place too', async (_, operation) => {
  const { engine, scan, spoken, told, stored } = await openTerminal();
  // Swapped after the page has opened, so the start isn't disturbed and the next scan runs into
  // the rejection.
  engine.services.server[operation] = () => Promise.reject(new Error(noConnection));
  await scan(w1, phone(1));
  expect(spoken.at(-1)).toBe('错误');
  await scan(w2, phone(2));
  expect([engine.state.barcode, told.at(-1)]).toEqual([w1, noConnection]);
  // A press stores the parcel although the operation still fails. w2 was turned away and must not
  // appear among the stored.
  await engine.saving.savePacket();
  expect(stored()).toEqual([w1]);
});

test.each<[string, (page: Awaited<ReturnType<typeof openTerminal>>) => unknown]>([
  ['saved', ({ engine }) => engine.saving.savePacket()],
  ['reset', ({ engine }) => engine.form.reset()],
  ['without its waybill', ({ engine }) => engine.form.typeWaybill('')],
])('what was turned away counts when it is read again after the parcel was %s', async (_, settle) => {
  // The save calls whatever answer holds at that moment, so the connection can come back halfway
  // through without a new page.
  let answer: () => Promise<SavePacketResult> = () => Promise.reject(new Error(noConnection));
  const page = await openTerminal({ save: () => answer() });
  await page.scan(w1, phone(1));
  await page.scan(w2, phone(2));
  // The first reading, while w1 blocks the form. It must not make the second reading of the same
  // label count as a repeat.
  page.engine.intake.scanHjCallback(shelf);
  await rest();
  answer = async () => ({ parcelId: 5 });
  await settle(page);
  page.engine.intake.scanHjCallback(shelf);
  await page.scan(w2, phone(2));
  expect(page.saved.at(-1)).toMatchObject({ packetInfo: [{ mailNo: w2, frameCode: 'A3-2' }] });
});

test('a parcel that waits for its first press is replaced; one that was pressed in vain isn’t', async () => {
  const { engine, scan, stored } = await openTerminal({ save: async () => taken }, false);
  // Nobody has tried to save w1 yet, so w2 may take its place. The press below makes the
  // difference: after its refusal w2 stays against w3, and one save call is on record.
  for (const number of [1, 2]) await scan(waybill(number), phone(number));
  expect(engine.state.barcode).toBe(w2);
  await engine.saving.savePacket();
  await scan(w3, phone(3));
  expect([engine.state.barcode, stored()]).toEqual([w2, [w2]]);
});

test('a camera page keeps a parcel with a masked phone too, once its save has failed', async () => {
  const { engine, scan, told } = openInbound(fullScreen, {
    params: { type: 'one' },
    settings: { substituteSms: '1' },
    phones: { [w1]: { mobile: '138****8642', substituteSms: '1' } },
    save: async () => taken,
  });
  // The phone isn't scanned but comes from the look-up with its middle masked, so the form has no
  // full number when the press is refused.
  await scan(w1);
  await engine.saving.savePacket();
  await scan(w2, phone(2));
  expect([engine.state.barcode, told.at(-1)]).toEqual([w1, '包裹编号重复']);
});

describe('after "包裹编号重复"', () => {
  test.each<[string, InboundSwitches, string, string, string]>([
    ['the highest that the server knows', frameSelect, '2', '17040', '17041'],
    ['the refused one', frameSelect, '2', '16000', '17002'],
    ['the refused one', frameSelect, '1', '17040', '17002'],
    ['the refused one', privacy, '2', '17040', '17002'],
    ['the highest that the server knows', terminalSingle, '2', '17040', '17041'],
  ])('the form offers the number after %s', async (_, page, parcelEncodeType, highest, offered) => {
    const device = new Device();
    const world = { device, contacts, settings: { parcelEncodeType }, params: { type: 'one' } };
    const { engine, scan, saved } = openInbound(page, { ...world, save: async () => taken });
    const { shelvesMax } = engine.station;
    // The server's highest number arrives with this refresh. On frameSelect with type 2, 17040
    // leads to 17041, while 16000 lies below the refused 17001, so 17002 follows. Type 1 and the
    // privacy page go on from the refused number even against 17040.
    engine.services.server.refreshShelvesMax = async () => void (shelvesMax.goodShelvesSerialMap = { '1-1': highest });
    await rest();
    engine.saving.setAutoPacket(true);
    await scan(w1, phone(1));
    // Where the page didn't save by itself, a press does. Either way exactly one save call is
    // expected.
    if (!saved.length) await engine.saving.savePacket();
    engine.form.leavePhone(); // a known recipient would start the next save
    await rest();
    expect([engine.state.autoNumber, saved.length]).toEqual([offered, 1]);
    // The new page shares the device but not the refresh above. It offers 17002 in each case, so
    // the refused number is remembered on the device and the server's 17040 isn't.
    const afterRestart = openInbound(page, world);
    await rest();
    expect(afterRestart.engine.state.autoNumber).toBe('17002');
  });

  test('the other shelves go on behind the highest numbers known, also when no newer ones come', async () => {
    const { engine, scan, saved } = openInbound(frameSelect, { params: { type: 'one' }, save: async () => taken });
    const { shelvesMax } = engine.station;
    shelvesMax.goodShelvesSerialMap = { '3-2': '17040' };
    // Gives back what it was given. The engine has to pass on the numbers it knew, or the map
    // would end up undefined and shelf 3-2 couldn't go on from 17040 to 17041.
    engine.services.server.refreshShelvesMax = async known => {
      shelvesMax.goodShelvesSerialMap = known?.goodShelvesSerialMap;
    };
    await scan(w1, phone(1));
    await engine.saving.savePacket();
    engine.numbers.selectPicker(['A', '3', '2']);
    expect([engine.state.autoNumber, saved.length]).toEqual(['17041', 1]);
  });

  test('the operator hears of it before the highest numbers are known', async () => {
    const { engine, scan, spoken } = await openTerminal({ save: async () => taken });
    // Never settles, so a voice that waited for the refresh would not be heard at all.
    engine.services.server.refreshShelvesMax = () => new Promise(() => {});
    await scan(w1, phone(1));
    expect(spoken.at(-1)).toBe('错误');
  });

  test('a number typed, or a shelf chosen, while the highest are asked for stays', async () => {
    const { engine, scan } = openInbound(frameSelect, { params: { type: 'one' }, save: async () => taken });
    for (const [choose, autoNumber] of [
      [() => engine.numbers.selectPicker(['A', '3', '2']), '17001'],
      [() => engine.numbers.type('88'), '88'],
    ] as const) {
      let answer = () => {};
      engine.services.server.refreshShelvesMax = () => new Promise<void>(resolve => (answer = resolve));
      await scan(w1, phone(1));
      const save = engine.saving.savePacket();
      // Lets the save get as far as the refresh, which puts the real resolver into answer. The
      // choice then falls between the question and its answer.
      await rest();
      choose();
      answer();
      await save;
      expect(engine.state.autoNumber).toBe(autoNumber);
    }
  });

  // These numbers are typed or derived, not counted, so one more would no longer match its source:
  // slice(7) is what follows the phone's first seven digits. Even refused as duplicates they stay
  // as they are.
  test.each([
    ['typed', '2', '88'],
    ['from the phone', '4', phone(1).slice(7)],
    ['from the waybill', '3', '7401'],
  ])('a number %s stays, to be corrected', async (from, parcelEncodeType, number) => {
    const { engine, scan } = openInbound(frameSelect, {
      params: { type: 'one' },
      settings: { parcelEncodeType },
      save: async () => taken,
    });
    await scan(w1, phone(1));
    if (from === 'typed') engine.numbers.type(number);
    await engine.saving.savePacket();
    expect(engine.state.autoNumber).toBe(number);
  });
});
