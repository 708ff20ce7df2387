import { once } from 'es-toolkit/function';
import type { EventPayloads } from '@/native/eventPayloads';
import { onDeviceEvent } from '@/native/events';
import { HkUtils } from '@/native/modules';
import { usePageEvent } from '../navigation/usePageEvent';
import { apiDeps } from '../request/apiDeps';
import { barGunModelDevice } from './scannerModels';

const broadcastDelay = 500;

/** Has a terminal's scanner report to the app. The scanner takes its settings only a moment after it was opened. */
export function openScanBroadcast(boardcastList?: string[]) {
  const { deviceName } = apiDeps;
  forgetEachScan();
  HkUtils.openBoardcast({ deviceName, ...(boardcastList && { boardcastList }) });
  setTimeout(() => HkUtils.setBoardcast({ deviceName }), broadcastDelay);
}

/** A terminal reports no label twice in a row, unless it has forgotten the last one. */
export const forgetLastScan = () => {
  if (barGunModelDevice()) HkUtils.resetBoardcastScanData();
};

/** So each label is heard as often as it is read, and what repeats is the page's to judge. */
const forgetEachScan = once(() => {
  onDeviceEvent('ScanView_result', forgetLastScan);
  onDeviceEvent('ScanView_hj', forgetLastScan);
});

/** Hears a terminal's scanner while the page is on top. */
export function useTerminalScan(onScan: (message: EventPayloads['ScanView_result']) => void) {
  usePageEvent('ScanView_result', onScan);
}
