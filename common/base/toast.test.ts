/*
 * Checks when, how long and where toasts appear, which replies are passed over, and what an alert
 * gets by default. A mock stands in as the toast view, and fake timers step through the delays.
 * The platform is mocked as Android, which fixes the delay of `DelayedToast` at 500 ms when the
 * module loads.
 */
import { Alert } from 'react-native';
import { AppAlert, DelayedToast, setToastView, Toast } from './toast';
import { getScreenHeight } from './screen';

jest.mock('@/native/platform', () => ({ isIos: () => false, isAndroid: () => true }));

const show = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  show.mockClear();
  setToastView(show);
});
afterEach(() => jest.useRealTimers());

const height = getScreenHeight();

test.each([
  ['show', 1000, height / 2],
  ['showShortTop', 1000, 100],
  ['showShortCenter', 1000, height / 2],
  ['showShortBottom', 1000, height - 200],
  ['showLongTop', 3000, 100],
  ['showLongCenter', 3000, height / 2],
  ['showLongBottom', 3000, height - 200],
] as const)('%s shows for %d ms at its place', (operation, duration, position) => {
  Toast[operation]('设置成功~');
  // 99 ms is just short of the usual delay of 100; the next millisecond shows the toast. The
  // delayed one then needs 500 more, so 499 still leaves a single call.
  jest.advanceTimersByTime(99);
  expect(show).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  DelayedToast[operation]('请重新登录');
  jest.advanceTimersByTime(499);
  expect(show.mock.calls).toEqual([['设置成功~', duration, position]]);
  jest.advanceTimersByTime(1);
  expect(show).toHaveBeenLastCalledWith('请重新登录', duration, position);
});

test('a reply without a readable message shows nothing', () => {
  // The text is checked when the timer fires, so the timers must run before silence proves
  // anything.
  for (const text of ['', null, undefined, 404 as never, { code: 1 } as never]) Toast.show(text);
  jest.runAllTimers();
  expect(show).not.toHaveBeenCalled();
});

test('without a view the toast fails by name', () => {
  setToastView(null);
  Toast.show('设置成功~');
  // The error comes out of the timer's callback, not out of `Toast.show`, which has long returned.
  expect(() => jest.runAllTimers()).toThrow('toast method not impl');
});

test('an alert without buttons can be closed', () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  AppAlert.alert();
  // `systemAlert` wraps each button with a handler of its own and adds options, hence the loose
  // matches.
  expect(alert).toHaveBeenCalledWith('', '', [expect.objectContaining({ text: '确定' })], expect.anything());
});
