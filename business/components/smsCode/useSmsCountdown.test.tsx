import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { PageContext } from '@/app/navigation/hooks';
import { useSmsCountdown } from './useSmsCountdown';

test('the wait for the next code goes on under another page and ends after a minute', () => {
  jest.useFakeTimers();
  let isTop = true;
  const wrapper = ({ children }: { children: ReactNode }) => <PageContext value={{ isTop }}>{children}</PageContext>;
  const { result, rerender } = renderHook(useSmsCountdown, { wrapper });
  const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));
  act(() => result.current.startCountdown());
  expect(result.current).toMatchObject({ secondsLeft: 60, isCounting: true });
  isTop = false;
  rerender({});
  pass(59);
  isTop = true;
  rerender({});
  expect(result.current).toMatchObject({ secondsLeft: 1, isCounting: true });
  pass(1);
  expect(result.current).toMatchObject({ secondsLeft: 0, isCounting: false });
});
