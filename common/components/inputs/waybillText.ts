import { useState } from 'react';
import type { BaseTextInputProps, FieldText } from './BaseTextInput';
import { waybillKeyboard } from './numberInput';

const raiseAll = (text: string) => text.toUpperCase();

/** A search takes names and pick-up codes too, whose shelves may have small letters. */
const raiseWaybills = (text: string) =>
  text.replace(/[a-z\d]{8,}/gi, run => (/[a-z]\d/i.test(run) ? raiseAll(run) : run));

/**
 * Labels have capitals, and keyboards give small letters: the owner of a field that takes waybills gets them as on the
 * label. The field itself keeps what was typed, since Android's keyboards stumble when a text changes under them.
 */
export function useWaybillText({
  value,
  defaultValue,
  onChangeText,
  keyboardType,
  autoCapitalize,
  returnKeyType,
}: BaseTextInputProps): FieldText {
  /** The last text, and the one before it, which stands again when the owner refuses a letter. */
  const [texts, setTexts] = useState<{ typed: string; reported: string }[]>([]);
  const shown = texts.find(({ reported }) => reported === value);
  if (!shown && texts.length) setTexts([]);

  const takesWaybills = autoCapitalize ? autoCapitalize === 'characters' : keyboardType === waybillKeyboard();
  if (!takesWaybills) return { value, defaultValue, onChangeText };
  const raise = returnKeyType === 'search' ? raiseWaybills : raiseAll;
  return {
    value: shown?.typed ?? value,
    defaultValue,
    onChangeText: typed => {
      const reported = raise(typed);
      setTexts([{ typed, reported }, ...(shown ? [shown] : [])]);
      onChangeText?.(reported);
    },
  };
}
