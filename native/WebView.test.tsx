/*
 * Renders the phone's WebView over a mocked native module and feeds it one load request per row.
 * Each row checks that the caller is asked once, what answer the library gives for the lock
 * identifier, and whether the address is handed to Linking.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { WebView } from './WebView';

// The library's own script runs; only its native side is left out.
jest.mock('react-native-webview/lib/NativeRNCWebViewModule', () => ({
  __esModule: true,
  default: { shouldStartLoadWithLockIdentifier: jest.fn() },
}));
const { shouldStartLoadWithLockIdentifier: answer } = jest.requireMock(
  'react-native-webview/lib/NativeRNCWebViewModule',
).default;

test.each([
  ['https://station.test/next', 'loads'],
  ['https://station.test/refused', 'stops'],
  ['rnpage:refused', 'stops'],
  ['alipays://pay', 'leaves for another app'],
])('%s is offered to the caller and %s', async (url, outcome) => {
  jest.clearAllMocks();
  jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  // Refuses by the address's ending, so "rnpage:refused" shows that a refusal also keeps an
  // address from other apps.
  const mayLoad = jest.fn((request: { url: string }) => !request.url.endsWith('refused'));
  render(<WebView testID="web" source={{ uri: 'https://station.test' }} onShouldStartLoadWithRequest={mayLoad} />);
  const view = screen.getByTestId('web');
  await act(async () => view.props.onShouldStartLoadWithRequest({ nativeEvent: { url, lockIdentifier: 1 } }));

  expect(mayLoad).toHaveBeenCalledTimes(1);
  expect(answer.mock.calls).toEqual([[outcome === 'loads', 1]]);
  expect(jest.mocked(Linking.openURL).mock.calls).toEqual(outcome === 'leaves for another app' ? [[url]] : []);
  // The caller passed no `onMessage`, so this holds only through the component's own default
  // handler.
  expect(view.props.messagingEnabled).toBe(true);
});
