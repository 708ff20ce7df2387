/*
 * Hands the camera's props to CameraPicture as the reader kind "CameraView". The ref is cast
 * because callers here see just `takePhoto` of the picture's larger handle.
 */
import type { Ref } from 'react';
import type { ViewProps } from 'react-native';
import { CameraPicture, type CameraHandle } from './browser/CameraPicture';

export interface CameraViewHandle {
  takePhoto(): Promise<string>;
}

export interface CameraViewProps extends ViewProps {
  ref?: Ref<CameraViewHandle>;
  facing?: 'back' | 'front';
  onRead?: (code: string) => void;
}

export const CameraView = ({ ref, ...props }: CameraViewProps) => (
  <CameraPicture kind="CameraView" ref={ref as Ref<CameraHandle>} {...props} />
);
