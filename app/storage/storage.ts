import { deviceStore } from '@/native/deviceStore';

/** The text unchanged. */
export const setItem = (key: string, text: string): Promise<void> => deviceStore.setItem(key, text);
export const getItem = (key: string): Promise<string | null> => deviceStore.getItem(key);

/** Texts are kept in a record of one field, everything else as its own JSON. */
export const serializer = (key: string, value: unknown) =>
  setItem(key, JSON.stringify(typeof value === 'string' ? { wrapValue: value } : value));

export async function deSerializer<Value = unknown>(key: string): Promise<Value | null> {
  const stored = parseOrNull(await getItem(key));
  const isWrapped =
    typeof stored === 'object' && stored !== null && !Array.isArray(stored) && Object.hasOwn(stored, 'wrapValue');
  return (isWrapped ? (stored as { wrapValue: Value }).wrapValue : stored) as Value | null;
}

export function parseOrNull(text: string | null): unknown {
  try {
    return JSON.parse(text ?? 'null');
  } catch {
    return null;
  }
}

/** @public */
export const storage = { setItem, getItem, serializer, deSerializer };

/** Values that belong to the device rather than to a station stand under this user. */
export const deviceUser = '111';

interface UserKey {
  userId?: string | number;
  key: string;
}

export const UserStorageKey = ({ userId, key }: UserKey) => `${userId}/${key}`;

export const setSerializer = ({ value = '', ...userKey }: UserKey & { value?: unknown }) =>
  serializer(UserStorageKey(userKey), value);

export async function getDeSerializer<Value = unknown>({
  callback,
  ...userKey
}: UserKey & { callback?: (value: Value | '') => void }) {
  const value = await deSerializer<Value>(UserStorageKey(userKey));
  callback?.(value || '');
  return value;
}
