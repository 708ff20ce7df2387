import { useRef } from 'react';
import type { ScrollViewProps } from 'react-native';

const restTime = 120; // without a scroll event

/** A browser doesn't tell the end of a drag: it is over when the finger that moved the strip has gone and the strip rests. */
export function useDragEnd(onEnd: (x: number) => void): ScrollViewProps {
  const drag = useRef({ isHeld: false, isDragged: false, x: 0, timer: 0 });
  const awaitRest = () => {
    clearTimeout(drag.current.timer);
    drag.current.timer = window.setTimeout(() => {
      if (drag.current.isHeld || !drag.current.isDragged) return;
      drag.current.isDragged = false; // what follows is the strip's own movement
      onEnd(drag.current.x);
    }, restTime);
  };
  return {
    scrollEventThrottle: 16,
    onTouchStart: () => void (drag.current.isHeld = true),
    onTouchEnd() {
      drag.current.isHeld = false;
      awaitRest();
    },
    onScroll(event) {
      drag.current.x = event.nativeEvent.contentOffset.x;
      if (drag.current.isHeld) drag.current.isDragged = true;
      awaitRest();
    },
  };
}
