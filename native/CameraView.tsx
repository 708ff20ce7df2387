import { requireNativeComponent, type NativeSyntheticEvent, type ViewProps } from 'react-native';

export interface CameraViewProps extends ViewProps {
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
export const CameraView = ({ facing = 'back', onRead, ...props }: CameraViewProps) => (
  <NativeCamera
    {...props}
    type={facing}
    autoFocus
    captureAudio={false}
    onBarCodeRead={({ nativeEvent }) => onRead?.(nativeEvent.data)}
  />
);
