/*
 * Finds, downloads and installs a newer script through the native client, reporting each stage to
 * the caller's callbacks. `updateScript` does the work, while `requestCheck` wraps any check and
 * limits how often it starts, using two module variables shared by all callers.
 * `describeRunningScript` stands apart and only reads what runs now.
 */
import { AppAlert } from '@/common/base/toast';
import { onDeviceEvent } from '@/native/events';
import { ScriptUpdateUtils } from '@/native/modules';
import type { ScriptPackage } from '@/native/moduleTypes';
import { settings } from '@/settings';
import { safeParseJSON } from '../format/json';
import { setNeedRestart } from './restartMark';

/**
 * A run that doesn't throw ends with "upToDate", "ignored" or "installed"; "awaitingUser" and
 * "ignored" occur only with `atOnce`.
 */
export type UpdateStatus =
  'checking' | 'downloading' | 'awaitingUser' | 'installing' | 'upToDate' | 'ignored' | 'installed';

export interface DownloadProgress {
  receivedBytes: number;
  totalBytes: number;
}

interface UpdateReports {
  onStatus: (status: UpdateStatus) => void;
  onProgress: (progress: DownloadProgress) => void;
}

/** Looks for a newer script and installs it: silently for the next start, or `atOnce` after asking the user. */
export async function updateScript({ onStatus, onProgress }: UpdateReports, { atOnce = false } = {}) {
  onStatus('checking');
  const update = await ScriptUpdateUtils.findUpdate();
  if (!update) return onStatus('upToDate');
  if (atOnce) {
    onStatus('awaitingUser');
    if (!(await askUser(update))) return onStatus('ignored');
  }
  // Stands before the download, so nothing is fetched that could not be installed.
  if (!settings.scriptPublicKey) throw new Error('This build accepts no script updates.');
  onStatus('downloading');
  const stopListening = onDeviceEvent('ScriptUpdate_progress', text =>
    onProgress(safeParseJSON(text) as DownloadProgress),
  );
  try {
    await ScriptUpdateUtils.downloadUpdate(update);
  } finally {
    // Also runs when the download fails, so that no listener is left to report the progress of a
    // later run.
    stopListening();
  }
  onStatus('installing');
  await ScriptUpdateUtils.installUpdate(update, settings.scriptPublicKey);
  // Reached only if the install succeeded, and awaited so that the mark is stored before a
  // restart.
  await setNeedRestart();
  onStatus('installed');
  if (atOnce) ScriptUpdateUtils.restartApp();
}

const askUser = ({ description }: ScriptPackage) =>
  new Promise<boolean>(resolve => {
    AppAlert.alert('发现新版本', description, [
      { text: '忽略', onPress: () => resolve(false) },
      { text: '安装', onPress: () => resolve(true) },
    ]);
  });

const shortestInterval = 600000;
let lastStart = 0;
let isChecking = false;

/** Runs a check unless one is under way or was started within the last ten minutes. */
export async function requestCheck(check: () => Promise<void>, isForced = false) {
  const now = Date.now();
  if (!isForced && (isChecking || now - lastStart < shortestInterval)) return;
  // Set before the check runs, so a failed check counts towards the ten minutes as well. After a
  // start at 0 ms, a call at 599999 is dropped and one at 600000 runs.
  lastStart = now;
  isChecking = true;
  try {
    await check();
  } finally {
    isChecking = false;
  }
}

/** What the panel tells about the running script, without the addresses it came from. */
export async function describeRunningScript() {
  const running = await ScriptUpdateUtils.getRunningUpdate();
  if (!running) return 'Running binary version';
  // Whatever isn't picked out here is shown, so a new field with an address has to be added to
  // this list.
  const { downloadUrl: _address, bundlePath: _path, packageHash: _hash, ...metadata } = running;
  return JSON.stringify(metadata, null, 2);
}
