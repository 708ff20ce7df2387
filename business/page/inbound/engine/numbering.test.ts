/*
 * Checks which number a parcel gets when the facts for it come late, get lost or change while the
 * page is open. These facts are the station's way of numbering, the highest number on each shelf
 * and the day, whose digits lead most numbers: 17001 today, 18001 tomorrow. The helpers open a
 * page with one fact held back and release it later, so the tests can look at the form, the list
 * and the saves before and after. A number that was typed takes precedence over the computed one
 * throughout, and waiting for the highest numbers ends after three seconds.
 */
import type { InboundEngine } from './InboundEngine';
import { frameSelect, fullScreen, privacy, terminalBatch, terminalSingle, type InboundSwitches } from './switches';
import { Device, openInbound, phone, rest, stopClock, today, waybill } from './testing';

const [w1, w3] = [waybill(1), waybill(3)];
const one = { type: 'one' };

/** A page whose station hasn't told yet how it numbers. */
async function openEarly(page: InboundSwitches, world: Parameters<typeof openInbound>[1] = {}) {
  // The setting is left out on purpose, and `need` is replaced below so that questions about
  // 'numbering' stay open while it is missing. Other records are answered at once, which keeps
  // them from disturbing the order of events.
  const opened = openInbound(page, { ...world, settings: { ...world.settings, parcelEncodeType: undefined } });
  const { services } = opened.engine;
  // Holds the resolvers of those who wait. `answer` empties it before resolving, so `asked` gives
  // the number of open questions, not of those ever put.
  const answers: ((isKnown: boolean) => void)[] = [];
  services.need = record =>
    record !== 'numbering' || services.station().rkSettingData.parcelEncodeType
      ? Promise.resolve(true)
      : new Promise(resolve => answers.push(resolve));
  await rest();
  /** The answer to all who wait for it; without a way of numbering it is lost. */
  const answer = async (parcelEncodeType?: string) => {
    // The setting must be in place before the waiting calls are told, since they go on to compute
    // a number with it. Without an argument they hear `false`, as after a lost answer.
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
    // Three labels come in, but w1 can't leave the form without a code, so the others wait behind
    // it. The lost answer keeps w1 and ends their waiting with the voice for an incomplete parcel.
    // Once way 5 is known, a new reading of w3 lets w1 join as A1-1-171.
    const { engine, scan, rows, answer, asked, spoken } = await openEarly(page);
    for (const number of [1, 2, 3]) await scan(waybill(number), phone(number));
    expect([engine.state.barcode, engine.state.autoNumber, rows()]).toEqual([w1, '', []]);
    await answer();
    expect([engine.state.barcode, rows(), spoken.at(-1), asked()]).toEqual([w1, [], page.incompleteVoice, 0]);
    // A camera goes on reporting the label it sees. These reports mustn't count as new scans, or
    // each of them would put the question to the station again.
    if (page.camera) {
      for (let report = 0; report < 3; report++) await scan(w3, phone(3)); // the label stays before the camera
      expect(asked()).toBe(0);
    }
    // Five seconds later the same label counts as read anew, and that starts the next question.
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

// The first round gets no answer, the second gets way 2. In both the parcel stays on the form and
// no page opens while the question is out, so a lost answer costs nothing but another press.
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
  // 完成 hands the rows over to the next page, while the back key leaves them in the list of this
  // one. The parcel must have the same code in either place.
  const rows = opened[0]?.params?.localScanResultList ?? engine.state.scanResultList;
  expect(rows).toMatchObject([{ barcode: w1, autoNumber: 'A1-1-17001' }]);
});

// Even a typed number doesn't let the save go ahead, because the packet also carries the way as
// `encodeType`. The typed 88 shows on the form at once and is kept when the way arrives; an
// untyped number stays empty until then. The shelf scanned as 3-2 appears as A3-2.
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

