/**
 * Turns byte counts into short Arabic size labels, with 1024 bytes to the kilobyte.
 */
const KILOBYTE = 1024;

export const megabytes = (bytes: number) => `${(bytes / KILOBYTE / KILOBYTE).toFixed(1)} م.ب`;

export function readableSize(bytes: number): string {
  if (bytes < KILOBYTE) return `${bytes} بايت`;
  const kilobytes = bytes / KILOBYTE;
  return kilobytes < KILOBYTE ? `${Math.round(kilobytes)} ك.ب` : megabytes(bytes);
}
