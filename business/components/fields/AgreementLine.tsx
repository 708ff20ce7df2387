/*
 * Draws a checkbox beside a sentence, with links that can be nested in that sentence. Neither
 * component holds state: a press calls the owner, which passes the new tick back in.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';

interface Props {
  /**
   * Tells accessibility services the state. The drawing is the same either way, so `color` has to
   * change together with it.
   */
  isTicked: boolean;
  onToggle: () => void;
  /** Of the tick as it is now. */
  color: string;
  children: ReactNode;
}

/** The tick by which terms are accepted, and the sentence that links to them. */
export const AgreementLine = ({ isTicked, onToggle, color, children }: Props) => (
  <View style={styles.line}>
    <TouchableOpacity
      style={styles.tick}
      onPress={onToggle}
      role="checkbox"
      aria-checked={isTicked}
      aria-label="同意协议"
    >
      <Icon name="ok" size={20} color={color} />
    </TouchableOpacity>
    <Text style={styles.text}>{children}</Text>
  </View>
);

/**
 * Being a Text, it flows and wraps with the sentence around it.
 */
export const AgreementLink = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <Text style={styles.link} onPress={onPress} accessibilityRole="link">
    {title}
  </Text>
);

/**
 * The tick is 44 wide for the finger but its drawing only 20, which leaves (44 - 20) / 2 = 12
 * empty on each side. The left margin of -12 brings the drawing back to the line's edge.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', marginTop: 5 },
  tick: { width: 44, height: 44, marginLeft: -12, marginRight: -5, alignItems: 'center', justifyContent: 'center' },
  text: { flex: 1, fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  link: { color: '#FF4400' },
});
