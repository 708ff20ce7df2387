/*
 * Checks the wheel functions on plain data, then the components that show wheels, menus and action
 * sheets, all on fake timers. Timed steps go through `wait`, which advances the clock inside
 * `act`, so that state set by a timer is rendered before the next expectation. Whether a panel is
 * open is read from the texts on the screen, or from the calls to the system's sheet, which is
 * mocked.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { ActionSheetIOS } from 'react-native';
import { PageContext } from '@/app/navigation/hooks';
import { ActionSheetView, type ActionSheetHandle } from '../dialogs/ActionSheetView';
import { CommonDialog } from '../dialogs/CommonDialog';
import { DropDownMenu } from './DropDownMenu';
import { FilterPanel } from './FilterPanel';
import { KeyValueActionSheet } from '../dialogs/KeyValueActionSheet';
import { MultiWheelPickerModal } from './MultiWheelPickerModal';
import { OptionSheet, type OptionSheetHandle } from '../dialogs/OptionSheet';
import { PickerPanel, type PickerPanelHandle } from './PickerPanel';
import { chosenTexts, createWheels, turnWheel, type WheelData } from './wheels';

jest.useFakeTimers();
const wait = (ms: number) => act(() => void jest.advanceTimersByTime(ms));
afterEach(() => wait(1000)); // the last layer has gone

/**
 * Linked wheels: the second one lists what lies under the chosen shelf. Only the second shelf has
 * a "3层", so that text is unknown under the first.
 */
const shelves: WheelData = [{ '1号货架': ['1层', '2层'] }, { '2号货架': ['1层', '2层', '3层'] }];

// Each row holds a name, the data, the wanted texts and the texts that the wheels end up on. For
// "X", `indexOf` gives -1, which is raised to 0, hence "A普通". The numbers 0 and 1 are compared and
// returned as texts, so "1" finds the second entry.
test.each<[string, WheelData, string[], string[]]>([
  ['one wheel', ['A普通', 'D大件'], ['D大件'], ['D大件']],
  ['an unknown text', ['A普通', 'D大件'], ['X'], ['A普通']],
  [
    'independent wheels',
    [
      [0, 1],
      ['00分', '10分'],
    ],
    ['1', '10分'],
    ['1', '10分'],
  ],
  ['linked wheels', shelves, ['2号货架', '3层'], ['2号货架', '3层']],
  ['a layer that the shelf lacks', shelves, ['1号货架', '3层'], ['1号货架', '1层']],
  ['no data', [], ['1'], []],
])('%s', (_, data, wanted, chosen) => expect(chosenTexts(createWheels(data, wanted))).toEqual(chosen));

test('a turned wheel starts the linked wheels after it again, and leaves independent ones', () => {
  // Turns the first wheel to its second entry. For the shelves only "2号货架" is kept after the turn,
  // so the second wheel falls back to "1层" although this shelf has a "2层" as well. Independent
  // wheels keep all their texts, so "30分" stays.
  const turn = (data: WheelData, chosen: string[]) => chosenTexts(turnWheel(data, createWheels(data, chosen), 0, 1));
  expect(turn(shelves, ['1号货架', '2层'])).toEqual(['2号货架', '1层']);
  expect(
    turn(
      [
        ['8点', '9点'],
        ['00分', '30分'],
      ],
      ['8点', '30分'],
    ),
  ).toEqual(['9点', '30分']);
});

test('the back key leaves a menu, a filter and a sheet of wheels', () => {
  const onCancel = jest.fn();
  for (const panel of [
    <DropDownMenu visible titles={['手机号']} onCancel={onCancel} />,
    <FilterPanel visible onCancel={onCancel} />,
    <MultiWheelPickerModal visible onItemSelect={() => {}} cancelPress={onCancel} />,
  ]) {
    const { unmount } = render(panel);
    // React Native raises `requestClose` for Android's back key. One cancel from each of the three
    // panels makes the count below.
    fireEvent(screen.getByTestId('modal-layer'), 'requestClose');
    wait(1000);
    unmount();
    wait(1000);
  }
  expect(onCancel).toHaveBeenCalledTimes(3);
});

