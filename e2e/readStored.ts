import type { Page } from 'playwright-core';

/** What the app keeps on the phone under a key such as "1001/localScanResultList"; texts that hold JSON are read. */
export async function readStored<Value>(page: Page, key: string): Promise<Value | undefined> {
  const entry = await page.evaluate(
    name =>
      new Promise<string | undefined>((resolve, reject) => {
        const opening = indexedDB.open('station');
        opening.onerror = () => reject(opening.error as Error);
        opening.onsuccess = () => {
          const reading = opening.result.transaction('entries').objectStore('entries').get(name) as IDBRequest<string | undefined>;
          reading.onsuccess = () => resolve(reading.result);
          reading.onerror = () => reject(reading.error as Error);
        };
      }),
    key,
  );
  const { wrapValue } = JSON.parse(entry ?? '{}') as { wrapValue?: string };
  try {
    return wrapValue === undefined ? undefined : (JSON.parse(wrapValue) as Value);
  } catch {
    return wrapValue as Value;
  }
}
