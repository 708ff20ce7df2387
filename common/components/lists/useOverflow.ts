import { useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

/** Measures a list against its rows: a list that its rows don't fill neither asks for more nor tells that more will come. */
export function useOverflow() {
  const heights = useRef({ containerHeight: 200, contentHeight: 0 });
  const [isFull, setFull] = useState(false);

  const measure = (measured: Partial<typeof heights.current>) => {
    Object.assign(heights.current, measured);
    setFull(heights.current.contentHeight > heights.current.containerHeight - 5);
  };
  return {
    heights,
    isFull,
    measuring: {
      onLayout: (event: LayoutChangeEvent) => measure({ containerHeight: event.nativeEvent.layout.height }),
      onContentSizeChange: (_: number, contentHeight: number) => measure({ contentHeight }),
    },
  };
}
