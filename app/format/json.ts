export function isJson(text = '') {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}

/** Reads what may be JSON: the empty text gives an empty record, anything else that isn't JSON comes back as it is. */
export function safeParseJSON<Value = unknown>(value: unknown) {
  if (typeof value !== 'string') return value as Value;
  if (value === '') return {} as Value;
  try {
    return JSON.parse(value) as Value;
  } catch {
    return value as Value;
  }
}

export const formatArray = <Item>(value: Item[] | null | undefined) => (Array.isArray(value) && value.length ? value : []);
