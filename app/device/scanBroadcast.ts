import { once } from 'es-toolkit/function';
import { AppState } from 'react-native';
import type { EventPayloads } from '@/native/eventPayloads';
import { onDeviceEvent } from '@/native/events';
import { HkUtils } from '@/native/modules';
import { usePageEvent } from '../navigation/usePageEvent';
import { apiDeps } from '../request/apiDeps';

const broadcastDelay = 500;

/** Has a terminal's scanner report to the app. The scanner takes its settings only a moment after it was opened. */
export function openScanBroadcast(boardcastList?: string[]) {
  const { deviceName } = apiDeps;
  forgetEachScan();
  HkUtils.openBoardcast({ deviceName, ...(boardcastList && { boardcastList }) });
  setTimeout(() => HkUtils.setBoardcast({ deviceName }), broadcastDelay);
}

/** A terminal reports no label twice in a row, unless it has forgotten the last one. What repeats is the page's to judge. */
const forgetEachScan = once(() => {
  for (const event of ['ScanView_result', 'ScanView_hj'] as const)
    onDeviceEvent(event, () => HkUtils.resetBoardcastScanData());
});

/** Hears a terminal's scanner while the page is on top. What is read over another app is meant for that one. */
export function useTerminalScan(onScan: (message: EventPayloads['ScanView_result']) => void) {
  usePageEvent('ScanView_result', message => {
    if (AppState.currentState === 'active') onScan(message);
  });
}
