import type { EventPayloads } from '@/native/eventPayloads';
import { usePageFocus } from '../navigation/hooks';
import { usePageEvent } from '../navigation/usePageEvent';
import { forgetLastScan } from './scanBroadcast';

/** Hears a terminal's scanner while the page is on top, even when the label was the last one on another page too. */
export function useTerminalScan(onScan: (message: EventPayloads['ScanView_result']) => void) {
  usePageFocus({ componentWillAppear: forgetLastScan });
  usePageEvent('ScanView_result', onScan);
}