// By these ways the number comes from the parcel, so a label would normally replace what is on the
// form. Here 88 was typed before the label and belongs to it, even if an unfinished waybill such
// as "7" had been entered and left first.
test.each([
  ['3', ''],
  ['3', '7'],
  ['4', '7'],
])('a number typed ahead by way %s is the next label’s, also beside a stray "%s"', async (parcelEncodeType, stray) => {
  const { engine, scan } = openInbound(frameSelect, { settings: { parcelEncodeType } });
  await rest();
  engine.form.typeWaybill(stray);
  engine.form.leaveWaybill();
  engine.numbers.type('88');
  engine.form.endTyping();
  await scan(w1, phone(1));
  expect(engine.state).toMatchObject({ barcode: w1, autoNumber: '88' });
});

// The parcel stays on the form while the setting changes, so its number has to follow: 7401 by way
// 3, the last four digits of its phone by way 4. From the typing of 88 on, a change leaves the
// number alone.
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

// An emptied field is the operator's doing, so the save is refused as incomplete rather than
// filled in silently. No number was used up by that, and w3 gets the first of the day. By way 8
// that is 17 followed by 7403, the number that way 3 would give to w3.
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

// While the switches are unknown, nothing is shown yet. If they can't be had, the parcel is
// treated as though the warning were on, since a needless question does less harm than an
// intercepted parcel that slips through.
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

describe('a page that opens without the highest numbers, whose answer was lost,', () => {
  const pass = stopClock();

  /** Another phone has given out 17007. */
  const openLost = (page: InboundSwitches, type = '', tellsAgain = true) => {
    // Counts the questions put to the station, apart from the resolvers in `tell`, which `answer`
    // empties.
    let asked = 0;
    const tell: (() => void)[] = [];
    const opened = openInbound(page, {
      params: { type },
      refreshShelvesMax: shelvesMax =>
        new Promise(resolve => {
          asked++;
          // The shelf's highest number is written at the moment of the answer, not when the
          // question is put. A page that reads it too early finds nothing. With `tellsAgain` off
          // the answer is `false`, and nothing is written.
          tell.push(() =>
            resolve(tellsAgain && Object.assign(shelvesMax, { goodShelvesSerialMap: { '1-1': '17007' } })),
          );
        }),
    });
    const answer = async () => {
      tell.splice(0).forEach(now => now());
      await rest();
    };
    return { ...opened, answer, asked: () => asked };
  };

  // The label waits with an empty number until the answer is there, and then gets 17007 + 1 =
  // 17008. Starting with 17001 would repeat a number that the other phone has given out.
  test.each<[string, InboundSwitches, string]>([
    ['frame select', frameSelect, ''],
    ['full screen, single', fullScreen, 'one'],
    ['terminal', terminalBatch, ''],
    ['terminal, single', terminalSingle, ''],
  ])('asks once more before the first label gets one: %s', async (_, page, type) => {
    const { engine, scan, answer, asked } = openLost(page, type);
    await scan(w1, phone(1));
    expect([engine.state.autoNumber, asked()]).toEqual(['', 1]);
    await answer();
    expect(engine.state).toMatchObject({ barcode: w1, autoNumber: '17008' });
  });

  // At 2999 ms both labels are still waiting; one more millisecond lets them go on with the page's
  // own series. The answer that comes afterwards may not change 17001, which the row already has,
  // and `asked` stays at 1.
  test.each([true, false])(
    'waits three seconds at most, and asks no third time: answered late %s',
    async tellsAgain => {
      const { engine, scan, rows, answer, asked } = openLost(frameSelect, '', tellsAgain);
      for (const number of [1, 3]) await scan(waybill(number), phone(number));
      await pass(2999);
      expect([engine.state.barcode, rows()]).toEqual(['', []]);
      await pass(1);
      await answer();
      expect([engine.state.barcode, engine.state.scanResultList, asked()]).toMatchObject([
        w3,
        [{ number: '17001' }],
        1,
      ]);
    },
  );

  // After three seconds w1 is in the list with 17001 and w2 on the form with 17002. The late
  // answer leaves w2 as it is and counts for w3, which gets 17008, or 17003 if none came. A typed
  // 501 starts a series of its own, so w3 follows with 502 and the shelf's 17007 is ignored.
  test.each([
    ['goes on from the highest numbers, which come late', true, '', ['17002', '17008']],
    ['goes on from its own, when none come', false, '', ['17002', '17003']],
    ['stays with a series that was typed', true, '501', ['501', '502']],
  ])('%s, behind the number on the form', async (_, tellsAgain, typed, numbers) => {
    const { engine, scan, answer } = openLost(frameSelect, '', tellsAgain);
    for (const number of [1, 2]) await scan(waybill(number), phone(number));
    await pass(3000);
    if (typed) engine.numbers.type(typed);
    engine.form.endTyping();
    await answer();
    await scan(w3, phone(3));
    expect([engine.state.scanResultList[0]?.number, engine.state.autoNumber]).toEqual(numbers);
  });

  // The operator has just cleared the 5 and is probably about to type. A number that jumped in now
  // would mix with the next digits, so it comes after a pause: still empty when the answer
  // arrives, 17008 a second later.
  test('puts none into a field that was just emptied', async () => {
    const { engine, answer } = openLost(frameSelect);
    for (const text of ['5', '']) engine.numbers.type(text);
    await answer();
    expect(engine.state.autoNumber).toBe('');
    await pass(1000);
    expect(engine.state.autoNumber).toBe('17008');
  });
});

