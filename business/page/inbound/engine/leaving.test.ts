/*
 * Drives the inbound page's engine through the back key, the "稍后处理" answer and the page's
 * lifecycle calls, and checks what becomes of parcels that are still unfinished then. Batch pages
 * come first: there the parcel on the form has to join the list before the operator is asked or
 * let go. Pages that save a parcel by itself follow, where the back key waits for the save
 * instead. The cases hold back a server, storage or lookup answer, press, and release it, with
 * `rest` letting pending promises settle between the steps. Results are read from the engine's
 * state and from what the fake world recorded as opened, spoken, told and saved.
 */
import type { SavePacketResult } from '@/business/domain/types/parcel';
import type { ScanResultItem } from '../scanList';
import type { InboundEngine } from './InboundEngine';
import { frameSelect, terminalBatch, terminalSingle, type InboundSwitches } from './switches';
import { Device, openInbound, phone, rest, stopClock, waybill } from './testing';

/**
 * Rows are compared with the newest first, so two parcels scanned in order are expected as `[w2,
 * w1]`.
 */
const [w1, w2] = [waybill(1), waybill(2)];

describe.each<[string, InboundSwitches]>([
  ['camera', frameSelect],
  ['terminal', terminalBatch],
])('the back key on a batch page: %s', (_, page) => {
  // `press` reports both outcomes of the back key after things have settled: `asks` when the
  // question about the unsent list is up, `isLeft` when a 'back' navigation has been recorded.
  // `isLeft` looks through the whole record, so it stays true after the page was closed once.
  const open = async (world: Parameters<typeof openInbound>[1] = {}) => {
    const opened = openInbound(page, world);
    const press = async () => {
      opened.engine.life.onBackPressed();
      await rest();
      return { asks: opened.engine.state.noSaveListModal, isLeft: opened.opened.some(({ page }) => page === 'back') };
    };
    return { ...opened, press };
  };

  // The first press finds the parcel complete but its company still unanswered. The question may
  // come up only after the answer, or it would be about a list without this parcel. The device's
  // copy has to hold the row too, since that is what remains when the page goes.
  test('lets a complete parcel join the list before it asks', async () => {
    const { scan, hold, rows, press, device, engine } = await open();
    const recognise = hold('company', w1);
    await scan(w1, phone(1));
    await press();
    await recognise();
    expect([rows(), engine.state.noSaveListModal]).toEqual([[w1], true]);
    expect(device.read('localScanResultList')).toMatchObject([{ barcode: w1 }]);
  });

  // The second scan pushes w1 into the list with 17001 and puts w2 on the form. Typing 17001 for
  // w2 collides with that row, so the first press neither asks nor leaves; 17002 is free, and the
  // next press takes w2 along. The third scan isn't awaited, so its label is still under way at
  // the last press and has to be counted as the third row.
  test('takes a parcel along that can join by the next press, and a label that still waits for its turn', async () => {
    const { engine, scan, press, rows } = await open();
    for (const number of [1, 2]) await scan(waybill(number), phone(number));
    engine.numbers.type('17001');
    expect(await press()).toEqual({ asks: false, isLeft: false });
    engine.numbers.type('17002');
    expect([await press(), rows()]).toEqual([{ asks: true, isLeft: false }, [w2, w1]]);
    engine.set({ noSaveListModal: false });
    void scan(waybill(3), phone(3));
    expect([await press(), rows().length]).toEqual([{ asks: true, isLeft: false }, 3]);
  });

  // The press is already waiting for w1's company when w2 is scanned. Answers are released in scan
  // order, and both parcels must be in the list, not just the one that was on the form at the
  // press.
  test('takes along what is scanned while it waits', async () => {
    const { scan, hold, press, rows } = await open();
    const recognise = [hold('company', w1), hold('company', w2)];
    await scan(w1, phone(1));
    await press();
    void scan(w2, phone(2));
    for (const answer of recognise) await answer();
    expect(rows()).toEqual([w2, w1]);
  });

  // The duplicate number 17001 keeps w2 out of the list. The first press says so and ends the
  // submitting state, so that the form can be used again. The second press stops insisting on w2
  // and asks about the list, which still holds w1; `leave` is the answer that closes the page.
  test('keeps the page open for a parcel that can’t join, and closes it with the next press', async () => {
    const { engine, scan, press, told } = await open();
    await scan(w1, phone(1));
    await scan(w2, phone(2));
    engine.numbers.type('17001');
    expect([await press(), told, engine.state.isSubmitting]).toEqual([
      { asks: false, isLeft: false },
      ['包裹编号重复'],
      false,
    ]);
    expect(await press()).toEqual({ asks: true, isLeft: false });
    engine.life.leave();
    expect(await press()).toMatchObject({ isLeft: true });
  });

  // Without a phone the parcel can't join, and with an empty list there is nothing to ask about.
  // The first press therefore closes the page, and no message is given.
  test('loses an incomplete one without a word', async () => {
    const { scan, press, told } = await open();
    await scan(w1);
    expect([await press(), told]).toEqual([{ asks: false, isLeft: true }, []]);
  });
});

