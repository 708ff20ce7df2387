/*
 * Sets a search icon, a clearable number field and, on request, a scan button in a grey box. The
 * caller's field settings are spread last, so they win over the number defaults.
 */
import { StyleSheet, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '../media/Icon';
import { ClearableInput, type ClearableInputOptions } from './ClearableInput';
import { IconButton } from './IconButton';
import { numberSearchProps } from './numberInput';

export interface SearchFieldProps extends ClearableInputOptions {
  /**
   * Runs on the keyboard's submit key. A caller that also passes `onSubmitEditing` replaces this
   * call.
   */
  onSearch: () => void;
  /** Without it there is no scan button. */
  onScan?: () => void;
  /** Where it is the main thing on its page. */
  isLarge?: boolean;
}

/** A grey field for a number to look for. */
export function SearchField({ onSearch, onScan, isLarge = false, ...field }: SearchFieldProps) {
  // The small box has `flex: 1` and so shares a row with its neighbours; the large one only sets
  // its height, 44 instead of 36.
  return (
    <View style={[styles.box, isLarge ? styles.large : styles.inLine]}>
      <Icon name="search" size={18} color={ThemeColors.fontGray} />
      <ClearableInput
        style={styles.field}
        inputStyle={isLarge && styles.largeText}
        inputProps={{
          ...numberSearchProps(),
          placeholderColor: ThemeColors.fontGray,
          onSubmitEditing: onSearch,
          ...field,
        }}
      />
      {onScan && <IconButton name="scan" label="扫描" size={20} onPress={onScan} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 8,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  inLine: { flex: 1, height: 36 },
  large: { height: 44 },
  largeText: { fontSize: 16 },
  field: { flex: 1, alignSelf: 'stretch', marginLeft: 6 },
});
