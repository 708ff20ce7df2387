/*
 * Renders the password page with a real store and a fetch that stays open, to show that a pending
 * request holds back further ones and that a refusal lets the next press through. The test answers
 * the request by hand and moves time with fake timers.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { ToastView } from '@/common/components/page/ToastView';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import ModifyPasswordPage from './ModifyPasswordPage';

// An empty object takes the place of the native module, which has no native side under Jest.
jest.mock('react-native-keychain', () => ({}));
jest.mock('@/app/voice/clickRecord');

test('a new password is sent once however often the button is pressed, and again after a refusal', async () => {
  jest.useFakeTimers();
  // Becomes the resolver of the latest fetch, so the test decides when the server answers.
  let answer = (_: Response) => {};
  const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation(() => new Promise(resolve => (answer = resolve)));
  render(
    <Provider store={createStoreWithDevTool(rootReducer) as unknown as Store}>
      <ModifyPasswordPage userMobile="13800000001" verifyId="1" verifyCode="123456" />
      <ToastView />
    </Provider>,
  );
  for (const field of ['请输入新密码', '请再次输入新密码'])
    fireEvent.changeText(screen.getByPlaceholderText(field), 'abc12345');
  const press = async () => {
    fireEvent.press(screen.getByText('确认修改'));
    // Three seconds pass after each press, so a second press that sends nothing is held back by
    // the open request and not by a short pause between presses.
    await act(() => jest.advanceTimersByTimeAsync(3000));
  };
  await press();
  await press();
  expect(fetch).toHaveBeenCalledTimes(1);
  // A Response has status 200 by default, so the refusal lies in the body alone.
  answer(new Response('{"e":"500","m":"验证码错误"}'));
  await act(() => jest.advanceTimersByTimeAsync(100));
  await press();
  // The first two presses account for one call, the press after the refusal for the other.
  expect(fetch).toHaveBeenCalledTimes(2);
});
