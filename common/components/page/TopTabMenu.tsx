/*
 * Renders a horizontal strip of equally wide tabs and reports taps to its owner, who decides
 * through `selectIndex` which tab is selected. The strip itself keeps only the offset it last
 * scrolled to. The end of a drag goes through `snapOffset` and a tap through `offsetAfterTap`;
 * both lead to `moveTo`, which records the new offset and scrolls there. What is exported is
 * `TabStrip` wrapped by `withWhenRender`, with a cast that gives back the type parameter lost in
 * the wrapping.
 */
import { useRef, type ComponentRef, type ReactNode } from 'react';
import {
  ScrollView,
  StyleSheet,
  Text,
  TouchableWithoutFeedback,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { getScreenWidth } from '@/common/base/screen';
import { PlatformStyleSheet, ThemeColors } from '@/common/base/theme';
import type { IconName } from '../media/drawings';
import { CountBadge } from '../media/CountBadge';
import { Icon, type IconSuite } from '../media/Icon';
import { offsetAfterTap, snapOffset } from './tabScroll';
import { useDragEnd } from '../lists/useDragEnd';
import { withWhenRender, type WhenRenderProps } from './withWhenRender';

/**
 * A caller may use tabs with more fields than these; `onPress` hands back the same object with its
 * full type.
 */
export interface TopTabMenuItem {
  title: string;
  /** Shown in a badge when above 0. */
  count?: number | string;
  /** After the title. */
  icon?: { suite?: IconSuite; name: IconName; size?: number };
}

interface TopTabMenuProps<Tab extends TopTabMenuItem> {
  menuArray: readonly Tab[];
  /**
   * Without it no index matches, so no tab is drawn as selected.
   */
  selectIndex?: number;
  /** Called on every tap, also on the selected tab. */
  onPress?: (tab: Tab, index: number) => void;
  /** Width of one tab in all scrolling; `menuStyle` gives the tabs the same width. */
  menuWidth?: number;
  menuStyle?: StyleProp<ViewStyle>;
  /** Visible width of the strip. */
  menuAllWidth?: number;
  /**
   * Comes after the two title colours, so a colour set here replaces both; `selectTextStyle` comes
   * later still and wins on the selected tab.
   */
  textStyle?: StyleProp<TextStyle>;
  selectTextStyle?: StyleProp<TextStyle>;
  selectTextColor?: string;
  noSelectTextColor?: string;
  /** Of the underline. */
  selectColor?: string;
  /**
   * Unselected tabs have an underline too. By default it has the theme colour and vanishes on a
   * ground of that colour; on another ground it shows unless this is set to match.
   */
  noSelectColor?: string;
}

/** Width of one tab: up to five share the screen, more are scrolled. */
export const topWidth = (tabs: readonly unknown[]) => (tabs.length <= 5 ? getScreenWidth() / tabs.length : 90);

function TabStrip<Tab extends TopTabMenuItem>({
  menuArray,
  selectIndex,
  onPress,
  menuWidth: tabWidth = 101,
  menuStyle,
  menuAllWidth: stripWidth = getScreenWidth(),
  textStyle,
  selectTextStyle,
  selectTextColor = 'white',
  noSelectTextColor = '#FFD4C4',
  selectColor = 'white',
  noSelectColor = ThemeColors.getThemeColor(),
}: TopTabMenuProps<Tab>) {
  const strip = useRef<ComponentRef<typeof ScrollView>>(null);
  // Holds the target of the last move, not the live position. During a drag it keeps the old
  // value, by which `snapOffset` tells a forward drag from a backward one.
  const preOffsetX = useRef(0); // the offset set last
  // Records the target before the animation starts, so a second tap during the scroll counts from
  // where the strip is going.
  const moveTo = (next: number) => {
    preOffsetX.current = next;
    strip.current?.scrollTo({ x: next, animated: true });
  };
  // Moves even if the result equals the last offset, as the finger may have left the strip between
  // two tabs. With tabs of 90 and offset 0, a drag to 112.5 shows a quarter of the next tab as
  // passed and rests on 180; a drag to 103.5 goes back to 90.
  const dragEnd = useDragEnd(x => moveTo(snapOffset(x, { tabWidth, offset: preOffsetX.current })));

  const press = (tab: Tab, index: number) => {
    onPress?.(tab, index);
    // With eight tabs of 90 in a strip of 360, four fit. At offset 0 a tap on index 3, the last in
    // sight, gives 90; a tap on index 2 leaves 0.
    const next = offsetAfterTap(index, { tabWidth, offset: preOffsetX.current, tabs: menuArray.length, stripWidth });
    if (next !== preOffsetX.current) moveTo(next);
  };
  // `menuStyle` may be a nested list, so it is flattened to find the background that wins. The
  // badge compares this ground with the theme colour.
  const ground = StyleSheet.flatten(menuStyle)?.backgroundColor ?? ThemeColors.getThemeColor();
  return (
    <ScrollView
      ref={strip}
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      {...dragEnd}
    >
      {menuArray.map((tab, index) => {
        const isSelected = index === selectIndex;
        // A missing count becomes NaN and an empty text 0, so neither shows a badge; "12" does,
        // while a text such as "99+" is NaN and doesn't.
        const isCounted = Number(tab.count) > 0;
        return (
          <TouchableWithoutFeedback key={index} onPress={() => press(tab, index)} accessibilityRole="tab">
            <View
              aria-selected={isSelected}
              style={[styles.tab, isCounted && styles.inFront, { backgroundColor: ground }, menuStyle]}
            >
              <Text
                numberOfLines={1}
                style={[
                  styles.title,
                  { color: isSelected ? selectTextColor : noSelectTextColor },
                  isSelected && styles.selectedTitle,
                  textStyle,
                  isSelected && selectTextStyle,
                ]}
              >
                {tab.title}
              </Text>
              {tab.icon && <Icon size={16} {...tab.icon} color="#333333" style={styles.icon} />}
              <View style={[styles.underline, { backgroundColor: isSelected ? selectColor : noSelectColor }]} />
              {isCounted && (
                <CountBadge
                  text={tab.count ?? ''}
                  isOnColor={ground === ThemeColors.getThemeColor()}
                  style={[styles.badge, { left: badgePlace(tab.title, tabWidth) }]}
                />
              )}
            </View>
          </TouchableWithoutFeedback>
        );
      })}
    </ScrollView>
  );
}

/** At the right end of its tab; in a narrow one right after the title. */
const badgePlace = (title: string, tabWidth: number) =>
  Math.max(tabWidth - 28, (tabWidth + title.length * titleSize) / 2 - 2);

/** The strip of tabs at the head of a list page. */
export const TopTabMenu = withWhenRender(TabStrip) as <Tab extends TopTabMenuItem>(
  props: TopTabMenuProps<Tab> & WhenRenderProps,
) => ReactNode;

/**
 * Also used by `badgePlace`, which takes each character as this wide. In a tab of 101, two
 * characters give max(73, 62.5) = 73, four give max(73, 76.5) = 76.5.
 */
const titleSize = 14;

/**
 * The tab width of 101 repeats the default of `menuWidth`; if they differ, the strip no longer
 * rests on whole tabs. The underline's left margin is minus half its width, which centres it, so
 * change the two together.
 */
const styles = PlatformStyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0, height: 44 },
  tab: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', width: 101, height: 44 },
  inFront: { zIndex: 1 }, // a long count reaches into the next tab
  title: { fontSize: titleSize, lineHeight: 20, includeFontPadding: false },
  selectedTitle: { fontWeight: '700' },
  icon: { marginLeft: 2 },
  underline: {
    position: 'absolute',
    bottom: 3.5,
    alignSelf: 'center',
    left: '50%',
    marginLeft: -15.75,
    width: 31.5,
    height: 2,
    borderRadius: 1,
  },
  badge: { top: 5, paddingHorizontal: 3 },
});
