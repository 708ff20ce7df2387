/*
 * Renders dialogs, buttons, toasts and the tap shield and checks them from outside: a test presses
 * or re-renders, moves the fake clock, then looks at what is on screen or which callback ran. All
 * tests share that clock, so each one's leftover timers are run off before the next.
 * `fireEvent.press` only calls `onPress` and carries no position, so the tests about a tap's spot
 * first send `startShouldSetResponderCapture` with `pageX` and `pageY`, and expect the shield
 * there.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { useState } from 'react';
import { Modal, Text, View } from 'react-native';
import { useSubmit } from '@/app/hooks/useSubmit';
import { PageContext } from '@/app/navigation/hooks';
import { taps } from '@/common/base/taps';
import { Toast } from '@/common/base/toast';
import { AlertDialog, CommonDialog } from './CommonDialog';
import { PlainModal } from './PlainModal';
import { TapShield } from './TapShield';
import { ShareModal } from './ShareModal';
import { ThemeButton } from '../inputs/ThemeButton';
import { ToastView } from '../page/ToastView';

jest.useFakeTimers();
afterEach(() => void jest.advanceTimersByTime(1000)); // the last dialog has gone

test('a dialog closes only when its page says so', () => {
  const [onCancel, onPress] = [jest.fn(), jest.fn()];
  render(
    <CommonDialog visible onCancel={onCancel} buttons={[{ text: '取消' }, { text: '确定', onPress }]}>
      <Text>内容</Text>
    </CommonDialog>,
  );
  fireEvent.press(screen.getByText('确定'));
  // The button with its own `onPress` calls just that: one press gives [1, 0], so closing is left
  // to the page.
  expect([onPress, onCancel].map(call => call.mock.calls.length)).toEqual([1, 0]);
  // This button has no `onPress`, so it falls back to `onCancel`, as does a press on the dimmed
  // ground: one call each, two in all.
  fireEvent.press(screen.getByText('取消'));
  fireEvent.press(screen.getByTestId('modal-dim'));
  expect(onCancel).toHaveBeenCalledTimes(2);
  fireEvent.press(screen.getByText('内容')); // the box keeps its taps
  expect(onCancel).toHaveBeenCalledTimes(2);
  // `visible` is still true, so two cancels alone have not removed the content.
  expect(screen.getByText('内容')).toBeOnTheScreen();
});

test('what dialogs show when their page leaves it open', () => {
  const { rerender, unmount } = render(<CommonDialog visible />);
  // `queryByText` gives null for a text that is absent, so a list without null means that both
  // defaults are there.
  expect([screen.queryByText('标题'), screen.queryByText('取消')]).not.toContain(null);
  // There is no `onCancel` here; the press must simply do nothing rather than throw.
  fireEvent.press(screen.getByText('取消'));
  // An empty title and an empty list count as given, so the defaults must not come back in their
  // place.
  rerender(<CommonDialog visible title="" buttons={[]} />);
  expect(screen.queryAllByText(/./)).toEqual([]);
  act(() => jest.advanceTimersByTime(1000));
  unmount();
  act(() => jest.advanceTimersByTime(1000));
  render(<AlertDialog visible content="是否覆盖？" />);
  // The pattern matches a text of at least one character, and the list keeps screen order: default
  // title, content, then the single default button.
  expect(screen.queryAllByText(/./).map(text => text.props.children)).toEqual(['标题', '是否覆盖？', '确定']);
});

test('each share target has its code', () => {
  const onPress = jest.fn();
  render(<ShareModal showShareModal onPress={onPress} />);
  for (const label of ['微信好友', '朋友圈', '复制链接']) fireEvent.press(screen.getByText(label));
  // One inner list per press, in the order of the presses, so a swapped code or an extra argument
  // fails too.
  expect(onPress.mock.calls).toEqual([[1], [2], [-1]]);
});

test('a button that is not ready takes no tap', () => {
  const onPress = jest.fn();
  const { rerender } = render(<ThemeButton title="确定" enabled={false} onPress={onPress} />);
  fireEvent.press(screen.getByText('确定'));
  expect(onPress).not.toHaveBeenCalled();
  rerender(<ThemeButton title="确定" onPress={onPress} />);
  fireEvent.press(screen.getByText('确定'));
  // The same mock serves both renders: a total of 1 shows that the refused press was not made up
  // for later. Leaving out `enabled` means enabled.
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('a toast is shown once, above the newest dialog, and goes by itself', () => {
  // The toast has two possible places, the open dialog's layer and the `ToastView` beside it.
  const App = ({ asks }: { asks: boolean }) => (
    <>
      <CommonDialog visible={asks} title="确定要退回吗？" />
      <ToastView />
    </>
  );
  const { rerender } = render(<App asks />);
  Toast.showLongCenter('请填写退回原因~');
  act(() => jest.advanceTimersByTime(100));
  expect(within(screen.getByTestId('modal-layer')).getAllByText('请填写退回原因~')).toHaveLength(1);
  rerender(<App asks={false} />);
  expect(screen.getAllByText('请填写退回原因~')).toHaveLength(1); // it outlives the dialog
  // A new toast takes the place of the one still showing. It is there after 200 ms and gone after
  // 200 + 1300 = 1500 ms.
  Toast.showShortCenter('退回成功~');
  act(() => jest.advanceTimersByTime(200));
  expect([screen.queryByText('请填写退回原因~'), screen.getByText('退回成功~')]).toEqual([null, expect.anything()]);
  act(() => jest.advanceTimersByTime(1300));
  expect(screen.queryByText('退回成功~')).toBeNull();
});

test.each([
  ['is shielded for a moment after the tap that closed a layer', 100, true],
  ['stays free when the layer closes long after it', 2000, false],
])('the spot of a tap %s', (_, pause, isShielded) => {
  const page = (visible: boolean) => (
    <>
      <PlainModal visible={visible}>
        <Text>确定</Text>
      </PlainModal>
      <TapShield />
    </>
  );
  const hasShield = () => screen.queryAllByTestId('tap-shield').length > 0;
  render(page(true));
  fireEvent(screen.getByText('确定'), 'startShouldSetResponderCapture', { nativeEvent: { pageX: 250, pageY: 400 } });
  // The time between tap and closing decides: after 100 ms the spot is shielded, after 2000 ms it
  // is not.
  jest.advanceTimersByTime(pause);
  screen.rerender(page(false));
  expect(hasShield()).toBe(isShielded);
  act(() => jest.advanceTimersByTime(400));
  expect(hasShield()).toBe(false);
});

test.each(['opens a dialog', 'saves', 'answers one question of several'])(
  'the spot of a tap that %s is shielded for a moment',
  async effect => {
    function Page() {
      const [visible, setVisible] = useState(false);
      const save = useSubmit(() => {});
      // The button leaves this dialog open and no `watchProps` surround it here, so the layer
      // itself has to notice the tap.
      if (effect === 'answers one question of several') return <CommonDialog visible buttons={[{ text: '按钮' }]} />;
      return (
        <View {...taps.watchProps}>
          <ThemeButton title="按钮" onPress={effect === 'saves' ? save : () => setVisible(true)} />
          {effect === 'saves' ? <TapShield /> : <CommonDialog visible={visible} />}
        </View>
      );
    }
    render(<Page />);
    fireEvent(screen.getByText('按钮').parent!, 'startShouldSetResponderCapture', {
      nativeEvent: { pageX: 9, pageY: 70 },
    });
    fireEvent.press(screen.getByText('按钮'));
    // The async form lets promises settle between timers. The shield still stands at 300 ms and is
    // gone at 300 + 100 = 400 ms.
    await act(() => jest.advanceTimersByTimeAsync(300));
    expect(screen.getByTestId('tap-shield')).toHaveStyle({ left: 9, top: 70 });
    await act(() => jest.advanceTimersByTimeAsync(100));
    expect(screen.queryByTestId('tap-shield')).toBeNull();
  },
);

test.each([
  ['', [false]],
  [', even when it is wanted again', [false, true]],
])('a dialog takes no tap while it fades%s', (_, changes) => {
  const onPress = jest.fn();
  const Asking = ({ visible }: { visible: boolean }) => (
    <CommonDialog visible={visible} buttons={[{ text: '确定', onPress }]} />
  );
  const { rerender } = render(<Asking visible />);
  act(() => jest.advanceTimersByTime(300));
  fireEvent.press(screen.getByText('确定'));
  // No time passes between these renders, so with [false, true] the dialog is wanted again while
  // it is still fading.
  for (const visible of changes) rerender(<Asking visible={visible} />);
  // What iOS goes on showing; the stand-in for Modal drops it at once.
  render(<View>{screen.UNSAFE_getByType(Modal).props.children}</View>);
  // `screen` now means the latest render, so this presses the fading copy; the count stays at the
  // 1 from before.
  fireEvent.press(screen.getByText('确定'));
  expect(onPress).toHaveBeenCalledTimes(1);
});

test("a covered page's dialog waits until its page is on top again", () => {
  const page = (isTop: boolean) => (
    <PageContext value={{ isTop }}>
      <AlertDialog visible content="确定取消合作？" />
    </PageContext>
  );
  const { rerender } = render(page(false));
  // `visible` is true all along; only `isTop` holds the dialog back, and the request is kept until
  // that changes.
  expect(screen.queryByText('确定取消合作？')).toBeNull();
  rerender(page(true));
  expect(screen.getByText('确定取消合作？')).toBeOnTheScreen();
});
