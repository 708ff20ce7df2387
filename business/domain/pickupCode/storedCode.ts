/** Only a capital at the very beginning is the label's letter: shelf codes are free text and may hold others. */
export const letterOf = (code: string) => /^[A-Z]/.exec(code)?.[0] ?? '';

/** A code as people see it where the station hides the label's letter. */
export const withoutLetter = (code: string) => code.slice(letterOf(code).length);

/** "AB3-2-15" is label A, shelf B3, layer 2 and number 15; "A15" is label A and number 15. */
export const splitCode = (code: string) => [letterOf(code), ...withoutLetter(code).split('-')];

interface StoredCode {
  frameCode?: string;
  num?: string | number;
}

/** Whether two parcels lie at one place. A station that hides the letter may send either with it or without. */
export const isSameCode = (one: StoredCode, other: StoredCode) =>
  withoutLetter(one.frameCode ?? '') === withoutLetter(other.frameCode ?? '') && String(one.num) === String(other.num);
