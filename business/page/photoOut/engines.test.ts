/*
 * Drives the two engines, PhotoOut and ProblemDesk, without any screen: the server and the camera
 * are played by mocks, and the clock is fake. Hand-out tests get their engine from the outer page
 * function, and the problem parcels have a page function of their own. Time moves only through
 * pass, or through the outer scan, which calls it; even a pass of zero is needed, since it lets
 * answers that are ready reach the engine. Results are read from the engine's state, the calls to
 * the mocks, and the voices and toasts that the user would get.
 */
import type { ApiEnvelope } from '@/app/request/types';
import { playVoice } from '@/app/voice/playSound';
import type { ParcelRecord, PickedByMailNo } from '@/business/domain/types/parcel';
import { Toast } from '@/common/base/toast';
import { PhotoOut, type PhotoWay } from './PhotoOut';
import { ProblemDesk, type ProblemServices } from './ProblemDesk';
import { Shutter } from './Shutter';

// InternalSounds may be empty because its sounds are only handed to playSound, which does nothing
// here.
jest.mock('@/app/voice/playSound', () => ({ InternalSounds: {}, playSound: jest.fn(), playVoice: jest.fn() }));
const toast = jest.spyOn(Toast, 'showShortCenter').mockImplementation(() => {});

// Clearing forgets the calls but keeps the implementations, so the toast stays silent in every
// test.
beforeEach(() => void jest.useFakeTimers().clearAllMocks());
afterEach(() => void jest.clearAllTimers());
/**
 * The async form also runs promise callbacks between timers; the plain one would leave awaited
 * replies pending.
 */
const pass = (time = 0) => jest.advanceTimersByTimeAsync(time);
/**
 * The played server makes the last digit the parcelId, so '7800000001' is parcel '1' and an
 * expectation can tell whose photo was queued.
 */
const [first, second] = ['7800000001', '7800000002'];

/** A page that hands out, with the server and the camera played. */
function page(way: PhotoWay, others = 0) {
  const queued: { url: string; parcelId: string }[] = [];
  // A real Shutter that is connected to no camera: a photo comes only when a test calls hear, and
  // otherwise the request runs out after ten seconds.
  const shutter = new Shutter();
  const deleteFile = jest.fn(async () => {});
  const pick = jest.fn(async (mailNo: string): Promise<ApiEnvelope<PickedByMailNo>> => ({
    e: '200',
    data: { parcel: { parcelId: mailNo.slice(-1), arriveTime: '20261226' }, resultParcel: Array(others).fill({}) },
  }));
  const queue = {
    enqueue: (item: (typeof queued)[0]) => void queued.push(item),
    holds: (path: string) => queued.some(({ url }) => url === path),
  };
  const lookUp = jest.fn(async (mailNo: string): Promise<ParcelRecord[]> => [
    { parcelId: mailNo.slice(-1), arriveTime: '20261226', isHavePic: 0 },
  ]);
  const engine = new PhotoOut({ pick, lookUp, queue, takePhoto: shutter.take, deleteFile, speak: playVoice });
  engine.workWith(way);
  const scan = (code: string, time = 0) => {
    engine.scan(code);
    return pass(time);
  };
  return { engine, scan, pick, lookUp, shutter, queued, deleteFile };
}

