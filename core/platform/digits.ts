import { latinDigits } from '../text/arabic';

type Locales = string | string[];
type Formatter = { format: (value: never) => string };

/**
 * iPhones ignore the numbering system that a locale names. So the finished text is changed: its digits, the separators
 * between them and the direction mark before a minus sign.
 */
const toLatin = (text: string) =>
  latinDigits(text)
    .replace(/٬/g, ',')
    .replace(/٫/g, '.')
    .replace(/\u061c/g, '\u200e');

/** Leaves the digits alone where a caller asks for others by name. */
const latin = (text: string, locales?: Locales) => (/-nu-(?!latn)/.test(String(locales)) ? text : toLatin(text));

/**
 * From here on, dates, times and numbers formatted in Arabic come out in the digits 0 to 9, as schools write them,
 * also where a caller names no numbering system.
 */
export function installLatinDigits() {
  const formatter = <T extends new (locales?: Locales, options?: object) => Formatter>(Original: T) => {
    const create = (_: T, [locales, options]: [Locales?, object?]) => {
      const made = new Original(locales, options);
      const { format } = made;
      return Object.defineProperty(made, 'format', { value: (value: never) => latin(format(value), locales) });
    };
    return new Proxy(Original, { construct: create, apply: (_, _this, args) => create(_, args as []) });
  };
  Object.assign(Intl, {
    DateTimeFormat: formatter(Intl.DateTimeFormat),
    NumberFormat: formatter(Intl.NumberFormat),
  });

  // The methods of dates and numbers don't go through the formatters above.
  const method = (format: (locales?: Locales, options?: object) => string) =>
    function (this: unknown, locales?: Locales, options?: object) {
      return latin(format.call(this, locales, options), locales);
    };
  const { toLocaleString, toLocaleDateString, toLocaleTimeString } = Date.prototype;
  Object.assign(Date.prototype, {
    toLocaleString: method(toLocaleString),
    toLocaleDateString: method(toLocaleDateString),
    toLocaleTimeString: method(toLocaleTimeString),
  });
  Object.assign(Number.prototype, { toLocaleString: method(Number.prototype.toLocaleString) });
}
