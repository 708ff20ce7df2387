/*
 * Checks that a card's picture is captured and handed on rightly, with the native capture, the
 * album and the system test replaced by mocks. One test follows a failed capture to the message
 * the user reads; the other compares what is shared on each system.
 */
import type { View } from 'react-native';
import { savePictureToAlbum } from '@/native/album';
import { ShareOptionUtils } from '@/native/modules';
import { isIos } from '@/native/platform';
import { captureToBase64, captureToFile } from '@/native/viewCapture';
import { saveCard, shareCard } from './cardPicture';

jest.mock('@/native/album', () => ({ savePictureToAlbum: jest.fn() }));
jest.mock('@/native/viewCapture', () => ({ captureToFile: jest.fn(), captureToBase64: jest.fn() }));
// The rest of the platform module stays real; only `isIos` is a mock, so one run can play both
// systems.
jest.mock('@/native/platform', () => ({ ...jest.requireActual('@/native/platform'), isIos: jest.fn() }));

/**
 * Never rendered: the captures are mocked, and the card only has to differ from null, which both
 * functions refuse.
 */
const card = {} as View;

test('a failed capture is told as a failure, and nothing goes to the album', async () => {
  jest.mocked(captureToFile).mockRejectedValue(new Error('no view'));
  const tell = jest.fn();
  expect(await saveCard(card, tell)).toBe(false);
  expect(tell.mock.calls).toEqual([['保存失败']]);
  expect(savePictureToAlbum).not.toHaveBeenCalled();
});

test.each([
  [true, '/tmp/card.jpg'],
  [false, 'iVBOR'],
])('WeChat gets a file on iOS and Base64 on Android (iOS: %s)', async (onIos, path) => {
  jest.mocked(isIos).mockReturnValue(onIos);
  jest.mocked(captureToFile).mockResolvedValue('/tmp/card.jpg');
  jest.mocked(captureToBase64).mockResolvedValue('iVBOR');
  const sharePlatform = jest.fn();
  Object.assign(ShareOptionUtils, { sharePlatform });
  await shareCard(card, 'link', 2);
  expect(sharePlatform.mock.calls).toEqual([
    [{ platform: 'BigPicture', webpageUrl: 'link', title: 'Tovik快递员APP', desc: '', path, platformType: 2 }],
  ]);
});
