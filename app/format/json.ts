/** @public */
export function isJson(text = '') {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}

/** What a text says as JSON; anything else comes back as it is. */
export function parseJson(value: unknown): unknown {
  if (typeof value !== 'string') return value;
  try {
    return JSON.parse(value);
  } catch {
    return value;
  }
}

/** The same, but the empty text gives an empty record. */
export const safeParseJSON = <Value = unknown>(value: unknown) => (value === '' ? {} : parseJson(value)) as Value;

/** The record, or an empty one in place of anything else. */
export const formatObject = <Value extends object>(
  value: Value | string | number | boolean | null | undefined,
): Partial<Value> => (typeof value === 'object' && value && !Array.isArray(value) ? value : {});

export const formatArray = <Item>(value: Item[] | null | undefined) =>
  Array.isArray(value) && value.length ? value : [];
