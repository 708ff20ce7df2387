/*
 * Puts a search icon before a clearable input that is preset for waybill numbers. The caller's
 * options are spread after the presets and so replace them, for instance another placeholder or
 * keyboard; `style` is taken out first and goes to the box around both.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput, type ClearableInputOptions } from '@/common/components/inputs/ClearableInput';
import { Icon } from '@/common/components/media/Icon';
import { isIos } from '@/native/platform';

/** A search field for a waybill number. */
export const WaybillField = ({ style, ...field }: ClearableInputOptions & { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.box, style]}>
    <Icon name="search" size={18} color={ThemeColors.fontGray} />
    <ClearableInput
      style={styles.field}
      inputStyle={styles.text}
      inputProps={{
        placeholder: '运单号',
        returnKeyType: 'search',
        keyboardType: isIos() ? 'numbers-and-punctuation' : 'decimal-pad',
        clearButtonMode: 'while-editing',
        ...field,
      }}
    />
  </View>
);

/**
 * The box fixes the height, and the input stretches to it instead of being centred at the height
 * of its text.
 */
const styles = StyleSheet.create({
  box: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 10,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  field: { flex: 1, alignSelf: 'stretch' },
  text: { fontSize: 16 },
});
