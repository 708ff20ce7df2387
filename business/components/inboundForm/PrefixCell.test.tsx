/*
 * Renders PrefixCell with a real store and an owner that keeps the open flag, then checks what the
 * cell tells that owner. Settings are put in by dispatching, the transport is mocked, and fake
 * timers carry the dialogs through. The store and the two mocks are shared by both tests, so calls
 * add up unless they are cleared.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { fetchAPI } from '@/app/request/transport';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { PrefixCell } from './PrefixCell';

jest.mock('react-native-keychain', () => ({}));
jest.mock('@/app/request/transport');
jest.useFakeTimers();

const store = createStoreWithDevTool(rootReducer);
const set = (payload: object) => act(async () => void store.dispatch({ type: 'setting/rkSettingData', payload }));
const picked = jest.fn();
const told = jest.fn();
/**
 * The last thing the owner was told. It can be read only after at least one call, since `lastCall`
 * is undefined before that.
 */
const isOpen = () => (told.mock.lastCall as [boolean])[0];

/**
 * Feeds the flag back as a prop, as the cell doesn't open by telling alone; each change is noted
 * on the way.
 */
function Owner() {
  const [isPicking, setPicking] = useState(false);
  return (
    <PrefixCell
      selectPickerValue={['A', '3', '2']}
      selectPicker={picked}
      pickerNumberModal={isPicking}
      setPickerNumberModal={isOpen => {
        told(isOpen);
        setPicking(isOpen);
      }}
    />
  );
}

const show = () =>
  render(
    <Provider store={store as unknown as Store}>
      <Owner />
    </Provider>,
  );
/**
 * The async form also lets promises settle between timers, which replies of the mocked transport
 * need.
 */
const pass = () => act(() => jest.advanceTimersByTimeAsync(1000));
const press = () => {
  fireEvent.press(screen.getByRole('button', { name: '选择货架' }));
  return pass();
};

test('its owner knows whether a letter is being picked, also when the cell goes meanwhile', async () => {
  await set({ parcelEncodeType: '6', noShowCharacter: false });
  show();
  const open = async () => {
    await press();
    expect(isOpen()).toBe(true);
  };
  // The calls of `picked` add up over the loop, so cancelling comes first: it leaves none, and
  // confirming then leaves exactly one, with ['A普通'].
  for (const [button, letters] of [
    ['取消', []],
    ['确定', [[['A普通']]]],
  ] as const) {
    await open();
    fireEvent.press(screen.getByText(button));
    await pass();
    expect([isOpen(), picked.mock.calls]).toEqual([false, letters]);
  }
  await open();
  // The setting changes while the picker is open. The picker disappears, and the owner must hear
  // false or it would go on believing it open.
  await set({ parcelEncodeType: '6', noShowCharacter: true });
  expect([isOpen(), screen.queryByText('确定')]).toEqual([false, null]);
});

test('no letter is picked in place of a shelf while the way of numbering is unknown: it is asked for again', async () => {
  await set({});
  // The first request fails and the second brings the way of numbering. Accordingly the first
  // press opens nothing and the second one does.
  jest.mocked(fetchAPI).mockRejectedValueOnce(new Error('no reply'));
  jest.mocked(fetchAPI).mockResolvedValueOnce({ e: '200', m: '', data: { parcelEncodeType: 2 } });
  // Calls left from the test before would make the check for silence fail.
  told.mockClear();
  show();
  await pass();
  await press();
  expect(told).not.toHaveBeenCalled();
  await press();
  expect([isOpen(), screen.queryByText('货编标志位')]).toEqual([true, null]);
});
