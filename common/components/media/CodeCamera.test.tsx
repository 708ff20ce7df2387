/*
 * Checks that a press of the shutter ends in `onPhoto` on both platforms, with the empty text
 * standing for a failure. Android's answers are played as device events, iOS's as results of a
 * mocked promise.
 */
import { act, render } from '@testing-library/react-native';
import { createRef } from 'react';
import { sendViewCommand } from '@/native/cameraViews';
import { emitDeviceEvent } from '@/native/events';
import { ZBarViewManager } from '@/native/modules';
import { isAndroid } from '@/native/platform';
import { CodeCamera, type CodeCameraHandle } from './CodeCamera';

jest.mock('@/native/cameraViews', () => ({ RCTZBarView: 'ZBarView', sendViewCommand: jest.fn() }));
jest.mock('@/native/platform', () => ({ ...jest.requireActual('@/native/platform'), isAndroid: jest.fn() }));

const shutterCamera = jest.fn();
Object.assign(ZBarViewManager, { shutterCamera, stopScan: jest.fn() });

function mount(onAndroid: boolean) {
  jest.mocked(isAndroid).mockReturnValue(onAndroid);
  const camera = createRef<CodeCameraHandle>();
  const photos: string[] = [];
  render(<CodeCamera ref={camera} isTorchOn={false} onPhoto={path => photos.push(path)} />);
  // The async `act` lets the promise chain behind the shutter settle, so the photo is in `photos`
  // before the next line checks it.
  return { photos, shoot: () => act(async () => camera.current?.shoot(['出库'])) };
}

test("Android's shutter takes the lines, and an answer that is no picture is a failure", async () => {
  const { photos, shoot } = mount(true);
  await shoot();
  // `slice(1)` drops the native view, which leaves the shutter's command number and the lines.
  expect(jest.mocked(sendViewCommand).mock.lastCall?.slice(1)).toEqual([1, ['出库']]);
  emitDeviceEvent('takePhoto', '/photos/1.jpg');
  emitDeviceEvent('takePhoto', '拍照失败');
  expect(photos).toEqual(['/photos/1.jpg', '']);
});

test("iOS's shutter answers each press, also when it fails", async () => {
  const { photos, shoot } = mount(false);
  shutterCamera
    .mockResolvedValueOnce({ url: '/photos/1' })
    .mockResolvedValueOnce(undefined)
    .mockRejectedValueOnce('busy');
  // The presses run one after another, so the answers come in the order of the mocks: a file,
  // nothing, a rejection.
  for (let press = 0; press < 3; press++) await shoot();
  expect(photos).toEqual(['/photos/1', '', '']);
});