describe.each<[string, InboundSwitches]>([
  ['camera', frameSelect],
  ['terminal', terminalBatch],
])('answers that are under way when the operator leaves: %s', (_, page) => {
  // With the clock stopped, `pass` moves the time on by the given milliseconds, so the
  // three-second limit can be tested to its edge without waiting.
  const pass = stopClock();
  // Leaves while the only parcel still lacks its phone, and stops 100 ms short of the limit. The
  // page must still be open at 2900 ms; the tests that follow decide whether the answer or the
  // limit comes first.
  const leaveOnly = async () => {
    const opened = openInbound(page, { phones: { [w1]: { mobile: phone(1) } } });
    const lookUp = opened.hold('phone', w1);
    await opened.scan(w1);
    opened.engine.life.onBackPressed();
    await pass(2900);
    expect(opened.opened).toEqual([]);
    return { ...opened, lookUp };
  };

  // The answer arrives within the limit, so the parcel is complete after all. Now there is a list,
  // and the back key turns into the question instead of closing the page.
  test('an only parcel joins the list when its phone comes', async () => {
    const { engine, lookUp, rows } = await leaveOnly();
    await lookUp();
    expect([rows(), engine.state.noSaveListModal]).toEqual([[w1], true]);
  });

  // 2900 ms have passed in `leaveOnly`, so another 100 reach the limit of 3000. The parcel can't
  // be kept without its phone, hence the spoken error together with the closing.
  test('on a dead line the page closes after three seconds, and the parcel is heard to be lost', async () => {
    const { opened, spoken } = await leaveOnly();
    await pass(100);
    expect([opened, spoken.at(-1)]).toEqual([[{ page: 'back' }], '错误']);
  });

  // The check is answered after `leave`, and its tag 3 raises the question about the parcel. From
  // then on the operator decides, not the clock: 5000 ms later the page is still open.
  // `keepParcel` lets the leaving go on, and w1 is stored with type '3', so the interception is
  // still known when the list is read again.
  test('an intercepted parcel is asked about before "稍后处理" closes the page, and stays known for one', async () => {
    const { engine, scan, hold, opened, device } = openInbound(page, { checks: { [w1]: { tag: 3 } } });
    const check = hold('check', w1);
    for (const number of [1, 2]) await scan(waybill(number), phone(number));
    engine.life.onBackPressed();
    await rest();
    engine.life.leave();
    await check();
    await pass(5000);
    expect([engine.state.commonErrorModal, opened]).toEqual([true, []]);
    engine.waybills.keepParcel();
    await rest();
    expect(opened).toEqual([{ page: 'back' }]);
    expect(device.read('localScanResultList')).toMatchObject([{ barcode: w2 }, { barcode: w1, type: '3' }]);
  });

  // Once the page has disappeared, a 'back' would close whichever page lies on top. So the limit
  // passes without navigation, and the overlay is taken away at once because it would otherwise
  // cover the other page.
  test('a page that comes on top meanwhile isn’t closed, and has no overlay', async () => {
    const { engine, opened, overlays } = await leaveOnly();
    engine.life.componentWillDisappear();
    expect(overlays.at(-1)).toBe(false);
    await pass(100);
    expect(opened).toEqual([]);
  });

  // The first check is rejected, so nothing is known about w1 when the back key is pressed. The
  // working check is put back before that; `leave` must ask it again, or the intercepted parcel
  // would be left in the list without a warning.
  test('"稍后处理" asks once more for a check whose answer was lost', async () => {
    const { engine, scan } = openInbound(page, { checks: { [w1]: { tag: 3 } } });
    const { server } = engine.services;
    const { checkMailNo } = server;
    server.checkMailNo = () => Promise.reject(new Error('系统繁忙'));
    await scan(w1, phone(1));
    server.checkMailNo = checkMailNo;
    engine.life.onBackPressed();
    await rest();
    engine.life.leave();
    await rest();
    expect(engine.state.commonErrorModal).toBe(true);
  });

  // By way 4 the number is the last four digits of the phone. The label of w2 carries a phone that
  // ends like that of w1, so both would get the same number and w2 can't join. The lookup later
  // brings phone(2) with another ending, which makes the number free. `leave` has to try the form
  // once more instead of relying on the earlier failure.
  test('a parcel that couldn’t join does so with "稍后处理" when its late phone has given it another number', async () => {
    const { engine, scan, hold, rows } = openInbound(page, {
      settings: { parcelEncodeType: '4' },
      phones: { [w2]: { mobile: phone(2) } },
    });
    const lookUp = hold('phone', w2);
    await scan(w1, phone(1));
    await scan(w2, `1591234${phone(1).slice(7)}`);
    for (let press = 0; press < 2; press++) {
      engine.life.onBackPressed();
      await rest();
    }
    await lookUp();
    engine.life.leave();
    await rest();
    expect(rows()).toEqual([w2, w1]);
  });
});

