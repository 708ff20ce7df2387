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

export const formatArray = <Item>(value: Item[] | null | undefined) => (Array.isArray(value) && value.length ? value : []);
