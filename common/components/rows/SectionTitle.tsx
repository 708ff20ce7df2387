/*
 * Lays out a white row 50 high between two thin lines: a coloured marker and the title on the
 * left, and optional text or a component of the caller's pushed to the right edge.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { Divider } from './lines';

interface SectionTitleProps {
  title?: string;
  /**
   * Comes before `rightComponent` when both are given; an empty string draws nothing.
   */
  rightText?: string;
  rightComponent?: ReactNode;
  /**
   * Governs the lower line alone; the upper one is drawn in either case.
   */
  needBottomLine?: boolean;
}

/** The head of a group, with a bar in the theme colour before its title. */
export function SectionTitle({ title, rightText, rightComponent, needBottomLine = true }: SectionTitleProps) {
  return (
    <View>
      <Divider />
      <View style={styles.row}>
        <View style={[styles.marker, { backgroundColor: ThemeColors.getThemeColor() }]} />
        <Text style={styles.title}>{title}</Text>
        <View style={styles.right}>
          {rightText ? <Text style={styles.rightText}>{rightText}</Text> : null}
          {rightComponent}
        </View>
      </View>
      {needBottomLine && <Divider />}
    </View>
  );
}

/**
 * The marker's colour isn't in this sheet because it is read at each drawing; here it would be
 * fixed when the module loads.
 */
const styles = PlatformStyleSheet.create({
  row: { height: 50, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10, backgroundColor: 'white' },
  marker: { width: 2, height: 15, marginRight: 10 },
  title: { fontSize: 15, color: '#333333' },
  right: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  rightText: { fontSize: 14, color: '#11ad1c' },
});
