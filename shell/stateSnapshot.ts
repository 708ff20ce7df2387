import { withoutSecrets } from '@/app/storage/secretRecord';
import { setItem } from '@/app/storage/storage';
import type { AppStore } from '@/app/store/store';

const storageKey = 'oldStore';

/**
 * Keeps the newest state on the device, for the people who look into a broken phone. Writes run one after the other and
 * never inside a dispatch; only slices that changed are turned into text again.
 */
export function keepSnapshots(store: AppStore) {
  const texts = new Map<string, { slice: unknown; text: string }>();
  let isWriting = false;
  let isWanted = false;

  const textOf = (name: string, slice: unknown) => {
    const known = texts.get(name);
    if (known && known.slice === slice) return known.text;
    const text = JSON.stringify(withoutSecrets(slice));
    texts.set(name, { slice, text });
    return text;
  };

  async function write() {
    isWriting = true;
    while (isWanted) {
      await new Promise<void>(resolve => setTimeout(resolve, 0));
      isWanted = false;
      const slices = Object.entries(store.getState()).map(
        ([name, slice]) => `${JSON.stringify(name)}:${textOf(name, slice)}`,
      );
      await setItem(storageKey, `{${slices.join(',')}}`).catch(() => {});
    }
    isWriting = false;
  }

  return store.subscribe(() => {
    isWanted = true;
    if (!isWriting) void write();
  });
}
