import type { ViewProps } from 'react-native';
import { CameraPicture } from './browser/CameraPicture';

export interface CameraViewProps extends ViewProps {
  facing?: 'back' | 'front';
  onRead?: (code: string) => void;
}

export const CameraView = (props: CameraViewProps) => <CameraPicture kind="CameraView" {...props} />;
