/*
 * Draws a box of menu entries that stays mounted and is shown or hidden by its owner through the
 * ref. `opacity` carries the fade, while `isInFront` decides stacking, touches and visibility to
 * screen readers. Showing raises the box first and then fades it in; hiding fades it out first and
 * lowers it afterwards.
 */
import { useImperativeHandle, useState, type Ref } from 'react';
import {
  Animated,
  Easing,
  Text,
  TouchableOpacity,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import { hasNativeDriver } from '@/native/nativeDriver';
import { Icon, type IconSuite } from '../media/Icon';
import type { IconName } from '../media/drawings';

export interface DropMenuItem {
  /**
   * Also the React key of the row, so titles must differ within one menu.
   */
  title: string;
  Icon?: { suite?: IconSuite; value: IconName };
}

export interface AnimatedDropMenuHandle {
  showMenu: () => void;
  hiddenMenu: () => void;
}

interface AnimatedDropMenuProps<Item extends DropMenuItem> {
  ref?: Ref<AnimatedDropMenuHandle>;
  menuSelect: readonly Item[];
  /** The menu doesn't hide itself. */
  itemPress: (item: Item) => void;
  /** Places the box. */
  animateStyle?: StyleProp<ViewStyle>;
  menuTouchStyle?: StyleProp<ViewStyle>;
  itemViewStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/** A menu that fades in over the page, under the right button of the navigation bar. */
export function AnimatedDropMenu<Item extends DropMenuItem>({
  ref,
  menuSelect,
  itemPress,
  animateStyle,
  menuTouchStyle,
  itemViewStyle,
  titleStyle,
}: AnimatedDropMenuProps<Item>) {
  // The initialiser runs once, so every render works on the same animated value.
  const [opacity] = useState(() => new Animated.Value(0));
  // Needed beside the opacity, because a fully transparent view would still catch touches meant
  // for the page.
  const [isInFront, setInFront] = useState(false);

  // `whenDone` runs only after a fade that reached its end. A new fade on the same value stops the
  // running one with `finished` false, so `showMenu` during a hiding fade keeps the box in front.
  const fade = (toValue: number, whenDone?: () => void) =>
    Animated.timing(opacity, { toValue, duration: 200, easing: Easing.linear, useNativeDriver: hasNativeDriver }).start(
      ({ finished }) => finished && whenDone?.(),
    );
  useImperativeHandle(ref, () => ({
    showMenu() {
      setInFront(true);
      fade(1);
    },
    // Lowering the box at once would put it behind the page before the fade could be seen.
    hiddenMenu: () => fade(0, () => setInFront(false)),
  }));

  return (
    <Animated.View
      style={[styles.box, { opacity, zIndex: isInFront ? 99 : -99 }, animateStyle]}
      pointerEvents={isInFront ? 'auto' : 'none'}
      aria-hidden={!isInFront}
    >
      {menuSelect.map((item, index) => (
        <TouchableOpacity
          key={item.title}
          style={[styles.row, index > 0 && styles.divided, menuTouchStyle]}
          onPress={() => itemPress(item)}
          accessibilityRole="button"
        >
          {item.Icon && (
            <View style={[styles.icon, itemViewStyle]}>
              <Icon suite={item.Icon.suite} name={item.Icon.value} size={20} color="#333333" />
            </View>
          )}
          <Text style={[styles.title, titleStyle]}>{item.title}</Text>
        </TouchableOpacity>
      ))}
    </Animated.View>
  );
}

const styles = PlatformStyleSheet.create({
  box: {
    position: 'absolute',
    paddingHorizontal: 13,
    borderRadius: 5,
    backgroundColor: 'white',
    boxShadow: '0 1px 6px rgba(0,0,0,0.2)',
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', paddingVertical: 11 },
  divided: { borderTopWidth: 1, borderTopColor: '#EEEEEE' },
  icon: { marginRight: 8 },
  title: { fontSize: 14, lineHeight: 22, color: ThemeColors.titleColor, includeFontPadding: false },
});
