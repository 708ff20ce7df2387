/*
 * Taps the resend handler at set pauses on a fake clock and counts the requests.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useDirectResend } from './useDirectResend';

const mockAsk = jest.fn(async () => {});
jest.mock('@/app/hooks/useAsk', () => ({ useAsk: () => mockAsk }));
jest.mock('@/app/store/hooks', () => ({ useStationId: () => 1001 }));

test('a double tap sends one notice, also when the reply comes between the taps', async () => {
  jest.useFakeTimers();
  const { result } = renderHook(() => useDirectResend([7], {}));
  const sentAfterPause = async (pause: number) => {
    jest.advanceTimersByTime(pause);
    // Awaiting lets the reply arrive before the next tap, so a pending request can't be what stops
    // it.
    await act(async () => result.current());
    return mockAsk.mock.calls.length;
  };
  expect([await sentAfterPause(0), await sentAfterPause(200), await sentAfterPause(1000)]).toEqual([1, 1, 2]);
});
