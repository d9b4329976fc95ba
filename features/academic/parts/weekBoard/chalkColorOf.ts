const CHALKS = ['#f6d77a', '#9fd3f0', '#f4a7b9', '#a8e0a1', '#f5b98a', '#c9b6f2', '#f1eee4', '#8fe0d4'] as const;

/** Hashes the text to a chalk colour, so that a subject has the same colour on every board. */
export function chalkColorOf(text: string): string {
  let hash = 0;
  for (let index = 0; index < text.length; index += 1) hash = (Math.imul(hash, 31) + text.charCodeAt(index)) >>> 0;
  return CHALKS[hash % CHALKS.length]!;
}
