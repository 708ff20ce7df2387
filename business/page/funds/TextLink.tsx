/*
 * Draws a text as a pressable link whose touch area reaches 12 points beyond its edges, as the
 * text alone is a small target.
 */
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { StateColors } from '@/common/base/theme';

export const TextLink = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <TouchableOpacity onPress={onPress} hitSlop={12} accessibilityRole="button">
    <Text style={styles.link}>{title}</Text>
  </TouchableOpacity>
);

const styles = StyleSheet.create({ link: { fontSize: 14, lineHeight: 20, color: StateColors.information.text } });
