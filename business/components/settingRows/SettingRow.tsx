/*
 * Fits a `ListCell` to the look of the settings pages, with a title, a value at the right and an
 * optional element at the end.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ThemeColors } from '../../../common/base/theme';
import { ListCell, type ListCellProps } from '../../../common/components/ListCell';

interface Props extends Pick<ListCellProps, 'onPress' | 'leftEl' | 'contentEl' | 'style' | 'mainViewStyle'> {
  title?: string;
  /** What holds now. */
  value?: string;
  /** In place of the chevron. */
  right?: ReactNode;
  /**
   * Leaves out the dividing line.
   */
  isLast?: boolean;
}

/** A row of the settings and menu pages. */
export function SettingRow({ title, value = '', right, isLast, ...row }: Props) {
  // Only an undefined `right` is left out. The false that `ChoicePage` gives for an unchosen row
  // still goes to the cell as `rightEl`.
  return (
    <ListCell
      title={title}
      titleStyle={styles.title}
      content={value}
      contentStyle={styles.value}
      {...(right !== undefined && { rightEl: right })}
      hiddenLine={isLast}
      {...row}
    />
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  value: { fontSize: 14, lineHeight: 20, textAlign: 'right', color: ThemeColors.contentColor },
});
