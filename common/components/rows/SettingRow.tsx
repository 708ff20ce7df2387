import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { ListCell, type ListCellProps } from './ListCell';

export interface SettingRowProps extends Pick<
  ListCellProps,
  'onPress' | 'leftEl' | 'contentEl' | 'style' | 'mainViewStyle' | 'lineLeftMargin' | 'lineRightMargin'
> {
  title?: string;
  /** What the row is for, in small letters under its title. */
  subTitle?: string;
  /** What holds now. */
  value?: string;
  /** In place of the chevron. */
  right?: ReactNode;
  isLast?: boolean;
}

/** The props of a row that only tells something. */
export const factRow = (title: string, value?: string) => ({ title, value, right: null });

/** A row of the settings and menu pages. */
export function SettingRow({ title, subTitle, value, right, isLast, contentEl, ...row }: SettingRowProps) {
  const explained = subTitle && {
    title: undefined,
    leftEl: (
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.subTitle}>{subTitle}</Text>
      </View>
    ),
  };
  return (
    <ListCell
      title={title}
      titleStyle={styles.title}
      style={styles.row}
      mainViewStyle={styles.main}
      contentEl={
        <>
          <Text style={styles.value}>{value}</Text>
          {contentEl}
        </>
      }
      {...(right !== undefined && { rightEl: right })}
      hiddenLine={isLast}
      {...explained}
      {...row}
    />
  );
}

const styles = StyleSheet.create({
  title: { flexShrink: 1, fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  /** Keeps its width beside a long title. */
  value: {
    flexShrink: 0,
    maxWidth: '70%',
    marginLeft: 'auto',
    paddingHorizontal: 5,
    paddingVertical: 10,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'right',
    color: ThemeColors.contentColor,
  },
  /** Grows with a long value or an explanation. */
  row: { height: 'auto', minHeight: 49 },
  main: { flex: 0, flexGrow: 1, flexBasis: 'auto' },
  texts: { flexShrink: 1, gap: 3, paddingVertical: 10 },
  subTitle: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
});
