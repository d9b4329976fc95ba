import { latinDigits } from './arabic';

/** Letters that other languages' keyboards give for Arabic ones. */
const ALIKE: Record<string, string> = { ى: 'ي', ی: 'ي', ې: 'ي', ک: 'ك', ة: 'ه', ہ: 'ه', ھ: 'ه', ە: 'ه' };

/**
 * A text as people type it who look for it: without hamza, vowel signs, lengthened strokes and the invisible marks that
 * copied names bring along, and on some phones with Arabic digits.
 */
export const plain = (text: string) =>
  latinDigits(text)
    .normalize('NFKD')
    .replace(/[\p{M}\p{Cf}ـ]/gu, '')
    .replace(/[ىیېکةہھە]/g, (letter) => ALIKE[letter]!)
    .toLowerCase();

/** Each word may stand anywhere: people type first and family name, and the father's stands between them. */
export function holdsWords(search: string) {
  const words = plain(search).split(/\s+/);
  return (text: string) => {
    const plainText = plain(text);
    // "عبد الرحمن" is written in one word as well.
    const joined = plainText.replace(/\s+ال/g, 'ال');
    return words.every((word) => plainText.includes(word) || joined.includes(word));
  };
}