describe('handing out with a photo', () => {
  test('one waybill at a time, and the same one not twice in a row', async () => {
    const { engine, scan, pick } = page('none', 2);
    await scan(first, 999);
    // The second waybill is typed and then scanned before the first hand-out is over, and neither
    // try may reach pick.
    engine.type(second);
    engine.submitTyped();
    await scan(second, 1);
    expect(engine.state.isSheetOpen).toBe(true);
    expect(playVoice).toHaveBeenLastCalledWith('其他包裹未出库');
    // The first of these repeats the last label and 'short' is no waybill. That leaves second, and
    // then first, which counts again because another label came between.
    for (const code of [first, 'short', second, first]) await scan(code, 1000);
    expect(pick.mock.calls.flat()).toEqual([first, second, first]);
  });

  // The number counts the requests after two visits of the same label. Only T0002 keeps the second
  // visit from sending it again.
  test.each([
    ['T0001', 2],
    ['E0001', 2],
    ['T0002', 1],
  ])('a label refused with %s is sent %i times, once it has been away from the camera', async (e, times) => {
    const { scan, pick } = page('none');
    pick.mockResolvedValue({ e, m: '' });
    // Ten reports, 500 ms apart, are one visit: the gaps are too short for the label to count as
    // away.
    const lieThere = async () => {
      for (let reports = 0; reports < 10; reports++) await scan(first, 500);
    };
    await lieThere();
    expect(pick).toHaveBeenCalledTimes(1);
    // With the 500 ms that followed the last report, this makes a full second without the label.
    await pass(500);
    await lieThere();
    expect(pick).toHaveBeenCalledTimes(times);
  });

  test.each(['200', 'T0001', 'T0002'])('of two labels side by side each is sent once: %s', async e => {
    const { scan, pick } = page('none');
    pick.mockResolvedValue({ e, m: '' });
    // Each label returns every 200 ms, so neither counts as away, although the two take turns and
    // neither is reported twice in a row.
    for (let reports = 0; reports < 20; reports++) for (const code of [first, second]) await scan(code, 100);
    expect(pick.mock.calls.flat()).toEqual([first, second]);
  });

  test('at a terminal a refused label counts again at once', async () => {
    const { scan, pick } = page('terminal');
    // Only the first read is refused; the second gets the default success. The label isn't
    // reported as gone in between.
    pick.mockResolvedValueOnce({ e: 'T0001', m: '' });
    for (let reads = 0; reads < 2; reads++) await scan(first, 1000);
    expect(pick.mock.calls.flat()).toEqual([first, first]);
  });

  test('a terminal tells of every label that is not taken, but not of one that is read twice while it goes out', async () => {
    const { scan, pick } = page('terminal');
    pick.mockResolvedValueOnce({ e: 'E0001', m: '' }).mockRejectedValueOnce(new Error('offline'));
    for (let reads = 0; reads < 2; reads++) await scan(first);
    // The third read of first succeeds, and its hand-out lasts 1000 ms. Counted from there, second
    // is turned away aloud at 300 and 900, first at 600 is the one going out and stays silent,
    // second goes out at 1200, and its repeat at 1500 is silent again.
    for (const code of [first, second, first, second, second, second]) await scan(code, 300);
    expect(pick.mock.calls.flat()).toEqual([first, first, first, second]);
    expect(jest.mocked(playVoice).mock.calls.flat()).toEqual(['错误', '错误', '出库成功', '错误', '错误', '出库成功']);
  });

  test('a waybill that is typed at a terminal and confirmed during a hand-out is heard to wait', async () => {
    const { engine, scan, pick } = page('terminal');
    await scan(first);
    engine.submitTyped(); // it is the one that goes out
    engine.type(second);
    engine.submitTyped();
    await pass(1000);
    // The hand-out is over and the second waybill still stands in the field, so confirming again
    // sends it without retyping.
    engine.submitTyped();
    await pass(1000);
    expect(pick.mock.calls.flat()).toEqual([first, second]);
    expect(jest.mocked(playVoice).mock.calls.flat()).toEqual(['出库成功', '错误', '出库成功']);
  });

  test('what is typed during a hand-out stays, and so does its dialog', async () => {
    const { engine, scan, pick } = page('none');
    await scan(first, 500);
    engine.showEntry(true);
    engine.type('7800');
    engine.submitTyped();
    await pass(500);
    expect(engine.state).toMatchObject({ mailNo: '7800', inputMailNoModal: true });
    engine.showEntry(false); // a terminal's page has a field and no dialog
    await scan('7800000003', 500);
    engine.type(second);
    // This hand-out ends with second already typed. If its end emptied the field, the next line
    // would have nothing to send.
    await pass(500);
    engine.submitTyped();
    expect(pick).toHaveBeenLastCalledWith(second);
  });

  test('a lost reply and a camera that never answers leave the page scanning', async () => {
    const { scan, pick, queued } = page('auto');
    pick.mockRejectedValueOnce(new Error('offline'));
    await scan(first);
    // The lost reply lets the same label count again at once. This time it goes out and asks for a
    // photo, which Shutter answers with the empty text after ten seconds, so nothing is queued and
    // the next label is taken.
    await scan(first, 10_000);
    await scan(second);
    expect([pick.mock.calls.flat(), queued]).toEqual([[first, first, second], []]);
  });

  test('a late photo goes to the parcel that it was taken for', async () => {
    const { engine, scan, shutter, queued } = page('manual');
    await scan(first);
    engine.pressShutter();
    engine.giveUp();
    await scan(second);
    // The field may change while a photo is awaited; neither the queued waybill nor the parcel now
    // in hand may follow it.
    engine.type('edited');
    shutter.hear('/a.jpg');
    await pass();
    expect(queued).toEqual([{ url: '/a.jpg', mailNo: first, parcelId: '1', arriveTime: '20261226' }]);
    expect(engine.state.signIn?.mailNo).toBe(second);
  });

  test.each([
    ['comes after its time', ['/a.jpg', '/b.jpg'], ['2 /b.jpg', '3 /c.jpg']],
    ['never comes', ['/b.jpg'], ['3 /c.jpg']],
  ])('a photo that %s gives no parcel the wrong one', async (_, photos, expected) => {
    const { scan, shutter, queued } = page('auto');
    await scan(first, 10_000);
    await scan(second);
    // The first parcel's request has run out, so one photo is overdue. In the first row that is
    // /a.jpg, which is dropped, and /b.jpg reaches parcel 2. In the second row /b.jpg can't be
    // told from the overdue one and is dropped, so parcel 2 gets none.
    photos.forEach(shutter.hear);
    // In the second row parcel 2's request runs out here. A photo was dropped since it began, so
    // Shutter doesn't count another as overdue; if it did, /c.jpg would be lost too.
    await pass(10_000);
    await scan('7800000003');
    shutter.hear('/c.jpg');
    await pass();
    expect(queued.map(({ parcelId, url }) => `${parcelId} ${url}`)).toEqual(expected);
  });

  test("a terminal's photo is queued for its own waybill, and a refusal deletes only what isn't queued", async () => {
    const { engine, scan, pick, queued, deleteFile } = page('terminal');
    // The message comes as JSON text here and as an object further down, and the engine must take
    // both.
    engine.takeTerminalPhoto(JSON.stringify({ path: `/${first}.jpg` }));
    await scan(first, 1000);
    await scan(second, 1000);
    pick.mockResolvedValue({ e: 'T0002', m: '包裹已出库' });
    // Refused, but the file is already queued for upload and has to stay. The second waybill's
    // file below isn't queued, so its refusal deletes it.
    await scan(first);
    engine.takeTerminalPhoto({ path: `/${second}.jpg` });
    await scan(second);
    expect(queued.map(({ parcelId }) => parcelId)).toEqual(['1']);
    expect(deleteFile.mock.calls).toEqual([[`/${second}.jpg`]]);
  });
});

