/*
 * Draws the search field with its scan button and the menu of search types. The text and the
 * type's title come in as props from the batch's state, and typing, scanning and choosing go back
 * to `batch`, so the bar keeps no copy of the search. Its own state is merely whether the menu is
 * open.
 */
import { useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useScanText } from '@/app/device/useScanText';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { DropDownMenu } from '@/common/components/pickers/DropDownMenu';
import { Icon } from '@/common/components/media/Icon';
import { IconButton } from '@/common/components/inputs/IconButton';
import { waybillKeyboard } from '@/common/components/inputs/numberInput';
import { searchTypes, type UnsentBatch, type UnsentState } from './UnsentBatch';

/**
 * Picked from the batch's state, so the props keep its types when they change.
 */
interface SearchBarProps extends Pick<UnsentState, 'combinedNo' | 'searchTitle'> {
  batch: UnsentBatch;
}

/** Finds a scan by the end of its phone or by its waybill. */
export function SearchBar({ batch, combinedNo, searchTitle }: SearchBarProps) {
  // Goes to the batch with each typed or scanned text, as the text alone doesn't settle the type:
  // `getSearchType` gives "123456" type "0" for 0 and "1" for 1.
  const professional = useAppSelector(({ user }) => user.userInfo.professional);
  const [showMenu, setShowMenu] = useState(false);
  // The page's name is fixed here, which ties the bar to that page. A scanned text takes another
  // way than a typed one: `searchScanned`, not `typeSearch`.
  const scan = useScanText('BatchLocalNoUploadPage', text => batch.searchScanned(text, professional));
  return (
    <View style={styles.bar}>
      <View style={styles.field}>
        <Icon name="search" size={18} color={ThemeColors.contentColor} />
        <ClearableInput
          style={styles.input}
          inputStyle={styles.inputText}
          inputProps={{
            value: combinedNo,
            placeholder: '手机尾号四位/运单号',
            placeholderColor: ThemeColors.fontGray,
            clearButtonMode: combinedNo ? 'always' : 'never',
            keyboardType: waybillKeyboard(),
            returnKeyType: 'search',
            // The field is controlled: it shows `combinedNo`, so a typed letter stays only if the
            // batch takes it into its state. The keyboard's search key calls `batch.search`
            // without a text, which therefore relies on what was typed before.
            onChangeText: text => batch.typeSearch(text, professional),
            onSubmitEditing: batch.search,
          }}
        />
        <IconButton
          name="scan"
          size={20}
          color={ThemeColors.contentColor}
          accentColor={ThemeColors.getThemeColor()}
          style={styles.scan}
          onPress={scan}
          label="扫描"
        />
      </View>
      <TouchableOpacity style={styles.type} onPress={() => setShowMenu(true)} accessibilityRole="button">
        <Text numberOfLines={1} style={styles.typeText}>
          {searchTitle}
        </Text>
        <Icon name="down" size={14} color={ThemeColors.titleColor} />
      </TouchableOpacity>
      <DropDownMenu
        visible={showMenu}
        position="right"
        titles={searchTypes.map(({ name }) => name)}
        onCancel={() => setShowMenu(false)}
        onTouchedItemIndex={place => {
          // The menu is closed here, since its visibility depends on this state alone.
          setShowMenu(false);
          // `place` is an index into the titles, which are mapped from `searchTypes` in order: 0
          // stands for `searchTypes[0]`. Sorting or filtering the titles alone would choose the
          // wrong type.
          batch.chooseSearch(place);
        }}
      />
    </View>
  );
}

/**
 * The negative margin pulls the bar 15 points towards the back button on its left. The field's
 * radius of 18 is half its height of 36, which makes its ends round; change both together.
 */
const styles = StyleSheet.create({
  bar: { flex: 1, height: 44, marginLeft: -15, flexDirection: 'row', alignItems: 'center', paddingRight: 10 },
  field: {
    flex: 1,
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 10,
    borderRadius: 18,
    backgroundColor: ThemeColors.inputBgColor,
  },
  input: { flex: 1, marginLeft: 5 },
  inputText: { fontSize: 13 },
  scan: { width: 36, height: 36 },
  type: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 3, paddingLeft: 5 },
  typeText: { fontSize: 13, lineHeight: 18, color: ThemeColors.titleColor },
});
