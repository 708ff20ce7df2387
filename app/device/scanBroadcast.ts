import type { EventPayloads } from '@/native/eventPayloads';
import { HkUtils } from '@/native/modules';
import { usePageFocus } from '../navigation/hooks';
import { usePageEvent } from '../navigation/usePageEvent';
import { apiDeps } from '../request/apiDeps';
import { barGunModelDevice } from './scannerModels';

const broadcastDelay = 500;
let isOpen = false;

/** Has a terminal's scanner report to the app. The scanner takes its settings only a moment after it was opened. */
export function openScanBroadcast(boardcastList?: string[]) {
  const { deviceName } = apiDeps;
  isOpen = true;
  HkUtils.openBoardcast({ deviceName, ...(boardcastList && { boardcastList }) });
  setTimeout(() => HkUtils.setBoardcast({ deviceName }), broadcastDelay);
}

/** A terminal reports no label twice in a row, unless it has forgotten the last one. */
export const forgetLastScan = () => {
  if (barGunModelDevice()) HkUtils.resetBoardcastScanData();
};

/** Hears a terminal's scanner while the page is on top, even when the label was the last one on another page too. */
export function useTerminalScan(onScan: (message: EventPayloads['ScanView_result']) => void) {
  usePageFocus({ componentWillAppear: () => isOpen && forgetLastScan() });
  usePageEvent('ScanView_result', onScan);
}
