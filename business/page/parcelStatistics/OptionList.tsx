/*
 * Draws one row for each option, with a tick at the chosen one, and dims what is left below. It
 * fills its parent and keeps no state: the caller takes it away after `onChoose` or `onClose`.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { dimColor } from '@/common/components/dialogs/ModalBaseView';
import { Icon } from '@/common/components/media/Icon';
import { SettingRow } from '@/common/components/rows/SettingRow';

export interface Option {
  /**
   * Serves as the React key too, so it has to be unique within a list.
   */
  name: string;
  value: string;
}

interface OptionListProps {
  options: Option[];
  chosen: string;
  onChoose: (value: string) => void;
  onClose: () => void;
}

/** A few options over the darkened list that they narrow. */
export const OptionList = ({ options, chosen, onChoose, onClose }: OptionListProps) => (
  <View style={StyleSheet.absoluteFill} testID="options">
    {options.map(({ name, value }) => (
      <SettingRow
        key={name}
        title={name}
        right={value === chosen && <Icon name="tick" size={20} color={ThemeColors.getThemeColor()} />}
        onPress={() => onChoose(value)}
      />
    ))}
    <Pressable accessible={false} style={styles.dim} onPress={onClose} />
  </View>
);

/**
 * `flex: 1` gives the dimmed area all the height below the rows, so a tap anywhere there closes
 * the list.
 */
const styles = StyleSheet.create({ dim: { flex: 1, backgroundColor: dimColor } });
