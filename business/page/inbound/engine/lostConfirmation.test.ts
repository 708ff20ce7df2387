/*
 * Covers saves whose answer was lost, so that the page can't tell whether the parcel was stored.
 * `openAfterLoss` brings a page into that state, and its next save is refused as a repeat unless a
 * test says otherwise. On such a refusal the engine looks the waybill up in the stock: a parcel
 * that lies there as it was sent counts as saved, any other stays refused. Meanwhile its number is
 * treated as used, while a plain refusal gives the number back.
 */
import type { SavePacketResult } from '@/business/domain/types/parcel';
import { frameSelect, terminalSingle, type InboundSwitches } from './switches';
import { Device, openInbound, phone, rest, waybill } from './testing';

const [w1, w2] = [waybill(1), waybill(2)];
const one = { type: 'one' };
/**
 * The cause 'no connection' sets this failure apart from a refusal by the station, which is a
 * rejection without a cause. Only after the former may the parcel have been stored.
 */
const noAnswer = () => Promise.reject(new Error('网络连接异常，请检查网络', { cause: 'no connection' }));
/**
 * A repeat isn't a rejected request: the call succeeds, and the refusal of w1 is inside its
 * result.
 */
const isRepeated = async (): Promise<SavePacketResult> => ({ lstParcelReturn: [{ mailNo: w1, repeatType: '1' }] });

/** A page whose first save went without an answer; `next` answers the others. */
async function openAfterLoss(page: InboundSwitches, world: Parameters<typeof openInbound>[1] = {}, next = isRepeated) {
  // The list holds a single entry, so the first save takes `noAnswer` and later ones fall through
  // to `next`. `save` stands behind `world` in the options and can't be replaced from there.
  const answers = [noAnswer];
  const opened = openInbound(page, { params: one, ...world, save: () => (answers.shift() ?? next)() });
  let color = 0;
  // The draws run 0.4, 0.8, 0.2 and so on, so two saves in a row differ in this value. A repeated
  // save must still be known as the same parcel despite that.
  jest.spyOn(Math, 'random').mockImplementation(() => (color = (color + 0.4) % 1)); // the shelf light's, drawn anew for each save
  await opened.scan('0A1B2C3DC284');
  await opened.scan(w1, phone(1));
  opened.engine.photo.takePhotoCallback(JSON.stringify({ path: '/1.jpg', mailNo: w1 }));
  await opened.engine.saving.savePacket();
  return opened;
}

// 17001 may already be on a stored parcel, whichever way the form is cleared. w2 therefore gets
// 17002, and the device remembers both numbers, so a page after a restart begins with 17003.
test.each<[string, (page: Awaited<ReturnType<typeof openAfterLoss>>) => unknown]>([
  ['reset', ({ engine }) => engine.form.reset()],
  ['without its waybill', ({ engine }) => engine.form.typeWaybill('')],
])('no other parcel gets the number of a save without an answer: %s', async (_, leave) => {
  const device = new Device();
  const page = await openAfterLoss(terminalSingle, { device }, async () => ({ parcelId: 5 }));
  leave(page);
  const { engine, scan, saved } = page;
  await scan(w2, phone(2));
  await engine.saving.savePacket();
  expect(saved.map(({ packetInfo }) => packetInfo[0]?.num)).toEqual(['17001', '17002']);
  const afterRestart = openInbound(terminalSingle, { device });
  await rest();
  expect(afterRestart.engine.state.autoNumber).toBe('17003');
});

// The blocked number belongs to its shelf: w1 went out with 17001 on A1-1, so A3-2 can still begin
// with 17001. A typed number is blocked just the same; after 88 the series goes on with 89. The
// saves of w2 fail too, but `saved` records what was sent, not what was taken.
test.each([
  ['on another shelf that counts the same is free', '', 'A3-2', '17001'],
  ['that was typed isn’t given to the next label', '88', 'A1-1', '89'],
])('a number %s', async (_, typed, frameCode, num) => {
  const lost = openInbound(terminalSingle, { save: noAnswer });
  const { engine, scan, saved } = lost;
  await scan(w1, phone(1));
  if (typed) engine.numbers.type(typed);
  await engine.saving.savePacket();
  engine.form.typeWaybill('');
  if (!typed) engine.numbers.selectPicker(['A', '3', '2']);
  await scan(w2, phone(2));
  await engine.saving.savePacket();
  expect(saved[1]).toMatchObject({ packetInfo: [{ mailNo: w2, frameCode, num }] });
});

