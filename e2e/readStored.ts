/*
 * Reads and writes the app's IndexedDB entries from inside the page, so that tests can check or
 * plant what the phone keeps. An entry is a JSON text whose object may carry the real value as
 * another text under wrapValue; reading undoes both layers, and writing builds them.
 */
import type { Page } from 'playwright-core';
import { until } from './waits';

/** What the app keeps on the phone under a key such as "1001/localScanResultList"; texts that hold JSON are read. */
export async function readStored<Value>(page: Page, key: string): Promise<Value | undefined> {
  const entry = await page.evaluate(
    name =>
      new Promise<string | undefined>((resolve, reject) => {
        const opening = indexedDB.open('station');
        opening.onupgradeneeded = () => opening.result.createObjectStore('entries'); // the app hasn't stored anything yet
        opening.onerror = () => reject(opening.error as Error);
        opening.onsuccess = () => {
          const reading = opening.result.transaction('entries').objectStore('entries').get(name) as IDBRequest<
            string | undefined
          >;
          reading.onsuccess = () => resolve(reading.result);
          reading.onerror = () => reject(reading.error as Error);
        };
      }),
    key,
  );
  if (entry === undefined) return undefined;
  const stored = JSON.parse(entry) as Value & { wrapValue?: string };
  // Entries without wrapValue are returned as they were parsed.
  if (stored.wrapValue === undefined) return stored;
  try {
    // A wrapped "12" comes back as the number 12, while "abc" is no JSON and stays a text.
    return JSON.parse(stored.wrapValue) as Value;
  } catch {
    return stored.wrapValue as Value;
  }
}

/** The app stores in the background: waits until the key holds what is expected. */
export async function untilStored<Value>(page: Page, key: string, isExpected: (value: Value | undefined) => boolean) {
  await until(`${key} is stored`, async () => isExpected(await readStored<Value>(page, key)));
}

export async function writeStored(page: Page, key: string, text: string) {
  await page.evaluate(
    ([name, value]) =>
      new Promise<void>((resolve, reject) => {
        const opening = indexedDB.open('station');
        opening.onupgradeneeded = () => opening.result.createObjectStore('entries');
        opening.onsuccess = () => {
          const writing = opening.result.transaction('entries', 'readwrite');
          // The store is created without a key path, so the key is passed as the second argument.
          writing.objectStore('entries').put(value, name);
          // Resolves when the transaction completes, not when put() succeeds, so the entry is
          // committed before the test goes on.
          writing.oncomplete = () => resolve();
          writing.onerror = () => reject(writing.error);
        };
      }),
    [key, JSON.stringify({ wrapValue: text })] as const,
  );
}
