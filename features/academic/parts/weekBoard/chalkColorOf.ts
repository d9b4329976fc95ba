const CHALKS = ['#f6d77a', '#9fd3f0', '#f4a7b9', '#a8e0a1', '#f5b98a', '#c9b6f2', '#f1eee4', '#8fe0d4'] as const;

/** The chalk that a subject is written in: the same one for the same text, on every board. */
export function chalkColorOf(text: string): string {
  let hash = 0;
  for (let index = 0; index < text.length; index += 1) hash = (Math.imul(hash, 31) + text.charCodeAt(index)) >>> 0;
  return CHALKS[hash % CHALKS.length]!;
}
