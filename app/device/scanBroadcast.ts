import { HkUtils } from '@/native/modules';
import { apiDeps } from '../request/apiDeps';
import { barGunModelDevice } from './scannerModels';

const broadcastDelay = 500;

/** Has a terminal's scanner report to the app. The scanner takes its settings only a moment after it was opened. */
export function openScanBroadcast(boardcastList?: string[]) {
  const { deviceName } = apiDeps;
  HkUtils.openBoardcast({ deviceName, ...(boardcastList && { boardcastList }) });
  setTimeout(() => HkUtils.setBoardcast({ deviceName }), broadcastDelay);
}

/** A terminal reports no label twice in a row, unless it has forgotten the last one. */
export const forgetLastScan = () => {
  if (barGunModelDevice()) HkUtils.resetBoardcastScanData();
};
