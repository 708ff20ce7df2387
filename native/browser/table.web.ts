/** Key-value tables in IndexedDB that can hold what JSON can't: keys, pictures, files. */
const databaseName = 'phone';
const tableNames = ['credential-keys', 'credentials'] as const;
type TableName = (typeof tableNames)[number];

/**
 * Shared by all tables: calls made while the database is still opening wait for the same promise.
 */
let opening: Promise<IDBDatabase> | undefined;

function openDatabase() {
  return (opening ??= new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open(databaseName, 1);
    // Runs only when the browser holds no database of this version yet. Stores can be created only
    // here, so a new table name needs a higher version number to reach databases that already
    // exist.
    request.onupgradeneeded = () => tableNames.forEach(name => request.result.createObjectStore(name));
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  }));
}

export function openTable<Value>(name: TableName) {
  async function run<Result>(mode: IDBTransactionMode, work: (store: IDBObjectStore) => IDBRequest<Result>) {
    // The database is awaited before the transaction starts, and `work` must make its request at
    // once, because a transaction with no pending request commits by itself.
    const transaction = (await openDatabase()).transaction(name, mode);
    const request = work(transaction.objectStore(name));
    return new Promise<Result>((resolve, reject) => {
      // Waits for the transaction and not just the request, so a write that has resolved is
      // committed.
      transaction.oncomplete = () => resolve(request.result);
      transaction.onerror = transaction.onabort = () => reject(transaction.error ?? request.error);
    });
  }
  const get = (key: string) => run<Value | undefined>('readonly', store => store.get(key));
  return {
    get,
    set: (key: string, value: Value) => run('readwrite', store => store.put(value, key)),
    remove: (key: string) => run('readwrite', store => store.delete(key)),
    /** Writes the value unless the key has one; returns the one that stands there then. */
    async addOrGet(key: string, value: Value): Promise<Value> {
      const standing = await get(key);
      if (standing) return standing;
      // `add` fails on an existing key. If another caller wrote since the read above, its value
      // stands and the next read returns it.
      await run('readwrite', store => store.add(value, key)).catch(() => undefined);
      return (await get(key)) ?? value;
    },
  };
}
