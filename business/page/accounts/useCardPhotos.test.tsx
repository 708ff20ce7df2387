import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { getPictureImageLibrary, uploadQiNiuImage } from '@/app/device/photos';
import { fetchAPI } from '@/app/request/transport';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { useCardPhotos, type CardSide } from './useCardPhotos';

jest.mock('@/app/request/transport');
jest.mock('@/app/device/photos');
jest.mock('@/app/device/permissions', () => ({ ensurePermissions: async () => true }));

test('each side keeps the photo chosen last for it, whichever upload ends first', async () => {
  jest.mocked(fetchAPI).mockResolvedValue({ e: '200', m: '', data: { upToken: 'token' } });
  const uploads: Record<string, (path: string) => void> = {};
  jest
    .mocked(uploadQiNiuImage)
    .mockImplementation(({ filePath }) => new Promise(resolve => (uploads[filePath] = resolve)));
  const store = createStoreWithDevTool(rootReducer) as unknown as Store;
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(useCardPhotos, { wrapper });
  await act(async () => {});

  const choose = async (side: CardSide, uri: string) => {
    jest
      .mocked(getPictureImageLibrary)
      .mockImplementationOnce(async callback => callback?.({ uri, isLocal: true, isStatic: true }));
    await act(() => result.current.choose(side, 'choiceFromAlbum'));
  };
  const finish = (uri: string, path: string) => act(async () => uploads[uri]?.(path));
  const paths = () => [result.current.photos.firstPic.path, result.current.photos.secondPic.path];

  await choose('firstPic', 'blurred');
  await choose('firstPic', 'sharp');
  await choose('secondPic', 'reverse');
  await finish('sharp', 'stored/sharp');
  await finish('blurred', 'stored/blurred');
  expect(paths()).toEqual(['stored/sharp', '']);
  await finish('reverse', 'stored/reverse');
  expect(paths()).toEqual(['stored/sharp', 'stored/reverse']);

  await choose('firstPic', 'lost');
  await finish('lost', '');
  expect(paths()).toEqual(['', 'stored/reverse']);
  expect(uploadQiNiuImage).toHaveBeenLastCalledWith({
    qiNiuToken: 'token',
    filePath: 'lost',
    fileName: expect.stringMatching(/^shop_.*\.jpg$/),
  });
});
