/*
 * Checks what the upload queue sends, keeps stored or drops when a step hangs, fails or outlasts
 * its visit. The services live in memory and are shared by the queues of one world, so a second
 * start reads what the first one stored. Fake time drives the queue's one-second pump.
 */
import { setToastView } from '@/common/base/toast';
import { PhotoUploadQueue, type PhotoUploadItem, type UploadServices } from './PhotoUploadQueue';

setToastView(() => {});
beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.clearAllTimers());
/**
 * The async form lets promises settle between timers, which the queue's awaited steps need. A
 * count of 0 only lets pending ones finish.
 */
const ticks = (count: number) => jest.advanceTimersByTimeAsync(count * 1000);
const photo = (id: string) => ({ url: `/${id}.jpg`, mailNo: `W${id}`, arriveTime: '20261226', parcelId: id });
/**
 * Stands for a step cut off by a kill: it neither succeeds nor fails, so the queue's code after it
 * doesn't run.
 */
const never = () => new Promise<never>(() => {});
const refused = () => Promise.reject(new Error('refused'));

/** A phone and its server, which outlive a run of the app. */
function world(...ids: string[]) {
  const files = new Set(ids.map(id => `/${id}.jpg`));
  const parcels: Record<string, string> = {};
  const album: string[] = [];
  let stored = '';
  const sound: UploadServices = {
    read: async () => stored,
    write: async text => void (stored = text),
    isSignedIn: () => true,
    fetchToken: async () => 'token',
    upload: async ({ url }) => `cloud${url}`,
    record: async ({ parcelId }, address) => (parcels[parcelId] = address),
    movedPath: path => path,
    fileExists: async path => files.has(path),
    deleteFile: async path => files.delete(path),
    saveLocal: async path => album.push(path),
  };
  function start(changes: Partial<UploadServices> = {}) {
    const queue = new PhotoUploadQueue({ ...sound, ...changes });
    // Copying to the album is on, or saveLocal would not be reached.
    return { queue, leave: queue.startVisit(() => true) };
  }
  const kept = () => (JSON.parse(stored) as PhotoUploadItem[]).map(({ parcelId }) => parcelId);
  return { files, parcels, album, sound, start, kept };
}

const steps = ['fileExists', 'fetchToken', 'upload', 'record', 'saveLocal', 'deleteFile'] as const;

test.each(steps)('a kill during %s loses no photo', async step => {
  const { start, parcels, kept, files } = world('1', '2');
  const { queue, leave } = start({ [step]: never });
  ['1', '2'].map(photo).forEach(queue.enqueue);
  await ticks(3);
  // This stops only the pump. The hung queue stays stuck on photo 1, whose entry is still stored
  // because the list is rewritten only after an attempt ends. The new queue then needs one tick
  // for each photo.
  leave();
  start();
  await ticks(3);
  expect([parcels, kept(), files.size]).toEqual([{ 1: 'cloud/1.jpg', 2: 'cloud/2.jpg' }, [], 0]);
});

test.each<[string, Partial<UploadServices>]>([
  ['no token', { fetchToken: async () => '' }],
  ['a refused token', { fetchToken: refused }],
  ['a failed upload', { upload: async () => '' }],
  ['a refused record', { record: refused }],
  ['another station signed in', { isSignedIn: () => false }],
])('after %s the photo waits for the next visit', async (_, trouble) => {
  const { sound, parcels, kept } = world('1');
  const services = { ...sound, ...trouble };
  const queue = new PhotoUploadQueue(services);
  const leave = queue.startVisit(() => false);
  queue.enqueue(photo('1'));
  await ticks(1);
  // The queue holds this same object, so the trouble ends in mid-visit. The photo still waits: it
  // has left the pending list but holds finds it among the failed ones, and the next startVisit
  // brings it back.
  Object.assign(services, sound);
  await ticks(3);
  expect([parcels, kept(), queue.pendingCount, queue.holds('/1.jpg')]).toEqual([{}, ['1'], 0, true]);
  leave();
  queue.startVisit(() => false);
  await ticks(1);
  expect([parcels, kept()]).toEqual([{ 1: 'cloud/1.jpg' }, []]);
});

test('an attempt of the last visit is not begun again, and its end keeps newer entries', async () => {
  const { start, kept } = world('1', '2');
  let finish = (_address: string) => {};
  const upload = jest.fn(() => new Promise<string>(resolve => (finish = resolve)));
  const { queue, leave } = start({ upload });
  queue.enqueue(photo('1'));
  await ticks(1);
  leave();
  // The new visit takes over entry 1 while its upload still runs, so both ticks find the queue
  // busy. When finish resolves, only that entry is removed and 2 is stored.
  queue.startVisit(() => false);
  queue.enqueue(photo('2'));
  await ticks(2);
  finish('cloud');
  await ticks(0);
  expect([upload.mock.calls.length, kept()]).toEqual([1, ['2']]);
});

test('what can never be sent is dropped, and a file that the album refused stays', async () => {
  const { start, kept, files, parcels } = world('1', '2');
  const { queue } = start({ saveLocal: refused });
  [photo('1'), { ...photo('2'), arriveTime: '' }, photo('gone')].forEach(queue.enqueue);
  await ticks(3);
  // Photo 1 is recorded and its file stays; 2 lacks its arrival time and is dropped with its file
  // untouched; 'gone' has no file. That leaves two files and no entries.
  expect([Object.keys(parcels), kept(), files.size]).toEqual([['1'], [], 2]);
});
