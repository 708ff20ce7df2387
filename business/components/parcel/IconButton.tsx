import { StyleSheet, TouchableOpacity } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import type { IconName } from '@/common/components/media/drawings';
import { Icon } from '@/common/components/media/Icon';

interface IconButtonProps {
  name: IconName;
  label: string;
  color?: string;
  onPress: () => void;
}

/** A drawing to press, as in the bar of a list page. */
export const IconButton = ({ name, label, color = ThemeColors.titleColor, onPress }: IconButtonProps) => (
  <TouchableOpacity style={styles.button} onPress={onPress} accessibilityRole="button" accessibilityLabel={label}>
    <Icon name={name} size={24} color={color} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({ button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' } });
