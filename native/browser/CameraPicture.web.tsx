/*
 * Shows either the computer's camera or a drawn parcel, and registers itself with the phone as a
 * reader for as long as it is mounted. Codes seen by the camera go to the phone's scan, and the
 * registered reader passes a code on to the owner's `onRead`. Settings, parcel and torch come from
 * the phone's shared state, so a change there renders the picture again. If the camera can't be
 * opened, the view falls back to the drawing.
 */
import { useEffect, useImperativeHandle, useRef, useState, useSyncExternalStore, type Ref } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { readCodes } from './codeReader';
import { drawParcel, photographParcel } from './parcelPicture';
import { phone } from './phoneInUse';
import { readerInUse, scan } from './scannerTwins';
import type { ReaderKind } from './state';

export interface CameraHandle {
  kind: ReaderKind;
  takePhoto(lines?: string[]): Promise<string>;
  setLabelPhotos(isOn: boolean): void;
}

interface Props extends ViewProps {
  ref?: Ref<CameraHandle>;
  kind: ReaderKind;
  facing?: 'back' | 'front';
  /** For a view that tells its owner what it reads; the others tell it as a device event. */
  onRead?: (code: string) => void;
}

/** Shows the computer's camera while the view is there, and reads codes from it. */
async function showCamera(video: HTMLVideoElement, facing: 'back' | 'front') {
  const stream = await navigator.mediaDevices.getUserMedia({
    video: { facingMode: facing === 'front' ? 'user' : 'environment', width: { ideal: 1280 }, height: { ideal: 720 } },
  });
  video.srcObject = stream;
  await video.play();
  const stopReading = readCodes(video, code => {
    // The camera view of a covered page sees the same code.
    if (readerInUse(phone.state)?.video() === video) void scan(phone, { code });
  });
  // Stopping the tracks is what releases the camera; removing the video element alone would leave
  // that to chance.
  return () => {
    stopReading();
    stream.getTracks().forEach(track => track.stop());
  };
}

/** What a camera view of the phone shows: the computer's camera, or a drawn parcel with the label last scanned. */
export function CameraPicture({ ref, kind, facing = 'back', onRead, style, children, ...rest }: Props) {
  const { settings, parcelInView, isTorchOn } = useSyncExternalStore(phone.subscribe, phone.getState);
  const video = useRef<HTMLVideoElement>(null);
  const canvas = useRef<HTMLCanvasElement>(null);
  // Keeps the newest `onRead` for the reader, which would otherwise have to be opened again
  // whenever the owner passes a new function.
  const tell = useRef(onRead);
  const takesLabelPhotos = useRef(true);
  const [hasNoCamera, setNoCamera] = useState(false);
  // An explicit setting wins, even over a failed attempt. Without one the camera is used while the
  // phone has no status bar height and no attempt has failed.
  const usesCamera = settings.usesCamera ?? (!phone.statusBarHeight && !hasNoCamera);

  useEffect(() => {
    tell.current = onRead;
  });

  // What `openReader` returns becomes the effect's cleanup, run when the kind changes or the view
  // goes.
  useEffect(
    () =>
      phone.openReader({
        kind,
        read: code => tell.current?.(code),
        video: () => video.current ?? undefined,
        takesLabelPhotos: () => takesLabelPhotos.current,
      }),
    [kind],
  );

  useEffect(() => {
    if (!usesCamera || !video.current) return;
    // The camera may open only after the view is gone. Cleanup then still has the empty `stop`, so
    // the late arrival sees this flag and stops the camera itself.
    let isGone = false;
    let stop = () => {};
    showCamera(video.current, facing).then(
      stopCamera => {
        stop = stopCamera;
        if (isGone) stop();
      },
      (failure: Error) => {
        if (isGone) return;
        phone.log(`摄像头打不开：${failure.message}`);
        setNoCamera(true);
        // A setting of true would outrank `hasNoCamera`, so it has to be turned off as well for
        // the drawing to appear.
        if (phone.state.settings.usesCamera) phone.set({ usesCamera: false });
      },
    );
    return () => {
      isGone = true;
      stop();
    };
  }, [usesCamera, facing]);

  useEffect(() => {
    const board = canvas.current;
    const pen = board?.getContext('2d');
    if (!board || !pen) return;
    const draw = () => {
      const scale = window.devicePixelRatio || 1;
      // The board gets real pixels: 400 units wide at a ratio of 2 make 800. Setting the size also
      // clears it, so each draw starts empty.
      board.width = board.clientWidth * scale;
      board.height = board.clientHeight * scale;
      drawParcel(pen, board.width, board.height, parcelInView, hasFormBelow[kind] ? 0.34 : 0.46);
    };
    // Observing calls back once at the start, which makes the first drawing, and again after each
    // change of size.
    const size = new ResizeObserver(draw);
    size.observe(board);
    return () => size.disconnect();
  }, [usesCamera, parcelInView, kind]);

  useImperativeHandle(
    ref,
    () => ({
      kind,
      // The parcel and the video are read when the photo is taken, so the handle stays valid while
      // both change.
      takePhoto: lines => photographParcel(phone.state.parcelInView, lines, video.current ?? undefined),
      setLabelPhotos: isOn => {
        takesLabelPhotos.current = isOn;
      },
    }),
    [kind],
  );

  const light = { ...picture, filter: isTorchOn ? 'brightness(1.12)' : 'none' };
  return (
    <View {...rest} style={[styles.ground, style]}>
      {usesCamera ? <video ref={video} style={light} muted playsInline /> : <canvas ref={canvas} style={light} />}
      {children}
    </View>
  );
}

/** Pages lay their form over the lower part of these. */
const hasFormBelow: Partial<Record<ReaderKind, boolean>> = { ScanView: true, ScanHhView: true };

const picture = { position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: 'cover' } as const;
const styles = StyleSheet.create({ ground: { backgroundColor: '#4a4743', overflow: 'hidden' } });
