/*
 * Covers the photo helpers with the picker, the cloud upload and the Base64 reader mocked. What
 * matters is who learns of an outcome: the caller through a value or callback, or the user through
 * the toast spy.
 */
import { Toast } from '@/common/base/toast';
import { choosePicture, takePicture } from '@/native/imagePicker';
import { UploadQiniuUtils } from '@/native/modules';
import { getBase64Promise, getPictureCamera, getPictureImageLibrary, uploadQiNiuImage } from './photos';

jest.mock('@/native/imagePicker', () => ({ takePicture: jest.fn(), choosePicture: jest.fn() }));
jest.mock('@/native/modules', () => ({ UploadQiniuUtils: { upLoadImage: jest.fn() } }));
// This promise never settles, so the time limit alone can end a conversion.
jest.mock('./readBase64', () => ({ readBase64: jest.fn(() => new Promise(() => {})) }));

const toast = jest.spyOn(Toast, 'showShortCenter').mockImplementation(() => {});
const store = jest.mocked(UploadQiniuUtils.upLoadImage);

// Clears the recorded calls but keeps implementations, which is why each upload row sets its own
// answer.
beforeEach(() => jest.clearAllMocks());

test.each<[string, () => void, string, string | undefined]>([
  ['gives the stored path', () => store.mockResolvedValue({ path: 'a/1.jpg' }), 'a/1.jpg', undefined],
  ['tells why the cloud refused', () => store.mockResolvedValue({ message: '令牌过期' }), '', '令牌过期'],
  ['survives a rejected call', () => store.mockRejectedValue(new Error('断网')), '', '断网'],
  ['survives an empty answer', () => store.mockResolvedValue(undefined as never), '', ''],
])('an upload %s', async (_, prepare, path, message = '') => {
  prepare();
  expect(await uploadQiNiuImage({ qiNiuToken: 't', filePath: '/1.jpg', fileName: 'input_1.jpg' })).toBe(path);
  // No toast and a toast without text both read as the empty text here, so the first and last rows
  // expect the same.
  expect(toast.mock.calls.map(([text]) => text ?? '').join()).toBe(message);
});

test('only a picked picture reaches the page, only a refused permission the user', async () => {
  const pages = jest.fn();
  jest
    .mocked(takePicture)
    .mockResolvedValueOnce({ image: { uri: 'file:///1.jpg', fileSize: 9 } })
    .mockResolvedValueOnce({});
  jest.mocked(choosePicture).mockResolvedValueOnce({ isRefused: true });
  await getPictureCamera(pages);
  await getPictureCamera(pages);
  await getPictureImageLibrary(pages);
  // Of two camera calls one reaches the page: the empty answer, a cancelled picker, causes neither
  // callback nor toast.
  expect(pages.mock.calls).toEqual([[{ uri: 'file:///1.jpg', fileSize: 9, isLocal: true, isStatic: true }]]);
  expect(toast.mock.calls).toEqual([['请去开启相册权限...']]);
});

test('a conversion that never answers fails after three seconds', async () => {
  jest.useFakeTimers();
  // The expectation is attached before the clock moves, so the rejection finds its handler
  // waiting.
  const conversion = expect(getBase64Promise({ uri: 'file:///1.jpg' })).rejects.toBe('转换失败');
  await jest.advanceTimersByTimeAsync(3000);
  await conversion;
  jest.useRealTimers();
});