describe('a page that stays open overnight', () => {
  const tomorrow = new Date(today.getTime() + 86_400_000);
  type Opened = ReturnType<typeof openInbound>;

  /** One parcel went out on shelf 3-2, whose highest number was 17040 then; another phone has given out one more since. */
  async function openOvernight(page: InboundSwitches, type: string, parcelEncodeType = '2', device = new Device()) {
    // w1 gets 17041, the one after 17040, and `resetData(true)` clears the form as after a parcel
    // that went out. The next number on this shelf is then 17042. The server answers with 18007
    // from here on, but the page doesn't know that until it asks.
    const opened = openInbound(page, { params: { type }, settings: { parcelEncodeType }, device });
    const { engine, scan } = opened;
    const setHighest = (number: string) => {
      engine.station.shelvesMax.goodShelvesSerialMap = { '3-2': number };
    };
    setHighest('17040');
    await rest();
    engine.numbers.selectPicker(['A', '3', '2']);
    await scan(w1, phone(1));
    engine.form.resetData(true);
    opened.lookAway();
    engine.services.server.refreshShelvesMax = async () => setHighest('18007');
    // `sleep` moves just the engine's clock. No timer runs and no event comes, so the page has to
    // notice the new day at the next thing the operator does.
    return { ...opened, sleep: () => (engine.services.now = () => tomorrow) };
  }
  const codeOf = ({ engine }: Opened) => `${engine.numbers.frameCode}-${engine.numbers.shown}`;

  // The next day's numbers begin with 18. On shelf 3-2 the answer brings 18007, so the first is
  // 18008, but the privacy page begins with 18001. Ways 1 and 6 show the shelf just as A. Way 3
  // has no day in it and gives w3 its 7403, as on the day before.
  test.each<[string, InboundSwitches, string, string, string]>([
    ['frame select', frameSelect, '', '2', 'A3-2-18008'],
    ['frame select, single', frameSelect, 'one', '2', 'A3-2-18008'],
    ['full screen', fullScreen, '', '2', 'A3-2-18008'],
    ['terminal', terminalBatch, '', '2', 'A3-2-18008'],
    ['terminal, single', terminalSingle, '', '2', 'A3-2-18008'],
    ['privacy', privacy, 'one', '2', 'A3-2-18001'],
    ['by way 1', frameSelect, 'one', '1', 'A-18001'],
    ['by way 3', frameSelect, 'one', '3', 'A3-2-7403'],
    ['by way 5', frameSelect, 'one', '5', 'A3-2-181'],
    ['by way 6', frameSelect, 'one', '6', 'A-181'],
  ])(
    'numbers the next day’s first label as one that opens anew, on the same shelf: %s',
    async (_, page, type, way, code) => {
      const opened = await openOvernight(page, type, way);
      opened.sleep();
      await opened.scan(w3, phone(3));
      expect(codeOf(opened)).toBe(code);
    },
  );

  // Whatever comes first has to start the new day, not just a scan. The scan of w3 behind it may
  // not count on or replace the typed 500. If the highest numbers are lost, the day starts with
  // 18001 and not with yesterday's 17042.
  test.each<[string, (page: Opened) => unknown, string]>([
    ['a waybill that is entered', ({ engine }) => engine.form.enterWaybill(w3), 'A3-2-18008'],
    ['a shelf that is chosen', ({ engine }) => engine.numbers.selectPicker(['A', '3', '2']), 'A3-2-18008'],
    ['a number that is typed', ({ engine }) => engine.numbers.type('500'), 'A3-2-500'],
    [
      'a label whose answer about the highest numbers is lost',
      ({ engine, scan }) => {
        engine.services.server.refreshShelvesMax = async () => delete engine.station.shelvesMax.goodShelvesSerialMap;
        return scan(w3, phone(3));
      },
      'A3-2-18001',
    ],
  ])('begins the day with %s', async (_, begin, code) => {
    const opened = await openOvernight(frameSelect, '');
    opened.sleep();
    await begin(opened);
    await rest();
    expect(codeOf(opened)).toBe(code);
    await opened.scan(w3, phone(3));
    expect(codeOf(opened)).toBe(code);
  });

  test('lets no label join or be saved before the highest numbers are there, and loses none', async () => {
    for (const type of ['', 'one']) {
      const opened = await openOvernight(frameSelect, type);
      const { engine, scan, rows, saved } = opened;
      // Taken before it is replaced, so that the delayed answer still sets 18007 on release.
      const { refreshShelvesMax } = engine.services.server;
      let answer = () => {};
      engine.services.server.refreshShelvesMax = () =>
        new Promise(resolve => (answer = () => resolve(refreshShelvesMax())));
      opened.sleep();
      void scan(w1, phone(1));
      await scan(w3, phone(3));
      if (type) void engine.saving.savePacket();
      await rest();
      // With the answer outstanding, w1 is on the form without a number, w3 waits, and neither a
      // row nor a save has been made. After the release w1 gets 18008, in the list or in its save;
      // in the batch w3 then moves up to the form.
      expect([engine.state.barcode, engine.state.autoNumber, rows(), saved]).toEqual([w1, '', [], []]);
      answer();
      await rest();
      if (type) expect(saved).toMatchObject([{ packetInfo: [{ mailNo: w1, frameCode: 'A3-2', num: '18008' }] }]);
      else expect(engine.state).toMatchObject({ barcode: w3, scanResultList: [{ autoNumber: 'A3-2-18008' }] });
    }
  });

  // Typing into the field starts the new day as well, so the fresh number may arrive while the
  // field is empty and in use. It is held back until `endTyping`, which then fills in 18008.
  test.each([frameSelect, terminalBatch])('puts no number into a field that was just emptied', async page => {
    const { engine, sleep } = await openOvernight(page, '');
    sleep();
    for (const text of ['1704', '']) engine.numbers.type(text);
    await rest();
    expect(engine.state.autoNumber).toBe('');
    engine.form.endTyping();
    await rest();
    expect(engine.state.autoNumber).toBe('18008');
  });

  // w1 got 17042 the day before, and that may already be written on it, so it joins the list
  // unchanged. Only w3 starts the new series; asking for the highest numbers must not touch the
  // row behind it.
  test('numbers the first label anew also behind a parcel that was left on the form, and joins that as it stood', async () => {
    const opened = await openOvernight(frameSelect, '');
    await opened.scan(w1, phone(1));
    opened.sleep();
    await opened.scan(w3, phone(3));
    expect(opened.engine.state.scanResultList).toMatchObject([{ barcode: w1, autoNumber: 'A3-2-17042' }]);
    expect(codeOf(opened)).toBe('A3-2-18008');
  });

  // w1 is saved on the next day with yesterday's 17042. If the counter went on from that, 17043
  // would follow; instead a restarted page begins with 18001, and the open one, which hears of
  // 18007, gives w3 18008.
  test('leaves the parcel on the form its number, which no later one goes on from, also after a restart', async () => {
    const device = new Device();
    const opened = await openOvernight(frameSelect, 'one', '2', device);
    const { engine, scan, saved } = opened;
    await scan(w1, phone(1));
    opened.sleep();
    await engine.saving.savePacket();
    const restarted = openInbound(frameSelect, { device, now: tomorrow });
    await rest();
    expect(restarted.engine.state.autoNumber).toBe('18001');
    await scan(w3, phone(3));
    await engine.saving.savePacket();
    expect(saved.map(({ packetInfo: [packet] }) => packet?.num)).toEqual(['17042', '18008']);
  });
});

