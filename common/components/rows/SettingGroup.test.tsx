/*
 * Renders groups that have `false` among their rows and checks which row counts as last, which one
 * takes a press, and that an empty group draws nothing.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { SettingGroup } from './SettingGroup';
import { SettingRow } from './SettingRow';

test('rows may share a title, and the last one that shows has no line', () => {
  // React reports duplicate keys through `console.error`, so keys made from titles would be caught
  // here.
  const complain = jest.spyOn(console, 'error');
  const onPress = jest.fn();
  render(<SettingGroup rows={[{ title: '张伟' }, false, { title: '张伟', onPress }, false]} />);
  expect(screen.UNSAFE_getAllByType(SettingRow).map(row => row.props.isLast as boolean)).toEqual([false, true]);
  fireEvent.press(screen.getAllByText('张伟')[1]!);
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(complain).not.toHaveBeenCalled();
});

test('a group without rows leaves neither gap nor help behind', () => {
  render(<SettingGroup rows={[false]} help="开启后自动拍照" />);
  expect(screen.toJSON()).toBeNull();
});
