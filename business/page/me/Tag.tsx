import { StyleSheet, Text } from 'react-native';
import { StateColors } from '../../../common/base/theme';

/** A short mark beside a row or an amount. */
export const Tag = ({ text, type = 'warning' }: { text: string; type?: keyof typeof StateColors }) => (
  <Text style={[styles.tag, { color: StateColors[type].text, backgroundColor: StateColors[type].tint }]}>{text}</Text>
);

const styles = StyleSheet.create({
  tag: { paddingHorizontal: 5, borderRadius: 2, fontSize: 11, lineHeight: 16, fontWeight: '700', overflow: 'hidden' },
});
