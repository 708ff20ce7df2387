import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { ThemeColors } from '@/common/base/theme';

/** A line of help between the fields of a form. */
export const FieldNote = ({ children }: { children: ReactNode }) => <Text style={styles.note}>{children}</Text>;

const styles = StyleSheet.create({
  note: { marginTop: 10, fontSize: 14, lineHeight: 20, color: ThemeColors.contentColor },
});
