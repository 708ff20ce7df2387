import { useRef, type MouseEvent, type ReactNode } from 'react';
import { ScrollView, View, type ScrollViewProps, type ViewProps } from 'react-native';

/** A browser keeps the focused field in view by itself. While a field has the focus, a tap beside it only takes the focus away. */
export function KeyboardAwareScroll({ bottomOffset: _, ...props }: ScrollViewProps & { bottomOffset?: number }) {
  const wasTyping = useRef(false);
  const taps = {
    onPointerDown: () => {
      wasTyping.current =
        document.activeElement instanceof HTMLInputElement || document.activeElement instanceof HTMLTextAreaElement;
    },
    onClick: (event: MouseEvent) => {
      if (wasTyping.current) event.stopPropagation();
    },
  };
  return <ScrollView {...props} {...taps} />;
}

export const KeyboardStickyView = ({ offset: _, ...props }: ViewProps & { offset?: { opened?: number } }) => (
  <View {...props} />
);

export const KeyboardWatcher = ({ children }: { children: ReactNode }) => children;
