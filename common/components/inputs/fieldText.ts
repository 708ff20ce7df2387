import { useRef } from 'react';
import type { TextInput, TextStyle } from 'react-native';
import type { FieldText } from './BaseTextInput';

/** A phone's own field keeps its text right while an input method composes. */
export function useFieldText(text: FieldText) {
  const field = useRef<TextInput>(null);
  return { field, text };
}

export const fieldStyle = (_cursorColor: string): TextStyle => ({});

/** For buttons that belong to a field: pressing them leaves the focus where it is. */
export const keepsFocus = {};
