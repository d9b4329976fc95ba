import { createQueue } from '../queue';

type Sealed = { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer };
type Vault = { database: IDBDatabase; key: CryptoKey };

/** For pages without encryption and for private windows that store nothing: there no value outlives the page. */
const memory = new Map<string, string>();

const writes = createQueue();
let vault: Promise<Vault | null> | undefined;

const readVault = () => (vault ??= globalThis.isSecureContext ? openVault().catch(() => null) : Promise.resolve(null));

export async function getItem(key: string): Promise<string | null> {
  const opened = await readVault();
  if (!opened) return memory.get(key) ?? null;
  const sealed = await access<Sealed | undefined>(opened.database, 'values', 'readonly', (store) => store.get(key));
  if (!sealed) return null;
  return new TextDecoder().decode(await crypto.subtle.decrypt(cipher(sealed.iv), opened.key, sealed.data));
}

export const setItem = (key: string, value: string): Promise<void> =>
  writes.run(async () => {
    const opened = await readVault();
    if (!opened) return void memory.set(key, value);
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const data = await crypto.subtle.encrypt(cipher(iv), opened.key, new TextEncoder().encode(value));
    await access(opened.database, 'values', 'readwrite', (store) => store.put({ iv, data } satisfies Sealed, key));
  });

export const deleteItem = (key: string): Promise<void> =>
  writes.run(async () => {
    const opened = await readVault();
    if (!opened) return void memory.delete(key);
    await access(opened.database, 'values', 'readwrite', (store) => store.delete(key));
  });

const cipher = (iv: Uint8Array<ArrayBuffer>) => ({ name: 'AES-GCM', iv });

async function openVault(): Promise<Vault> {
  const database = await openDatabase();
  return { database, key: (await readSecret(database)) ?? (await makeSecret(database)) };
}

const openDatabase = () =>
  new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('dorvanta', 1);
    request.onupgradeneeded = () => {
      request.result.createObjectStore('values');
      request.result.createObjectStore('secrets');
    };
    request.onsuccess = () => {
      // Browsers close the database of a page that has long been in the background.
      request.result.onclose = () => (vault = undefined);
      resolve(request.result);
    };
    request.onerror = () => reject(request.error);
  });

const readSecret = (database: IDBDatabase) =>
  access<CryptoKey | undefined>(database, 'secrets', 'readonly', (store) => store.get('values'));

async function makeSecret(database: IDBDatabase): Promise<CryptoKey> {
  const secret = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  try {
    await access(database, 'secrets', 'readwrite', (store) => store.add(secret, 'values'));
    return secret;
  } catch (failure) {
    // Another page of the app was first: its key serves both.
    const first = await readSecret(database);
    if (first) return first;
    throw failure;
  }
}

const access = <T>(
  database: IDBDatabase,
  name: 'values' | 'secrets',
  mode: IDBTransactionMode,
  action: (store: IDBObjectStore) => IDBRequest<T>,
) =>
  new Promise<T>((resolve, reject) => {
    const transaction = database.transaction(name, mode);
    const request = action(transaction.objectStore(name));
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error);
  });
