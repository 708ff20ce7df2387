/*
 * Builds the bar at the top of a page and the buttons that stand in it. `NavBar` lays out three
 * parts, left, title and right, and reports one page view to `clickRecord` when it mounts, reading
 * the route from the store. The buttons are separate components that the page passes in as `left`
 * or `right`, so the bar knows nothing of going back. Presses on the title and on the back button
 * close the keyboard before they do anything else.
 */
import { useEffect, useEffectEvent, type ReactNode } from 'react';
import {
  Keyboard,
  Text,
  TouchableOpacity,
  TouchableWithoutFeedback,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { useNavigation } from '@/app/navigation/hooks';
import { getRouteDesc, getTopRoute } from '@/app/navigation/routes';
import { useAppDispatch, useAppSelector } from '@/app/store/hooks';
import { createPushStore } from '@/app/store/pushStore';
import { clickRecord } from '@/app/voice/clickRecord';
import { getScreenWidth, navBarStyle } from '@/common/base/screen';
import { PlatformStyleSheet } from '@/common/base/theme';
import { Icon } from '../media/Icon';
import { withWhenRender } from './withWhenRender';

/** Counts one view of the page on top, under the page's description or else the bar's title. */
function usePageView(title = '') {
  // The view is counted for the route on top of the stack, whichever page the bar is drawn in.
  const route = useAppSelector(({ routes }) => getTopRoute(routes.routes));
  // An effect event reads the current route and title when it is called, so the effect below
  // needn't list them as dependencies.
  const record = useEffectEvent(() => {
    const eventKey = route?.routeName ?? '';
    const eventName = getRouteDesc(eventKey) || title;
    // With neither a description nor a title there is no name to count under, so nothing is
    // recorded.
    if (!eventName) return;
    // One route serves two kinds of inbound: `BatchInputGoodsPage` with type 'one' is counted as
    // `OneInputGoodsPage`, with any other type under its own name.
    const isSingleInput = eventKey === 'BatchInputGoodsPage' && route?.params?.type === 'one';
    void clickRecord(
      isSingleInput ? { eventKey: 'OneInputGoodsPage', eventName: '首页单次入库' } : { eventKey, eventName },
    );
  });
  // The empty list makes this run on mount only. A title that changes or arrives later isn't
  // counted.
  useEffect(() => record(), []);
}

export interface NavBarProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Over the whole bar: pages that want another ground pass it here. */
  style?: StyleProp<ViewStyle>;
  /**
   * `Page` puts its back button here. A `left` passed to `Page` replaces that button, even when it
   * is undefined, because the page's props are spread after it.
   */
  left?: ReactNode;
  leftStyle?: StyleProp<ViewStyle>;
  right?: ReactNode;
  /** Right before and right after the title, inside its touch area. */
  middleLeft?: ReactNode;
  middleRight?: ReactNode;
  onPress?: () => void;
  onLongPress?: () => void;
}

/** The bar at the top of a page. */
export function NavBar({
  title,
  titleStyle,
  style,
  left,
  leftStyle,
  right,
  middleLeft,
  middleRight,
  onPress,
  onLongPress,
}: NavBarProps) {
  usePageView(title);
  // Runs on a long press of the title, unless the page passes its own `onLongPress`.
  const pushyStore = createPushStore(useAppDispatch());
  const pressTitle = () => {
    Keyboard.dismiss();
    // The handler runs from a timer 20 ms after the keyboard is told to close, and gets no press
    // event.
    if (onPress) setTimeout(onPress, 20);
  };
  // Left and right both have `flex: 1` and share the remaining width equally, which keeps the
  // title centred even when one side is empty. `style` comes last and so wins over
  // `navBarStyle()`.
  return (
    <View style={[styles.bar, navBarStyle(), style]}>
      <View style={[styles.left, leftStyle]}>{left}</View>
      <TouchableWithoutFeedback onPress={pressTitle} onLongPress={onLongPress ?? pushyStore}>
        <View style={styles.middle}>
          {middleLeft}
          <Text numberOfLines={1} style={[styles.title, titleStyle]}>
            {title}
          </Text>
          {middleRight}
        </View>
      </TouchableWithoutFeedback>
      <View style={styles.right}>{right}</View>
    </View>
  );
}

interface NavBackButtonProps {
  /** In place of going back one page. */
  onBackPressed?: () => void;
  /**
   * Shows "返回" beside the arrow; `title` is then ignored.
   */
  showText?: boolean;
  title?: string;
  /**
   * For the text, not the button. The text is white by default.
   */
  style?: StyleProp<TextStyle>;
  /** In place of the arrow. */
  backView?: ReactNode;
  iconColor?: string;
}

export function NavBackButton({ onBackPressed, showText = false, title = '', style, backView }: NavBackButtonProps) {
  const { popTo } = useNavigation();
  const press = () => {
    Keyboard.dismiss();
    // A given handler takes over completely: the page then has to leave by itself.
    if (onBackPressed) onBackPressed();
    else void popTo();
  };
  // The empty `onLongPress` has an effect: a press held long enough counts as a long press, and
  // `onPress` doesn't fire on release.
  return (
    <TouchableOpacity
      style={styles.back}
      onPress={press}
      onLongPress={() => {}}
      accessibilityRole="button"
      accessibilityLabel="返回"
    >
      {backView ?? <Icon name="arrow_left" size={24} color="#333333" style={styles.arrow} />}
      <Text style={[styles.backText, style]}>{showText ? '返回' : title}</Text>
    </TouchableOpacity>
  );
}

interface NavRightButtonProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** After the title. */
  contentEl?: ReactNode;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
}

/**
 * Either part may be missing: `NavIconButton` passes only `contentEl`. The touch area reaches 10
 * beyond the button on the left and right.
 */
function RightButton({ title, titleStyle, contentEl, style, onPress }: NavRightButtonProps) {
  return (
    <TouchableOpacity
      style={[styles.rightButton, style]}
      hitSlop={{ left: 10, right: 10 }}
      onPress={onPress}
      accessibilityRole="button"
    >
      {title ? <Text style={[styles.rightText, titleStyle]}>{title}</Text> : null}
      {contentEl}
    </TouchableOpacity>
  );
}

export const NavRightButton = withWhenRender(RightButton);

/**
 * The title's `maxWidth` is worked out once, when the module loads: a screen 375 wide gives 275.
 * In `right`, `row-reverse` puts the first of several items at the outer edge.
 */
const styles = PlatformStyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', backgroundColor: '#FFFFFF' },
  left: { flex: 1, flexDirection: 'row' },
  middle: { flexDirection: 'row', alignItems: 'center', height: 44 },
  title: {
    maxWidth: getScreenWidth() - 100,
    paddingRight: 5,
    color: '#333333',
    fontSize: 18,
    fontWeight: '700',
    textAlign: 'center',
    includeFontPadding: false,
  },
  right: { flex: 1, flexDirection: 'row-reverse', alignItems: 'center' },
  back: { flexDirection: 'row', alignItems: 'center', height: 44, paddingHorizontal: 15 },
  arrow: { marginLeft: -7, marginRight: -8 },
  backText: { marginLeft: 10, minWidth: 10, fontSize: 16, color: 'white' },
  rightButton: { height: 44, marginRight: 15, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  rightText: { color: '#000000', fontSize: 16 },
});
