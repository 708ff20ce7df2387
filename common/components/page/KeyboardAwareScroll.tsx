import type { ReactNode } from 'react';
import { KeyboardProvider } from 'react-native-keyboard-controller';

export { KeyboardAwareScrollView as KeyboardAwareScroll, KeyboardStickyView } from 'react-native-keyboard-controller';

/** Stands around the whole app and tells the scroll containers where the keyboard is. */
export function KeyboardWatcher({ children }: { children: ReactNode }) {
  return <KeyboardProvider statusBarTranslucent>{children}</KeyboardProvider>;
}
