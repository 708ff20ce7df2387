import type { Component } from 'react';
import { findNodeHandle, requireNativeComponent, UIManager, type ViewProps } from 'react-native';
import { isIos } from './platform';

/** A mounted native view, the target of numbered commands. */
export type NativeView = Component<ViewProps>;

const bindView = (androidName: string, iosName: string) =>
  requireNativeComponent<ViewProps>(isIos() ? iosName : androidName);

/** Reads waybill barcodes and the phone number on the label. */
export const RCTScanView = bindView('ScanView', 'RCTScanView');
/** The same for a frame that the operator chooses. */
export const RCTHHScanView = bindView('ScanHhView', 'RCTHHScanView');
/** Reads any barcode or QR code. */
export const RCTZBarView = bindView('ZBarView', 'RCTZBarView');

/** Android's way to reach one view; iOS reaches the same operations through the view's manager. */
export function sendViewCommand(view: NativeView | null, command: number, args: string[] = []) {
  if (view) UIManager.dispatchViewManagerCommand(findNodeHandle(view), command, args);
}
