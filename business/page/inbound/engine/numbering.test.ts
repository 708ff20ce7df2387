import type { InboundEngine } from './InboundEngine';
import { frameSelect, terminalBatch, terminalSingle, type InboundSwitches } from './switches';
import { openInbound, phone, rest, today, waybill } from './testing';

const [w1, w3] = [waybill(1), waybill(3)];
const one = { type: 'one' };

/** A page whose station hasn't told yet how it numbers. */
async function openEarly(page: InboundSwitches, world: Parameters<typeof openInbound>[1] = {}) {
  const opened = openInbound(page, { ...world, settings: { ...world.settings, parcelEncodeType: undefined } });
  const { services } = opened.engine;
  const answers: ((isKnown: boolean) => void)[] = [];
  services.need = record =>
    record !== 'numbering' || services.station().rkSettingData.parcelEncodeType
      ? Promise.resolve(true)
      : new Promise(resolve => answers.push(resolve));
  await rest();
  /** The answer to all who wait for it; without a way of numbering it is lost. */
  const answer = async (parcelEncodeType?: string) => {
    if (parcelEncodeType) services.setSettings({ parcelEncodeType });
    answers.splice(0).forEach(tell => tell(Boolean(parcelEncodeType)));
    await rest();
  };
  return { ...opened, answer, asked: () => answers.length };
}

test.each<[string, InboundSwitches]>([
  ['camera', frameSelect],
  ['terminal', terminalBatch],
])(
  'no row gets a code before the way of numbering is known, and none is lost when it can’t be had: %s',
  async (_, page) => {
    const { engine, scan, rows, answer, asked, spoken } = await openEarly(page);
    for (const number of [1, 2, 3]) await scan(waybill(number), phone(number));
    expect([engine.state.barcode, engine.state.autoNumber, rows()]).toEqual([w1, '', []]);
    await answer();
    expect([engine.state.barcode, rows(), spoken.at(-1), asked()]).toEqual([w1, [], page.incompleteVoice, 0]);
    if (page.camera) {
      for (let report = 0; report < 3; report++) await scan(w3, phone(3)); // the label stays before the camera
      expect(asked()).toBe(0);
    }
    engine.services.now = () => new Date(today.getTime() + 5000);
    await scan(w3, phone(3));
    expect(asked()).toBeGreaterThan(0);
    await answer('5');
    expect([engine.state.barcode, engine.state.scanResultList]).toMatchObject([
      w3,
      [{ barcode: w1, autoNumber: 'A1-1-171', encodeType: '5' }],
    ]);
  },
);

test.each<[string, (engine: InboundEngine) => unknown]>([
  ['完成', engine => engine.batch.complete()],
  ['the back key', engine => engine.life.onBackPressed()],
])('%s waits for the way of numbering, and leaves all in place without it', async (_, press) => {
  const { engine, scan, opened, answer } = await openEarly(frameSelect);
  await scan(w1, phone(1));
  await answer();
  for (const way of [undefined, '2']) {
    void press(engine);
    await rest();
    expect([engine.state.barcode, opened]).toEqual([w1, []]);
    await answer(way);
  }
  const rows = opened[0]?.params?.localScanResultList ?? engine.state.scanResultList;
  expect(rows).toMatchObject([{ barcode: w1, autoNumber: 'A1-1-17001' }]);
});

test.each<[string, string, string]>([
  ['2', '', '17001'],
  ['5', '', '171'],
  ['3', '', '7401'],
  ['4', '', phone(1).slice(7)],
  ['2', '88', '88'],
  ['3', '88', '88'],
])('a save waits for its number by way %s, typed "%s"', async (way, typed, num) => {
  const { engine, scan, saved, answer } = await openEarly(frameSelect, { params: one });
  engine.intake.scanHjCallback(JSON.stringify({ type: 'hj', code: '3-2' }));
  await scan(w1, phone(1));
  if (typed) engine.numbers.type(typed);
  void engine.saving.savePacket();
  await rest();
  expect([engine.state.autoNumber, saved]).toEqual([typed, []]);
  await answer(way);
  expect(saved).toMatchObject([{ packetInfo: [{ frameCode: 'A3-2', num, encodeType: way }] }]);
});

test('another way of numbering gives the parcel on the form its number, unless one was typed', async () => {
  const { engine, scan } = openInbound(frameSelect, { params: one });
  await scan(w1, phone(1));
  const change = async (parcelEncodeType: string) => {
    engine.services.setSettings({ parcelEncodeType });
    await engine.numbers.initAutoNumber();
    return engine.state.autoNumber;
  };
  expect([await change('3'), await change('4'), await change('6')]).toEqual(['7401', phone(1).slice(7), '1']);
  engine.numbers.type('88');
  expect(await change('3')).toBe('88');
});

test.each([
  ['1', '17001'],
  ['5', '171'],
  ['6', '171'],
  ['8', '177403'],
])('an emptied number isn’t saved by way %s, and the next parcel has its own', async (parcelEncodeType, num) => {
  const { engine, scan, saved, told } = openInbound(terminalSingle, { settings: { parcelEncodeType } });
  await scan(w1, phone(1));
  engine.numbers.type('');
  await engine.saving.savePacket();
  expect([saved, told]).toEqual([[], ['信息填写不完整']]);
  engine.form.reset();
  await scan(w3, phone(3));
  await engine.saving.savePacket();
  expect(saved).toMatchObject([{ packetInfo: [{ mailNo: w3, num }] }]);
});

test('an intercepted parcel is warned of although the switches for that come late, or never', async () => {
  for (const isKnown of [true, false]) {
    const { engine, scan } = openInbound(terminalSingle, {
      settings: { interceptConfig: undefined },
      checks: { [w3]: { tag: 3 } },
    });
    let answer = () => {};
    engine.services.need = record =>
      record === 'warnings' ? new Promise(resolve => (answer = () => resolve(isKnown))) : Promise.resolve(true);
    await scan(w3, phone(3));
    expect(engine.state.commonErrorModal).toBe(false);
    if (isKnown) engine.services.setSettings({ interceptConfig: '1' });
    answer();
    await rest();
    expect(engine.state.commonErrorModal).toBe(true);
  }
});
