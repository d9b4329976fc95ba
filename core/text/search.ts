import { latinDigits } from './arabic';

/** Letters that people type for one another, and their look-alikes on Persian, Urdu and Kurdish keyboards. */
const ALIKE: Record<string, string> = { ى: 'ي', ی: 'ي', ې: 'ي', ک: 'ك', ة: 'ه', ہ: 'ه', ھ: 'ه', ە: 'ه' };

/**
 * Normalizes a text for searching: without hamza, vowel signs, tatweel and the invisible marks of copied names, which
 * people don't type, and with the same digits and letters whatever the keyboard.
 */
export const normalizeForSearch = (text: string) =>
  latinDigits(text)
    .normalize('NFKD')
    .replace(/[\p{M}\p{Cf}ـ]/gu, '')
    .replace(/[ىیېکةہھە]/g, (letter) => ALIKE[letter]!)
    .toLowerCase();

/** Finds every word of a search in any place: the father's name stands between first and family name. */
export function createSearchMatcher(search: string) {
  const words = normalizeForSearch(search).split(/\s+/);
  return (text: string) => {
    const plainText = normalizeForSearch(text);
    // "عبد الرحمن" is written in one word as well.
    const joined = plainText.replace(/\s+ال/g, 'ال');
    return words.every((word) => plainText.includes(word) || joined.includes(word));
  };
}
