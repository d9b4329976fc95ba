let collator: Intl.Collator | undefined;

/** Compares two names as an Arabic reader would look them up. */
export function compareNames(a: string, b: string) {
  // Made when names are first put in order: it takes a cheap phone a tenth of a second.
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

/** A number as an Arabic keyboard may give it, "٣٠" or "۳۰", in the digits 0 to 9. */
export const latinDigits = (text: string) => text.replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) & 0xf));

/** Keeps figures, addresses and Latin words in their own order inside an Arabic line. */
export const ltr = (text: string) => `\u2066${text}\u2069`;
