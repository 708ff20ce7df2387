import { StyleSheet, Text } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Spacer } from './lines';
import { SettingRow, type SettingRowProps } from './SettingRow';
import { SwitchRow, type SwitchRowProps } from './SwitchRow';

export type SettingGroupRow = SettingRowProps | SwitchRowProps;

interface SettingGroupProps {
  /** A row with `isOn` is a switch; `false` stands for a row that doesn't show now. */
  rows: (SettingGroupRow | false)[];
  /** Under the rows, on the page's ground. */
  help?: string;
  /** False under a help text, which brings its own space. */
  hasGap?: boolean;
}

/** Rows that belong together, set off from those above. */
export function SettingGroup({ rows, help, hasGap = true }: SettingGroupProps) {
  const shown = rows.filter(row => row !== false);
  if (!shown.length) return null;
  return (
    <>
      {hasGap && <Spacer />}
      {rows.map((row, index) => {
        if (!row) return null;
        const isLast = row === shown.at(-1);
        return 'isOn' in row ? (
          <SwitchRow key={index} isLast={isLast} {...row} />
        ) : (
          <SettingRow key={index} isLast={isLast} {...row} />
        );
      })}
      {help ? <HelpText>{help}</HelpText> : null}
    </>
  );
}

export function HelpText({ children }: { children: string }) {
  return <Text style={styles.help}>{children}</Text>;
}

const styles = StyleSheet.create({
  help: {
    paddingHorizontal: 10,
    paddingTop: 5,
    paddingBottom: 10,
    fontSize: 13,
    lineHeight: 18,
    color: ThemeColors.contentColor,
  },
});
