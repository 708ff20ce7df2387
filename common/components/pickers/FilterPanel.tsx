/*
 * Lays out a modal from top to bottom: a band over the page's head, a scrolling panel of option
 * chips, two buttons and a dark area that fills the rest. The chosen codes come in through
 * `selected`, and a tap on a chip sends out its code and group. The chips, buttons and areas only
 * call back, so the owner must update `selected` or `visible` for anything to change on screen.
 */
import { Pressable, ScrollView, Text, TouchableOpacity, View, type StyleProp, type ViewStyle } from 'react-native';
import { isIos } from '@/native/platform';
import { getScreenWidth, getStatusBarHeightAndroid, iosTop } from '@/common/base/screen';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { Spacer } from '../rows/lines';
import { dimColor } from '../dialogs/ModalBaseView';
import { PlainModal } from '../dialogs/PlainModal';
import { ThemeButton } from '../inputs/ThemeButton';

/** Group titles in display order, each with its options; an option is a record of one entry, code to label. */
export type FilterGroups = Record<string, readonly Record<string, string>[]>;

interface FilterPanelProps {
  visible?: boolean;
  /**
   * JavaScript puts keys that look like whole numbers before others, so group titles of that form
   * would lose their place. Codes such as "10" and "2" keep the order of the array, because each
   * option is a record of its own.
   */
  buttons?: FilterGroups;
  /** The chosen code of each group. */
  selected?: Record<string, string | undefined>;
  /**
   * Also called for a chip that is already selected, so the owner decides whether a second tap
   * clears it.
   */
  onTouchedItemIndex?: (code: string, group: string) => void;
  /** "cancel" for "重置", "confirm" for "确认". */
  cancelOrConfirmPress?: (choice: 'cancel' | 'confirm') => void;
  /** The band above the panel was tapped. */
  hiddenPress?: () => void;
  /** The dark area below the panel was tapped. */
  onCancel?: () => void;
  /** Gives the band the height of the page's head. */
  modalStyles?: StyleProp<ViewStyle>;
  cancelConfirmStyle?: StyleProp<ViewStyle>;
}

/** Groups of option chips that open under the head of a list page. It keeps no choice of its own. */
export function FilterPanel({
  visible = false,
  buttons = {},
  selected = {},
  onTouchedItemIndex = () => {},
  cancelOrConfirmPress = () => {},
  hiddenPress = () => {},
  onCancel,
  modalStyles,
  cancelConfirmStyle,
}: FilterPanelProps) {
  // A group without options is left out together with its title. `flatMap` turns [{ a: 'A' }, { b:
  // 'B' }] into the pairs ['a', 'A'] and ['b', 'B']; the code of each pair is the React key, so
  // codes must differ within a group.
  return (
    <PlainModal visible={visible} onBack={onCancel} style={styles.page}>
      <Pressable testID="filter-head" accessible={false} focusable={false} style={modalStyles} onPress={hiddenPress} />
      <ScrollView style={styles.panel} bounces={false}>
        <Spacer spacerStyle={styles.white} />
        {Object.entries(buttons).map(([group, options]) =>
          options.length === 0 ? null : (
            <View key={group}>
              <Text style={styles.group}>{group}</Text>
              <View style={styles.chips}>
                {options.flatMap(Object.entries<string>).map(([code, label]) => (
                  <Chip
                    key={code}
                    label={label}
                    isSelected={selected[group] === code}
                    onPress={() => onTouchedItemIndex(code, group)}
                  />
                ))}
              </View>
            </View>
          ),
        )}
      </ScrollView>
      <View style={[styles.buttons, cancelConfirmStyle]}>
        <ThemeButton
          title="重置"
          style={[styles.button, styles.reset]}
          titleStyle={styles.resetTitle}
          onPress={() => cancelOrConfirmPress('cancel')}
        />
        <ThemeButton
          title="确认"
          style={[styles.button, styles.confirm]}
          titleStyle={styles.confirmTitle}
          onPress={() => cancelOrConfirmPress('confirm')}
        />
      </View>
      <Pressable testID="filter-dim" accessible={false} focusable={false} style={styles.rest} onPress={onCancel} />
    </PlainModal>
  );
}

/**
 * Four chips in a row, each with a left margin of 10, and 10 left over at the right edge make up
 * the 50. A screen of 390 gives chips of 85. Calculated once, when the module loads.
 */
const chipWidth = (getScreenWidth() - 50) / 4;
/**
 * Shared by the label's style and the width estimate in `Chip`, which must use the same size.
 */
const labelSize = 14;

/**
 * Estimates the label's width as one full `labelSize` per character instead of measuring it. With
 * chips of 85, six characters take 84 and fit, while seven take 98 and get the wide chip. A label
 * too long even for that is cut to one line.
 */
function Chip({ label, isSelected, onPress }: { label: string; isSelected: boolean; onPress: () => void }) {
  // The vertical slop of 8 stays within the chip's margin of 10, so the touch areas of two rows
  // don't overlap.
  return (
    <TouchableOpacity
      style={[styles.chip, label.length * labelSize > chipWidth && styles.wideChip, isSelected && styles.selectedChip]}
      hitSlop={{ top: 8, bottom: 8 }}
      onPress={onPress}
      accessibilityRole="button"
      aria-selected={isSelected}
    >
      <Text numberOfLines={1} style={[styles.label, isSelected && { color: ThemeColors.getThemeColor() }]}>
        {label}
      </Text>
    </TouchableOpacity>
  );
}

/**
 * For the two buttons only; the label of a selected chip takes the theme colour.
 */
const accent = '#FF5E24'; // the same in every edition

/**
 * A wide chip spans two chips and the margin between them, 180 when a chip is 85, so the chips
 * after it stay in the columns. The panel's `maxHeight` and `flexShrink` make long lists scroll
 * and keep the buttons in view. The buttons need 130 + 196 + 4 and 30 of padding, 360 in all, and
 * shrink on a narrower screen.
 */
const styles = PlatformStyleSheet.create({
  page: { justifyContent: 'flex-start' },
  panel: {
    flexGrow: 0,
    flexShrink: 1,
    maxHeight: 320,
    marginTop: isIos() ? iosTop : getStatusBarHeightAndroid(),
    backgroundColor: 'white',
  },
  white: { backgroundColor: 'white' },
  group: { paddingHorizontal: 10, fontSize: 15, lineHeight: 22, color: 'rgb(51,51,51)' },
  chips: { flexDirection: 'row', flexWrap: 'wrap' },
  chip: {
    width: chipWidth,
    height: 28,
    marginVertical: 10,
    marginLeft: 10,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#F5F5F5',
  },
  /** Two places of the grid. */
  wideChip: { width: 2 * chipWidth + 10 },
  selectedChip: { backgroundColor: '#FFF3EF' },
  label: { fontSize: labelSize, lineHeight: 20, color: '#666666', includeFontPadding: false },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', gap: 4, padding: 15, backgroundColor: 'white' },
  button: { flexShrink: 1, height: 35, borderRadius: 18, borderWidth: 0 },
  reset: { width: 130, backgroundColor: '#FFE3D9' },
  resetTitle: { color: accent },
  confirm: { width: 196, backgroundColor: accent },
  confirmTitle: { color: 'white' },
  rest: { flex: 1, backgroundColor: dimColor, cursor: 'auto' },
});
