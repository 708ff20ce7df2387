/*
 * Shows a short list of entries in a modal over a darkened page. A press on an entry goes to that
 * entry's own handler or else to the common one, with its index and title. A press elsewhere, even
 * on the arrow, reaches the surrounding `Pressable` and calls `onCancel`, as does going back.
 * Visibility stays with the owner, who has to change `visible` in response.
 */
import { Pressable, Text, TouchableOpacity, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { navBarStyle } from '@/common/base/screen';
import { PlatformStyleSheet } from '@/common/base/theme';
import { Icon } from '../media/Icon';
import { HorizontalLine } from '../rows/lines';
import { dimColor } from '../dialogs/ModalBaseView';
import { PlainModal } from '../dialogs/PlainModal';

interface ButtonItemProps {
  title: string;
  /**
   * Passed back on a press; it also decides on the dividing line, which the first entry goes
   * without.
   */
  index: number;
  onTouchedItemIndex: (index: number, title: string) => void;
  itemButtonContainerStyle?: StyleProp<ViewStyle>;
  itemButtonTextStyle?: StyleProp<TextStyle>;
}

/** One entry of a `DropDownMenu`. */
export function ButtonItem({
  title,
  index,
  onTouchedItemIndex,
  itemButtonContainerStyle,
  itemButtonTextStyle,
}: ButtonItemProps) {
  return (
    <TouchableOpacity
      style={[styles.item, itemButtonContainerStyle]}
      onPress={() => onTouchedItemIndex(index, title)}
      accessibilityRole="button"
    >
      {index > 0 && <HorizontalLine top={0} left={10} right={10} style={styles.line} />}
      <Text style={[styles.text, itemButtonTextStyle]} numberOfLines={1}>
        {title}
      </Text>
    </TouchableOpacity>
  );
}

/**
 * A plain string is an entry without a handler of its own. Titles serve as React keys, so they
 * must differ within one menu.
 */
export type DropDownEntry = string | { title: string; onPress?: (index: number, title: string) => void };

interface DropDownMenuProps extends Pick<ButtonItemProps, 'itemButtonContainerStyle' | 'itemButtonTextStyle'> {
  visible?: boolean;
  titles: readonly DropDownEntry[];
  /** For an entry without an `onPress` of its own. The menu doesn't hide itself. */
  onTouchedItemIndex?: (index: number, title: string) => void;
  /**
   * Without it, neither a tap on the dark area nor going back has an effect.
   */
  onCancel?: () => void;
  position?: 'left' | 'center' | 'right';
  /** Sets the distance from the top of the screen. */
  style?: StyleProp<ViewStyle>;
}

/**
 * The frame is a column, so its `alignItems` works from left to right and moves arrow and box to
 * the same side.
 */
const alignments = { left: 'flex-start', center: 'center', right: 'flex-end' } as const;

/** A list of choices under a small arrow, over a darkened page. */
export function DropDownMenu({
  visible = false,
  titles,
  onTouchedItemIndex = () => {},
  onCancel = () => {},
  position = 'left',
  style,
  ...itemStyles
}: DropDownMenuProps) {
  // `style` comes last on the frame, so a `marginTop` in it replaces the one for the platform.
  return (
    <PlainModal visible={visible} onBack={onCancel}>
      <Pressable testID="menu-dim" accessible={false} focusable={false} style={styles.page} onPress={onCancel}>
        <View style={[styles.frame, { alignItems: alignments[position] }, style]}>
          <View style={styles.arrow}>
            <Icon suite="MaterialIcons" name="arrow-drop-up" size={30} />
          </View>
          <View style={styles.box}>
            {titles.map((entry, index) => {
              // The default handler steps in when `onPress` is undefined: 'A' becomes { title: 'A'
              // } and uses `onTouchedItemIndex`, while { title: 'B', onPress: f } calls f alone.
              const { title, onPress = onTouchedItemIndex } = typeof entry === 'string' ? { title: entry } : entry;
              return (
                <ButtonItem key={title} {...itemStyles} title={title} index={index} onTouchedItemIndex={onPress} />
              );
            })}
          </View>
        </View>
      </Pressable>
    </PlainModal>
  );
}

/**
 * The box's negative margin of 15 is half the arrow's size of 30 and pulls the box up to the
 * arrow, so a new icon size needs a new margin. The Android margin is read once, when the module
 * loads.
 */
const styles = PlatformStyleSheet.create({
  page: { flex: 1, backgroundColor: dimColor, cursor: 'auto' },
  frame: { paddingHorizontal: 8, ios: { marginTop: 53 }, android: { marginTop: navBarStyle().height } },
  arrow: { width: 35, alignItems: 'center' },
  box: { marginTop: -15, borderRadius: 10, backgroundColor: 'white' },
  item: {
    width: 150,
    height: 45,
    paddingHorizontal: 5,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
  },
  line: { height: 1, backgroundColor: 'rgba(242,242,242,1)' },
  text: { fontSize: 14, lineHeight: 20, color: 'black', includeFontPadding: false },
});
