import { Keyboard, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput, type ClearableInputOptions } from '@/common/components/inputs/ClearableInput';
import { Icon } from '@/common/components/media/Icon';
import { isIos } from '@/native/platform';

interface ListSearchProps extends ClearableInputOptions {
  onSearch: () => void;
  /** Without it there is no scan button. */
  onScan?: () => void;
}

/** A grey field for a number to look for. */
export function SearchField({ onSearch, onScan, ...field }: ListSearchProps) {
  return (
    <View style={styles.box}>
      <Icon name="search" size={18} color={ThemeColors.fontGray} />
      <ClearableInput
        style={styles.field}
        inputProps={{
          returnKeyType: 'search',
          keyboardType: isIos() ? 'numbers-and-punctuation' : 'decimal-pad',
          clearButtonMode: 'while-editing',
          placeholderColor: ThemeColors.fontGray,
          onSubmitEditing: onSearch,
          ...field,
        }}
      />
      {onScan && (
        <TouchableOpacity style={styles.scan} onPress={onScan} accessibilityRole="button" accessibilityLabel="扫描">
          <Icon name="scan" size={20} color={ThemeColors.titleColor} />
        </TouchableOpacity>
      )}
    </View>
  );
}

/** The field in a white line over a list. */
export function ListSearch({ hasButton = false, ...field }: ListSearchProps & { hasButton?: boolean }) {
  const search = () => {
    Keyboard.dismiss();
    field.onSearch();
  };
  return (
    <View style={styles.line}>
      <SearchField {...field} />
      {hasButton && (
        <TouchableOpacity hitSlop={10} onPress={search} accessibilityRole="button">
          <Text style={[styles.search, { color: ThemeColors.getThemeColor() }]}>搜索</Text>
        </TouchableOpacity>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 10,
    backgroundColor: 'white',
  },
  box: {
    flex: 1,
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 8,
    borderRadius: 4,
    backgroundColor: ThemeColors.inputBgColor,
  },
  field: { flex: 1, height: 36, marginLeft: 6 },
  scan: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  search: { fontSize: 16, lineHeight: 24, fontWeight: '700' },
});
