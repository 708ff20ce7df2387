/*
 * Puts a back button, a field for waybill numbers and a search button on a bar in the theme
 * colour. The field keeps its own text: the page hands in a starting text and follows the typing
 * through `onChangeText`, since the search button passes no text along.
 */
import { Text, TouchableOpacity, View } from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { ClearableInput, type ClearableInputOptions } from './ClearableInput';
import { Icon } from '../media/Icon';
import { waybillKeyboard } from './numberInput';

/**
 * Without `onPress` it is still drawn, and a tap does nothing.
 */
export function SearchButton({ onPress }: { onPress?: () => void }) {
  return (
    <TouchableOpacity style={styles.search} onPress={onPress} accessibilityRole="button">
      <Text style={styles.searchText}>搜索</Text>
    </TouchableOpacity>
  );
}

/**
 * Only these field settings are open to a page; the keyboard, the length limit and the clear
 * button are fixed below.
 */
interface RenderSearchInputViewProps extends Pick<
  ClearableInputOptions,
  'placeholder' | 'onChangeText' | 'onSubmitEditing' | 'onFocus' | 'autoFocus'
> {
  backOnPress?: () => void;
  /**
   * Called by the button alone. The keyboard's submit key goes to `onSubmitEditing`, so a page
   * that wants both to search passes both.
   */
  searchOnPress?: () => void;
  /** The text the field starts with. */
  value?: string;
}

/** The search bar of the search pages. */
export function RenderSearchInputView({
  backOnPress,
  searchOnPress,
  value = '',
  autoFocus = true,
  ...fieldProps
}: RenderSearchInputViewProps) {
  // The theme colour is read on each render, not stored in the styles, so a changed theme shows at
  // the next render. `fieldProps` is spread first, so the settings after it win, and `value` goes
  // in as `defaultValue`, which leaves typing to the field.
  return (
    <View style={[styles.bar, { backgroundColor: ThemeColors.getThemeColor() }]}>
      <TouchableOpacity style={styles.back} onPress={backOnPress} accessibilityRole="button" accessibilityLabel="返回">
        <Icon suite="MaterialIcons" name="keyboard-arrow-left" size={25} />
      </TouchableOpacity>
      <View style={styles.box}>
        <ClearableInput
          style={styles.field}
          inputStyle={styles.text}
          inputProps={{
            ...fieldProps,
            autoFocus,
            defaultValue: value,
            clearButtonMode: 'while-editing',
            keyboardType: waybillKeyboard(),
            maxLength: 15,
            placeholderColor: '#d0d0d0',
            underlineColorAndroid: 'transparent',
          }}
        />
      </View>
      <SearchButton onPress={searchOnPress} />
    </View>
  );
}

const styles = PlatformStyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center' },
  back: { width: 40, height: 50, alignItems: 'center', justifyContent: 'center' },
  box: {
    flex: 1,
    height: 40,
    justifyContent: 'center',
    backgroundColor: 'white',
    borderWidth: 1,
    borderColor: ThemeColors.lineColor,
    borderRadius: 4,
  },
  field: { flex: 1, paddingLeft: 5 },
  text: { color: ThemeColors.fontBlack, fontSize: 14 },
  search: { width: 60, height: 50, alignItems: 'center', justifyContent: 'center' },
  searchText: { color: 'white', fontSize: 16 },
});
