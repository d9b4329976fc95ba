import type { ReactNode } from 'react';

export const isArabic = (text: string) => /[ء-ي]/.test(text);

/** What a text says, and whether that is all: others hold elements as well. */
export function readChildren(children: ReactNode) {
  const parts = [children].flat();
  const words = parts.filter((part) => typeof part === 'string' || typeof part === 'number').join('');
  return { words, holdsElements: parts.some((part) => typeof part === 'object' && part !== null) };
}

/**
 * Arabic in which something has a Latin name: "Quiz · 12 تشرين الأول". The name would draw a number to its side that comes
 * after the dot, unless a mark of direction stands between them.
 */
export const withNamesApart = (text: string) =>
  /[A-Za-z]/.test(text) && isArabic(text) ? text.replace(/ [·—] /g, '$&\u200f') : text;
