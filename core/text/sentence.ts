import type { ReactNode } from 'react';

export const isArabic = (text: string) => /[ء-ي]/.test(text);

/** What a text says, and whether that is all: others hold elements as well. */
export function readChildren(children: ReactNode) {
  const parts = [children].flat();
  const words = parts.filter((part) => typeof part === 'string' || typeof part === 'number').join('');
  return { words, holdsElements: parts.some((part) => typeof part === 'object' && part !== null) };
}

/**
 * An Arabic line in its order. In "Quiz · 12 تشرين الأول" the Latin name would draw the number to its side, unless a mark of
 * direction stands between them; and "8:45" keeps its "ص" when the line breaks.
 */
export function inOrder(text: string) {
  if (!isArabic(text)) return text;
  const whole = text.replace(/(\d) (?=[صم](?![ء-ي]))/g, '$1\u00a0');
  return /[A-Za-z]/.test(text) ? whole.replace(/ [·—] /g, '$&\u200f') : whole;
}
