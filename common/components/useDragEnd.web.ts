import { useRef } from 'react';
import type { ScrollViewProps } from 'react-native';

const restTime = 120; // without a scroll event

/** A browser doesn't tell the end of a drag: it counts as over when the strip has come to rest after a touch or the mouse wheel. */
export function useDragEnd(onEnd: (x: number) => void): ScrollViewProps {
  const drag = useRef({ isHeld: false, isOwn: false, timer: 0 });
  return {
    scrollEventThrottle: 16,
    onTouchStart: () => void (drag.current.isOwn = drag.current.isHeld = true),
    onTouchEnd: () => void (drag.current.isHeld = false),
    onScroll(event) {
      const { x } = event.nativeEvent.contentOffset;
      clearTimeout(drag.current.timer);
      drag.current.timer = window.setTimeout(() => {
        if (drag.current.isHeld || !drag.current.isOwn) return;
        drag.current.isOwn = false; // what follows is the strip's own movement
        onEnd(x);
      }, restTime);
    },
  };
}
