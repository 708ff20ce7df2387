/*
 * Feeds scanner events to a mounted hook while the app's state changes between them, and collects
 * what gets through.
 */
import { renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { emitDeviceEvent } from '@/native/events';
import { useTerminalScan } from './scanBroadcast';

test('what a terminal reads while another app is in front is meant for that one', () => {
  const heard: unknown[] = [];
  renderHook(() => useTerminalScan(scan => heard.push(scan)));
  const scans: [AppStateStatus, string][] = [
    ['active', 'ours'],
    ['background', 'theirs'],
    ['active', 'the first after the return'],
  ];
  // The hook reads the state at each event, so it must be set first. "theirs" is dropped, not kept
  // for later.
  for (const [state, scan] of scans) {
    AppState.currentState = state;
    emitDeviceEvent('ScanView_result', scan);
  }
  expect(heard).toEqual(['ours', 'the first after the return']);
});
