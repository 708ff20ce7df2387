import type { SavePacketResult } from '@/business/domain/types/parcel';
import type { InboundEngine } from './InboundEngine';
import { frameSelect, fullScreen, terminalBatch, terminalSingle, type InboundSwitches } from './switches';
import { openInbound, phone, rest, stopClock, waybill } from './testing';

const [w1, w2] = [waybill(1), waybill(2)];
const one = { type: 'one' };

const pass = stopClock();

describe.each<[string, InboundSwitches]>([
  ['frame select', frameSelect],
  ['full screen', fullScreen],
  ['terminal', terminalSingle],
])('"提交入库" on the page "%s"', (_, page) => {
  test.each([
    ['on the label', phone(1)],
    ['completed by a contact', phone(1).replace(/^(...)..../, '$1****')],
  ])(
    'waits three seconds for another phone than the whole one %s, and the late answer changes nothing',
    async (_, label) => {
      const { engine, scan, hold, saved, overlays } = openInbound(page, {
        params: one,
        contacts: [{ recipientMobile: phone(1), recipientName: '陈志远' }],
        phones: { [w1]: { mobile: phone(9) } },
      });
      const lookUp = hold('phone', w1);
      await scan(w1, label);
      void engine.saving.savePacket();
      expect(overlays).toEqual([true]);
      await pass(2999);
      expect(saved).toEqual([]);
      await pass(1);
      expect(saved).toMatchObject([{ packetInfo: [{ recipientMobile: phone(1), recipientName: '陈志远' }] }]);
      await scan(w2, phone(2));
      await lookUp();
      expect([engine.state.barcode, engine.state.inputPhone, saved.length]).toEqual([w2, phone(2), 1]);
    },
  );

  test('turns a black-listed recipient away also when the look-up was cut short', async () => {
    const { engine, scan, hold, saved, spoken } = openInbound(page, {
      params: one,
      contacts: [{ recipientMobile: phone(1), status: -1 }],
    });
    hold('phone', w1);
    await scan(w1, phone(1));
    void engine.saving.savePacket();
    await pass(3000);
    expect([saved, engine.state.barcode, spoken.at(-1)]).toEqual([[], '', '黑名单客户']);
  });

  test('waits for no look-up that begins when the time is up', async () => {
    const { engine, scan, hold, saved } = openInbound(page, { params: one });
    const [check] = [hold('check', w1), hold('phone', w1)];
    await scan(w1, phone(1));
    void engine.saving.savePacket();
    await pass(3000);
    await check();
    expect(saved).toHaveLength(1);
  });

  test.each(['check', 'bills'])('says nothing of a parcel that has gone during its %s', async operation => {
    const { engine, scan, hold, told, saved } = openInbound(page, { params: one, stationType: 2 });
    const answer = hold(operation, operation === 'check' ? w1 : '');
    await scan(w1, phone(1));
    void engine.saving.savePacket();
    await rest();
    engine.form.takeOut(w1);
    await answer();
    expect([told, saved]).toEqual([[], []]);
  });

  test('waits for the look-up while the form has no whole phone, and for the waybill’s check in any case', async () => {
    const { engine, scan, hold, saved } = openInbound(page, { params: one, phones: { [w1]: { mobile: phone(9) } } });
    const [lookUp, check] = [hold('phone', w1), hold('check', w1)];
    await scan(w1);
    void engine.saving.savePacket();
    await pass(10_000);
    await check();
    await pass(10_000);
    expect(saved).toEqual([]);
    await lookUp();
    expect(saved).toMatchObject([{ packetInfo: [{ recipientMobile: phone(9) }] }]);
  });
});

test('a pressed save doesn’t wait for the parcel that was on the form before', async () => {
  const { engine, scan, hold, saved } = openInbound(terminalSingle);
  hold('check', w1);
  for (const number of [1, 2]) await scan(waybill(number), phone(number));
  await engine.saving.savePacket();
  expect(saved).toMatchObject([{ packetInfo: [{ mailNo: w2 }] }]);
});

test.each<[string, InboundSwitches]>([
  ['camera', frameSelect],
  ['terminal', terminalSingle],
])('it waits for the couriers of a company that was picked before the label was read: %s', async (_, page) => {
  const { engine, scan, saved } = openInbound(page, { params: one, settings: { autoObtainCompany: '2' } });
  const { server } = engine.services;
  const ask = server.getCooperationCourierList;
  let answer = () => {};
  const waiting = new Promise<void>(resolve => (answer = resolve));
  server.getCooperationCourierList = async companyId => {
    await waiting;
    return ask(companyId);
  };
  engine.companies.pick({ expressId: 1 });
  await scan(w1, phone(1));
  void engine.saving.savePacket();
  await rest();
  expect(saved).toEqual([]);
  answer();
  await rest();
  expect(saved).toMatchObject([{ expId: 7 }]);
});

const refused: SavePacketResult = { lstParcelReturn: [{ mailNo: w1, repeatType: '1' }] };

test.each<[string, InboundSwitches, SavePacketResult, string, string]>([
  ['is taken once the parcel is stored', terminalSingle, { parcelId: 5 }, w2, '入库成功'],
  ['is turned away when it isn’t', terminalSingle, refused, w1, '错误'],
  ['is turned away on the batch page too', terminalBatch, refused, w1, '错误'],
])('a label that a terminal reports while a pressed save runs %s', async (_, page, reply, onForm, phrase) => {
  let answer = () => {};
  const { engine, scan, spoken } = openInbound(page, {
    params: one,
    contacts: [{ recipientMobile: phone(2) }],
    save: () => new Promise(resolve => (answer = () => resolve(reply))),
  });
  await scan(w1, phone(1));
  void engine.saving.savePacket();
  await rest();
  await scan(w2, phone(2));
  expect(engine.state.barcode).toBe(w1);
  answer();
  await rest();
  expect([engine.state.barcode, spoken.filter(said => !said.includes('中通')).at(-1)]).toEqual([onForm, phrase]);
});

test.each<[string, string, (engine: InboundEngine) => void]>([
  ['the next number', '17002', ({ form }) => form.typeWaybill(w2)],
  ['the next number, once the field was emptied', '17002', ({ form }) => form.typeWaybill('')],
  [
    'the number typed for it',
    '500',
    ({ form, numbers }) => {
      form.typeWaybill('');
      numbers.type('500');
    },
  ],
])('behind a save whose answer is lost, another parcel gets %s', async (_, number, type) => {
  let lose = () => {};
  const { engine, scan, saved } = openInbound(frameSelect, {
    params: one,
    save: () => new Promise((_, reject) => (lose = () => reject(new Error('无法连接网络', { cause: 'no network' })))),
  });
  await scan(w1, phone(1));
  void engine.saving.savePacket();
  await rest();
  type(engine);
  lose();
  await pass(1000);
  await scan(w2, phone(2));
  void engine.saving.savePacket();
  await rest();
  expect(saved.map(({ packetInfo }) => packetInfo[0])).toMatchObject([
    { mailNo: w1, num: '17001' },
    { mailNo: w2, num: number },
  ]);
});
