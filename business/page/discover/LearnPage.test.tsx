/*
 * Renders the whole learning page on faked replies and checks that a press on the second category
 * changes the banner.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { fetchAPI } from '@/app/request/transport';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import LearnPage from './LearnPage';

jest.mock('@/app/request/transport');
jest.mock('react-native-keychain', () => ({}));
jest.mock('@/app/voice/clickRecord');

/**
 * The picture is named after the `cateId` in the request, so the banner's address tells which
 * category was asked for. The categories get their index as id: 推荐 is 0 and 入库 is 1.
 */
const replies: Record<string, (cateId: unknown) => unknown[]> = {
  'discover/discoverApi/queryNavigationBar.do': () =>
    ['推荐', '入库'].map((cateName, cateId) => ({ cateName, cateId })),
  'commonApi/queryAd.do': cateId => [{ bannerPicUrl: `https://host/${String(cateId)}.png` }],
};

test('another category brings its own banner', async () => {
  jest.mocked(fetchAPI).mockImplementation(async ({ url = '', params }) => ({
    e: '200',
    m: '',
    d: {},
    data: replies[url]?.(params?.cateId) ?? [],
  }));
  render(
    <Provider store={createStoreWithDevTool(rootReducer) as unknown as Store}>
      <LearnPage />
    </Provider>,
  );
  // This throws unless there is exactly one image. The article requests are answered with an empty
  // list, so no covers get in the way.
  const banner = () => (screen.UNSAFE_getByType(Image).props as { source: { uri: string } }).source.uri;
  // An empty `act` lets the pending replies arrive and render.
  await act(async () => {});
  expect(banner()).toBe('https://host/0.png');
  fireEvent.press(screen.getByText('入库'));
  await act(async () => {});
  expect(banner()).toBe('https://host/1.png');
});
