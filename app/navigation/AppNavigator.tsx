import { useEffect, useEffectEvent, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { Animated, Easing, Keyboard, PanResponder, StyleSheet, View } from 'react-native';
import { getScreenWidth } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { unsettledLayers } from '@/common/base/unsettledLayers';
import { onBackKey } from '@/native/backKey';
import { coveredPageStyle } from '@/native/coveredPageStyle';
import { hasNativeDriver } from '@/native/nativeDriver';
import { useTimeout } from '../hooks/useTimeout';
import { isSwipeTaken } from './backSwipe';
import type { Pages } from './createRoute';
import { PageContext, useNavigation } from './hooks';
import { PageBoundary } from './PageBoundary';
import type { Route, RoutesState } from './routes';
import { followStack, startDrag, type Motion, type StackView } from './stackView';
import { WhenLoaded } from './WhenLoaded';

const slideTime = 200;
const swipeEdge = 30;
/** No dialog holds the pages up longer. */
const longestWait = 2000;

interface SceneProps {
  pages: Pages;
  route: Route;
  isTop: boolean;
  isHidden: boolean;
  /** How far the page is out at the right: 0 in place, 1 gone. */
  offset?: Animated.Value;
  isFirst: boolean;
}

function Scene({ pages, route, isTop, isHidden, offset, isFirst }: SceneProps) {
  const { popTo } = useNavigation();
  const Screen = pages[route.routeName]?.screen;
  const translateX = offset?.interpolate({ inputRange: [0, 1], outputRange: [0, getScreenWidth()] });
  // Else the typing would go on in a field that nobody sees.
  useLayoutEffect(() => (isTop ? () => Keyboard.dismiss() : undefined), [isTop]);
  return (
    <Animated.View
      style={[styles.scene, translateX && { transform: [{ translateX }] }, isHidden && coveredPageStyle]}
      aria-hidden={!isTop}
      testID={`page:${route.routeName}`}
    >
      <PageContext value={{ route, isTop }}>
        <PageBoundary onBack={isFirst ? undefined : () => void popTo()}>
          <WhenLoaded>{Screen && <Screen navigation={{ state: route }} />}</WhenLoaded>
        </PageBoundary>
      </PageContext>
      {/* While it slides away: the second tap of a double tap must not save again. */}
      {!isTop && !isHidden && <View collapsable={false} style={StyleSheet.absoluteFill} />}
    </Animated.View>
  );
}

function slide(motion: Motion, toValue: number, whenDone: () => void) {
  const animation = Animated.timing(motion.offset, {
    toValue,
    duration: slideTime,
    easing: Easing.out(Easing.quad),
    useNativeDriver: hasNativeDriver,
  });
  animation.start(({ finished }) => finished && whenDone());
  return () => animation.stop();
}

/** Renders the stack. Pages below the top stay mounted and keep their state. */
export function AppNavigator({ state, pages }: { state: RoutesState; pages: Pages }) {
  const { popTo } = useNavigation();
  const [view, setView] = useState<StackView>({ routes: state.routes });
  const follow = () => setView(followStack(view, state.routes));
  const hasNewTop = view.routes.at(-1)?.key !== state.routes.at(-1)?.key;
  const mustWait = useSyncExternalStore(unsettledLayers.subscribe, unsettledLayers.isAny) && hasNewTop;
  if (view.routes !== state.routes && !mustWait) follow();
  useTimeout(follow, longestWait, mustWait);

  const { motion, routes } = view;
  useEffect(() => {
    if (!motion || motion.isDragged) return;
    return slide(motion, motion.isLeaving ? 1 : 0, () => setView(({ routes: current }) => ({ routes: current })));
  }, [motion]);

  const pressBackKey = useEffectEvent(() => {
    if (state.routes.length === 1) return false;
    void popTo();
    return true;
  });
  // Before the effects of any page: the newest listener is asked first.
  useLayoutEffect(() => onBackKey(() => pressBackKey()), []);

  // A page that is left stays a moment for its dialogs' sake, but on top no more: that closes them.
  const top = hasNewTop ? undefined : routes.at(-1);
  const canSwipe =
    routes.length > 1 && !motion && pages[top?.routeName ?? '']?.navigationOptions.gesturesEnabled === true;
  // Slides back into place unless the stack then changes: a back that comes too soon after another is dropped.
  const letGo = () =>
    setView(current => ({ ...current, motion: current.motion && { ...current.motion, isDragged: false } }));
  const swipeBack = PanResponder.create({
    onMoveShouldSetPanResponder: (_, { moveX, dx, dy }) =>
      canSwipe && moveX - dx <= swipeEdge && dx > 10 && dx > 2 * Math.abs(dy),
    onPanResponderGrant: () => setView(startDrag),
    onPanResponderMove: (_, { dx }) => motion?.offset.setValue(Math.max(0, dx / getScreenWidth())),
    onPanResponderRelease: (_, { dx, vx }) => {
      letGo();
      if ((dx > getScreenWidth() / 3 || vx > 0.5) && !isSwipeTaken()) void popTo();
    },
    onPanResponderTerminate: letGo,
  });

  const scenes = motion?.isLeaving ? [...routes, motion.route] : routes;
  const firstShown = scenes.length - (motion ? 2 : 1);
  return (
    <View style={styles.stack} {...swipeBack.panHandlers}>
      {scenes.map((route, index) => (
        <Scene
          key={route.key}
          pages={pages}
          route={route}
          isTop={route === top}
          isFirst={index === 0}
          isHidden={index < firstShown}
          offset={motion?.route.key === route.key ? motion.offset : undefined}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  stack: { flex: 1, overflow: 'hidden' },
  scene: { ...StyleSheet.absoluteFill, backgroundColor: ThemeColors.defaultBackgroundColor },
});
