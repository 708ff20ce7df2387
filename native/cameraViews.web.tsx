/*
 * Browser counterparts of three native camera views. Each renders CameraPicture under a kind of
 * its own, and sendViewCommand looks up a command number by that kind, then changes the shared
 * phone's state or calls the view itself.
 */
import type { Ref } from 'react';
import type { ViewProps } from 'react-native';
import { CameraPicture, type CameraHandle } from './browser/CameraPicture';
import { phone } from './browser/phoneInUse';
import type { ReaderKind } from './browser/state';

export type NativeView = CameraHandle;
type CameraProps = ViewProps & { ref?: Ref<NativeView> };

export const RCTScanView = (props: CameraProps) => <CameraPicture kind="ScanView" {...props} />;
export const RCTHHScanView = (props: CameraProps) => <CameraPicture kind="ScanHhView" {...props} />;
export const RCTZBarView = (props: CameraProps) => <CameraPicture kind="ZBarView" {...props} />;

type Command = (view: NativeView, args: string[]) => void;

const setTorch: Command = (_, [state]) => phone.update({ isTorchOn: state === 'open' });
const stop: Command = () => phone.update({ isTorchOn: false });
const resume: Command = () => phone.update({ isScanPaused: false });
const clearLabel: Command = () => phone.update({ parcelInView: undefined });
const setPhotos: Command = (view, [state]) => view.setLabelPhotos(state === 'open');
/**
 * The path comes later as the takePhoto event; the command itself returns nothing.
 */
const takePhoto: Command = (view, lines) => void view.takePhoto(lines).then(path => phone.emit('takePhoto', path));

/**
 * Numbers have a meaning only together with a kind: 4 clears the parcel on ScanView but sets the
 * torch on ZBarView.
 */
const labelCommands = { 2: setTorch, 3: stop, 5: resume, 7: resume, 8: setPhotos };
const commands: Partial<Record<ReaderKind, Record<number, Command>>> = {
  ScanView: { ...labelCommands, 4: clearLabel },
  ScanHhView: { ...labelCommands, 6: clearLabel },
  ZBarView: { 1: takePhoto, 4: setTorch, 5: stop, 6: resume },
};

export function sendViewCommand(view: NativeView | null, command: number, args: string[] = []) {
  if (!view) return;
  phone.record(view.kind, `command ${command}`, args);
  // A number that the kind lacks does nothing, though it has been recorded.
  commands[view.kind]?.[command]?.(view, args);
}