describe.each<[string, InboundSwitches]>([
  ['camera', frameSelect],
  ['terminal', terminalBatch],
])('a page that comes on top while the phone stores the batch: %s', (_, page) => {
  /** `step`: what the phone is slow with. */
  const cover = async (step: 'storeScanList' | 'writeScanList', press: (engine: InboundEngine) => void) => {
    // Takes `opened` and the other records apart from the engine, so that the pages opened can be
    // read here and handed on to the test as they are.
    const { engine, scan, ...opened } = openInbound(page);
    const { storage } = engine.services;
    const act: (rows: ScanResultItem[]) => Promise<void> = storage[step];
    // The promise's executor runs at once, so `store` is already the real resolver when the next
    // line is reached. The empty function just gives the variable a value before that.
    let store = () => {};
    const stored = new Promise<void>(resolve => (store = resolve));
    for (const number of [1, 2]) await scan(waybill(number), phone(number));
    // The rows are really stored first, and only the confirmation is held back. When the page
    // reappears, it can therefore read the batch from the device although the storing call hasn't
    // returned to the engine yet.
    Object.assign(storage, { [step]: (rows: ScanResultItem[]) => act(rows).then(() => stored) });
    press(engine);
    await rest();
    // The other page comes on top before the confirmation. What was to follow the storing, a
    // 'back' or the page for unsent parcels, must now wait, as the check for an empty `opened`
    // shows.
    engine.life.componentWillDisappear();
    store();
    await rest();
    engine.life.componentWillAppear(); // only for a moment: its batch is still being read
    engine.life.componentWillDisappear();
    await rest();
    expect(opened.opened).toEqual([]);
    engine.life.componentWillAppear();
    await rest();
    return { engine, ...opened };
  };

  // The leaving is given up rather than put off: after the return nothing is opened, the rows are
  // back and the page isn't submitting. The operator has to choose "稍后处理" again to close it.
  test('isn’t closed by "稍后处理", and the batch is there again below it', async () => {
    const { engine, opened, rows } = await cover('storeScanList', ({ life }) => life.leave());
    expect([opened, rows(), engine.state.isSubmitting]).toEqual([[], [w2, w1], false]);
    engine.life.leave();
    await rest();
    expect(opened).toEqual([{ page: 'back' }]);
  });

  // Unlike a leaving, a hand-over isn't given up. It stays pending while the page is covered, also
  // through the short reappearance, and the page for unsent parcels opens once this one is on top
  // to stay.
  test('stays on top of the unsent parcels, which follow when it is closed', async () => {
    const { opened } = await cover('writeScanList', ({ batch }) => void batch.complete());
    expect(opened).toMatchObject([
      { page: 'BatchLocalNoUploadPage', params: { localScanResultList: [{ barcode: w2 }, { barcode: w1 }] } },
    ]);
  });
});

// The overlay goes up with the hand-over and comes down with the disappearance. The late company
// answer still continues the interrupted work, which may not put the overlay up again on a page
// that is gone, so the record ends after one pair.
test('a page that goes while it works, as when the account signs in elsewhere, leaves no overlay behind', async () => {
  const { engine, scan, hold, overlays } = openInbound(frameSelect);
  const recognise = hold('company', w1);
  await scan(w1, phone(1));
  void engine.batch.complete();
  engine.life.componentWillDisappear();
  engine.life.componentWillUnmount();
  await recognise();
  expect(overlays).toEqual([true, false]);
});

