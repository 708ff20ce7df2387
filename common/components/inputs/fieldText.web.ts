import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { TextInput, TextStyle } from 'react-native';
import type { FieldText } from './BaseTextInput';

/**
 * Makes a browser's field behave like a phone's: letters that an input method still composes are neither reported nor
 * rewritten, the cursor stays where the owner changes what was typed, and a new `defaultValue` replaces the text.
 */
export function useFieldText({ value, defaultValue, onChangeText }: FieldText) {
  const field = useRef<TextInput>(null);
  const isComposing = useRef(false);
  const [composed, setComposed] = useState<string | null>(null);

  const finishComposing = useEffectEvent((text: string) => {
    isComposing.current = false;
    setComposed(null);
    onChangeText?.(text);
  });

  useEffect(() => {
    const input = field.current as unknown as HTMLInputElement;
    const start = () => {
      isComposing.current = true;
    };
    const finish = () => finishComposing(input.value);
    input.addEventListener('compositionstart', start);
    input.addEventListener('compositionend', finish);
    return () => {
      input.removeEventListener('compositionstart', start);
      input.removeEventListener('compositionend', finish);
    };
  }, []);

  useEffect(() => {
    const input = field.current as unknown as HTMLInputElement;
    const isOwnersText = value === undefined && defaultValue !== undefined;
    if (isOwnersText && !isComposing.current && input.value !== defaultValue) input.value = defaultValue;
  }, [value, defaultValue]);

  const report = (typed: string) => {
    const input = field.current as unknown as HTMLInputElement;
    const behind = typed.length - (input.selectionEnd ?? typed.length);
    onChangeText?.(typed);
    queueMicrotask(() => {
      const cursor = input.value.length - behind;
      if (behind && input.value !== typed) input.setSelectionRange(cursor, cursor);
    });
  };

  const text: FieldText = {
    value: value === undefined ? undefined : (composed ?? value),
    defaultValue,
    onChangeText: typed => (isComposing.current ? setComposed(typed) : report(typed)),
  };
  return { field, text };
}

/** The field's own frame shows the focus, not the browser's. */
export const fieldStyle = (cursorColor: string) =>
  ({ outlineStyle: 'none', caretColor: cursorColor }) as unknown as TextStyle;

/** For buttons that belong to a field: pressing them leaves the focus where it is. */
export const keepsFocus = { onMouseDown: (event: MouseEvent) => event.preventDefault() };
