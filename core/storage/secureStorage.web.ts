import { createQueue } from '../queue';
import { withTimeout } from '../withTimeout';

type Sealed = { iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer };
const DATABASE = 'dorvanta';

/** IndexedDB can hang without an error: after this time a request counts as failed. */
const DISK_MS = 5000;

type Vault = { database: IDBDatabase; key: CryptoKey };

/** In-memory fallback for insecure contexts, private windows and full disks. Its values are lost with the page. */
const memory = new Map<string, string>();

const writes = createQueue();
let vault: Promise<Vault | null> | undefined;

const readVault = () =>
  (vault ??= globalThis.isSecureContext ? patiently(openVault).catch(() => null) : Promise.resolve(null));

/** Asks anew after a while, but a slow disk may still answer at first: people would seem to be signed out otherwise. */
function patiently<T>(ask: () => Promise<T>, askAnew = ask): Promise<T> {
  const first = ask();
  return withTimeout(DISK_MS, first).catch(() => withTimeout(6 * DISK_MS, Promise.any([first, askAnew()])));
}

export async function getItem(key: string): Promise<string | null> {
  const opened = await readVault();
  if (!opened) return memory.get(key) ?? null;
  const read = async (connected: Vault) => unseal(connected, await readValue(connected, key));
  return patiently(
    () => read(opened),
    () => reopen(opened).then(read),
  );
}

export const setItem = (key: string, value: string): Promise<void> =>
  write(
    async ({ database, key: secret }) => {
      const iv = crypto.getRandomValues(new Uint8Array(12));
      const data = await crypto.subtle.encrypt(cipher(iv), secret, new TextEncoder().encode(value));
      await access(database, 'values', 'readwrite', (store) => store.put({ iv, data } satisfies Sealed, key));
    },
    () => memory.set(key, value),
  );

export const deleteItem = (key: string): Promise<void> =>
  write(
    ({ database }) => access(database, 'values', 'readwrite', (store) => store.delete(key)),
    () => memory.delete(key),
  );

/** Writes to IndexedDB. When that fails twice, everything moves to the in-memory fallback. */
const write = (toDisk: (opened: Vault) => Promise<unknown>, toMemory: () => unknown): Promise<void> =>
  writes.run(async () => {
    const opened = await readVault();
    if (opened) {
      try {
        return void (await twice(opened, toDisk));
      } catch {
        await leaveDisk((await vault) ?? opened);
      }
    }
    toMemory();
  });

/**
 * Once, a request can fail because a phone has suspended the page until the time was up, and closed the database: only
 * a new connection works then.
 */
const twice = <T>(opened: Vault, ask: (connected: Vault) => Promise<T>): Promise<T> =>
  ask(opened).catch(async () => ask(await reopen(opened)));

async function reopen(former: Vault): Promise<Vault> {
  const latest = await vault;
  if (latest === null) throw new Error('Everything has moved to memory.');
  if (latest && latest !== former) return latest;
  const opened = await withTimeout(DISK_MS, openVault());
  former.database.close();
  vault = Promise.resolve(opened);
  return opened;
}

/** Moves all values to memory and clears IndexedDB, or the next start would find an incomplete session there. */
async function leaveDisk(opened: Vault): Promise<void> {
  const { database } = opened;
  try {
    const keys = await withTimeout(
      DISK_MS,
      access(database, 'values', 'readonly', (store) => store.getAllKeys()),
    );
    for (const key of keys.map(String)) {
      const value = await unseal(opened, await withTimeout(DISK_MS, readValue(opened, key)));
      if (value !== null) memory.set(key, value);
    }
  } catch {
    // What can't be read is lost: the person signs in again.
  }
  vault = Promise.resolve(null);
  access(database, 'values', 'readwrite', (store) => store.clear()).catch(() => indexedDB.deleteDatabase(DATABASE));
}

const readValue = ({ database }: Vault, key: string) =>
  access<Sealed | undefined>(database, 'values', 'readonly', (store) => store.get(key));

const unseal = async ({ key }: Vault, sealed: Sealed | undefined) =>
  sealed ? new TextDecoder().decode(await crypto.subtle.decrypt(cipher(sealed.iv), key, sealed.data)) : null;

const cipher = (iv: Uint8Array<ArrayBuffer>) => ({ name: 'AES-GCM', iv });

async function openVault(): Promise<Vault> {
  const database = await openDatabase();
  return { database, key: (await readSecret(database)) ?? (await makeSecret(database)) };
}

const openDatabase = () =>
  new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open(DATABASE, 1);
    request.onupgradeneeded = () => {
      request.result.createObjectStore('values');
      request.result.createObjectStore('secrets');
    };
    request.onsuccess = () => resolve(request.result);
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
    // Race condition: another tab has stored its key first, so both use that one.
    const first = await readSecret(database);
    if (first) return first;
    throw failure;
  }
}

async function access<T>(
  database: IDBDatabase,
  name: 'values' | 'secrets',
  mode: IDBTransactionMode,
  action: (store: IDBObjectStore) => IDBRequest<T>,
): Promise<T> {
  const transaction = database.transaction(name, mode);
  const done = new Promise<T>((resolve, reject) => {
    const request = action(transaction.objectStore(name));
    transaction.oncomplete = () => resolve(request.result);
    transaction.onabort = () => reject(transaction.error);
  });
  if (mode === 'readonly') return done;
  try {
    return await withTimeout(DISK_MS, done);
  } catch (failure) {
    try {
      // A hanging transaction would block all later ones.
      transaction.abort();
    } catch {
      // The transaction has already ended.
    }
    throw failure;
  }
}
