import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import type { Store } from 'redux';
import { rootReducer } from '@/app/store/slices';
import { createStoreWithDevTool } from '@/app/store/store';
import { PrefixCell } from './PrefixCell';

jest.mock('react-native-keychain', () => ({}));
jest.useFakeTimers();

const store = createStoreWithDevTool(rootReducer);
const set = (payload: object) => act(async () => void store.dispatch({ type: 'setting/rkSettingData', payload }));
const picked = jest.fn();
const told = jest.fn();
const isOpen = () => (told.mock.lastCall as [boolean])[0];

function Owner() {
  const [isPicking, setPicking] = useState(false);
  return (
    <PrefixCell
      selectPickerValue={['A']}
      selectPicker={picked}
      pickerNumberModal={isPicking}
      setPickerNumberModal={isOpen => {
        told(isOpen);
        setPicking(isOpen);
      }}
    />
  );
}

test('its owner knows whether a letter is being picked, also when the cell goes meanwhile', async () => {
  await set({ parcelEncodeType: '6', noShowCharacter: false });
  render(
    <Provider store={store as unknown as Store}>
      <Owner />
    </Provider>,
  );
  const open = async () => {
    fireEvent.press(screen.getByRole('button', { name: '选择货架' }));
    await act(async () => jest.advanceTimersByTime(1000));
    expect(isOpen()).toBe(true);
  };
  for (const [button, letters] of [
    ['取消', []],
    ['确定', [[['A普通']]]],
  ] as const) {
    await open();
    fireEvent.press(screen.getByText(button));
    await act(async () => jest.advanceTimersByTime(1000));
    expect([isOpen(), picked.mock.calls]).toEqual([false, letters]);
  }
  await open();
  await set({ parcelEncodeType: '6', noShowCharacter: true });
  expect([isOpen(), screen.queryByText('确定')]).toEqual([false, null]);
});
