import * as Crypto from 'expo-crypto';

import { getItem, setItem } from '../storage/secureStorage';

const DEVICE_ID_KEY = 'dorvanta_device_id';

/** Made once and kept for good, the same for every account on the phone. */
export async function getDeviceId(): Promise<string> {
  const stored = await getItem(DEVICE_ID_KEY);
  if (stored) return stored;
  const made = randomUuid();
  await setItem(DEVICE_ID_KEY, made);
  return made;
}

function randomUuid(): string {
  try {
    return Crypto.randomUUID();
  } catch {
    // Browsers offer `randomUUID` only in secure contexts.
    return uuidOf(randomBytes());
  }
}

function randomBytes(): Uint8Array {
  const bytes = new Uint8Array(16);
  return globalThis.crypto?.getRandomValues?.(bytes) ?? bytes.map(() => Math.floor(Math.random() * 256));
}

function uuidOf(bytes: Uint8Array): string {
  bytes[6] = (bytes[6]! & 0x0f) | 0x40;
  bytes[8] = (bytes[8]! & 0x3f) | 0x80;
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}