describe('panels', () => {
  test('the picker hands over bare numbers, and opens again when the owner refuses them', () => {
    const panel = createRef<PickerPanelHandle>();
    // Refuses the first choice only; the second call returns undefined, which closes the picker.
    const onConfirm = jest.fn().mockReturnValueOnce(false);
    render(
      <PickerPanel
        ref={panel}
        pickerData={[
          ['9点', '10点'],
          ['00分', '30分'],
        ]}
        selectedValue={['10点', '00分']}
        onConfirm={onConfirm}
      />,
    );
    act(() => panel.current!.show(['9点', '30分']));
    // The sheet is up, but the wheels and their buttons are mounted only after 200 ms.
    expect(screen.queryByText('确定')).toBeNull();
    wait(200);
    fireEvent.press(screen.getByText('确定'));
    // The refusal has taken the wheels away and started the 200 ms again. It reopens without
    // texts, so the wheels now stand on `selectedValue`, and the second confirmation gives 10 and
    // 00 instead of 9 and 30.
    expect(screen.queryByText('确定')).toBeNull();
    wait(200);
    fireEvent.press(screen.getByText('确定'));
    wait(1000);
    expect(onConfirm.mock.calls).toEqual([[['9', '30']], [['10', '00']]]);
    expect(screen.queryByText('确定')).toBeNull();
  });

  test('a tap beside the picker cancels once, but not the second tap of the double tap that opens it', () => {
    const panel = createRef<PickerPanelHandle>();
    const onCancel = jest.fn();
    render(<PickerPanel ref={panel} pickerData={['1天']} onCancel={onCancel} />);
    act(() => panel.current!.show());
    // A tap 120 ms after the opening still counts as part of the double tap. The next 80 ms
    // complete the 200, and the button that then appears proves that the early tap closed nothing.
    wait(120);
    fireEvent.press(screen.getByTestId('sheet-dim'));
    wait(80);
    expect(screen.getByText('确定')).toBeOnTheScreen();
    fireEvent.press(screen.getByTestId('sheet-dim'));
    expect(onCancel).toHaveBeenCalledTimes(1);
    expect(screen.queryByText('1天')).toBeNull();
  });

  test('the app-made action sheet opens after 100 ms and reports keys, "cancel" included', () => {
    const ways = createRef<ActionSheetHandle>();
    const onPress = jest.fn();
    render(
      <ActionSheetView
        ref={ways}
        needCustom
        options={[
          { key: 'cancel', name: '返回' },
          { key: 'photo', name: '拍照出库' },
        ]}
        onPress={onPress}
      />,
    );
    for (const name of ['拍照出库', '返回']) {
      act(() => ways.current!.show());
      // 99 ms without the sheet and 1 more with it pin the delay to 100 ms. The second round shows
      // that the sheet can be opened again after a choice.
      wait(99);
      expect(screen.queryByText(name)).toBeNull();
      wait(1);
      expect(screen.getByText(name)).toBeOnTheScreen();
      wait(300);
      fireEvent.press(screen.getByText(name));
      wait(300);
    }
    expect(onPress.mock.calls).toEqual([['photo'], ['cancel']]);
  });

  test('of a list of values, "取消" in front reports nothing', () => {
    // The mock presses all three buttons in turn. Index 0 is "取消" and must stay silent; 1 and 2
    // must arrive as the keys 7 and 9, not as positions.
    const system = jest
      .spyOn(ActionSheetIOS, 'showActionSheetWithOptions')
      .mockImplementation((_, press) => [0, 1, 2].forEach(press));
    const sheet = createRef<OptionSheetHandle>();
    const onPress = jest.fn();
    render(
      <KeyValueActionSheet
        getRef={sheet}
        items={[
          { key: 7, value: '李师傅' },
          { key: 9, value: '王师傅' },
        ]}
        onPress={onPress}
      />,
    );
    act(() => sheet.current!.show());
    expect(system.mock.calls[0]![0]).toMatchObject({ options: ['取消', '李师傅', '王师傅'], cancelButtonIndex: 0 });
    expect(onPress.mock.calls).toEqual([[7], [9]]);
  });

  test("the system's sheet opens when the dialog before it has faded", () => {
    // The reset drops the calls and the button presses that a spy from an earlier test may still
    // carry.
    const system = jest.spyOn(ActionSheetIOS, 'showActionSheetWithOptions').mockReset();
    const sheet = createRef<OptionSheetHandle>();
    const page = (visible: boolean) => (
      <>
        <CommonDialog visible={visible} />
        <OptionSheet ref={sheet} texts={['相机']} onPress={() => {}} />
      </>
    );
    const { rerender } = render(page(true));
    wait(300);
    rerender(page(false));
    // Asked for just as the dialog starts to go, so the call has to be held back and made within
    // the next 300 ms.
    act(() => sheet.current!.show());
    expect(system).not.toHaveBeenCalled();
    wait(300);
    expect(system).toHaveBeenCalledTimes(1);
  });

  // The last column holds the total number of openings after two renders: one with the changes,
  // then one with the defaults. So [1, 1] means opened at once and not again, [0, 1] only after
  // the page came back on top, and [0, 0] that a list mounted anew doesn't inherit the old
  // request.
  test.each([
    ['opens once when that has gone, however often it was tapped', {}, [1, 1]],
    ['opens over no other page, but when its own is back', { isTop: false }, [0, 1]],
    ['falls away with the list that it shows', { hasSheet: false }, [0, 0]],
  ])("the system's sheet, tapped while a dialog comes up, %s", (_, changes, times) => {
    const system = jest.spyOn(ActionSheetIOS, 'showActionSheetWithOptions').mockReset();
    const sheet = createRef<OptionSheetHandle>();
    const page = ({ asks = false, isTop = true, hasSheet = true }) => (
      <PageContext value={{ isTop }}>
        <CommonDialog visible={asks} />
        {hasSheet && <OptionSheet ref={sheet} texts={['相机']} onPress={() => {}} />}
      </PageContext>
    );
    const { rerender } = render(page({ asks: true }));
    // Both taps come while the dialog stands, and together they may lead to one opening at most.
    for (const _tap of [1, 2]) act(() => sheet.current!.show());
    wait(300);
    expect(system).not.toHaveBeenCalled();
    const calls = [changes, {}].map(next => {
      rerender(page(next));
      wait(300);
      return system.mock.calls.length;
    });
    expect(calls).toEqual(times);
  });
});
