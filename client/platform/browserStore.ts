/**
 * One small database per browser. Every call is a transaction of its own, so that several tabs
 * never see or leave a half-done write.
 */
const DATABASE = "vandu";
const VERSION = 1;
const STORES = ["files", "keys", "secrets"] as const;

type StoreName = (typeof STORES)[number];

let opening: Promise<IDBDatabase> | null = null;

function openDatabase(): Promise<IDBDatabase> {
  return new Promise((resolve, reject) => {
    const request = indexedDB.open(DATABASE, VERSION);
    request.onupgradeneeded = () => {
      for (const store of STORES) {
        request.result.createObjectStore(store);
      }
    };
    request.onerror = () => reject(request.error);
    request.onsuccess = () => {
      const database = request.result;
      const forget = () => {
        opening = null;
      };
      // The browser closes it when the member clears the site's data, or when it needs the room.
      database.onclose = forget;
      database.onversionchange = () => {
        forget();
        database.close();
      };
      resolve(database);
    };
  });
}

function database(): Promise<IDBDatabase> {
  if (!opening) {
    opening = openDatabase();
    opening.catch(() => {
      opening = null;
    });
  }
  return opening;
}

async function begin(store: StoreName, mode: IDBTransactionMode): Promise<IDBTransaction> {
  try {
    return (await database()).transaction(store, mode);
  } catch {
    // A page that slept in the background can wake with a dead connection that never told of its
    // end.
    opening = null;
    return (await database()).transaction(store, mode);
  }
}

/** Runs one request, and ends when its transaction is complete. */
export async function inStore<T>(
  name: StoreName,
  mode: IDBTransactionMode,
  work: (store: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  const transaction = await begin(name, mode);
  return new Promise((resolve, reject) => {
    const request = work(transaction.objectStore(name));
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () =>
      reject(transaction.error ?? new Error("The browser stored nothing"));
  });
}