// The second save is refused as a repeat, and the question about the stock then fails as well.
// Telling "repeat" now could be wrong, so the parcel stays on the form with the connection error
// as its `unsaved` reason. The next press gets the stock, finds the parcel as it was sent and
// clears the form.
test('without an answer about the stock only that failure shows, and the next press asks again', async () => {
  const stock = { [w1]: { parcelId: 5, frameCode: 'A1-1', num: '17001' } };
  const { engine, told } = await openAfterLoss(frameSelect, { stock });
  const { server } = engine.services;
  const ask = server.getParcelInfoByMailNo;
  server.getParcelInfoByMailNo = noAnswer;
  await engine.saving.savePacket();
  expect([told, engine.state]).toMatchObject([[], { barcode: w1, unsaved: '网络连接异常，请检查网络' }]);
  server.getParcelInfoByMailNo = ask;
  await engine.saving.savePacket();
  expect([told, engine.state.barcode]).toEqual([[], '']);
});

// Here the station did answer, so 17001 is surely unused. Both the open page and one that starts
// from the device's memory offer it again; otherwise a gap would stay in the series.
test.each<[string, () => Promise<SavePacketResult>]>([
  ['refused', () => Promise.reject(new Error('系统繁忙'))],
  ['refused as a repeat', isRepeated],
])('a save that is %s gives its number back, also on the device', async (_, save) => {
  const device = new Device();
  const { engine, scan } = openInbound(frameSelect, { params: one, device, save });
  await scan(w1, phone(1));
  await engine.saving.savePacket();
  engine.form.reset();
  const afterRestart = openInbound(frameSelect, { device });
  await rest();
  expect([engine.state.autoNumber, afterRestart.engine.state.autoNumber]).toEqual(['17001', '17001']);
});

// The stock names the shelf F1-1 where the page has A1-1, and the parcel still counts as the same:
// the leading letter doesn't matter, the rest and the number do. What normally follows a save is
// made up for, with the page's own code A1-1-17001 on the label, the photo uploaded and the form
// moved on to 17002.
test.each<[string, InboundSwitches]>([
  ['camera', frameSelect],
  ['terminal', terminalSingle],
])('a parcel that is in stock since its first save counts as saved: %s', async (_, page) => {
  const stock = { [w1]: { parcelId: 5, frameCode: 'F1-1', num: '17001' } };
  const { engine, spoken, told, labels, uploads } = await openAfterLoss(page, { stock });
  await engine.saving.savePacket();
  expect([spoken.at(-1), told, labels, uploads]).toEqual(['入库成功', [], ['A1-1-17001'], [`/1.jpg ${w1}`]]);
  expect(engine.state).toMatchObject({ barcode: '', autoNumber: '17002' });
});

// By way 3 w1 gets 7401 again, so its second save would match the stock just like the lost one
// did. The lost save must be forgotten once it is settled, or a real repeat would be taken for a
// success.
test('the next time its label is read it is a repeat', async () => {
  const stock = { [w1]: { parcelId: 5, frameCode: 'A1-1', num: '7401' } };
  const opened = await openAfterLoss(frameSelect, { stock, settings: { parcelEncodeType: '3' } });
  const { engine, scan, told } = opened;
  await engine.saving.savePacket();
  opened.lookAway();
  await scan(w1, phone(1));
  await engine.saving.savePacket();
  expect([engine.state.barcode, told]).toEqual([w1, ['运单号重复']]);
});

// Two reasons not to trust the stock: its number 16001 isn't the 17001 that was sent, or the name
// was typed after the first save, so the stored parcel lacks it. In both cases w1 stays on the
// form, and no label is printed.
test.each<[string, Parameters<typeof openInbound>[1], (page: ReturnType<typeof openInbound>) => void]>([
  ['it lies elsewhere', { stock: { [w1]: { parcelId: 5, frameCode: 'A1-1', num: '16001' } } }, () => {}],
  [
    'it was changed since',
    { stock: { [w1]: { parcelId: 5, frameCode: 'A1-1', num: '17001' } } },
    ({ engine }) => engine.form.typeName('李雷'),
  ],
])('the refusal holds when %s', async (_, world, change) => {
  const page = await openAfterLoss(frameSelect, world);
  change(page);
  await page.engine.saving.savePacket();
  expect([page.engine.state.barcode, page.told, page.labels]).toEqual([w1, ['运单号重复'], []]);
});
