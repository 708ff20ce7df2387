/*
 * Feeds an opened inbound page the reports that a camera makes of labels lying in its view, and
 * checks which of them bring a parcel onto the form. `scan` makes one report, and `lookAway`
 * stands for the time in which a label is out of sight. Results are read from the engine's state,
 * the rows, and the messages and phrases collected on the way. The order of scans, looks away and
 * saves matters in every test, because a report is judged by what the label's earlier ones led to.
 */
import { Platform } from 'react-native';
import { frameSelect, fullScreen, privacy, type InboundSwitches } from './switches';
import { openInbound, phone, rest, waybill } from './testing';

const [w1, w2] = [waybill(1), waybill(2)];

describe.each<[string, InboundSwitches]>([
  ['full screen', fullScreen],
  ['frame select', frameSelect],
  ['privacy', privacy],
])('a label that lies before the camera, which reports it all the time: %s', (_, page) => {
  test('a saved parcel comes back when its label was out of sight, and not before', async () => {
    const { engine, scan, lookAway } = openInbound(page, { params: { type: 'one' } });
    await scan(w1, phone(1));
    lookAway(); // it comes back before the save
    await scan(w1, phone(1));
    // Not awaited, so the reports below start coming before the save has ended.
    void engine.saving.savePacket();
    // A read without the phone has another text, yet that isn't enough to count: the label's
    // parcel is done, and here only going out of sight clears that.
    for (const read of [phone(1), '', phone(1)]) await scan(w1, read); // its phone isn't read each time
    expect(engine.state.barcode).toBe('');
    lookAway();
    await scan(w1, phone(1));
    expect(engine.state.barcode).toBe(w1);
  });

  test('nor does it come back when its label was out of sight only for the press', async () => {
    const { engine, scan, lookAway } = openInbound(page, { params: { type: 'one' } });
    await scan(w1, phone(1));
    // The time away ends with the save, which takes the label into view afresh.
    lookAway();
    await engine.saving.savePacket();
    await scan(w1, phone(1));
    expect(engine.state.barcode).toBe('');
  });

  test('a parcel of a submitted batch doesn’t come back either, however long that took', async () => {
    const { engine, device, scan, lookAway } = openInbound(page);
    await scan(w1, phone(1));
    lookAway();
    await engine.batch.complete();
    engine.life.componentWillDisappear();
    // Falls between leaving the page and coming back. Sightings are timed by the page's presence,
    // so this absence mustn't count.
    lookAway();
    // With no stored rows left, a refusal can't come from a batch that still holds w1.
    device.write('localScanResultList', '[]');
    engine.life.componentWillAppear();
    await scan(w1, phone(1));
    expect(engine.state.barcode).toBe('');
  });

  test('two side by side are taken once each, and the one that was held up is told of once', async () => {
    const { engine, scan, rows, told, spoken } = openInbound(page);
    const lookAtBoth = async (first = phone(1)) => {
      for (let report = 0; report < 3; report++) {
        await scan(w1, first);
        await scan(w2, phone(2));
      }
    };
    // w1 lacks its phone and holds w2 up. The obstacle is the same for all three reports of w2, so
    // only the first is told of.
    await lookAtBoth('');
    expect([engine.state.barcode, told]).toEqual([w1, [`单号：${w1},请扫描手机号`]]);
    const phrases = spoken.length;
    // The phone of w1 changes the obstacle that w2 was remembered with, so w2 counts again: w1
    // moves to the rows and w2 takes the form.
    await lookAtBoth();
    expect([rows(), engine.state.barcode, told.length]).toEqual([[w1], w2, 1]);
    expect(spoken.slice(phrases)).not.toContain('运单号重复');
  });

  test('"重置" and "重新识别" read it anew at once', async () => {
    for (const type of ['one', '']) {
      const { engine, scan } = openInbound(page, { params: { type } });
      await scan(w1, phone(1));
      if (type) engine.form.reset();
      else engine.batch.startAfresh();
      // The same label and no look away: it counts only because its remembered outcome was
      // dropped.
      await scan(w1, phone(1));
      expect(engine.state.barcode).toBe(w1);
    }
  });
});

test('the parcel on the form is told to be a repeat once, however its label is read, until that comes back', async () => {
  const { scan, lookAway, told } = openInbound(fullScreen);
  const look = async () => {
    for (const read of [phone(1), '', phone(1), '']) await scan(w1, read);
    return told.length;
  };
  expect(await look()).toBe(0);
  lookAway();
  // The count runs on over both looks: the first four reports add nothing, the next four add one
  // message.
  expect([await look(), told]).toEqual([1, ['单号重复']]);
});

// Each row names the waybill already on the form, the OS, and a first report that must leave the
// form as it was.
test.each<[string, string, string, (page: ReturnType<typeof openInbound>) => unknown]>([
  ['a phone before the waybill, on iOS', '', 'ios', ({ scan }) => scan(w2, phone(2))],
  ['a piece of the waybill before it for a phone', w1, 'android', ({ scan }) => scan(w2, `13${w1.slice(4, 9)}0000`)],
  [
    'another code with its waybill',
    w1,
    'android',
    ({ engine }) => engine.intake.scanCodeCallback(JSON.stringify({ data: w2, type: 'qrcode' })),
  ],
])('a label whose first report brought %s is taken with the next one', async (_, before, OS, report) => {
  const page = openInbound(frameSelect);
  Object.assign(Platform, { OS });
  if (before) await page.scan(before, phone(1));
  await report(page);
  await rest();
  expect(page.engine.state.barcode).toBe(before);
  await page.scan(w2);
  expect(page.engine.state.barcode).toBe(w2);
});

test('on iOS, the shot of a phone whose parcel was just saved is none that came too early', async () => {
  const { engine, scan, lookAway, told } = openInbound(frameSelect, { params: { type: 'one' } });
  Object.assign(Platform, { OS: 'ios' });
  const look = async () => {
    // Waybill and phone come as two shots. The second has no code, so it is told apart by its
    // text.
    for (const code of [w1, '']) await scan(code, code ? '' : phone(1));
    return told.length;
  };
  await look();
  engine.form.typePhone(phone(1));
  await engine.saving.savePacket();
  expect(await look()).toBe(0);
  lookAway();
  engine.form.reset();
  // After the look away the same shot counts anew, and with an empty form it is now a phone that
  // came before its waybill.
  await scan('', phone(1));
  expect(told).toEqual(['请先扫描单号']);
});

test('a shelf’s light that still lies there when its parcel is saved isn’t that of the next one', async () => {
  const { engine, scan, lookAway } = openInbound(frameSelect, { params: { type: 'one' } });
  const light = '0A1B2C3DC284';
  const lights: string[] = [];
  const look = async (...labels: string[]) => {
    for (const label of labels) await scan(label, label === light ? '' : phone(1));
    lights.push(engine.state.qjcode);
  };
  await look(w1, light);
  await engine.saving.savePacket();
  // The light is read before and after w2 and dropped both times, as its code is still remembered
  // from w1: hence the empty second entry.
  await look(light, w2, light);
  lookAway();
  await look(light);
  await rest();
  expect(lights).toEqual([light, '', light]);
});
