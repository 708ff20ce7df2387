/*
 * Wraps the native component "CameraView" for React. Props pass through, the barcode event is
 * unpacked to its plain string, and the caller's ref gets a small handle for taking stills instead
 * of the native view.
 */
import { useImperativeHandle, useRef, type ComponentRef, type Ref } from 'react';
import { findNodeHandle, requireNativeComponent, type NativeSyntheticEvent, type ViewProps } from 'react-native';
import { CameraViewManager } from './modules';

export interface CameraViewHandle {
  /** Returns the still's file. */
  takePhoto(): Promise<string>;
}

export interface CameraViewProps extends ViewProps {
  ref?: Ref<CameraViewHandle>;
  facing?: 'back' | 'front';
  /** Each barcode that the camera reads, as often as it reads it. */
  onRead?: (code: string) => void;
}

const NativeCamera = requireNativeComponent<
  ViewProps & {
    type?: string;
    autoFocus?: boolean;
    captureAudio?: boolean;
    onBarCodeRead?: (event: NativeSyntheticEvent<{ data: string }>) => void;
  }
>('CameraView');

/** A plain camera, without sound. */
export function CameraView({ ref, facing = 'back', onRead, ...props }: CameraViewProps) {
  const view = useRef<ComponentRef<typeof NativeCamera>>(null);
  // The native module addresses a view by its node handle, which is looked up at the moment of the
  // call because `view.current` is null until the camera is mounted.
  useImperativeHandle(ref, () => ({
    takePhoto: () => CameraViewManager.takePicture(findNodeHandle(view.current), { captureQuality: 'medium' }),
  }));
  return (
    <NativeCamera
      {...props}
      ref={view}
      type={facing}
      autoFocus
      captureAudio={false}
      onBarCodeRead={({ nativeEvent }) => onRead?.(nativeEvent.data)}
    />
  );
}
