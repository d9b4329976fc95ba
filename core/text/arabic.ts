let collator: Intl.Collator | undefined;

/** Compares two names in Arabic alphabetical order. */
export function compareNames(a: string, b: string) {
  // Created on first use: it takes a cheap phone a tenth of a second.
  collator ??= new Intl.Collator('ar');
  return collator.compare(a, b);
}

export type CountWords = { one: string; two: string; few: string; many: string };

/** "حصة واحدة", "حصتان", "3 حصص", "11 حصة". */
export function countText(count: number, { one, two, few, many }: CountWords): string {
  if (count === 1) return one;
  if (count === 2) return two;
  return `${count} ${count >= 3 && count <= 10 ? few : many}`;
}

/** Replaces Arabic and Persian digits, "٣٠" or "۳۰", by 0 to 9. */
export const latinDigits = (text: string) => text.replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) & 0xf));

/** A left-to-right bidi isolate: figures, addresses and Latin words keep their order inside an Arabic line. */
export const ltr = (text: string) => `\u2066${text}\u2069`;
