type Locales = string | string[];

function withLatinDigits(locale: string) {
  if (!/^ar\b/i.test(locale) || locale.includes('-nu-')) return locale;
  return locale.includes('-u-') ? locale.replace('-u-', '-u-nu-latn-') : `${locale}-u-nu-latn`;
}

/**
 * From here on, dates, times and numbers formatted in Arabic come out in the digits 0 to 9, as schools write them,
 * also where a caller names no numbering system.
 */
export function installLatinDigits() {
  const { DateTimeFormat } = Intl;
  // Read on first use: the first formatter of a run takes long to create.
  let deviceLocale: string | undefined;
  const readDeviceLocale = () => (deviceLocale ??= new DateTimeFormat().resolvedOptions().locale);
  const latin = (locales: Locales = readDeviceLocale()) => [locales].flat().map(withLatinDigits);

  const formatter = <T extends new (locales: Locales, options?: object) => object>(Formatter: T) => {
    const create = (_: T, [locales, options]: [Locales?, object?]) => new Formatter(latin(locales), options);
    return new Proxy(Formatter, { construct: create, apply: (_, _this, args) => create(_, args as []) });
  };
  Object.assign(Intl, {
    DateTimeFormat: formatter(Intl.DateTimeFormat),
    NumberFormat: formatter(Intl.NumberFormat),
  });

  // The methods of dates and numbers don't go through the formatters above.
  const method = (format: (locales: Locales, options?: object) => string) =>
    function (this: unknown, locales?: Locales, options?: object) {
      return format.call(this, latin(locales), options);
    };
  const { toLocaleString, toLocaleDateString, toLocaleTimeString } = Date.prototype;
  Object.assign(Date.prototype, {
    toLocaleString: method(toLocaleString),
    toLocaleDateString: method(toLocaleDateString),
    toLocaleTimeString: method(toLocaleTimeString),
  });
  Object.assign(Number.prototype, { toLocaleString: method(Number.prototype.toLocaleString) });
}
