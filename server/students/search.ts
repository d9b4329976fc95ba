import { latinDigits } from '../../core/text/arabic';

/** A text as people type it who look for it: without hamza and vowel signs, and on some phones with Arabic digits. */
export const plain = (text: string) =>
  latinDigits(text).normalize('NFD').replace(/\p{M}/gu, '').replace(/ى/g, 'ي').replace(/ة/g, 'ه').toLowerCase();

/**
 * Tells whom a search is for. Each word may stand anywhere: people type first and family name, and the father's stands
 * between them.
 */
export function isSearched(search: string) {
  const words = plain(search).split(/\s+/);
  return ({ fullName, academicNumber }: { fullName: string; academicNumber: string }) => {
    const text = plain(`${fullName} ${academicNumber}`);
    return words.every((word) => text.includes(word));
  };
}
