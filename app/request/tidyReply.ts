/** Texts that may be all digits. */
const textField =
  /^(?!is|has|match).*(phone|mobile|tel|name|title|content|note|remark|reason|address|ids|mailNo|expressNum|takeCode|frameCode|bankCard)$/i;

/**
 * What servers send loosely, made plain in place: a null counts as absent, a text sent as a number is a text again, and a record in the
 * place of a list is an empty one.
 */
export function tidyReply(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value ?? undefined;
  if (Array.isArray(value)) return value.filter(entry => entry !== null).map(tidyReply);
  const record = value as Record<string, unknown>;
  for (const name of Object.keys(record)) {
    const field = record[name];
    if (field === null) delete record[name];
    else if (typeof field === 'object')
      record[name] = name.endsWith('List') && !Array.isArray(field) ? [] : tidyReply(field);
    else if (typeof field === 'number' && textField.test(name)) record[name] = String(field);
  }
  return record;
}
