/*
 * Checks the script update from the search to the restart mark, with the native client mocked and
 * the device store emptied before each test. `run` gathers statuses and progress in one list, so
 * their order relative to each other is tested as well. The time limit of `requestCheck` lives in
 * module variables that `beforeEach` doesn't reset, so the steps of that test build on each other.
 */
import { deviceStore } from '@/native/deviceStore';
import { emitDeviceEvent } from '@/native/events';
import { ScriptUpdateUtils } from '@/native/modules';
import { settings } from '@/settings';
import { isNeedRestart } from './restartMark';
import { describeRunningScript, requestCheck, updateScript } from './scriptUpdate';

jest.mock('@/native/modules', () => ({
  ScriptUpdateUtils: {
    findUpdate: jest.fn(),
    downloadUpdate: jest.fn(),
    installUpdate: jest.fn(),
    getRunningUpdate: jest.fn(),
    restartApp: jest.fn(),
  },
}));

const client = jest.mocked(ScriptUpdateUtils);
const update = { label: 'v7', packageSize: 900, packageHash: 'c0ffee', downloadUrl: 'https://updates/7' };

beforeEach(async () => {
  jest.resetAllMocks();
  await deviceStore.clear();
});

async function run() {
  const reports: unknown[] = [];
  await updateScript({ onStatus: status => reports.push(status), onProgress: progress => reports.push(progress) });
  return reports;
}

test('one check in ten minutes, unless it is forced', async () => {
  jest.useFakeTimers({ now: 1e12 });
  const check = jest.fn(async () => {});
  const after = async (minutes: number, isForced = false) => {
    jest.setSystemTime(1e12 + minutes * 60000);
    await requestCheck(check, isForced);
    return check.mock.calls.length;
  };
  // Minute 10 is exactly the interval after minute 0 and runs. The forced check at minute 12
  // starts the interval anew, so minute 21 is refused and minute 22 passes.
  expect([
    await after(0),
    await after(1),
    await after(10),
    await after(11),
    await after(12, true),
    await after(21),
    await after(22),
  ]).toEqual([1, 1, 2, 2, 3, 3, 4]);

  // This check stays open until `finish` is called, so minute 60 is refused although the interval
  // is long over.
  let finish = () => {};
  void requestCheck(() => new Promise(resolve => (finish = resolve)), true);
  expect(await after(60)).toBe(4);
  finish();
  await Promise.resolve();
  await expect(requestCheck(() => Promise.reject(new Error('offline')), true)).rejects.toThrow('offline');
  // The failed check has released the lock, so an unforced one runs again 30 minutes later.
  expect(await after(90)).toBe(5);
  jest.useRealTimers();
});

test('installs a newer script for the next start', async () => {
  client.findUpdate.mockResolvedValue(update);
  // The progress is emitted from inside the download because `updateScript` listens only while
  // that call is pending.
  client.downloadUpdate.mockImplementation(async () =>
    emitDeviceEvent('ScriptUpdate_progress', '{"receivedBytes":450,"totalBytes":900}'),
  );
  expect(await run()).toEqual([
    'checking',
    'downloading',
    { receivedBytes: 450, totalBytes: 900 },
    'installing',
    'installed',
  ]);
  expect(client.installUpdate).toHaveBeenCalledWith(update, settings.scriptPublicKey);
  expect(client.restartApp).not.toHaveBeenCalled();
  expect(await isNeedRestart()).toBe(true);
});

test('a script whose signature does not fit changes nothing', async () => {
  client.findUpdate.mockResolvedValue(update);
  client.installUpdate.mockRejectedValue(new Error('signature'));
  await expect(run()).rejects.toThrow('signature');
  expect(await isNeedRestart()).toBe(false);

  jest.replaceProperty(settings, 'scriptPublicKey', '');
  client.installUpdate.mockResolvedValue();
  await expect(run()).rejects.toThrow('accepts no script updates');
  // The one download is the first run's, which failed only at the install; the second run throws
  // before downloading.
  expect(client.downloadUpdate).toHaveBeenCalledTimes(1);
  jest.restoreAllMocks();
});

test('tells about the running script without its addresses', async () => {
  client.getRunningUpdate.mockResolvedValueOnce(update).mockResolvedValueOnce(null);
  expect(JSON.parse(await describeRunningScript())).toEqual({ label: 'v7', packageSize: 900 });
  expect(await describeRunningScript()).toBe('Running binary version');
});