// w2 is scanned while the hand-over waits for the check of w1, so it isn't part of the batch that
// goes to the next page. If this page unmounts without coming back, w2 has no place left, and the
// operator must hear it.
test('labels that wait behind a hand-over are heard to be lost when the operator leaves from there', async () => {
  const { engine, scan, hold, spoken, opened } = openInbound(terminalBatch);
  const check = hold('check', w1);
  await scan(w1, phone(1));
  void engine.batch.complete();
  await scan(w2, phone(2));
  await check();
  expect(opened).toMatchObject([{ page: 'BatchLocalNoUploadPage' }]);
  engine.life.componentWillDisappear();
  engine.life.componentWillUnmount();
  expect(spoken.at(-1)).toBe('错误');
});

// On this page a complete parcel with a known recipient is saved without a press. `contacts` makes
// both recipients known; a case that gives fewer gets a parcel that has to be confirmed by hand.
describe('the back key behind a parcel that is saved by itself', () => {
  const contacts = [1, 2].map(number => ({ recipientMobile: phone(number), recipientName: `客户${number}` }));
  // Holds the check of w1, so its save can't go out and w2 has to wait behind it. The back key is
  // pressed in exactly that state: one parcel being worked on, one label in the queue. `world` is
  // spread last, so a test can replace the contacts or the save.
  const open = async (world: Parameters<typeof openInbound>[1] = {}) => {
    const device = new Device();
    const page = openInbound(terminalSingle, { device, contacts, ...world });
    await rest();
    page.engine.saving.setAutoPacket(true);
    const check = page.hold('check', w1);
    for (const number of [1, 2]) await page.scan(waybill(number), phone(number));
    page.engine.life.onBackPressed();
    await rest();
    const stored = () => page.saved.map(({ packetInfo }) => packetInfo[0]?.mailNo);
    return { ...page, device, check, stored };
  };

  // Releasing the check lets w1 be saved, then w2, and then the page close. They used 17001 and
  // 17002, so a new page on the same device must begin with 17003; a lower number would be given
  // out twice.
  test('waits for its save and for the label behind it', async () => {
    const { check, stored, opened, overlays, device } = await open();
    expect([stored(), opened, overlays]).toEqual([[], [], [true]]);
    await check();
    expect([stored(), opened, overlays.at(-1)]).toEqual([[w1, w2], [{ page: 'back' }], false]);
    const next = openInbound(terminalSingle, { device });
    await rest();
    expect(next.engine.state.autoNumber).toBe('17003');
  });

  // The save itself goes through although the page is covered, since the parcel is complete. Just
  // the closing is dropped, because it would hit the page on top.
  test('closes no page that has come on top meanwhile', async () => {
    const { engine, scan, hold, saved, opened } = openInbound(terminalSingle, { contacts });
    await rest();
    engine.saving.setAutoPacket(true);
    const check = hold('check', w1);
    await scan(w1, phone(1));
    engine.life.onBackPressed();
    engine.life.componentWillDisappear();
    await check();
    expect([saved.length, opened]).toEqual([1, []]);
  });

  // Only the first recipient is known here. w1 is saved, but w2 counts as a new customer and needs
  // to be looked at, so the press ends with w2 on the form and the reason shown. The second press
  // closes the page directly, without a wait.
  test('keeps the page open for one that isn’t stored, and tells why', async () => {
    const { check, engine, opened, told } = await open({ contacts: contacts.slice(0, 1) });
    await check();
    expect([engine.state.barcode, opened, told]).toEqual([w2, [], ['新用户请核对']]);
    engine.life.onBackPressed();
    expect(opened).toEqual([{ page: 'back' }]);
  });

  // The three rows are the ways in which a parcel can be stuck with nothing under way: it needs a
  // confirmation, it lacks its phone, or its save was refused. The first press gives the reason
  // and stays; the second one takes it as known and leaves, with that reason still the last
  // message.
  test.each<[string, Parameters<typeof openInbound>[1], string, string]>([
    ['one that waits for its press', {}, phone(1), '新用户请核对'],
    ['one without its phone', {}, '', `单号：${w1},请扫描手机号`],
    [
      'one whose save has failed',
      { save: () => Promise.reject(new Error('系统繁忙')), contacts },
      phone(1),
      '系统繁忙',
    ],
  ])('stays for %s, and leaves with the second press', async (_, world, onLabel, reason) => {
    const { engine, scan, opened, told } = openInbound(terminalSingle, world);
    await rest();
    engine.saving.setAutoPacket(true);
    await scan(w1, onLabel);
    for (const isLeft of [false, true]) {
      engine.life.onBackPressed();
      await rest();
      expect([told.at(-1), opened.length > 0]).toEqual([reason, isLeft]);
    }
  });

  // `typePhone` isn't followed by an end of typing, so no automatic save was due yet. The back key
  // has to end the typing itself and save the parcel before it closes the page.
  test('saves one whose phone is still in the operator’s hands', async () => {
    const { engine, scan, saved, opened } = openInbound(terminalSingle, { contacts });
    await rest();
    engine.saving.setAutoPacket(true);
    await scan(w1);
    engine.form.typePhone(phone(1));
    await rest();
    engine.life.onBackPressed();
    await rest();
    expect([saved.length, opened]).toEqual([1, [{ page: 'back' }]]);
  });

  // A save that the operator started by hand can't be cut short: both presses leave the page open
  // until the answer is there. This differs from an automatic save, where a second press leaves at
  // once.
  test('waits for a save that was pressed, however often it is pressed itself', async () => {
    let answer = () => {};
    const { engine, scan, opened } = openInbound(terminalSingle, {
      save: () => new Promise(resolve => (answer = () => resolve({ parcelId: 5 }))),
    });
    await rest();
    engine.saving.setAutoPacket(true);
    await scan(w1, phone(1));
    void engine.saving.savePacket();
    await rest();
    for (let press = 0; press < 2; press++) engine.life.onBackPressed();
    expect(opened).toEqual([]);
    answer();
    await rest();
    engine.life.onBackPressed();
    expect(opened).toEqual([{ page: 'back' }]);
  });

  // The request has already reached the server when the second press leaves. The parcel is in its
  // hands, so unmounting gives no error sound, and the late answer is still announced as a
  // success.
  test('leaves without an error behind a save that has gone out: nothing is lost', async () => {
    let answer = () => {};
    const { engine, scan, spoken } = openInbound(terminalSingle, {
      contacts,
      save: () => new Promise(resolve => (answer = () => resolve({ parcelId: 5 }))),
    });
    await rest();
    engine.saving.setAutoPacket(true);
    await scan(w1, phone(1));
    for (let press = 0; press < 2; press++) {
      engine.life.onBackPressed();
      await rest();
    }
    engine.life.componentWillDisappear();
    engine.life.componentWillUnmount();
    answer();
    await rest();
    expect(spoken).toEqual(['中通', '入库成功']);
  });

  // The check is still held, so no save has gone out. The second press gives up the waiting and
  // removes the overlay; when the check answers afterwards, neither w1 nor w2 may be sent from the
  // closed page, nor may it navigate again.
  test('leaves at once with a second press, and nothing is sent any more', async () => {
    const { check, engine, stored, opened, overlays } = await open();
    engine.life.onBackPressed();
    expect([opened, overlays]).toEqual([[{ page: 'back' }], [true, false]]);
    await check();
    expect([stored(), opened.length]).toEqual([[], 1]);
  });

  // The save of w1 is out with 17001 when its page goes. The next page must treat that number as
  // used: its three parcels get 17002, 17003 and, on the form, 17004. When the old save is
  // answered at last, even a refusal may not set the device's counter back, since the new page has
  // counted on; after a restart the next free number is still 17004.
  test.each<[string, () => Promise<SavePacketResult>]>([
    ['is taken', async () => ({ parcelId: 5 })],
    ['is refused', () => Promise.reject(new Error('系统繁忙'))],
  ])('counts the number of a save that has gone out and %s, and leaves the next page’s alone', async (_, reply) => {
    let answer = () => {};
    const { check, engine, device } = await open({
      // `reply` is called only when the answer is released, so the refused case makes its rejected
      // promise at that moment and not while the save is still open.
      save: () => new Promise(resolve => (answer = () => resolve(reply()))),
    });
    await check();
    engine.life.onBackPressed();
    engine.life.componentWillUnmount();
    const next = openInbound(frameSelect, { device });
    for (const number of [3, 4, 5]) await next.scan(waybill(number), phone(number));
    expect(next.engine.state.scanResultList.map(({ number }) => number)).toEqual(['17003', '17002']);
    answer();
    await rest();
    const afterRestart = openInbound(frameSelect, { device });
    await rest();
    expect(afterRestart.engine.state.autoNumber).toBe('17004');
  });
});
