/*
 * Lays its children out in a row of fixed height and draws a dividing line below, except on the
 * last row.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { HorizontalLine } from '@/common/components/rows/lines';

interface PanelRowProps {
  height?: number;
  isLast?: boolean;
  children: ReactNode;
}

/** A row of a parcel's form. */
export function PanelRow({ height = 50, isLast = false, children }: PanelRowProps) {
  return (
    <View style={[styles.row, { height }]}>
      {children}
      {!isLast && <HorizontalLine bottom={0} left={15} right={0} />}
    </View>
  );
}

/**
 * The padding equals the line's left inset of 15, so the line starts where the content does.
 */
const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', paddingLeft: 15 } });
