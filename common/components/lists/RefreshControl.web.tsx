/*
 * Gives a list in the browser a pull-to-refresh gesture and an indicator above its rows. The list
 * comes in as `children` and is cloned with the indicator as its first child. From there
 * `followPull` gets the scrolling element, listens for touch and mouse, and reports the height of
 * the pull, which is kept in state and drawn. A release at or beyond the resting height calls
 * `onRefresh`; after that the owner's `refreshing` keeps the indicator open.
 */
import { cloneElement, useEffect, useRef, useState, type ReactElement, type ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, Text, View, type RefreshControlProps } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { dropComingTap } from '../dialogs/dropComingTap';

const restingHeight = 50;
const slack = 8; // what a tap may tremble

/** Pulling down a list at its top, by finger or by mouse: the browser has no such control of its own. */
export function RefreshControl({
  refreshing,
  onRefresh,
  enabled = true,
  title,
  titleColor,
  tintColor,
  children,
}: RefreshControlProps & { children?: ReactNode }) {
  const [pulled, setPulled] = useState(0);
  const indicator = useRef<View>(null);
  // The listeners are attached once, on mount, so they read the newest props through this ref;
  // props caught in their closures would stay those of the first render.
  const pull = useRef({ enabled, refreshing, onRefresh });
  useEffect(() => {
    pull.current = { enabled, refreshing, onRefresh };
  });

  useEffect(() => {
    const scroller = (indicator.current as unknown as HTMLElement).parentElement!;
    return followPull(scroller, {
      mayStart: () => pull.current.enabled && !pull.current.refreshing,
      onPull: setPulled,
      onRelease: () => pull.current.onRefresh?.(),
    });
  }, []);

  // At 0 the indicator stays mounted without height, since the effect above finds the scroller
  // through it.
  const height = pulled || (refreshing ? restingHeight : 0);
  const isReady = refreshing || pulled >= restingHeight;
  const list = children as ReactElement<{ children?: ReactNode }>;
  // The indicator stands inside the scrolled area and pushes the rows down; the list itself stays what it was.
  return cloneElement(
    list,
    {},
    <View ref={indicator} style={[styles.indicator, { height }]} aria-hidden={height === 0}>
      {height > 0 && (
        <ActivityIndicator
          size="small"
          color={tintColor ?? ThemeColors.darkAssistColor}
          animating={isReady}
          hidesWhenStopped={false}
        />
      )}
      {height > 0 && Boolean(title) && (
        <Text style={[styles.title, { color: titleColor ?? ThemeColors.contentColor }]}>{title}</Text>
      )}
    </View>,
    list.props.children,
  );
}

interface Pull {
  mayStart: () => boolean;
  onPull: (height: number) => void;
  onRelease: () => void;
}

function followPull(scroller: HTMLElement, { mayStart, onPull, onRelease }: Pull) {
  let start: { x: number; y: number } | undefined;
  let height = 0;
  const listeners = new AbortController();
  const { signal } = listeners;
  const point = (event: MouseEvent | TouchEvent) => ('touches' in event ? event.touches[0]! : event);

  const begin = (event: MouseEvent | TouchEvent) => {
    const { clientX: x, clientY: y } = point(event);
    // A pull counts only if it begins at the top; otherwise `start` stays unset and the moves
    // scroll the list as usual.
    start = scroller.scrollTop <= 0 && mayStart() ? { x, y } : undefined;
  };
  const move = (event: MouseEvent | TouchEvent) => {
    if (!start) return;
    const down = point(event).clientY - start.y;
    const aside = Math.abs(point(event).clientX - start.x);
    // Until the pull has shown, a move up or mostly sideways gives it up for good: 5 down and 9
    // aside ends it, 20 down and 15 aside doesn't.
    if (height === 0 && (down < -slack || aside > Math.max(slack, down))) start = undefined;
    if (!start || down <= slack) return;
    event.preventDefault();
    // The indicator follows at half the finger's way: 108 down gives (108 - 8) / 2 = 50, just
    // enough to refresh, and from 168 on it stays at 80.
    height = Math.min((down - slack) / 2, restingHeight * 1.6);
    onPull(height);
  };
  const end = () => {
    // The height must be read before it is reset. A pull that has shown also drops the tap that
    // may follow, or letting go could press a row.
    if (height >= restingHeight) onRelease();
    if (height > 0) dropComingTap();
    start = undefined;
    height = 0;
    onPull(0);
  };

  scroller.addEventListener('touchstart', begin, { passive: true, signal });
  // Not passive, as `move` calls `preventDefault` to keep the browser from scrolling during a
  // pull.
  scroller.addEventListener('touchmove', move, { passive: false, signal });
  scroller.addEventListener('touchend', end, { signal });
  scroller.addEventListener('touchcancel', end, { signal });
  scroller.addEventListener('mousedown', begin, { signal });
  // On the window, so that a drag goes on outside the list; `mouseup` therefore also comes for
  // clicks elsewhere, which the check of `start` sorts out.
  window.addEventListener('mousemove', move, { signal });
  window.addEventListener('mouseup', () => start && end(), { signal });
  scroller.addEventListener('selectstart', event => start && event.preventDefault(), { signal });
  // One abort removes all the listeners, as they share the signal.
  return () => listeners.abort();
}

const styles = StyleSheet.create({
  indicator: { overflow: 'hidden', flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  title: { marginLeft: 10, fontSize: 14 },
});
