/*
 * Checks that a repeated text restarts the fade, counting calls of `Animated.sequence`, which a
 * bubble makes when it mounts.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Animated } from 'react-native';
import { Toast } from '@/common/base/toast';
import { ToastView } from './ToastView';

test('the same text shown again fades in and out anew', () => {
  jest.useFakeTimers();
  const fades = jest.spyOn(Animated, 'sequence');
  render(<ToastView />);
  const wait = (time: number) => act(() => void jest.advanceTimersByTime(time));
  for (const shown of [1, 2]) {
    Toast.showShortCenter('单号重复');
    wait(1000);
    expect(fades).toHaveBeenCalledTimes(shown);
  }
  // By now 2000 ms have passed since the second toast, and it must be gone.
  wait(1000);
  expect(screen.queryByText('单号重复')).toBeNull();
  jest.useRealTimers();
});