describe('a further batch', () => {
  const pass = stopClock();

  /** The first one went out with 17001, and another phone has gone on to 17009 on its shelf since. */
  async function openBehindBatch(page: InboundSwitches, typed = '') {
    const opened = openInbound(page);
    const { engine, scan, device, lookAway } = opened;
    await rest();
    if (typed) engine.numbers.type(typed);
    await scan(w1, phone(1));
    await engine.batch.complete();
    engine.life.componentWillDisappear();
    device.write('localScanResultList', '[]');
    engine.life.componentWillAppear();
    await rest();
    lookAway();
    const refreshShelvesMax = jest.fn(async () =>
      Object.assign(engine.station.shelvesMax, { goodShelvesSerialMap: { '1-1': '17009' } }),
    );
    engine.services.server.refreshShelvesMax = refreshShelvesMax;
    return { ...opened, refreshShelvesMax };
  }
  const numbersOf = ({ state }: InboundEngine) => [state.scanResultList[0]?.number, state.autoNumber];

  // The page's own series would go on with 17002, which the other phone has used. The first label
  // of the batch fetches 17009 and gets 17010; the next just counts on to 17011 without asking
  // again.
  test.each<[string, InboundSwitches]>([
    ['frame select', frameSelect],
    ['full screen', fullScreen],
    ['terminal', terminalBatch],
  ])('goes on behind the numbers that another phone has used, and asks for them once: %s', async (_, page) => {
    const { engine, scan, refreshShelvesMax } = await openBehindBatch(page);
    for (const number of [2, 3]) await scan(waybill(number), phone(number));
    expect([...numbersOf(engine), refreshShelvesMax.mock.calls.length]).toEqual(['17010', '17011', 1]);
  });

  // The promise is never settled, so the limit alone ends the waiting. The page then has its own
  // counter to go by: 17001 went out with the first batch, so 17002 follows.
  test('goes on from its own after three seconds without an answer', async () => {
    const { engine, scan, rows, refreshShelvesMax } = await openBehindBatch(frameSelect);
    refreshShelvesMax.mockReturnValue(new Promise(() => {}));
    for (const number of [2, 3]) await scan(waybill(number), phone(number));
    await pass(2999);
    expect(rows()).toEqual([]);
    await pass(1);
    expect(numbersOf(engine)).toEqual(['17002', '17003']);
  });

  // The first batch began with the typed 501. The shelf's 17009 belongs to another series and may
  // not pull this one away, so 502 comes next.
  test('stays with its phone’s own series, which began with a typed number', async () => {
    const { engine, scan } = await openBehindBatch(frameSelect, '501');
    for (const number of [2, 3]) await scan(waybill(number), phone(number));
    expect(numbersOf(engine)).toEqual(['502', '503']);
  });

  // Typed ahead of any label, 17500 is for the first parcel of this batch. It outranks the 17010
  // that the shelf would give, and the series goes on from it with 17501.
  test('begins with the number that was typed for it', async () => {
    const { engine, scan } = await openBehindBatch(frameSelect);
    engine.numbers.type('17500');
    engine.form.endTyping();
    for (const number of [2, 3]) await scan(waybill(number), phone(number));
    expect(numbersOf(engine)).toEqual(['17500', '17501']);
  });
});
