import { openTable } from './browser/table';

/**
 * Secrets in the browser: enciphered with a key that the browser keeps and never gives out, so they outlive a reload
 * and can't be read from the stored data alone. A page without WebCrypto (plain http from another machine) keeps them
 * in memory only.
 */
interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

const keys = openTable<CryptoKey>('credential-keys');
const entries = openTable<Sealed>('credentials');
const memory = new Map<string, string>();
const canSeal = Boolean(globalThis.crypto?.subtle);

let sealingKey: Promise<CryptoKey> | undefined;
const getKey = () => (sealingKey ??= loadKey());

async function loadKey() {
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  // `add` loses against a key that another tab wrote first, so both use the same one.
  return keys.addOrGet('main', fresh);
}

export async function readCredential(key: string): Promise<string | null> {
  if (!canSeal) return memory.get(key) ?? null;
  const sealed = await entries.get(key);
  if (!sealed) return null;
  try {
    const data = await crypto.subtle.decrypt({ name: 'AES-GCM', iv: sealed.iv }, await getKey(), sealed.data);
    return new TextDecoder().decode(data);
  } catch {
    return null; // written with a key that the browser has dropped since
  }
}

export async function writeCredential(key: string, text: string): Promise<void> {
  if (!canSeal) {
    memory.set(key, text);
    return;
  }
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await getKey(), new TextEncoder().encode(text));
  await entries.set(key, { iv, data });
}

export async function removeCredential(key: string): Promise<void> {
  memory.delete(key);
  if (canSeal) await entries.remove(key);
}
