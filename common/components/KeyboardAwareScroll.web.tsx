import { ScrollView, type ScrollViewProps } from 'react-native';

/** A browser keeps the focused field in view by itself. */
export function KeyboardAwareScroll({ bottomOffset: _, ...props }: ScrollViewProps & { bottomOffset?: number }) {
  return <ScrollView {...props} />;
}
