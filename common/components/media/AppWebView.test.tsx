import { act, render } from '@testing-library/react-native';
import type { WebViewProps } from '@/native/webViewTypes';
import { AppWebView } from './AppWebView';

let mockProps: Required<WebViewProps>;
jest.mock('@/native/WebView', () => ({ WebView: (props: never) => void (mockProps = props) }));
jest.mock('@/app/navigation/hooks', () => ({
  ...jest.requireActual<object>('@/app/navigation/hooks'),
  useNavigation: () => ({}),
}));

const own = 'http://127.0.0.1:8080/help';
const advert = 'https://advert.example/';
const loaded = (url: string) => ({ url, loading: false });
const loading = (url: string) => ({ url, loading: true });

test.each([
  ['our own page', { uri: own }, [], true],
  ['an advert', { uri: advert }, [loaded(advert)], false],
  ['a host that only begins like ours', { uri: 'http://127.0.0.1:8080@advert.example/' }, [], false],
  ['HTML that came as text', { html: '<p>' }, [], false],
  ['an advert that our page has led to', { uri: own }, [loaded(own), loading(advert)], false],
  ['an advert that has begun to load our page', { uri: advert }, [loaded(advert), loading(own)], false],
  ['our page, after an advert', { uri: advert }, [loaded(advert), loading(own), loaded(own)], true],
])('a link to a page of the app from %s', (_, source, states, isFollowed) => {
  const follow = jest.fn(() => false);
  render(<AppWebView hideNav source={source} webViewProps={{ onShouldStartLoadWithRequest: follow }} />);
  for (const state of states) act(() => mockProps.onNavigationStateChange(state as never));
  expect(mockProps.onShouldStartLoadWithRequest({ url: 'rnpage:SettingPage' } as never)).toBe(false);
  expect(follow.mock.calls).toHaveLength(isFollowed ? 1 : 0);
});
