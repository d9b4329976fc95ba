import * as SecureStore from 'expo-secure-store';

import { createQueue } from '../queue';

/** The phone's store takes about 2 KB a value; a longer one is cut into pieces, and its own key says how many. */
const MAX_BYTES = 2000;

type Split = { version: number; count: number };

const writes = createQueue();

const pieceKeys = (key: string, { version, count }: Split) =>
  Array.from({ length: count }, (_, index) => `${key}.${version}.${index}`);

function splitOf(stored: string | null): Split | null {
  const [, version, count] = /^split:(\d+):(\d+)$/.exec(stored ?? '') ?? [];
  return version && count ? { version: Number(version), count: Number(count) } : null;
}

/** Cuts between code points: half a surrogate pair can't be stored. */
function cut(value: string): string[] {
  const pieces: string[] = [];
  let piece = '';
  let bytes = 0;
  for (const character of value) {
    const code = character.codePointAt(0) ?? 0;
    const size = code < 0x80 ? 1 : code < 0x800 ? 2 : code < 0x10000 ? 3 : 4;
    if (bytes + size > MAX_BYTES) {
      pieces.push(piece);
      piece = '';
      bytes = 0;
    }
    piece += character;
    bytes += size;
  }
  return [...pieces, piece];
}

export async function getItem(key: string): Promise<string | null> {
  const stored = await SecureStore.getItemAsync(key);
  return splitOf(stored) ? writes.run(() => readPieces(key)) : stored;
}

async function readPieces(key: string) {
  const stored = await SecureStore.getItemAsync(key);
  const split = splitOf(stored);
  if (!split) return stored;
  const pieces = await Promise.all(pieceKeys(key, split).map((pieceKey) => SecureStore.getItemAsync(pieceKey)));
  return pieces.includes(null) ? null : pieces.join('');
}

/** Atomic, in case the app is killed halfway: the old pieces stay valid until the key itself names the new ones. */
export const setItem = (key: string, value: string): Promise<void> =>
  writes.run(async () => {
    const former = splitOf(await SecureStore.getItemAsync(key));
    const pieces = cut(value);
    if (pieces.length === 1) {
      await SecureStore.setItemAsync(key, value);
    } else {
      const split = { version: (former?.version ?? 0) + 1, count: pieces.length };
      const keys = pieceKeys(key, split);
      await Promise.all(keys.map((pieceKey, index) => SecureStore.setItemAsync(pieceKey, pieces[index] ?? '')));
      await SecureStore.setItemAsync(key, `split:${split.version}:${split.count}`);
    }
    await deletePieces(key, former);
  });

export const deleteItem = (key: string): Promise<void> =>
  writes.run(async () => {
    const former = splitOf(await SecureStore.getItemAsync(key));
    await SecureStore.deleteItemAsync(key);
    await deletePieces(key, former);
  });

async function deletePieces(key: string, split: Split | null) {
  if (split) await Promise.all(pieceKeys(key, split).map((pieceKey) => SecureStore.deleteItemAsync(pieceKey)));
}
