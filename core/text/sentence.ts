import type { ReactNode } from 'react';

export const isArabic = (text: string) => /[ء-ي]/.test(text);

/** The plain text among the children, and whether there are elements among them too. */
export function readChildren(children: ReactNode) {
  const parts = [children].flat();
  const words = parts.filter((part) => typeof part === 'string' || typeof part === 'number').join('');
  return { words, holdsElements: parts.some((part) => typeof part === 'object' && part !== null) };
}

/**
 * Keeps an Arabic line in order. In "Quiz · 12 تشرين الأول" the bidi algorithm would move the number to the Latin name,
 * so a right-to-left mark parts them. A left-to-right mark holds the signs of "C++" behind its letter. A no-break space
 * keeps "8:45" and its "ص" on one line.
 */
export function inOrder(text: string) {
  if (!isArabic(text)) return text;
  const whole = text.replace(/(\d) (?=[صم](?![ء-ي]))/g, '$1\u00a0');
  if (!/[A-Za-z]/.test(text)) return whole;
  return whole.replace(/ [·—] /g, '$&\u200f').replace(/[A-Za-z][+#*-]+(?!\w)/g, '$&\u200e');
}
