/*
 * Draws the search page's top bar: a field, an optional scan button and the kind of number that is
 * looked for. It keeps no state of its own. The text and the title come from the caller, and each
 * edit must come back as a new `text`, or the field would not follow the typing. Submitting,
 * scanning and opening the list of kinds are just passed on.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { getScreenWidth, navBarStyle } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { Icon } from '@/common/components/media/Icon';
import { NavBackButton } from '@/common/components/page/NavBar';
import { isIos } from '@/native/platform';
import { IconButton } from '@/common/components/inputs/IconButton';
import { waybillKeyboard } from '@/common/components/inputs/numberInput';

interface SearchBarProps {
  text: string;
  /**
   * Names the kind that is in force, such as "运单号搜索", or plain "搜索" while there is none.
   */
  title: string;
  onChangeText: (text: string) => void;
  /**
   * Called by the keyboard's search key; the bar itself doesn't check for an empty text.
   */
  onSubmit: () => void;
  /** Without it there is no scanner. */
  onScan?: () => void;
  openKinds: () => void;
}

/** What to look for, and as what. */
export function SearchBar({ text, title, onChangeText, onSubmit, onScan, openKinds }: SearchBarProps) {
  // Read at each render and not in the style sheet, which is built once and would hold on to the
  // first colour.
  const color = ThemeColors.getThemeColor();
  // An empty field shrinks its font to a 32nd of the screen's width, rounded down: 11 at a width
  // of 375. With a text the 14 of `styles.text` applies again.
  return (
    <View style={[styles.bar, navBarStyle(), { backgroundColor: color }]}>
      <NavBackButton backView={<Icon name="back" size={24} />} style={styles.backText} />
      <View style={styles.box}>
        <Icon name="search" size={18} color={ThemeColors.fontGray} />
        <ClearableInput
          style={styles.field}
          inputStyle={[styles.text, !text && { fontSize: Math.floor(getScreenWidth() / 32) }]} // shows the whole placeholder
          inputProps={{
            value: text,
            onChangeText,
            onSubmitEditing: onSubmit,
            autoFocus: true,
            placeholder: '包裹编号、运单号、手机号后四位',
            returnKeyType: 'search',
            keyboardType: waybillKeyboard(),
            clearButtonMode: isIos() ? 'while-editing' : 'never',
          }}
        />
        {onScan && (
          <IconButton name="scan" size={20} style={styles.scan} hitSlop={slop} onPress={onScan} label="扫描" />
        )}
        <TouchableOpacity style={styles.kind} hitSlop={slop} onPress={openKinds} accessibilityRole="button">
          <Text style={[styles.title, { color }]}>{title}</Text>
          <Icon name="down" size={12} color={color} />
        </TouchableOpacity>
      </View>
    </View>
  );
}

/**
 * Adds 5 above and below the buttons, which are 34 high, so that a touch area of 44 results.
 */
const slop = { top: 5, bottom: 5 };

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingRight: 10 },
  backText: { display: 'none' },
  box: {
    flex: 1,
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 8,
    borderRadius: 4,
    backgroundColor: 'white',
  },
  field: { flex: 1, height: 34, marginLeft: 6 },
  text: { height: 34, padding: 0, fontSize: 14, color: ThemeColors.titleColor },
  scan: { width: 34, height: 34 },
  kind: { height: 34, flexDirection: 'row', alignItems: 'center', gap: 3, paddingHorizontal: 6 },
  title: { fontSize: 14, lineHeight: 20, fontWeight: '700', includeFontPadding: false },
});
