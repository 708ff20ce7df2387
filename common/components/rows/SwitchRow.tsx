/*
 * Fills the right side of a SettingRow with a switch, which takes the row's title as its
 * accessibility label.
 */
import { ThemeSwitch } from '../inputs/ThemeSwitch';
import { SettingRow, type SettingRowProps } from './SettingRow';

/**
 * Without `onPress`, since only the switch reacts, not the whole row.
 */
export interface SwitchRowProps extends Omit<SettingRowProps, 'right' | 'onPress'> {
  isOn: boolean;
  /** The switch only asks: it moves when `isOn` does. */
  onChange: (isOn: boolean) => void;
  disabled?: boolean;
}

export function SwitchRow({ isOn, onChange, disabled, ...row }: SwitchRowProps) {
  return (
    <SettingRow
      {...row}
      right={<ThemeSwitch value={isOn} onValueChange={onChange} disabled={disabled} accessibilityLabel={row.title} />}
    />
  );
}
