import { useEffect, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { sendViewCommand, type NativeView } from '@/native/cameraViews';
import { onDeviceEvent } from '@/native/events';
import { isAndroid, isIos } from '@/native/platform';
import { ZBarScanView, type ZBarScanOperations } from '@/native/ScanCameraView';

const commands = { shutter: 1, torch: 4, stop: 5, start: 6 };

export interface CodeCameraHandle {
  /** Takes a photo for `onPhoto`. Only Android draws the lines on it. */
  shoot: (lines: string[]) => void;
}

interface Props {
  ref?: Ref<CodeCameraHandle>;
  isTorchOn: boolean;
  /** True: Android's camera is told to start a moment after it has appeared. */
  needsStart?: boolean;
  /** Gets the photo's file, or the empty text when it failed. */
  onPhoto?: (path: string) => void;
}

/** The camera that reads barcodes and QR codes; it tells them as the device event "scanZbarResult". */
export function CodeCamera({ ref, isTorchOn, needsStart = false, onPhoto }: Props) {
  const view = useRef<NativeView>(null);
  const operations = useRef<ZBarScanOperations>(null);

  useImperativeHandle(ref, () => ({
    shoot(lines) {
      if (isAndroid()) return sendViewCommand(view.current, commands.shutter, lines);
      void Promise.resolve(operations.current?.shutterCamera())
        .catch(() => undefined)
        .then(photo => onPhoto?.(photo?.url ?? ''));
    },
  }));

  // Android answers a failure with a message in place of the path.
  const takePhoto = useEffectEvent((path: unknown) => {
    if (typeof path === 'string') onPhoto?.(path.endsWith('jpg') ? path : '');
  });
  useEffect(() => onDeviceEvent('takePhoto', path => takePhoto(path)), []);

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
