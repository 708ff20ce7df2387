/*
 * Puts a `SearchField` in a line of fixed height, with a search button beside it on request. The
 * field's props pass through unchanged, and the button calls the same `onSearch` that the field
 * gets.
 */
import { Keyboard, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { SearchField, type SearchFieldProps } from '@/common/components/inputs/SearchField';

/** A search field in a white line over a list. */
export function ListSearch({ hasButton = false, ...field }: SearchFieldProps & { hasButton?: boolean }) {
  const search = () => {
    // A press on the button doesn't close the keyboard by itself, and it would go on covering the
    // results.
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
  search: { fontSize: 16, lineHeight: 24, fontWeight: '700' },
});
