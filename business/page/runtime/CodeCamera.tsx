import { useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { sendViewCommand, type NativeView } from '@/native/cameraViews';
import { isAndroid, isIos } from '@/native/platform';
import { ZBarScanView, type ZBarScanOperations } from '@/native/ScanCameraView';

const commands = { torch: 4, stop: 5, start: 6 };

interface Props {
  isTorchOn: boolean;
  /** True: Android's camera is told to start a moment after it has appeared. */
  needsStart: boolean;
}

/** The camera that reads barcodes and QR codes; it tells them as the device event "scanZbarResult". */
export function CodeCamera({ isTorchOn, needsStart }: Props) {
  const view = useRef<NativeView>(null);
  const operations = useRef<ZBarScanOperations>(null);

  useEffect(() => {
    if (!isTorchOn) return;
    const light = (isOn: boolean) => {
      if (isIos()) operations.current?.openFlash({ status: isOn ? '1' : '2' });
      else sendViewCommand(view.current, commands.torch, [isOn ? 'open' : 'close']);
    };
    light(true);
    return () => light(false);
  }, [isTorchOn]);

  useEffect(() => {
    if (!needsStart || !isAndroid()) return;
    const timer = setTimeout(() => sendViewCommand(view.current, commands.start), 1000);
    return () => clearTimeout(timer);
  }, [needsStart]);

  // Before the native view is gone.
  useLayoutEffect(
    () => () => {
      operations.current?.stopScan();
      if (isAndroid()) sendViewCommand(view.current, commands.stop);
    },
    [],
  );

  return (
    <View style={styles.camera}>
      <ZBarScanView
        ref={operations}
        getRef={mounted => {
          view.current = mounted;
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ camera: { flex: 1, overflow: 'hidden' } });
