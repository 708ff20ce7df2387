import { act, render, screen } from '@testing-library/react-native';
import { getDeSerializer } from '@/app/storage/storage';
import { PrivacyDialog } from './PrivacyDialog';

jest.mock('@/app/storage/storage');
jest.mock('@/app/navigation/hooks', () => ({
  ...jest.requireActual<object>('@/app/navigation/hooks'),
  useNavigation: () => ({}),
}));

test.each([
  ['close', false],
  [null, true],
])('on a slow phone that has %j stored, consent is asked for: %s', async (stored, isAsked) => {
  jest.useFakeTimers();
  jest.mocked(getDeSerializer).mockReturnValue(new Promise(resolve => setTimeout(() => resolve(stored), 2000)));
  render(<PrivacyDialog />);
  for (const time of [2000, 1199]) await act(() => jest.advanceTimersByTimeAsync(time));
  expect(screen.queryByText('同意')).toBeNull();
  await act(() => jest.advanceTimersByTimeAsync(1));
  expect(screen.queryByText('同意') !== null).toBe(isAsked);
});
