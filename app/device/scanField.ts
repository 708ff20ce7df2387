import { formatObject, parseJson } from '@/app/format/json';

/** One text of a scan's event; empty when it has none. */
export function scanField(message: string, name: 'code' | 'barcode' | 'type') {
  const value = formatObject(parseJson(message) as Record<string, unknown>)[name];
  return typeof value === 'string' ? value.trim() : '';
}
