import { useEffect, useRef, useSyncExternalStore } from 'react';
import { StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { StateHolder } from '@/common/base/StateHolder';

interface Touch {
  left: number;
  top: number;
  time: number;
}

const doubleTapTime = 400;
/** A layer that closes later than this after a touch wasn't closed by it. */
const closingTime = 1000;
/** How far the second tap may land from the first. */
const reach = 24;

class Shield extends StateHolder<{ touch?: Touch }> {
  private timer?: ReturnType<typeof setTimeout>;

  cover(touch: Touch) {
    clearTimeout(this.timer);
    this.set({ touch });
    this.timer = setTimeout(() => this.set({ touch: undefined }), doubleTapTime);
  }
}

const shield = new Shield({});

/** For a layer's outermost view: when a tap closes the layer, its spot is shielded for a moment. */
export function useClosingTap(visible: boolean) {
  const lastTouch = useRef<Touch>(undefined);
  useEffect(() => {
    if (!visible) return;
    return () => {
      const touch = lastTouch.current;
      if (touch && Date.now() - touch.time < closingTime) shield.cover(touch);
      lastTouch.current = undefined;
    };
  }, [visible]);
  return {
    onStartShouldSetResponderCapture({ nativeEvent }: GestureResponderEvent) {
      lastTouch.current = { left: nativeEvent.pageX, top: nativeEvent.pageY, time: Date.now() };
      return false;
    },
  };
}

/**
 * Takes the second tap of a double tap that has closed a dialog, which would press what lies there now: a row of the
 * page, or the next dialog's button. The root component mounts one, and each dialog another.
 */
export function TapShield() {
  const { touch } = useSyncExternalStore(shield.subscribe, shield.getState);
  if (!touch) return null;
  return <View testID="tap-shield" collapsable={false} style={[styles.spot, { left: touch.left, top: touch.top }]} />;
}

const styles = StyleSheet.create({
  spot: { position: 'absolute', width: 2 * reach, height: 2 * reach, margin: -reach },
});
