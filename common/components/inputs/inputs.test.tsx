/*
 * Sends focus, blur, text, press and submit events to a rendered ClearableInput and compares what
 * its owner is told with what the field shows. `show` renders a field that keeps its own text,
 * while the components declared within the tests play an owner that holds the text in state and
 * can hand it back as `value`. `field` and `clearButton` search the current screen at each call,
 * so they still fit after a new render.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { ClearableInput, type ClearableInputOptions } from './ClearableInput';
import { numberSearchProps, waybillKeyboard } from './numberInput';

const clearButton = () => screen.queryByLabelText('清除');
const field = () => screen.getByPlaceholderText('field');

function show(inputProps: ClearableInputOptions) {
  return render(<ClearableInput inputProps={{ placeholder: 'field', ...inputProps }} />);
}

test.each([
  ['while-editing', [false, true, false]],
  ['unless-editing', [true, false, true]],
  ['always', [true, true, true]],
  [undefined, [false, false, false]],
] as const)('clear button %s: before, with and after focus', (clearButtonMode, expected) => {
  // The field has text from the start, so here the mode and the focus alone decide.
  show({ clearButtonMode, defaultValue: '陈志远' });
  const seen = [clearButton() != null];
  fireEvent(field(), 'focus');
  seen.push(clearButton() != null);
  fireEvent(field(), 'blur');
  seen.push(clearButton() != null);
  expect(seen).toEqual(expected);
});

test('clearing reports the empty text and hides the button', () => {
  const [onChangeText, cleanTextInputCallBack] = [jest.fn(), jest.fn()];
  show({ clearButtonMode: 'while-editing', defaultValue: '1', onChangeText, cleanTextInputCallBack });
  fireEvent(field(), 'focus');
  fireEvent.press(clearButton()!);
  expect(onChangeText.mock.calls).toEqual([['']]);
  expect(cleanTextInputCallBack).toHaveBeenCalledTimes(1);
  expect(clearButton()).toBeNull();
});

test.each(['its owner', 'itself'])('a money field whose text is kept by %s takes amounts only', keeper => {
  const accepted: string[] = [];
  // Both cases store the text, but just one passes it back: spreading `false` adds no prop.
  function Amount() {
    const [value, setValue] = useState('');
    const change = (text: string) => {
      accepted.push(text);
      setValue(text);
    };
    return (
      <ClearableInput
        inputProps={{
          placeholder: 'field',
          isMoney: true,
          onChangeText: change,
          ...(keeper === 'its owner' && { value }),
        }}
      />
    );
  }
  render(<Amount />);
  // '12.' must pass, as it is the step between '12' and '12.3'. The last four are refused: a third
  // decimal, no digit before the point, a letter, a sign.
  for (const text of ['12', '12.', '12.3', '12.34', '12.345', '.5', '1a', '-1']) fireEvent.changeText(field(), text);
  expect(accepted).toEqual(['12', '12.', '12.3', '12.34']);
  expect(field().props.value).toBe('12.34'); // what was refused must not stay on the screen
  fireEvent.changeText(field(), '');
  expect(accepted.at(-1)).toBe('');
});

const waybills = { keyboardType: waybillKeyboard() } as const;
const capitals = { autoCapitalize: 'characters' } as const;
/**
 * In `useWaybillText` a given `autoCapitalize` outweighs the keyboard, so this field reports small
 * letters as typed.
 */
const name = { ...waybills, autoCapitalize: 'sentences' } as const;
const search = numberSearchProps();

// A search raises runs of eight or more letters and digits in which a letter stands right before a
// digit: 'a12-3-60001' has only shorter runs, and 'lixiaolong' has no digit.
test.each([
  [waybills, 'yt88612', 'YT88612'],
  [capitals, 'jdx0012-1-1', 'JDX0012-1-1'],
  [{}, 'yt8861234567', 'yt8861234567'],
  [name, 'yt8861234567', 'yt8861234567'],
  [search, 'yt8861234567', 'YT8861234567'],
  [{ ...search, ...capitals }, 'jdx00123456-1-1', 'JDX00123456-1-1'],
  [search, 'a12-3-60001', 'a12-3-60001'],
  [search, 'lixiaolong 13912345678', 'lixiaolong 13912345678'],
])('a field with %j shows "%s" as it was typed, and its owner gets "%s"', (asked, typed, reported) => {
  const onChangeText = jest.fn();
  function Owned() {
    const [value, setValue] = useState('');
    onChangeText.mockImplementation(setValue);
    return <ClearableInput inputProps={{ placeholder: 'field', ...asked, value, onChangeText }} />;
  }
  render(<Owned />);
  // One more character each time, as a keyboard sends them. In a search the owner's text turns to
  // capitals at the eighth: 'yt88612' is reported as it is, 'yt886123' as 'YT886123', while the
  // field must go on showing small letters.
  for (let end = 1; end <= typed.length; end++) {
    fireEvent.changeText(field(), typed.slice(0, end));
    expect(field().props.value).toBe(typed.slice(0, end));
  }
  expect(onChangeText).toHaveBeenLastCalledWith(reported);
});

test("a waybill's field shows what its owner makes of the text", () => {
  let own = (_text: string) => {};
  function Owned() {
    const [value, setValue] = useState('');
    own = setValue;
    const change = (text: string) => setValue(text.replace(/\W/g, ''));
    return <ClearableInput inputProps={{ placeholder: 'field', ...waybills, value, onChangeText: change }} />;
  }
  render(<Owned />);
  const shown = () => field().props.value as string;
  fireEvent.changeText(field(), 'yt88');
  // The owner gets 'YT88 ' and makes 'YT88' of it, which matches the entry before the last, so the
  // earlier 'yt88' stands again.
  fireEvent.changeText(field(), 'yt88 ');
  expect(shown()).toBe('yt88');
  fireEvent.changeText(field(), 'yT88');
  expect(shown()).toBe('yT88');
  // The first text set past the field matches no entry and empties the list; otherwise the last
  // 'YT88' would show as 'yT88'.
  for (const text of ['SF1234567890', 'yt88', '', 'YT88']) {
    act(() => own(text));
    expect(shown()).toBe(text);
  }
});

test('a second submit within 100 ms is dropped, also after another render', () => {
  jest.useFakeTimers();
  const onSubmitEditing = jest.fn();
  show({ onSubmitEditing });
  fireEvent(field(), 'submitEditing');
  fireEvent.changeText(field(), '1');
  act(() => jest.advanceTimersByTime(50));
  fireEvent(field(), 'submitEditing');
  expect(onSubmitEditing).toHaveBeenCalledTimes(1);
  // This makes 100 ms since the first submit: the dropped one at 50 ms must not start the wait
  // anew.
  act(() => jest.advanceTimersByTime(50));
  fireEvent(field(), 'submitEditing');
  expect(onSubmitEditing).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
