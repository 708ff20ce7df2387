/*
 * Keeps the current toast and the list of mounted views in module state, outside React, so that
 * plain code can show a toast. `showToast` is handed to the toast module while at least one view
 * is mounted. Each change replaces `state` and wakes the views through `useSyncExternalStore`; the
 * last view in the list draws the bubble.
 */
import { useEffect, useId, useState, useSyncExternalStore } from 'react';
import { Animated, Text } from 'react-native';
import { setToastView } from '@/common/base/toast';
import { PlatformStyleSheet } from '@/common/base/theme';
import { hasNativeDriver } from '@/native/nativeDriver';

interface Shown {
  /** Counts the toasts: the same text again starts anew. */
  turn: number;
  text: string;
  duration: number;
  position: number;
}

const fadeTime = 150;
let state: { shown?: Shown; views: string[] } = { views: [] };
let turn = 0;
let end: ReturnType<typeof setTimeout>;
const listeners = new Set<() => void>();

function change(part: Partial<typeof state>) {
  // A new object each time: React compares snapshots by identity and would miss a change made in
  // place.
  state = { ...state, ...part };
  listeners.forEach(listener => listener());
}

function showToast(text: string, duration: number, position: number) {
  // Without this, the timer of the old toast would hide the new one too early.
  clearTimeout(end);
  change({ shown: { turn: ++turn, text, duration, position } });
  // Covers the fade in, the stay and the fade out: a duration of 2000 ends after 2300 ms.
  end = setTimeout(() => change({ shown: undefined }), duration + 2 * fadeTime);
}

function addView(id: string, isInDialog: boolean) {
  // Dialogs go to the end and the page's view to the front, so a page view that mounts after
  // dialog 'd' gives [page, 'd'] and 'd' still shows the toasts.
  change({ views: isInDialog ? [...state.views, id] : [id, ...state.views] });
  setToastView(showToast);
  return () => {
    change({ views: state.views.filter(view => view !== id) });
    // Other views may still need `showToast`, so only the last one to leave takes it away.
    if (!state.views.length) setToastView(null);
  };
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

function Bubble({ text, duration, position }: Shown) {
  // The initializer runs once per bubble, so renders share one value, which starts out
  // transparent.
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = (toValue: number, delay = 0) =>
      Animated.timing(opacity, { toValue, delay, duration: fadeTime, useNativeDriver: hasNativeDriver });
    // The second fade waits for `duration` before it starts, which is how long the text stays
    // fully visible.
    const animation = Animated.sequence([fade(1), fade(0, duration)]);
    animation.start();
    return () => animation.stop();
  }, [opacity, duration]);
  return (
    <Animated.View style={[styles.layer, { top: position, opacity }]} role="alert" accessibilityLiveRegion="polite">
      <Text style={styles.text}>{text}</Text>
    </Animated.View>
  );
}

/**
 * Shows toasts over everything. The root component mounts one, and each dialog another, since a dialog lies above the
 * page: the newest dialog shows them. A new toast replaces the old.
 */
export function ToastView({ isInDialog = false }: { isInDialog?: boolean }) {
  const id = useId();
  useEffect(() => addView(id, isInDialog), [id, isInDialog]);
  const { shown, views } = useSyncExternalStore(subscribe, () => state);
  // If a dialog opens or closes during a toast, the bubble mounts anew in the other view and fades
  // in again, but `end` still removes it at the time first set.
  if (!shown || views.at(-1) !== id) return null;
  return <Bubble key={shown.turn} {...shown} />;
}

const styles = PlatformStyleSheet.create({
  layer: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none', zIndex: 1000 },
  text: {
    maxWidth: 290,
    overflow: 'hidden',
    borderRadius: 10,
    paddingVertical: 11,
    paddingHorizontal: 18,
    backgroundColor: 'rgba(40, 40, 40, 0.92)',
    color: 'white',
    fontSize: 15,
    lineHeight: 22,
  },
});
