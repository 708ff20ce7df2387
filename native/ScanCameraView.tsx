/*
 * Puts three native scanners on the full screen and gives their owners operations through refs.
 * The operations call native modules and not the view itself; `getRef` separately hands out the
 * native view for view commands. The label and frame scanners share one set of operations built
 * over different managers, while the barcode scanner has a smaller set of its own.
 */
import { useImperativeHandle, type ComponentType, type Ref } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { getScreenHeight, getScreenWidth } from '@/common/base/screen';
import { RCTHHScanView, RCTScanView, RCTZBarView, type NativeView } from './cameraViews';
import type { ScanModel } from './moduleTypes';
import { HHScanViewManager, ScanViewManager, ZBarViewManager } from './modules';
import { isIos } from './platform';

interface Props<Operations> {
  ref?: Ref<Operations>;
  /** Gets the native view, which Android's view commands go to; null when it is unmounted. */
  getRef?: (view: NativeView | null) => void;
}

/**
 * The outer view fills its parent and clips, while the camera keeps the size of the whole screen
 * even where the parent is smaller.
 */
function FullScreen({ view, getRef }: { view: ComponentType<ViewProps>; getRef?: (view: NativeView | null) => void }) {
  // The cast adds the ref, which `ViewProps` doesn't declare, so that `getRef` can be handed on as
  // a callback ref.
  const Camera = view as ComponentType<ViewProps & { ref?: Props<unknown>['getRef'] }>;
  return (
    <View style={styles.container}>
      <Camera ref={getRef} style={{ width: getScreenWidth(), height: getScreenHeight() }} />
    </View>
  );
}

/**
 * Builds the operations for one manager. `setModel` comes separately because the two managers take
 * the scan model in different shapes.
 */
function createScanOperations(
  manager: typeof ScanViewManager | typeof HHScanViewManager,
  setModel: (model: ScanModel) => void,
) {
  return {
    continueScan: () => manager.continueScan({}),
    pauseScan: () => manager.pauseScan({}),
    destroyView: () => manager.destroyView({}),
    /** iOS; on Android the page sends view command 3. */
    stopScan: () => {
      // On Android this does nothing and reports nothing, so a caller there must not rely on it to
      // stop the camera.
      if (isIos()) manager.stopScan();
    },
    openFlash: ({ status }: { status: string }) => manager.openFlash({ status }),
    changeScanModel: ({ model }: { model: ScanModel }) => setModel(model),
    initScanView: (options: Record<string, unknown> = { scanType: '' }) => manager.initScanView(options),
    shutterCamera: () => manager.shutterCamera(),
    openClosePhotoPic: (state: unknown) => void manager.openClosePhotoPic(state),
  };
}

/**
 * This manager takes the model wrapped in an object, the frame scanner's takes it bare; callers
 * pass `{ model }` to both.
 */
const labelScanner = createScanOperations(ScanViewManager, model => ScanViewManager.changeScanModel({ model }));
const frameScanner = createScanOperations(HHScanViewManager, model => HHScanViewManager.changeScanModel(model));
export type ScanCameraOperations = typeof labelScanner;

const codeScanner = {
  /** iOS; on Android the page sends view command 5. */
  stopScan: () => {
    if (isIos()) ZBarViewManager.stopScan({});
  },
  shutterCamera: () => ZBarViewManager.shutterCamera({}) as Promise<{ url?: string } | undefined>,
  openFlash: ({ status }: { status: string }) => ZBarViewManager.openFlash({ status }),
};
export type ZBarScanOperations = typeof codeScanner;

/** The camera that reads parcel labels: waybill and phone number. */
export function ScanCameraView({ ref, getRef }: Props<ScanCameraOperations>) {
  // The operations are one object for the whole module, holding no state of the view, so the
  // handle needs no dependencies and stays the same between renders.
  useImperativeHandle(ref, () => labelScanner, []);
  return <FullScreen view={RCTScanView} getRef={getRef} />;
}

/** The same with a frame to select the label by. */
export function FrameScanCameraView({ ref, getRef }: Props<ScanCameraOperations>) {
  useImperativeHandle(ref, () => frameScanner, []);
  return <FullScreen view={RCTHHScanView} getRef={getRef} />;
}

/** The camera that reads single barcodes and QR codes. */
export function ZBarScanView({ ref, getRef }: Props<ZBarScanOperations>) {
  useImperativeHandle(ref, () => codeScanner, []);
  return <FullScreen view={RCTZBarView} getRef={getRef} />;
}

const styles = StyleSheet.create({ container: { flex: 1, overflow: 'hidden', backgroundColor: 'transparent' } });
