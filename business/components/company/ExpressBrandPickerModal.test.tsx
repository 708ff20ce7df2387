/*
 * Presses through the brand sheet in both of its modes and compares what the owner's callbacks
 * receive, in which order.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { ExpressBrandPickerModal } from './ExpressBrandPickerModal';

// Leftover timers of a sheet are run out after each test, so that none reaches into the next one.
jest.useFakeTimers();
afterEach(() => void jest.advanceTimersByTime(1000)); // the last dialog has gone

const brands = ['中通', '圆通', '韵达'].map((expressName, expressId) => ({ expressId, expressName }));

test('a tapped brand is chosen and asks to close, the switch only tells its new position', () => {
  const calls: unknown[][] = [];
  // Notes all callbacks in one list, because the order between them matters: the brand has to be
  // told before the request to close.
  const note = (name: string) => (value?: unknown) => void calls.push([name, value]);
  render(
    <ExpressBrandPickerModal
      modalVisible
      dataList={brands}
      onConfirm={note('confirm')}
      onCancel={note('cancel')}
      onSyncPress={note('switch')}
    />,
  );
  fireEvent.press(screen.getByRole('switch'));
  expect(calls).toEqual([['switch', true]]);
  fireEvent.press(screen.getByText('韵达'));
  expect(calls.slice(1)).toEqual([
    ['confirm', brands[2]],
    ['cancel', undefined],
  ]);
  expect(screen.queryByText('确定')).toBeNull();
});

test('without the switch "确定" gives the brand that was tapped last, or none', () => {
  const confirmed = jest.fn();
  render(
    <ExpressBrandPickerModal
      modalVisible
      dataList={brands}
      renderSwitch={false}
      onConfirm={confirmed}
      onCancel={() => {}}
    />,
  );
  fireEvent.press(screen.getByText('确定'));
  fireEvent.press(screen.getByText('圆通'));
  fireEvent.press(screen.getByText('确定'));
  // The first press comes before a choice and gives undefined; the tap itself gives 圆通, and the
  // second press repeats it.
  expect(confirmed.mock.calls).toEqual([[undefined], [brands[1]], [brands[1]]]);
  expect(screen.queryByText('编辑合作快递品牌')).toBeNull();
});
