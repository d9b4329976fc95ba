import { latinDigits } from '../core/text/arabic';

/** A text as people type it who look for it: without hamza and vowel signs, and on some phones with Arabic digits. */
export const plain = (text: string) =>
  latinDigits(text).normalize('NFD').replace(/\p{M}/gu, '').replace(/ى/g, 'ي').replace(/ة/g, 'ه').toLowerCase();

/** Each word may stand anywhere: people type first and family name, and the father's stands between them. */
export function holdsWords(search: string) {
  const words = plain(search).split(/\s+/);
  return (text: string) => {
    const plainText = plain(text);
    return words.every((word) => plainText.includes(word));
  };
}

/** Tells which students a search is for. */
export function isSearched(search: string) {
  const isFound = holdsWords(search);
  return ({ fullName, academicNumber }: { fullName: string; academicNumber: string }) =>
    isFound(`${fullName} ${academicNumber}`);
}
