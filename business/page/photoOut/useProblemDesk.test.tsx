/*
 * Renders the hook in a real store, with transport, upload and voice mocked, then looks up a
 * parcel, marks it and photographs it. The upload accepts just the second token, so the photo can
 * only reach the desk's list if the hook asks for a token again.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { uploadQiNiuImage } from '@/app/device/photos';
import { fetchAPI } from '@/app/request/transport';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { useProblemDesk } from './useProblemDesk';

jest.mock('react-native-keychain', () => ({}));
jest.mock('@/app/request/transport');
jest.mock('@/app/device/photos');
jest.mock('@/app/voice/playSound');
jest.mock('@/native/album', () => ({}));
jest.mock('@/native/files', () => ({}));

test('a page that was open overnight gets a new token for its photos', async () => {
  const tokens = ['expired', 'fresh'];
  const parcels = [{ parcelId: 1, parcelStatus: 0 }];
  // A URL with "Token" in it uses up the next token, and any other request gets the same parcel
  // list, so look-up and mark share one answer.
  jest.mocked(fetchAPI).mockImplementation(async ({ url }) => ({
    e: '200',
    data: (url?.includes('Token') ? { upToken: tokens.shift() } : parcels) as never,
  }));
  jest
    .mocked(uploadQiNiuImage)
    .mockImplementation(async ({ qiNiuToken }) => (qiNiuToken === 'fresh' ? 'stored.jpg' : ''));
  const store = createStoreWithDevTool(rootReducer) as unknown as Store;
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(useProblemDesk, { wrapper });
  const { desk, shutter } = result.current;
  // Hears a path as soon as a photo is asked for, so no camera is needed.
  shutter.connect(() => shutter.hear('/photo.jpg'));
  await act(async () => {});
  await act(async () => desk.scan('7800000001'));
  await act(() => desk.mark());
  // One entry is expected after two presses, so the press that meets the expired token must add
  // nothing.
  for (const _press of [1, 2]) await act(async () => desk.pressShutter());
  expect(desk.state.listImage).toEqual([{ qiniuUrl: 'stored.jpg', localUrl: '/photo.jpg' }]);
});
