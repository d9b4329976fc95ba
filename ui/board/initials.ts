/** Up to two letters of a person's name, without a teacher's or doctor's title and without the article. */
export function initials(name: string): string {
  const [first = '', second = ''] = name
    .replace(/^[أد]\.\s*/, '')
    .trim()
    .split(/\s+/);
  return firstLetter(first) + firstLetter(second.replace(/^ال/, ''));
}

const firstLetter = (word: string) => Array.from(word)[0] ?? '';
