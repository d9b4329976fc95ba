import { COUNTRIES, type Country, DEFAULT_COUNTRY } from './countries';

const INTERNATIONAL = /^\+[1-9]\d{7,14}$/;

/** Splits a stored number, "+963991234567", into its country and what follows the dial code. */
export function parsePhoneValue(value: string | null | undefined): { country: Country; localNumber: string } {
  const text = value ?? '';
  // No dial code is a prefix of another one. Where countries share one, the first in the list counts.
  const country = COUNTRIES.find(({ dialCode }) => text.startsWith(dialCode));
  if (!country) return { country: DEFAULT_COUNTRY, localNumber: text.replace(/^\+/, '') };
  return { country, localNumber: text.slice(country.dialCode.length) };
}

/** The international form of a number typed in any common way, of `DEFAULT_COUNTRY` if it has no country code. */
export function toInternationalPhone(text: string) {
  const typed = text.replace(/[^\d+]/g, '');
  if (typed.startsWith('+')) return `+${typed.replaceAll('+', '')}`;
  if (typed.startsWith('00')) return `+${typed.slice(2)}`;
  // A short number may begin with the same digits as the country code.
  if (`+${typed}`.startsWith(DEFAULT_COUNTRY.dialCode) && typed.length > 10) return `+${typed}`;
  return `${DEFAULT_COUNTRY.dialCode}${typed.replace(/^0+/, '')}`;
}

export const isInternationalPhone = (value: string) => INTERNATIONAL.test(value);

export function isValidPhoneForCountry(value: string) {
  const number = value.trim();
  if (!isInternationalPhone(number)) return false;
  const { country, localNumber } = parsePhoneValue(number);
  const { localLength = localNumber.length, localPrefix = '' } = country;
  return localNumber.length === localLength && localNumber.startsWith(localPrefix);
}
