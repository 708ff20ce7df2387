/*
 * Turns the keyboard's show and hide events into state, so the component renders again with the
 * new height; both listeners are removed when it unmounts.
 */
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';

/** Height of the phone's keyboard, 0 while it is hidden. */
export function useKeyboardHeight() {
  const [keyBoardHeight, setHeight] = useState(0);
  useEffect(() => {
    const shown = Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => setHeight(endCoordinates.height));
    const hidden = Keyboard.addListener('keyboardDidHide', () => setHeight(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  }, []);
  return keyBoardHeight;
}
