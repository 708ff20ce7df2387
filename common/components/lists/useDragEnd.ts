import type { ScrollViewProps } from 'react-native';

/** Reports where a horizontal scroll view was when the finger left it. */
export function useDragEnd(onEnd: (x: number) => void): ScrollViewProps {
  return { onScrollEndDrag: event => onEnd(event.nativeEvent.contentOffset.x) };
}