describe('a hand-out whose reply was lost', () => {
  const refusal = { e: 'T0002', m: '包裹已出库' };

  test('gets its photo with the next scan, however often that is lost too; later ones are refused', async () => {
    const { engine, scan, pick, lookUp, queued, deleteFile } = page('terminal');
    engine.takeTerminalPhoto({ path: `/${first}.jpg` });
    pick.mockRejectedValueOnce(new Error('offline')).mockResolvedValue(refusal);
    lookUp.mockRejectedValueOnce(new Error('offline'));
    // The first scan loses its reply. The second is refused and its look-up fails, which must not
    // use up the memory of the loss. The third is refused too, but the look-up finds a parcel
    // without a photo, so it counts as handed out.
    for (let scans = 0; scans < 3; scans++) await scan(first, 1000);
    expect(queued).toEqual([{ url: `/${first}.jpg`, mailNo: first, parcelId: '1', arriveTime: '20261226' }]);
    expect(playVoice).toHaveBeenLastCalledWith('出库成功');
    await scan(second, 1000);
    await scan(first);
    expect(playVoice).toHaveBeenLastCalledWith('包裹已出库');
    // Both look-ups belong to the second and third scan. A refusal without a lost reply before it,
    // or after the photo was queued, asks nothing more.
    expect([queued.length, lookUp.mock.calls.length, deleteFile.mock.calls.length]).toEqual([1, 2, 0]);
  });

  test('gets its photo also when the station was too busy to answer the next scan', async () => {
    const { scan, pick, shutter, queued } = page('auto');
    // A busy station's answer doesn't say whether the parcel went out, so the lost reply must
    // still be remembered at the third scan.
    pick.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce({ e: '500', m: '系统繁忙，请稍后再试' });
    pick.mockResolvedValue(refusal);
    for (let scans = 0; scans < 3; scans++) await scan(first, 1000);
    shutter.hear('/a.jpg');
    await pass();
    expect(queued).toMatchObject([{ url: '/a.jpg', parcelId: '1' }]);
  });

  test('is refused when the parcel has a photo', async () => {
    const { scan, pick, lookUp } = page('auto');
    pick.mockRejectedValueOnce(new Error('offline')).mockResolvedValue(refusal);
    // With isHavePic at 3 instead of 0 there is no photo to make up for, so the refusal is passed
    // on.
    lookUp.mockResolvedValue([{ parcelId: 1, isHavePic: 3 }]);
    for (let scans = 0; scans < 2; scans++) await scan(first);
    expect(toast).toHaveBeenLastCalledWith('包裹已出库');
  });
});

describe('problem parcels', () => {
  function page(changes: Partial<ProblemServices> = {}) {
    let photos = 0;
    const services = {
      lookUp: jest.fn(async (mailNo: string) => [{ parcelId: mailNo, parcelStatus: 0 }]),
      mark: async () => {},
      giveBack: async () => {},
      attach: jest.fn(async () => {}),
      takePhoto: async () => `/${++photos}.jpg`,
      // Each upload takes five seconds and puts 'cloud' before the path: '/1.jpg' becomes
      // 'cloud/1.jpg'.
      upload: (path: string) => new Promise<string>(resolve => setTimeout(resolve, 5000, `cloud${path}`)),
      saveToAlbum: async () => {},
      deleteFile: jest.fn(async () => {}),
      ...changes,
    };
    const desk = new ProblemDesk(services);
    // Takes a parcel through look-up and marking to its photos. On return the shots are taken, but
    // their uploads still run.
    async function marked(mailNo: string, shots: number) {
      desk.scan(mailNo);
      await pass();
      await desk.mark();
      for (let left = shots; left > 0; left--) desk.pressShutter();
      await pass();
    }
    return { desk, marked, ...services };
  }

  test.each([
    ['never taken in', [], '包裹未入库'],
    ['handed out', [{ parcelId: 1, parcelStatus: 1 }], '包裹已出库'],
    ['returned as refused', [{ parcelId: 1, parcelStatus: 6 }], '问题件'],
    ['returned as abnormal', [{ parcelId: 1, parcelStatus: 7 }], '问题件'],
  ])('a parcel that was %s is told, and the next scan is taken', async (_, found, phrase) => {
    const { desk, lookUp } = page({ lookUp: jest.fn(async () => found) });
    // 'no waybill' isn't looked up, which leaves two look-ups. The second of them happens only if
    // the desk let go of the first parcel.
    for (const code of ['no waybill', first, second]) {
      desk.scan(code);
      await pass();
    }
    expect(playVoice).toHaveBeenLastCalledWith(phrase);
    expect(lookUp).toHaveBeenCalledTimes(2);
  });

  // The error with a cause stands for a request without a reply, the plain one for a refusal. Only
  // the former makes the desk note the status it asked for.
  test.each([
    ['gets its photos with the next scan when the reply was lost', new Error('offline', { cause: 'offline' }), first],
    ['is offered for its return when somebody else did it and this page was refused', new Error('refused'), undefined],
  ])('a parcel that is marked %s', async (_, failure, signIn) => {
    const { desk, marked, lookUp } = page({ mark: jest.fn().mockRejectedValue(failure) });
    await marked(first, 0);
    // Status 3 is what the preset choice asks for. After a lost reply the desk therefore takes the
    // mark for its own and goes on to the photos.
    jest.mocked(lookUp).mockResolvedValue([{ parcelId: first, parcelStatus: 3 }]);
    desk.scan(first);
    await pass();
    expect(desk.state).toMatchObject({ signIn, inputShelfModal: !signIn });
    desk.giveUp();
    await pass(1000);
    // The first look-up used up the note, so now the return is offered in both rows.
    desk.scan(first);
    await pass();
    expect(desk.state).toMatchObject({ signIn: undefined, inputShelfModal: true });
  });

  test('a parcel that was just marked is offered for its return only when its label comes back', async () => {
    const { desk, marked, lookUp } = page();
    await marked(first, 1);
    jest.mocked(lookUp).mockResolvedValue([{ parcelId: first, parcelStatus: 3 }]);
    await pass(5000);
    await desk.uploadImage(false);
    // On release the desk takes the label anew, so one that still lies before the camera is only a
    // repeat.
    for (let reports = 0; reports < 10; reports++) {
      desk.scan(first);
      await pass(200);
    }
    expect(desk.state.inputShelfModal).toBe(false);
    // Together with the 200 ms after the last report this is a full second, after which the label
    // counts again.
    await pass(800);
    desk.scan(first);
    await pass();
    expect(desk.state.inputShelfModal).toBe(true);
  });

  test('running uploads count towards five, and one submission waits for them', async () => {
    const { desk, marked, attach } = page();
    // The list is still empty at the sixth shot; it is turned away because five uploads run, and 0
    // + 5 reaches the limit.
    await marked(first, 6);
    expect(toast).toHaveBeenLastCalledWith('最多拍摄五张照片');
    void desk.uploadImage(false);
    // Finds isSending set and returns, so attach is called once.
    void desk.uploadImage(false);
    await pass(5000);
    expect(jest.mocked(attach).mock.calls).toEqual([
      [expect.anything(), [1, 2, 3, 4, 5].map(n => `cloud/${n}.jpg`).join()],
    ]);
    expect(desk.state.signIn).toBeUndefined();
  });

  test('a late upload and a late reply leave the next parcel alone', async () => {
    const { desk, marked } = page({ attach: () => new Promise(resolve => setTimeout(resolve, 3000)) });
    await marked(first, 1);
    void desk.uploadImage(false);
    await pass(5000);
    desk.giveUp();
    await marked(second, 1);
    desk.giveUp();
    await pass(1000);
    // The first waybill is in hand again at 6000 ms, as a new Held. Its old attach request answers
    // at 8000, and the second parcel's upload ends at 10000. Comparing waybills instead of objects
    // would let that old answer clear this parcel.
    await marked(first, 0);
    await pass(5000);
    expect(desk.state).toMatchObject({ signIn: first, listImage: [] });
  });

  test('a photo that the album refused keeps its file', async () => {
    const { desk, marked, deleteFile } = page({ saveToAlbum: () => Promise.reject(new Error('refused')) });
    await marked(first, 1);
    // The photos are attached before the album is tried, so its refusal costs only the copy there,
    // and the file must remain because nothing has replaced it.
    void desk.uploadImage(true);
    await pass(5000);
    expect(toast).toHaveBeenLastCalledWith('保存失败');
    expect(deleteFile).not.toHaveBeenCalled();
  });
});
